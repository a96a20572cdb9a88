using LocalServer;
using Wandlight;
using Xunit;

namespace Checks;

public class OwnServerChecks : Files.DataFolderTest
{
    readonly Func<string, string, string> _usual = Device.Store.Sign;

    public OwnServerChecks()
    {
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Gallery.LoadedAssets.RestoreTables();
    }

    public override void Dispose()
    {
        Device.Store.Sign = _usual;
        Device.SocialAccount = new();
        base.Dispose();
    }

    /// Older versions used the id "test-user" for every social account. Now each device has its own, unless an account is linked to the old
    /// one.
    [Theory, InlineData("FB_test-user", "test-user"), InlineData("FB_somebody", null)]
    public void An_account_with_the_old_common_id_is_found_again(string known, string? name)
    {
        using (var host = new Host(Folder, new())) host.Server.AddOrReplaceAccount(Account.Create(known, T.Option.Country.KOR));
        new OwnServer().Dispose();
        Device.SocialAccount.SignIn(static _ => { });
        Headless.Run(1);
        Assert.Equal(name ?? Device.Id, Device.SocialAccount.Token);
    }

    [Theory, InlineData("http://"), InlineData("")]
    public void The_address_of_another_server_needs_only_host_and_port(string scheme)
    {
        const string variable = "WANDLIGHT_SERVER";
        using var host = new Host(Folder, new(), port: 0);
        Environment.SetEnvironmentVariable(variable, scheme + new Uri(host.Address).Authority);
        try
        {
            using var server = new OwnServer();
            // Signing waits until the address is set.
            Device.Store.Sign("", "");
            Assert.Equal(host.Address, C.DQServer.Url);
        }
        finally
        {
            Environment.SetEnvironmentVariable(variable, null);
        }
    }

    /// The game always sends the guest token of its first login.
    [Fact]
    public void The_local_server_accepts_any_guest_token()
    {
        File.WriteAllText(Path.Combine(Folder, "settings.json"), """{ "GuestToken": "expected" }""");
        using var server = new OwnServer();
        // Signing waits until the server runs.
        Device.Store.Sign("", "");
        var login = P.Login.Req.GetFromPool(
            "another", true, 0, 1, 1, 0, T.Server.MiniGame.Mine, "device", T.Server.LoginPlatform.Android, "");
        login.UserId = "GU_tester1";
        var request = Web.Post(Server.MakeUrl(login.Packet), Server.MakeData(login, true), 10_000);
        Assert.True(request.Wait(10_000));
        Assert.Equal(T.Server.Err.Success, Server.Read(login, request.Body)?.Result);
    }
}
