/*
 * Lays out the dialog for the player's name: the button calls ButtonClick, which checks the text
 * in _nickName, and the alert line stays hidden until ShowError fills it.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class InputNickNameWindow
{
    protected override Element Layout() => Dialog([
        Image(R.Named.Sprite("MainCharaterPirel")).Square(Sizes.Arena),
        Paragraph(Say(Common.Greeting)).As(Styles.Title),
        Column([
            _nickName = TextField(Say(CheckNickName.WhatIsYourName)),
            _alertMessage = Paragraph().As(Styles.Alert).Tall(Sizes.Line).KeepsRoom().Hidden(),
        ]).Wide(Sizes.Page),
        Button(Say(Common.Ok), ButtonClick).Wide(Sizes.Page / 2),
    ]).Named(nameof(E.WindowType.NickNameWindow));
}
