/*
 * Holds two panels in one place and shows one at a time. Index 0 means guardians and 1 costumes in
 * both _buttons and _panels, so the two arrays must keep the same order.
 */
using T.Lang.UI;

namespace GameLobby;

/// Chooses the background of the lobby: one of the guardians' lands, or one that belongs to a costume.
public sealed class LobbyBgSelectWindow : Behaviour
{
    LobbyBgSelectPanel[] _panels;
    Button[] _buttons;

    protected override Element Layout() => Window(Say(Common.Backgrounds), () => GameLobbyScene.ShowBgChangeWindow(false), [
        Grid(2, _buttons = [Choice(Say(Common.Guardians), () => ButtonClick(0)), Choice(Say(Common.Costumes), () => ButtonClick(1))]),
        Tray([Layers([.. _panels = [new(BgSelectType.Guardian), new(BgSelectType.SeasonCostume)]])]),
    ]);

    /// <summary>
    /// Costume numbers 0 and 1 belong to the guardians' panel, 2 and above to the costumes.
    /// </summary>
    static bool IsOfCostume(int id)
    {
        Api.Id.FromId(id, out _, out T.Guardian.GuardianType _, out var costume);
        return costume > 1;
    }

    public void InitUI() => ViewPanel(IsOfCostume(UserData.MasterValue.LobbyBg) ? 1 : 0, isOpen: true);

    void ButtonClick(int index)
    {
        Api.Popup.Click();
        ViewPanel(index, isOpen: false);
    }

    void ViewPanel(int index, bool isOpen)
    {
        for (var i = 0; i < _panels.Length; i++)
        {
            _panels[i].Shown = _buttons[i].IsSelected = i == index;
            // A switch resets only the hidden panel, so pressing the selected button again keeps
            // its scroll position.
            if (isOpen || i != index) _panels[i].InitUI();
        }
    }
}
