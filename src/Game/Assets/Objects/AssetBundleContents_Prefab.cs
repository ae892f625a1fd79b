/*
 * Loads a template through Contents and adds the node made from it as a child. Switching this node
 * on or calling SetAssetBundle starts the load, Place runs when it ends, and OnDestroyed lets
 * Contents release the asset.
 */
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Places a template out of a bundle below itself.</summary>
public sealed class AssetBundleContents_Prefab : Node
{
    private bool hasBegun;

    public AssetBundleContents_Prefab() => Contents = new AssetBundleContents(this);

    public AssetBundleContents Contents { get; }

    public bool onEnabled { get; set; } = true;

    /// <summary>Places it only the first time.</summary>
    public bool isOnce { get; set; } = true;

    public Vector2 initPosition { get; set; }

    public float initRotation { get; set; }

    public Vector2 initScale { get; set; } = Vector2.One;

    public void SetAssetBundle(string file, string name)
    {
        (Contents.fileName, Contents.dataName) = (file, name);
        SetAssetBundle();
    }

    public void SetAssetBundle()
    {
        if (isOnce && hasBegun)
            return;

        // Set before the load ends, so with isOnce a load that brings nothing is not tried again,
        // and names set later load nothing.
        hasBegun = true;
        Contents.Begin<ObjectTemplate>(Place);
    }

    protected override void OnEnabled()
    {
        if (onEnabled && Contents.fileName.Length > 0)
            SetAssetBundle();
    }

    protected override void OnDestroyed() => Contents.End();

    private void Place(ObjectTemplate? template)
    {
        if (template?.Make() is not { } node)
            return;

        node.Position = initPosition;
        node.Rotation = initRotation;
        node.Scale = initScale;
        // With isOnce off, each load adds another node beside the earlier ones.
        Add(node);
    }
}
