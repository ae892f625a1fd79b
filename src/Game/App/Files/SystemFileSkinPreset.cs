using System.Text;
using Vivevu.Api;
using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>Chosen clothes of one character, several sets for each. The chosen numbers say which file is meant.</summary>
public sealed class SystemFileSkinPreset() : SystemFileBase("", Settings.Current.Files.SkinPreset)
{
    private Dictionary<string, int> datas = [];
    private int select_character_id;
    private int select_preset_id;

    public enum Keys
    {
        Main,
        Bubble,
        Cutin,
        SD,
    }

    public static SystemFileSkinPreset instance => SystemFiles.Get(() => new SystemFileSkinPreset());

    public void SelectCharacterId(int id) => select_character_id = id;

    public void SelectPresetId(int id) => select_preset_id = id;

    /// <summary>0 where nothing was chosen.</summary>
    public int GetData(Keys key) => datas.GetValueOrDefault(key.ToString());

    public void SetData(Keys key, int skin) => SetData(key.ToString(), skin);

    public void SetData(string key, int skin) => datas[key] = skin;

    public override bool Save()
    {
        Choose();
        return base.Save();
    }

    public override bool Load()
    {
        Choose();
        return base.Load();
    }

    protected override byte[] SaveEx() => Encoding.UTF8.GetBytes(JsonDictMapper.ToJson(datas));

    protected override void LoadEx(byte[] plain)
        => datas = JsonDictMapper.ToDictionary(Encoding.UTF8.GetString(plain))
            .ToDictionary(entry => entry.Key, entry => entry.Value as int? ?? throw new FormatException($"{entry.Key} is no skin."));

    private void Choose() => path = Path.Combine(SystemFiles.Folder, $"skin_preset_{select_character_id:D3}_{select_preset_id}.dat");
}
