using T.Dq;
using T.Guardian;
using T.Lang.UI;
using T.Ranking;
using T.SubId;
using Icons = Utl.Resource.Icon;

namespace ForemostUI;

/// A row of a ranking board: a place and its player. Free places are pale. In the player's own record, it is a season and its result.
public sealed class RankingListItem : Behaviour
{
    const float FreePlaceAlpha = .55f, SeasonHeight = 52, SeasonWidth = SeasonHeight * SeasonAspect, SeasonAspect = 590 / 160f;

    static bool IsSarvo => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    readonly Image _frame = new(null), _charactor = new(null), _grade = new(null);
    RankingType _type;
    string? _userId;
    Element _row, _texts, _moreSeasons;
    Button _icon;
    Image _rank, _season, _country;
    Label _name, _info, _caption;

    protected override Element Layout() => RowCard([_row = Row([
        _rank = Image().Square(Sizes.Touch),
        _season = Image().Wide(SeasonWidth).Tall(SeasonHeight).Hidden(),
        _icon = Slot(IconClick, [FramedIcon(Sizes.Portrait, _frame, null, _charactor, _grade)]).Square(Sizes.Portrait),
        _texts = Column(Sizes.SmallGap, [
            Row(Sizes.SmallGap, [_country = Image().Square(Sizes.Sign), _name = Heading().ToLeft().Grow()]),
            // Aligns the number with that of the player's own record above the list.
            Row(Sizes.SmallGap, [_caption = Small().ToLeft().Grow(), _info = Label(), Space().Grow(0)]),
        ]).Grow(),
        _moreSeasons = Paragraph(Say(Ranking.MoreSeasons)).As(Styles.Small).ToLeft().Grow().Hidden(),
    ])]);

    // Names of players are shown literally, without markup.
    protected override void OnCreate() => _name.Plain = true;

    internal void SetData(RankingType type, int place, RankingDataCommon? row)
    {
        // The board of the servant raid has no details about its players.
        _type = type;
        _userId = type == RankingType.ServantRaid ? null : row?.UserId;
        _icon.IsInert = string.IsNullOrEmpty(_userId);
        _row.Alpha = row is null ? FreePlaceAlpha : 1;
        var medal = place >= 1 && place <= C.Rank.MaxDisplayRanks[0] ? place : 0;
        _rank.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconRanking, medal);
        _country.Shown = _caption.Shown = _info.Shown = row is not null;
        if (row is null)
        {
            Icons.SetUnknown(_charactor, _frame, _grade);
            _name.Text = Say(Ranking.StillFree);
            return;
        }
        SetCharactorImage(row);
        SetCountryImage(row);
        _name.Text = Text.Verbatim(row.NickName ?? "");
        SetInfo(type, row);
    }

    /// Shows the player's result of a season. If result is null, announces that more seasons will come.
    internal void SetRecord(int season, RankingDataCommon? result)
    {
        var hasResult = result is not null;
        _userId = null;
        _icon.IsInert = _season.Shown = true;
        _rank.Shown = _country.Shown = false;
        _icon.Shown = _texts.Shown = hasResult;
        _moreSeasons.Shown = !hasResult;
        _season.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__BannerHistory, hasResult ? Banner(season) : 0);
        if (result is null) return;
        SetCharactorImage(result);
        _name.Text = Say(Common.KindAndName).With(Say(Ranking.RaidRank), Dq.Game.F.GetRankText(result.Ranking, RankingType.Raid));
        SetInfo(RankingType.Raid, result);
    }

    static int Banner(int season) => Seasons.DisplayNumber(season is >= 1 and <= C.Raid.Season ? season : C.Raid.Season);

    void SetCharactorImage(RankingDataCommon row)
    {
        Api.Id.FromId(row.UnitId, out T.Unit.Type type, out var unit);
        if (row.UnitId != 0 && type == T.Unit.Type.마스터) Icons.Master.Set(_charactor, _frame, _grade, row.EquipCostume, row.RebirthCount);
        else if (row.UnitId != 0 && type == T.Unit.Type.가디언)
            Icons.Guardian.Set((GuardianType)unit, row.EquipCostume, row.UnitGrade, row.RebirthLevel, _charactor, _frame, _grade);
        else Icons.SetUnknown(_charactor, _frame, _grade);
    }

    /// Shows the player's country. The Sarvo edition shows the race of the character instead.
    void SetCountryImage(RankingDataCommon row)
    {
        if (IsSarvo)
        {
            var race = (int)(Api.Unit.GetById(row.UnitId)?.UnitRace() ?? 0);
            _country.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconRaceB, race);
        }
        else Icons.Country.Set(UICountry.Flag, row.Country, _country);
    }

    /// Shows the stage or the points, or the result of a raid: the damage, the time of the victory, or the damage of a single hit that was
    /// greater than the champion's health.
    void SetInfo(RankingType type, RankingDataCommon row)
    {
        var common = DataBase.Common();
        var hp = type == RankingType.ServantRaid ? common.ServantRaidBossHP : common.RaidBossHP;
        (_caption.Text, _info.Text) = Board.Of(type) switch
        {
            { Score: not null } board => (Say(board.Name), Text.Number(row.HighestStage)),
            _ when row.ClearTime == C.Raid.DefaultClearTime => (Say(Ranking.DamageRecord), Text.Number(row.Damage)),
            _ when row.Damage > hp => (Say(Ranking.FatalRecord), Text.Verbatim(Dq.Game.F.GetGameValueString(row.Damage))),
            _ => (Say(Ranking.ClearRecord), Dq.Game.F.GetClearTimeText(row.ClearTime)),
        };
    }

    /// Opens the details of the player.
    void IconClick()
    {
        if (_userId is not { Length: > 0 } user) return;
        Api.Popup.Click();
        var type = _type;
        Server.Request(P.Packet.RankingDetail, user, () => P.RankingDetail.Req.GetFromPool(user, type), static response =>
        {
            if (response is not P.RankingDetail.Res { Result: T.Server.Err.Success, RankingUserDetail: { } player } res)
            {
                var isUnknown = response?.Result == T.Server.Err.UnknownRankingUser;
                Api.Popup.ShowDialog(isUnknown ? E.ConfirmPopupType.UnknownUser : E.ConfirmPopupType.UnknownErr);
                return;
            }
            global::UI.G.UserDetail = player;
            global::UI.G.Comment = res.Comment ?? "";
            Api.Popup.Open(E.WindowType.UserDetailWindow);
        });
    }
}
