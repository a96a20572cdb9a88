namespace UI;

/// What windows tell each other, and the rest of the game, about what the player looks at.
public static partial class G
{
    /// An advert covers the game.
    public static bool ViewAds;
    public static T.Server.RaidType FocusRaidType;
    /// The magic stone of the guardian whose equipment is shown.
    public static int GuardianEquipId;
    public static T.Server.AdventureKind FocusAdventureKind;
}
