using LocalServer;
using static Wandlight.Layout.Texts;
using Dialog = E.ConfirmPopupType;

namespace Checks.Popups;

/// The game with all its windows, and the real server behind a bad connection.
sealed partial class TestGame : WindowTest
{
    /// A press that causes a request. IsOnce marks presses that cannot be repeated.
    /// NeedsResponse marks those without an effect if the response is lost. They are pressed again after the next login, which has refunded
    /// the price.
    internal sealed record Row(P.Packet Kind, string Name, Action Press, bool IsOnce = false, bool NeedsResponse = false);

    static readonly DateTime s_startTime = Headless.Start.AddHours(1);
    static Settings s_settings = new();
    static bool s_isInterrupted;
    static GameServer? s_server;

    /// Fields that only the client changes. The server gets them with the next backup.
    static readonly HashSet<string> s_clientFields =
    [
        "AccessToken", "AchievementCount", "CurrentArea", "DailyMissionReset", "Gold", "LobbyBg", "MainUnit", "MissionCount",
        "RaidClearTime", "RaidDamage", "RaidTapCount", "SkillTime", "SkillsUsedTime", "UserId",
    ];

    readonly Func<string, string, string> _usualSign = Device.Store.Sign;
    readonly Fault _fault;
    readonly FaultyTransport _connection;
    readonly List<string> _responses = [];

