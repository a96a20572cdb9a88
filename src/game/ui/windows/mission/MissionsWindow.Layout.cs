/*
 * Builds the window once and fills the fields that the rest of the class works with. Tabs, subtabs
 * and panels are kept in arrays that other methods index by enum value, so their order here is
 * part of the logic and not only of the look. Tabs and subtabs both lead to MenuBtnClick, which
 * opens the list they were created with.
 */
using T.Lang.UI;
using Types = ForemostUI.MissionTypes;

namespace ForemostUI;

partial class MissionsWindow
{
    const float PanelHeight = 690;

    protected override Element Layout()
    {
        // A panel's position is the number of its list, which OpenMenu uses to find it. The panels
        // must exist before the mask below takes them in.
        _panels = [.. Each((int)Types.EventAchievement, static i => new AchievementPanel((Types)i))];
        // The four tabs must stay in the order of ButtonState, and the three subtabs in the order
        // of MissionTypes from SeasonMission on. Otherwise, OpenMenu would select the wrong
        // button.
        return Window(Say(Common.Missions), CloseBtn, [
            Row(Sizes.SmallGap, [.. _menuBtns =
            [
                Menu(ButtonState.Daily, Types.Mission, Art.Picture("things/calendar"), Say(Common.Today)),
                Menu(ButtonState.Limit, Types.Achievement, Art.Relics, Say(Common.Achievements)),
                Menu(ButtonState.Beyond, Types.Transcendence, Art.Lemonade, Say(Common.Special)),
                Menu(ButtonState.MP, Types.SeasonMission, Art.Crystal, Say(Common.Points)),
            ]]).Named("Tuto_Mission_Top1"),
            Column([
                Row([
                    _details = Row([_backBtn = RoundButton(Art.Left, BackButton), _detailName = Heading().ToLeft()]),
                    _pointsHint = Small(Say(Common.PointsCountInRanking)).ToLeft(),
                    Space(),
                    Balance(_icon = Image(), _amount = Label()).Named("Tuto_Mission_Top2"),
                ]),
                _subBtnObj = Row(Sizes.SmallGap, [.. _subMenuBtns = [
                    Sub(Types.SeasonMission, Common.시즌),
                    Sub(Types.CultivateMission, Common.Guardians),
                    Sub(Types.ChallengeMission, Common.Challenges),
                ]]),
                Mask([.. Each(_panels, static panel => (Element)panel)]).Grow(),
            ]).Tall(PanelHeight),
        ]);
    }

    /// Creates a tab with a label for the number of completed missions.
    Button Menu(ButtonState tab, Types list, Picture picture, Text name)
    {
        // The tab and its list are separate because the points tab stands for several lists and
        // opens the first of them.
        var button = Tab(picture, name, () => MenuBtnClick(list));
        // Show and SetMissionPointInfo write to this label later.
        button.Add(_completedCounts[(int)tab] = Label().As(Styles.Badge));
        return button;
    }

    Button Sub(Types list, Common name) =>
        new Button(Looks.Choice, () => MenuBtnClick(list)).Holding(Small(Say(name)).As(Styles.Caption)).Grow();
}
