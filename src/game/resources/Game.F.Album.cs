/*
 * Turns a unit's type, index and costume into sprite ids, and fills the images of an album entry
 * with them. SetAlbumIcons has local functions for bosses and story units, and leaves the other
 * types to GetCostumeIconId. A silhouette is chosen only if the caller allows it and UserData does
 * not show the unit or costume as unlocked.
 */
using T.Guardian;
using T.SubId;
using T.Unit;
using Id = Api.Id;
using Type = T.Unit.Type;

namespace Dq.Game;

// Somebody's small picture, as albums and windows show it: a silhouette until he is known.
public static partial class F
{
    const int AwakenPointUpOfSarvo = 43;

    /// <summary>
    /// The special number replaces the type's own only if the text, the relic type and the
    /// publisher all match.
    /// </summary>
    public static Text GetRelicText(LangRelic value, T.Relic.RelicType type) =>
        Say(value, value == LangRelic.Explain && type == T.Relic.RelicType.AwakenPointUp && KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? AwakenPointUpOfSarvo : (int)type);

    /// -1 for who wears no costumes.
    public static int GetCostumeIconId(Type unitType, int unitIndex, int costumeIndex, bool useSilhoutte) => unitType switch
    {
        Type.가디언 => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, (GuardianType)unitIndex, costumeIndex, useSilhoutte && !HasCostume((GuardianType)unitIndex, costumeIndex)),
        Type.마스터 => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconMaster, T.Master.Type.Pirel, costumeIndex, useSilhoutte && !Ask.Master.HasCostume(UserData.MasterValue, costumeIndex)),
        _ => -1,
    };

    /// <summary>
    /// Costume 0 comes with the guardian, so it needs only an open guardian.
    /// </summary>
    static bool HasCostume(GuardianType type, int costume) => costume == 0 ? UserData.GuardiansValue.GetIsOpen(type) : Ask.Guardian.HasCostume(UserData.GuardiansValue, type, costume);

    /// What is not given is left out.
    public static void SetAlbumIcons(Type unitType, int unitIndex, Race unitRace, int costumeIndex, bool useSilhoutte, Image? icon, Image? frame, Image? race)
    {
        var guardians = UserData.GuardiansValue;
        var isServant = unitType is Type.중간_보스 or Type.중간_보스_하이;
        var servant = isServant ? guardians.GetServantGrade(unitIndex) : Grade.None;
        var id = unitType switch
        {
            Type.중간_보스 => Boss(guardians.GetServantOpen(unitIndex)),
            Type.중간_보스_하이 => Boss(servant >= Grade.Silver),
            Type.스토리 => Story(),
            _ => GetCostumeIconId(unitType, unitIndex, costumeIndex, useSilhoutte),
        };
        // With -1 the icon keeps its picture and its Enabled state.
        if (id != -1 && icon is not null) (icon.Picture, icon.Enabled) = (R.UI.Sprite(id), true);
        // Max raises any lower grade to Normal.
        Utl.Resource.Icon.SetFrame((Grade)System.Math.Max((int)(unitType switch
        {
            Type.마스터 => GetMasterGrade(UserData.ServerValue.RebirthCount),
            Type.가디언 => guardians.GetRank((GuardianType)unitIndex),
            _ => servant,
        }), (int)Grade.Normal), frame);
        // Both boss types show the icon of Race.End, whatever unitRace is.
        if (race is not null) (race.Picture, race.Enabled) = (R.UI.Sprite(Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconRace, (int)(isServant ? Race.End : unitRace))), true);

        // Index 3 with costume 2 gives 3020, or 3021 as a silhouette. Costumes must stay below
        // 100, or they would run into the next index.
        int Boss(bool known) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconBoss, unitIndex * 1000 + costumeIndex * 10 + (useSilhoutte && !known ? 1 : 0));

        int Story()
        {
            var unit = DataBase.Instance!.StoryValue.StoryUnitInfo[unitIndex];
            return Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, unit.Type, costumeIndex, useSilhoutte && !Ask.Master.IsRewardStory(UserData.MasterValue, unit.RewardIndex));
        }
    }
}
