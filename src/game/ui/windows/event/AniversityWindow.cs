/*
 * Lays out the anniversary event with a cake, a balance, a reset row and an article button, and
 * tells its base class, through the overridden properties, when and with which dialog the event
 * count can be reset.
 */
using T.Server;
using T.SubId;
using EventType = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// The window of the anniversary event.
public sealed class AniversityWindow : SeasonalEventWindow
{
    Label _countText;

    protected override EventType RestockItem => EventType.None;
    protected override E.ConfirmPopupType RestockDialog => E.ConfirmPopupType.ResetEventCount;
    protected override bool CanRestock => Dq.Ask.Server.CanInitEventCount(Account);

    protected override Element Layout() => Window(Say(LangMessage.Purpose, (int)MsgPurpose.이벤트_보상), CloseBtn, [
        Pieces.CentredCard([
            Image(Art.Picture("things/cake")).Square(Sizes.Hero),
            Row([Space(), Balance(Image(Art.Gift), _countText = Label()), Space()]),
        ]),
        ResetRow(),
        ArticleButton(),
    ]);

    /// <summary>
    /// The base refreshes the shared parts; only the balance, read from ForTempEvent2, is added
    /// here.
    /// </summary>
    protected override void Refresh()
    {
        base.Refresh();
        _countText.Text = Text.Number(Account.ForTempEvent2);
    }
}
