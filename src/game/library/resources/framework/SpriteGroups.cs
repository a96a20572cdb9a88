/*
 * Declares the enumerations for sprite groups, button states and search results, and the functions
 * that give screens a group's sprite by number. A call such as SetAlbumFrame passes the enum value
 * as a number, with a description of the sprite names, to Set, which finds the atlas through
 * SpriteAtlas.F. The Enum helpers validate values and convert them to and from indexes.
 * ISpriteGroupsControl keeps its own array of atlases, apart from the ones that Set uses.
 */
namespace KZ.R.K
{
    public enum SpriteGroups
    {
        /// <summary>
        /// End does not bound the values, since the groups start at 10212. A group's value
        /// therefore cannot index an array; SpriteAtlas.F.GetByIndex first maps Common and Crew to
        /// 1 and 2.
        /// </summary>
        None, End = 6,
        Crew = 10212, CenterRanking = 12121, Common = 12124, MainBottom = 34543, CommonPopup = 43534, MainUpper = 76456,
        MyInfoWindow = 81023,
    }
    public enum SpriteCategory { None, CenterRanking, CommonPopup, MainBottom, MainUpper, MyInfoWindow, GuardianInfoWindow, End }
    public enum Crew { Crew }
    public enum AwakenGage { Number_1 = 1, Number_2, Number_3, Number_4, End }
    public enum ActiveState { Disable, Enable }
    public enum BtnSwap { Click, Normal }
    /// <summary>
    /// Each value is 2 * ActiveState + BtnSwap, so Enable (1) with Normal (1) gives EnableNormal
    /// (3). Keep the order of the three enumerations in step.
    /// </summary>
    public enum BtnSwapActiveState { DisableClick, DisableNormal, EnableClick, EnableNormal }
    /// <summary>
    /// ParamInfo.Specials walks from ActiveState up to End and looks up each member by its name, so
    /// a new member goes before End and needs an entry of the same name there.
    /// </summary>
    public enum SpecialParam { ActiveState, BtnSwap, BtnSwapActiveState, End }
    public enum FindResult { Fail_NotExistSpriteGroup, Faild_CanTFindRuntimInfo, Faild_InvalieSpriteFormat, Success }
    public enum LoadPolicy { AWS_S3, Scene, StreamingAssets }

    /// The values are the hashes of the names.
    public enum R { None, End = 2, Sprite = 1805817890 }

    public enum Category { None, BelongToScene, End }
    public enum Dependence { None, Guardian, End }
}

namespace KZ.R.T
{
    public sealed record SpriteAtlasProperty(K.SpriteGroups Kind, K.LoadPolicy LoadPolicy);
    public sealed class SpriteAtlasRuntion;
}

namespace KZ.R
{
    public sealed record RuntimeInfo(K.R RKind);
    public sealed class SpriteGroupsRuntimeDatas;

    public readonly record struct SpriteGroupsRuntimeData(
        K.SpriteGroups SpriteGroups, string? PresentName, int PropertyCount,
        Type? Type0, Type? Type1, Type? Type2, Type? Type3, Type? Type4,
        int Index0, int Index1, int Index2, int Index3, int Index4)
    {
        public static SpriteGroupsRuntimeData Parse(string spriteName) => default;
    }

    public static class Enum
    {
        public static bool IsValid(K.FindResult value) => value is >= K.FindResult.Fail_NotExistSpriteGroup and <= K.FindResult.Success;
        public static bool IsValid(K.LoadPolicy value) => value is >= K.LoadPolicy.AWS_S3 and <= K.LoadPolicy.StreamingAssets;
        public static bool IsValid(K.R value) => value == K.R.Sprite;

        /// <summary>
        /// The enumeration starts at 0 without gaps, so index and value are the same number. End is
        /// exclusive, and GetByIndex casts without a range check.
        /// </summary>
        public static class LoadPolicy
        {
            public const int Begin = 0, End = 3;
            public static int EnumToIndex(K.LoadPolicy value) => (int)value;
            public static K.LoadPolicy GetByIndex(int index) => (K.LoadPolicy)index;
        }

        public static class R
        {
            public const int Begin = 1, End = 2;
            /// <summary>
            /// The value of Sprite is a hash, so it gets the dense index 1 here. GetByIndex
            /// reverses this, and unknown input becomes 0 or None.
            /// </summary>
            public static int EnumToIndex(K.R value) => value switch { K.R.Sprite => 1, K.R.End => 2, _ => 0 };
            public static K.R GetByIndex(int index) => index switch { 1 => K.R.Sprite, 2 => K.R.End, _ => K.R.None };
        }
    }

