using System.Numerics;

public static partial class C
{
    /// The size that all screens are designed for.
    public const float GcWidth = 630, GcHeight = 1120;

    /// The size of the actual screen. Casting.Reset sets it when the game starts.
    public static float ScWidth = GcWidth, ScHeight = GcHeight;
    public static Vector2 ScEnemyPosition => new(ScWidth * .5f, ScHeight * .6f);

    public static partial class App
    {
        /// World units of the battle for one pixel. A constant, because it is needed before the camera exists.
        public const float RatioCamera = .01f;
    }

    public static partial class Raid
    {
        public static readonly Colour ServantRaidImageColor = new(0, 123, 255, 153);
    }

    public static partial class MiniGame
    {
        /// Position outside the screen for falling objects that are not in use.
        public static readonly Vector2 DropObjectHidePos = new(-500, 500);
    }

    public static partial class Story
    {
        /// Rotation about the vertical axis in degrees. Speakers on the right are mirrored.
        public const float Left = 0, Right = 180;
    }

    public static partial class Ui
    {
        public const int ForemostUI_DefaultOrder = 10_000, ForemostUI_UpOrder = 10_040;
        public const int Tutorial_DefaultOrder = 10_001, Tutorial_UpOrder = 10_041;

        public const string
            LevelFormat2 = """{0}<color=#E0DD00FF><size="20"> LV</size></color>""",
            GageFormat = """{0}<color=#E0DD00FF><size="7"> </size><size="20">%</size></color>""",
            PCSFormat = """{0}<color=#E0DD00FF><size="7"> </size><size="20">PCS</size></color>""",
            PCSFormatSmall = """{0}<color=#E0DD00FF><size="7"> </size><size="15">PCS</size></color>""",
            PinkFormat = "<color=#FFB3BDFF>{0}</color>",
            YellowFormat = "<color=#FFC200FF>{0}</color>",
            BracketFormat = "[ {0} ]",
            BarFormat = "{0} / {1}",
            SpaceFormat = "{0} {1}",
            DecCommaFormat = "{0:n0}",
            PercentFormat = "{0}%",
            Hyphen = "-";

        /// Seconds for which Angel Pig or a shooting star is visible, and the time until the next one.
        public const float TinkerBellAppearTime = 20, TinkerBellHideTime = 180;

        /// Suffixes of large numbers, indexed by the power of 1,000.
        public static readonly string[] GameValueGrade = ["0", "K", "M", "B", "T"];

        /// Preference keys of the red dots, in the order of SetNewIcon.TargetType.
        public static readonly string[] NewIconDiskKey =
        [
            "NewIconAch", "NewIconGd", "NewIconPost", "NewIconRaid", "NewIconStory", "NewIconShop",
            "AlbumGuardian", "AlbumAwaken", "AlbumLimit", "AlbumStory", "AlbumPet", "AlbumAwakenPet",
            "EventAchievement", "MissionPoint",
        ];

        static readonly DateTime s_raidEnd = Rank.RaidFreeTimes[Raid.Season];
        public static readonly DateTime[] EventPackageLimitTime =
            [s_raidEnd.AddDays(7), s_raidEnd, s_raidEnd.AddDays(7), s_raidEnd.AddDays(7)];

        public static readonly Colour
            White = Colour.White,
            DPSGreen = new(0, 255, 0),
            Pink = new(255, 178, 189),
            Green = new(226, 224, 0),
            Yellow = new(255, 194, 0),
            Orange = new(246, 157, 49);
    }
}
