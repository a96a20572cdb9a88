using T.Guardian;
using T.SubId;

namespace Dq.Game;

public static partial class F
{
    const int MaxEngrave = 10;

    public static int GetMaxRelicCount() => Ask.Relic.OtherRelicCount;

    /// Returns the grade of the hero's frame, which rises with every hundred rebirths.
    public static Grade GetMasterGrade(int rebirthCount) =>
        (Grade)System.Math.Clamp(rebirthCount / 100 + 1, (int)Grade.Normal, (int)Grade.Platinum);

    /// Returns the picture for the medal of a magic stone, by kind and engravings.
    public static int ItemGradeSpriteId(int magicStoneId)
    {
        var kind = (int)Api.Id.EquipIdToEquipType(magicStoneId);
        var engraved = System.Math.Clamp(Api.Id.EquipIdToEngrave(magicStoneId), 0, MaxEngrave);
        return Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemGrade, System.Math.Max(1, kind + 3 * engraved));
    }

    public static float GetSkillStoneRate(T.SkillStorage.SkillType skillType, int level) => Ask.Equip.SkillStoneRate(skillType, level);

    /// Shortens a number of numLength digits to thousands, millions, billions or trillions. Returns the power of 1,000, which is 0 for
    /// numbers below a million.
    public static int GetGameValueGrade(ref long num, ref int numLength)
    {
        var grade = numLength switch { > 15 => 4, > 12 => 3, > 9 => 2, > 6 => 1, _ => 0 };
        num /= Utl.Number.Pow(1000, grade);
        numLength -= 3 * grade;
        return grade;
    }

    /// Returns texts such as "999,999" and "1,234K", with the separators of the player's language.
    public static string GetGameValueString(long num)
    {
        var length = Utl.Number.NumberLength(num);
        var grade = GetGameValueGrade(ref num, ref length);
        return grade == 0 ? $"{Text.Number(num)}" : $"{Text.Number(num)}{C.Ui.GameValueGrade[grade]}";
    }

    /// Returns an offset for blinking. It changes from -delta to delta and back within the duration.
    public static float Alpha(float time, float duration, float delta) => MathF.Sin((time / duration * 2 + 1.5f) * MathF.PI) * delta;

    /// Returns an offset for bobbing. It changes from 0 to delta, to -delta and back to 0 within the duration.
    public static float Bounce(float time, float duration, float delta) => MathF.Sin(time / duration * MathF.Tau) * delta;

    /// True for new players, who have only a few menus.
    public static bool IsTutorialLock() => UserData.MapValue.CurrentStage < 11 && UserData.ServerValue.RebirthCount < 1;

    /// Returns true if a raid reward can be taken: once a day for entries, and once a season for taps.
    public static bool CanReward(T.Map.RaidRewardType type, T.Server.RaidType raidType) =>
        !UserData.Server.IsGetRaidReward(type, raidType)
        && UserData.Server.RaidCount(type, raidType) >= DataBase.Map.Raid.MissionCount(type, raidType);
}
