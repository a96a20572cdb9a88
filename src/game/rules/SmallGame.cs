using T.Lang.UI;
using Window = E.WindowType;

namespace T.Server;

/// A small game: its window, its name and its two pictures in the hub, the most points that a round can bring,
/// and the key by which the device remembers that one has begun.
/// The rounds of a day are counted in a digit of `TinkerBellAdsCount`; those up to 8 are taken.
public sealed record SmallGame(MiniGame Kind, Window Window, Common Name, string Who, string What, int MostPoints, int Digit, string Mark)
{
    /// In the order of the hub.
    public static readonly SmallGame[] All =
    [
        new(MiniGame.Mine, Window.MineGameWindow, Common.GemstoneMine, "IconStoryUnit_02000", "stones/water", 200, 3, C.Disk.IsIncMineGameCount),
        new(MiniGame.Catch, Window.CatchGameWindow, Common.GemstoneCatch, "IconGuardian_22000", "stones/fire", 480, 4, C.Disk.IsIncCatchGameCount),
        new(MiniGame.Runner, Window.RunnerGameWindow, Common.DessertRunner, "Guardian_32000", "things/cupcake", 130, 5, C.Disk.IsIncRunnerGameCount),
        new(MiniGame.Avoid, Window.AvoidGameWindow, Common.ShiningStar, "IconMaster_01000", "things/star", 120, 6, C.Disk.IsIncAvoidGameCount),
    ];

    /// Null for what is no game, such as an exploration.
    public static SmallGame? Of(MiniGame kind)
    {
        foreach (var game in All)
            if (game.Kind == kind) return game;
        return null;
    }
}
