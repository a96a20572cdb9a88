// Delegates that do nothing, so that callbacks can be called before they are set.

public static class DefaultAction
{
    public static readonly Action s_Del = static () => { };
    public static void MakeDefault(ref Action variable) => variable = s_Del;
}

public static class DefaultAction<T1>
{
    public static readonly Action<T1> s_Del = static _ => { };
    public static void MakeDefault(ref Action<T1> variable) => variable = s_Del;
}

public static class DefaultAction<T1, T2>
{
    public static readonly Action<T1, T2> s_Del = static (_, _) => { };
    public static void MakeDefault(ref Action<T1, T2> variable) => variable = s_Del;
}

public static class DefaultAction<T1, T2, T3>
{
    public static readonly Action<T1, T2, T3> s_Del = static (_, _, _) => { };
    public static void MakeDefault(ref Action<T1, T2, T3> variable) => variable = s_Del;
}

public static class DefaultAction<T1, T2, T3, T4>
{
    public static readonly Action<T1, T2, T3, T4> s_Del = static (_, _, _, _) => { };
    public static void MakeDefault(ref Action<T1, T2, T3, T4> variable) => variable = s_Del;
}

public static class DefaultFunc<TRet>
{
    public static readonly Func<TRet?> s_Del = static () => default;
    public static void MakeDefault(ref Func<TRet?> variable) => variable = s_Del;
}

public static class DefaultFunc<T1, TRet>
{
    public static readonly Func<T1, TRet?> s_Del = static _ => default;
    public static void MakeDefault(ref Func<T1, TRet?> variable) => variable = s_Del;
}

public static class DefaultFunc<T1, T2, TRet>
{
    public static readonly Func<T1, T2, TRet?> s_Del = static (_, _) => default;
    public static void MakeDefault(ref Func<T1, T2, TRet?> variable) => variable = s_Del;
}

public static class DefaultFunc<T1, T2, T3, TRet>
{
    public static readonly Func<T1, T2, T3, TRet?> s_Del = static (_, _, _) => default;
    public static void MakeDefault(ref Func<T1, T2, T3, TRet?> variable) => variable = s_Del;
}

public static class DefaultFunc<T1, T2, T3, T4, TRet>
{
    public static readonly Func<T1, T2, T3, T4, TRet?> s_Del = static (_, _, _, _) => default;
    public static void MakeDefault(ref Func<T1, T2, T3, T4, TRet?> variable) => variable = s_Del;
}
