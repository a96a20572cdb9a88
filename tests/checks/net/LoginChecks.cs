/*
 * Checks the start of the game up to a finished login: the choice of an account, the stored login,
 * the version check and the handling of the server's response. The constructor brings the static
 * login state back to that of a player who has not signed in, and a FakeServer answers the
 * requests. Play drives a routine of the game frame by frame and takes the part of the player, by
 * answering windows and confirming dialogs. Several tests clear the values in memory and call
 * Restart, so that what they read afterwards must come from the disk.
 */
using Xunit;
using static E.ConfirmPopupType;

namespace Checks;

public class LoginChecks : SaveTest
{
    readonly FakeServer _fake = new();
    readonly List<E.ConfirmPopupType> _dialogs = [];

    public LoginChecks()
    {
        Gallery.LoadedAssets.RestoreTables();
        Server.RemoveAllPacket();
        // This state is static and could still hold the result of an earlier login.
        G.IsLoginSuccess = false;
        G.EMail = "";
        Dq.Starter.SetStartStep(Dq.StartStep.Step6_LoginGoogle, .9f, null);
        Api.LogInManager.RemoveLogInInfoAtDisk();
        Headless.Make(new UserData());
        // GameManager ends the frames, so the bus must not do the same.
        Scenes.FindObject("bus")!.Get<Gallery.EventBus>()!.StopRoutines();
        Headless.Make(new GameManager());
        Headless.Run(2);
    }

    public override void Dispose()
    {
        _fake.Dispose();
        base.Dispose();
    }

