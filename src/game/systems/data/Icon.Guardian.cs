/*
 * Chooses and draws the icon, frame and grade of a guardian. Set handles the empty selection
 * first; for a real guardian it shows the id from GetId and then the rank.
 */
using T.Guardian;
using T.SubId;

namespace Utl;

partial class Resource
{
    partial class Icon
    {
        partial class Guardian
        {
            /// Returns the icon of the costume, or its silhouette if the player does not own it.
            public static int GetId(Gd.Guardian.Guardian gd)
            {
                var costume = gd.EquipCostume();
                // A costume number above 0 is checked against the owned costumes; with 0 or less,
                // the guardian itself must be open. Otherwise the silhouette is used.
                var isOwned = costume > 0 ? gd.HasCostume(costume) : gd.IsOpen;
                return Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, gd.Type, costume, silhouette: !isOwned);
            }

            public static void Set(Gd.Guardian.Guardian gd, Image? icon, Image? frame, Image? grade)
            {
                if (gd.Type == GuardianType.선택안함)
                {
                    SetUnknown(icon, frame, grade);
                    return;
                }
                Show(icon, GetId(gd));
                SetRank(gd.Rank, gd.RebirthLevel, frame, grade);
            }
        }
    }
}
