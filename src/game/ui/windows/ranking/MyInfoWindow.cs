using T.Lang.UI;

namespace ForemostUI;

/// The hero and those who stand by him.
public sealed class MyInfoWindow : PopupWindow
{
    const float Room = 620;

    /// The place in the crew for which somebody is chosen.
    public static int CrewIndex { get; set; }

    protected override Element Layout()
    {
        _panels = [ new GuardianCrewPanel(), new SelectCrewPanel() ];
        return Window(Say(Guide.가디언_크루), CloseBtn, [ Mask([ .. Each(_panels, static panel => (Element)panel) ]).Tall(Room) ]);
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.SelectMenu e) => ShowPanel(e.Index));
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        ShowPanel(0);
    }
}