    /// Describes a group of sprites without loading it.
    public abstract class ISpriteAtals
    {
        public abstract int MaxCategory { get; }
        public abstract int MaxProperty(int category, bool hidden);
        public abstract Type? PropertyType(int category, int property, bool hidden);
        public abstract bool IsLocal { get; }
    }

    public sealed class Crew : ISpriteAtals
    {
        public override int MaxCategory => 0;
        public override int MaxProperty(int category, bool hidden) => 0;
        public override Type? PropertyType(int category, int property, bool hidden) => null;
        public override bool IsLocal => false;
    }

    /// Holds an atlas for each group. Each project has its own subclass.
    public abstract class ISpriteGroupsControl : Behaviour
    {
        static ISpriteGroupsControl? _control;

        /// <summary>
        /// This runs before the body of a subclass constructor, so an override of MaxSpriteGroups
        /// must not depend on anything set there.
        /// </summary>
        protected ISpriteGroupsControl() => SpriteAtlases = new SpriteAtlas.T.ISpriteAtlas?[MaxSpriteGroups];

        public SpriteAtlas.T.ISpriteAtlas?[] SpriteAtlases { get; }
        public abstract int MaxSpriteGroups { get; }
        public abstract SpriteAtlas.T.ISpriteAtlas? GetSpriteAtlas(int index);

        public static ISpriteGroupsControl SpriteAtalsControl => _control ??= new SpriteAtalsControl();
    }

    public sealed class SpriteAtalsControl : ISpriteGroupsControl
    {
        public override int MaxSpriteGroups => (int)K.SpriteCategory.End;
        /// <summary>
        /// Index 1 creates its atlas on first use and then reuses it. Other indexes return what the
        /// array holds, and an index outside 0 to 6 throws.
        /// </summary>
        public override SpriteAtlas.T.ISpriteAtlas? GetSpriteAtlas(int index) =>
            SpriteAtlases[index] ??= index == 1 ? new SpriteAtlas.T.Common() : null;
    }

    /// The functions by which screens get the sprites of a group.
    public static class ActAutoGen
    {
        public static class Sprite
        {
            /// <summary>
            /// Numbers 0 to 9 can be looked up, read from up to five characters at offset 17:
            /// "AlbumFrame_Grade_03" gives 3. GetIndex counts a non-digit as 0, so text after the
            /// number within those five characters would change the result.
            /// </summary>
            static SpriteAtlas.T.GetSpriteFromAtlasInfo Numbered(string prefix) => new(prefix, 10, 17, 5);

            /// <summary>
            /// Returns the sprite passed in when the atlas is missing, the number is out of range
            /// or no name matches, so a screen keeps its current image.
            /// </summary>
            static Engine.Sprite? Set(K.SpriteGroups group, Engine.Sprite? sprite, int index, SpriteAtlas.T.GetSpriteFromAtlasInfo names) =>
                SpriteAtlas.F.SetSprite(SpriteAtlas.F.GetByIndex((int)group), sprite, index, names);

            public static class Color
            {
                public static Engine.Sprite GetColor(KZ.Sprite.K.Color color) => KZ.Sprite.F.GetColor(color);
            }

            public static class Common
            {
                static readonly SpriteAtlas.T.GetSpriteFromAtlasInfo s_frames = Numbered("AlbumFrame_"), s_gages = Numbered("AlbumFrame_");
                public static Engine.Sprite? SetAlbumFrame(Engine.Sprite? sprite, global::T.Guardian.Grade grade) =>
                    Set(K.SpriteGroups.Common, sprite, (int)grade, s_frames);
                public static Engine.Sprite? SetAwakenGage(Engine.Sprite? sprite, K.AwakenGage gage) =>
                    Set(K.SpriteGroups.Common, sprite, (int)gage, s_gages);
            }

            public static class Crew
            {
                static readonly SpriteAtlas.T.GetSpriteFromAtlasInfo s_crew = Numbered("Crew_");
                public static Engine.Sprite? SetCrew(Engine.Sprite? sprite, int index) => Set(K.SpriteGroups.Crew, sprite, index, s_crew);
            }
        }

        public static class SpriteGroup
        {
            static readonly R.Crew s_crew = new();
            public static ISpriteAtals FindSpriteGroupByName(string name) => s_crew;
        }
    }
}
