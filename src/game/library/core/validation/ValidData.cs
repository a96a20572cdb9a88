/*
 * Declares the limits for values of the client settings and user records, as check objects with
 * their bounds. The classes hold no logic of their own; the types from ValidTypes do the checking.
 * Each check is created once and shared, since the fields are static and read-only.
 */
using ValidTypes;

namespace ValidData.T.Global
{
    public static class Client
    {
        /// <summary>
        /// Times and sizes of the HUD go up to 10, but scale and bounce values only up to 1, so a
        /// new field belongs in the group with its range.
        /// </summary>
        public static readonly FloatCheck
            MultyTouchValidTime = new(0, 10), HUDTextWaitDuration = new(0, 10), HUDTextSize = new(0, 10), HUDTextMoveUpSpeed = new(0, 10), EnemyFadeSpeed = new(0, 10), EnemyBounceDuration = new(0, 10),
            EnemyScaleSize = new(0, 1), EnemyScaleDuration = new(0, 1), EnemyBounceDelta = new(0, 1);
        public static readonly IntCheck ConsoleMaxLog = new(1, 300), FrameLoggerCount = new(0, 20), HUDTextCount = new(0, 500);
        /// <summary>
        /// The global:: prefix is needed because a plain T means ValidData.T inside this namespace.
        /// The argument is a member of the enum, which ties the check to that enum type.
        /// </summary>
        public static readonly EnumCheck
            DebugMenuVisible = new(global::T.Global.Client.VisibleType.None), ConsoleVisible = new(global::T.Global.Client.VisibleType.None),
            FrameLoggerVisible = new(global::T.Global.Client.VisibleType.None), NetworkMode = new(global::T.Global.Client.EnableType.None);
    }
}

namespace ValidData.T.Ud
{
    partial class Master
    {
        /// <summary>
        /// Has two kinds of limit: the numbers 0 and 100 from the constructor, and EndLength for
        /// the array.
        /// </summary>
        public static readonly IntArrayCheck HaveCostumes = new(0, 100) { EndLength = 2 };
    }

    partial class Storage
    {
        public static readonly ObjectArrayCheck MsgDatas = new() { EndLength = 60 };
    }

    public static class Achievements
    {
        /// <summary>
        /// The two lists have different limits, 8 and 22, so each needs its own check object.
        /// </summary>
        public static readonly ObjectListCheck missions = new() { EndLength = 8 }, achievements = new() { EndLength = 22 };
    }

    partial class Mission
    {
        public static readonly BoolCheck Complete = new();
    }

    public static class MsgData
    {
        /// <summary>
        /// Both are given only one bound, 1, unlike the pairs above.
        /// </summary>
        public static readonly IntCheck Id = new(1), Count = new(1);
    }

    public static class Relics
    {
        public static readonly ObjectListCheck relics = new() { EndLength = 43 };
    }
}
