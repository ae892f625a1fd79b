using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Stories;

/// <summary>Turns the names in a script into files, figures and pictures.</summary>
public sealed class StoryCast(StoryFiles files)
{
    public static int? IdOf(string name)
        => UnitTableManager.instance?.file?.listChara.FirstOrDefault(character => character.name == name)?.id_chara;

    public static StoryFileInfo[] FilesOf(StoryStep step) => step switch
    {
        StoryStep.Enter enter when IdOf(enter.Who) is { } character => [FigureFile(character)],
        StoryStep.Say { Voice: { } voice } say when IdOf(say.Who) is { } character => [StorySounds.FileOf(character, voice)],
        StoryStep.Background { Picture: { } picture } => [PictureFile(picture)],
        StoryStep.Still { Picture: { } picture } => [PictureFile(picture)],
        StoryStep.Music { Cue: { } cue } => [StorySounds.FileOf(cue)],
        StoryStep.Sound { Cue: { } cue } => [StorySounds.FileOf(cue)],
        _ => [],
    };

    /// <summary>A character's figure; an empty node for one that couldn't be loaded.</summary>
    public Node MakeFigure(string name)
        => (IdOf(name) is { } character ? files.Find(FigureFile(character)) : null) is StoryFileManager.MyTemplate file
            ? file.Make()
            : new Node();

    /// <summary>The name by which a loaded picture is drawn; none for one that couldn't be loaded.</summary>
    public string? FindPicture(string? name)
        => name is null ? null : (files.Find(PictureFile(name)) as StoryFileManager.MySprite)?.Picture?.Name;

    private static StoryFileInfo FigureFile(int character)
        => new(string.Format(null, UnitResources.AbName.SD, character, 1), StoryFileType.Texture, IsFigure: true);

    private static StoryFileInfo PictureFile(string name) => new(name, StoryFileType.Texture);
}
