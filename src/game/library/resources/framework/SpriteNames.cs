/*
 * Converts sprite names to families with typed parameters, and back. SIAct.ParseSpriteRuntimeInfo
 * splits a name into a key and pairs of parameter and value, and checks the parameters against the
 * table in Act. RegisteOrUpdateSpriteRuntimeInfos stores the families in the sorted static list
 * s_infos, which the Find methods search. SpriteRuntimeData holds one value per parameter of a
 * chosen family and builds the sprite's name from them. Register a group's sprites before
 * selecting one by name or key, because values are only read or initialised while the family can
 * be found.
 */
using System.Globalization;
using System.Text;
using KZ.Hash;

// The name of a sprite contains the parameters that select it: "Frame_Grade_03_ActiveState_Enable" is the frame for grade 3 in the enabled
// state.

namespace KZ.R.T
{
    public sealed class ParamInfo(string name, Type paramType)
    {
        public string Name => name;
        public Type ParamType => paramType;

        /// The hash of the name up to its first underscore.
        public int Hash { get; } = new Hash32(name.Split('_')[0]).Hash;
    }

    /// The parameters that a project uses.
    public abstract class IParamInfos
    {
        public static IParamInfos Instatnce => field ??= new ParamInfos();
        protected abstract ParamInfo[] Infos { get; }

        /// <summary>
        /// Names that share the part before the first underscore have the same hash, and the first
        /// entry wins.
        /// </summary>
        public ParamInfo? FindByHash(int hash) => Array.Find(Infos, info => info.Hash == hash);
        public ParamInfo? FindByName(string name) => Array.Find(Infos, info => info.Name == name);
        /// <summary>
        /// Compares in place, without allocating a substring. A range outside the text throws.
        /// </summary>
        public ParamInfo? FindByName(string text, int start, int count) =>
            Array.Find(Infos, info => text.AsSpan(start, count).SequenceEqual(info.Name));
        public ParamInfo? FindByType(Type type) => Array.Find(Infos, info => info.ParamType == type);
    }

    public sealed class ParamInfos : IParamInfos
    {
        protected override ParamInfo[] Infos { get; } = [
            new("Grade", typeof(global::T.Guardian.Grade)),
            new("GuardianType", typeof(global::T.Guardian.GuardianType)),
        ];
    }

    public sealed record SpriteRuntimeInfo(
        K.SpriteGroups SpriteGroups, string GroupDetailName, int GroupDetailKindId, string[] ParamTypesName, string[] ValuesFormat)
    {
        /// <summary>
        /// The group is not part of the hash, so families with the same name in two groups share
        /// this key.
        /// </summary>
        public int PrimeKey { get; } = new Hash32(GroupDetailName).Hash;
    }

    /// <summary>
    /// Data is set only when Result is Success.
    /// </summary>
    public readonly record struct FindResult(K.FindResult Result, TSample.SpriteRuntimeInfo? Data = null);
}

namespace KZ.R.TSample
{
    /// The range of a numeric parameter.
    public sealed record IntParamInfo(int Begin, int End);

    /// A parameter in the names of sprites: an enumeration, or a number.
    public sealed record ParamInfo(
        string Name, Type ParamType, short InitValue = -1, bool IsSpecialType = true, IntParamInfo? IntParamInfo = null)
    {
        /// <summary>
        /// The initial values describe an enabled button in its normal state: Enable is 1, Normal
        /// is 1 and EnableNormal is 3.
        /// </summary>
        static readonly ParamInfo[] s_SpecialParamInfo = [
            new("ActiveState", typeof(K.ActiveState), 1),
            new("BtnSwap", typeof(K.BtnSwap), 1),
            new("BtnSwapActiveState", typeof(K.BtnSwapActiveState), 3),
        ];

        public int Hash { get; } = new Hash32(Name).Hash;
        /// <summary>
        /// IntParamInfo serves as a marker type here. It is not an enumeration, so the values of
        /// such a parameter have no names and must be written as digits.
        /// </summary>
        public bool IsNumber => ParamType == typeof(IntParamInfo);

        /// The parameters for the state of a button.
        public static IEnumerable<ParamInfo> Specials
        {
            get
            {
                for (var special = K.SpecialParam.ActiveState; special < K.SpecialParam.End; special++)
                {
                    // The entry is matched by the text of the enum member. A member without an
                    // entry is logged and left out, and the others still follow.
                    if (Array.Find(s_SpecialParamInfo, info => info.Name == $"{special}") is { } info) yield return info;
                    else Dev.LogErrorFormat("{0}이 s_SpecialParamInfo에 등록되지 않았다", special);
                }
            }
        }
    }

