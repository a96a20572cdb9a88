/*
 * Checks that a late response for relic 3 does not change which relic the window sells, with
 * client and server starting from equal levels.
 */
using T.Relic;
using Xunit;
using Popup = E.WindowType;

namespace Checks.Popups;

partial class RealServerChecks
{
    /// The response for another relic arrives while the window or the question is open.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_relic_window_sells_the_relic_that_it_shows(bool isQuestionOpen)
    {
        foreach (var relics in new[] { UserData.RelicsValue, _account.Relics })
            for (var relic = 3; relic <= 4; relic++)
            {
                Dq.Ask.Relic.SetRebirth(relics, relic, false);
                Dq.Ask.Relic.SetLock(relics, relic, false);
                Dq.Ask.Relic.SetLevel(relics, relic, 5);
            }
        UI.G.FocusRelicType = (RelicType)4;
        Open(Popup.RelicWindow);
        if (isQuestionOpen) Press("Sell");
        Post(E.RelicUpgradeRequest.GetFromPool((RelicType)3, P.UpdateRelic.UpdateKind.Upgrade));
        WaitForServer();
        if (!isQuestionOpen) Press("Sell");
        Agree();
        // The upgrade raises relic 3 from 5 to 6, and the sale takes relic 4 to 0. If the window
        // followed the response, relic 3 would be sold instead.
        Assert.Equal((6, 0), (UserData.RelicsValue.Level3, UserData.RelicsValue.Level4));
    }
}
