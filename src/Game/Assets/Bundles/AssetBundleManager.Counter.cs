using Vivevu.App;
using Vivevu.Assets.Tables;

namespace Vivevu.Assets;

public sealed partial class AssetBundleManager
{
    /// <summary>How many files of a download run have been handled.</summary>
    public sealed class Counter(int max)
    {
        public int now { get; private set; }

        public int max { get; } = max;

        public float progress => (float)now / Math.Max(1, max);

        public bool isMax => now >= max;

        public void Add() => now++;

        /// <summary>Puts it on the loading view.</summary>
        public void Show() => SequenceManager.instance?.sequenceUI.TellDownload(ToString(), progress);

        public override string ToString() => TextTable.Get(textKeyDlNum, Math.Min(now + 1, max), max);
    }
}
