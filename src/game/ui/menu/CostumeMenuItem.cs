using T.Db.Guardian;
using T.Lang.UI;
using T.Server;
using Info = Dq.Game.F.CostumeStoreInfoType;

namespace MainUI;

/// A costume for sale. Pressing the row shows the character wearing it.
public abstract class CostumeMenuItem : MenuWindowItem
{
    (SpecialCostume Costume, bool CanBuy)? _shown;

    protected abstract SpecialCostume? Costume { get; }

    /// The name includes the season and can need two lines, which leaves one line for the explanation.
    protected override Element Lines() => Column(Sizes.TinyGap, [
        _nameText = Paragraph().As(Styles.Small).ToLeft(),
        _infoText = Paragraph().As(Styles.Badge).ToLeft(),
    ]).Grow();

    protected static bool CanBuy(SpecialCostume costume) => UserData.Server.CanBuyCostume(Msg.가디언_코스튬, costume.GetCostumeID());

    protected override void SetEventRegiste(T.GameObjectEvents events) => events
        .Registe((E.UpdateServerConnectUI _) => MarkStale())
        .Registe((E.ChangeLanguage _) =>
        {
            _shown = null;
            MarkStale();
        });

    protected override void SetMenu()
    {
        if (Costume is not { } costume) return;
        var canBuy = CanBuy(costume);
        if (SetIfChanged(ref _shown, (costume, canBuy)))
        {
            Utl.Resource.Icon.Storage.SetMessageIcon(Msg.가디언_코스튬, costume.GetCostumeID(), _image, null);
            _nameText.Text = Text.Verbatim(Dq.Game.F.GetGuardianCostumeStoreInfo(costume, Info.Name));
            // Each costume can be bought once. The player then owns it, or has it in the mailbox.
            _infoText.Text = canBuy
                ? Text.Verbatim(Dq.Game.F.GetGuardianCostumeStoreInfo(costume, Info.Explain))
                : Say(AlertMessage.AlreadyPurchase);
        }
        SetButton(canBuy ? Say(Common.Buy) : Say(Common.SoldOut), Price, canBuy && CanPay);
        _price.Shown = canBuy;
    }

    /// Call it when the row shows something other than a costume, so that SetMenu updates the texts of the next costume.
    protected void ResetShown() => _shown = null;

    protected abstract int Price { get; }
    protected abstract bool CanPay { get; }

    protected override bool CanClickRow => Costume is not null;

    protected override void MenuClick()
    {
        if (Costume is not { } costume) return;
        UI.G.FocusAlbumType = UI.AlbumType.Guardian;
        var isForHero = costume.UnitType == T.Unit.Type.마스터;
        UI.G.FocusUnitId = isForHero ? Gd.Master.Master.Id : Api.Id.ToId(T.Unit.Type.가디언, costume.UnitIndex);
        UI.G.FocusCostume = costume.CostumeIndex;
        PlayClickSound(true);
        Api.Popup.Open(E.WindowType.AlbumDetailWindow);
    }

    /// Asks for confirmation. The costume arrives by mail, so the mailbox must have room.
    protected static void AskToBuy(E.ConfirmPopupType question) =>
        Api.Popup.ShowDialog(UserData.Server.CanAddUserMsg(1) ? question : E.ConfirmPopupType.NotEnoughMsgBox);
}
