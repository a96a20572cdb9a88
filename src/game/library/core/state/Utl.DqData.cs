/*
 * Deletes, finds and checks stored records, choosing them by ranges of Kind or by their type.
 */
using static T.IDqData;

namespace Utl;

partial class DqData
{
    /// <summary>
    /// The two markers bound the range of kinds to delete.
    /// </summary>
    public static void DeleteAllDataBaseAtDisk() => Delete(Kind.Db_Min, Kind.Db_End);
    public static void DeleteConfigsAtDisk() => Delete(Kind.Global_Min, Kind.Global_End);
    /// <summary>
    /// A missing key reads as "", so a stored empty text also counts as absent.
    /// </summary>
    public static bool IsExistDataBaseAtDisk(T.IDqData data) => Api.Disk.GetString(Casting.TypeToDiskKey(data.GetType()), "").Length > 0;

    /// <summary>
    /// VaildCheck runs only if there is an info for the record.
    /// </summary>
    public static ValidTypes.Result ValidCheck(T.IDqData data) =>
        T.DqData.GetInfo(data) == null ? new("instance == null이다") : T.DqData.VaildCheck(data);
}
