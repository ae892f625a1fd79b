using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>The character that the player liked last, who greets them at the title.</summary>
public sealed class SystemFileFavoriteUnit() : SystemFileKeyed<SystemFileFavoriteUnit.Keys>("favorite.dat", Settings.Current.Files.Favorite)
{
    public enum Keys
    {
        Favorite_Chara_Id,
    }

    public static SystemFileFavoriteUnit instance => SystemFiles.Get(() => new SystemFileFavoriteUnit());

    protected override string GetKey(Keys key) => key == Keys.Favorite_Chara_Id ? "favorite_chara_id" : "other";

    protected override object? GetDefault(Keys key) => key == Keys.Favorite_Chara_Id ? 1 : null;
}
