using ForemostUI;

namespace Gallery;

/// Where the player makes room for gold.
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

    /// The fight begins the game, which closes all windows. So this one opens afterwards, and nobody else begins it.
    static TestScene Open(E.WindowType window, Func<int> level) => new(Account.Weeks, () => new Fight(
        then: () => Foreground.Ask(() => Api.Popup.Open(window)),
        save: () =>
        {
            UserData.StorageValue.GoldStorageLevel = level();
            UserData.StorageValue.Gold = 230_500;
        }), Foreground.Starting(Dq.StartStep.Step9_WaitSceneLoadComplete, 1)) { Frames = 90 };
}
