/*
 * Shows the player stored in UI.G.UserDetail and the greeting in UI.G.Comment, both of which the
 * ranking row sets before it opens this window. Layout builds four panels and one tab for each.
 * OpenWinodw hands the player to the panels, fills the card at the top and selects the first tab.
 * A click on the figure switches on the hit picture through _hit, which is run in each frame.
 */
using T.Lang.UI;
using T.Ranking;
using T.SubId;
using Load = Utl.Resource.UnitLoadResource;

namespace ForemostUI;

/// Shows another player from a ranking board: main character, damage, greeting and possessions.
public sealed class UserDetailWindow : PopupWindow
{
    const float Figure = 230, ListHeight = 470;

    Image _mainUnit, _hitImage, _country;
    Label _nickName, _DPS, _TapDamage;
    Paragraph _comments;
    Button[] _menuBtns;
    HitFace _hit;

    protected override Element Layout()
    {
        // The order must match that of tabs, since a tab's index selects the panel. Each count
        // must fit its method: ShowRelic uses the position as an index into AlignRelics, and
        // ShowBlessing adds 1 to it.
        _panels = [
            new UserDetailPanel(C.Master.EndGuardianCrews, UserDetailItem.ShowCrew),
            new UserDetailPanel(C.MagicStick.MaxStep, UserDetailItem.ShowWand),
            new UserDetailPanel(C.Relic.AlignRelics.Length, UserDetailItem.ShowRelic),
            new UserDetailPanel((int)T.Master.BlessingKind.End - 1, UserDetailItem.ShowBlessing),
        ];
        Picture[] tabs = [Art.Guardians, Art.Picture("things/wand"), Art.Relics, Art.Blessings];
        return Window(_nickName = Heading(), CloseBtn, [
            Card([Row(Sizes.Gap, [
                new Button(Looks.Bare, ImageClick)
                    .Holding(Layers([_mainUnit = Image().Square(Figure), _hitImage = Image().Square(Figure)]))
                    .Wide(Figure).Tall(Figure),
                Column(Sizes.Gap, [
                    Row([_country = Image().Square(Sizes.Icon), Space()]),
                    Stat(Image(Art.Swords), _DPS = Label()),
                    Stat(Image(Art.Hand), _TapDamage = Label()),
                    _comments = Paragraph(),
                ]).Grow(),
            ])]),
            Grid(tabs.Length, _menuBtns = Each(tabs.Length, tab => Filter(tabs[tab], () => MenuButtonClick(tab)))),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(ListHeight),
        ]);
    }

    // Text written by players is shown literally, without markup.
    protected override void OnCreate()
    {
        // The images exist only once Layout has run, so _hit cannot be made earlier.
        _hit = new(_hitImage, _mainUnit);
        _nickName.Plain = _comments.Plain = true;
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var player = global::UI.G.UserDetail ?? new UserDetail();
        // Panels read Player when they fill their rows in Init, so it is set before ShowPanel. The
        // cast requires that _panels holds nothing but UserDetailPanel.
        foreach (UserDetailPanel panel in _panels) panel.Player = player;
        _nickName.Text = Text.Verbatim(player.Nickname ?? "");
        _DPS.Text = Text.Number(player.TotalDPS);
        _TapDamage.Text = Text.Number(player.TapDamage);
        // A player without a comment gets the standard greeting.
        _comments.Text = string.IsNullOrEmpty(global::UI.G.Comment) ? Say(Common.Greeting) : Text.Verbatim(global::UI.G.Comment);
        Utl.Resource.Icon.Country.Set(UICountry.Flag, player.Country, _country);
        // The window may have been closed during a hit, so it starts with the normal figure.
        _hit.Show(false);
        Api.Id.FromId(player.MainUnitId, out T.Unit.Type type, out var unit);
        Load.Load(Load.LoadType.MapUnit, type, unit, player.MainEquipCostume, _mainUnit, _hitImage, null, null);
        ShowPanel(0, _menuBtns);
    }

    void MenuButtonClick(int index)
    {
        Api.Popup.Click();
        ShowPanel(index, _menuBtns);
    }

    void ImageClick() => _hit.Show(true);

    protected override void OnFrame()
    {
        base.OnFrame();
        _hit.Run();
    }
}
