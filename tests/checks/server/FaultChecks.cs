/*
 * Tests the local server under faults: repeated and damaged requests, lost or damaged databases,
 * restarts, wrong clocks and killed processes. Most tests log in, clear a stage and then check
 * that the stage number is still right after the fault, so stage 2 means that the first clear was
 * kept. Restarts dispose Host before they create the next one on the same Folder, because only one
 * server can hold the accounts. The last tests run the server as a process of its own through
 * ServerProcess, to kill it or to read its error output.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using LocalServer;
using Xunit;
using static T.Server.Err;

namespace Checks;

/// Repeated requests, damaged data, restarts and wrong clocks. Nothing may be lost or paid twice.
public class FaultChecks : ServerTest
{
    [Fact]
    public void A_repeated_request_gets_the_same_response_and_has_no_second_effect()
    {
        Login();
        Clear(1);
        // Sends the request of Clear(1) once more with its old number. The server recognizes it
        // and returns stage 2 again instead of going on.
        var again = SendUnchanged<P.StageChange_v2.Res>(P.StageChange_v2.gReq);
        Assert.Equal((Success, 2, 2), (again.Result, again.MapCurrentStage, Me.Map.CurrentStage));
        // The balance may change before a request is repeated. A new request has a new number.
        P.StageChange_v2.gReq.CurrentRuby = 7;
        Assert.Equal(2, SendUnchanged<P.StageChange_v2.Res>(P.StageChange_v2.gReq).MapCurrentStage);
        Assert.Equal(3, Clear(2).MapCurrentStage);
        // A request for an earlier stage only returns the current one.
        Assert.Equal(3, Clear(1).MapCurrentStage);
    }

    [Fact]
    public void Outdated_balances_from_a_second_device_are_corrected()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        // The balances are wrong on purpose: the account has 1,000,000 of each. The server must
        // subtract the price from its own number, not from 150, and must not take over the 0 and
        // the 3.
        var req = P.ResetCoolDownSkill.Req.GetFromPool((T.Master.SkillKind)1);
        req.UserId = User;
        req.Token = Token;
        req.PacketOrder = ++Order;
        req.CurrentRuby = 150;
        req.CurrentVenus = 0;
        req.CurrentFruit = 3;
        Assert.Equal(1_000_000 - C.Master.SkillEachResetPrice, SendUnchanged<P.ResetCoolDownSkill.Res>(req).CurrentFreeRuby);
        Assert.Equal((1_000_000, 1_000_000), (Me.Storage.Venus, Me.Storage.Fruit));
    }

    [Fact]
    public void A_refused_request_changes_nothing()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        // Fills the mailbox, so that there is no room for the purchase.
        for (var i = 0; i < 50; i++) Dq.Ask.Msg.Add(Me.Post, T.Server.Msg.루비, T.Server.MsgPurpose.구입, T.Server.MsgExprirationKind.Year1, 1);
        // Stores the full mailbox before the request, so that the text taken next is the state the
        // server starts from.
        Host.Server.AddOrReplaceAccount(Me);
        var before = Dq.Json.ToJson(Me);
        var response = Send<P.BuyMiniGameItem.Res>(P.BuyMiniGameItem.Req.GetFromPool(C.MiniGame.StoreList[^1], 2));
        // The response must not contain any records either, otherwise the game would take over a
        // purchase that did not happen.
        Assert.Equal((NotEnoughUserMsgBox, null, null), (response.Result, response.ServerUd, response.PostUd));
        Assert.Equal(before, Dq.Json.ToJson(Me));
    }

    [Fact]
    public void Requests_with_a_wrong_token_or_id_are_refused()
    {
        Login();
        var token = Token;
        Token = "guess";
        // The errors differ by cause: a wrong token for a known player, a wrong token at login, an
        // unknown player, an id that is not a valid one, and finally an address without a request,
        // which is a plain 404.
        Assert.Equal(InValidUserIdOrToken, Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        Assert.Equal(InvalidGoogleAccessToken, Login("guess").Result);
        // The server may have lost the account. This error does not sign the player out.
        User = "GU_nobody";
        Token = token;
        Assert.Equal(CantConnentToServer, Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        User = "../accounts";
        Token = token;
        Assert.Equal(InvalidReqValue, Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        Assert.Equal(404, Post("Nothing", []).Status);
    }

    [Fact]
    public async Task Requests_from_web_pages_are_refused()
    {
        // Browsers add an Origin header to a POST from a page of another site. The server takes it
        // as the sign of a web page and answers as if the address did not exist.
        using var browser = new HttpClient { DefaultRequestHeaders = { { "Origin", "http://page.example" } } };
        using var response = await browser.PostAsync($"{Address}VersionCheck", new StringContent("{}"));
        Assert.Equal(404, (int)response.StatusCode);
    }

    [Fact]
    public void The_number_of_new_guests_per_minute_is_limited()
    {
        // Each login uses an id that is not yet known, so each would create an account. The lower
        // limit of 1 makes sure that guests are not refused altogether.
        var results = Enumerable.Range(0, 100).Select(i =>
        {
            User = $"GU_invented{i}";
            return Login().Result;
        }).ToList();
        Assert.InRange(results.Count(static result => result == Success), 1, 20);
    }

    [Fact]
    public void Damaged_requests_are_refused_and_change_nothing()
    {
        Login();
        Clear(1);
        var req = P.StageChange_v2.gReq;
        // A new number is needed, because with the old one an accepted copy would only count as a
        // repetition and the test would not notice it.
        req.PacketOrder = ++Order;
        req.CurrentStage = 2;
        var original = Server.MakeData(req, true);
        var before = Dq.Json.ToJson(Me);
        var countByStatus = new int[600];
        Parallel.For(0, 10_000, new() { MaxDegreeOfParallelism = 8 }, i =>
        {
            // The seed is the loop's number, so each damaged body is the same in every run,
            // whatever the order of the threads.
            var random = new Random(i);
            var body = (byte[])original.Clone();
            // A quarter of the bodies is cut off, a quarter consists of random bytes, and in the
            // other half three bytes behind the first quarter are replaced by printable
            // characters.
            if (i % 4 == 0) body = body[..random.Next(body.Length)];
            else if (i % 4 == 1) random.NextBytes(body);
            else
                for (var k = 0; k < 3; k++) body[random.Next(body.Length / 4, body.Length)] = (byte)random.Next(32, 127);
            // A body that still has the same text is a valid request and would clear the stage, so
            // it is not sent. The counts are shared by eight threads, hence Interlocked.
            if (!HaveSameText(body, original)) Interlocked.Increment(ref countByStatus[Post("StageChange_v2", body).Status]);
        });
        Assert.Equal(before, Dq.Json.ToJson(Me));
        // Up to 1000 bodies may be missing here, because the unchanged ones were not sent. No
        // damage may cause an internal error, 500.
        Assert.InRange(countByStatus[400], 9_000, 10_000);
        Assert.Equal(0, countByStatus[500]);
        // Shows that the server still works and that stage 2 was not cleared by one of the damaged
        // requests.
        Assert.Equal(Success, Clear(2).Result);
    }

    /// True if both bodies contain the same text. Some bits of compressed data have no meaning.
    static bool HaveSameText(byte[] body, byte[] original)
    {
        // Damaged bodies usually cannot be unpacked. The exception means that the text differs.
        try
        {
            return Unpack(body).SequenceEqual(Unpack(original));
        }
        catch
        {
            return false;
        }

        // Undoes the packing of a request: the JSON has a field with compressed bytes, and these
        // contain the text.
        static byte[] Unpack(byte[] packed) =>
            KZ.Compress.Act.Decompress(Dq.Json.ToObject<T.Packet.PacketText>(System.Text.Encoding.UTF8.GetString(packed)).Bytes!);
    }

    /// SQLite itself accepts the last three: a read-only format, a later format, and a damaged column name.
    [Theory]
    [InlineData("lost"), InlineData("empty"), InlineData("one character"), InlineData("text")]
    [InlineData("bit", 18), InlineData("bit", 47), InlineData("bit", null)]
    public void A_backup_copy_replaces_a_lost_or_damaged_database(string damage, int? place = null)
    {
        // Creates a copy without accounts and with a date in the future, as if the clock had been wrong. It must not be used.
        new Host(Path.Combine(Folder, "early"), new()).Dispose();
        File.Move(Path.Combine(Folder, "early", "accounts.db"), Path.Combine(Folder, "accounts-20991231.db"));
        Login();
        Clear(1);
        // After this restart the folder has a copy of the accounts in which the guest is at stage
        // 2. The login at the end can only return 2 if that copy was used, and not the empty one
        // with the later date.
        Host.Dispose();
        Host = new(Folder, new());
        Host.Dispose();
        // The database and its copies may be read and written by their owner only.
        Assert.All(Directory.GetFiles(Folder, "accounts*"), static file =>
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
        var file = Path.Combine(Folder, "accounts.db");
        var content = File.ReadAllBytes(file);
        // Flips one bit. Without a place this turns the n of newId into an f, so the column is
        // called fewId. The other kinds of damage do not use the changed content.
        content[place ?? content.AsSpan().IndexOf("newId TEXT"u8)] ^= 8;
        if (damage == "lost") File.Delete(file);
        else File.WriteAllBytes(file, damage switch { "empty" => [], "one character" => [120], "text" => new byte[20_000], _ => content });
        Host = new(Folder, new());
        Assert.Equal(2, Login().CurrentStage);
        // A damaged database is kept under another name. If the file is lost or empty, there is
        // nothing to keep.
        Assert.Equal(damage is not ("lost" or "empty"), File.Exists($"{file}.damaged"));
        // IsRestoredFromBackup is true until the game's own save has updated the account.
        Assert.True(Host.IsRestoredFromBackup);
        Host.UpdateFromSave(Array.ConvertAll(Me.Records, static record => Dq.Json.ToDiskJson(record)), "");
        Assert.False(Host.IsRestoredFromBackup);
    }

    /// If IsRestoredFromBackup is true, the game tells the player that a backup copy was restored.
    [Fact]
    public void IsRestoredFromBackup_is_false_if_no_copy_is_readable()
    {
        // The only copy left has no readable content, so the server starts without restoring
        // anything and must not report a restored copy.
        Host.Dispose();
        File.Delete(Path.Combine(Folder, "accounts.db"));
        File.WriteAllText(Path.Combine(Folder, "accounts-20261224.db"), "text");
        Host = new(Folder, new());
        Assert.False(Host.IsRestoredFromBackup);
    }

    [Fact]
    public void A_server_that_starts_while_another_ends_opens_its_accounts()
    {
        Login();
        Clear(1);
        Host? later = null;
        // The second server starts on its own thread, because its constructor has to wait until
        // the first one has released the accounts.
        var next = new Thread(() => later = new(Folder, new()));
        next.Start();
        // Gives the second server time to begin waiting before the first one ends.
        Thread.Sleep(300);
        // The other server makes today's copy in the meantime.
        File.WriteAllText(Path.Combine(Folder, $"accounts-{DateTime.UtcNow:yyyyMMdd}.db"), "its copy");
        Host.Dispose();
        // later is assigned on the other thread, so it may only be read after Join.
        next.Join();
        Host = later!;
        // Stage 2 without a .damaged file shows that the second server opened the real database.
        // It neither took the locked file for a damaged one nor used the unreadable copy.
        Assert.Equal((2, false), (Login().CurrentStage, File.Exists(Path.Combine(Folder, "accounts.db.damaged"))));
    }

    /// A single changed character can result in another valid value, which only the checksum detects.
    [Fact]
    public void Only_a_damaged_account_is_restored_from_the_copy()
    {
        Login();
        Clear(1);
        AddAccount(Gallery.Accounts.WithEverything());
        var friend = User;
        // The restart leaves a copy with the guest at stage 2 and the friend with the full amount
        // of Venus. The changes after it, stage 3 and Venus 7, are only in the database.
        Host.Dispose();
        Host = new(Folder, new());
        User = Guest;
        Token = C.Game.GuestToken;
        Login();
        Clear(2);
        Host.Server.FindAccount(friend)!.Storage.Venus = 7;
        Host.Server.AddOrReplaceAccount(Host.Server.FindAccount(friend)!);
        // Replaces character 3001 of the guest's text by the one with the next code, for example a
        // 4 by a 5. SQLite counts characters from 1, so the three parts join without a gap.
        Host.Server.Database.Run(
            "UPDATE account SET text = substr(text, 1, 3000) || char(unicode(substr(text, 3001)) + 1) || substr(text, 3002) WHERE id = $1",
            Guest);
        Host.Dispose();
        Host = new(Folder, new());
        // The guest falls back to stage 2 from the copy. The friend keeps 7, because an undamaged
        // account must not lose newer changes.
        Assert.Equal((2, 7), (Login().CurrentStage, Host.Server.FindAccount(friend)!.Storage.Venus));
    }

    /// Older versions stored plain or compressed text. Accounts are written as plain text, which all versions can read.
    [Theory, InlineData(false), InlineData(true)]
    public void Accounts_of_older_versions_can_be_read(bool isPacked)
    {
        var text = $$"""
            {
              "Profile": { "UserId": "{{Guest}}", "AccessToken": "old", "LastestUpdateTime": "2026-12-24T06:04:05.225506Z" },
              "Map": { "UserId": "{{Guest}}", "CurrentStage": 156 },
              "Record": { "DestoryEnemy": 1540 },
              "Unheard": { "UpdateMagicStone": { "Order": 67424, "Gold": 1382, "Deeds": null, "Rubies": 0, "Item": 0 } },
              "Results": { "Raid": [{ "Season": 1, "Damage": 5 }] },
              "HasNewMail": false
            }
            """;
        // Writes the row directly, because the server itself would store the text in its present
        // form. The token in the text is the one that the login below uses.
        Host.Server.Database.Run(
            "INSERT INTO account VALUES ($1, $2)", Guest, isPacked ? KZ.Compress.Act.Compress(Encoding.UTF8.GetBytes(text)) : text);
        Assert.Equal((156, 5L), (Login("old").CurrentStage, Me.Results["Raid"].Single().Damage));
        Clear(156);
        // json_extract needs plain JSON, so reading 157 with it also proves that a compressed
        // account was written back as plain text.
        Assert.Equal(
            [157],
            Host.Server.Database.Read("SELECT json_extract(text, '$.Map.CurrentStage') FROM account", static row => row.GetInt32(0)));
    }

    [Fact]
    public void Login_reports_an_interrupted_raid_once()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        // The raid is started but never finished. The first login reports it and clears the mark,
        // so the second does not.
        Send<P.StartRaid_v2.Res>(P.StartRaid_v2.Req.GetFromPool(T.Server.RaidType.SeasonRaid, 1));
        Assert.Equal((true, false), (Login(Token).IsRaidOver, Login(Token).IsRaidOver));
    }

    /// The save is older after a lost response, and newer after the database was restored. The clock may have been set back.
    [Fact]
    public void The_newer_of_save_and_account_is_kept()
    {
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        Login();
        Clear(1);
        var account = Me.Write();
        var save = Save();
        // From here on, newer progress has an older time. If the server compared times, it would
        // choose the wrong side in both of the following steps.
        Dq.UtcClock.Source = static () => DateTime.UtcNow.AddDays(-3);
        Clear(2);
        var newer = Save();
        // The save with stage 2 must not replace the account with stage 3, although its time is
        // later.
        Host.UpdateFromSave(save, "");
        Assert.Equal(3, Me.Map.CurrentStage);
        // Now the other way round: the account is put back to stage 2, and the save with stage 3
        // must win.
        Host.Server.AddOrReplaceAccount(Account.Read(account)!);
        Host.UpdateFromSave(newer, "");
        Assert.Equal(3, Me.Map.CurrentStage);

        string[] Save() => Array.ConvertAll(Me.Records, static record => Dq.Json.ToDiskJson(record));
    }

    /// <summary>
    /// The backup contains 100 beaten enemies. A game that reports fewer, 99, has lost records and
    /// gets the backup with level 9 back. With 100 nothing is missing, and the response contains no
    /// records.
    /// </summary>
    [Theory, InlineData(99, true), InlineData(100, false)]
    public void Login_restores_a_save_with_missing_records(int beaten, bool isLost)
    {
        Login();
        Send<P.GameBackUp.Res>(P.GameBackUp.Req.GetFromPool(new() { DestoryEnemy = 100 }, [], new() { ["Level"] = 9 }, [], [], [], []));
        var req = P.Login.Req.GetFromPool(Token, false, 0, 1, 1, 0, T.Server.MiniGame.Mine, "device", T.Server.LoginPlatform.Android, "");
        req.BeatenEnemies = beaten;
        var response = Send<P.Login.Res>(req);
        Assert.Equal(
            (isLost ? 9 : null, isLost ? 100 : null),
            ((int?)response.AllUd?.Master?.Level, (int?)response.UserRecord?.DestoryEnemy));
    }

    /// The account may come from a version with more stages and other requests.
    [Fact]
    public void An_account_beyond_the_last_stage_continues_at_the_last_stage()
    {
        var me = Gallery.Accounts.WithEverything();
        me.Map.CurrentStage = C.Map.MaxStage + 1000;
        me.Unheard["UnknownRequest"] = new(1, 5, null);
        AddAccount(me);
        // The restart makes the server read the account from the database, as it would after a
        // change of version.
        Host.Dispose();
        Host = new(Folder, new());
        Assert.Equal((Success, C.Map.MaxStage), (Login(Token).Result, Me.Map.CurrentStage));
        // Clearing the last stage succeeds but does not lead beyond it.
        Assert.Equal(C.Map.MaxStage, Clear(C.Map.MaxStage).MapCurrentStage);
    }

    [Fact]
    public void A_second_server_cannot_open_the_same_accounts()
    {
        Login();
        // Host is still open on this folder. The message has to say that a server is running, as
        // the accounts themselves are fine.
        Assert.Contains("running", Assert.Throws<IOException>(() => new Host(Folder, new())).Message);
    }

    /// Otherwise Ctrl+C would not end a program that contains the server.
    [Fact]
    public void The_server_does_not_catch_signals()
    {
        Host.Dispose();
        var isCaught = true;
        using var called = new ManualResetEventSlim();
        // The last handler to be registered is called first.
        using var handler = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal =>
        {
            (isCaught, signal.Cancel) = (signal.Cancel, true);
            called.Set();
        });
        // The server must start after the handler above was registered, otherwise the order of the
        // calls would be the wrong way round.
        Host = new(Folder, new());
        Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"])!.WaitForExit();
        // The signal arrives on another thread, so the test waits for it. Without a call within 20
        // seconds it fails here.
        Assert.True(called.Wait(TimeSpan.FromSeconds(20)));
        Assert.False(isCaught);
    }

    /// Runs the server in a separate process.
    [Fact]
    public void A_killed_server_has_stored_every_request_with_a_response()
    {
        // The server process needs the same folder, and could not open it while Host is in use.
        Host.Dispose();
        // The server process uses the machine's clock, and refuses logins with another time.
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        using (var first = new ServerProcess(Folder))
        {
            // Requests go to Address, so from here on Login and Clear reach the process and not
            // the server within the tests.
            Address = first.Address;
            Login();
            for (var stage = 1; stage <= 6; stage++) Assert.Equal(stage + 1, Clear(stage).MapCurrentStage);
            // The process gets no chance to store anything at its end. What the second server
            // finds must have been written before each response was sent.
            first.Kill();
        }
        using var second = new ServerProcess(Folder);
        Address = second.Address;
        var login = Login();
        // Six cleared stages lead to stage 7. The guardian won from the boss of stage 5 must be
        // there too, so more than the stage number was stored.
        Assert.Equal((7, true), (login.CurrentStage, login.AllUd!.Guardians!.GetIsOpen((int)Bosses.Of(Profile, 5))));
        Assert.Equal(0, second.Stop());
    }

    [Theory]
    [InlineData("Unknown option: --foo.", "--foo")]
    [InlineData("--port needs a value.", "--port")]
    [InlineData("Invalid value for --port: \"99999\".", "--port", "99999")]
    [InlineData("Invalid value for --data: \"\".", "--port", "0", "--data", "")]
    [InlineData("--port is given twice.", "--port", "0", "--port", "1")]
    public void The_error_for_an_invalid_option_contains_its_name(string error, params string[] options)
    {
        // ReadToEnd below returns when the error output is closed, so the test also depends on the
        // server ending after the error. The valid port 0 in the later rows makes the error come
        // from the option that follows it.
        var start = new ProcessStartInfo("dotnet", [ServerProcess.Program, .. options]) { RedirectStandardError = true };
        using var server = Process.Start(start)!;
        Assert.StartsWith(error, server.StandardError.ReadToEnd());
    }

    /// <summary>
    /// Runs the server program on a free port, and ends it hard with Kill or in an orderly way with
    /// Stop. Each test that uses it must release the folder first.
    /// </summary>
    sealed class ServerProcess : IDisposable
    {
        internal static readonly string Program = Path.Combine(AppContext.BaseDirectory, "WandlightServer.dll");

        readonly Process _process;

        internal ServerProcess(string folder)
        {
            var start = new ProcessStartInfo("dotnet", [Program, "--port", "0", "--data", folder]) { RedirectStandardOutput = true };
            _process = Process.Start(start)!;
            // The first line the server prints is its address. Waiting for it also makes sure that
            // the server has started before a request is sent.
            Address = _process.StandardOutput.ReadLine()!;
        }

        internal string Address { get; }

        internal void Kill()
        {
            _process.Kill();
            // The next server needs the same files, so the process must really have ended before
            // this returns.
            _process.WaitForExit();
        }

        /// Sends SIGTERM, and returns the exit code.
        internal int Stop()
        {
            Process.Start("kill", ["-TERM", $"{_process.Id}"])!.WaitForExit();
            _process.WaitForExit();
            return _process.ExitCode;
        }

        public void Dispose()
        {
            // After Kill or Stop there is nothing left to end. If a test fails before them, the
            // process is ended here and does not stay behind.
            if (!_process.HasExited) Kill();
            _process.Dispose();
        }
    }
}
