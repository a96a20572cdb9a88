using System.Diagnostics;
using System.Text;
using LocalServer;
using Xunit;
using static T.Server.Err;

namespace Checks;

/// Whatever happens between the two, nothing is lost and nothing is paid twice.
public class FaultChecks : Caller
{
    [Fact]
    public void Whoever_asks_again_hears_the_same_and_nothing_happens_twice()
    {
        Login();
        Clear(1);
        var again = Send<P.StageChange_v2.Res>(P.StageChange_v2.gReq);
        Assert.Equal((Success, 2, 2), (again.Result, again.MapCurrentStage, Me.Map.CurrentStage));
        // His balance may have changed meanwhile; a new question has a new number.
        P.StageChange_v2.gReq.CurrentRuby = 7;
        Assert.Equal(2, Send<P.StageChange_v2.Res>(P.StageChange_v2.gReq).MapCurrentStage);
        Assert.Equal(3, Clear(2).MapCurrentStage);
        // An old place only brings the true one back.
        Assert.Equal(3, Clear(1).MapCurrentStage);
    }

    /// The other one has not heard of it yet, and does with its next answer.
    [Fact]
    public void Whoever_plays_on_two_devices_keeps_what_either_has_won()
    {
        Know(Gallery.Accounts.Everything());
        var req = P.ResetCoolDownSkill.Req.GetFromPool((T.Master.SkillKind)1);
        req.UserId = User;
        req.Token = Token;
        req.PacketOrder = ++Order;
        req.CurrentRuby = 150;
        req.CurrentVenus = 0;
        req.CurrentFruit = 3;
        Assert.Equal(1_000_000 - C.Master.SkillEachResetPrice, Send<P.ResetCoolDownSkill.Res>(req).CurrentFreeRuby);
        Assert.Equal((1_000_000, 1_000_000), (Me.Storage.Venus, Me.Storage.Fruit));
    }

    [Fact]
    public void A_refused_question_changes_nothing()
    {
        Know(Gallery.Accounts.Everything());
        var before = Dq.Json.ToJson(Me);
        // The letter is there, the room for its prize is not.
        for (var i = 0; i < 50; i++) Dq.Ask.Msg.Add(Me.Post, T.Server.Msg.루비, T.Server.MsgPurpose.구입, T.Server.MsgExprirationKind.Year1, 1);
        Host.Server.Know(Me);
        before = Dq.Json.ToJson(Me);
        var answer = Ask<P.BuyMiniGameItem.Res>(P.BuyMiniGameItem.Req.GetFromPool(C.MiniGame.StoreList[^1], 2));
        Assert.Equal((NotEnoughUserMsgBox, null, null), (answer.Result, answer.ServerUd, answer.PostUd));
        Assert.Equal(before, Dq.Json.ToJson(Me));
    }

