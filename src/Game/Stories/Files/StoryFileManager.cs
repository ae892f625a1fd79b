using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>Serves a story's pictures and figures from the game's bundles.</summary>
public static class StoryFileManager
{
    public static StoryFile? FindAsset(StoryFileInfo info) => info.Type switch
    {
        StoryFileType.Object when info.FileName.Contains(".prefab", StringComparison.Ordinal) => new MyTemplate(info),
        StoryFileType.Texture => info.IsFigure ? new MyTemplate(info) : new MySprite(info),
        _ => null,
    };

    /// <summary>A picture: backgrounds and stills lie in the main bundles, all others with the characters.</summary>
    public sealed class MySprite(StoryFileInfo info) : StoryFile
    {
        public string file { get; } = info.BareName;

        public AB_Category category
            => file.StartsWith("bg", StringComparison.OrdinalIgnoreCase) || file.StartsWith("ev", StringComparison.OrdinalIgnoreCase)
                ? AB_Category.Main
                : AB_Category.Chara;

        public bool isSuccess => Picture is not null;

        /// <summary>None leaves the picture's place blank.</summary>
        public Picture? Picture { get; private set; }

        public override IEnumerator LoadAsync()
        {
            if (AssetBundleManager.instance is { } assets)
                yield return assets.IEGetAssetBundle<Picture>(picture => Picture = picture, category, file);

            IsLoadEnd = true;
        }

        public override void Unload()
        {
            if (isSuccess)
                AssetBundleManager.instance?.UnloadAssetBundle(file);

            Picture = null;
            base.Unload();
        }
    }

    /// <summary>A figure, or a motion.</summary>
    public sealed class MyTemplate(StoryFileInfo info) : StoryFile
    {
        private ObjectTemplate? template;

        public string file { get; } = info.BareName;

        public AB_Category category
            => info.IsFigure || file.Contains("adv_chara_", StringComparison.Ordinal) ? AB_Category.Chara : AB_Category.Main;

        public bool isSuccess { get; private set; }

        /// <summary>A new node of it; an empty one if it couldn't be loaded.</summary>
        public Node Make() => !isSuccess ? new Node { Name = "failed" } : template?.Make() ?? new Figure(file);

        public override IEnumerator LoadAsync()
        {
            if (AssetBundleManager.instance is not { } assets)
                yield break;

            if (info.IsFigure)
                yield return assets.IECachAssetBundle(null, category, file);
            else
                yield return assets.IEGetAssetBundle<ObjectTemplate>(found => template = found, category, file);

            isSuccess = info.IsFigure ? Pictures.Shared.Find($"{file}_head") is not null : template is not null;
            IsLoadEnd = true;
        }

        // The screen below may show the same figure, so figures stay until the scene changes.
        public override void Unload()
        {
            if (template is not null)
                AssetBundleManager.instance?.UnloadAssetBundle(file);

            (template, isSuccess) = (null, false);
            base.Unload();
        }
    }
}
