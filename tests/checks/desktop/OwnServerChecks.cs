using LocalServer;
using Wandlight;
using Xunit;

namespace Checks;

public class OwnServerChecks : Files.PlayerFolder
{
    /// Players who use a server together need names of their own. Whoever had the common one keeps it at home.
    [Theory, InlineData("FB_test-user", "test-user"), InlineData("FB_somebody", null)]
    public void Who_has_linked_his_account_finds_it_again(string known, string? name)
    {
        var usual = Device.Store.Sign;
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Gallery.Stock.ShowTables();
        try
        {
            using (var host = new Host(Folder, new())) host.Server.Know(Account.Create(known, T.Option.Country.KOR));
            new OwnServer().Dispose();
            Device.SocialAccount.SignIn(static _ => { });
            Headless.Run(1);
            Assert.Equal(name ?? Device.Id, Device.SocialAccount.Token);
        }
        finally
        {
            Device.Store.Sign = usual;
            Device.SocialAccount = new();
        }
    }
}
