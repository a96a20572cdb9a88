using System.Reflection;
using KZ.OrvoShare;

namespace KZ.R;

/// Manages the framework's sprites: the parameters in their names, and the parent of loaded objects.
public abstract class IRKZMgr : IIKZMgrBehaviourTemplete<IRKZMgr>
{
    static IRKZMgr? _mgr;

    public SceneObject? ResourceBase
    {
        get => field ??= Object.Child("ResourceBase");
        private set;
    }

    public abstract IRKZMgr? GetInstance();

    /// Finds the manager in the loaded scenes. Returns null until the main screen is loaded.
    public static IRKZMgr? GetMgr()
    {
        if (_mgr.Exists()) return _mgr;
        if (!App.Act.FindScene(Scene.K.MainScene.UI).Loaded) return null;
        var found = KZ.Orvo.Hierarchy.F.GetComponentsAtLoadedScene<IRKZMgr>();
        if (found.Count == 1) return _mgr = found[0].GetInstance();
        Dev.LogErrorFormat("현재 씬에서 RKZMgr 개수가 {0}개 이다", found.Count);
        return null;
    }

    public static IRKZMgr? GetInstanceIfValid() => IsInit || App.Act.Plaform != App.K.Plaform.Editor ? Instance : null;

    const BindingFlags AllMembers = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static object? GetFieldValue(object holder, string fieldName) =>
        holder.GetType().GetField(fieldName, AllMembers)?.GetValue(holder);

    public static void EnsureLoadMgr() { }

    protected override void KZ_MakeEditorInitState() => ResourceBase = null;
    protected override void KZ_OnEventRegiste() { }
    protected override void KZ_Awake() { }
    protected override void KZ_Start() { }
    protected override void KZ_Update() { }
    protected override void KZ_Validate() { }
}

public abstract class IRKZMgr<TGroups> : IRKZMgr;
public abstract class RKZMgrAutoGen : IRKZMgr<K.SpriteGroups>;

public sealed class RKZMgr : RKZMgrAutoGen
{
    public List<T.SpriteRuntimeInfo> SpriteRuntimeInfo { get; } = [];

    public override IRKZMgr? GetInstance() => Instance;

    public T.SpriteRuntimeInfo? FindSpriteRuntimeInfoByPrimeKey(int primeKey) => SpriteRuntimeInfo.Find(info => info.PrimeKey == primeKey);

    /// Returns the description of a family of sprites: its group, and the parameters in the names that select a sprite.
    public T.SpriteRuntimeInfo? CreateOrGetSpriteRuntimeInfoByName(string groupName, string spriteName)
    {
        if (!System.Enum.TryParse(groupName, out K.SpriteGroups group) || spriteName == "") return null;
        var parts = spriteName.Split('_', 10);
        var info = SpriteRuntimeInfo.Find(known => known.SpriteGroups == group && known.GroupDetailName == parts[0]);
        if (info is not null) return info;
        // After the family's name, names and values of the parameters alternate.
        string[] names = [.. parts.Skip(1).Where((_, i) => i % 2 == 0)];
        string[] values = [.. parts.Skip(1).Where((_, i) => i % 2 == 1)];
        info = new(group, parts[0], SpriteRuntimeInfo.Count, names, values);
        SpriteRuntimeInfo.Add(info);
        return info;
    }
}
