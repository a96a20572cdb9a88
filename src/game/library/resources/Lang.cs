/*
 * Finds the text for an enum value, with one overload per enum, so the type of the argument
 * chooses the table. The UI enums read a table of gData.LangUI by their number. The others name a
 * group by its Id.MainType, and pass their number together with an index. Both kinds hand over to
 * more general Text overloads, which take the table or group chosen here.
 */
using T;
using T.SubId;

namespace R;

partial class Lang
{
    /// <summary>
    /// Without gData the whole chain gives null, which goes on to the general overload instead of
    /// throwing here. The number of the enum value selects the entry, so the enum and its table
    /// must keep the same order.
    /// </summary>
    public static string Text(T.Lang.UI.Raid value) => Text(gData?.LangUI.Raid, (int)value);
    public static string Text(T.Lang.UI.Reprint value) => Text(gData?.LangUI.Reprint, (int)value);
    public static string Text(T.Lang.UI.CheckNickName value) => Text(gData?.LangUI.CheckNickName, (int)value);
    public static string Text(T.Lang.UI.CheckCoupon value) => Text(gData?.LangUI.CheckCoupon, (int)value);
    public static string Text(T.Lang.UI.CostumeState value) => Text(gData?.LangUI.CostumeState, (int)value);
    public static string Text(T.Lang.UI.AlertMessage value) => Text(gData?.LangUI.AlertMessage, (int)value);
    public static string Text(T.Lang.UI.ToastMessage value) => Text(gData?.LangUI.ToastMessage, (int)value);
    public static string Text(T.Lang.UI.ExpeditionExplain value) => Text(gData?.LangUI.ExpeditionExplain, (int)value);
    public static string Text(T.Lang.UI.BingoEvent value) => Text(gData?.LangUI.BingoEvent, (int)value);
    public static string Text(T.Lang.UI.XMasEvent value) => Text(gData?.LangUI.XMasEvent, (int)value);
    public static string Text(T.Lang.UI.Guide value) => Text(gData?.LangUI.Guide, (int)value);
    public static string Text(T.Lang.UI.GuideExplain value) => Text(gData?.LangUI.GuideExplain, (int)value);
    public static string Text(T.Lang.UI.GameTip value) => Text(gData?.LangUI.GameTip, (int)value);
    public static string Text(T.Lang.UI.TutorialMessage value) => Text(gData?.LangUI.TutorialMessage, (int)value);

    /// <summary>
    /// Both numbers are plain integers by now: a value numbered 2 with index 5 is passed on as 2,
    /// 5, and swapping them would still compile.
    /// </summary>
    public static string Text(LangMenuInfo value, int index) => Text(Group(Id.MainType.LangMenuInfo), (int)value, index);
    public static string Text(LangAchievement value, int index) => Text(Group(Id.MainType.LangAchievement), (int)value, index);
    /// <summary>
    /// GetRelicText passes the result of GetRelicRow as the index.
    /// </summary>
    public static string Text(LangRelic value, int index) => Text(Group(Id.MainType.LangRelic), (int)value, index);
    public static string Text(LangUnit value, int index) => Text(Group(Id.MainType.LangUnit), (int)value, index);
    public static string Text(LangETC value, int index) => Text(Group(Id.MainType.LangETC), (int)value, index);
    public static string Text(LangDeath value, int index) => Text(Group(Id.MainType.LangDeath), (int)value, index);
    public static string Text(LangMessage value, int index) => Text(Group(Id.MainType.LangMessage), (int)value, index);
    public static string Text(LangExploration value, int index) => Text(Group(Id.MainType.LangExploration), (int)value, index);
    public static string Text(LangGuide value, int index) => Text(Group(Id.MainType.LangGuide), (int)value, index);
    public static string Text(LangTutorial value, int index) => Text(Group(Id.MainType.LangTutorial), (int)value, index);
    public static string Text(LangBienes value, int index) => Text(Group(Id.MainType.LangBienes), (int)value, index);
    /// <summary>
    /// A new enum of this kind needs an overload that pairs it with its own Id.MainType member. A
    /// wrong pair still compiles, but reads another group.
    /// </summary>
    public static string Text(LangSkillStone value, int index) => Text(Group(Id.MainType.LangSkillStone), (int)value, index);
}
