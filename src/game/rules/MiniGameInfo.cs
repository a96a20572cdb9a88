using T.Lang.UI;
using static C.Disk;
using static E.WindowType;

namespace T.Server;

/// A mini-game: its window, the name and two pictures for the hub, and the highest score of a round.
/// Digit is the digit of `TinkerBellAdsCount` that counts the rounds of the day; 1 to 8 are taken. UnfinishedKey is the preference key that
/// is set while a round is unfinished.
public sealed record MiniGameInfo(
    MiniGame Kind, E.WindowType Window, Common Name, string Portrait, string Badge, int MaxScore, int Digit, string UnfinishedKey)
{
    /// In the order of the rows in the hub.
    public static readonly MiniGameInfo[] All =
    [
        new(MiniGame.Mine, MineGameWindow, Common.GemstoneMine, "IconStoryUnit_02000", "stones/water", 200, 3, IsIncMineGameCount),
        new(MiniGame.Catch, CatchGameWindow, Common.GemstoneCatch, "IconGuardian_22000", "stones/fire", 480, 4, IsIncCatchGameCount),
        new(MiniGame.Runner, RunnerGameWindow, Common.DessertRunner, "Guardian_32000", "things/cupcake", 130, 5, IsIncRunnerGameCount),
        new(MiniGame.Avoid, AvoidGameWindow, Common.ShiningStar, "IconMaster_01000", "things/star", 120, 6, IsIncAvoidGameCount),
    ];

    /// Returns null for kinds that are not games, such as an exploration.
    public static MiniGameInfo? Of(MiniGame kind)
    {
        foreach (var game in All)
            if (game.Kind == kind) return game;
        return null;
    }
}