    /// The account is passed as a function, because it needs the tables, which the base class loads.
    internal TestGame(Fault fault, Func<Account> player, bool isInterrupted = false)
    {
        s_isInterrupted = isInterrupted;
        var account = player();
        _fault = fault;
        s_settings = new() { Event = GameEvents.Shop };
        s_settings.Coupons[Coupon] = new() { MsgType = T.Server.Msg.루비, Count = 5 };
        s_server = new(Folder, s_settings);
        Web.Transport = _connection = new(new DirectTransport(() =>
        {
            // Random numbers must not depend on the number of tries.
            Dq.RandomNumbers.Source = new(7);
            return s_server;
        }))
        {
            Restart = static () =>
            {
                s_server.Dispose();
                s_server = new(Folder, s_settings);
            },
        };
        Device.Store.Sign = static (order, product) => s_server.Sign(order, product);
        // The id must be the same in each run, so that the saves can be compared.
        Device.SocialAccount = new("friend");
        foreach (var record in account.Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        G.UserId = account.Id;
        G.Token = account.Profile.AccessToken!;
        G.EMail = "-";
        s_server.AddOrReplaceAccount(account);
        s_server.Boards.Submit(account.Id, new()
        {
            UserId = account.Id, Nickname = "Carolina", HighestStage = account.Profile.HighestClearStage, MainUnitId = Gd.Master.Master.Id,
        });
        Api.Unit.StaticInit();
        // Beaten enemies would change the gold.
        KZ.UI.UIKZMgr.s_CanEnemyDamage = false;
        foreach (var manager in (Behaviour[])[new S.PurchaseManager(), new S.OrvoAdsManager(), new S.LocalDisk(), new Api.LogInManager()])
            Headless.Make(manager);
        Listen((E.EndSendPacket e) => _responses.Add($"{e.Res?.Packet} {e.Res?.Result}"));
        // Confirms each dialog that asks whether to try again.
        Listen((E.ConfirmPopupRequest e) =>
        {
            if (e.Type == Dialog.RetryConnecting) Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, e.Type));
        });
        Headless.Run(3);
        ResetClock();
        SignIn();
    }

    protected override void Prepare() => BattleTest.MakeField();

    public override void Dispose()
    {
        Dq.RandomNumbers.Source = Random.Shared;
        Device.Store.Sign = _usualSign;
        KZ.UI.UIKZMgr.s_CanEnemyDamage = true;
        // The login to a server with an event has enabled the event's windows.
        G.EventButtonView = G.EventInfoPopup = G.EventAttend = G.PackagePopup = G.EventPackagePopup = G.LimitPackagePopup = false;
        Device.SocialAccount = new();
        s_server!.Dispose();
        base.Dispose();
    }

    static void Listen<TEvent>(Action<TEvent> listen) where TEvent : E.Event =>
        TestEvents.Listen(listen);

    static Account ServerAccount => s_server!.FindAccount(G.UserId)!;

    /// Changes the records of the game and the server without a request.
    static void OnBothSides(Action<T.Ud.Server> change)
    {
        foreach (var profile in (T.Ud.Server[])[UserData.ServerValue, ServerAccount.Profile]) change(profile);
        s_server!.AddOrReplaceAccount(ServerAccount);
    }

    internal void Begin()
    {
        CloseMessages();
        Api.Popup.CloseAll();
        Headless.Run(2, .1);
        Server.RemoveAllPacket();
        _connection.Sent.Clear();
        ClearMessages();
        OnBothSides(static profile =>
        {
            profile.AwakenGage = C.Game.MaxAwakenGage * 4 / 5;
            profile.SummonGage = C.Game.MaxSummonGage * 4 / 5;
        });
    }

    void ClearMessages()
    {
        _responses.Clear();
        _dialogs.Clear();
        Headless.Errors.Clear();
    }

    /// Closes all messages, which are shown one after the other.
    static void CloseMessages()
    {
        for (var i = 0; i < 10 && UI.G.TopWindow == E.WindowType.ConfirmWindow; i++)
        {
            Press("OK");
            Headless.Run(3, .1);
        }
        if (UI.G.TopWindow != E.WindowType.NotEnoughRubyWindow) return;
        Api.Popup.Close();
        Headless.Run(3, .1);
    }

    internal void Press(Row row)
    {
        CloseMessages();
        ClearMessages();
        ResetClock();
        var before = _connection.Sent.Count;
        _connection.Fault = row.IsOnce && _fault >= Fault.Refused ? Fault.None : _fault;
        row.Press();
        for (var i = 0; i < 100 && !_connection.Sent.Skip(before).Contains(row.Kind); i++) Headless.Run(1, .1);
        WaitForServer();
        _connection.Fault = Fault.None;
    }

    /// Presses while all responses are lost, and logs in again. The first login gets no response, either.
    internal void PressAndLeave(Row row)
    {
        ResetClock();
        _connection.IsDown = true;
        row.Press();
        for (var i = 0; i < 50 && !_connection.Sent.Contains(row.Kind); i++) Headless.Run(1, .1);
        Headless.Run(3, .1);
        Server.RemoveAllPacket();
        var login = GameManager.Instance.Start(GameManager.Login());
        for (var i = 0; i < 50 && _connection.Sent[^1] != P.Packet.Login; i++) Headless.Run(1, .1);
        login.Stop();
        _connection.IsDown = false;
        UserData.BackUpNow!();
        SignIn();
    }

    internal void SignIn()
    {
        Server.RemoveAllPacket();
        Api.Popup.CloseAll();
        Headless.Run(3, .1);
        var login = GameManager.Instance.Start(GameManager.Login());
        for (var i = 0; i < 100 && !login.Done; i++)
        {
            Headless.Run(1, .1);
            // A later row enters the name.
            if (UI.G.TopWindow == E.WindowType.NickNameWindow) Api.Process.SendSignal("ChangeNickName");
        }
        Xunit.Assert.True(login.Done && G.IsLoginSuccess);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Post(E.ReadyToPlay.GetFromPool());
        WaitForServer();
        UserData.BackUpNow!();
    }

    /// Before the press, a late response to another request opens a window with its own subject.
    static void Interrupt(bool hideOthers)
    {
        Headless.Run(12);
        Server.Request(P.Packet.RaidInfo, Dialog.None, static () => P.RaidInfo.Req.GetFromPool(), _ =>
        {
            UI.G.Subject = default;
            Api.Popup.Open(E.WindowType.InventoryWindow, hideOthers);
        });
        RunUntil(static () => UI.G.TopWindow == E.WindowType.InventoryWindow);
        Headless.Run(12);
        Api.Popup.Close();
        Headless.Run(12);
    }

    static void RunUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 100 && !isDone(); i++) Headless.Run(1, .1);
        Xunit.Assert.True(isDone());
    }

    /// Sets the clock to the same time for each row, so that the saves can be compared.
    static void ResetClock()
    {
        var began = Clock.UtcNow;
        Dq.UtcClock.Source = () => s_startTime + (Clock.UtcNow - began);
        G.LastSendUseMsgPacket = default;
    }

    internal bool HasSucceeded => _responses.Count > 0 && _responses[^1].EndsWith(" Success", StringComparison.Ordinal);

    /// True if an error was shown. These two requests show it in their windows, all others in one message.
    internal bool HasShownError(Row row)
    {
        if (row.Kind is P.Packet.UseCoupon or P.Packet.ChangeNickName)
            return Words.Contains($"{Say(T.Lang.UI.AlertMessage.알_수_없는_오류가_발생했습니다)}");
        var errors = _dialogs.Count(static dialog => dialog != Dialog.RetryConnecting);
        if (UI.G.TopWindow == E.WindowType.NotEnoughRubyWindow) errors++;
        return errors == 1;
    }

    public override string ToString() => $"(responses: {string.Join(", ", _responses)}; dialogs: {string.Join(", ", _dialogs)})";

    /// Returns a copy of the game's save.
    internal static Records.Record[] Save() => [.. ServerAccount.Records.Select(static record =>
    {
        var copy = (Records.Record)Activator.CreateInstance(record.GetType())!;
        copy.Assign(T.DqData.Get(record.GetKind())!, T.Dq.AssignPolicy.Full);
        return copy;
    })];

    /// Returns what the server's records contain, and the game's save does not.
    internal static string[] Missing() => Differences(ServerAccount.Records, s_clientFields);

    /// Returns the fields in which the game's save differs from these records. Names in "except" may leave out the number at their end.
    internal static string[] Differences(Records.Record[] expected, HashSet<string> except)
    {
        List<string> text = [];
        foreach (var record in expected)
        {
            var live = (Records.Record)T.DqData.Get(record.GetKind())!;
            var ours = live.GetChangeDatas(record);
            foreach (var (name, value) in record.GetChangeDatas(live))
            {
                if (s_counted.Contains(name) || except.Contains(name) || except.Contains(name.TrimEnd(s_digits))) continue;
                var own = ours[name]?.ToJsonString();
                var other = value?.ToJsonString();
                if (!IsSame(own, other)) text.Add($"{record.GetKind()}.{name}: {own}, not {other}");
            }
        }
        return [.. text];
    }

    static readonly char[] s_digits = [.. "0123456789"];

    /// Counts of kills and levels, which only the client changes.
    static readonly string[] s_counted =
    [
        $"ChallengeMissionCount{(int)Kills}", $"MissionCount{(int)T.Achievement.MissionType.일반_몬스터_처치}",
        $"AchievementCount{(int)T.Achievement.AchievementType.일반_몬스터_처치}",
        $"EventAchievementCount{Dq.Ask.Achievement.GetEventAchievementIndex(Task)}",
    ];

    /// Times may differ by some seconds, because repeated requests take longer.
    static bool IsSame(string? one, string? other)
    {
        if (one == other) return true;
        if (!DateTime.TryParse(one?.Trim('"'), out var first) || !DateTime.TryParse(other?.Trim('"'), out var second)) return false;
        return Math.Abs((first - second).TotalSeconds) < 60;
    }
}
