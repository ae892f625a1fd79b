using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>The cut-in of a skill: a movie falls over the stage, shows the partner and the skill's name, and rises again.</summary>
public sealed class PazzleSkillMovie : Node
{
    private const string CutinArchive = "cutin";
    private const string UsualArchive = "11_03_m";
    private const int BindContentId = 0;
    private const float InitialFallSpeed = 400;
    private const float FallAcceleration = 1.3f;
    private const float InitialRaisSpeed = 2400;
    private const float Above = 1344;

    // Nobody waits longer for a slow disk: the skill goes on without its movie.
    private const float LongestWait = 3;

    private readonly UnitBubbleData unit;
    private readonly CutinKind kind;
    private readonly BinderControle binder = new();
    private readonly MoviePlayer movie = new();
    private readonly Node pictures = new() { IsActive = false };
    private readonly Node title;
    private string? bound;

    public PazzleSkillMovie(UnitBubbleData unit)
    {
        (this.unit, kind) = (unit, CutinKind.GetSkillCutinType(unit.myUnitData.skillCutinType));
        Alpha = 0;
        title = new Node
        {
            Rotation = 4,
            Children =
            [
                new Sprite("skill_banner"),
                new Label(unit.GetSkillName(), TextStyles.Huge) { Size = new(640, 96) },
                new Sprite($"rare_{unit.getUnitRare()}") { Position = new(0, 76), Scale = new(1.3f) },
            ],
        };
        Children = [movie, pictures, title];
    }

    public bool IsPlaying { get; private set; }

    /// <summary>Fetches the motion and the partner's pictures, so that a cut-in only has to wait for its movie.</summary>
    public IEnumerator IESetPrefabAndTex()
    {
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, kind.Motion);
        var motion = pictures.Add(Motions.Shared.Make(kind.Motion));

        foreach (var slot in kind.Slots)
        {
            if (motion.Find<Sprite>(slot.Part) is { } sprite)
            {
                UnitResources.instance!.getSpriteSkillCutin(
                    unit.getUnitCharacterID(), unit.getSelectUnitCutinImageNumber(), LatePicture.For(sprite), slot.Picture, slot.Number);
            }
        }
    }

    /// <summary>Plays the cut-in to its end; at once over if a movie is playing already, or this one can't be had.</summary>
    public IEnumerator StartCutinMovie() => IEStart(CutinArchive, kind.Clip, isCutin: true);

    /// <summary>Plays a skill's own movie in the same way, without the partner's pictures and sounds.</summary>
    public IEnumerator StartSkillMovie(SkillTable.Params? skill)
        => IEStart(skill?.movieName is { Length: > 0 } name ? name : UsualArchive, BindContentId, isCutin: false);

    /// <summary>Ends the movie at once; whoever waits for it goes on.</summary>
    public void QuitSkillMovie()
    {
        (IsPlaying, Alpha, pictures.IsActive) = (false, 0, false);
        movie.Stop();
        this.StopMotions();
        StopRoutines();
    }

    private IEnumerator IEStart(string archive, int clip, bool isCutin)
    {
        if (IsPlaying)
            yield break;

        (IsPlaying, title.IsActive) = (true, isCutin);

        if (isCutin)
            Run(IEPlaySounds());

        Run(IEPlay(archive, clip, isCutin));
        yield return Wait.While(() => IsPlaying);
    }

    private IEnumerator IEPlay(string archive, int clip, bool isCutin)
    {
        var binding = Run(IEBind(archive));

        for (var waited = 0f; binding.IsRunning && waited < LongestWait; waited += GameTime.Step)
            yield return null;

        movie.SetContent(binding.IsRunning ? null : binder.GetBinder(), clip);
        movie.Prepare();
        yield return Wait.While(() => movie.Status == MovieStatus.Prep);

        if (movie.Status == MovieStatus.Ready)
            yield return IEShow(isCutin);

        QuitSkillMovie();
    }

    // The file that came with the game stands in for a damaged download.
    private IEnumerator IEBind(string archive)
    {
        if (bound == archive && binder.IsBinded())
            yield break;

        bound = archive;
        yield return binder.BindPack(MediaPackManager.MoviePath(archive), this);

        if (!binder.IsBinded())
            yield return binder.BindPack(MediaPackManager.ShippedMoviePath(archive), this);
    }

    private IEnumerator IEShow(bool isCutin)
    {
        (Alpha, title.Position) = (1, new Vector2(900, -480));

        for (var (height, speed) = (Above, InitialFallSpeed); height > 0; height -= (speed *= FallAcceleration) * GameTime.Step)
        {
            Position = new Vector2(0, height);
            yield return null;
        }

        Position = Vector2.Zero;
        movie.Start();
        pictures.IsActive = isCutin;
        title.MoveTo(new Vector2(0, -540), 0.45f, Ease.OutBack);
        yield return Wait.While(() => movie.Status == MovieStatus.Playing);
        pictures.IsActive = false;
        yield return this.MoveTo(new Vector2(0, Above), Above / InitialRaisSpeed, Ease.Linear);
    }

    private IEnumerator IEPlaySounds()
    {
        foreach (var (after, cue) in kind.Sounds)
        {
            if (after > 0)
                yield return Wait.Seconds(after);

            SoundManager.PlaySe(cue);
        }
    }
}
