using T.Db.Guardian;
using T.Lang.UI;
using T.Server;
using Info = Dq.Game.F.CostumeStoreInfoType;

namespace MainUI;

/// A costume that is for sale. Pressing it shows somebody in it.
public abstract class CostumeMenuItem : MenuWindowItem
{
    (SpecialCostume Costume, bool CanBuy)? _told;

    protected abstract SpecialCostume? Costume { get; }

    /// The name has its season before it, so it may take two lines; then there is one left to say where it comes from.
    protected override Element Lines() => Column(Sizes.Hair, [
        _nameText = Paragraph().As(Styles.Small).ToLeft(),
        _infoText = Paragraph().As(Styles.Badge).ToLeft(),
    ]).Grow();

    protected static bool CanBuy(SpecialCostume costume) => UserData.Server.CanBuyCostume(Msg.가디언_코스튬, costume.GetCostumeID());

    protected override void SetEventRegiste(T.GameObjectEvents events) => events
        .Registe((E.UpdateServerConnectUI _) => MarkStale())
        .Registe((E.ChangeLanguage _) =>
        {
            _told = null;
            MarkStale();
        });

    protected override void SetMenu()
    {
        if (Costume is not { } costume) return;
        var canBuy = CanBuy(costume);
        if (Changed(ref _told, (costume, canBuy)))
        {
            Utl.Resource.Icon.Storage.SetMessageIcon(Msg.가디언_코스튬, costume.GetCostumeID(), _image, null);
            _nameText.Text = Text.Verbatim(Dq.Game.F.GetGuardianCostumeStoreInfo(costume, Info.Name));
            // Each is sold once: then he has it, or it lies in his mail.
            _infoText.Text = canBuy
                ? Text.Verbatim(Dq.Game.F.GetGuardianCostumeStoreInfo(costume, Info.Explain))
                : Say(AlertMessage.AlreadyPurchase);
        }
        Offer(canBuy ? Say(Common.Buy) : Say(Common.SoldOut), Price, canBuy && CanPay);
        _price.Shown = canBuy;
    }

    /// Something else has stood in this row meanwhile.
    protected void Forget() => _told = null;

    protected abstract int Price { get; }
    protected abstract bool CanPay { get; }

    protected override bool Opens => Costume is not null;

    protected override void MenuClick()
    {
        if (Costume is not { } costume) return;
        UI.G.FocusAlbumType = UI.AlbumType.Guardian;
        var isHeros = costume.UnitType == T.Unit.Type.마스터;
        UI.G.FocusUnitId = isHeros ? Gd.Master.Master.Id : Api.Id.ToId(T.Unit.Type.가디언, costume.UnitIndex);
        UI.G.FocusCostume = costume.CostumeIndex;
        Clicked(true);
        Api.Popup.Open(E.WindowType.AlbumDetailWindow);
    }

    /// It comes by mail.
    protected static void Ask(E.ConfirmPopupType question) =>
        Api.Popup.Tell(UserData.Server.CanAddUserMsg(1) ? question : E.ConfirmPopupType.NotEnoughMsgBox);
}
