/*
 * Builds one element per view and keeps those that change in fields, which the Set methods in
 * InfomationWindow.Views.cs fill later. All views start hidden; Show fills one and then reveals it
 * by its position in _parents. The order of the cards must therefore match the numbers of
 * UI.InformationType.
 */
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

partial class InfomationWindow
{
    /// <summary>
    /// Buff kinds are numbered from 1 to End - 1, so this is both the number of rows and the length
    /// of _buffTimers.
    /// </summary>
    const int Buffs = (int)T.Master.BuffKind.End - 1, Grades = 10;

    Label _hpText, _message, _detail, _servantInfo, _servantDamage;
    Paragraph _bienesName, _bienesExplain, _adventureInfo;
    /// <summary>
    /// Kinds count from 1 and slots from 0: the label of exploration 9 is _timers[8]. Layout puts
    /// the labels in.
    /// </summary>
    readonly Label[] _timers = new Label[Explorations], _buffTimers = new Label[Buffs], _rubyTexts = new Label[2];
    Image _bienesIcon, _servantIcon, _servantFrame;
    Image[] _grades;
    Slider _servantExp;

    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        .. _parents = [
            CentredCard([LargePicture(Art.Picture("things/heart")), _hpText = Title(), Paragraph(Say(Common.MonsterHealth))]).Hidden(),
            CentredCard([
                _bienesIcon = Image().Square(Sizes.Hero),
                _bienesName = Paragraph().As(Styles.Title),
                _bienesExplain = Paragraph(),
            ]).Hidden(),
            CentredCard([
                _message = Heading(),
                Row(Sizes.TinyGap, _grades = Each(Grades, static _ => Icon(Art.Picture("things/star")))),
                _detail = Label(),
            ]).Hidden(),
            Column(Sizes.SmallGap, Each(Explorations, i => (Element)Place(i + 1))).Hidden(),
            CentredCard([
                FramedIcon(Sizes.Hero, _servantFrame = Image(), null, _servantIcon = Image()),
                _servantInfo = Heading(),
                Stat(Icon(Art.Swords), _servantDamage = Label()),
                _servantExp = new Slider(Bars.Progress),
            ]).Hidden(),
            CentredCard([_adventureInfo = Paragraph()]).Hidden(),
            Card([.. Each(Buffs, i => Row([Label(Say(LangMaster.BuffName, i + 1)).Grow(), _buffTimers[i] = Label()]))]).Hidden(),
            CentredCard([
                Heading(Say(Common.AllRubies)), LargePicture(Art.Ruby),
                Column([
                    [Label(Say(Common.유료_루비)).ToLeft().Grow(), _rubyTexts[0] = Label()],
                    [Label(Say(Common.무료_루비)).ToLeft().Grow(), _rubyTexts[1] = Label()],
                ]).Wide(Sizes.Page),
            ]).Hidden(),
        ],
    ]);

    /// <summary>
    /// Takes the kind from 1 to Explorations, which is why Layout passes i + 1.
    /// </summary>
    Stack Place(int kind) => Card([[
        Label(Say(LangExploration.Title, kind)).Grow(),
        _timers[kind - 1] = Label(),
        RoundButton(Art.Info, () => AdventureInfoBtn(kind)),
        OpenButton(kind),
    ]]);

    Button OpenButton(int kind)
    {
        // The look is set only once, when the row is built. AdventureBtn checks the kind again at
        // each click.
        var button = RoundButton(Art.Right, () => AdventureBtn(kind));
        button.Dimmed = !Dq.Ask.Adventure.IsValidAdventureKind((T.Server.AdventureKind)kind);
        return button;
    }
}
