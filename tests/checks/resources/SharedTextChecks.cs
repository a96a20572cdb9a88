/*
 * Checks the helpers of F that build costume texts, album entries, ranking texts, offer times and
 * button positions, and the mail text of a costume. Their results depend on static state such as
 * the publisher, the language, the user data and the clock. A test therefore sets that state
 * before it calls them, and Dispose puts publisher and language back.
 */
using T.Dq;
using T.Guardian;
using Xunit;
using Edition = KZ.App.K.Publisher;
using F = Dq.Game.F;
using Unit = T.Unit.Type;

namespace Checks;

/// Texts and icons that several windows use.
public class SharedTextChecks : ManagerTest
{
    public SharedTextChecks()
    {
        Api.Id.StatcInit();
        T.Id.StaticInit();
        R.Lang.Reset(T.Option.SupportLanguge.US, true);
    }

    /// <summary>
    /// Publisher and language outlive the instance, so a test that changed them would otherwise
    /// alter the results of later ones.
    /// </summary>
    public override void Dispose()
    {
        KZ.App.Act.Publisher = Edition.QuorvulGames;
        R.Lang.Reset(T.Option.SupportLanguge.US, true);
        base.Dispose();
    }

    /// <summary>
    /// Wearer and costume are fixed, so differences between the cases come only from type, season
    /// and edition.
    /// </summary>
    static T.Db.Guardian.SpecialCostume Costume(SpecialCostumeType type, int season) =>
        new() { UnitType = Unit.가디언, UnitIndex = 7, CostumeIndex = 2, Season = season, SpecialCostumeType = type };

    [Theory]
    [InlineData(Edition.QuorvulGames, SpecialCostumeType.RaidGrade1, 5,
        "Season\u00A05  Raid costume", "Season\u00A05 : {0}", "Raid costume")]
    [InlineData(Edition.Sarvo, SpecialCostumeType.RaidGrade1, 5, "Season\u00A04  Raid costume", "Season\u00A04 : {0}", "Raid costume")]
    [InlineData(Edition.Sarvo, SpecialCostumeType.RaidGrade2, 5, "Shop costume", "{0}", "Shop costume")]
    [InlineData(Edition.QuorvulGames, SpecialCostumeType.Limit, 12,
        "Season\u00A012  Limited costume", "Season\u00A012 : {0}", "Limited costume")]
    [InlineData(Edition.QuorvulGames, SpecialCostumeType.SpecialGuardianCostume, 29, "Special costume", "{0}", "Special costume")]
    [InlineData(Edition.QuorvulGames, SpecialCostumeType.SpecialGuardianCostume, 30,
        "Season\u00A030  Special costume", "Season\u00A030 : {0}", "Special costume")]
    [InlineData(Edition.QuorvulGames, SpecialCostumeType.GameCoin, 12, "Shop costume", "{0}", "Shop costume")]
    public void The_text_of_a_costume_names_its_origin(Edition edition, SpecialCostumeType type, int season, string explain, string name,
        string inShop)
    {
        // The functions below get only the costume and read the edition from here, so it must be
        // set first.
        KZ.App.Act.Publisher = edition;
        var costume = Costume(type, season);
        Cases.AssertAll(
            ("explain", F.GetUnitCostumeExplain(costume), explain),
            ("name", F.GetGuardianCostumeStoreInfo(costume, F.CostumeStoreInfoType.Name),
                string.Format(name, F.GetCostumeName(Unit.가디언, 7, 2))),
            ("in the shop", F.GetGuardianCostumeStoreInfo(costume, F.CostumeStoreInfoType.Explain), inShop));
    }

    [Fact]
    public void The_name_of_a_costume_in_a_letter_follows_the_language()
    {
        const int spacesuitOfPirel = 31702011;
        // The text is made in English and read in German, so it must keep the id and not the
        // finished words. The message kind speaks of a guardian, but the id leads to costume 2 of
        // the hero.
        var name = MainUI.MailText.Of(T.Server.Msg.가디언_코스튬, spacesuitOfPirel);
        R.Lang.Reset(T.Option.SupportLanguge.DE, true);
        Assert.Equal(F.GetCostumeName(Unit.마스터, 1, 2), $"{name}");
    }

