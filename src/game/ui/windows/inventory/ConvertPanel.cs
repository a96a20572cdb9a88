using MainUI;

namespace ForemostUI;

/// A page of offers.
public class ConvertPanel(Func<MenuWindowItem[]> rows) : ListPanel
{
    protected override Element Layout() => List(rows());
}
