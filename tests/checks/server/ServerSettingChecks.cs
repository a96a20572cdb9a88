/*
 * Starts a real server with a chosen settings.json, plays requests against it over HTTP and checks
 * both the responses and the stored account. Most tests call Restart first, because it replaces
 * the server, the account and the token together, and only then log in and change counters. Me
 * reads and changes the server's own account directly, while Profile and PostUd are the client's
 * copies, which follow only through responses. Comparing the two sides shows whether a change was
 * stored and also reported.
 */
using System.Text.Json.Nodes;
using LocalServer;
using T.Server;
using T.Storage;
using Xunit;
using static T.Server.Err;
using Item = Dq.Ask.Server.EventType;
using Publisher = KZ.App.K.Publisher;

namespace Checks;

/// The server's settings, and the features that they control.
public class ServerSettingChecks : ServerTest
{
    /// <summary>
    /// Replaces the running server by one that reads the given settings, and gives it a fresh
    /// account. Changes made to Me before this call are lost for the test, so counters must be set
    /// afterwards.
    /// </summary>
    void Restart(string settings)
    {
        File.WriteAllText(Path.Combine(Folder, "settings.json"), settings);
        // The old server is closed before the next one opens the same folder. Assigning Host also
        // moves Address to the new server.
        Host.Dispose();
        Host = new(Folder, Settings.Read(Folder));
        var me = AddAccount(Gallery.Accounts.WithEverything());
        // Responses are applied to these copies as changes, so the copies must start with the
        // account's full data. Otherwise, values that no response mentions would be missing from
        // Profile and PostUd.
        PostUd.Assign(me.Post, T.Dq.AssignPolicy.Full);
        Profile.Assign(me.Profile, T.Dq.AssignPolicy.Full);
    }

    [Theory]
    [InlineData("""{ "Cupons": {} }""", "Cupons")]
    [InlineData("""{ "RaidPrice": -50 }""", "RaidPrice")]
    [InlineData("""{ "MultipleBossGold": "NaN" }""", "MultipleBossGold")]
    [InlineData("""{ "Coupons": { "HELLO": { "MsgType": 16 } } }""", "HELLO")]
    [InlineData("""{ "Coupons": { "HELLO": { "MsgType": 92, "Count": 1 } } }""", "HELLO")]
    public void The_error_for_a_wrong_setting_contains_its_name(string settings, string name)
    {
        // The cases cover a misspelt key, a negative price, a factor that is not a number, and
        // coupons with a missing count or a refused type. For a coupon the message must contain
        // its code, here HELLO, so that the entry can be found among several.
        var file = Path.Combine(Folder, "settings.json");
        File.WriteAllText(file, settings);
        Assert.Contains(name, Assert.Throws<FormatException>(() => Settings.Read(Folder, file)).Message);
    }

    /// Explorations can be made harder, and there may be no page about the event.
    [Fact]
    public void Settings_that_are_neither_prices_nor_factors_can_be_negative()
    {
        var file = Path.Combine(Folder, "settings.json");
        File.WriteAllText(file, """{ "AdventureAddPercent": -10, "EventPage": -1 }""");
        // Only one value is compared, but the -1 for EventPage is checked too: Read would throw if
        // it were refused.
        Assert.Equal(-10, Settings.Read(Folder, file).AdventureAddPercent);
    }

