/*
 * Checks how pictures, sounds, texts and bundles are found in the assets folder and read. Tests
 * that need known files call Ship, which points the static assets folder at a temporary one; the
 * others use the usual assets. Dispose puts the usual folder back, because later tests share that
 * setting. Loads finish only when Headless.Run plays a frame.
 */
using System.Numerics;
using Engine.Native;
using Xunit;

namespace Checks.Files;

public class ResourceChecks : IDisposable
{
    /// <summary>
    /// Read when the test object is created, before Ship can change the folder.
    /// </summary>
    readonly string _usual = Folders.Assets;
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("wandlight-");

    public ResourceChecks() => Headless.Begin();

    public void Dispose()
    {
        Folders.Assets = _usual;
        _folder.Delete(recursive: true);
    }

    void Ship(params ReadOnlySpan<string> files)
    {
        Folders.Assets = _folder.FullName;
        foreach (var file in files)
        {
            var path = Path.Combine(_folder.FullName, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // The content of each file is its own relative path, so a test can tell from a text
            // which file was read.
            File.WriteAllText(path, file);
        }
    }

    [Fact]
    public void PictureFile_reads_the_same_size_as_a_decoder()
    {
        var raster = new SkiaRaster();
        string[] pictures = Directory.GetFiles(Folders.Assets, "*.webp", SearchOption.AllDirectories);
        Assert.NotEmpty(pictures);
        // The shipped pictures have two of the three formats; this is the third.
        byte[] plain = [.. "RIFF    WEBPVP8     "u8, 0, 0, 0, 0x9D, 1, 0x2A, 0x34, 0x42, 0x10, 0x81];
        // The size is stored in little-endian order as 0x4234 and 0x8110. VP8 uses only the low 14
        // bits for it, which leaves 0x234 and 0x110; the upper two bits are set here to check that
        // they are dropped.
        Assert.Equal(new Vector2(0x234, 0x110), PictureFile.Measure(plain));
        foreach (var file in pictures)
        {
            var (width, height) = raster.Measure(File.ReadAllBytes(file))!.Value;
            Assert.Equal(new Vector2(width, height), new PictureFile(Path.GetRelativePath(Folders.Assets, file)).Size);
        }
    }

    [Fact]
    public void Resources_are_found_by_path_and_sorted_by_name()
    {
        Ship(
            "Language/KR/Lang.txt", "Sounds/sfx_b.ogg", "Sounds/sfx_a.ogg", "Sounds/sfx_a-1.ogg", "Sounds/notes.txt",
            "pictures/digits/10.webp", "pictures/digits/02.webp");
        Assert.Equal("Language/KR/Lang.txt", Resources.Text("Language/KR/Lang"));
        // Sorting goes by the name without its extension. With it, "sfx_a-1.ogg" would come before
        // "sfx_a.ogg", because "-" sorts before ".". The text file in the same folder is not a
        // sound and is left out.
        Assert.Equal(["sfx_a", "sfx_a-1", "sfx_b"], Resources.All<Sound>("Sounds").Select(s => s.Name));
        Assert.Equal(["02", "10"], Resources.All<Sprite>("digits").Select(s => s.Name));
        Assert.Same(Resources.Get<Sprite>("digits/02"), Resources.Get<Sprite>("digits/02"));
        Assert.Equal(
            ("", null, 0, 0),
            (Resources.Text("no"), Resources.Get<Sprite>("no"), Resources.All<Sound>("no").Length, Shipped.Bytes("no").Length));
    }

    [Fact]
    public void Resources_Load_returns_a_resource_or_null_in_the_next_frame()
    {
        Ship("pictures/requests/one.webp");
        Loading<Sprite> one = Resources.Load<Sprite>("requests/one"), none = Resources.Load<Sprite>("requests/none");
        // Even a file that is on disk is not ready before the next frame. A missing one also ends
        // as done, with null as its result.
        Assert.Equal((false, null), (one.Done, one.Result));
        Headless.Run();
        Assert.Equal((true, "one", true, null), (one.Done, one.Result?.Name, none.Done, none.Result));
    }

    [Fact]
    public void A_missing_picture_is_logged_once_and_still_has_a_size()
    {
        var picture = new PictureFile("pictures/never-drawn.webp");
        // The size is asked for twice and the pixels once, yet only one error may be logged. The
        // pixels become opaque magenta.
        Assert.Equal(picture.Size, picture.Size);
        Assert.Equal(0xFFFF00FF, picture.Read(new SkiaRaster(), 8, 8)[0, 0]);
        Assert.Single(Headless.Errors, e => e.Contains("never-drawn"));
    }

    [Fact]
    public void Shipped_bundles_need_no_download()
    {
        Ship("pictures/bundles/albumbg/Album_00001.webp", "bundles/aimelvoice/guardian_0700001.ogg");
        Bundles.Source = new();
        const string album = "https://bundles.example/android/albumbg.3", voice = "https://bundles.example/android/aimelvoice";
        var version = Bundles.VersionOf(album);
        Assert.Equal(version, Bundles.VersionOf(album));
        Assert.NotEqual(version, Bundles.VersionOf(voice));
        // The last part of the address, without ".3", names the shipped folder. Version 0 counts
        // as stored too.
        Assert.True(Bundles.Source.IsReady && Bundles.Source.IsStored(album, version) && Bundles.Source.IsStored(album, 0));
        Loading<Bundle> pictures = Bundles.Source.Load(album, version), voices = Bundles.Source.Load(voice, 0);
        Headless.Run();
        Assert.Equal("Album_00001", pictures.Result!.Get<Sprite>("Album_00001")?.Name);
        Assert.Equal("guardian_0700001", voices.Result!.Get<Sound>("guardian_0700001")?.Name);
        Assert.Null(pictures.Result.Get<Sound>("Album_00001"));
    }

    [Fact]
    public void A_picture_written_as_PNG_can_be_read_again()
    {
        Loop.Start(new RasterPlatform(), Headless.Start);
        // The two colours differ in their channels, so swapped red and blue would show. PNG is
        // lossless, so the data must match exactly.
        var picture = new Pixels(2, 1, [0xFF0000FF, 0xFF00FF00]);
        Assert.Equal(picture.Data, Pictures.Read(Pictures.ToPng(picture))?.Data);
        Assert.Null(Pictures.Read("<html>"u8));
        Assert.Equal(new Vector2(2, 1), Pictures.ToSprite(picture).Size);
    }
}