    [Fact]
    public void Only_the_player_himself_is_heard()
    {
        Login();
        var token = Token;
        Token = "guess";
        Assert.Equal(InValidUserIdOrToken, Ask<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        Assert.Equal(InvalidGoogleAccessToken, Login("guess").Result);
        // Whom the server does not know may be somebody whom it has lost: his save must live.
        User = "GU_nobody";
        Token = token;
        Assert.Equal(CantConnentToServer, Ask<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        User = "../accounts";
        Token = token;
        Assert.Equal(InvalidReqValue, Ask<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool()).Result);
        Assert.Equal(404, Post("Nothing", []).Status);
    }

    [Fact]
    public async Task No_web_page_is_heard()
    {
        using var browser = new HttpClient { DefaultRequestHeaders = { { "Origin", "http://page.example" } } };
        using var answer = await browser.PostAsync($"{Address}VersionCheck", new StringContent("{}"));
        Assert.Equal(404, (int)answer.StatusCode);
    }

    [Fact]
    public void A_flood_of_invented_guests_ends_soon()
    {
        var answers = Enumerable.Range(0, 100).Select(i =>
        {
            User = $"GU_invented{i}";
            return Login().Result;
        }).ToList();
        Assert.InRange(answers.Count(static answer => answer == Success), 1, 20);
    }

    [Fact]
    public void Damaged_questions_are_none()
    {
        Login();
        Clear(1);
        var req = P.StageChange_v2.gReq;
        req.PacketOrder = ++Order;
        req.CurrentStage = 2;
        var whole = Server.MakeData(req, true);
        var before = Dq.Json.ToJson(Me);
        var answers = new int[600];
        Parallel.For(0, 10_000, new() { MaxDegreeOfParallelism = 8 }, i =>
        {
            var luck = new Random(i);
            var body = (byte[])whole.Clone();
            if (i % 4 == 0) body = body[..luck.Next(body.Length)];
            else if (i % 4 == 1) luck.NextBytes(body);
            else
                for (var k = 0; k < 3; k++) body[luck.Next(body.Length / 4, body.Length)] = (byte)luck.Next(32, 127);
            if (!SaysTheSame(body, whole)) Interlocked.Increment(ref answers[Post("StageChange_v2", body).Status]);
        });
        Assert.Equal(before, Dq.Json.ToJson(Me));
        Assert.InRange(answers[400], 9_000, 10_000);
        Assert.Equal(0, answers[500]);
        Assert.Equal(Success, Clear(2).Result);
    }

    /// Some bits of a packed text mean nothing.
    static bool SaysTheSame(byte[] body, byte[] whole)
    {
        try
        {
            return Unpack(body).SequenceEqual(Unpack(whole));
        }
        catch
        {
            return false;
        }

        static byte[] Unpack(byte[] packed) =>
            KZ.Compress.Act.Decompress(Dq.Json.ToObject<T.Packet.PacketText>(System.Text.Encoding.UTF8.GetString(packed)).Bytes!);
    }

    /// The last three are whole to SQLite: it cannot write, does not know the format, or misses a column.
    [Theory]
    [InlineData("lost"), InlineData("empty"), InlineData("a letter"), InlineData("letters")]
    [InlineData("bit", 18), InlineData("bit", 47), InlineData("bit", null)]
    public void The_last_good_copy_takes_the_place_of_a_lost_or_damaged_file(string damage, int? place = null)
    {
        // The clock was ahead once, before there was anything to copy.
        new Host(Path.Combine(Folder, "early"), new()).Dispose();
        File.Move(Path.Combine(Folder, "early", "accounts.db"), Path.Combine(Folder, "accounts-20991231.db"));
        Login();
        Clear(1);
        Host.Dispose();
        Host = new(Folder, new());
        Host.Dispose();
        Assert.All(Directory.GetFiles(Folder, "accounts*"), static file =>
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
        var file = Path.Combine(Folder, "accounts.db");
        var content = File.ReadAllBytes(file);
        content[place ?? content.AsSpan().IndexOf("newId TEXT"u8)] ^= 8;
        if (damage == "lost") File.Delete(file);
        else File.WriteAllBytes(file, damage switch { "empty" => [], "a letter" => [120], "letters" => new byte[20_000], _ => content });
        Host = new(Folder, new());
        Assert.Equal(2, Login().CurrentStage);
        Assert.Equal(damage is not ("lost" or "empty"), File.Exists($"{file}.damaged"));
        // The game's own save would know more.
        Assert.True(Host.IsCopy);
        Host.Meet(Array.ConvertAll(Me.Records, static record => Dq.Json.ToSavedJson(record)), "");
        Assert.False(Host.IsCopy);
    }

    /// He begins anew, and would look for what was his.
    [Fact]
    public void Whose_copies_cannot_be_read_either_does_not_go_on_from_one()
    {
        Host.Dispose();
        File.Delete(Path.Combine(Folder, "accounts.db"));
        File.WriteAllText(Path.Combine(Folder, "accounts-20261224.db"), "letters");
        Host = new(Folder, new());
        Assert.False(Host.IsCopy);
    }

    [Fact]
    public void Who_starts_while_another_game_ends_finds_its_accounts()
    {
        Login();
        Clear(1);
        Host? later = null;
        var next = new Thread(() => later = new(Folder, new()));
        next.Start();
        Thread.Sleep(300);
        // It was the first one of the day.
        File.WriteAllText(Path.Combine(Folder, $"accounts-{DateTime.UtcNow:yyyyMMdd}.db"), "its copy");
        Host.Dispose();
        next.Join();
        Host = later!;
        Assert.Equal((2, false), (Login().CurrentStage, File.Exists(Path.Combine(Folder, "accounts.db.damaged"))));
    }

    /// One wrong letter makes another number, or a value that nobody finds.
    [Fact]
    public void Only_the_damaged_account_comes_from_the_copy()
    {
        Login();
        Clear(1);
        Know(Gallery.Accounts.Everything());
        var friend = User;
        Host.Dispose();
        Host = new(Folder, new());
        User = Guest;
        Token = C.Game.GuestToken;
        Login();
        Clear(2);
        Host.Server.Find(friend)!.Storage.Venus = 7;
        Host.Server.Know(Host.Server.Find(friend)!);
        Host.Server.Database.Run(
            "UPDATE account SET text = substr(text, 1, 3000) || char(unicode(substr(text, 3001)) + 1) || substr(text, 3002) WHERE id = $1",
            Guest);
        Host.Dispose();
        Host = new(Folder, new());
        Assert.Equal((2, 7), (Login().CurrentStage, Host.Server.Find(friend)!.Storage.Venus));
    }

    /// As the first versions wrote it, and as one of them packed it. What is written now is plain text again, which all of them can read.
    [Theory, InlineData(false), InlineData(true)]
    public void Accounts_of_older_versions_go_on(bool isPacked)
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
        Host.Server.Database.Run(
            "INSERT INTO account VALUES ($1, $2)", Guest, isPacked ? KZ.Compress.Act.Compress(Encoding.UTF8.GetBytes(text)) : text);
        Assert.Equal((156, 5L), (Login("old").CurrentStage, Me.Results["Raid"].Single().Damage));
        Clear(156);
        Assert.Equal(
            [157],
            Host.Server.Database.Read("SELECT json_extract(text, '$.Map.CurrentStage') FROM account", static row => row.GetInt32(0)));
    }

    [Fact]
    public void Who_ends_the_game_in_a_raid_hears_of_it_once()
    {
        Know(Gallery.Accounts.Everything());
        Ask<P.StartRaid_v2.Res>(P.StartRaid_v2.Req.GetFromPool(T.Server.RaidType.SeasonRaid, 1));
        Assert.Equal((true, false), (Login(Token).IsRaidOver, Login(Token).IsRaidOver));
    }

    /// The save is older after a lost answer, and newer if the accounts were lost or put back. Clocks may be wrong.
    [Fact]
    public void The_newer_one_of_save_and_account_counts()
    {
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        Login();
        Clear(1);
        var account = Me.Write();
        var save = Save();
        Dq.UtcClock.Source = static () => DateTime.UtcNow.AddDays(-3);
        Clear(2);
        var newer = Save();
        Host.Meet(save, "");
        Assert.Equal(3, Me.Map.CurrentStage);
        Host.Server.Know(Account.Read(account)!);
        Host.Meet(newer, "");
        Assert.Equal(3, Me.Map.CurrentStage);

        string[] Save() => Array.ConvertAll(Me.Records, static record => Dq.Json.ToSavedJson(record));
    }

    [Theory, InlineData(99, true), InlineData(100, false)]
    public void Whoever_has_lost_a_part_of_his_save_gets_all_of_it(int beaten, bool isLost)
    {
        Login();
        Ask<P.GameBackUp.Res>(P.GameBackUp.Req.GetFromPool(new() { DestoryEnemy = 100 }, [], new() { ["Level"] = 9 }, [], [], [], []));
        var req = P.Login.Req.GetFromPool(Token, false, 0, 1, 1, 0, T.Server.MiniGame.Mine, "device", T.Server.LoginPlatform.Android, "");
        req.BeatenEnemies = beaten;
        var answer = Ask<P.Login.Res>(req);
        Assert.Equal((isLost ? 9 : null, isLost ? 100 : null), ((int?)answer.AllUd?.Master?.Level, (int?)answer.UserRecord?.DestoryEnemy));
    }

    /// Another version may have had more stages, and more to ask for.
    [Fact]
    public void Whoever_stands_behind_the_last_stage_goes_on_at_it()
    {
        var me = Gallery.Accounts.Everything();
        me.Map.CurrentStage = C.Map.MaxStage + 1000;
        me.Unheard["AskTomorrow"] = new(1, 5, null);
        Know(me);
        Host.Dispose();
        Host = new(Folder, new());
        Assert.Equal((Success, C.Map.MaxStage), (Login(Token).Result, Me.Map.CurrentStage));
        Assert.Equal(C.Map.MaxStage, Clear(C.Map.MaxStage).MapCurrentStage);
    }

    [Fact]
    public void Two_servers_never_share_their_accounts()
    {
        Login();
        Assert.Contains("running", Assert.Throws<IOException>(() => new Host(Folder, new())).Message);
    }

    /// The server as a program of its own.
    [Fact]
    public void A_killed_server_knows_whatever_it_has_answered()
    {
        Host.Dispose();
        // It has the machine's clock.
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        using (var first = new Alone(Folder))
        {
            Address = first.Address;
            Login();
            for (var stage = 1; stage <= 6; stage++) Assert.Equal(stage + 1, Clear(stage).MapCurrentStage);
            first.Kill();
        }
        using var second = new Alone(Folder);
        Address = second.Address;
        var login = Login();
        Assert.Equal((7, true), (login.CurrentStage, login.AllUd!.Guardians!.GetIsOpen((int)Bosses.Of(Profile, 5))));
        Assert.Equal(0, second.End());
    }

    [Theory, InlineData("--data", ""), InlineData("--port", "99999")]
    public void A_server_that_cannot_start_says_why(string option, string value)
    {
        using var server = Process.Start(new ProcessStartInfo("dotnet", [Alone.Program, option, value]) { RedirectStandardError = true })!;
        Assert.StartsWith($"{option} {value}: this is no option.", server.StandardError.ReadToEnd());
    }

    sealed class Alone : IDisposable
    {
        internal static readonly string Program = Path.Combine(AppContext.BaseDirectory, "WandlightServer.dll");

        readonly Process _process;

        internal Alone(string folder)
        {
            _process = Process.Start(new ProcessStartInfo("dotnet", [
                Program,
                "--port",
                "0",
                "--data",
                folder,
            ]) { RedirectStandardOutput = true })!;
            Address = _process.StandardOutput.ReadLine()!;
        }

        internal string Address { get; }

        internal void Kill()
        {
            _process.Kill();
            _process.WaitForExit();
        }

        /// As the system asks it to end.
        internal int End()
        {
            Process.Start("kill", ["-TERM", $"{_process.Id}"])!.WaitForExit();
            _process.WaitForExit();
            return _process.ExitCode;
        }

        public void Dispose()
        {
            if (!_process.HasExited) Kill();
            _process.Dispose();
        }
    }
}
