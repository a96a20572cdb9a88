/*
 * Fills a unit's normal and hit images from the two ids that LoadCommon returns, passing the hit
 * image as not shown.
 */
using Type = T.Unit.Type;

namespace Utl;

partial class Resource
{
    partial class UnitLoadResource
    {
        public static void LoadSync(LoadType type, Type unitType, int unitIndex, int costume, Image normal, Image? hit, Label? name)
        {
            var (id, hitId) = LoadCommon(type, unitType, unitIndex, costume, name);
            Show(normal, id);
            Show(hit, hitId, shown: false);
        }
    }
}
