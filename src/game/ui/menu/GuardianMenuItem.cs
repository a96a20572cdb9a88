using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// A guardian who can be hired, taught and raised: the one at this place of the order that the player has chosen.
public sealed partial class GuardianMenuItem(int place) : HastyMenuItem
{
    const int Ten = 10;

    Gd.Guardian.Guardian? _data;
    Image _grade, _scale, _itemGrade;
    RaceTag _unitRace;
    Tag _crew;
    Label _wpLevelText;
    (int Id, int Level) _stone = (-1, -1);

    public override bool IsListed => Find() is { IsOpen: true };

    protected override Element[] Marks() => [ _grade = Image().Square(Sizes.Badge).At(Spot.BottomRight, 4, 4), _scale = Image().Square(Sizes.Badge).At(Spot.TopRight, 4, -4) ];

    protected override Element Fighter() => Column([
        Row(Sizes.Near, [ _nameText = Heading().ToLeft(), _unitRace = new RaceTag(), _crew = Ribbon(Say(Guide.가디언_크루)) ]),
        Row(Sizes.Near, [ _levelText = Small().ToLeft().Wide(Sizes.Amount), Stat(Image(Art.Swords), _infoText = Small()).Grow(), Stat(_itemGrade = Image(), _wpLevelText = Small()).Wide(Sizes.Touch) ]),
    ]);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (place != 0) return;
        _button.Named("Tuto_Guardian_LevelUp");
        _image.Named("Tuto_Guardian_Info");
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.SortedGuardians _) => Mark());

    Gd.Guardian.Guardian? Find() => S.GameSystem.Guardian.SortList is { } order ? Api.Query.Guardian.GetGameData(order[place]) : null;

    protected override void SetMenu()
    {
        var before = _data;
        if ((_data = Find()) is not { } data) return;
        Utl.Resource.Icon.Guardian.Set(data, _image, null, _grade);
        SetFrame(data.Rank);
        if (_scale.Enabled = data.Scale > Scale.None) _scale.Picture = R.UI.Sprite(Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__GradeHero, data.Scale == Scale.Myth ? 15 : 5));
        _nameText.Text = Say(LangGuardian.Name, (int)data.Type);
        _unitRace.Show(data.UnitRace());
        _crew.Shown = data.IsGuardianCrew;
        SetLevel(data.Level);
        _infoText.Text = Text.Number(data.DPS);
        // No stone is stronger than the stage.
        if (Changed(ref _stone, (data.MagicStoneId, Math.Min(Api.Id.EquipIdToLevel(data.MagicStoneId), Api.Query.Stage.CurrentStage))))
            Utl.Resource.Icon.Equip.SetText(Gd.Storage.InventoryType.MagicStone, data.MagicStoneId, null, null, null, _itemGrade, _wpLevelText, null, false);
        _action.Text = Say(data.Level == 0 ? Common.Hire : Learns ? Common.Learn : Common.LevelUp);
        SetPrice(data.Price(data.Level, 1), data.IsMaxLevel);
        SetMulPrice(data.Price(data.Level, Ten), data.IsMaxLevel, data.CanUpgrade(Ten));
        SetButtonState(data.CanUpgrade(1));
        if (!MayHurry || before != data) HideMulBtn();
    }

    bool Learns => _data is { } data && data.IsSkillLevel(data.Level);
    protected override bool MayHurry => _interactable && _data is { Level: > 0 } && !Learns;

    protected override void Upgrade() => Ask(1);
    protected override void UpgradeMore() => Ask(_data!.GetAddLevelToLimitSkillLevel(_data.Level, Ten));

    void Ask(int levels) => Api.Events.AddEvent(E.GuardianUpgradeRequest.GetFromPool(_data!.Type, levels, false, 0));

    /// The list comes back when the window about the guardian is closed.
    protected override void MenuClick()
    {
        Clicked(true);
        UI.G.FocusUnitId = _data!.UnitId();
        Api.Popup.Open(E.WindowType.GuardianInfoWindow);
        Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MenuType.Guardian, false));
    }
}
