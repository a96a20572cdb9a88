using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// Writes the keys of the pictures and sounds in asset bundles, and the classes that load them by key. The list explains its format.
static partial class Keys
{
    /// The keys of the pictures or sounds in a bundle. The value of a key is its position, or the hash of its name in enumerations that
    /// combine several sets.
    sealed record Set(string Name, string[] Names)
    {
        internal int Bundle { get; init; }
        internal bool IsVoice => Name.EndsWith("RSounds");
        internal string AssetType => IsVoice ? "global::Engine.Sound" : "global::Engine.Sprite";
    }

    sealed record Bundle(string Name, string Version, string Bytes, string Publisher);

    internal static void Write(ListFile list, Scoup code)
    {
        Entry Section(string heading) =>
            list.Entries.FirstOrDefault(entry => entry.Heading == heading)
            ?? throw new ListException(list, 1, $"there is no heading \"{heading}\"");
        var lines = Section("lines").Lines.ToDictionary(line => line.Text[..1], line => line.Text[2..]);
        var editions = Section("editions").Lines.Select(line => line.Text.Split(' ')).ToArray();

        List<Bundle> bundles = [];
        List<Set> sets = [];
        foreach (var (text, number) in Section("bundles").Lines)
        {
            var words = text.Split(' ');
            var name = words[0].Split('.');
            var edition = Array.Find(editions, edition => name[0].Contains(edition[0]));
            var hasBytes = words.Length > 1 && edition == null;
            bundles.Add(new(name[0], name.ElementAtOrDefault(1) ?? "", hasBytes ? words[1] : edition?[2] ?? "0", edition?[1] ?? "None"));
            var names = name[0].Contains("Season")
                ? GetSeasonKeys(list, number, words)
                : Expand(words[(hasBytes ? 2 : 1)..], lines).ToArray();
            if (names.Length == 0) continue;
            var set = name[0].EndsWith("Voice") ? $"{name[0][..^5]}RSounds" : $"{name[0]}RSprites";
            sets.Add(new(set, Sorted(names)) { Bundle = bundles.Count - 1 });
        }
        var lobby = bundles.FindIndex(bundle => bundle.Name == "LobbyMain");
        foreach (var (text, _) in Section("lobby").Lines)
        {
            var words = text.Split(' ');
            sets.Add(new($"{words[0]}RSprites", Sorted(Expand(words[1..], lines))) { Bundle = lobby });
        }

        var spriteSetNames = Expand(string.Join(' ', Section("RSprites").Lines.Select(line => line.Text)).Split(' '), lines).ToArray();
        Set FindSet(string name) =>
            sets.Find(set => set.Name == name)
            ?? throw new ListException(list, Section("RSprites").Number, $"unknown bundle or group \"{name}\"");
        Set[] voices = [.. sets.Where(set => set.IsVoice)], sprites = [.. spriteSetNames.Select(FindSet)];
        bool IsCommon(Set set) => !set.IsVoice && set.Bundle != lobby && !set.Name.Contains("Season");
        (string Name, Set[] Parts)[] combinations =
        [
            ("Voice", voices),
            ("Sprite", [.. sprites.Where(IsCommon)]),
            ("Quorvel", [.. sprites.Where(set => set.Name.StartsWith("DQ"))]),
            ("Sarvo", [.. sprites.Where(set => set.Name.StartsWith("Sarvo"))]),
            .. new[] { "BG", "UItest", "MainCharater" }.Select(name => (name, sprites.Where(set => set.Bundle == lobby).ToArray())),
        ];

        using (code.Child("namespace KZ.K"))
        {
            foreach (var set in sets) WriteSet(code, set);
            foreach (var (name, parts) in combinations)
            {
                var names = SortUnderscoresFirst(parts.SelectMany(part => part.Names));
                WriteHashes(code, name, names, (parts, parts[0].IsVoice ? voices : sprites));
            }
            WriteHashes(code, "AssetBundleR", bundles.Select(bundle => bundle.Name));
            WriteHashes(code, "RSounds", voices.Select(set => set.Name));
            foreach (var name in new[] { "RSprites", "RSpriteAtlas", "UIGroupPrefab", "FieldGroupPrefab" })
                WriteHashes(code, name, Expand(string.Join(' ', Section(name).Lines.Select(line => line.Text)).Split(' '), lines));
        }
        WriteBundles(code, bundles, sets, voices, sprites);
        WriteLookups(code, bundles, sets, combinations);
    }