    public readonly record struct RuntimeCore(Hash32 SpriteGroup, Hash32 Key);

    /// The parameters in the names of a family of sprites. A format is the number of digits, or 0 for the name of a value.
    public sealed class SpriteRuntimeInfo(RuntimeCore core) : IComparable<SpriteRuntimeInfo>, IEquatable<SpriteRuntimeInfo>
    {
        public const int MaxParam = 6;

        /// <summary>
        /// A slot is the parameter's position in the sprite name, so the order of Add calls
        /// matters.
        /// </summary>
        readonly List<(ParamInfo Info, short Format)> _params = new(MaxParam);

        public RuntimeCore RuntimeCore => core;
        public int EndParamType => _params.Count;
        public int SpecialParamCount => _params.Count(param => param.Info.IsSpecialType);

        public ParamInfo? ParamInfo0 => GetParamInfo(0);
        public ParamInfo? ParamInfo1 => GetParamInfo(1);
        public ParamInfo? ParamInfo2 => GetParamInfo(2);
        public ParamInfo? ParamInfo3 => GetParamInfo(3);
        public ParamInfo? ParamInfo4 => GetParamInfo(4);
        public ParamInfo? ParamInfo5 => GetParamInfo(5);
        public short ValueFormat0 => GetValueFormat(0);
        public short ValueFormat1 => GetValueFormat(1);
        public short ValueFormat2 => GetValueFormat(2);
        public short ValueFormat3 => GetValueFormat(3);
        public short ValueFormat4 => GetValueFormat(4);
        public short ValueFormat5 => GetValueFormat(5);

        public ParamInfo? GetParamInfo(int slot) => slot < _params.Count ? _params[slot].Info : null;
        /// <summary>
        /// 0 is returned past the last parameter but is also the format of a named value, so
        /// compare the slot with EndParamType to tell them apart.
        /// </summary>
        public short GetValueFormat(int slot) => slot < _params.Count ? _params[slot].Format : (short)0;

        public bool Add(ParamInfo info, short format)
        {
            if (_params.Count == MaxParam) return false;
            _params.Add((info, format));
            return true;
        }

        /// <summary>
        /// Sorts by key hash, then group hash, which keeps families of the same name next to each
        /// other for FindeSpriteRuntimeInfosByKey. Parameters are ignored, so a name with fewer
        /// parameters still finds its family. Equals and GetHashCode must use the same pair.
        /// </summary>
        public int CompareTo(SpriteRuntimeInfo? other) => other is null ? 1 : Order.CompareTo(other.Order);
        public bool Equals(SpriteRuntimeInfo? other) => other is not null && Order == other.Order;
        public override bool Equals(object? other) => Equals(other as SpriteRuntimeInfo);
        public override int GetHashCode() => Order.GetHashCode();

        /// Also compares the parameters and their order.
        public bool IsPerpectEqual(SpriteRuntimeInfo other) =>
            Equals(other) && _params.Select(param => param.Info).SequenceEqual(other._params.Select(param => param.Info));

        (int Key, int Group) Order => (core.Key.Hash, core.SpriteGroup.Hash);
    }

    /// The parameter values that select one sprite of a family.
    public sealed class SpriteRuntimeData : IEquatable<SpriteRuntimeData>
    {
        const short Unset = -1;

        /// <summary>
        /// Has one entry for each of the MaxParam slots; the two sizes must change together.
        /// </summary>
        readonly short[] _values = [Unset, Unset, Unset, Unset, Unset, Unset];
        SpriteRuntimeInfo? _info;

        public string SpriteName { get; private set; } = "";
        public Hash32 GroupHash { get; private set; }

