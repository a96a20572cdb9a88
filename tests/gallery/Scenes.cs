namespace Gallery;

/// Everything there is to look at, by name. The last tree lies on top.
static class TestScenes
{
    public static readonly SortedDictionary<string, Func<SceneObject[]>> All = new()
    {
        ["battle"] = () => [Samples.Battle()],
        ["options"] = () => [Samples.Battle(), Samples.Options()],
        ["dialog"] = () => [Samples.Battle(), Samples.Dialog()],
        ["result"] = () => [Samples.Battle(), Samples.Result()],
        ["inventory"] = () => [Samples.Battle(), Samples.Bag()],
        ["widgets"] = () => [Samples.Battle(), new WidgetBoard(open: false)],
        ["widgets-lists"] = () => [Samples.Battle(), new WidgetLists()],
        ["widgets-open"] = () => [Samples.Battle(), new WidgetBoard(open: true)],
    };
}
