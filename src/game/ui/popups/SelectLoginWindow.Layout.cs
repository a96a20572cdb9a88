/*
 * Builds the dialog: a start button for guests, one button for each login type, and a close
 * button. A login button passes its index and not its type, so SelectLoginBtn looks the type up
 * again at the click.
 */
using T.Lang.UI;
using LogIn = Api.Game.LogInType;

namespace ForemostUI;

partial class SelectLoginWindow
{
    static Text SignInWith(LogIn type) => Say(Common.SignInWith).With(type switch
    {
        LogIn.FaceBook => "Facebook",
        LogIn.GameCenter => "Game Center",
        _ => $"{type}",
    });

    protected override Element Layout() => Dialog([
        Image(Art.Picture("logo/wandlight")).Wide(Sizes.Page * .8f).Tall(Sizes.Hero),
        Column([
            _guestBtn = Button(Say(Common.Start), GuestLogin),
            .. _loginBtns = Each(Dq.Game.F.GetLogInTypes().Length, i =>
                SoftButton(SignInWith(Dq.Game.F.GetLogInTypes()[i]), () => SelectLoginBtn(i))),
            _closeBtn = SoftButton(Say(Common.Close), CloseBtn),
        ]).Wide(Sizes.Page),
    ]);
}