        /// <summary>
        /// The search is repeated on each access until it succeeds, and a malformed name is logged
        /// each time. After SetData the name is empty, so a family that was not found stays null
        /// until the next SetData or Reset.
        /// </summary>
        public SpriteRuntimeInfo? SpriteRuntimeInfo =>
            _info ??= SpriteName == "" ? null : SIAct.FindSpriteRuntimeInfo(SpriteName, GroupHash.Text).Data;
        /// <summary>
        /// Counts only up to the first gap: the values 3, -1, 1, -1, -1, -1 give 1.
        /// </summary>
        public int ValidValueCount => Array.IndexOf(_values, Unset) is >= 0 and var first ? first : _values.Length;
        /// <summary>
        /// False without a family, with a gap, or when a value was set just past the family's last
        /// parameter.
        /// </summary>
        public bool HaveValidData => SpriteRuntimeInfo?.EndParamType == ValidValueCount;

        /// Empty if a value is missing.
        public string SpriteNameByRuntimeData
        {
            get
            {
                if (!HaveValidData || SpriteRuntimeInfo is not { } info) return "";
                var name = new StringBuilder(info.RuntimeCore.Key.Text);
                for (var slot = 0; slot < info.EndParamType; slot++)
                {
                    var param = info.GetParamInfo(slot)!;
                    var digits = info.GetValueFormat(slot);
                    name.Append($"_{param.Name}_");
                    // With format 2 the value 3 becomes "03"; with format 0 the value 1 of
                    // ActiveState becomes "Enable".
                    if (digits > 0) name.Append(_values[slot].ToString($"D{digits}", CultureInfo.InvariantCulture));
                    else name.Append(System.Enum.ToObject(param.ParamType, _values[slot]));
                }
                return name.ToString();
            }
        }

        public short GetValue(int slot) => slot >= 0 && slot < _values.Length ? _values[slot] : Unset;

        public void SetValue(int slot, short value)
        {
            // A slot outside 0 to 5 is ignored without an error.
            if (slot >= 0 && slot < _values.Length) _values[slot] = value;
        }

        public void ResetValues()
        {
            // Clears all slots first, so that values of a longer, earlier family do not remain
            // behind the new one's and spoil ValidValueCount.
            Array.Fill(_values, Unset);
            // Without a family the comparison with null is false and the loop does not run.
            // Parameters whose InitValue is -1 stay unset, so the name remains empty until the
            // caller sets them.
            for (var slot = 0; slot < SpriteRuntimeInfo?.EndParamType; slot++)
                _values[slot] = SpriteRuntimeInfo.GetParamInfo(slot)!.InitValue;
        }

        /// <summary>
        /// Sets the first slot of this type only, and does nothing if the family has none. Numeric
        /// parameters share one type, so a later one can be reached only through SetValue.
        /// </summary>
        public void SetValueByParamInfoData(Type type, short value)
        {
            for (var slot = 0; slot < SpriteRuntimeInfo?.EndParamType; slot++)
            {
                if (SpriteRuntimeInfo.GetParamInfo(slot)!.ParamType != type) continue;
                _values[slot] = value;
                return;
            }
        }

        public void SetValueByActiveState(K.ActiveState value) => SetValueByParamInfoData(typeof(K.ActiveState), (short)value);
        public void SetValueByBtnSwap(K.BtnSwap value) => SetValueByParamInfoData(typeof(K.BtnSwap), (short)value);
        public void SetValueByBtnSwapActiveState(K.BtnSwapActiveState value) =>
            SetValueByParamInfoData(typeof(K.BtnSwapActiveState), (short)value);

        /// Selects a family, with the initial values of its parameters.
        public void SetData(int keyHash, Hash32 group)
        {
            // The old name must go, or the SpriteRuntimeInfo getter would fall back to its family
            // when the key is not found.
            SpriteName = "";
            GroupHash = group;
            _info = SIAct.FindSpriteRuntimeInfoByKey(keyHash, group.Hash);
            ResetValues();
        }

