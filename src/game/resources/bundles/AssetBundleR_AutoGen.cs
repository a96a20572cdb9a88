namespace KZ;

/// All bundles and the assets that were loaded from them. The rest of this class is generated from assets.keys.
public abstract partial class AssetBundleR_AutoGen : Behaviour
{
    public static AssetBundleR_AutoGen Instance { get; private set; } = null!;

    protected override void OnCreate() => Instance = this;
}
