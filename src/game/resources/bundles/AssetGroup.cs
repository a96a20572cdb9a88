using State = KZ.K.AssetBundleState.E;

namespace KZ;

/// A group of assets in the same bundle, which are cached at the first request.
/// If the bundle is not loaded yet, Get returns null and logs a warning.
public sealed class AssetGroup<TAsset>(Type keys, int bundle, int count) where TAsset : class
{
    TAsset?[]? _assets;

    /// The enumeration with the names of the assets.
    public Type Keys => keys;

    /// The index of the bundle in the table.
    public int Bundle => bundle;

    string Name => keys.DeclaringType!.Name;

    public TAsset? Get(int kind, int assetBundleIndex)
    {
        if ((uint)kind >= count)
        {
            Dev.LogWarningFormat($"{{0}}(int 값 = {{1}})은 Enum {Name}.{{0}}에 속해 있지 않는다.", Enum.ToObject(keys, kind), kind);
            return null;
        }
        if (_assets?[kind] is { } known && known.Exists()) return known;
        var data = AssetBundleR_AutoGen.AssetBundleDatas[assetBundleIndex];
        var name = Enum.GetName(keys, kind)!;
        if (data.State != State.LoadComplete)
        {
            Dev.LogWarningFormat($"리소스 {Name}.{{0}}을 가져오려 할 때, Asset Bundle {{1}}이 로드 되지 않았다. 현재 상태 = {{2}}", name, data.Kind, data.State);
            return null;
        }
        var asset = (_assets ??= new TAsset?[count])[kind] = data.AssetBundle!.Get<TAsset>(name);
        if (asset is null) Dev.LogWarningFormat($"Asset Bundle {{0}}의 로드가 완료되었지만 리소스 {Name}.{{1}}을 가져오지 못했다 ", data.Kind, name);
        return asset;
    }
}
