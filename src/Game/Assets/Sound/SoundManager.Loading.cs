using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Sound;

/// <summary>The sheets that the manager knows, and how they come.</summary>
public sealed partial class SoundManager
{
    public const string ConfigFileName = "Vivevu" + SoundConfig.Extension;

    private readonly Dictionary<string, string> lib_bgm = [];
    private readonly Dictionary<string, string> lib_se = [];
    private readonly Dictionary<string, string> lib_se_ambient = [];
    private readonly Dictionary<string, string> lib_voice = [];
    private readonly List<string> loading_voice = [];
    private readonly List<string> sheets = [];
    private int loads;

    public static string VoiceSheetOf(int character) => $"VOICE_{character:D3}";

    public static string VoiceCueOf(int character, int voice) => $"{VoiceSheetOf(character)}_{voice:D4}";

    public static bool IsVoice(string cue) => instance?.lib_voice.ContainsKey(cue) == true;

    public static bool IsVoiceLoading(string sheet) => instance?.loading_voice.Contains(sheet) == true;

    /// <summary>The names of a category's cues.</summary>
    public List<string>? GetCueNames(SoundCategory category) => Library(category) is { } library ? [.. library.Keys] : null;

    /// <summary>
    /// Loads all sheets anew: those that came with the game, or the server's. It always ends, also when files are missing
    /// or broken; what is there can be heard then. A later load takes the place of one that still runs.
    /// </summary>
    public IEnumerator LoadCue(bool isStreamingOnly)
    {
        var load = ++loads;
        isLoadedBaseCue = false;
        Release();

        SoundFileTable? table = null;

        if (!isStreamingOnly)
        {
            yield return SoundFileTableManager.IELoadAssetBundle();
            table = SoundFileTableManager.GetServer();
            SoundFileTableManager.UnLoadAssetBundle();
        }

        // Without the server's table the game still has its own.
        table ??= SoundFileTableManager.GetLocal();

        var reading = Task.Run(() => (
            Config: files.ReadConfig(ConfigFileName, isStreamingOnly),
            Sheets: table.listRaw.AsParallel().AsOrdered()
                .Select(row => (Row: row, Sheet: files.ReadSheet(row.cue_sheet, row.category == (int)SoundCategory.Voice, isStreamingOnly)))
                .ToList())).Counted();

        while (!reading.IsCompleted)
            yield return null;

        if (load != loads)
            yield break;

        if (reading.IsCompletedSuccessfully)
        {
            Configure(reading.Result.Config);

            foreach (var (row, sheet) in reading.Result.Sheets)
                Add(sheet, Library((SoundCategory)row.category));
        }
        else
        {
            Faults.Report($"The sounds can't be loaded: {reading.Exception}");
        }

        EnterBGMVolume(volMasterBGM);
        EnterSEVolume(volMasterSE);
        EnterVoiceVolume(volMasterVoice);
        (isLoadedBaseCue, AwaitsSheets) = (true, false);

        if (request is var (cue, fadeIn, fadeOut))
        {
            request = null;
            PlayBgm(cue, fadeIn, fadeOut);
        }
    }

    public void AddCueVoice(int character) => AddCueVoice(VoiceSheetOf(character));

    /// <summary>Loads a character's voice within the call.</summary>
    public void AddCueVoice(string sheet) => AddVoice(sheet, files.ReadVoice(sheet));

    /// <summary>Loads a character's voice unless it is there, so that its first word needn't wait for the file.</summary>
    public static IEnumerator IEPrepareVoice(int character)
    {
        if (instance is { isLoadedBaseCue: true } manager && !manager.sheets.Contains(VoiceSheetOf(character)))
            yield return manager.IEAddCueVoice(VoiceSheetOf(character));
    }

    /// <summary>Loads a character's voice over some frames.</summary>
    public IEnumerator IEAddCueVoice(string sheet)
    {
        var load = loads;
        loading_voice.Add(sheet);

        try
        {
            var reading = Task.Run(() => files.ReadVoice(sheet)).Counted();

            while (!reading.IsCompleted)
                yield return null;

            // A load in between has made room for new sheets.
            if (load == loads)
                AddVoice(sheet, reading.IsCompletedSuccessfully ? reading.Result : null);
        }
        finally
        {
            loading_voice.Remove(sheet);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();

        if (instance != this)
            return;

        var config = SystemFileConfig.instance;
        volMasterBGM = (float)config.GetData<double>(SystemFileConfig.Keys.BGM_Vol);
        volMasterSE = (float)config.GetData<double>(SystemFileConfig.Keys.SE_Vol);
        volMasterVoice = (float)config.GetData<double>(SystemFileConfig.Keys.Voice_Vol);

        Motions.Shared.Cued += CuePlayableBehaviour.Play;

        if (startBGMCue != DummyBGMCue)
            PlayBgm(startBGMCue);
    }

    protected override void OnStarted()
    {
        if (instance == this)
            Run(LoadCue(isStreamingOnly: true));
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
        {
            loads++;
            Release();
            Motions.Shared.Cued -= CuePlayableBehaviour.Play;
        }

        base.OnDestroyed();
    }

    /// <summary>Removes every sheet, and with it all that sounds.</summary>
    private void Release()
    {
        foreach (var sheet in sheets)
            mixer.Remove(sheet);

        sheets.Clear();

        // Whoever lets the same music go on from scene to scene must see that it has ended.
        currentBgmCurName = null;

        for (var category = SoundCategory.Bgm; category < SoundCategory.Max; category++)
            Library(category)!.Clear();
    }

    private void Configure(SoundConfig config)
    {
        foreach (var group in config.Groups)
            mixer.Group(group.Number).Yielding = MathF.Pow(10, -group.StepBack / 20);
    }

    private void AddVoice(string sheet, CueSheet? voice)
    {
        if (voice is null)
            Faults.Warn($"{sheet}は存在しません");

        Add(voice, lib_voice);
    }

    private void Add(CueSheet? sheet, Dictionary<string, string>? library)
    {
        if (sheet is null || library is null)
            return;

        mixer.Add(sheet);
        sheets.Add(sheet.Name);

        // Of two sheets that hold a cue the later one plays it.
        foreach (var cue in sheet.Cues)
            library[cue.Name] = sheet.Name;
    }

    private Dictionary<string, string>? Library(SoundCategory category) => category switch
    {
        SoundCategory.Bgm => lib_bgm,
        SoundCategory.Se => lib_se,
        SoundCategory.Voice => lib_voice,
        SoundCategory.SeAmbient => lib_se_ambient,
        _ => null,
    };
}
