/*
 * Picks German in the language list, restarts at once and expects the options read back from disk
 * to hold that choice.
 */
using T.Option;
using Xunit;

namespace Checks;

public class StoredLanguageChecks : Files.DataFolderTest
{
    [Fact]
    public void A_selected_language_is_saved_immediately()
    {
        EventBus.Begin();
        R.Lang.Reset(SupportLanguge.US, false);
        Headless.Make(new S.LocalDisk());
        Headless.Run(2);
        ForemostUI.Languages.Choose(SupportLanguge.DE);
        Restart();
        Assert.Equal(SupportLanguge.DE, S.LocalDisk.ReadStoredOption()?.SupportLanguge);
        // The language is static, so US is put back for later checks.
        R.Lang.Reset(SupportLanguge.US, false);
    }
}
