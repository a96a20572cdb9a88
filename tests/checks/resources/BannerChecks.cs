/*
 * Checks the download, storage and deletion of banner pictures without a network. The constructor
 * replaces the global transport with a fake server and names the banner address in an environment
 * variable; Dispose undoes both before the data folder of the base class is cleaned up. A test
 * sets the file that the server returns, shows a banner through a coroutine, and then compares the
 * picture and the list of requested addresses. That list grows through the whole test, so its
 * expected content depends on the order of the steps.
 */
using Engine.Native;
using KZ;
using T.Option;
using Xunit;
using Banner = KZ.TextureTextureDownload.MainPopupKind;

namespace Checks;

public class BannerChecks : Files.DataFolderTest
{
    const string Address = "WANDLIGHT_BANNERS";
    readonly Transport _usual = Web.Transport;
    readonly FakeDownloads _server = new();

    sealed class FakeDownloads : Transport
    {
        internal readonly List<string> Requests = [];
        /// <summary>
        /// Null makes the server answer 404; anything else is returned for every address with 200.
        /// </summary>
        internal byte[]? File;

        /// <summary>
        /// Completes the request before returning, so no waiting for a server is needed.
        /// </summary>
        public override void Send(Request request)
        {
            Requests.Add(request.Address);
            request.Complete(RequestState.Finished, File is null ? 404 : 200, File);
        }
    }

    public BannerChecks()
    {
        Web.Transport = _server;
        Environment.SetEnvironmentVariable(Address, "http://banners");
    }

    public override void Dispose()
    {
        Web.Transport = _usual;
        // Setting null removes the variable from the process.
        Environment.SetEnvironmentVariable(Address, null);
        base.Dispose();
    }

    [Fact]
    public void A_large_banner_is_downloaded_once_and_a_small_one_every_time()
    {
        using var window = DesktopWindow.Open("checks", offscreen: true);
        Loop.Start(window);
        try
        {
            // The fixed seed gives the same pictures in every run.
            var noise = new Random(1);
            // Noise cannot be compressed, so the sizes of the files are known.
            byte[] Picture(int side)
            {
                // The upper byte is set to make each pixel opaque, which leaves three random bytes
                // per pixel: about 1,200 bytes for a side of 20 and 120,000 for a side of 200.
                var pixels = Enumerable.Range(0, side * side).Select(_ => (uint)noise.Next() | 0xFF000000);
                return Pictures.ToPng(new(side, side, [.. pixels]));
            }
            var image = new Image();
            void Show(Banner kind, SupportLanguge language)
            {
                // Without this, the picture of an earlier call could hide that the current one
                // showed nothing.
                image.Picture = null;
                Headless.Make(new Idle()).Start(TextureTextureDownload.SetMainPopupSprite(kind, language, 60, image));
                Headless.Run(5);
            }

            // The server has no file yet, so this request fails and the image stays empty. It
            // still counts as the first of the three Pirel requests below.
            Show(Banner.Pirel, SupportLanguge.KR);
            Assert.Null(image.Picture);
            _server.File = Picture(20);
            for (var i = 0; i < 2; i++) Show(Banner.Pirel, SupportLanguge.KR);
            Assert.Equal(20, image.Picture!.Size.X);
            _server.File = Picture(200);
            // For a language without texts, the English banner is shown.
            for (var i = 0; i < 2; i++) Show(Banner.SessionMain, SupportLanguge.CN);
            Assert.Equal(200, image.Picture!.Size.X);
            const string folder = "http://banners/Venko/MainPopup";
            string[] small = [.. Enumerable.Repeat($"{folder}/MainPoup_Pirel_KR.png", 3)];
            // The second banner was shown twice but requested once, so its second showing came
            // from storage.
            Assert.Equal([.. small, $"{folder}/MainPoup_SessionMain_US_060.png"], _server.Requests);
            // A stored text that is no picture must not be shown: the banner is requested again,
            // which raises the count from 4 to 5.
            Api.Disk.SetString("MainPoup_SessionMain_US_060", "spoilt");
            Show(Banner.SessionMain, SupportLanguge.US);
            Assert.Equal((200f, 5), (image.Picture!.Size.X, _server.Requests.Count));
        }
        finally
        {
            // Runs before the window is disposed, since the using declaration ends with the
            // method, after this block.
            Loop.Start(Platform.None);
        }
    }

    /// <summary>
    /// Has no behaviour of its own; it only gives the coroutine an object to run on.
    /// </summary>
    sealed class Idle : Behaviour;

    [Fact]
    public void DeleteAllTexture_deletes_only_banners()
    {
        Persistent.Write("MainPoup_Discount_KR.png", "old"u8);
        Persistent.Write("photo.png", "mine"u8);
        // A setting that is no banner must survive the deletion, like the photo.
        Api.Disk.SetInt("Costume", 3);
        TextureTextureDownload.DeleteAllTexture();
        Assert.Equal(["photo.png"], Persistent.List());
        Assert.Equal(3, Api.Disk.GetInt("Costume", 0));
    }
}
