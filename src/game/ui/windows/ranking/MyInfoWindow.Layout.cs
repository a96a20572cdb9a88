/*
 * Builds the elements of the profile window and assigns the fields that the rest of the class
 * fills and switches. Two buttons at the top choose between the profile card and the details card,
 * and a masked area below holds the panels. Other methods address the views, pages and panels by
 * their place, so their order here matters. OnCreate then sets up what needs finished elements.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class MyInfoWindow
{
    /// <summary>
    /// Both cards have the height ProfileHeight, so the panels below stay in place when the view
    /// changes.
    /// </summary>
    const float Figure = 236, ProfileHeight = 344, PanelHeight = 424, CountryWidth = 150;

    protected override Element Layout()
    {
        // Crew and Record are places in this array, and a SelectMenu event also picks a panel by
        // its index.
        _panels = [new GuardianCrewPanel(), new SelectCrewPanel(), _record = new RankingPanel(showsRecord: true)];
        // In _views, 0 is the profile and 1 the details, as ViewMyInfo expects. _mainBtns and
        // _setBtns share a column, because MainBtnsActive shows one and hides the other. The pages
        // in _infoPanels lie on top of each other, and SetInfoIndex leaves one visible.
        return Window(Say(Common.Profile), CloseBtn, [
            Grid(2, _views = [
                Choice(Say(Common.Profile), () => MyInfoClick(false)),
                Choice(Say(Common.Details), () => MyInfoClick(true)),
            ]),
            _profile = Card([
                Row(Sizes.Gap, [
                    Layers([
                        _shadowImage = CharacterShadow(Figure, 5, 5),
                        Slot(ImageClick, [_mainUnit = Image(), _hitImage = Image()]).Square(Figure),
                        _leftBtn = RoundButton(Art.Left, LeftBtn).At(Spot.Left),
                        _rightBtn = RoundButton(Art.Right, RightBtn).At(Spot.Right),
                    ]).Square(Figure),
                    Column(Sizes.SmallGap, [
                        _nickName = Heading().ToLeft(),
                        new Button(Looks.Choice, OpenSelectcountry).Holding(_country = Image().Wide(CountryWidth).Tall(Sizes.Icon)),
                        Row(Sizes.SmallGap, [_unitName = Label().ToLeft(), Space()]),
                        Row(Sizes.SmallGap, [_rankText = Small(Say(Common.등급)), _costumeType = Small().ToLeft().Grow()]),
                        _mainBtns = Column([_changeBtn = Button(Say(Common.Change), ChangeBtn)]),
                        _setBtns = Row(Sizes.Gap, [
                            _costumeBtn = SoftButton(CostumeBtn, [Icon(Art.Costume)]).Wide(Sizes.Countdown),
                            _checkBtn = Button(Say(Common.Choose), CheckBtn).Grow(),
                        ]),
                    ]).Grow(),
                ]),
                Row(Sizes.Gap, [_comment = TextField(Say(Common.Greeting)), SoftButton(Say(Common.Send), WriteBtnClick)]),
            ]).Tall(ProfileHeight),
            _myInfoPanel = Card([
                Row([RoundButton(Art.Left, InfoLeft), _infoTitle = Heading().Centred().Grow(), RoundButton(Art.Right, InfoRight)]),
                Layers(_infoPanels = [
                    _bonusStat = Paragraph().ToLeft(),
                    Row(Sizes.LargeGap, [
                        _skillName = Paragraph().ToLeft().Grow(),
                        _skillDuration = Paragraph(),
                        _skillCoolTime = Paragraph(),
                    ]),
                    _dpsBonus = Paragraph().As(Styles.Small).ToLeft(),
                ]).Grow(),
            ]).Tall(ProfileHeight),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ]);
    }

    // Text written by players is shown literally, without markup.
    protected override void OnCreate()
    {
        // Made here rather than in a field initialiser, because _hitImage is first assigned in
        // Layout.
        _hit = new(_hitImage);
        _nickName.Plain = true;
        // The field itself holds the limit, since WriteBtnClick sends the text without looking at
        // its length.
        _comment.MaxLength = C.Common.MaxComment;
    }
}
