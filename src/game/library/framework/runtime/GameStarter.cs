using System.Reflection;
using KZ.OrvoShare;

namespace KZ;

/// Starts the framework: creates all its behaviours, and calls their start functions. The game itself does not need it.
public sealed class GameStarter : Behaviour
{
    const BindingFlags Anywhere = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    static GameStarter? s_standing;

    internal static bool IsRunning => s_standing.Exists();

    protected override void OnCreate()
    {
        s_standing = this;
        Act.ActKZMgr.MgrStaticInit(null);
    }

    protected override void OnFirstFrame() => Start(StartUp());

    static IEnumerator<Pause> StartUp()
    {
        var types = typeof(IKZBehaviour).Assembly.GetTypes().Where(IsWhole).ToList();
        var made = new List<IKZBehaviour>();
        foreach (var type in types)
        {
            var make = type.GetMethod("MgrStaticInit", Anywhere);
            if (make?.Invoke(null, new object?[make.GetParameters().Length]) is IKZBehaviour behaviour) made.Add(behaviour);
        }
        foreach (var type in types) type.GetMethod("CallWhenGameStart", Anywhere)?.Invoke(null, null);
        foreach (var behaviour in made)
            while (!behaviour.IsEndStart()) yield return Pause.Frame;
        foreach (var behaviour in made) behaviour.GetType().GetMethod("MgrFinalInit")?.Invoke(behaviour, null);

        static bool IsWhole(Type type) =>
            type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(IKZBehaviour));
    }
}
