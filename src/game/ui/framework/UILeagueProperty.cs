/*
 * Holds the settings of one league, found by Kind, with two independent sets of flags packed into
 * PPP and PPP2. IUIKZMgr.InitWhenInvalid adds missing leagues and puts them into its fixed order.
 */
using KZ.Interface;
using KZ.UI.K;

namespace KZ.RData.T;

/// What the groups of a league have in common.
public sealed partial class UILeagueProperty : EnumAccess<UILeagueProperty.Access>
{
    public League Kind { get; set; }
    public int MaxShow { get; set; }
    public uint PPP { get; set; }
    public uint PPP2 { get; set; }
    public string PPPDisplay { get; set; } = "";
    public string PPP2Display { get; set; } = "";
    public LeagueResourceStrategy ResourceStrategy { get; set; }

    // Testing counts flags from 1, adding from 0.
    public bool HasPPPFlag(FlagKind kind) => Math.F.IsFlagTrue(PPP, (int)kind + 1);
    /// <summary>
    /// A kind with the value 2 is added and removed with 2, but tested with 3.
    /// </summary>
    public void AddPPPFlag(FlagKind kind) => PPP = Math.F.AddFlag(PPP, (int)kind);
    public void RemovePPPFlag(FlagKind kind) => PPP = Math.F.RemoveFlag(PPP, (int)kind);
    public bool HasPPP2Flag(FlagKind kind) => Math.F.IsFlagTrue(PPP2, (int)kind + 1);
    public void AddPPP2Flag(FlagKind kind) => PPP2 = Math.F.AddFlag(PPP2, (int)kind);
    public void RemovePPP2Flag(FlagKind kind) => PPP2 = Math.F.RemoveFlag(PPP2, (int)kind);
}
