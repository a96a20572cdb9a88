using T.Guardian;
using T.SubId;

namespace Dq.Game;

public static partial class F
{
    const int MostEngraved = 10;

    public static int GetMaxRelicCount() => Ask.Relic.Others;

    /// The hero's frame: a better one with each hundred rebirths.
    public static Grade GetMasterGrade(int rebirthCount) =>
        (Grade)System.Math.Clamp(rebirthCount / 100 + 1, (int)Grade.Normal, (int)Grade.Platinum);

    /// The medal of a magic stone: three kinds, each with ten engravings.
    public static int ItemGradeSpriteId(int magicStoneId)
    {
        var kind = (int)Api.Id.EquipIdToEquipType(magicStoneId);
        var engraved = System.Math.Clamp(Api.Id.EquipIdToEngrave(magicStoneId), 0, MostEngraved);
        return Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemGrade, System.Math.Max(1, kind + 3 * engraved));
    }

    public static float GetSkillStoneRate(T.SkillStorage.SkillType skillType, int level) => Ask.Equip.SkillStoneRate(skillType, level);

    /// Shortens a number of so many digits to thousands (1), millions, billions or trillions (4), and says to which.
    /// Below a million it stays as it is.
    public static int GetGameValueGrade(ref long num, ref int numLength)
    {
        var grade = numLength switch { > 15 => 4, > 12 => 3, > 9 => 2, > 6 => 1, _ => 0 };
        num /= Utl.Number.Pow(1000, grade);
        numLength -= 3 * grade;
        return grade;
    }

    /// "999,999" and "1,234K", as the player's language writes them.
    public static string GetGameValueString(long num)
    {
        var length = Utl.Number.NumberLength(num);
        var grade = GetGameValueGrade(ref num, ref length);
        return grade == 0 ? $"{Text.Number(num)}" : $"{Text.Number(num)}{C.Ui.GameValueGrade[grade]}";
    }

    /// For what blinks: from -delta up to delta and back in a duration.
    public static float Alpha(float time, float duration, float delta) => MathF.Sin((time / duration * 2 + 1.5f) * MathF.PI) * delta;

    /// For what bobs: up, down and back to its place in a duration.
    public static float Bounce(float time, float duration, float delta) => MathF.Sin(time / duration * MathF.Tau) * delta;

    /// A new player has few menus.
    public static bool IsTutorialLock() => UserData.MapValue.CurrentStage < 11 && UserData.ServerValue.RebirthCount < 1;

    /// Raids pay for enough entries a day and enough taps a season, once each.
    public static bool CanReward(T.Map.RaidRewardType type, T.Server.RaidType raidType) =>
        !UserData.Server.IsGetRaidReward(type, raidType)
        && UserData.Server.RaidCount(type, raidType) >= DataBase.Map.Raid.MissionCount(type, raidType);
}
