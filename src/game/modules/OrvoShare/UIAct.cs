/*
 * Supplies the number, type and names of the UI groups, with names in index order up to End - 1.
 */
namespace KZ.UI;

public sealed class Act : Act_AutoGen
{
    protected override int GetGroupLengthInner() => Enum.Group.End;
    protected override Type GetGroupTypeInner() => typeof(K.Group);
    protected override string[] GroupNamesInner() =>
        [.. Enumerable.Range(0, Enum.Group.End).Select(static index => $"{Enum.Group.GetByIndex(index)}")];
}
