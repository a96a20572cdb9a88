using MainUI;

namespace ForemostUI;

/// A list of the given rows.
public class ConvertPanel(Func<MenuWindowItem[]> rows) : ListPanel
{
    protected override Element Layout() => List(rows());
}