        /// Reads the family and the values from the name of a sprite.
        public void Reset(string spriteName, Hash32 group)
        {
            SpriteName = spriteName;
            GroupHash = group;
            // Drops the cached family before ResetValues reads the property, so that the search
            // uses the new name and group.
            _info = null;
            ResetValues();
            // Part 0 is the key, so the value for slot n is part 2n + 2: in
            // "Frame_Grade_03_ActiveState_Enable", slot 0 reads "03" and slot 1 reads "Enable".
            var parts = spriteName.Split('_');
            // The family may have more parameters than this name.
            for (var slot = 0; slot < SpriteRuntimeInfo?.EndParamType; slot++)
                _values[slot] = Read(parts.ElementAtOrDefault(2 * slot + 2), SpriteRuntimeInfo.GetParamInfo(slot)!);
        }

        static short Read(string? text, ParamInfo info)
        {
            // Digits are taken as they are, even for an enumeration, without checking that the
            // value is defined. Other text is looked up as a member name, and an unknown name
            // gives Unset.
            if (short.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;
            return System.Enum.TryParse(info.ParamType, text, out var value) ? Convert.ToInt16(value, CultureInfo.InvariantCulture) : Unset;
        }

        /// <summary>
        /// Two objects without a family are equal whatever their names. Otherwise the parameters
        /// must match in order, and the values are compared up to the first unset one.
        /// </summary>
        public bool Equals(SpriteRuntimeData? other) =>
            other is not null && (SpriteRuntimeInfo, other.SpriteRuntimeInfo) switch
            {
                (null, null) => true,
                ({ } own, { } others) =>
                    own.IsPerpectEqual(others)
                    && _values.AsSpan(0, ValidValueCount).SequenceEqual(other._values.AsSpan(0, other.ValidValueCount)),
                _ => false,
            };

        public override bool Equals(object? other) => Equals(other as SpriteRuntimeData);
        /// <summary>
        /// Uses the family alone, so objects that differ only in their values share a hash code.
        /// </summary>
        public override int GetHashCode() => SpriteRuntimeInfo?.GetHashCode() ?? 0;
    }
}

namespace KZ.R
{
    using TSample;

    /// Registers the families of sprites, and finds them by name.
    public abstract class SIAct
    {
        public readonly record struct Range(int Begin, int Length);

        /// <summary>
        /// s_infos must stay sorted, because FindSpriteRuntimeInfo uses a binary search. s_temps
        /// only collects the families of the registration in progress.
        /// </summary>
        static readonly List<SpriteRuntimeInfo> s_infos = [], s_temps = [];

        public static SIAct Instance => field ??= App.SIAct.FindSIImpl<SIAct>()!;

        protected abstract ParamInfo? FindParamInfoInner(string text, int begin, int count);
        protected abstract string ParamInfoTypeToTextInner(Type type);

        public static ParamInfo? FindParamInfo(string text) => FindParamInfo(text, 0, text.Length);
        public static ParamInfo? FindParamInfo(string text, int begin, int count) => Instance.FindParamInfoInner(text, begin, count);
        public static string ParamInfoTypeToText(Type type) => Instance.ParamInfoTypeToTextInner(type);

        public static bool ParseSpriteRuntimeInfo(string spriteName, string group, out SpriteRuntimeInfo info)
        {
            var parts = spriteName.Split('_');
            // Assigned before the checks, so after a failure info may hold only the first
            // parameters. Use it only when the result is true.
            info = new(new(new(group), new(parts[0])));
            for (var at = 1; at < parts.Length; at += 2)
            {
                // The last parameter has no value, as in "Frame_Grade". A name without any
                // underscore is valid and gives a family without parameters.
                if (at + 1 == parts.Length) return Fail("{0}은 잘못된 형식의 스프라이트 이름이다.", spriteName);
                if (FindParamInfo(parts[at]) is not { } param) return Fail("{0}의 타입 {1}은 ParamInfos에 등록되지 않았다", spriteName, parts[at]);
                // Only the first character decides whether the value is a number, and then its
                // whole length is the format: "03" gives 2, "Enable" gives 0.
                var digits = parts[at + 1] is [>= '0' and <= '9', ..] value ? value.Length : 0;
                if (param.IsNumber && digits == 0)
                    return Fail("{0}의 타입 {1}은 IntParamInfo이므로 value format은 숫자여야 한다.", spriteName, parts[at]);
                // Add refuses a seventh parameter, which makes the whole name invalid.
                if (!info.Add(param, (short)digits)) return Fail("{0}은 잘못된 형식의 스프라이트 이름이다.", spriteName);
            }
            return true;

            static bool Fail(string format, params object?[] args)
            {
                Dev.LogErrorFormat(format, args);
                return false;
            }
        }

