/*
 * Opens message boxes through KZ.Window.Form.F, taps them at computed points and checks which
 * action ran and whether the box is gone. The constructor must call CallWhenGameStart after
 * Headless.Begin, because that connects the function that shows the boxes.
 */
using KZ.Interface.Form;
using KZ.Window.Form.K;
using Xunit;

namespace Checks;

public class MessageBoxChecks
{
    public MessageBoxChecks()
    {
        Headless.Begin();
        MessageBox.CallWhenGameStart();
    }

    /// <summary>
    /// At the same height the result depends on the buttons: 10 below the top edge is cancel with
    /// YesNoCancel, but nothing with YesNo.
    /// </summary>
    [Theory]
    [InlineData(MessageBoxButtons.YesNo, 50, "yes")]
    [InlineData(MessageBoxButtons.YesNo, 70, "no")]
    [InlineData(MessageBoxButtons.YesNo, 10, "")]
    [InlineData(MessageBoxButtons.YesNoCancel, 10, "cancel")]
    [InlineData(MessageBoxButtons.Yes, 70, "")]
    [InlineData(MessageBoxButtons.None, 50, "")]
    public void A_button_calls_its_action_once_and_closes_the_message_box(MessageBoxButtons buttons, int fromTop, string expected)
    {
        var called = "";
        // The actions append, so a second call would show up as "yesyes".
        KZ.Window.Form.F.MessageBox("Sure?", "A question", buttons, () => called += "yes", () => called += "no", () => called += "cancel");
        Headless.Run();
        var box = Scenes.FindObject("MessageBox");
        Assert.Equal("MessageBoxRoot", box?.Parent?.Name);
        // The box is 400 by 300 in the middle of the screen, and y counts from the bottom. With a
        // height of 1080, its top edge is at 690, and 50 from the top is 640.
        Headless.Tap(new((Screen.Width - 400) / 2 + 10, Screen.Height - (Screen.Height - 300) / 2 - fromTop));
        Headless.Run(2);
        Assert.Equal(expected, called);
        Assert.Equal(expected == "", box.Exists());
    }

    [Fact]
    public void Only_the_first_Init_of_message_boxes_has_an_effect()
    {
        // The constructor has already connected a function, so this one must be ignored; it fails
        // the test if it is called.
        KZ.Window.Form.F.Init(_ => Assert.Fail("the first function shows the message boxes"));
        KZ.Window.Form.F.MessageBox("", "", MessageBoxButtons.Yes);
        Assert.NotNull(Scenes.FindObject("MessageBox"));
    }
}
