using T.Cash;
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// The hero himself: each level makes his taps stronger.
public sealed class MasterMenuItem : MenuWindowItem
{
    static int Level => UserData.MasterValue.Level;
    static int Discount => (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.MasterPriceDown);

    protected override Element Layout() => RowCard([[
        _image = Portrait().Square(Sizes.Portrait),
        [ [ _nameText = Heading().ToLeft() ], [ _levelText = Small().ToLeft().Grow(), Stat(Image(Art.Swords), _infoText = Small()).Grow(1.5f) ] ],
        _button = Button(ButtonClick, [ Small(Say(Common.LevelUp)), Price(Image(Art.Coin), _priceText = Small().As(Styles.Badge)) ]).Wide(Sizes.Buy).Tall(Sizes.Portrait).Named("Tuto_Master_LeveLUp"),
    ]]);

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateCash _) => SetMenu());

    protected override void SetMenu()
    {
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetId(UserData.MasterValue.EquipCostume));
        _nameText.Text = Say(LangMaster.Name, 1);
        _levelText.Text = Say(Common.레벨).With(Level);
        _infoText.Text = Text.Number(Api.Cash.Master.총_데미지_크리티컬_미적용);
        _priceText.Text = DataBase.Master.Damage.IsMaxLevel(Level) ? Say(Common.최고_레벨) : Text.Number(DataBase.Master.Damage.Price(Level, 1, Discount));
        SetButtonEnable();
    }

    protected override void SetButtonEnable()
    {
        if (S.Storage.OrNull?.GameData is not null) SetButtonState(Api.Query.Master.CanMasterLevelUp(1));
    }

    void ButtonClick()
    {
        if (Clicked(_interactable)) Api.Events.AddEvent(E.MasterLevelUpRequest.GetFromPool(1));
    }
}
