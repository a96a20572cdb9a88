using ForemostUI;

namespace Gallery;

/// Where the player makes room for gold.
sealed class GoldScenes : SceneSet
{
    public GoldScenes()
    {
        this["GoldStorageUpgradeWindow"] = Open(E.WindowType.GoldStorageUpgradeWindow, static () => 20);
        this["GoldStorageUpgradeWindow-largest"] = Open(E.WindowType.GoldStorageUpgradeWindow, static () => DataBase.Storage().GoldStorage.Count - 1);
    }

    static TestScene Open(E.WindowType window, Func<int> level) => new(() => new Fight(save: () => (UserData.StorageValue.GoldStorageLevel, UserData.StorageValue.Gold, UserData.StorageValue.Ruby) = (level(), 230_500, 1_200)), Foreground.Playing(window)) { Frames = 60 };
}
