/*
 * Static properties ask the one implementation that FindSIImpl finds, and give 0 or null while
 * there is none.
 */
namespace KZ.UI;

/// Tells the framework which UI groups exist.
public abstract class SIAct
{
    /// <summary>
    /// A null result is not kept, so the next access searches again.
    /// </summary>
    static SIAct? Instance => field ??= App.SIAct.FindSIImpl<SIAct>();

    protected abstract int GetGroupLengthInner();
    protected abstract Type GetGroupTypeInner();
    protected abstract string[] GroupNamesInner();

    public static int GroupLength => Instance?.GetGroupLengthInner() ?? 0;
    public static Type? GroupType => Instance?.GetGroupTypeInner();
    public static string[]? GroupNames => field ??= Instance?.GroupNamesInner();
}