    /// Runs until the routine has ended, and confirms all questions. Returns false if it has not ended in time.
    bool Play(IEnumerator<Pause> steps, int frames = 300)
    {
        var routine = Server.Instance.Start(steps);
        for (var i = 0; i < frames && !routine.Done; i++)
        {
            Headless.Run(1, .1);
            // Loops over a copy, because the confirmation below adds an event to the list.
            foreach (var e in Api.Events.Instance.EventList.ToArray())
            {
                if (e is E.PopupUIRequest { Type: E.WindowType.SelectLoginWindow }) Api.Process.SendSignal("SelectLogin");
                if (e is E.PopupUIRequest { Type: E.WindowType.NickNameWindow }) Api.Process.SendSignal("ChangeNickName");
                if (e is not E.ConfirmPopupRequest request) continue;
                _dialogs.Add(request.Type);
                Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, request.Type));
            }
            // Picks an account only while none is chosen, so a login type that the game has
            // restored is not overwritten.
            if (UI.G.LoginType == Api.Game.LogInType.None) UI.G.LoginType = _choice;
        }
        return routine.Done;
    }

    /// <summary>
    /// The account that Play picks. Tests that sign in through the panel must set it first.
    /// </summary>
    Api.Game.LogInType _choice;

    [Theory]
    [InlineData(Api.Game.LogInType.Guest, "GU_", true)]
    [InlineData(Api.Game.LogInType.Google, "", false)]
    [InlineData(Api.Game.LogInType.FaceBook, "FB_", true)]
    [InlineData(Api.Game.LogInType.GameCenter, "AP_", true)]
    [InlineData(Api.Game.LogInType.Twitter, "TW_", true)]
    public void Each_way_to_sign_in_is_stored_for_the_next_start(Api.Game.LogInType choice, string id, bool hasAccessToken)
    {
        _choice = choice;
        Assert.True(Play(GameManager.UpdateLoginPanel()));
        Assert.StartsWith(id + Device.Id, G.UserId);
        // Google is the exception: it fills IdToken and leaves Token empty, while the others do
        // the reverse.
        Assert.Equal((choice, hasAccessToken, !hasAccessToken), (UI.G.LoginType, G.Token != "", G.IdToken != ""));
        var user = G.UserId;
        var token = G.Token;
        // Clears the values in memory, so that the comparison at the end proves that they were
        // read from the disk.
        G.UserId = "";
        G.Token = "";
        Restart();
        Assert.True(Play(Api.LogInManager.Init()));
        // With a stored login, the panel has nothing to ask, so it must end within 3 frames.
        Assert.True(Play(GameManager.UpdateLoginPanel(), 3));
        Assert.Equal((user, token), (G.UserId, G.Token));
    }

    [Fact]
    public void The_message_about_a_backup_copy_is_kept_until_it_was_read()
    {
        C.DQServer.IsRestoredFromBackup = true;
        // Play adds the confirmation only after its frame has run. With a single frame, the game
        // restarts before another frame can handle it, so the message counts as unread. The result
        // is ignored because the routine need not end.
        Play(GameManager.UpdateLoginPanel(), 1);
        Restart();
        Assert.Equal((true, false), (Api.Disk.GetBool(C.DQServer.RestoredFromBackupKey, false), C.DQServer.IsRestoredFromBackup));
    }

    [Fact]
    public void A_guest_keeps_the_save_if_the_key_of_the_secrets_is_lost()
    {
        _choice = Api.Game.LogInType.Guest;
        Assert.True(Play(GameManager.UpdateLoginPanel()));
        var user = G.UserId;
        var token = G.Token;
        // The save must name the guest as its owner before it is written.
        UserData.ServerValue.UserId = user;
        G.IsLoginSuccess = true;
        Utl.DqData.SaveAllUserDataAtDisk();
        // Writes the preferences to the disk, so that the restart finds them.
        Preferences.Flush();
        G.UserId = "";
        G.Token = "";
        Restart();
        // The key is deleted after the restart but before Init reads the login, which therefore
        // has to do without it.
        File.Delete(Path.Combine(Folder, "key"));
        Assert.True(Play(Api.LogInManager.Init()));
        Assert.Equal((user, token), (G.UserId, G.Token));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_last_guest_is_restored_unless_the_player_has_logged_out(bool isLost)
    {
        C.DQServer.LastGuest = "GU_somebody";
        // Losing all preferences is the case in which LastGuest is used. Otherwise they remain,
        // and only the login info is missing because the constructor removed it, as after a
        // logout.
        if (isLost) Preferences.DeleteAll();
        Assert.True(Play(Api.LogInManager.Init()));
        // Resets the static value before the assertion, so that a failure does not pass it on to
        // other tests.
        C.DQServer.LastGuest = null;
        Assert.Equal(isLost ? "GU_somebody" : "", G.UserId);
    }

    [Fact]
    public void A_new_device_gets_the_save_from_the_server()
    {
        Api.LogInManager.SetLogInInfoAtDisk("GU_somebody", "guest", "");
        UserData.GuardiansValue.SetHaveCostume_2(3, 5);
        // The two stages differ on purpose: 120 in the save and 121 beside it. The value outside
        // the save must win, also in OldMapValue.
        _fake.Respond = _ => """
            { "ServerUd": { "UserId": "GU_somebody", "AccessToken": "secret", "NickName": "Ada" },
              "AllUd": { "Map": { "CurrentStage": 120 } }, "CurrentStage": 121, "MapGuardianBoss": 4,
              "MiniGameArray": [1, 3], "MultipleBossGold": 2.5 }
            """;
        Assert.True(Play(GameManager.Login()));
        Assert.True((bool)_fake.Sent.Single().Req["IsNeedAllUserData"]!);
        Assert.Equal(
            (true, "secret", 121, 2.5f, 4),
            (G.IsLoginSuccess, G.Token, UserData.MapValue.CurrentStage, G.MultipleBossGold, (int)UserData.MapValue.GuardianBoss));
        // The response contains only the map, so the costume that was set before the login must
        // remain.
        Assert.Equal((5, 121), (UserData.GuardiansValue.GetHaveCostume_2(3), UserData.Instance.OldMapValue.CurrentStage));
        Assert.Equal([T.Server.MiniGame.Mine, T.Server.MiniGame.Runner], UI.G.MiniGameArray!);
        // The same device does not need the complete save again.
        Headless.Run(10, .1);
        // The save now belongs to this player, so the second login asks only for the short
        // response.
        Assert.True(Play(GameManager.Login()));
        Assert.False((bool)_fake.Sent[^1].Req["IsNeedAllUserData"]!);
    }

    /// Another version may have had more levels. Values without a row in the tables would cause exceptions.
    [Fact]
    public void Login_limits_the_levels_of_a_save_to_the_tables()
    {
        var hero = UserData.MasterValue;
        var guardians = UserData.GuardiansValue;
        // Each value is outside its table. Levels that are too high become the highest level,
        // while the unknown guardian 77 and the level -5 become 0.
        hero.Level = 9000;
        hero.SetSkillLevel(2, 80);
        hero.SetGuardianCrew(1, (T.Guardian.GuardianType)77);
        guardians.SetSkillLevel(3, 4, -5);
        Assert.True(Play(GameManager.Login()));
        Assert.Equal(
            (C.Master.MaxLevel, DataBase.Master.Skill.MaxLevel(T.Master.SkillKind.CountinuousAttack), 0, 0),
            (hero.Level, hero.GetSkillLevel(2), (int)hero.GetGuardianCrew(1), guardians.GetSkillLevel(3, 4)));
    }

    [Theory]
    [InlineData(T.Server.Err.UserBlockState, UserBlockState)]
    [InlineData(T.Server.Err.TimeSetErr, TimeSetErr)]
    [InlineData(T.Server.Err.InvalidGoogleAccessToken, InvalidGoogleToken)]
    [InlineData(T.Server.Err.InvalidReqValue, DisconnectServer)]
    public void A_refused_login_shows_the_reason_and_changes_nothing(T.Server.Err result, E.ConfirmPopupType dialog)
    {
        G.UserId = "GU_somebody";
        UserData.GuardiansValue.SetHaveCostume_2(3, 5);
        // The refusal also contains game data, which must be ignored together with the rest of the
        // response.
        _fake.Respond = _ => $$"""{ "Result": {{(int)result}}, "Servant": [0, 0, 0, 0], "MapGuardianBoss": 0 }""";
        Assert.True(Play(GameManager.Login()));
        Headless.Run(1);
        // The dialog may still be in the event list, or Play may have recorded it already, so both
        // places are searched.
        Assert.Contains(dialog, Api.Events.Instance.EventList.OfType<E.ConfirmPopupRequest>().Select(e => e.Type).Concat(_dialogs));
        Assert.Equal((false, 5), (G.IsLoginSuccess, UserData.GuardiansValue.GetHaveCostume_2(3)));
        // The refused id must not become the owner of the save.
        Assert.NotEqual("GU_somebody", UserData.ServerValue.UserId);
    }

    [Fact]
    public void An_interrupted_mini_game_is_reported_once()
    {
        // Both flags are set, but the first login reports a single try, with type 4. It also uses
        // up the flags, so the second login reports 0 tries.
        Api.Disk.SetBool("IsIncCatchGameCount", true);
        Api.Disk.SetBool("IsIncAvoidGameCount", true);
        Assert.True(Play(GameManager.Login()));
        Headless.Run(10, .1);
        Assert.True(Play(GameManager.Login()));
        Assert.Equal([(1, 4), (0, 1)], _fake.Sent.Select(call => ((int)call.Req["AddMiniGameTryCount"]!, (int)call.Req["MiniGameType"]!)));
    }

    [Theory]
    [InlineData("""{ "Result": 0 }""", true)]
    [InlineData("""{ "Result": -99981 }""", false)]
    public void The_server_decides_whether_this_version_can_be_played(string response, bool canPlay)
    {
        // The version check is the one request that FakeServer reads and answers without
        // compression, so this text arrives unchanged.
        _fake.Respond = _ => response;
        Assert.True(Play(GameManager.CheckVersion()));
        Assert.Equal(
            (canPlay, C.ApkVersion, 2),
            (G.IsMatchApkVersion, (string)_fake.Sent[0].Req["ApkVersion"]!, (int)_fake.Sent[0].Req["LoginPlatform"]!));
    }
}
