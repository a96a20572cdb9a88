/*
 * Compares the generated region in two facade sources of the repository with what the generator
 * makes from their manager types now. When they differ, the test leaves the source alone, writes
 * the updated text to the artifacts folder and fails with the path to copy from.
 */
using KZ.Generation;
using Xunit;

namespace Checks;

/// Facades are edited by hand, except for one region that is generated from their managers.
public class FacadeChecks
{
    /// <summary>
    /// Goes five levels up from the folder of the test binaries, so a different output depth would
    /// break the paths below.
    /// </summary>
    static readonly string s_root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    [Theory]
    [InlineData(typeof(KZ.Act.ActKZMgr), "library/framework/runtime/Act.F.cs")]
    [InlineData(typeof(KZ.Game.GameKZMgr), "library/framework/runtime/Game.F.cs")]
    public void The_generated_region_of_a_facade_is_up_to_date(Type manager, string file)
    {
        var path = Path.Combine(s_root, "src/game", file);
        var text = File.ReadAllText(path);
        // Text outside the region is carried over, so any difference found below lies in the
        // generated part.
        var updated = KZ.Generation.Utl.F.ReplaceAutoGenRegion(
            text, "F", KZ.Generation.C.KZMgrStaticMethods, F.GenerateKZMgrMethod(manager).TrimEnd(), path);
        if (updated == text) return;
        var artifact = Path.Combine(Directory.CreateDirectory(Path.Combine(s_root, "artifacts")).FullName, Path.GetFileName(file));
        File.WriteAllText(artifact, updated);
        Assert.Fail($"{file} has to be replaced by {artifact}");
    }
}
