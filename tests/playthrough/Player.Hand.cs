using System.Numerics;
using MainUI;

namespace Playthrough;

// Finds elements of the screen, and presses them.
sealed partial class Player
{
    const int Ways = 40;
    const float LeastWay = 60;

    /// The rows of each list. They are cached, because the lists are only built once.
    static readonly Dictionary<Type, MenuWindowItem[]> s_rows = [];

    static SceneObject? s_menu;
    static Tab[] s_tabs = [];

    static Step Do(IEnumerable<Step> first) => new(0, first);

    /// Presses an element, and scrolls to it before if necessary. Does nothing if another element covers it.
    static IEnumerable<Step> Press(Element? what, double seconds = Touch)
    {
        if (what is null) yield break;
        for (var i = 0; i < Ways && !CanTouch(what) && what.Object.GetInParents<Scroll>() is { } list; i++)
        {
            var way = list.Middle.Y - what.Middle.Y;
            if (Math.Abs(way) < 1) break;
            var step = new Vector2(0, Math.Clamp(Math.Abs(way), LeastWay, Math.Max(LeastWay, list.Size.Y * .8f)) * Math.Sign(way));
            Input.Press(list.Middle - step / 2, Buying);
            yield return 0;
            Input.Move(list.Middle + step / 2, Buying);
            yield return Touch;
            Input.Release(list.Middle + step / 2, Buying);
            yield return 0;
            yield return 0;
        }
        if (!CanTouch(what)) yield break;
        Tap(what.Middle);
        yield return seconds;
    }

    /// Opens one of the lists at the bottom. Closes other windows first, such as that of the angel pig.
    IEnumerable<Step> Open(MenuType list)
    {
        yield return Do(CloseWindows());
        var family = MenuList.GetListsOfTab(MenuList.All[(int)list].Tab);
        if (s_menu is null)
        {
            s_menu = Scenes.GetAll<MenuWindow>()[0].Object;
            s_tabs = s_menu.GetAll<Tab>();
        }
        var menu = s_menu;
        var tab = s_tabs.First(tab => tab.Object.Name == $"Tuto_Menu{(int)family[0] + 1}Btn");
        if (!tab.IsSelected || menu.GetAll<MenuPanel>(includeHidden: false).Length == 0) yield return Do(Press(tab));
        if (family.Count == 1 || menu.GetAll<MenuPanel>(includeHidden: false) is not [var panel]) yield break;
        var sister = panel.Object.GetAll<Button>()[family.IndexOf(list)];
        if (!sister.IsSelected) yield return Do(Press(sister));
    }

    /// Returns the button at the end of a row, or the one for ten levels if that is wanted and available.
    static Button? RowButton(MenuWindowItem? row, bool ten = false)
    {
        if (row?.Object.GetAll<Button>(includeHidden: false) is not { Length: > 0 } buttons) return null;
        return buttons[ten && buttons.Length > 2 && !buttons[^2].Dimmed ? ^2 : ^1];
    }

    static MenuWindowItem? Row<TRow>(int place = 0) where TRow : MenuWindowItem
    {
        if (!s_rows.TryGetValue(typeof(TRow), out var rows) && (rows = Scenes.GetAll<TRow>(includeHidden: true)).Length > 0)
            s_rows[typeof(TRow)] = rows;
        return place < rows.Length ? rows[place] : null;
    }

    static bool HasText(Behaviour row, Text words) => row.Object.GetAll<Label>().Any(label => label.Text.Equals(words));

    /// Presses a button of the top window by its index.
    static IEnumerable<Step> PressIn<TWindow>(Index button, double seconds = Glance) where TWindow : ForemostUI.PopupWindow
    {
        for (var waited = 0; waited < 60 && IsWindowComing; waited++) yield return Glance;
        if (Scenes.GetAll<TWindow>() is not [.., var window]) yield break;
        var buttons = Buttons(window);
        var place = button.GetOffset(buttons.Length);
        if (place >= 0 && place < buttons.Length) yield return Do(Press(buttons[place], seconds));
    }
}
