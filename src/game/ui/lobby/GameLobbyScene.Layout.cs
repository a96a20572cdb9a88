/*
 * Builds the elements of the lobby and fills the fields through which the scene later moves them.
 * The background comes first and the popup panel last, so that it lies over the rest. The button
 * with the eye is outside _menuPanel, because it must stay in reach to bring a hidden menu back.
 */
using T.Lang.UI;
using Window = E.WindowType;

namespace GameLobby;

partial class GameLobbyScene
{
    /// <summary>
    /// The banner starts at 14 and is 160 tall, so it ends at 174, and 16 remain free.
    /// </summary>
    const float BelowBanner = 190;

    protected override Element Layout() => Layers([
        _bg = new LobbyBg(),
        _menuPanel = Layers([
            ((Element)new LobbyBanner()).At(Spot.Top, 0, Sizes.Edge),
            RoundButton(Art.Landscape, () => ShowBgChangeWindow(true)).At(Spot.TopRight, -Sizes.Edge, BelowBanner),
            Column([
                [
                    Space(),
                    new Button(Looks.Main, ExitLobby).Holding(Title(Say(Common.ToBattle)).Centred()).Wide(Sizes.Page).Tall(Sizes.Skill),
                    Space(),
                ],
                Menu([
                    WindowTab(Art.Hero, Say(Common.Profile), Window.MyInfoWindow),
                    WindowTab(Art.Missions, Say(GuideExplain.Text10), Window.MissionsWindow),
                    WindowTab(Art.Ranking, Say(Common.Rankings), Window.RankingWindow),
                    MainUI.NewIcon.On(WindowTab(Art.Library, Say(GuideExplain.Text12), Window.LibraryWindow), MainUI.NewIcon.Album),
                    WindowTab(Art.Options, Say(GuideExplain.Options), Window.OptionWindow),
                ]),
            ]).Wide(Screen.Width).At(Spot.Bottom),
        ]),
        RoundButton(Art.Eye, ShowLobbyMenuClick).At(Spot.TopLeft, Sizes.Edge, BelowBanner),
        _popupPanel = Layers([_bgChangeWindow = new()]),
    ]).OnCanvas(Order);

    /// <summary>
    /// Goes through OpenPopup, which chooses the ranking to show before its window opens.
    /// </summary>
    static Tab WindowTab(Picture picture, Text name, Window window) => Tab(picture, name, () => OpenPopup(window));
}
