/*
 * Fills in the pictures, frames and texts that present characters in the album and items after a
 * draw. SetAlbumIcons turns a kind of unit and its index into a picture id and a grade, and
 * SetServantIcon calls it with the settings for servants. SetAlbumDetail chooses its four texts by
 * the same kinds. Costume names, explanations and picture ids come from the other part of this
 * class. Ownership is read from the player's data at the time of the call, so a picture has to be
 * set again after that data changes.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Icon = Utl.Resource.Icon;
using Unit = T.Unit.Type;

namespace Dq.Game;

// Icons and texts of the characters in the album.
public static partial class F
{
    /// frame and race can be null, and icon if the unit has no picture.
    public static void SetAlbumIcons(Unit unitType, int unitIndex, T.Unit.Race unitRace, int costumeIndex, bool useSilhoutte, Image? icon,
        Image? frame, Image? race)
    {
        var servants = UserData.GuardiansValue;
        // The arm for a master without game data must come first, because the next one would match
        // too. In that case GetCostumeIconId returns -1, as it does for a guardian without game
        // data.
        var (id, grade) = unitType switch
        {
            Unit.마스터 when Api.Query.Master.GetGameData is null => (GetCostumeIcon(), Grade.Normal),
            Unit.마스터 => (GetCostumeIcon(), GetMasterGrade(UserData.ServerValue.RebirthCount)),
            Unit.가디언 => (GetCostumeIcon(), Api.Query.Guardian.GetGameData((GuardianType)unitIndex)?.Rank ?? Grade.Normal),
            Unit.중간_보스 => (GetServantIcon(!servants.GetServantOpen(unitIndex)), servants.GetServantGrade(unitIndex)),
            Unit.중간_보스_하이 => (GetServantIcon(servants.GetServantGrade(unitIndex) < Grade.Silver), servants.GetServantGrade(unitIndex)),
            Unit.스토리 => (GetStoryIcon(DataBase.Instance!.StoryValue.StoryUnitInfo[unitIndex]), Grade.Normal),
            _ => (-1, Grade.Normal),
        };
        // With -1, icon keeps the picture that it had, while the frame and the race are still set
        // below.
        if (id != -1) Icon.Show(icon, id);
        // Raises a grade below Normal to Normal, so that no lower number reaches SetFrame.
        Icon.SetFrame((Grade)System.Math.Max((int)grade, (int)Grade.Normal), frame);
        // The sign for servants comes after those for the races.
        if (unitType is Unit.중간_보스 or Unit.중간_보스_하이) unitRace = T.Unit.Race.End;
        // For servants the race of the caller has been replaced by now, so the None from
        // SetServantIcon has no effect on the picture.
        Icon.Show(race, Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconRace, (int)unitRace));

        int GetCostumeIcon() => GetCostumeIconId(unitType, unitIndex, costumeIndex, useSilhoutte);
        // useSilhoutte only permits a silhouette, and isHidden decides. An ordinary servant is
        // hidden until it is open, an awakened one until its grade reaches Silver.
        int GetServantIcon(bool isHidden) =>
            Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconBoss, (GuardianType)unitIndex, costumeIndex, useSilhoutte && isHidden);
        int GetStoryIcon(T.Db.Story.StoryUnitInfo character)
        {
            // A story character has no owner's record here. It stays hidden until its reward index
            // counts as rewarded in the master's data.
            var isHidden = !Ask.Master.IsRewardStory(UserData.MasterValue, character.RewardIndex);
            return Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, character.Type, costumeIndex, useSilhoutte && isHidden);
        }
    }

    /// An awakened servant has another picture. Servants that the player does not own are silhouettes.
    public static void SetServantIcon(int servant, bool isAwake, Image icon, Image? frame = null)
    {
        // isAwake decides both the condition for the silhouette and the costume index in the
        // picture id. A servant that is open but below Silver is therefore a silhouette only when
        // isAwake is true.
        var kind = isAwake ? Unit.중간_보스_하이 : Unit.중간_보스;
        SetAlbumIcons(kind, servant, T.Unit.Race.None, isAwake ? 1 : 0, useSilhoutte: true, icon, frame, race: null);
    }

    /// Leaves the texts unchanged for other kinds of units.
    public static void SetAlbumDetail(Unit unitType, int unitIndex, int costumeIndex, ref string rank, ref string name, ref string detail,
        ref string story)
    {
        (rank, name, detail, story) = unitType switch
        {
            Unit.마스터 or Unit.가디언 => (
                R.Lang.Text(KindOfCostume(unitType, costumeIndex)),
                GetCostumeName(unitType, unitIndex, costumeIndex),
                GetUnitCostumeExplain(unitType, unitIndex, costumeIndex),
                GetCostumeText(LangGuardianCostume.CostumeStory, unitType, unitIndex, costumeIndex)),
            Unit.중간_보스 => (
                R.Lang.Text(Common.일반),
                R.Lang.Text(LangMBoss.Name, unitIndex),
                C.Ui.Hyphen,
                R.Lang.Text(LangMBoss.Detail, unitIndex)),
            Unit.중간_보스_하이 => (
                R.Lang.Text(Common.각성),
                string.Format(R.Lang.Text(Common.AwakenedName), R.Lang.Text(LangMBossHigh.Name, unitIndex)),
                C.Ui.Hyphen,
                R.Lang.Text(LangMBossHigh.Detail, unitIndex)),
            Unit.스토리 => (
                R.Lang.Text(Common.일반),
                R.Lang.Text(LangStory.Name, unitIndex),
                R.Lang.Text(LangStory.Detail, unitIndex),
                R.Lang.Text(LangStory.UnitStory, unitIndex)),
            _ => (rank, name, detail, story),
        };
    }

    /// Shows the frame of the grade around a drawn item. The picture that was in frame moves to icon, except for guardians and costumes.
    public static void SetGachaResultFrame(T.Server.Msg msgType, int count, Image icon, Image frame)
    {
        var grade = msgType == T.Server.Msg.일반_아이템_상자 && !IsPartnerEdition ? T.Storage.Equip.고급마석 : Ask.Gacha.GetGrade(msgType, count);
        // The lowest grades get no frame. Both images stay as they are, so the item's picture
        // remains in frame.
        if ((int)grade <= 1) return;
        if (msgType is not (T.Server.Msg.가디언_레벨 or T.Server.Msg.가디언_코스튬))
        {
            // Must come before SetFrame, which replaces the picture in frame. In the other order,
            // icon would receive the border instead of the item.
            icon.Picture = frame.Picture;
            icon.Enabled = true;
        }
        Icon.SetFrame(grade, frame);
    }
}
