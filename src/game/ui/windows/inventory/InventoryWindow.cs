/*
 * Shows a grid with one slot per kind of goods and the number of stones in the bag. Layout creates
 * the slots and stores their labels and pictures by the number of the goods, and Count later finds
 * them by that number. Opening the window refreshes everything, while events refresh either the
 * whole grid or the one amount that they concern. A press on a slot puts the goods into UI.G and
 * opens the window that explains them.
 */
using T.Lang.UI;
using T.Map.Stage;
using T.Storage;
using T.SubId;

namespace ForemostUI;

/// The bag: shows the amounts of all materials and currencies. A press explains what they are for.
public sealed class InventoryWindow : PopupWindow
{
    const int Columns = 4;
    const float MissingAlpha = .4f;

    static readonly bool s_isSarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    Label _slotText;
    Paragraph _sellHint;
    /// <summary>
    /// Indexed by the value of BienesType. Place 0 and the goods that this edition lacks get no
    /// slot, so their entries stay null.
    /// </summary>
    readonly Label[] _bienesTexts = new Label[(int)BienesType.End];
    readonly Image[] _pictures = new Image[(int)BienesType.End];

    /// Amethysts come from past seasons, which the Sarvo edition does not have. Only that edition has otherworld energy.
    static bool IsAvailable(BienesType goods) => goods != (s_isSarvo ? BienesType.Amethyst : BienesType.OtherworldEnergy);

    /// <summary>
    /// The range starts at 1 and has End - 1 members, so it stops just before End. If End were 5,
    /// it would give 1 to 4.
    /// </summary>
    protected override Element Layout() => Window(Say(Common.Bag), CloseBtn, [
        Panel(Frames.Value, [Row(Sizes.SmallGap, [Icon(Art.Stone), Label(Say(Common.마석)).ToLeft().Grow(), _slotText = Label()])]),
        _sellHint = Paragraph(Say(Common.WhereStonesAreSold)).As(Styles.Small).Centred().Hidden(),
        Grid(Columns, [
            .. Enumerable.Range(1, (int)BienesType.End - 1).Select(static i => (BienesType)i).Where(IsAvailable).Select(CreateSlot),
        ]),
    ]);

    Element CreateSlot(BienesType goods) => Slot(() => ViewInfo(goods), [
        Card([_pictures[(int)goods] = Image(Picture(goods)).Tall(Sizes.Portrait), _bienesTexts[(int)goods] = Label().Centred()]),
    ]);

    static Sprite? Picture(BienesType goods) => R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconInfo, (int)goods);

    protected override void SetEventRegiste()
    {
        // The full recount after a packet is skipped while the window is hidden, since OpenWinodw
        // counts again anyway. The two narrower events below update a single label even then.
        _gameObjectEvents
            .Registe((E.UpdateInventory _) => SetSlotText())
            .Registe((E.EndSendPacket _) => { if (Shown) CountAll(); })
            .Registe((E.UpdateStageStatus e) =>
            {
                // Souls are counted again when a stage ends with a clear, not at other changes of
                // the stage.
                if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.Clear }) Count(BienesType.GuardianSoul);
            })
            .Registe((E.UpdateStorageStatus e) => { if (e.Kind == UpdateStorageKind.ChangeFruit) Count(BienesType.YggdrasilFruit); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetSlotText();
        CountAll();
    }

    void CountAll()
    {
        // Ruby must be at least 1, because place 0 has no label. Goods that are not available are
        // skipped inside Count.
        for (var goods = BienesType.Ruby; goods < BienesType.End; goods++) Count(goods);
    }

    void SetSlotText()
    {
        if (Api.Query.Storage.GetGameData() is not { } storage) return;
        var (stones, room) = (storage.InventoryCount, Dq.Ask.Storage.GetCurrentInventorySize(storage.Ud));
        _slotText.Text = Text.Verbatim(C.Ui.BarFormat).With(stones, room);
        // The icon for a full bag opens this window, so it tells the player where to sell stones.
        _sellHint.Shown = stones >= room;
    }

    void Count(BienesType goods)
    {
        // Needed before the arrays are used: goods without a slot have a null label, and writing
        // to it would throw.
        if (!IsAvailable(goods)) return;
        var count = GetCount(UserData.ServerValue, goods);
        _bienesTexts[(int)goods].Text = Text.Number(count);
        // Goods that the player lacks stay in the grid but are faded, so they can still be pressed
        // for an explanation.
        _pictures[(int)goods].Alpha = count > 0 ? 1 : MissingAlpha;
    }

    /// <summary>
    /// The amounts come from three sources: the storage, the server account and, for amethysts, the
    /// reprint data. Several fields have other names than the goods, such as MemoryPiece for
    /// emeralds and TranscendenceStone for Raro potions. A new kind without a line here shows 0.
    /// </summary>
    static long GetCount(T.Ud.Server account, BienesType goods) => goods switch
    {
        BienesType.Ruby => UserData.StorageValue.GetAllRuby(),
        BienesType.Emerald => account.MemoryPiece,
        BienesType.Sapphire => account.Sapphire,
        BienesType.StarPiece => account.StarDust,
        BienesType.GameCoin => account.MiniGameMoney,
        BienesType.ManaCrystal => account.Reinforcement,
        BienesType.YggdrasilFruit => UserData.StorageValue.Fruit,
        BienesType.YggdrasilSeed => account.ServantPotion,
        BienesType.RaroPotion => account.TranscendenceStone,
        BienesType.BaldrPotion => Dq.Ask.User.GetBaldrPotion(account),
        BienesType.Rune => account.Rune,
        BienesType.AncientRune => Dq.Ask.User.GetAncientRuneCount(account),
        BienesType.SourceOfLife => Dq.Ask.User.GetSourceOfLife(account),
        BienesType.GuardianSoul => account.GuardianSoul,
        BienesType.VoidFragment => account.SealedCrystal,
        BienesType.CostumeCoupon => account.CostumePiece,
        BienesType.Amethyst => UserData.ReprintValue.ReprintMoney,
        BienesType.OtherworldEnergy => account.AnotherMomentum,
        _ => 0,
    };

    static void ViewInfo(BienesType goods)
    {
        // Both values must be set before the window opens: the first tells it which sort of
        // information is asked for, the second which goods.
        UI.G.FocusInfoType = UI.InformationType.Inventory;
        UI.G.FocusBienesType = goods;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }
}
