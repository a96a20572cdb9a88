namespace Gallery;

/// The windows of the gold storage.
sealed class GoldScenes : SceneSet
{
    public GoldScenes()
    {
        this["GoldStorageUpgradeWindow"] = Open(E.WindowType.GoldStorageUpgradeWindow, static () => 20);
        this["GoldStorageUpgradeWindow-full"] = Open(E.WindowType.GoldStorageUpgradeWindow, static () =>
        {
            G.RewardGold = 1_200;
            return 1;
        });
        this["ChargeGoldWindow"] = Open(E.WindowType.ChargeGoldWindow, static () => 20);
        this["GoldStorageUpgradeWindow-largest"] = Open(E.WindowType.GoldStorageUpgradeWindow, static () =>
            DataBase.Storage().GoldStorage.Count - 1);
    }

    /// Opens the window after the battle has begun, because the start of the game closes all windows.
    static TestScene Open(E.WindowType window, Func<int> level) => new(Account.AfterSomeWeeks, () => new Fight(
        then: () => Foreground.OpenNowOrLater(() => Api.Popup.Open(window)),
        save: () =>
        {
            UserData.StorageValue.GoldStorageLevel = level();
            UserData.StorageValue.Gold = 230_500;
        }), Foreground.Starting(Dq.StartStep.Step9_WaitSceneLoadComplete, 1))
    {
        Frames = 90,
    };
}
