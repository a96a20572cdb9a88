/*
 * Fills the icon, frame and grade images for a unit. Unit.Set chooses by unit type and delegates
 * to the Guardian, Master or Champion helper, each of which needs different data from the unit.
 * Country does the same for language icons, with GetId supplying the id that its Set shows.
 */
using T.Guardian;
using T.SubId;
using T.Unit;
using Id = Api.Id;

namespace Utl;

partial class Resource
{
    partial class Icon
    {
        /// <summary>
        /// Passes null for the grade, for views that have no grade image.
        /// </summary>
        public static void Costume(IUnit unit, Image? icon, Image? frame) => Unit.Set(unit, icon, frame, null);

        public static class Unit
        {
            public static void Set(IUnit unit, Image? icon, Image? frame, Image? grade)
            {
                // A guardian without game data fails its `when` condition, so it matches no case
                // and the images stay as they were. The same holds for unit types not listed.
                switch (unit.UnitType())
                {
                    case T.Unit.Type.가디언 when Api.Query.Guardian.GetGameData((GuardianType)unit.UnitIndex()) is { } guardian:
                        Guardian.Set(guardian, icon, frame, grade);
                        break;
                    case T.Unit.Type.마스터: Master.Set(icon, frame, grade, unit.EquipCostume(), UserData.ServerValue.RebirthCount); break;
                    case T.Unit.Type.시즌_챔피언:
                        Champion.Set((T.Champion.Type)unit.UnitIndex(), icon);
                        // Champion.Set fills only the icon, so a grade left over from an earlier
                        // unit must be hidden here.
                        Hide(grade);
                        break;
                }
            }
        }

        public static class Champion
        {
            public static void Set(T.Champion.Type type, Image? icon) =>
                Show(icon, Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, type));
        }

        partial class Country
        {
            public static int GetId(UICountry uiCountry, T.Option.SupportLanguge lang) =>
                Id.ToId(GetSpriteAtForemostUI.UICountry__Language, lang);
            public static void Set(UICountry uiCountry, T.Option.SupportLanguge lang, Image? icon) => Show(icon, GetId(uiCountry, lang));
        }
    }
}
