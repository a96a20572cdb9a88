/*
 * Builds three scenes of the attendance window, which differ in the board and the day. Attend
 * writes the day to both positions in the account, so it need not know which one the board uses.
 */
using T.Dq;
using Window = E.WindowType;

namespace Gallery;

/// What happens every day, or for some days only.
sealed class EventScenes : SceneSet
{
    public EventScenes()
    {
        Attend("AttendRewardWindow", StartPopup.NewbiAttendBoard, 1);
        Attend("AttendRewardWindow-later", StartPopup.NewbiAttendBoard, 14);
        Attend("AttendRewardWindow-regular", StartPopup.AttendBoard, 8);
    }

    void Attend(string name, StartPopup board, int day) => this[name] = Foreground.OfPlayer(Window.AttendRewardWindow, () =>
    {
        UI.G.StartPopupType = board;
        (UserData.ServerValue.NewbiAttendPosition, UserData.ServerValue.AttendPosition) = (day, day);
    }, 60);
}
