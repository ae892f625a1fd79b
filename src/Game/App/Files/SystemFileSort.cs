using System.Text;
using Vivevu.Api;
using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>How the player sorts and filters the lists of each screen.</summary>
public sealed class SystemFileSort() : SystemFileBase("", Settings.Current.Files.Sort)
{
    private Dictionary<string, object?>? tmpSave;

    public enum File
    {
        Unit,
        Gokuraku,
        PresentBox,
        MAX,
    }

    public static SystemFileSort instance => SystemFiles.Get(() => new SystemFileSort());

    public bool Save(File file, Dictionary<string, object?>? datas)
    {
        Choose(file);
        tmpSave = datas;
        return base.Save();
    }

    /// <summary>What was saved for the screen, or null.</summary>
    public Dictionary<string, object?>? Load(File file)
    {
        Choose(file);
        var loaded = base.Load() ? tmpSave : null;
        tmpSave = null;
        return loaded;
    }

    public override bool Save() => throw WithoutFile();

    public override bool Load() => throw WithoutFile();

    protected override byte[]? SaveEx()
    {
        var datas = tmpSave;
        tmpSave = null;
        return datas is null ? null : Encoding.UTF8.GetBytes(JsonDictMapper.ToJson(datas));
    }

    protected override void LoadEx(byte[] plain) => tmpSave = JsonDictMapper.ToDictionary(Encoding.UTF8.GetString(plain));

    private void Choose(File file) => path = Path.Combine(SystemFiles.Folder, $"sort_{file.ToString().ToLowerInvariant()}.dat");

    private static NotSupportedException WithoutFile()
        => new("この関数は使用できません。\nオーバーロードされているもう片方の関数を使用してください。");
}
