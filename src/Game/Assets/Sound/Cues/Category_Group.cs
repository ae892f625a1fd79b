namespace Vivevu_config.Category;

/// <summary>The mixer's groups. Each has its own volume.</summary>
public enum Category_Group
{
    BGM = 0,
    SE = 1,
    VOICE = 2,
    SPECIAL = 3,
    SE_AMBIENT = 4,
}
