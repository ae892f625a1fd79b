using System.Collections;
using System.Text;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Stories;

/// <summary>Fetches a scenario's script, and lets the player load what one of its stories shows.</summary>
/// <param name="serverUrl">The scenario's folder on the asset server.</param>
public sealed class ScenarioStarter(string serverUrl, string scenario)
{
    private readonly string file = $"{scenario}.scenarios.asset";

    public IEnumerator LoadEngineAsync(ScenarioPlayer player, string label, Action onFailed)
    {
        byte[]? script = null;

        if (AssetBundleManager.instance is { } assets)
        {
            if (AssetBundleManager.UsesShippedFiles)
                script = ReadShipped();

            if (script is null)
                yield return assets.IEDownLoadFile($"{serverUrl}/{file}", bytes => script = bytes);
        }

        // A tutorial is told also while the asset server is away.
        if ((script ?? ReadShipped()) is { } text && Read(text, label) is { } story)
            yield return player.IEBoot(label, story);
        else
            onFailed();
    }

    private byte[]? ReadShipped() => AppPackage.Read($"{ContentKind.Story.Folder}{scenario}/{file}");

    private Story? Read(byte[] script, string label)
    {
        try
        {
            if (ScenarioReader.Read(Encoding.UTF8.GetString(script)).TryGetValue(label, out var story))
                return story;

            Faults.Unknown("story", $"{scenario}/{label}");
        }
        catch (FormatException error)
        {
            Faults.Report($"{file}: {error.Message}");
        }

        return null;
    }
}