    /// Writes the table of bundles, and an asset group for each set.
    static void WriteBundles(Scoup code, List<Bundle> bundles, List<Set> sets, Set[] voices, Set[] sprites)
    {
        using var space = code.Child("namespace KZ");
        using var holder = code.Child("partial class AssetBundleR_AutoGen");
        code.AddLines("public static readonly AssetBundleData[] AssetBundleDatas =", "[");
        foreach (var bundle in bundles)
            code.Add($"  new(K.AssetBundleR.E.{bundle.Name}, \"{bundle.Version}\", K.Publisher.E.{bundle.Publisher}, {bundle.Bytes}),");
        code.Add("];");
        foreach (var set in sets)
        {
            var (name, type) = (set.Name, set.AssetType);
            code.Add($"public readonly AssetGroup<{type}> {name} = new(typeof(K.{name}.E), {set.Bundle}, {set.Names.Length});");
            var getter = $"public static {type}? Get{name}(K.{name}.E kind, int assetBundleIndex)";
            code.Add($"{getter} => Instance.{name}.Get((int)kind, assetBundleIndex);");
        }
        string NamesOf(Set[] some) => string.Join(", ", some.Select(set => set.Name));
        code.Add($"internal AssetGroup<global::Engine.Sound>[] Sounds => field ??= [{NamesOf(voices)}];");
        code.Add($"internal AssetGroup<global::Engine.Sprite>[] Sprites => field ??= [{NamesOf(sprites)}];");
    }

    /// Writes the classes of KZ.R: one for each set, and one for each combination of sets.
    static void WriteLookups(Scoup code, List<Bundle> bundles, List<Set> sets, (string Name, Set[] Parts)[] combinations)
    {
        using var space = code.Child("namespace KZ.R");
        foreach (var set in sets)
            using (code.Child($"public static class {set.Name}"))
            {
                var (name, type, bundle) = (set.Name, set.AssetType, bundles[set.Bundle].Name);
                code.Add($"public static AssetBundleData AssetBundleData => AssetBundleR_AutoGen.AssetBundleDatas[{set.Bundle}];");
                code.Add($"public static void LoadAssetBundle() => AssetBundleR.LoadAssetBundle(KZ.K.AssetBundleR.E.{bundle});");
                code.Add($"public static {type}? Get(KZ.K.{name}.E kind) => AssetBundleR_AutoGen.Get{name}(kind, {set.Bundle});");
                WriteGroups(code, name, type, set.Names);
            }
        foreach (var (name, parts) in combinations)
            using (code.Child($"public static class {name}"))
            {
                var type = parts[0].AssetType;
                var groups = $"AssetBundleR_AutoGen.Instance.{(parts[0].IsVoice ? "Sounds" : "Sprites")}";
                var route = $"KZ.K.{name}.Routes, KZ.K.{name}.ToIndex(kind)";
                code.Add($"public static {type}? Get(KZ.K.{name}.E kind) => Route.Get({groups}, {route});");
                code.Add($"public static AssetBundleData? GetAssetBundleData(KZ.K.{name}.E kind) => Route.Bundle({route});");
                WriteGroups(code, name, type, parts.SelectMany(part => part.Names));
            }
    }

    static void WriteSet(Scoup code, Set set)
    {
        using var type = code.Child($"public static class {set.Name}");
        code.AddLines(
            $"public enum E {{ None = -1, {string.Join(", ", set.Names)} }}",
            $"public const int Begin = 0, End = {set.Names.Length};",
            $"static global::System.ReadOnlySpan<int> Hashes => [{string.Join(", ", set.Names.Select(Hash))}];",
            "public static E[] Kinds => KeyNames<E>.Kinds;",
            "public static int ToIndex(E e) => (int)e;",
            "public static E GetByHash32(int hash) => (E)global::System.MemoryExtensions.IndexOf(Hashes, hash);",
            "public static E GetByName(string? name) => KeyNames<E>.Find(name);");
    }

