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

    static readonly System.Numerics.Vector2 s_favourite = new(Screen.Width / 2, 450);

    int _treat;

    /// Spends rubies on a draw, a costume or a promotion, in turns.
    IEnumerable<Step> SpendRubies() => (_treat++ % 3) switch { 0 => Draw(), 1 => BuyCostume(), _ => Promote() };

    IEnumerable<Step> VisitLobby()
    {
        yield return Do(CloseWindows());
        yield return Do(PressMenuButton(Art.Castle));
        if (!G.IsLobbyOpen) yield break;
        Tap(s_favourite);
        yield return 1;
        LeaveLobby();
        yield return 1;
    }

    /// Buys a costume, which comes by mail.
    IEnumerable<Step> BuyCostume()
    {
        yield return Do(Open(MenuType.Costume));
        yield return Do(Press(RowButton(Row<CostumeShopItem>()), 1));
        yield return Do(ConfirmAll());
    }

    IEnumerable<Step> Promote()
    {
        yield return Do(Open(MenuType.Guardian));
        yield return Do(Press(Row<GuardianMenuItem>()?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        yield return Do(Press(RowButton(window.Object.GetAll<GuardianSkillMenuItem>()[FirstPromotion]), 1));
        yield return Do(PressIn<TranscendenceWindow>(^1));
        Capture("promotion");
        yield return Do(CloseWindows());
    }

    /// Changes the costume of the first guardian who has a choice.
    IEnumerable<Step> ChangeCostume()
    {
        var order = S.GameSystem.Guardian.SortList!;
        var place = order.FindIndex(static type => Api.Query.Guardian.GetGameData(type) is { IsOpen: true } friend && HasChoice(friend));
        if (place < 0) yield break;
        yield return Do(Open(MenuType.Guardian));
        yield return Do(Press(Row<GuardianMenuItem>(place)?.Object.Element, 2));
        if (Window is not GuardianInfoWindow window) yield break;
        yield return Do(Press(Sign(window, Art.Costume), 2));
        if (Window is not CostumeWindow wardrobe) yield break;
        do yield return Do(Press(Sign(wardrobe, Art.Right), 1));
        while (Buttons(wardrobe) is [.., { Dimmed: true }]);
        yield return Do(PressIn<CostumeWindow>(^1));
        Capture("clothes");
        yield return Do(CloseWindows());
    }

    static bool HasChoice(Gd.Guardian.Guardian friend)
    {
        var first = friend.Rank > Grade.Normal ? 1 : C.CostumeState.StartCostumeIndex;
        return Enumerable.Range(first, C.Guardian.EndCostume - C.CostumeState.StartCostumeIndex).Any(friend.HasCostume);
    }

    /// Returns the button with this picture, if it can be pressed.
    static Button? Sign(Behaviour place, Picture sign) => Array.Find(Buttons(place), button =>
        button is not Wandlight.Layout.Tab && button.Object.GetAll<Image>().Any(image => image.Picture == sign));

    /// Presses one of the round menu buttons. Shows them first, because a raid hides them.
    static IEnumerable<Step> PressMenuButton(Picture sign)
    {
        if (Scenes.GetAll<MenuBtnsView>() is not [var ways]) yield break;
        if (Sign(ways, sign) is null) yield return Do(Press(Scenes.FindObject("Tuto_HideBtn")?.Element, 1));
        yield return Do(Press(Sign(ways, sign), 1));
    }
}