    [Fact]
    public void The_album_shows_owned_units_and_hides_others()
    {
        // The album shows the guardian as owned only with this entry in the user data.
        UserData.GuardiansValue.SetIsOpen((GuardianType)7, true);
        // Fresh images are used for each call, so a picture that was not set gives an empty name.
        // The monster's result therefore begins with a space.
        string Icons(Unit type, int index, int costume)
        {
            Image icon = new(), frame = new(), race = new();
            F.SetAlbumIcons(type, index, T.Unit.Race.용, costume, true, icon, frame, race);
            return string.Join(' ', new[] { icon, frame, race }.Select(image => (image.Picture as Sprite)?.Name));
        }
        // The same race is passed each time, yet the servant shows IconRace_00010, so its race
        // does not come from the argument.
        Cases.AssertAll(
            ("guardian", Icons(Unit.가디언, 7, 0), "IconGuardian_07000 ItemFrame_00001 IconRace_00006"),
            ("her costume", Icons(Unit.가디언, 7, 2), "IconGuardian_07021 ItemFrame_00001 IconRace_00006"),
            ("hero", Icons(Unit.마스터, 1, 0), "IconMaster_01000 ItemFrame_00001 IconRace_00006"),
            ("servant", Icons(Unit.중간_보스, 4, 0), "IconBoss_04001 ItemFrame_00001 IconRace_00010"),
            ("of a story", Icons(Unit.스토리, 3, 0), "IconUnknown ItemFrame_00001 IconRace_00006"),
            ("a monster", Icons(Unit.몬스터, 3, 0), " ItemFrame_00001 IconRace_00006"));

        // For a monster the four values must stay as they are, so the question marks survive. The
        // same variables are then reused for units whose details are shown.
        string rank = "?", name = "?", detail = "?", story = "?";
        F.SetAlbumDetail(Unit.몬스터, 1, 0, ref rank, ref name, ref detail, ref story);
        Assert.Equal("????", rank + name + detail + story);
        F.SetAlbumDetail(Unit.가디언, 7, 1, ref rank, ref name, ref detail, ref story);
        Assert.Equal(("Awakening", F.GetCostumeName(Unit.가디언, 7, 1)), (rank, name));
        Assert.NotEqual("", story);
        F.SetAlbumDetail(Unit.중간_보스_하이, 3, 0, ref rank, ref name, ref detail, ref story);
        Assert.Equal(("Awakening", "Awakened Rabbit Butler II"), (rank, name));
    }

    /// <summary>
    /// Ranks outside 1 to 5000 become "-". A raid result is normally a time, 12.5 giving "12.50 s".
    /// It becomes points when the time is 10,000 or the score is as large as long.MaxValue.
    /// </summary>
    [Fact]
    public void Ranking_boards_show_ranks_and_results() => Cases.AssertAll(
        ("last", F.GetRankText(5000, RankingType.Stage), "5000"),
        ("beyond", F.GetRankText(5001, RankingType.Stage), "-"),
        ("none", F.GetRankText(0, RankingType.Stage), "-"),
        ("stage", F.GetRankInfoText(1234, 0, RankingType.Stage), "Stage 1234"),
        ("points", F.GetRankInfoText(12345, 0, RankingType.MissionPoint), "12,345 points"),
        ("no points", F.GetRankInfoText(0, 0, RankingType.MissionPoint), "- points"),
        ("time", F.GetRankInfoText(1000, 12.5f, RankingType.Raid), "12.50 s"),
        ("not beaten", F.GetRankInfoText(1000, 10_000, RankingType.Raid), "1,000 points"),
        ("more than the boss has", F.GetRankInfoText(long.MaxValue, 12.5f, RankingType.Raid), $"{long.MaxValue:n0} points"));

    [Fact]
    public void Offers_show_their_remaining_time_and_buttons_have_their_positions()
    {
        var end = C.Ui.EventPackageLimitTime[1];
        var now = end.AddSeconds(-90);
        // The clock reads the variable now at each call, so assigning now later moves the time on.
        Dq.UtcClock.Source = () => now;
        // This must be computed before now is moved past the end. A day after the end the result
        // is 0 and not negative.
        var left = F.LimitedLeftTime(StartPopup.EventPopup2);
        now = end.AddDays(1);
        // A kind without a place of its own gets 100,000 as its position, far from the values of
        // the other buttons.
        Cases.AssertAll(
            ("left", left, 90),
            ("over", F.LimitedLeftTime(StartPopup.EventPopup2), 0),
            ("no offer", F.LimitedLeftTime(StartPopup.GameStart), 0),
            ("ads", F.MainUiRightBtnYPos(F.RightBtnKind.FreeAdsBtn), -516.5f),
            ("no such button", F.MainUiRightBtnYPos(F.RightBtnKind.GoogleBtn), 100_000f),
            ("events", F.MainUiRightBtnYPos(F.RightBtnKind.EventBtn), -255.5f));
    }
}