    /// Writes an enumeration whose values are the hashes of the names. If it combines several sets, Routes has the location of each key:
    /// its bundle, the index of its set, and its position there.
    static void WriteHashes(Scoup code, string name, IEnumerable<string> names, (Set[] Parts, Set[] All)? from = null)
    {
        var all = names.ToArray();
        using var type = code.Child($"public static class {name}");
        code.AddLines(
            $"public enum E {{ None = -1, {string.Join(", ", all.Select(key => $"{key} = {Hash(key)}"))} }}",
            $"public const int Begin = 0, End = {all.Length};",
            $"internal static global::System.ReadOnlySpan<int> Order => [{string.Join(", ", all.Select(Hash))}];");
        if (from is var (parts, sets))
        {
            var routes = new Dictionary<string, int>();
            foreach (var part in parts)
                for (var index = 0; index < part.Names.Length; index++)
                    routes.Add(part.Names[index], part.Bundle << 20 | Array.IndexOf(sets, part) << 12 | index);
            code.Add($"internal static global::System.ReadOnlySpan<int> Routes => [{string.Join(", ", all.Select(key => routes[key]))}];");
        }
        code.AddLines(
            "public static E[] Kinds => field ??= global::System.Array.ConvertAll(Order.ToArray(), static key => (E)key);",
            "public static int ToIndex(E e) => global::System.MemoryExtensions.IndexOf(Order, (int)e);",
            "public static E GetByIndex(int index) => (uint)index < End ? (E)Order[index] : E.None;",
            "public static E GetByHash32(int hash) => ToIndex((E)hash) < 0 ? E.None : (E)hash;",
            "public static E GetByName(string? name) => KeyNames<E>.Find(name);");
    }

    /// Writes Get_Name(index) for keys that end in a number.
    static void WriteGroups(Scoup code, string set, string assetType, IEnumerable<string> names)
    {
        var numbered = names.Select(name => Numbered().Match(name)).Where(match => match.Success);
        foreach (var group in numbered.GroupBy(match => match.Groups[1].Value).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var numbers = group.Select(match => int.Parse(match.Groups[2].Value)).ToArray();
            code.Add($"public const int Begin_{group.Key} = {numbers.Min()}, End_{group.Key} = {numbers.Max() + 1};");
            var find = $"KeyNames<KZ.K.{set}.E>.Find(\"{group.Key}\", index, {group.First().Groups[2].Length})";
            // A hash may be negative, so "kind < 0" would not detect a missing key.
            var found = $"{find} is var kind && kind != KZ.K.{set}.E.None";
            code.Add($"public static {assetType}? Get_{group.Key}(int index) => {found} ? Get(kind) : null;");
        }
    }

    [GeneratedRegex(@"^(.+)_(\d{3,})$")]
    private static partial Regex Numbered();

    static string[] Sorted(IEnumerable<string> names) => [.. names.Order(StringComparer.Ordinal)];

    static IEnumerable<string> SortUnderscoresFirst(IEnumerable<string> names) =>
        names.OrderBy(name => name.Replace('_', ' '), StringComparer.Ordinal);

    static string[] GetSeasonKeys(ListFile list, int number, string[] words)
    {
        if (words.Length != 4) throw new ListException(list, number, "a season has a name, its album pictures, its land, and its costumes");
        IEnumerable<string> GetNumbered(string word, string name, int count) =>
            word.Split(',').SelectMany(first => Enumerable.Range(int.Parse(first), count)).Select(index => $"{name}_{index:D5}");
        return [
            .. GetNumbered(words[1], "AlbumGuardianBg", 2),
            .. GetNumbered(words[2], "Bg", 1),
            .. GetNumbered(words[3], "Guardian", 3),
            .. GetNumbered(words[2], "Stage", 1),
        ];
    }

    static IEnumerable<string> Expand(string[] words, Dictionary<string, string> lines)
    {
        var start = "";
        foreach (var word in words)
        {
            if (word.EndsWith('_'))
            {
                start = word;
                continue;
            }
            var isSpoken = lines.TryGetValue(word[^1..], out var spoken) && char.IsDigit(word[0]);
            foreach (var name in Braces.Expand(isSpoken ? word[..^1] + spoken : word)) yield return start + name;
        }
    }

    static int Hash(string name) => KZ.Hash.Act.Compute32(0, name);
}
