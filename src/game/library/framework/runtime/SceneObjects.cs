using System.Text;
using KZ.OrvoShare;

namespace KZ.Orvo
{
    public static class F
    {
        public static SceneObject RootTransform(SceneObject transform) => transform.Root;

        public static TComponent? GetComponent<TComponent>(SceneObject[]? objects) where TComponent : Component =>
            objects?.Select(o => o.Get<TComponent>()).FirstOrDefault(c => c is not null);

        /// Searches all descendants, except those below a component of the base type.
        public static TComponent[] GetComponentInChildrenExceptBaseTypeChild<TComponent>(SceneObject from, Type baseType)
            where TComponent : Component
        {
            var found = new List<TComponent>();
            Walk(from);
            return [.. found];

            void Walk(SceneObject at)
            {
                foreach (var child in at.Children)
                {
                    var component = child.Get<TComponent>();
                    if (component is not null) found.Add(component);
                    if (!baseType.IsInstanceOfType(component)) Walk(child);
                }
            }
        }
    }
}

namespace KZ.Utl.Orvo
{
    public static class F
    {
        /// Returns the items that only one of the lists contains, or null if there are none.
        public static void MatchResult<TItem>(List<TItem> lhs, List<TItem> rhs, out List<TItem>? onlyLhs, out List<TItem>? onlyRhs)
        {
            onlyLhs = Missing(lhs, rhs);
            onlyRhs = Missing(rhs, lhs);

            static List<TItem>? Missing(List<TItem> from, List<TItem> other) =>
                from.Where(i => !other.Contains(i)).ToList() is { Count: > 0 } missing ? missing : null;
        }

        /// Compares the components of an object with a list, and returns a report. If isFix is true, components are added and removed as
        /// needed.
        public static string ComponentCheck(List<Type> required, SceneObject holder, bool isFix)
        {
            List<Type> actual = [.. holder.Components.ToArray().Select(c => c.GetType())];
            MatchResult(required, actual, out var missing, out var extra);
            var report = new StringBuilder();
            if (required.Count != actual.Count) report.Append($"요구되는 컴포넌트의 수가 잘못 되었다. {required.Count}개 여야 하지만 실제로는 {actual.Count}개 이다\n");
            foreach (var type in missing ?? [])
            {
                report.Append($"컴포넌트 {type.FullName}가 없다\n");
                if (isFix) holder.Add((Component)Activator.CreateInstance(type)!);
            }
            foreach (var type in extra ?? [])
            {
                report.Append($"컴포넌트 {type.FullName}는 필요없다\n");
                if (isFix) holder.Get(type)?.DestroyNow();
            }
            return report.ToString();
        }
    }
}

namespace KZ.CheckAndFixer.K
{
    public enum Result { AutoFix = -1000, Success = -999 }
}

namespace KZ.CheckAndFixer
{
    public static class KZMgr
    {
        public static string GetManualFixError(IIKZMgrBehaviour manager) =>
            manager is R.IRKZMgr { ResourceBase: null } ? "ResourceBase가 존재하지 않는다" : "";
        public static string GetCodeGenFixError(IIKZMgrBehaviour manager) => "";
        public static string GetAutoFixError(IIKZMgrBehaviour manager, bool isFix) => "";
    }
}

namespace KZ.Text.Orvo
{
    public static class Act
    {
        /// Returns the names of all parents and of the object, without separators.
        public static string NameWithParent(SceneObject sceneObject) =>
            sceneObject.Parent is { } parent ? NameWithParent(parent) + sceneObject.Name : sceneObject.Name;
    }
}

/// Pauses a routine until the right mouse button is pressed.
public sealed class WaitForMouseDown : IPending
{
    public WaitForMouseDown() => Dev.Log("Waiting for Mouse right button down");

    public bool Done => Input.RightMouseWentDown;

    public static implicit operator Pause(WaitForMouseDown wait) => Pause.Until(wait);
}
