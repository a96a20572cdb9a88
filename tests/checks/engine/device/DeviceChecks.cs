/*
 * Checks the services that deal with the machine and its user: the device id, the language, the
 * browser, the store and the account. The store and the account answer when a frame runs, so their
 * tests make a call, run Headless and read the result after that.
 */
using System.Globalization;
using System.Text.Json;
using Engine.Services;
using Xunit;

namespace Checks.Files;

public class DeviceChecks : DataFolderTest
{
    [Fact]
    public void The_device_id_is_stored_in_the_data_folder()
    {
        var id = Device.Id;
        // The id must not depend on the preferences, so they are emptied before the restart. Only
        // the loss of the file "device" leads to a new id.
        Preferences.DeleteAll();
        Preferences.Flush();
        Restart();
        Assert.Equal(id, Device.Id);
        File.Delete(Path.Combine(Folder, "device"));
        Assert.NotEqual(id, Device.Id);
    }

    [Fact]
    public void The_device_id_stays_the_same_if_it_cannot_be_stored()
    {
        var usual = Folder;
        File.WriteAllText(Path.Combine(usual, "file"), "");
        // No folder can be made below a plain file, so storing the id fails. Both reads still have
        // to agree, with one error in total.
        Folders.Data = Path.Combine(usual, "file", "below");
        try
        {
            Assert.Equal(Device.Id, Device.Id);
            Assert.Single(Headless.Errors);
        }
        finally
        {
            Folders.Data = usual;
        }
    }

    /// <summary>
    /// Chinese is told apart by its script, the other names lose their region, and the invariant
    /// culture, whose name is empty, gives English.
    /// </summary>
    [Theory]
    [InlineData("ko-KR", "ko")]
    [InlineData("pt-BR", "pt")]
    [InlineData("zh-TW", "zh-Hant")]
    [InlineData("zh-CN", "zh-Hans")]
    [InlineData("fr", "fr")]
    [InlineData("", "en")]
    public void The_language_is_taken_from_the_system_culture(string culture, string language) =>
        Assert.Equal(language, Device.NameOf(new CultureInfo(culture)));

    sealed class RecordingBrowser : Browser
    {
        internal readonly List<string> Pages = [];

        /// <summary>
        /// Records the address instead of starting a browser. Returning true lets Open report
        /// success.
        /// </summary>
        protected override bool Start(Uri uri)
        {
            Pages.Add(uri.AbsoluteUri);
            return true;
        }
    }

    /// <summary>
    /// The values after the address are the pages to expect; none means that Open has to refuse.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a?b=1&c=`id`", "https://example.com/a?b=1&c=%60id%60")]
    [InlineData("mailto:help@example.com?subject=%5BWandlight%5D", "mailto:help@example.com?subject=%5BWandlight%5D")]
    [InlineData("file:///bin/sh"), InlineData("/bin/sh"), InlineData("--version"), InlineData("javascript:1"), InlineData("")]
    public void The_browser_opens_only_web_and_mail_addresses(string address, params string[] opened)
    {
        var browser = new RecordingBrowser();
        Assert.Equal(opened.Length > 0, browser.Open(address));
        Assert.Equal(opened, browser.Pages);
    }

    sealed class Buyer : IStoreListener
    {
        internal readonly List<string> Story = [];
        internal Store? Store;

        public void OnOpened(Store store) => Store = store;
        public void OnOpenFailed(string reason) => Story.Add(reason);
        public void OnPurchaseFailed(Product product, string reason) => Story.Add($"no {product.Id}");

        public void OnPurchase(Purchase purchase)
        {
            // The receipt nests JSON as text: Payload is a string of JSON, and its json is another
            // one, hence three calls.
            static JsonElement Parse(string? json) => JsonDocument.Parse(json!).RootElement;
            var paid = Parse(Parse(Parse(purchase.Receipt).GetProperty("Payload").GetString()).GetProperty("json").GetString());
            Story.Add($"{paid.GetProperty("productId").GetString()} {paid.GetProperty("orderId").GetString()!.Length}");
        }
    }

    [Fact]
    public void The_store_delivers_its_products_with_a_receipt()
    {
        var buyer = new Buyer();
        new Store().Open(["ruby_100"], buyer);
        Assert.Null(buyer.Store);
        Headless.Run();
        Assert.Null(buyer.Store!.Find("ruby_1"));
        buyer.Store.Buy(buyer.Store.Find("ruby_100")!);
        // This product was not opened, so buying it ends in OnPurchaseFailed. Both answers come
        // with the next frame, in the order of the calls.
        buyer.Store.Buy(new("ruby_1"));
        Assert.Empty(buyer.Story);
        Headless.Run();
        Assert.Equal(["ruby_100 36", "no ruby_1"], buyer.Story);
    }

    [Fact]
    public void Signing_in_gives_a_token_with_the_device_id()
    {
        var account = new Account();
        Assert.Equal(("", ""), (account.Token, account.Email));
        account.SignIn(done => Assert.True(done));
        Headless.Run();
        Assert.Contains('@', account.Email);
        var check = account.Check(account.Token);
        Headless.Run();
        Assert.Equal(Device.Id, JsonDocument.Parse(check.Text).RootElement.GetProperty("sub").GetString());
        account.SignOut();
        Assert.Empty(account.Token);
    }
}
