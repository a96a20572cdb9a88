/*
 * Fills the details view with three pages of bonuses and a list of raid results. ViewMyInfo
 * switches between the two views. For the details it goes back to the first page, writes the texts
 * of all pages with SetInfo and calls GetRaidRecord. Turning a page afterwards just shows another
 * element that is already filled. The results come from the server and are kept in _rData for the
 * user in _recordUserId.
 */
using T.Dq;
using T.Guardian;
using T.Lang.UI;
using T.Master;
using T.Ranking;
using T.Relic;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;

namespace ForemostUI;

// The second view: pages with the player's bonuses, and the raid results of all seasons.
partial class MyInfoWindow
{
    /// <summary>
    /// The rows of the three texts stand side by side, so each has five lines. SkillDurationFormat
    /// starts with a dash for the first skill, then takes four durations, and {4} is the word for
    /// seconds.
    /// </summary>
    const string
        Lines = "{0}\n{1}\n{2}\n{3}\n{4}",
        SkillDurationFormat = "-\n{0} {4}\n{1} {4}\n{2} {4}\n{3} {4}",
        CoolTimeFormat = "{0:D2} {2} {1:D2} {3}";

    /// <summary>
    /// Must match _infoPanels in order and number, since SetInfoIndex uses one index for both.
    /// </summary>
    static readonly Text[] s_titles = [Say(Common.Strengths), Say(Common.Skills), Say(GuideExplain.Text4)];

    Element _myInfoPanel;
    Element[] _infoPanels;
    Label _infoTitle;
    Paragraph _bonusStat, _skillName, _skillDuration, _skillCoolTime, _dpsBonus;
    RankingPanel _record;
    int _infoIndex;

    /// The raid results of the player with the id _recordUserId. They are requested once, because they only change with the season.
    List<RankingDataCommon>? _rData;
    string? _recordUserId;

    void MyInfoClick(bool view)
    {
        Api.Popup.Click();
        ViewMyInfo(view);
    }

    void ViewMyInfo(bool view)
    {
        _views[0].IsSelected = _profile.Shown = !view;
        _views[1].IsSelected = _myInfoPanel.Shown = view;
        ShowPanel(view ? Record : Crew);
        if (!view) return;
        SetInfoIndex(0);
        SetInfo();
        GetRaidRecord();
    }

    void SetInfoIndex(int index)
    {
        _infoIndex = index;
        for (var i = 0; i < _infoPanels.Length; i++) _infoPanels[i].Shown = i == index;
        _infoTitle.Text = s_titles[index];
    }

    void InfoLeft() => TurnPage(-1);
    void InfoRight() => TurnPage(1);

    void TurnPage(int step)
    {
        // Adding the length keeps the index from going below zero: from page 0 of 3, a step of -1
        // gives (0 - 1 + 3) % 3 = 2.
        SetInfoIndex((_infoIndex + step + _infoPanels.Length) % _infoPanels.Length);
        Api.Popup.Click();
    }

    void SetInfo()
    {
        var (hero, relics, table) = (Api.Cash.Master, DataBase.Instance!.RelicsValue, DataBase.Instance.MasterValue.Skills);
        // The bonus is a percentage on top of the base chance: without one the result is 100 * 50
        // * 0.0001 = 0.5, and with a bonus of 20 it is 0.6.
        var finerStoneChance = (Api.Cash.Guardians.전투로_얻는_무기_등급_증가 + 100) * 50 * .0001f;
        _bonusStat.Text = Say(Common.BonusStats).With(hero.크리티컬_발생_확률, hero.크리티컬_퍼뎀 + 100, finerStoneChance, hero.미믹_아이템_최소_레벨);

        // Needs the five skills to have consecutive values from StrikeAttack on. Lines has a place
        // for each.
        var skills = Enumerable.Range((int)SkillKind.StrikeAttack, 5).Select(static kind => (SkillKind)kind).ToArray();
        _skillName.Text = Text.Verbatim(Lines).With([.. skills.Select(static kind => (object)Say(LangMaster.SkillName, (int)kind))]);
        _skillDuration.Text = Text.Verbatim(SkillDurationFormat).With([.. skills[1..].Select(Duration), Say(Common.Seconds)]);
        _skillCoolTime.Text = Text.Verbatim(Lines).With([.. skills.Select(CoolTime)]);
        _dpsBonus.Text = DpsBonus();

        object Duration(SkillKind kind) => Ask.Master.GetSkillDuration(kind, UserData.MasterValue, table, UserData.RelicsValue, relics);

        object CoolTime(SkillKind kind)
        {
            // The cooldown relics must be in the order of the skills: the skill at StrikeAttack +
            // 2 uses Skill1CoolTimeDown + 2.
            var relic = RelicType.Skill1CoolTimeDown + (kind - SkillKind.StrikeAttack);
            // The relic takes off seconds, and the cast drops fractions. A cooldown of 130 with a
            // relic value of 15 leaves 115, shown as 01 minutes and 55 seconds.
            var seconds = (int)(table.SkillList[(int)kind].CoolTime - Ask.Relic.GetValue(relic, relics, UserData.RelicsValue));
            return Text.Verbatim(CoolTimeFormat).With(seconds / 60, seconds % 60, Say(Common.Minutes), Say(Common.Seconds));
        }
    }

