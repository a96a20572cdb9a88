/*
 * Checks what the preferences file keeps through restarts, damage, deletion, a second instance and
 * unusable paths. Most tests set values, flush them, change the file behind the engine's back and
 * then read the values again. Close comes before a test rewrites the file itself, and Restart
 * makes the next read come from disk. The later tests cover the key that protects secrets and the
 * separate store of persistent files.
 */
using System.Text;
using Xunit;

namespace Checks.Files;

public class PreferenceChecks : DataFolderTest
{
    static string SavePath => Path.Combine(Folder, "preferences");

    /// <summary>
    /// Each case has a name, a change and the expected text of Look: the value read as text, the
    /// value read as a number, and whether the key exists. The fallbacks are "missing" and -1, so a
    /// number reads as "missing 7 True". An empty text still counts as present, and a new value
    /// replaces an old one of the other kind.
    /// </summary>
    public static TheoryData<string, Action, string> Cases => new()
    {
        { "nothing", () => { }, "missing -1 False" },
        { "text", () => Preferences.Set("key", "값 🪄\n"), "값 🪄\n -1 True" },
        { "empty text", () => Preferences.Set("key", ""), " -1 True" },
        { "number", () => Preferences.Set("key", int.MinValue), "missing -2147483648 True" },
        { "number after text", () => { Preferences.Set("key", "old"); Preferences.Flush(); Preferences.Set("key", 7); }, "missing 7 True" },
        { "deleted", () => { Preferences.Set("key", "old"); Preferences.Flush(); Preferences.Delete("key"); }, "missing -1 False" },
        { "all deleted", () =>
        {
            Preferences.Set("key", 1);
            Preferences.SetSecret("other", "x");
            Preferences.Flush();
            Preferences.DeleteAll();
        }, "missing -1 False" },
        { "set after all were deleted", () =>
        {
            // The same value is set again after DeleteAll, so it must be written anew although it
            // equals what was flushed before.
            Preferences.Set("key", 1);
            Preferences.Flush();
            Preferences.DeleteAll();
            Preferences.Set("key", 1);
        }, "missing 1 True" },
        { "secret", () => Preferences.SetSecret("key", "토큰"), "토큰 -1 True" },
        { "secret over plain text", () => { Preferences.Set("key", "old"); Preferences.SetSecret("key", "new"); }, "new -1 True" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Flushed_values_are_there_after_a_restart(string name, Action change, string expected)
    {
        string Look() => $"{Preferences.Get("key", "missing")} {Preferences.Get("key", -1)} {Preferences.Has("key")}";
        change();
        Assert.True(expected == Look(), name);
        Preferences.Flush();
        // This value is set after the flush, so seeing it after the restart would mean that
        // unflushed changes leak into the file.
        Preferences.Set("key", "not flushed");
        Restart();
        Assert.True(expected == Look(), $"{name}, after a restart");
    }

    [Fact]
    public void A_truncated_file_keeps_all_complete_flushes()
    {
        // Holds the file length after each flush, with 0 for none, so an index in this list is a
        // number of complete flushes.
        var ends = new List<long> { 0 };
        for (var flush = 1; flush <= 3; flush++)
        {
            Preferences.Set("number", flush);
            Preferences.Set("text", new string('x', flush));
            Preferences.Flush();
            ends.Add(new FileInfo(SavePath).Length);
        }
        Preferences.Close();
        var whole = File.ReadAllBytes(SavePath);
        for (var length = 0; length <= whole.Length; length++)
        {
            Preferences.Close();
            File.WriteAllBytes(SavePath, whole[..length]);
            // If the ends were 0, 40, 80 and 120, a file cut to 79 bytes would give index 1: the
            // second flush is incomplete and must be ignored as a whole.
            var flushes = ends.FindLastIndex(end => end <= length);
            Assert.Equal((flushes, flushes), (Preferences.Get("number", 0), Preferences.Get("text").Length));
            // The damaged file can be written again.
            Preferences.Set("more", 1);
            Preferences.Flush();
            Restart();
            Assert.Equal((flushes, 1), (Preferences.Get("number", 0), Preferences.Get("more", 0)));
        }
    }

    [Fact]
    public void Long_texts_that_change_often_do_not_fill_the_disk()
    {
        // The loop writes 60 texts of 150,000 characters, 9 million in all, while the limit below
        // is 1.7 million bytes. Outdated texts must therefore leave the file, but "key 0", written
        // only in the first round, must stay. The last text consists of "h", because 59 % 26 is 7.
        for (var i = 0; i < 60; i++)
        {
            Preferences.Set("picture", new string((char)('a' + i % 26), 150_000));
            Preferences.Set($"key {i}", i);
            Preferences.Flush();
        }
        Assert.InRange(new FileInfo(SavePath).Length, 150_000, 1_700_000);
        Restart();
        Assert.Equal(
            (new string('h', 150_000), 0, 59), (Preferences.Get("picture"), Preferences.Get("key 0", -1), Preferences.Get("key 59", -1)));
    }

    [Fact]
    public void A_flush_without_changes_writes_and_allocates_nothing()
    {
        Preferences.Set("key", "text");
        Preferences.Flush();
        var length = new FileInfo(SavePath).Length;
        // The count covers this thread only. It is read again before the second FileInfo is
        // created, so the allocation of that object does not spoil the result.
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Preferences.Set("key", "text");
        Preferences.Flush();
        Assert.Equal((0, length), (GC.GetAllocatedBytesForCurrentThread() - bytes, new FileInfo(SavePath).Length));
    }

    [Fact]
    public void A_second_instance_does_not_change_the_saves_of_the_first()
    {
        Preferences.Set("key", "first");
        Preferences.Flush();
        // The first instance still has the file in use. The second one must report that it cannot
        // save, and its value must not reach the file.
        using (var second = new ValueFile(SavePath))
        {
            second.Set("key", new(ValueKind.Text, "second"));
            second.Flush(wait: true);
        }
        Assert.Contains(Headless.Errors, e => e.Contains("Nothing will be saved"));
        Restart();
        Assert.Equal("first", Preferences.Get("key"));
    }

    [Fact]
    public void A_second_instance_does_not_create_a_deleted_file_again()
    {
        Preferences.Set("key", "first");
        Preferences.Flush();
        File.Delete(SavePath);
        // The first instance is still running, so the missing file does not make the folder free
        // for a second one.
        using var second = new ValueFile(SavePath);
        Assert.NotNull(second.FindStorageError());
        Assert.False(File.Exists(SavePath));
    }

    /// Returns a file that was created anew between two flushes, because it had been deleted.
    static byte[] Renewed()
    {
        Preferences.Set("one", "a text");
        Preferences.Set("two", 2);
        Preferences.Flush();
        // The next flush has to write "one" and "two" as well, although only "three" has changed
        // since the last one.
        File.Delete(SavePath);
        Preferences.Set("three", 3);
        Preferences.Flush();
        Preferences.Close();
        return File.ReadAllBytes(SavePath);
    }

    [Fact]
    public void A_deleted_file_is_created_again_even_without_values()
    {
        Preferences.Set("key", 1);
        Preferences.Flush();
        File.Delete(SavePath);
        Preferences.DeleteAll();
        // This flush has no values to write but must still leave a valid file, to which the next
        // flush can add. A file without a proper beginning would be set aside as damaged, which
        // the last line rules out.
        Preferences.Flush();
        Preferences.Set("key", 2);
        Assert.True(Preferences.Flush());
        Restart();
        Assert.Equal(2, Preferences.Get("key", 0));
        Assert.False(File.Exists($"{SavePath}.damaged"));
    }

    [Fact]
    public void A_flipped_bit_in_a_renewed_file_loses_no_value()
    {
        var whole = Renewed();
        for (var bit = 0; bit < 8 * whole.Length; bit++)
        {
            byte[] damaged = [.. whole];
            // Bit 19, for example, is in byte 2 and has the mask 1 << 3, which is 8.
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(SavePath, damaged);
            Restart();
            Assert.Equal(("a text", 2, 3), (Preferences.Get("one"), Preferences.Get("two", 0), Preferences.Get("three", 0)));
            Preferences.Close();
            // The damaged content is kept byte for byte beside the save. Each round expects its
            // own version, so a later copy replaces an earlier one.
            Assert.Equal(damaged, File.ReadAllBytes($"{SavePath}.damaged"));
        }
    }

    [Fact]
    public void A_damaged_record_does_not_affect_later_ones()
    {
        for (var i = 1; i <= 3; i++)
        {
            Preferences.Set($"key {i}", i);
            Preferences.Flush();
        }
        Preferences.Close();
        var content = File.ReadAllBytes(SavePath);
        // The three flushes write records of the same shape, so the middle byte belongs to the
        // second one. Only "key 2" falls back to 0.
        content[content.Length / 2] ^= 1;
        File.WriteAllBytes(SavePath, content);
        Restart();
        Assert.Equal((1, 0, 3), (Preferences.Get("key 1", 0), Preferences.Get("key 2", 0), Preferences.Get("key 3", 0)));
    }

    [Theory]
    [InlineData("deleted"), InlineData("moved"), InlineData("replaced by an older one")]
    public void A_file_that_is_deleted_or_replaced_during_the_game_is_written_again(string how)
    {
        Preferences.Set("old", 1);
        Preferences.Flush();
        Preferences.Close();
        // This copy knows only "old". Putting it back later gives a valid file that lacks "new",
        // so noticing a missing file alone would not be enough.
        var older = File.ReadAllBytes(SavePath);
        Restart();
        Preferences.Set("new", 2);
        Preferences.Flush();
        if (how == "moved") File.Move(SavePath, $"{SavePath}.away");
        else File.Delete(SavePath);
        if (how.StartsWith("replaced")) File.WriteAllBytes(SavePath, older);
        Preferences.Set("last", 3);
        // The flush must find out that its file is gone or replaced and write all values,
        // including those that were flushed before.
        Assert.True(Preferences.Flush(wait: false));
        Restart();
        Assert.Equal((1, 2, 3), (Preferences.Get("old", 0), Preferences.Get("new", 0), Preferences.Get("last", 0)));
    }

    [Theory]
    [InlineData("pipe"), InlineData("3 GB"), InlineData("folder")]
    public void A_save_that_cannot_be_used_is_reported_and_the_game_goes_on(string what)
    {
        // Closing first lets the test put something else at the path of the save. A pipe can block
        // whoever opens it until the other end is opened, and 3L << 30 is 3,221,225,472 bytes,
        // more than one byte array can hold.
        Preferences.Close();
        if (what == "folder") Directory.CreateDirectory(SavePath);
        else if (what == "pipe") System.Diagnostics.Process.Start("mkfifo", SavePath).WaitForExit();
        else
            using (var file = File.Create(SavePath)) file.SetLength(3L << 30);
        Preferences.Set("key", 1);
        Assert.False(Preferences.Flush());
        Assert.Contains(SavePath, Preferences.StorageError);
        // Without a usable file the values still work in memory for the rest of the session.
        Assert.Equal(1, Preferences.Get("key", 0));
        Preferences.Close();
        if (what == "folder") Directory.Delete(SavePath);
        else File.Delete(SavePath);
        Restart();
        Assert.Null(Preferences.StorageError);
    }

    [Fact]
    public void Secrets_cannot_be_read_without_the_key_of_the_player()
    {
        Preferences.SetSecret("token", "open sesame");
        Preferences.Flush();
        Preferences.Close();
        Assert.DoesNotContain("sesame", Encoding.UTF8.GetString(File.ReadAllBytes(SavePath)));
        var key = Path.Combine(Folder, "key");
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
        // Without its key the stored secret reads as absent instead of causing an exception, and a
        // new secret can be set at once.
        File.Delete(key);
        Restart();
        Assert.Equal("none", Preferences.Get("token", "none"));
        Preferences.SetSecret("token", "again");
        Assert.Equal("again", Preferences.Get("token"));
    }

    [Fact]
    public void Deleting_all_persistent_files_keeps_the_saves()
    {
        Preferences.Set("progress", 12);
        Preferences.SetSecret("token", "t");
        Preferences.Flush();
        Persistent.Write("share.png", [1, 2]);
        Assert.Equal(["share.png"], Persistent.List());
        Assert.Equal([1, 2], Persistent.Read("share.png"));
        // The list must not include the preferences or the key, or a game that clears its
        // persistent files would lose its saves.
        foreach (var name in Persistent.List()) Persistent.Delete(name);
        Assert.Empty(Persistent.List());
        Assert.Empty(Persistent.Read("share.png"));
        Restart();
        Assert.Equal((12, "t"), (Preferences.Get("progress", 0), Preferences.Get("token")));
    }

    /// <summary>
    /// Names with a backslash or a drive letter are refused on every system the test runs on, not
    /// just where they work as paths. Reading and deleting must refuse them like writing.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../preferences")]
    [InlineData("/etc/passwd")]
    [InlineData(@"..\key")]
    [InlineData("C:key")]
    [InlineData("a/b")]
    public void Persistent_rejects_names_that_lead_out_of_its_folder(string name)
    {
        Assert.Throws<ArgumentException>(() => Persistent.Write(name, [1]));
        Assert.Throws<ArgumentException>(() => Persistent.Read(name));
        Assert.Throws<ArgumentException>(() => Persistent.Delete(name));
    }
}
