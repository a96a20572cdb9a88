namespace KZ;

/// All bundles and what was taken out of them. The list assets.keys says what there is.
public abstract partial class AssetBundleR_AutoGen : Behaviour
{
    public static AssetBundleR_AutoGen Instance { get; private set; } = null!;

    protected override void OnCreate() => Instance = this;
}
