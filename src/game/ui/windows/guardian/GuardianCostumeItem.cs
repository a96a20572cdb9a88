/*
 * Sums up all costumes of the guardian that find returns, as the first row of CostumePanel. It has
 * no button, so Layout holds just the picture and the lines. SetMenu leaves the row unchanged
 * while the guardian or the costume data is missing.
 */
using MainUI;
using T.Lang.UI;

namespace ForemostUI;

/// A row with the total level and magic power of a guardian's costumes.
public sealed class GuardianCostumeItem(Func<Gd.Guardian.Guardian?> find) : MenuWindowItem
{
    int _value = -1;

    protected override Element Layout() => RowCard([[Picture(), Lines()]]);
    protected override Element MainPicture() => Image(Art.Costume).Square(Sizes.Portrait);

    protected override void OnCreate() => _nameText.Text = Say(Common.코스튬);

    protected override void SetMenu()
    {
        if (find() is not { } guardian || Api.Query.CostumeState.GetGameData() is not { } costumes) return;
        SetLevel(costumes.GetAllCostumeLevel(guardian.Type));
        if (SetIfChanged(ref _value, costumes.GetAllCostumeValue(guardian.Type)))
            _infoText.Text = Say(CostumeState.CostumeEffect).With(_value);
    }
}
