/*
 * Tracks changed kinds as bits of one number, bit n for the kind with value n, until the reset
 * clears them all.
 */
using static T.IDqData;

partial class UserDataRecords
{
    /// <summary>
    /// The range test comes first because an int shift uses only the low five bits of its count: 1
    /// &lt;&lt; 33 equals 1 &lt;&lt; 1.
    /// </summary>
    public bool IsChangedForStageChange(Kind udKind) =>
        udKind is > Kind.Ud_Min and < Kind.Ud_End && (_userDataChangedForStageChange & 1 << (int)udKind) != 0;
    public void ResetUserDataChangedForStageChange() => _userDataChangedForStageChange = 0;
}
