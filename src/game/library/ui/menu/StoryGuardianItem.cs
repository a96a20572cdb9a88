/*
 * Shows one guardian's portrait and name. SetData must run first, as it fills the row and keeps
 * the data that ButtonClick needs.
 */
using T.SubId;

namespace MainUI;

/// The row of a guardian. Pressing it opens the guardian's short tales.
public sealed class StoryGuardianItem : Behaviour
{
    Portrait _image;
    Label _name;
    Gd.Guardian.Guardian? _data;

    protected override Element Layout() =>
        RowCard(ButtonClick, [[_image = Portrait().Square(Sizes.Portrait), _name = Heading().ToLeft().Grow()]]);

    public void SetData(T.Guardian.GuardianType type)
    {
        // The field is assigned even when the lookup gives null, so the row then ignores presses
        // but keeps its old picture and name.
        if ((_data = Api.Query.Guardian.GetGameData(type)) is not { } data) return;
        Utl.Resource.Icon.Guardian.Set(data, _image, null, null);
        _image.Rarity = Wandlight.Recipes.Plates.Of((int)data.Rank);
        _name.Text = Say(LangGuardian.Name, (int)type);
    }

    void ButtonClick()
    {
        if (_data is not { } data) return;
        Api.Popup.Click();
        // Set before opening, so that the window finds the chosen guardian.
        UI.G.FocusUnitId = data.UnitId();
        Api.Popup.Open(E.WindowType.SubStoryWindow);
    }
}
