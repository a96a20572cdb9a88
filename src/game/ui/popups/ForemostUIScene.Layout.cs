/*
 * Builds the fixed layers of the scene, from the loading panel to the panel that blocks touches
 * during server calls.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class ForemostUIScene
{
    /// <summary>
    /// Windows move between DefaultOrder and UpOrder, so these two stay 10 below the one and 10
    /// above the other.
    /// </summary>
    const int LoadingOrder = C.Ui.ForemostUI_DefaultOrder - 10, FrontOrder = C.Ui.ForemostUI_UpOrder + 10;

    protected override Element Layout() => Layers([
        _loadingPanel = new LoadingPanel(),
        _logoPanel = Layers([new TitleBackground()]),
        _fadingDim = new Dim(false).Untouchable().OnCanvas(),
        _popupPanel = Layers([.. _shadowPanels = [new(false), new(false)]]).Hidden().OnCanvas(C.Ui.ForemostUI_DefaultOrder),
        _toastPanel = new ToastPanel(),
        Layers([
            _disableTouchPanel = Image().Hidden(),
            _connectPanel = Panel(Frames.Value, [[new LoadingIcon(), Label(Say(Common.서버와_통신중입니다))]]).At(Spot.Centre).Hidden(),
        ]).OnCanvas(FrontOrder),
    ]).OnCanvas(LoadingOrder);
}
