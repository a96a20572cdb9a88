/*
 * Draws one row of a shop and hands a click on its button to the store. SetMenu looks up the offer
 * at the row's place and takes one of two paths: a costume is drawn by the base class, while other
 * goods get their name and explanation through s_goods. The offer is read from the store at each
 * use, because the store can switch to the list of an earlier season. Both paths leave the row's
 * button either usable or disabled, and ButtonClick acts on that.
 */
using MainUI;
using T.Db.Guardian;
using T.Dq;
using T.Lang.UI;
using T.Server;
using T.Storage;
using T.SubId;

namespace ForemostUI;

/// A row for an offer of the shop: a costume or other goods.
public sealed class ContentStoreItem(ContentStore store, int place) : CostumeMenuItem
{
    /// Goods that the main shop also sells have the same name as there. For the others, Name is 0, and the row uses the name of the mail.
    static readonly Dictionary<Msg, (StoreItemType Name, Text Explain)> s_goods = new()
    {
        [Msg.누르기] = GetStoreText(StoreItemType.누르기),
        [Msg.자동_사냥] = GetStoreText(StoreItemType.자동_사냥),
        [Msg.쿨타임_초기화] = GetStoreText(StoreItemType.쿨타임_초기화),
        [Msg.고급_장비_상자] = GetStoreText(StoreItemType.고급_장비_상자),
        [Msg.전설_장비_상자] = GetStoreText(StoreItemType.전설_장비_상자),
        [Msg.소환_물약_10_퍼센트] = GetStoreText(StoreItemType.소환_물약_10_퍼센트),
        [Msg.고대_룬] = GetStoreExplanation(StoreItemType.인벤토리_확장),
        [Msg.이그드라실_씨앗] = GetStoreExplanation(StoreItemType.장비_해제),
        [Msg.발드르_포션] = GetStoreExplanation(StoreItemType.BaldrPotion),
        [Msg.이그드라실열매] = GetStoreExplanation(StoreItemType.이그드라실열매_50),
        [Msg.마력_결정] = GetStoreExplanation(StoreItemType.마력결정_110),
        [Msg.룬] = GetStoreExplanation(StoreItemType.룬),
        [Msg.가디언_소울] = (0, Say(Reprint.GuardianSoul)),
        [Msg.봉인석_결정] = (0, Say(Reprint.VoidFragment)),
        [Msg.별의_조각] = (0, Say(Reprint.StarPiece)),
        [Msg.생명의_근원] = (0, Say(Reprint.SourceOfLife)),
    };

    static readonly Text s_nameAndCount = Text.Verbatim("{0} ×{1:n0}");

    /// <summary>
    /// The goods that the row shows now, or null if it shows a costume or nothing yet.
    /// </summary>
    GameStoreInfo? _displayed;

    static (StoreItemType, Text) GetStoreText(StoreItemType item) => (item, Say(LangStoreItem.Explain, (int)item));
    static (StoreItemType, Text) GetStoreExplanation(StoreItemType item) => (0, Say(LangStoreItem.Explain, (int)item));

    GameStoreInfo Goods => store.Offers[place];

    /// <summary>
    /// Keeps Goods within the list: rows are made for the newest season's offers, and an earlier
    /// list may be shorter.
    /// </summary>
    public override bool IsListed => place < store.Offers.Count;

    /// <summary>
    /// For a costume, Count is the number of the special costume and not an amount.
    /// </summary>
    protected override SpecialCostume? Costume =>
        Goods.MsgType == Msg.가디언_코스튬 ? DataBase.Instance!.GuardiansValue.GetSpecialCostume(Goods.Count) : null;
    protected override int Price => Goods.Price;
    protected override bool CanPay => store.CanPay(Price);

    protected override void OnCreate() => _currency.Picture = store.CurrencyIcon;

    protected override void SetMenu()
    {
        if (Costume is { } costume)
        {
            // Forgets the goods, because the base class draws over them; otherwise the same goods
            // would later count as unchanged and keep the costume's picture.
            _displayed = null;
            base.SetMenu();
            if (!store.IsLocked(costume.Season)) return;
            _action.Text = Say(Common.Locked);
            _price.Shown = false;
            SetButtonState(false);
            return;
        }
        ResetShown();
        var goods = Goods;
        if (SetIfChanged(ref _displayed, goods))
        {
            Utl.Resource.Icon.Storage.SetMessageIcon(goods.MsgType, goods.Count, null, _image);
            // Throws for a type without an entry, so new goods need one in s_goods before they are
            // offered.
            var (item, explain) = s_goods[goods.MsgType];
            var name = item > 0 ? Say(LangStoreItem.Title, (int)item) : Say(LangMessage.Name, (int)goods.MsgType);
            _nameText.Text = goods.Count > 1 ? s_nameAndCount.With(name, goods.Count) : name;
            _infoText.Text = explain;
        }
        var isSoldOut = store.IsSoldOut(goods.MsgType);
        SetButton(Say(isSoldOut ? Common.SoldOut : Common.Buy), Price, !isSoldOut && CanPay);
        _price.Shown = !isSoldOut;
    }

    protected override void ButtonClick()
    {
        if (PlayClickSound(_interactable)) store.Buy(Goods);
        else if (Costume is { } costume && store.IsLocked(costume.Season)) Api.Popup.ShowToast(Say(Reprint.ReturnSeasonClears));
    }
}
