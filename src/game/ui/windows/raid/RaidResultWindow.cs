/*
 * Shows the outcome of a raid with a short animation of its main number. OpenWinodw compares the
 * damage with the health of the boss, fills the labels that don't move, and starts the animation
 * by setting _time to 0 and _resultInited to true. OnFrame then rewrites _resultText until a
 * second has passed, and stops after writing the exact value.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;

namespace ForemostUI;

/// Shows the result of a raid. For a second, the damage counts up, or the clock counts down to the time of the victory.
public sealed class RaidResultWindow : PopupWindow
{
    const float SlowestTime = 99.99f;

    /// <summary>
    /// s_tapStatistics leaves out {2}, the miss count that OpenWinodw passes, so the combo must
    /// stay the fourth argument.
    /// </summary>
    static readonly Text
        s_seconds = Text.Verbatim("{0:F2}"), s_number = Text.Verbatim("<color=#E0DD00FF>{0}</color>"),
        s_rewardFormat = Text.Verbatim("+{0:n0}"),
        s_tapStatistics = Text.Verbatim("[ NORMAL : <color=#E0DD00FF>{0}</color>, CRITICAL : <color=#E0DD00FF>{1}</color>, "
            + "MAXCOMBO : <color=#E0DD00FF>{3}</color> ]");

    Label _recordName, _resultText, _tapCount, _reward;
    Image _rewardIcon;
    Element _rewardRow;
    Label[] _imageTexts;

    /// <summary>
    /// _resultInited is true while the number is moving. OnFrame does nothing once it is false.
    /// </summary>
    bool _clear, _resultInited;
    long _damage;
    float _clearTime, _time;

    protected override Element Layout() => Reveal(Say(Common.Raid), [
        Column(_imageTexts = [
            Label(Say(Common.Victory)).As(Styles.Damage with { Outline = Colours.GoldLip }).Centred(),
            Label(Say(Common.RaidIsOver)).As(Styles.Damage).Centred(),
        ]),
        Card([
            _recordName = Small().Centred(),
            _resultText = Label().As(Styles.Title).Centred(),
            _tapCount = Small().Centred(),
            _rewardRow = Row([Space(), Balance(_rewardIcon = Image(), _reward = Label()), Space()]),
        ]),
        Button(Say(Common.Ok), CloseBtn),
    ]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var isSeason = global::UI.G.FocusRaidType == RaidType.SeasonRaid;
        _damage = UserData.MasterValue.RaidDamage;
        // Damage equal to the health of the boss is a victory, too.
        _clear = _damage >= DataBase.Map.Raid.BossHp(global::UI.G.FocusRaidType);
        _clearTime = UserData.MasterValue.RaidClearTime;
        _recordName.Text = Say(_clear ? Ranking.ClearRecord : Ranking.DamageRecord);
        var taps = s_number.With(_clear ? C.Raid.TapsPerVictory : S.Master.RaidTapCount);
        _tapCount.Text = isSeason
            ? InBrackets(Say(Common.KindAndName).With(Say(LangAchievement.Mission, 1), taps))
            : s_tapStatistics.With(G.ServantRaid.NormalCount, G.ServantRaid.CriticalCount, G.ServantRaid.MissCount, G.ServantRaid.MaxCombo);
        _imageTexts[0].Shown = _clear;
        _imageTexts[1].Shown = !_clear;
        _rewardIcon.Picture = (isSeason ? ContentStore.Raid : ContentStore.ServantRaid).CurrencyIcon;
        _reward.Text = s_rewardFormat.With(S.Master.LastRaidReward);
        _rewardRow.Shown = S.Master.LastRaidReward > 0;
        _time = 0;
        _resultInited = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_resultInited || !IsVisible) return;
        // Worked out before the text, so the first frame at or past one second still writes, but
        // with the exact value. With a damage of 1000, _time 0.5 shows 500 and _time 1.02 shows
        // 1000, not 1020.
        _resultInited = _time < 1;
        _resultText.Text = _clear
            ? s_seconds.With(_resultInited ? float.Lerp(SlowestTime, _clearTime, _time) : _clearTime)
            : Text.Number(_resultInited ? (long)(_damage * _time) : _damage);
        // Added after the text is written, so the animation begins at 0 damage or at SlowestTime.
        _time += Clock.Delta;
    }

    protected override void CloseThisWindow()
    {
        _resultInited = false;
        base.CloseThisWindow();
    }
}
