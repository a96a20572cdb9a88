namespace Art;

/// Finds files of the packages in package.json.
static class Packages
{
    public static string Find(string file)
    {
        var path = $"tools/art/node_modules/{file}";
        return File.Exists(path) ? path : throw new InvalidDataException($"no package contains {file}");
    }
}
