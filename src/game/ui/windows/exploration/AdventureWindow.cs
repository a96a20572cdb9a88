/*
 * Builds a popup with a grid of eight place buttons with countdowns, and four lines that count the
 * player's servants and show the bonus for them. Layout stores the labels in the arrays, so it
 * must run before OpenWinodw fills them. The servant lines are set on opening, while OnFrame
 * refreshes the countdowns about once a second. A click on a place puts its kind in the shared
 * UI.G state, where the exploration window reads it.
 */
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask.Adventure;

namespace ForemostUI;

/// Lists the places to explore with the remaining time of each party, and the bonuses for the player's servants.
public sealed class AdventureWindow : PopupWindow
{
    const int Places = 8, Bonus = 5;
    const float TitleWidth = 200;

    static readonly Text
        s_time = Text.Verbatim("{0:D2} <color=#E0DD00FF>:</color> {1:D2} <color=#E0DD00FF>:</color> {2:D2}"),
        s_info = Text.Verbatim("<color=#FFC200FF>{0}</color> {1}");
    /// <summary>
    /// The index is the place number minus 1, so there must be a picture for each of the Places
    /// buttons.
    /// </summary>
    static readonly string[] s_lands = ["blossom", "mountain", "hourglass", "castle", "snowflake", "shrine", "temple", "lotus"];

    readonly Label[] _timers = new Label[Places], _titles = new Label[4], _explains = new Label[4], _counts = new Label[4];
    float _timerTime;

    protected override Element Layout() => Window(Heading(Say(Common.Explorations)), CloseBtn, [
        Grid(2, Each(Places, i => (Element)Place(i))),
        Tray([.. Each(_titles.Length, Line)]),
    ], ContentsGuideBtn());

    Button Place(int i) => SoftButton(() => AdventureBtn(i + 1), [Row(Sizes.SmallGap, [
        Image(Art.Picture($"things/{s_lands[i]}")).Square(Sizes.Portrait),
        Column(Sizes.SmallGap, [
            Paragraph(Say(LangExploration.Title, i + 1)).As(Styles.Small).ToLeft(),
            _timers[i] = Label().ToLeft(),
        ]).Grow(),
    ])]);

    Element Line(int i) => Row(Sizes.SmallGap, [
        _titles[i] = Label().ToLeft().Wide(TitleWidth), _explains[i] = Small().ToLeft().Grow(), _counts[i] = Heading(),
    ]);

    protected override void OpenWinodw()
    {
        SetContentGuide(ContentsGuide.서번트탐험);
        SetServants();
        SetTimeText();
        base.OpenWinodw();
    }

    void SetServants()
    {
        var ud = UserData.GuardiansValue;
        var grade = R.Lang.Current == T.Option.SupportLanguge.KR
            ? Text.Verbatim(C.Ui.SpaceFormat).With(Say(Common.등급), Say(Common.서번트))
            : Text.Verbatim("");
        for (var i = 0; i < _titles.Length; i++)
        {
            _titles[i].Text = s_info.With(i == 3 ? Say(Common.초월) : Say(LangGuardian.Grade, i + 1), grade);
            var count = i == 0 ? Dq.Ask.Servant.HaveCount(ud) : Dq.Ask.Servant.HaveOverGradeCount(ud, Grade.Normal + i);
            _counts[i].Text = Text.Number(count);
            _explains[i].Text = i == 0
                ? Say(Common.ExplorationSuccessRate).With(C.Adventure.DefaultPercent[count])
                : Say(Common.컬렉션_보너스).With(count * Bonus);
        }
    }

    void SetTimeText()
    {
        for (var i = 0; i < Places; i++)
        {
            var end = UserData.ServerValue.GetAdventureCompleteTime(i + 1);
            var left = end - Dq.UtcClock.Now;
            var isAway = end != C.Time.BeginTime && Ask.IsAdventuring(AdventureKind.None + i + 1, UserData.ServerValue);
            // TotalHours keeps whole days in the hours: 1 day, 2 hours, 5 minutes and 9 seconds
            // show as 26 : 05 : 09, where Hours alone would give 2.
            _timers[i].Text = !isAway ? Say(LangExploration.Alert, 0)
                : left > TimeSpan.Zero ? s_time.With((int)left.TotalHours, left.Minutes, left.Seconds)
                : Say(LangExploration.Alert, 1);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if ((_timerTime += Clock.Delta) < 1) return;
        // Subtracting keeps the remainder, so 1.02 seconds leave 0.02 for the next round and the
        // refreshes don't drift.
        _timerTime -= 1;
        SetTimeText();
    }

    static void AdventureBtn(int index)
    {
        // Clears a leftover Explore value, which would make ExplorationWindow return to the
        // information window on closing.
        global::UI.G.FocusInfoType = global::UI.InformationType.None;
        global::UI.G.FocusAdventureKind = (AdventureKind)index;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.ExplorationWindow, hideOthers: true);
    }
}
