/*
 * Keeps a replaceable delegate behind CommonPopup.Aaa: Set puts in a handler by function name, and
 * MakeDefault restores the default one. The other classes have the same two methods with empty
 * bodies, which lets IUIKZMgr hold every group in one table.
 */
namespace KZ.UI.Group.Extern.F;

// The external functions that UI groups call, with a class for each group. Only CommonPopup has one.

public static class CenterRanking
{
    public static void Set(string funcName, Delegate del) { }
    public static void MakeDefault() { }
}

public static class CommonPopup
{
    static Action<int> s_Aaa = DefaultAction<int>.s_Del;

    [KZAttribute.T.GeneratedUIGroupExternCall]
    public static void Aaa(int value) => s_Aaa(value);

    public static void Set(string funcName, Delegate del)
    {
        // Other names are ignored, but a delegate of another type makes the cast throw.
        if (funcName == nameof(Aaa)) s_Aaa = (Action<int>)del;
    }

    public static void MakeDefault() => DefaultAction<int>.MakeDefault(ref s_Aaa);
}

public static class MainBottom
{
    public static void Set(string funcName, Delegate del) { }
    public static void MakeDefault() { }
}

public static class MainUpper
{
    public static void Set(string funcName, Delegate del) { }
    public static void MakeDefault() { }
}
