/*
 * Fills the flag icons on the first frame, and at each opening marks the country stored in
 * UserData. A click changes only _country and the marks. Closing compares _country with the stored
 * value and raises the SelectCountry event if they differ.
 */
using T.Option;

namespace ForemostUI;

/// Chooses the flag that other players see in the rankings. It is sent to the server when the window closes.
public sealed partial class SelectCountryWindow : PopupWindow
{
    const int Countries = (int)Country.Global2;

    readonly Image[] _flagIcons = new Image[Countries];
    readonly Button[] _frames = new Button[Countries];
    Scroll _content;
    Country _country;

    protected override void OnFirstFrame()
    {
        for (var i = 0; i < Countries; i++) Utl.Resource.Icon.Country.Set(T.SubId.UICountry.Flag, (Country)(i + 1), _flagIcons[i]);
        base.OnFirstFrame();
    }

    protected override void OpenWinodw()
    {
        _content.Offset = 0;
        Choose(UserData.ServerValue.Country);
        base.OpenWinodw();
    }

    void SelectCountry(int index)
    {
        Choose((Country)index);
        Api.Popup.Click();
    }

    void Choose(Country country)
    {
        _country = country;
        // Country 3 marks _frames[2]. A value of 0, or one above Countries, leaves all the buttons
        // unmarked.
        for (var i = 0; i < Countries; i++) _frames[i].IsSelected = i + 1 == (int)country;
    }

    protected override void CloseThisWindow()
    {
        if (_country != UserData.ServerValue.Country) Api.Events.AddEvent(E.SelectCountry.GetFromPool(_country));
        base.CloseThisWindow();
    }
}
