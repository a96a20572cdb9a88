using T.Lang.UI;

namespace ForemostUI;

/// The hero and those who stand by him.
public sealed class MyInfoWindow : PopupWindow
{
    const float Parked = 1000, Room = 620;

    /// The place in the crew for which somebody is chosen.
    public static int CrewIndex { get; set; }

    protected override Element Layout()
    {
        _panels = [ new GuardianCrewPanel(), new SelectCrewPanel() ];
        return Window(Say(Guide.가디언_크루), CloseBtn, [ Mask([ .. Each(_panels, static panel => (Element)panel) ]).Tall(Room) ]);
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.SelectMenu e) => OpenMenu(e.Index));
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        OpenMenu(0);
    }

    void OpenMenu(int index)
    {
        for (var i = 0; i < _panels.Length; i++)
        {
            var panel = _panels[i].Object;
            panel.Position = panel.Position with { X = i == index ? 0 : Parked };
            // What is put aside begins anew when it comes back.
            if (i != index) _panels[i].IsInit = false;
        }
    }
}
