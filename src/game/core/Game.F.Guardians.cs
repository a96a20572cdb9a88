/*
 * Writes the guardian changes of a response into the player's records and updates the matching red
 * dots and Api.Cash; a new guardian comes first, then a costume, then a grade, and one call can do
 * all three.
 */
using T.Guardian;
using static E.SetNewIcon;

namespace Dq.Game;

public static partial class F
{
    /// Applies the changes of guardians from a response: a new guardian, a costume or a better grade.
    public static void GuardianRankUpOrOpenOrRankUp(GuardianType openGuardian, GuardianType rankUpGuardian, Grade grade, int addCostume,
        bool isRandomAwaken)
    {
        var ud = UserData.GuardiansValue;
        // 0 stands for no guardian, here and for rankUpGuardian below.
        if (openGuardian != 0)
        {
            ud.SetIsOpen(openGuardian, true);
            ud.SetLevel(openGuardian, 1);
            ud.SetSkillLevel(openGuardian, 0, 1);
            Api.NewIcon.Set(TargetType.Guardian);
            Api.NewIcon.Set(TargetType.AlbumGuardian);
            if (!isRandomAwaken) Api.Cash.Update(T.Cash.Type.Guardian_Open, openGuardian);
        }
        if (rankUpGuardian == 0) return;
        // -1 means no costume. This step comes before the grades are compared, so a costume is
        // added even if the grade stays the same.
        if (addCostume != -1)
        {
            Ask.Guardian.AddCostume(ud, rankUpGuardian, addCostume);
            if (addCostume == 1) Api.NewIcon.Set(TargetType.AlbumAwaken);
            else
            {
                Api.NewIcon.Set(TargetType.AlbumLimit);
                Api.NewIcon.Set(TargetType.MissionPoint, mode: SetType.Or);
            }
            Api.Cash.Update(T.Cash.Type.Guardian_ChangeHaveCostumes, rankUpGuardian, addCostume);
        }
        // With an unchanged grade, the call ends here: no awakening window opens and no new rank
        // is reported.
        if (ud.GetRank(rankUpGuardian) == grade) return;
        ud.SetRank(rankUpGuardian, grade);
        if (isRandomAwaken)
        {
            UI.G.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, (int)rankUpGuardian);
            UI.G.FocusAnimationType = UI.AnimationType.GuardianAwake;
            Api.Popup.Open(E.WindowType.RandomAwakenWindow, hideOthers: true);
        }
        Api.Cash.Update(isRandomAwaken ? T.Cash.Type.Guardian_RandomRankUp : T.Cash.Type.Guardian_RankUp, rankUpGuardian);
    }
}