    /// Lists the bonuses to the total damage of the guardians.
    static Text DpsBonus()
    {
        var (guardians, hero, table) = (UserData.GuardiansValue, UserData.MasterValue, DataBase.Instance!.GuardiansValue);
        const GuardianType singer = GuardianType.Claire;
        double songBonus = Ask.Guardian.GetSkillValue(GuardianSkillType.희망의_노래, singer, guardians, table.GuardianInfo[(int)singer]);
        // Without this check, Claire's levels would add a bonus even when the song gives none.
        if (songBonus > 0) songBonus += (guardians.GetLevel(singer) + guardians.GetRebirthLevel(singer)) * C.Guardian.ClairePercent / 100;
        (Text Name, int Percent)[] sources =
        [
            (Say(LangRelic.Name, 0), Ask.Relic.RelicBonus(UserData.RelicsValue, false)),
            (Say(Common.Guardians), (int)(Ask.Guardian.AddDpsByHaveGuardian(guardians) + songBonus)),
            (Say(Common.Costumes), Ask.Guardian.AddDpsByHaveCostumeGuardian(guardians, hero, table)),
            (Say(GuideExplain.Text16), Ask.Guardian.AddDpsByHaveAwakenServant(guardians)),
            (Say(Common.MagicStoneEngraving), Ask.Guardian.GuardiansEquipEngrave(guardians)),
            (Say(LangMaster.BlessingName, 0), (int)Ask.Blessing.GetValue(hero, BlessingKind.TotalDpsIncrease)),
        ];
        static object Line(Text name, Text bonus) => Say(Common.KindAndName).With(Text.Verbatim(C.Ui.YellowFormat).With(name), bonus);
        static Text Percent(object bonus) => Say(Common.PercentMore).With(bonus);
        static Text Exact(double bonus) => Percent(Text.Verbatim("{0:F2}").With(bonus));
        // This rate and the blessing's share in brackets form the last line. They aren't part of
        // the total.
        var warp = Exact(Ask.Map.WarpStageRate(UserData.ServerValue, UserData.MapValue.CurrentStage));
        var blessing = Exact(Ask.Blessing.GetValue(hero, BlessingKind.WarpRateUp));
        // Eight places: six sources, their total and the warp line. A new source is added to the
        // total by itself, but needs another place here. The total sums the whole numbers shown,
        // so a source of 10.9 counts as 10.
        return Text.Verbatim("{0}\n{1}\n{2}\n{3}\n{4}\n{5}\n{6}\n{7}").With([
            .. sources.Select(static source => Line(source.Name, Percent(Text.Number(source.Percent)))),
            Line(Say(Common.TotalDpsBonus), Percent(Text.Number(sources.Sum(static source => source.Percent)))),
            Line(Say(LangETC.Content, 3), Text.Verbatim("{0} ({1})").With(warp, blessing)),
        ]);
    }

    void GetRaidRecord()
    {
        // After a change of account the results belong to someone else, so they are dropped before
        // anything is shown.
        if (_recordUserId != UserData.ServerValue.UserId) _rData = null;
        _record.ShowRecord(_rData);
        // Results already held need no new request. An empty list counts as held, too.
        if (_rData is not null) return;
        Server.Request(
            P.Packet.GetRanking, (RankingType.Raid, RankingViewType.Record),
            static () => P.GetRanking.Req.GetFromPool(RankingType.Raid, RankingViewType.Record),
            response => OnRecordResponse(response as P.GetRanking.Res));
    }

    /// <summary>
    /// response is null if the answer is missing or of another type, and is then treated as a
    /// failure.
    /// </summary>
    internal void OnRecordResponse(P.GetRanking.Res? response)
    {
        // Only a success sets _rData, so after a failure the next visit to the details asks again.
        // The answer can arrive after the window is closed, so the error dialog depends on
        // Object.Active.
        if (response is { Result: Err.Success })
        {
            _recordUserId = UserData.ServerValue.UserId;
            // An answer without ranks becomes an empty list, because null would mean that nothing
            // was loaded yet.
            _rData = response.RData?.Ranks ?? [];
            _record.ShowRecord(_rData);
        }
        else if (Object.Active) Api.Popup.ShowDialog(E.ConfirmPopupType.CantGetRankingInfo);
    }
}
