/*
 * Lists shipped files and tests whether one exists by its bytes, so an empty file counts as
 * missing.
 */
namespace R;

partial class Inner
{
    /// <summary>
    /// Any other policy cuts the last extension: a.b.png becomes a.b.
    /// </summary>
    public static string[] GetAllFileName(string folderPath, FileNamePolicy policy) =>
        [.. Shipped.List(folderPath).Where(static name => !name.EndsWith(".meta")).Select(name => policy switch
        {
            FileNamePolicy.PullPath => Path.Combine(Folders.Assets, folderPath, name),
            FileNamePolicy.FileName => name,
            _ => Path.GetFileNameWithoutExtension(name),
        })];

    public static bool IsExistStreamAsset(string path) => Shipped.Bytes(path).Length > 0;
}
