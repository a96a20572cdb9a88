using System.Numerics;
using MainUI;

namespace Playthrough;

// Finds elements of the screen, and presses them.
sealed partial class Player
{
    const int MaxDrags = 40;
    const float MinDrag = 60;

    /// The rows of each list. They are cached, because the lists are only built once.
    static readonly Dictionary<Type, MenuWindowItem[]> s_rows = [];

    static SceneObject? s_menu;
    static Tab[] s_tabs = [];

    /// Runs another activity, and then continues the current one.
    static Step Run(IEnumerable<Step> activity) => new(0, activity);

    /// Presses an element, and scrolls to it before if necessary. Does nothing if another element covers it.
    static IEnumerable<Step> Press(Element? element, double seconds = TouchSeconds)
    {
        if (element is null) yield break;
        for (var i = 0; i < MaxDrags && !CanTouch(element) && element.Object.GetInParents<Scroll>() is { } list; i++)
        {
            var distance = list.Middle.Y - element.Middle.Y;
            if (Math.Abs(distance) < 1) break;
            var drag = new Vector2(0, Math.Clamp(Math.Abs(distance), MinDrag, Math.Max(MinDrag, list.Size.Y * .8f)) * Math.Sign(distance));
            Input.Press(list.Middle - drag / 2, MenuFinger);
            yield return 0;
            Input.Move(list.Middle + drag / 2, MenuFinger);
            yield return TouchSeconds;
            Input.Release(list.Middle + drag / 2, MenuFinger);
            yield return 0;
            yield return 0;
        }
        if (!CanTouch(element)) yield break;
        Tap(element.Middle);
        yield return seconds;
    }

    /// Opens one of the lists at the bottom. Closes other windows first, such as that of Angel Pig.
    IEnumerable<Step> Open(MenuType list)
    {
        yield return Run(CloseWindows());
        var lists = MenuList.GetListsOfTab(MenuList.All[(int)list].Tab);
        if (s_menu is null)
        {
            s_menu = Scenes.GetAll<MenuWindow>()[0].Object;
            s_tabs = s_menu.GetAll<Tab>();
        }
        var menu = s_menu;
        var tab = s_tabs.First(tab => tab.Object.Name == $"Tuto_Menu{(int)lists[0] + 1}Btn");
        if (!tab.IsSelected || menu.GetAll<MenuPanel>(includeHidden: false).Length == 0) yield return Run(Press(tab));
        if (lists.Count == 1 || menu.GetAll<MenuPanel>(includeHidden: false) is not [var panel]) yield break;
        var listButton = panel.Object.GetAll<Button>()[lists.IndexOf(list)];
        if (!listButton.IsSelected) yield return Run(Press(listButton));
    }

    /// Returns the button at the end of a row, or the one for ten levels if it is wanted and available.
    static Button? RowButton(MenuWindowItem? row, bool wantsTenLevels = false)
    {
        if (row?.Object.GetAll<Button>(includeHidden: false) is not { Length: > 0 } buttons) return null;
        return buttons[wantsTenLevels && buttons.Length > 2 && !buttons[^2].Dimmed ? ^2 : ^1];
    }

    static MenuWindowItem? Row<TRow>(int place = 0) where TRow : MenuWindowItem
    {
        if (!s_rows.TryGetValue(typeof(TRow), out var rows) && (rows = Scenes.GetAll<TRow>(includeHidden: true)).Length > 0)
            s_rows[typeof(TRow)] = rows;
        return place < rows.Length ? rows[place] : null;
    }

    static bool HasText(Behaviour row, Text text) => row.Object.GetAll<Label>().Any(label => label.Text.Equals(text));

    /// Presses a button of the top window by its index.
    static IEnumerable<Step> PressIn<TWindow>(Index button, double seconds = LookSeconds) where TWindow : ForemostUI.PopupWindow
    {
        for (var waited = 0; waited < 60 && IsWindowOpening; waited++) yield return LookSeconds;
        if (Scenes.GetAll<TWindow>() is not [.., var window]) yield break;
        var buttons = Buttons(window);
        var place = button.GetOffset(buttons.Length);
        if (place >= 0 && place < buttons.Length) yield return Run(Press(buttons[place], seconds));
    }
}
