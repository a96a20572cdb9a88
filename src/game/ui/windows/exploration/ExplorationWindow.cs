namespace ForemostUI;

/// Servants are chosen here before they leave together.
public sealed partial class ExplorationWindow
{
    /// By place; nothing while nobody chooses.
    public static int[]? ExplorationArray { get; private set; }

    public static bool isInExploration(int servantIndex) => ExplorationArray?.Contains(servantIndex) ?? false;
}
