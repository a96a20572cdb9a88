/*
 * Finds by reflection which hooks a behaviour class overrides and which order it has, and caches
 * the result for each class.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// Which hooks a behaviour class overrides. Only these are called.
sealed record Hooks(bool FirstFrame, bool Physics, bool Frame, bool LateFrame, bool Gui, int Order)
{
    static readonly ConcurrentDictionary<Type, Hooks> Cache = [];
    static int s_serial;

    internal static int NextSerial() => ++s_serial;

    internal static Hooks Of(Type type) => Cache.GetOrAdd(type, static type =>
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        // An override in a class between Behaviour and this type counts, too. A name that
        // Behaviour lacks would give null and throw.
        bool Has(string hook) => type.GetMethod(hook, any, [])!.DeclaringType != typeof(Behaviour);
        return new(Has("OnFirstFrame"), Has("OnPhysics"), Has("OnFrame"), Has("OnLateFrame"), Has("OnGui"),
            type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0);
    });
}
