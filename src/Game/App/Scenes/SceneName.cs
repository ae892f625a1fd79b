namespace Vivevu.App;

/// <summary>The names by which scenes are opened.</summary>
public static class SceneName
{
    public const string Splash = "00_Splash";
    public const string Title = "01_Title";
    public const string Home = "02_Menu";
    public const string Unit = "03_Unit";
    public const string Garden = "04_Goldfish";
    public const string MixingShop = "05_Gokuraku";
    public const string Gacha = "06_Gacha";
    public const string Friend = "07_Friend";
    public const string Library = "08_Library";
    public const string Shop = "09_Shop";
    public const string Puzzle = "10_Pazzle";
    public const string MenuList = "11_MenuList";
    public const string Profile = "12_Profile";
    public const string Quiz = "13_Quiz";
    public const string Event = "15_Event";
    public const string Quest = "20_Quest";
    public const string Story = "21_Story";
    public const string Managers = "90_InitGame";
    public const string Loading = "99_Loading";
}
