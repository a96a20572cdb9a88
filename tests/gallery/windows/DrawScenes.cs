/*
 * Builds scenes for choosing a box, choosing how many to draw, and seeing one or ten prizes. These
 * windows get their subject from UI.G, so each scene has an action that fills those fields, and
 * Foreground.OfPlayer runs it right before the window opens. DrawItems also changes the account,
 * to make a box partly empty. SetPrize and SetStone prepare the same window for the two sorts of
 * prize: goods with a count, or a stone with an id.
 */
using T.Guardian;
using T.Server;
using T.Storage;
using Inventory = Gd.Storage.InventoryType;
using OpenType = T.PlayLog.OpenGacha.OpenType;
using Window = E.WindowType;

namespace Gallery;

/// The windows for boxes: their price, their content, and the prizes.
sealed class DrawScenes : SceneSet
{
    /// <summary>
    /// More frames than the default of 60, because the touch has to come first and the scene is
    /// about what follows it.
    /// </summary>
    const int Opened = 110;

    /// In the order of the server: the best item is last.
    static readonly GachaInfo[] s_tenPrizes =
    [
        .. new[]
        {
            Msg.소환_물약_1_퍼센트, Msg.각성_물약_2_퍼센트, Msg.고급_장비_상자, Msg.일반_아이템_상자, Msg.특수_재료_상자,
            Msg.각성_물약_20_퍼센트, Msg.일반_봉인석_상자, Msg.이계의_기운, Msg.전설_장비_상자,
        }.Select(static item => new GachaInfo { ItemType = item, ItemCount = 1 }),
        new() { ItemType = Msg.가디언_레벨, ItemCount = Dq.Ask.Msg.PackGuardianLevel(GuardianType.Vesper, 1) },
    ];

    static T.Ud.Server Account => UserData.ServerValue;

    public DrawScenes()
    {
        Add("SelectGachaWindow", Window.SelectGachaWindow, static () => UI.G.FocusGachaType = GachaType.SeasonCostume);
        Add("SelectGachaWindow-free", Window.SelectGachaWindow, static () =>
        {
            Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(StoreItemType.스페셜_가디언_가챠, 25);
            UI.G.FocusGachaType = GachaType.SpecialGuardian;
        });
        Add("SelectGachaWindow-sold-out", Window.SelectGachaWindow, static () => DrawItems(GachaType.EventGacha, 75));
        Add("GachaCountWindow", Window.GachaCountWindow, static () => DrawItems(GachaType.SeasonCostume, 64));
        Add("GachaCountWindow-guardian", Window.GachaCountWindow, static () => DrawItems(GachaType.SpecialGuardian, 30));
        Add("GachaCountWindow-event", Window.GachaCountWindow, static () => DrawItems(GachaType.EventGacha, 0));
        Add("MultipleGachaWindow", Window.MultipleGachaWindow, SetTenPrizes);
        // This scene and the next repeat the one above with more frames, 285 and 460 instead of
        // 60, so they show later moments of the same ten prizes.
        Add("MultipleGachaWindow-half", Window.MultipleGachaWindow, SetTenPrizes, 285);
        Add("MultipleGachaWindow-full", Window.MultipleGachaWindow, SetTenPrizes, 460);
        Add("GetItemWindow", Window.GetItemWindow, static () => SetPrize(Msg.루비, 500, default));
        AddOpened("-goods", static () => SetPrize(Msg.각성_물약_100_퍼센트, 1, OpenType.시즌_코스튬_가챠));
        // The count of this prize is no amount: PackGuardianLevel has packed a guardian and a
        // level into it. It is taken from the last of the ten prizes, so both windows show the
        // same guardian.
        AddOpened("-friend", static () => SetPrize(Msg.가디언_레벨, s_tenPrizes[^1].ItemCount, OpenType.스페셜_가디언_가챠));
        AddOpened("-stone", static () => SetStone(Inventory.MagicStone, Api.Id.ToId(Equip.전설마석, 640, false, 0)));
        AddOpened("-seal", static () => SetStone(Inventory.SealedStone, Api.Id.ToId(C.Storage.SealedStoneType[2], 4, false)));
        AddOpened("-skill", static () => SetStone(Inventory.SkillStone, Api.Id.ToId((T.SkillStorage.SkillType)3, 6, false)));
    }

    /// Adds a scene in which a touch has opened the box.
    void AddOpened(string name, Action prepare) => Add($"GetItemWindow{name}", Window.GetItemWindow, prepare, Opened, (315, 500));

    static void SetTenPrizes()
    {
        UI.G.FocusGachaType = GachaType.SpecialGuardian;
        UI.G.GachaInfos = s_tenPrizes;
        UI.G.GachaConvertItem = Msg.None;
    }

    /// <summary>
    /// With Inventory.None in focus, the prize is described by GachaItem and GachaCount. SetStone
    /// sets a real inventory and an id instead.
    /// </summary>
    static void SetPrize(Msg item, int count, OpenType draw)
    {
        UI.G.FocusInventory = Inventory.None;
        UI.G.GachaItem = item;
        UI.G.GachaCount = count;
        UI.G.FocusGacha = draw;
        UI.G.GachaConvertItem = Msg.None;
    }

    /// <summary>
    /// Sets the origin for all three kinds of stone, whichever is in focus, so one method serves
    /// them all. The caller must build the id from a type that belongs to `kind`.
    /// </summary>
    static void SetStone(Inventory kind, int stone)
    {
        UI.G.FocusInventory = kind;
        UI.G.FocusEquipId = stone;
        UI.G.FocusAddEquipKind = AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3;
        UI.G.FocusAddSealedEquipKind = AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade2;
        UI.G.FocusAddSkillEquipKind = T.SkillStorage.AddInventoryItemKind.GetSkillStoneBySkillBox_Grade1;
    }

    /// Removes this many of the cheapest items from the box.
    static void DrawItems(GachaType box, int draws)
    {
        UI.G.FocusGachaType = box;
        // Goes through the items from the last to the first and takes as much of each as it can.
        // If the last two had 50 and 40 left, 75 draws would take 50 and then 25, and every item
        // before them would be set to 0. With 0 draws, all items are set to 0.
        foreach (var item in Dq.Ask.Gacha.GetItems(box).Reverse())
        {
            var drawn = Math.Min(draws, item.ItemCount);
            Dq.Ask.Gacha.SetGachaItemCount(Account, box, item.ItemType, drawn);
            draws -= drawn;
        }
    }

    void Add(string name, Window window, Action prepare, int frames = 60, params (float, float)[] taps) =>
        Add(name, Foreground.OfPlayer(window, prepare, frames, taps));
}
