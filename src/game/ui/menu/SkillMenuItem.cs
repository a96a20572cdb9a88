using T.Lang.UI;
using T.Master;
using T.SubId;

namespace MainUI;

/// One of the hero's five skills.
public sealed partial class SkillMenuItem : MenuWindowItem
{
    readonly SkillKind _kind;

    public SkillMenuItem(SkillKind kind) => _kind = kind;

    Label _action;

    protected override Element Layout() => RowCard([[
        _image = Portrait().Square(Sizes.Portrait),
        [ [ _nameText = Heading().ToLeft(), _levelText = Small() ], [ _infoText = Small().ToLeft() ] ],
        _button = Button(ButtonClick, [ _action = Small(), Price(Image(Art.Coin), _priceText = Small().As(Styles.Badge)) ]).Wide(Sizes.Buy).Tall(Sizes.Portrait),
    ]]);

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateCash e) => { if (e.Category == T.Cash.Category.Master) SetMenu(); });

    protected override void SetMenu()
    {
        if (Api.Query.Master.GetMasterSkill(_kind) is not { } skill) return;
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetSkillId(_kind));
        _nameText.Text = Say(LangMaster.SkillName, (int)_kind);
        _levelText.Text = skill.IsOpen ? Say(Common.레벨).With(skill.Level) : default;
        _infoText.Text = Say(LangMaster.SkillDetail, (int)_kind).With(skill.Db.Values[Math.Max(1, skill.Level)], "FF");
        _action.Text = Say(skill.IsOpen ? Common.LevelUp : Common.Learn);
        _priceText.Text = skill.IsMaxLevel ? Say(Common.최고_레벨) : Text.Number(skill.Price(skill.Level + 1));
        SetButtonEnable();
    }

    protected override void SetButtonEnable()
    {
        if (S.Storage.OrNull?.GameData is not null) SetButtonState(Api.Query.Master.CanLearnSkill(_kind) && Api.Query.Master.CanUpgradeSkill(_kind));
    }

    void ButtonClick()
    {
        if (Clicked(_interactable)) Api.Events.AddEvent(E.MasterSkillUpgradeRequest.GetFromPool(_kind));
    }
}
