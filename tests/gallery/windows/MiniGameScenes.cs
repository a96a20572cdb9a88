/*
 * Registers scenes of the minigame menu, the result window and four games. AddGame makes three
 * scenes per game that start alike from AcceptGame and differ in their frames and taps. Because
 * AcceptGame seeds the random numbers, a change in the order in which they are drawn changes the
 * round shown. The menu scenes use SetGames instead, which fills the list of games and the shared
 * account.
 */
using T.Server;
using Window = E.WindowType;

namespace Gallery;

sealed class MiniGameScenes : SceneSet
{
    public MiniGameScenes()
    {
        Add("MiniGameWindow", Window.MiniGameWindow, static () => SetGames(MiniGame.Avoid, MiniGame.Mine, MiniGame.Catch, MiniGame.Runner));
        Add("MiniGameWindow-closed", Window.MiniGameWindow, static () => SetGames(MiniGame.Mine, MiniGame.Catch, MiniGame.Runner));
        this["MiniGameWindow-shop"] = Foreground.OfPlayer(
            Window.MiniGameWindow, static () => SetGames(MiniGame.Mine, MiniGame.Catch, MiniGame.Runner), 80, (320, 325));
        Add("MiniGameResultWindow", Window.MiniGameResultWindow, static () =>
        {
            UI.G.MiniGameType = MiniGame.Mine;
            UI.G.MiniGameScore = 170;
        });
        Add("MiniGameResultWindow-exploration", Window.MiniGameResultWindow, static () =>
        {
            UI.G.MiniGameType = MiniGame.Exploration;
            UI.G.RewardSummonPotion = 1;
            UI.G.RewardMPCristal = 120;
            UI.G.RewardRune = 35;
            // Sets the rewards that this scene does not give to 0, so that no earlier value can
            // appear in the window.
            UI.G.RewardRareBox = UI.G.RewardRuby = UI.G.RunningDay = 0;
        });
        // Six taps in two rows of three, 92 apart. The division i / 3 is between integers: i = 4
        // gives column 1 and row 1, so (212, 492).
        AddGame(Window.MineGameWindow, 80, Each(6, static i => (120f + i % 3 * 92, 400f + i / 3 * 92)));
        AddGame(Window.CatchGameWindow, 45 * 17, []);
        // The last argument replaces the default end of 45 * 61 = 2745 frames. Here it is 4845,
        // and for the next game 1755.
        AddGame(Window.RunnerGameWindow, 45 * 4, [], 45 * 107 + 30);
        AddGame(Window.AvoidGameWindow, 45 * 20, [], 45 * 39);
    }

    /// Sets the games of the season. Today, one game was played three times, and one as often as possible.
    static void SetGames(params MiniGame[] games)
    {
        UI.G.MiniGameArray = games;
        var account = UserData.ServerValue;
        account.MiniGameMoney = 4_270;
        Dq.Ask.User.SetMiniGameCount(account, MiniGame.Mine, 3);
        Dq.Ask.User.SetMiniGameCount(account, MiniGame.Runner, 5);
        // All four games get a score, even when the list passed in leaves one out, as
        // "MiniGameWindow-closed" does with Avoid.
        foreach (var (game, score) in new[] { (MiniGame.Mine, 170), (MiniGame.Catch, 215), (MiniGame.Runner, 96), (MiniGame.Avoid, 74) })
            Dq.Ask.User.SetMiniGameHighScore(account, game, score);
    }

    /// Adds three scenes of a game: at the start, in the middle, and when time is up.
    void AddGame(Window window, int frames, (float, float)[] taps, int end = 45 * 61)
    {
        Add($"{window}", window, AcceptGame);
        this[$"{window}-played"] = Foreground.OfPlayer(window, AcceptGame, frames, taps);
        this[$"{window}-over"] = Foreground.OfPlayer(window, AcceptGame, end);
    }

    /// Starts the same round every time.
    static void AcceptGame()
    {
        Chance.Seed(3);
        UI.G.IsMiniGameAccepted = true;
    }

    void Add(string name, Window window, Action prepare) => Add(name, Foreground.OfPlayer(window, prepare));
}
