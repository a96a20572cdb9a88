using ForemostUI;
using MainUI;
using T.Guardian;
using Art = Wandlight.Layout.Art;

namespace Playthrough;

// Changes the appearance: the lobby, costumes and promotions.
sealed partial class Player
{
    /// The index of the first promotion among the skills.
    const int FirstPromotion = C.Guardian.EndHaveSkill + 1;

    /// Where the player's favourite character stands in the lobby.
    static readonly System.Numerics.Vector2 s_lobbyCharacter = new(Screen.Width / 2, 450);

    int _rubyPurchases;

    /// Spends rubies on a draw, a costume or a promotion, in turns.
    IEnumerable<Step> SpendRubies() => (_rubyPurchases++ % 3) switch { 0 => Draw(), 1 => BuyCostume(), _ => Promote() };

    IEnumerable<Step> VisitLobby()
    {
        yield return Run(CloseWindows());
        yield return Run(PressMenuButton(Art.Castle));
        if (!G.IsLobbyOpen) yield break;
        Tap(s_lobbyCharacter);
        yield return 1;
        LeaveLobby();
        yield return 1;
    }

    /// Buys a costume, which comes by mail.
    IEnumerable<Step> BuyCostume()
    {
        yield return Run(Open(MenuType.Costume));
        yield return Run(Press(RowButton(Row<CostumeShopItem>()), 1));
        yield return Run(ConfirmAll());
    }

    IEnumerable<Step> Promote()
    {
        yield return Run(Open(MenuType.Guardian));
        yield return Run(Press(Row<GuardianMenuItem>()?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        yield return Run(Press(RowButton(window.Object.GetAll<GuardianSkillMenuItem>()[FirstPromotion]), 1));
        yield return Run(PressIn<TranscendenceWindow>(^1));
        Capture("promotion");
        yield return Run(CloseWindows());
    }

    /// Changes the costume of the first guardian who has a choice.
    IEnumerable<Step> ChangeCostume()
    {
        var order = S.GameSystem.Guardian.SortList!;
        var place = order.FindIndex(static type =>
            Api.Query.Guardian.GetGameData(type) is { IsOpen: true } guardian && HasCostumeChoice(guardian));
        if (place < 0) yield break;
        yield return Run(Open(MenuType.Guardian));
        yield return Run(Press(Row<GuardianMenuItem>(place)?.Object.Element, 2));
        if (Window is not GuardianInfoWindow window) yield break;
        yield return Run(Press(FindButton(window, Art.Costume), 2));
        if (Window is not CostumeWindow costumeWindow) yield break;
        do yield return Run(Press(FindButton(costumeWindow, Art.Right), 1));
        while (Buttons(costumeWindow) is [.., { Dimmed: true }]);
        yield return Run(PressIn<CostumeWindow>(^1));
        Capture("costume");
        yield return Run(CloseWindows());
    }

    static bool HasCostumeChoice(Gd.Guardian.Guardian guardian)
    {
        var first = guardian.Rank > Grade.Normal ? 1 : C.CostumeState.StartCostumeIndex;
        return Enumerable.Range(first, C.Guardian.EndCostume - C.CostumeState.StartCostumeIndex).Any(guardian.HasCostume);
    }

    /// Returns the button with this picture, if it can be pressed.
    static Button? FindButton(Behaviour parent, Picture picture) => Array.Find(Buttons(parent), button =>
        button is not Wandlight.Layout.Tab && button.Object.GetAll<Image>().Any(image => image.Picture == picture));

    /// Presses one of the round menu buttons. Shows them first, because a raid hides them.
    static IEnumerable<Step> PressMenuButton(Picture picture)
    {
        if (Scenes.GetAll<MenuBtnsView>() is not [var menu]) yield break;
        if (FindButton(menu, picture) is null) yield return Run(Press(Scenes.FindObject("Tuto_HideBtn")?.Element, 1));
        yield return Run(Press(FindButton(menu, picture), 1));
    }
}
