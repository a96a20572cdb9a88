/*
 * Creates the framework's behaviours by scanning their assembly, then takes them through the later
 * steps of the start. StartUp runs as a routine from the first frame, after OnCreate has set up
 * the event bus.
 */
using System.Reflection;
using KZ.OrvoShare;

namespace KZ;

/// Starts the framework: creates all its behaviours, and calls their start functions. The game itself does not need it.
public sealed class GameStarter : Behaviour
{
    /// <summary>
    /// FlattenHierarchy is needed because MgrStaticInit is declared on a generic base class, and
    /// static members of a base are not found otherwise.
    /// </summary>
    const BindingFlags StaticMethods = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    static GameStarter? s_instance;

    internal static bool IsRunning => s_instance.Exists();

    protected override void OnCreate()
    {
        s_instance = this;
        Act.ActKZMgr.MgrStaticInit(null);
    }

    protected override void OnFirstFrame() => Start(StartUp());

    static IEnumerator<Pause> StartUp()
    {
        var types = typeof(IKZBehaviour).Assembly.GetTypes().Where(CanCreate).ToList();
        var created = new List<IKZBehaviour>();
        foreach (var type in types)
        {
            var initMethod = type.GetMethod("MgrStaticInit", StaticMethods);
            // Passes null for each parameter, which makes a manager choose its own type. A manager
            // that exists already is returned and joins the list.
            if (initMethod?.Invoke(null, new object?[initMethod.GetParameters().Length]) is IKZBehaviour behaviour) created.Add(behaviour);
        }
        // Runs only after the creation loop, so these functions can use any manager made there.
        foreach (var type in types) type.GetMethod("CallWhenGameStart", StaticMethods)?.Invoke(null, null);
        foreach (var behaviour in created)
            while (!behaviour.IsEndStart()) yield return Pause.Frame;
        foreach (var behaviour in created) behaviour.GetType().GetMethod("MgrFinalInit")?.Invoke(behaviour, null);

        // Open generic classes are left out because they can't be instantiated.
        static bool CanCreate(Type type) =>
            type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(IKZBehaviour));
    }
}
