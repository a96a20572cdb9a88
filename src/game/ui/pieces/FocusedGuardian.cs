namespace ForemostUI;

/// The guardian that windows are about.
static class FocusedGuardian
{
    /// Nobody if something else was pointed at meanwhile: a window then keeps whom it shows.
    public static Gd.Guardian.Guardian? Find()
    {
        var unit = Api.Unit.GetById(UI.G.FocusUnitId) as Gd.Guardian.Guardian;
        if (unit is null) Dev.LogError("잘못된 타입");
        return unit;
    }
}
