/*
 * Checks the generated-looking key sets of the namespace KZ.K by reflection, so that a new set is
 * covered without being named here. Sets finds them, Size and Checksum reduce a set to two
 * numbers, and the tests compare those with fixed values, look up each key by name and hash, and
 * check the sorting of Kinds.
 */
using Xunit;

namespace Checks;

public class KeyChecks
{
    /// Returns the sum of (index + 1) * hash for the names of a set.
    /// It changes if a name is missing, misspelt or in another place.
    static int Checksum(Type set)
    {
        var keys = set.GetNestedType("E")!;
        var toIndex = set.GetMethod("ToIndex")!;
        var sum = 0;
        // "None" is skipped because it is no member. The index is raised by one so that the name
        // at index 0 counts too. The sum is meant to wrap around, which unchecked allows without
        // an exception.
        foreach (var name in Enum.GetNames(keys))
            if (name != "None")
                sum = unchecked(sum + ((int)toIndex.Invoke(null, [Enum.Parse(keys, name)])! + 1) * (int)KZ.Hash.Act.MakeHash(name));
        return sum;
    }

    /// <summary>
    /// A static class is abstract in its metadata, which is what IsAbstract finds. The enumerations
    /// nested in the sets share the namespace but are not abstract, so they drop out.
    /// </summary>
    static IEnumerable<Type> Sets =>
        typeof(KZ.K.Sprite).Assembly.GetTypes()
            .Where(type => type is { Namespace: "KZ.K", IsAbstract: true } && type.GetMethod("ToIndex") is not null);

    /// <summary>
    /// End must be a constant, because its value is read from the metadata and not from a running
    /// field.
    /// </summary>
    static int Size(Type set) => (int)set.GetField("End")!.GetRawConstantValue()!;

    [Fact]
    public void Every_set_contains_its_names_in_order()
    {
        // Picks sets by their type name. A group such as "the lobby" strips "RSprites" and
        // compares the rest as a whole, so LobbyBannerRSprites matches "LobbyBanner".
        Type[] Some(Func<string, bool> which) => [.. Sets.Where(set => which(set.Name))];
        string[] common =
        [
            "AlbumBg", "Background", "ComicStoryBg", "ComicStoryFace", "Guardian", "MBoss", "MBossHigh", "Mimic", "Monster",
            "ServantRaid", "Stage", "StoryImage", "StoryUnit",
        ];
        string[] lobby =
        [
            "BasicBG", "BasicMainCharater", "BuyCharater", "CommonPopup", "LobbyBanner",
            "MainTop", "Option", "SelectChapter", "Shadow", "Store",
        ];
        (string What, Type[] Sets, int Members, int Sum)[] expected =
        [
            ("Voice", [typeof(KZ.K.Voice)], 1517, -1482367722),
            ("Sprite", [typeof(KZ.K.Sprite)], 1205, -571747329),
            ("Quorvel", [typeof(KZ.K.Quorvel)], 787, 210965270),
            ("Sarvo", [typeof(KZ.K.Sarvo)], 339, 1203397654),
            ("BG", [typeof(KZ.K.BG)], 87, -1518324471),
            ("UItest", [typeof(KZ.K.UItest)], 87, -1518324471),
            ("MainCharater", [typeof(KZ.K.MainCharater)], 87, -1518324471),
            ("AssetBundleR", [typeof(KZ.K.AssetBundleR)], 138, -873244153),
            ("RSounds", [typeof(KZ.K.RSounds)], 39, 1113015599),
            ("RSprites", [typeof(KZ.K.RSprites)], 108, 550417890),
            ("UIGroupPrefab", [typeof(KZ.K.UIGroupPrefab)], 9, -926413746),
            ("FieldGroupPrefab", [typeof(KZ.K.FieldGroupPrefab)], 3, 403511682),
            ("voices", Some(name => name.EndsWith("RSounds") && name != "RSounds"), 1517, -1369851151),
            ("common pictures", Some(name => common.Contains(name.Replace("RSprites", ""))), 1205, -1526276214),
            ("the lobby", Some(name => lobby.Contains(name.Replace("RSprites", ""))), 87, -1709330102),
            ("seasons", Some(name => name.StartsWith("DQ_KR_")), 787, 474185475),
            ("other seasons", Some(name => name.StartsWith("Sarvo_JP_")), 339, -1776323422),
        ];
        foreach (var (what, sets, members, sum) in expected)
        {
            // Adding the sums makes the result independent of the order in which the assembly
            // lists its types.
            var checksum = sets.Aggregate(0, static (sum, set) => unchecked(sum + Checksum(set)));
            Assert.Equal((what, members, sum), (what, sets.Sum(Size), checksum));
        }
    }

    [Fact]
    public void Keys_can_be_found_by_name_and_by_hash()
    {
        foreach (var set in Sets)
        {
            // The argument is wrapped in an array, so that null reaches the method as one null
            // argument and not as a missing list.
            object? Call(string method, object? argument) => set.GetMethod(method)!.Invoke(null, [argument]);
            var keys = set.GetNestedType("E")!;
            foreach (var kind in (Array)set.GetProperty("Kinds")!.GetValue(null)!)
                Assert.Equal(
                    (set, kind, kind),
                    (set, Call("GetByName", kind.ToString()), Call("GetByHash32", (int)KZ.Hash.Act.MakeHash(kind.ToString()!))));
            // -1 is the answer for anything unknown: a null, empty or unlisted name, the key with
            // value -1, and hash 0.
            foreach (var unknown in new[] { null, "", "None", "guardian_01000" }) Assert.Equal(-1, (int)Call("GetByName", unknown)!);
            Assert.Equal((-1, -1), ((int)Call("ToIndex", Enum.ToObject(keys, -1))!, (int)Call("GetByHash32", 0)!));
        }
    }

    [Fact]
    public void Kinds_are_sorted_with_the_underscore_first()
    {
        // The numbers are key values in the order of Kinds, so the key with value 3 comes first.
        Assert.Equal([3, 0, 1, 2], KZ.K.LobbyBannerRSprites.Kinds.Select(kind => (int)kind));
        Assert.Equal([5, 6, 7, 0, 1, 2, 3, 4, 8, 9, 10, 11], KZ.K.SelectChapterRSprites.Kinds.Select(kind => (int)kind));
    }
}
