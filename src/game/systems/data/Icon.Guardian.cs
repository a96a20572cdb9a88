using T.Guardian;
using T.SubId;

namespace Utl;

partial class Resource
{
    partial class Icon
    {
        partial class Guardian
        {
            /// A silhouette until the costume is owned.
            public static int GetId(Gd.Guardian.Guardian gd) =>
                Api.Id.ToId(
                    GetSpriteAtMainUI.UIPanelList__IconGuardian, gd.Type, gd.EquipCostume(),
                    silhouette: gd.EquipCostume() > 0 ? !gd.HasCostume(gd.EquipCostume()) : !gd.IsOpen);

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
