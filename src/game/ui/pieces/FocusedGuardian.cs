namespace ForemostUI;

/// The guardian that the open window is about.
static class FocusedGuardian
{
    /// Returns null if another kind of unit has been selected. A window then keeps the guardian that it shows.
    public static Gd.Guardian.Guardian? Find()
    {
        var unit = Api.Unit.GetById(UI.G.FocusUnitId) as Gd.Guardian.Guardian;
        if (unit is null) Dev.LogError("잘못된 타입");
        return unit;
    }
}
