using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// Which hooks a behaviour class overrides. Only these are called.
sealed record Hooks(bool FirstFrame, bool Physics, bool Frame, bool LateFrame, bool Gui, int Order)
{
    static readonly ConcurrentDictionary<Type, Hooks> Known = [];
    static int _serial;

    internal static int NextSerial() => ++_serial;

    internal static Hooks Of(Type type) => Known.GetOrAdd(type, static type =>
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        bool Has(string hook) => type.GetMethod(hook, any, [])!.DeclaringType != typeof(Behaviour);
        return new(Has("OnFirstFrame"), Has("OnPhysics"), Has("OnFrame"), Has("OnLateFrame"), Has("OnGui"),
            type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0);
    });
}
