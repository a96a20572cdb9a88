using T.Guardian;
using T.SubId;

namespace Dq.Game;

public static partial class F
{
    const int MostEngraved = 10;

    public static int GetMaxRelicCount() => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 40 : 41;

    /// The hero's frame: a better one with each hundred rebirths.
    public static Grade GetMasterGrade(int rebirthCount) => (Grade)System.Math.Clamp(rebirthCount / 100 + 1, (int)Grade.Normal, (int)Grade.Platinum);

    /// The medal of a magic stone: three kinds, each with ten engravings.
    public static int ItemGradeSpriteId(int magicStoneId) =>
        Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemGrade, System.Math.Max(1, (int)Api.Id.EquipIdToEquipType(magicStoneId) + 3 * System.Math.Clamp(Api.Id.EquipIdToEngrave(magicStoneId), 0, MostEngraved)));

    public static float GetSkillStoneRate(T.SkillStorage.SkillType skillType, int level) => Ask.Equip.SkillStoneRate(skillType, level);
}