        public static T.FindResult FindSpriteRuntimeInfo(string spriteName, string group)
        {
            if (!ParseSpriteRuntimeInfo(spriteName, group, out var wanted)) return new(K.FindResult.Faild_InvalieSpriteFormat);
            // The search compares key and group only. The result is the registered family, which
            // may have more parameters than the parsed name.
            return s_infos.BinarySearch(wanted) is >= 0 and var index
                ? new(K.FindResult.Success, s_infos[index])
                : new(K.FindResult.Faild_CanTFindRuntimInfo);
        }

        public static SpriteRuntimeInfo? FindSpriteRuntimeInfoByKey(int keyHash, int groupHash) =>
            s_infos.Find(info => info.RuntimeCore.Key.Hash == keyHash && info.RuntimeCore.SpriteGroup.Hash == groupHash);

        /// Returns the range of families with this name. There can be one in each group.
        public static Range FindeSpriteRuntimeInfosByKey(int key)
        {
            var first = s_infos.FindIndex(info => info.RuntimeCore.Key.Hash == key);
            // The sort order puts equal keys side by side, so first and last enclose only this
            // key: indexes 4 and 5 give length 2. An unknown key gives length 0.
            return first < 0 ? default : new(first, s_infos.FindLastIndex(info => info.RuntimeCore.Key.Hash == key) - first + 1);
        }

        public static void AddTempSpriteRuntimeInfo(Engine.Sprite sprite, string group)
        {
            // A malformed name was already logged by the parser, and the remaining sprites are
            // still registered.
            if (!ParseSpriteRuntimeInfo(sprite.Name, group, out var info)) return;
            // The first sprite of a family defines it. Later sprites with different parameters are
            // logged and not stored; a different number of digits is not reported, and the first
            // format stays.
            var existing = s_temps.Find(info.Equals);
            if (existing is null) s_temps.Add(info);
            else if (!existing.IsPerpectEqual(info))
                Dev.LogErrorFormat("{0}은 기존 포멧의 Sprite runtime info 형식과 다른다.", sprite.Name);
        }

        public static void RegisteOrUpdateSpriteRuntimeInfos(IEnumerable<Engine.Sprite> sprites, string group)
        {
            s_temps.Clear();
            foreach (var sprite in sprites) AddTempSpriteRuntimeInfo(sprite, group);
            // Contains compares key and group, so families seen again are replaced and the rest
            // stay, including those of this group that no longer have a sprite.
            s_infos.RemoveAll(s_temps.Contains);
            s_infos.AddRange(s_temps);
            // Sorting comes last because AddRange appends out of order, which would break the
            // binary search.
            s_infos.Sort();
        }
    }

    public sealed class Act : SIAct
    {
        /// <summary>
        /// The four entries written out here keep the InitValue of -1, so a caller must supply
        /// their values, while the special ones start with a state.
        /// </summary>
        static readonly ParamInfo[] s_params =
        [
            new("Grade", typeof(global::T.Guardian.Grade), IsSpecialType: false),
            new("GuardianType", typeof(global::T.Guardian.GuardianType), IsSpecialType: false),
            new("GuardianSkill", typeof(global::T.Guardian.GuardianSkillType), IsSpecialType: false),
            new("MagicStonGrade", typeof(IntParamInfo), IsSpecialType: false, IntParamInfo: new(1, 46)),
            .. ParamInfo.Specials,
        ];

        /// <summary>
        /// The pattern always matches and only names the hash, so it is computed once. Parameters
        /// are compared by hash, without cutting a substring from the text.
        /// </summary>
        protected override ParamInfo? FindParamInfoInner(string text, int begin, int count) =>
            new Hash32(0, text, begin, count).Hash is var hash ? Array.Find(s_params, info => info.Hash == hash) : null;
        /// <summary>
        /// Returns an empty string for an unregistered type, and the first entry's name if several
        /// share the type.
        /// </summary>
        protected override string ParamInfoTypeToTextInner(Type type) => Array.Find(s_params, info => info.ParamType == type)?.Name ?? "";
    }
}
