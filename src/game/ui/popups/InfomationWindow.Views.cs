/*
 * Fills the views of the window with the player's current data. Show calls Fill with the type
 * before it reveals the view, and Fill passes on the unit, goods or exploration last stored in the
 * UI.G.Focus fields, so these must be set first. The two views with timers are also filled again
 * about once a second by OnFrame, and the monster health when a stage is cleared.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Buff = T.Master.BuffKind;
using Info = UI.InformationType;
using Unit = T.Unit.Type;

namespace ForemostUI;

partial class InfomationWindow
{
    /// <summary>
    /// The highest rebirth level is 1000 at grade 0 and rises by 100 with each grade: grade 3 gives
    /// 3 * 100 + 1000 = 1300.
    /// </summary>
    const int LevelsPerGrade = 100, FirstMaximum = 1000;

    static T.Ud.Server Account => UserData.ServerValue;

    void Fill(Info type)
    {
        switch (type)
        {
            case Info.MonsterHP: SetHpText(); break;
            case Info.Inventory: SetGoods((int)UI.G.FocusBienesType); break;
            case Info.Transcendence: SetGuardian(); break;
            case Info.Explore: SetExploreTimeText(); break;
            case Info.ServantInfo: SetServant(UI.G.FocusUnitId); break;
            case Info.AdventureInfo: SetAdventure((int)UI.G.FocusAdventureKind); break;
            case Info.BuffInfo: SetBuffTimeText(); break;
            case Info.RubyInfo:
                _rubyTexts[0].Text = Text.Number(UserData.StorageValue.PayedRuby);
                _rubyTexts[1].Text = Text.Number(UserData.StorageValue.Ruby);
                break;
        }
    }

    void SetHpText()
    {
        var hp = DataBase.Map.Stage(UserData.MapValue.CurrentStage).Get(1).MaxEnemyHp;
        // The relic lowers the health by a whole percentage, as the cast drops any fraction: 2000
        // health with a relic value of 15 gives 2000 - 300 = 1700.
        _hpText.Text = Text.Number(hp - hp * (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.DecreaseEnemyHP) / 100);
    }

    void SetGoods(int goods)
    {
        Utl.Resource.Icon.Show(_bienesIcon, Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconInfo, goods));
        _bienesName.Text = Say(LangBienes.Title, goods);
        _bienesExplain.Text = Say(LangBienes.Explain, goods);
    }

    void SetGuardian()
    {
        // The id holds both a unit type and an index. For any type but a guardian, the method logs
        // an error and leaves the view as it was.
        Api.Id.FromId(UI.G.FocusUnitId, out Unit type, out var index);
        if (type != Unit.가디언)
        {
            Dev.LogError("잘못된 타입");
            return;
        }
        var (ud, guardian) = (UserData.GuardiansValue, (T.Guardian.GuardianType)index);
        var grade = ud.GetTranscendenceGrade(guardian);
        // Stars below the grade are opaque, the rest faint: at grade 3, stars 0 to 2 are lit.
        for (var i = 0; i < Grades; i++) _grades[i].Alpha = i < grade ? 1 : .25f;
        _message.Text = Say(Common.현재_환생_레벨_최대_환생_레벨).With(
            Say(LangGuardian.Name, index), ud.GetRebirthLevel(guardian), grade * LevelsPerGrade + FirstMaximum);
        _detail.Text = Say(Common.초월_단계).With(grade, Grades);
    }

    void SetServant(int servant)
    {
        var (ud, table) = (UserData.GuardiansValue, DataBase.Instance!.GuardiansValue);
        var (grade, level) = (ud.GetServantGrade(servant), ud.GetServantLevel(servant));
        Dq.Game.F.SetServantIcon(servant, isAwake: grade > T.Guardian.Grade.Normal, _servantIcon, _servantFrame);
        _servantInfo.Text = Text.Verbatim(C.Ui.SpaceFormat).With(Say(LangMBoss.Name, servant), Say(Reprint.Level).With(level));
        _servantDamage.Text = Text.Number(Ask.Servant.Damage(table, UserData.MasterValue, level, grade));
        // At the highest level the bar is full and servantExp is not read. Below it, the bar shows
        // the share of the experience listed for this level: 50 of 200 gives .25. The cast keeps
        // the fraction.
        _servantExp.Value = level < Ask.Servant.MaxLevel(grade) ? (float)ud.GetServantExp(servant) / table.servantExp[level] : 1;
    }

    void SetAdventure(int kind)
    {
        // Kinds outside 1 to 9 keep the previous text and never reach the lookups by kind below.
        if (kind is < 1 or > Explorations) return;
        var hidesPercent = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        // Only kinds 1 to 5 and 9 have a separate text without the percentage; 6 to 8 read the
        // same in each edition.
        var reward = kind switch
        {
            5 => hidesPercent ? ExpeditionExplain.LootOfLevel5WithoutPercent : ExpeditionExplain.LootOfLevel5,
            6 => ExpeditionExplain.LootOfLevel6,
            7 => ExpeditionExplain.LootOfLevel7,
            8 => ExpeditionExplain.LootOfLevel8,
            _ => hidesPercent ? ExpeditionExplain.SummonStone : ExpeditionExplain.SummonStonePercent,
        };
        var servants = Say(kind is 7 or 8 ? Common.초월 : Common.일반);
        _adventureInfo.Text = Text.Verbatim("<color=#FFC200FF>{0}</color>\n\n{1}\n{2}").With(
            Say(Common.KindAndName).With(Say(LangExploration.Title, kind), servants),
            Say(ExpeditionExplain.SuccessExp).With(C.Adventure.AdventureSuccessExp[kind]),
            Say(reward).With(C.Adventure.GetSummonStonePercent[kind]));
    }

    void SetExploreTimeText()
    {
        for (var kind = 1; kind <= Explorations; kind++)
        {
            var end = Account.GetAdventureCompleteTime(kind);
            var isAway = end != C.Time.BeginTime && Ask.Adventure.IsAdventuring((AdventureKind)kind, Account);
            // The order matters: a closed exploration shows no timer even if an end time is
            // stored, and the time left is worked out only while the end is still ahead. The last
            // case is an exploration whose time is up.
            _timers[kind - 1].Text = !Ask.Adventure.IsValidAdventureKind((AdventureKind)kind) ? Say(Common.EntryNotPossible)
                : !isAway ? Say(LangExploration.Alert, 0)
                : end > Dq.UtcClock.Now ? GetTimeLeft(end)
                : Say(LangExploration.Alert, 1);
        }
    }

    /// Buffs for new players have no end time.
    void SetBuffTimeText()
    {
        for (var kind = Buff.None + 1; kind < Buff.End; kind++)
        {
            var end = Ask.Buff.GetFinishTime(Account, kind);
            // BeginTime here means no end, so it is tested before GetTimeLeft could count down to
            // it.
            _buffTimers[(int)kind - 1].Text = !Ask.Buff.IsBuffActive(Account, kind) ? Say(LangMaster.BuffActive, 1)
                : end == C.Time.BeginTime ? Say(LangMaster.BuffActive, 0)
                : GetTimeLeft(end);
        }
    }

    static Text GetTimeLeft(DateTime end)
    {
        var left = end - Dq.UtcClock.Now;
        // Uses total hours, so days are not lost: 1 day, 2 hours, 3 minutes and 4 seconds give
        // 26:03:04.
        return Text.Verbatim("{0:D2}:{1:D2}:{2:D2}").With((int)left.TotalHours, left.Minutes, left.Seconds);
    }
}