    [Fact]
    public void Every_completed_bingo_line_is_rewarded()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        // The server from the constructor has default settings, where no bingo runs, so the same
        // request that succeeds below is refused here.
        Assert.Equal(InvalidReqValue, Send<P.SpecialEvent.Res>(P.SpecialEvent.Req.GetFromPool(Item.빙고_빈칸_체우기)).Result);
        Restart("""{ "Event": "Bingo" }""");
        Login(Token);
        Dq.Ask.GameEvent.SetEventCount(Me.Profile, Dq.Ask.GameEvent.EventType.이벤트_코인, 500);
        var drawn = new HashSet<int>();
        var lines = 0;
        // Draws until the board is full. Each response carries the drawn number in AddRuby and the
        // newly completed lines in CurrentFreeRuby.
        for (var i = 0; i < C.Events.Bingo.MaxNum; i++)
        {
            var response = Send<P.SpecialEvent.Res>(P.SpecialEvent.Req.GetFromPool(Item.빙고_빈칸_체우기));
            Assert.Equal(Success, response.Result);
            // Add returns false for a number that is already in the set, so a repeated draw fails
            // here.
            Assert.True(drawn.Add(response.AddRuby));
            // A draw that completes nothing may report a value below zero, which must not lower
            // the sum.
            lines += Math.Max(0, response.CurrentFreeRuby);
            Assert.Equal(lines, Dq.Ask.GameEvent.GetBingoCount(Profile));
        }
        // Seven rows, seven columns and both diagonals.
        Assert.Equal((16, 500 - 3 * 49), (lines, Dq.Ask.GameEvent.GetEventCount(Profile, Dq.Ask.GameEvent.EventType.이벤트_코인)));
        // The other kind of draw is refused on a full board too, although 500 - 147 = 353 coins
        // are left.
        Assert.Equal(InvalidReqValue, Send<P.SpecialEvent.Res>(P.SpecialEvent.Req.GetFromPool(Item.빙고_랜덤_뽑기)).Result);
    }

    [Fact]
    public void The_event_shop_refuses_an_item_that_is_sold_out()
    {
        Restart("""{ "Event": "Shop", "MultipleBossGold": 2.5 }""");
        Assert.Equal(2.5f, Login(Token).MultipleBossGold);
        Dq.Ask.GameEvent.SetEventCount(Me.Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인, 900);
        // The query is lazy: the three purchases are sent when the next assertion enumerates it,
        // so the balance must be checked after that.
        var results = Enumerable.Range(0, 3).Select(_ => Send<P.SpecialEvent.Res>(P.SpecialEvent.Req.GetFromPool(Item.고급_아이템_상자)).Result);
        Assert.Equal([Success, Success, InvalidReqValue], results);
        // Two purchases at 200 coins take 900 down to 500. That would pay for a third, so the
        // refusal comes from the stock, and it costs nothing.
        Assert.Equal(500, Dq.Ask.GameEvent.GetEventCount(Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인));
    }

    /// The save counts conversions with a single digit.
    [Fact]
    public void Conversions_are_limited_to_nine_a_week()
    {
        Restart("""{ "MultipleConvertCount": 2 }""");
        var results = Enumerable.Range(0, 10).Select(_ =>
        {
            // Filled again before each request, so that the tenth is refused because of the weekly
            // count and not for an empty gauge. The factor 2 in the settings does not lift that
            // limit.
            Me.Profile.AwakenGage = C.Game.MaxAwakenGage;
            return Send<P.SpecialPacket_v2.Res>(P.SpecialPacket_v2.Req.GetFromPool(T.Packet.SpecialPacket.ConversionFruit)).Result;
        });
        Assert.Equal([.. Enumerable.Repeat(Success, 9), InvalidReqValue], results);
    }

    [Fact]
    public void Only_an_empty_event_shop_can_be_restocked_for_rubies()
    {
        // The event is given by its number here, while other tests use a name; the settings accept
        // both.
        Restart("""{ "Event": 1 }""");
        Login(Token);
        // Read after the login, so that the later difference is the price of the restock alone.
        var rubies = Me.Storage.GetAllRuby();
        Err Restock() => Send<P.SpecialEvent.Res>(P.SpecialEvent.Req.GetFromPool(Item.구매_초기화)).Result;
        // Nothing has been bought yet, so there is nothing to restock.
        Assert.Equal(InvalidReqValue, Restock());
        Item[] limited =
        [
            Item.코스튬_쿠폰, Item.각성_포션_10퍼센트, Item.일반_아이템_상자, Item.고급_아이템_상자,
            Item.고급_봉인석_상자, Item.고급_스킬석_상자, Item.소환_포션, Item.이벤트_코인,
        ];
        // A count of 99 marks each listed item as sold out. An item with a limit that is missing
        // from the list would still be in stock, and the restock would be refused.
        foreach (var item in limited)
            Dq.Ask.Server.SetEventCount(Me.Profile, item, 99);
        Assert.Equal(Success, Restock());
        // The restock costs 500 rubies, sets the counter of a sold-out item back to 0 and counts
        // itself once.
        Assert.Equal(
            (rubies - 500, 0, 1),
            (Me.Storage.GetAllRuby(), Dq.Ask.Server.GetEventCount(Me.Profile, Item.소환_포션),
                Dq.Ask.Server.GetEventCount(Me.Profile, Item.구매_초기화)));
    }

    /// A single exploration counts for all three exploration tasks.
    [Theory]
    [InlineData(0, false), InlineData(1, true), InlineData(1, false, Publisher.Venko)]
    public void An_event_is_shown_and_counted_only_while_it_runs(int eventType, bool isOn, Publisher edition = Publisher.QuorvulGames)
    {
        // In the third case event 1 is set as in the second, but this edition must still treat it
        // as off.
        KZ.App.Act.Publisher = edition;
        Restart($$"""{ "Event": {{eventType}}, "EventInfoPopup": true }""");
        var login = Login(Token);
        // EventInfoPopup is true in the settings of all three cases, yet the login reports it only
        // while the event runs.
        Assert.Equal(
            (isOn, isOn, isOn, isOn),
            (login.EventButtonView, login.EventInfoPopup, login.LimitPackagePopup,
                login.LobbyBannerSpriteIds!.Contains(C.Lobby.EventBanner)));
        Dq.Ask.GameEvent.SetEventCount(Me.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수, 10);
        // An end time one hour ago makes the exploration finished, and the next line gives it a
        // servant, so its reward can be collected.
        Me.Profile.SetAdventureCompleteTime((int)AdventureKind.Level1, Dq.UtcClock.Now.AddHours(-1));
        Me.Profile.SetAdventureServantInfo((int)AdventureKind.Level1, 1);
        var response = Send<P.Advanture.Res>(P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, AdventureKind.Level1, 1, 0, 0, 0, 0));
        // The response has -1 instead of a count when no event runs; the stored count checked next
        // stays 0.
        Assert.Equal((Success, isOn ? 1 : -1), (response.Result, response.EventAchievementCount));
        Assert.Equal(isOn ? 1 : 0, Dq.Ask.Achievement.GetEventAchievementCount(Me.Goals, T.Achievement.EventAchievementType.탐험_5회_완료, 1));
    }

    /// There are tasks for one, three and five explorations.
    [Fact]
    public void Five_explorations_complete_all_tasks_about_explorations()
    {
        Restart("""{ "Event": "Shop" }""");
        Login(Token);
        Dq.Ask.GameEvent.SetEventCount(Me.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수, 10);
        for (var i = 0; i < 5; i++)
        {
            // Set again in every pass, so that each request finds a servant on the exploration.
            Me.Profile.SetAdventureServantInfo((int)AdventureKind.Level1, 1);
            Send<P.Advanture.Res>(P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, AdventureKind.Level1, 1, 0, 0, 0, 0));
        }
        // Each counter stops at its own goal: five explorations give 1, 3 and 5, not 5 three
        // times.
        Assert.Equal([1L, 3, 5], Dq.Ask.Achievement.GetRelatedTasks(T.Achievement.EventAchievementType.탐험_1회_완료)
            .Select(task => Dq.Ask.Achievement.GetEventAchievementCount(Me.Goals, task, 1)));
    }

    [Fact]
    public void Counts_from_an_earlier_event_are_reset()
    {
        Restart("""{ "Event": "Shop" }""");
        const T.Achievement.EventAchievementType raid = T.Achievement.EventAchievementType.레이드_1회_도전;
        // Written straight into the account before any login, as if it were left over from an
        // earlier event.
        Me.Goals.SetEventAchievementCount(Dq.Ask.Achievement.GetEventAchievementIndex(raid), 1);
        for (var day = 1; day <= 2; day++)
        {
            // Moving the last login back by a day makes each pass count as a new day of the event,
            // hence the 2 below.
            Me.Profile.LoginTime = Dq.UtcClock.Now.AddDays(-1);
            Login(Token);
        }
        Assert.Equal(2, Dq.Ask.GameEvent.GetEventCount(Me.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수));
        var claim = P.AchievementComplete.Req.GetFromPool(P.AchievementComplete.AchieveType.EventAchievement, (int)raid, 0);
        // With the old count of 1 gone, the task is unfinished and its reward cannot be claimed.
        Assert.Equal(InvalidReqValue, Send<P.AchievementComplete.Res>(claim).Result);
    }

    /// The counters stay at their limits, 8 gifts and 3 packages, until the settings are off.
    [Theory]
    [InlineData("EventAttend", Dq.Ask.GameEvent.EventType.출석_이벤트, 8)]
    [InlineData("LimitPackagePopup", Dq.Ask.GameEvent.EventType.패키지_구매제한, 3)]
    public void The_next_gift_days_and_packages_begin_anew(string setting, Dq.Ask.GameEvent.EventType counter, int limit)
    {
        // The first round has the setting on, and the login keeps the full counter. The second has
        // it off, and the login clears it. Restart brings a new account each time, so the counter
        // is filled again in both rounds, before the login that decides about it.
        foreach (var (settings, left) in new[] { ($$"""{ "{{setting}}": true }""", limit), ("{}", 0) })
        {
            Restart(settings);
            Dq.Ask.GameEvent.SetEventCount(Me.Profile, counter, limit);
            Login(Token);
            Assert.Equal(left, Dq.Ask.GameEvent.GetEventCount(Me.Profile, counter));
        }
    }

    /// Otherwise, each login of a bingo event would reset their counter, and the next three could be bought.
    [Theory]
    [InlineData("Shop", Success), InlineData("Bingo", InvalidStoreItem)]
    public void Party_packages_are_sold_only_while_they_are_on_offer(string name, Err result)
    {
        Restart($$"""{ "Event": "{{name}}" }""");
        Login(Token);
        // Both cases send the same purchase, so the result depends on the running event alone.
        Assert.Equal(result, Send<P.Purchase_v2.Res>(P.Purchase_v2.Req.GetFromPool(
            PurchaseStore.None, StoreItemType.EventPackage4, 0, "event", "event", "", C.Game.ClientEventSession, false)).Result);
    }

    /// <summary>
    /// Without settings, banners 41 and 42 are shown. Switching off ReturnSpecialGuardianGacha
    /// removes 42, EventGacha adds 44 and ReturnCostumeGacha adds 43. The whole list is compared,
    /// so an extra banner or another order fails as well.
    /// </summary>
    [Theory]
    [InlineData("{}", 41, 42)]
    [InlineData("""{ "ReturnSpecialGuardianGacha": false, "EventGacha": true }""", 41, 44)]
    [InlineData("""{ "ReturnCostumeGacha": true }""", 41, 42, 43)]
    public void The_lobby_shows_a_banner_for_each_open_gacha(string settings, params int[] banners)
    {
        Restart(settings);
        Assert.Equal(
            banners.Select(static banner => Api.Id.ToId(T.SubId.GetSpriteAtExtend.UIPanelList__BannerGacha, banner)),
            Login(Token).LobbyBannerSpriteIds);
    }

    [Theory]
    [InlineData(0), InlineData(2)]
    public void Only_so_many_players_can_join_in_a_minute(int limit)
    {
        // The account that Restart adds does not use up the limit: with 2, two newcomers still get
        // in.
        Restart($$"""{ "NewcomersPerMinute": {{limit}} }""");
        var results = Enumerable.Range(0, 3).Select(i =>
        {
            // A new name with the guest token makes each login a new player's.
            User = $"GU_newcomer{i}";
            return Login(C.Game.GuestToken).Result;
        });
        Assert.Equal(limit, results.Count(static result => result == Success));
    }

    [Fact]
    public void A_coupon_works_once_and_guessing_codes_is_limited()
    {
        Restart("""{ "Coupons": { "hello": { "MsgType": 16, "Count": 70 } } }""");
        Err Try(string code) => Send<P.UseCoupon.Res>(P.UseCoupon.Req.GetFromPool(code)).Result;
        // The calls run from left to right. Case and outer spaces do not matter, so "Hello " is
        // the coupon already used, while "hallo" is the first wrong guess.
        Assert.Equal([Success, AlreadyUseCoupon, UnKnownCoupon], [Try("HELLO"), Try("Hello "), Try("hallo")]);
        Assert.Contains(Enumerable.Range(0, 50), i => PostUd.GetMsgPurpose(i) == MsgPurpose.쿠폰_이벤트_선물 && PostUd.GetMsgCount(i) == 70);
        // Together with "hallo" these make ten unknown codes. After them even a known code gets
        // InvalidReqValue, where it would otherwise get AlreadyUseCoupon.
        for (var i = 0; i < 9; i++) Try($"{i}");
        Assert.Equal(InvalidReqValue, Try("hello"));
    }

    /// The game sends its last backup without a charset, and expects an uncompressed response.
    [Fact]
    public void A_backup_changes_only_what_the_client_owns()
    {
        var me = AddAccount(Gallery.Accounts.AfterSomeWeeks());
        // Mixes values that the client may set with ones that it may not, such as rubies and the
        // user's id.
        var req = P.GameBackUp.Req.GetFromPool(
            userRecord: null, achievements: null, guardians: null, relics: null,
            master: new() { ["Level"] = 500, ["SkillLevel1"] = 90, ["LobbyBg"] = 77, ["UserId"] = "thief" },
            map: new() { ["CurrentStage"] = 5000, ["CurrentArea"] = 4 },
            storage: new() { ["Gold"] = 12, ["Ruby"] = 99_999 });
        // Send would use the usual content type and hide the raw body, so the common fields are
        // filled in by hand.
        req.UserId = User;
        req.Token = Token;
        req.PacketOrder = ++Order;
        req.RebirthCount = me.Profile.RebirthCount;
        var (status, body) = Post("GameBackUp", Server.MakeData(req, true), "application/json");
        // Parsing the body directly as JSON works only if it came uncompressed.
        Assert.Equal((200, 0), (status, (int)JsonNode.Parse(body)!["Result"]!));
        // The level was sent as 90, but what is stored is the maximum from the tables.
        Assert.Equal(DataBase.Master.Skill.MaxLevel(T.Master.SkillKind.StrikeAttack), Me.Hero.GetSkillLevel(1));
        // Level 500 and 12 gold are taken over. LobbyBg stays 0 instead of 77, the stage 148
        // instead of 5000, and the rubies 6750 instead of 99,999.
        Assert.Equal(
            (500, 0, me.Id, 148, 4, 12L, 6750),
            (Me.Hero.Level, Me.Hero.LobbyBg, Me.Hero.UserId, Me.Map.CurrentStage, Me.Map.CurrentArea, Me.Storage.Gold, Me.Storage.Ruby));
    }

    /// StartReprint costs rubies, but its response has no field for the balance.
    [Fact]
    public void The_next_response_corrects_an_outdated_ruby_balance()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        Dq.Ask.User.SetRaidAccept(Me.Profile, RaidType.ReprintDungeon, 3);
        Assert.Equal(Success, Send<P.StartReprint.Res>(P.StartReprint.Req.GetFromPool(4, 2, 4)).Result);
        // Locking a relic moves no rubies itself, so AddRuby is 0 and the balance can only reflect
        // the 50 spent before.
        var response = Send<P.UpdateRelic.Res>(P.UpdateRelic.Req.GetFromPool(P.UpdateRelic.UpdateKind.Lock, 3));
        Assert.Equal((0, 1_000_000 - 50), (response.AddRuby, response.CurrentFreeRuby));
    }
}
