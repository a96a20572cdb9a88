/*
 * Drives the options window through its own labels and checks which requests reach the server,
 * which dialogs are asked for and what the player sees. The constructor swaps in a fake browser, a
 * mail address and a disk, records the type of each ConfirmPopupRequest in _dialogs and opens the
 * window, so a test begins with OptionWindow in front. A test then sets Fake.Respond, taps entries
 * through Choose, which also runs the frames that a request and its response need, and compares
 * _dialogs, Fake.Sent or the visible texts. Dispose resets the static browser, vibration handler
 * and mail address, which would otherwise outlast the test.
 */
using T.Lang.UI;
using T.Option;
using T.Server;
using Xunit;
using static Wandlight.Layout.Texts;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

public sealed class OptionChecks : PopupTest
{
    /// <summary>
    /// Filled from the request event and not from the windows, so it keeps the order of the
    /// requests even after a dialog has closed.
    /// </summary>
    readonly List<Confirm> _dialogs = [];
    /// <summary>
    /// Field initializers run before any constructor body, so this holds the browser that was set
    /// before the constructor replaces it.
    /// </summary>
    readonly Engine.Services.Browser _previousBrowser = Device.Browser;
    readonly FakeBrowser _browser = new();

    public OptionChecks()
    {
        Device.Browser = _browser;
        Device.Vibration = static () => { };
        // Must be set before the window opens below, because one test expects the entry for mail
        // to be visible.
        Links.SupportMail = "help@example.com";
        Headless.Make(new S.LocalDisk());
        Listen((E.ConfirmPopupRequest e) => _dialogs.Add(e.Type));
        Do(static () => Api.Popup.Open(E.WindowType.OptionWindow));
    }

    public override void Dispose()
    {
        Device.Browser = _previousBrowser;
        Device.Vibration = null;
        Links.SupportMail = "";
        base.Dispose();
    }

    /// <summary>
    /// Taps the middle of the first active label with these words, so whatever lies at that point
    /// gets the tap. It works for entries whose label is only a part of the button, where Press
    /// would find no button with that text. First throws if the entry is not visible. With the 10
    /// frames of Do, 40 frames pass before it returns.
    /// </summary>
    static void Choose(Common entry)
    {
        var words = Say(entry);
        Do(() => Headless.Tap(Scenes.GetAll<Label>().First(label => label.Active && label.Text.Equals(words)).Middle));
        Headless.Run(30);
    }

    /// In the Venko edition, a lost connection logs out all players except guests.
    [Fact]
    public void A_failed_link_leaves_the_player_a_guest()
    {
        Headless.Make(new Api.LogInManager());
        G.UserId = "GU_ada";
        UserData.ServerValue.UserState = UserState.Guest;
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        // A null response stands for a lost request. The link must then stay in the queue, and the
        // login type must still be the Guest that PopupTest has set.
        Fake.Respond = static _ => null;
        Choose(Common.LinkAccount);
        Do(static () => Press(Say(Common.SignInWith).With("Google")));
        Assert.Equal((true, Api.Game.LogInType.Guest), (Server.IsWaiting(P.Packet.GameBackUp), UI.G.LoginType));
    }

    /// The player closes the window before the response arrives.
    [Fact]
    public void Linking_an_account_closes_only_its_own_window()
    {
        Headless.Make(new Api.LogInManager());
        G.UserId = "GU_ada";
        UserData.ServerValue.UserState = UserState.Guest;
        Fake.Respond = static kind =>
        {
            // Closes the front window while the response is still being made, before the game
            // receives it. If the finished link then closed whatever is in front, OptionWindow
            // would be missing from the expected list.
            if (kind == P.Packet.GameBackUp) Api.Popup.Close();
            return "{}";
        };
        Choose(Common.LinkAccount);
        Do(static () => Press(Say(Common.SignInWith).With("Google")));
        Headless.Run(60);
        Assert.Equal((Confirm.LinkComplete, "OptionWindow ConfirmWindow"), (_dialogs.Single(), VisibleWindows));
    }

    [Theory]
    [InlineData(Err.UnKnownCoupon, CheckCoupon.잘못된_쿠폰입니다), InlineData(Err.AlreadyUseCoupon, CheckCoupon.이미_사용한_쿠폰입니다)]
    public void A_refused_coupon_stays_in_the_field_with_the_reason(Err result, CheckCoupon reason)
    {
        // With two dollar signs, only double braces insert a value and the single ones are plain
        // JSON. The cast writes the error as a number, not as its name.
        Fake.Respond = _ => $$"""{ "Result": {{(int)result}} }""";
        Choose(Common.Coupon);
        var field = Scenes.GetAll<TextField>().Single(static field => field.Active);
        Choose(Common.Redeem);
        // The field is still empty here, so the press must not send anything.
        Assert.Empty(Fake.Sent);
        // The spaces at both ends must be cut in the request but stay in the field. The braces and
        // the tag must arrive unchanged, neither filled in as a placeholder nor removed as markup.
        field.Value = " {0}<b> ";
        Choose(Common.Redeem);
        Assert.Equal(("{0}<b>", " {0}<b> ", true), ((string)Fake.Sent.Single().Req["CouponText"]!, field.Value, IsVisible(Say(reason))));
        Headless.Run(100);
        Assert.False(IsVisible(Say(reason)));
        Fake.Respond = static _ => "{}";
        Choose(Common.Redeem);
        // The list has one entry, so neither the empty field nor the refusal has asked for a
        // dialog. The reason was shown only inside the window.
        Assert.Equal([Confirm.CouponReward], _dialogs);
    }

    [Fact]
    public void The_back_key_closes_the_options_from_every_panel()
    {
        Choose(Common.Sound);
        Assert.True(IsVisible(Say(Common.SoundEffects)));
        // One press closes the whole window from the sound panel, without a stop at the main
        // panel. The window that opens next must not show the old panel again.
        Do(Back);
        Assert.Equal("", VisibleWindows);
        Do(static () => Api.Popup.Open(E.WindowType.OptionWindow));
        Assert.Equal(("OptionWindow", false), (VisibleWindows, IsVisible(Say(Common.SoundEffects))));
    }

    [Theory]
    [InlineData("English", "FlagUSA"), InlineData("Português", "FlagPRT")]
    public void Each_language_has_its_flag(string name, string flag)
    {
        Choose(Common.Language);
        // The label is only a part of its button, so the search goes up to the button and then
        // down to all of its images to find the flag.
        var language = Scenes.GetAll<Label>().First(label => label.Active && label.Text.ToString() == name).Object.GetInParents<Button>()!;
        Assert.Contains(language.Object.GetAll<Image>(), image => (image.Picture as Sprite)?.Name == flag);
    }

    /// The language can change after the first login.
    [Fact]
    public void The_title_shows_the_language_of_the_options()
    {
        Choose(Common.Language);
        Do(static () => Headless.Tap(Scenes.GetAll<Label>().First(static label => label.Active && $"{label.Text}" == "Deutsch").Middle));
        // PopupTest built this scene while the language was US, so the dropdown must have followed
        // the change by the time the loading screen is shown again.
        Scenes.GetAll<ForemostUI.ForemostUIScene>()[0].ShowLoading(keepsUnit: true);
        Assert.Contains(Scenes.GetAll<Dropdown>()[0].Object.GetAll<Label>(), static label => $"{label.Text}" == "Deutsch");
    }

    /// The test sets an address for mail, but no store page for ratings.
    [Fact]
    public void Options_that_would_open_nothing_are_hidden() =>
        Assert.Equal((true, false), (IsVisible(Say(Common.WriteToUs)), IsVisible(Say(Common.RateTheGame))));

    [Fact]
    public void A_failed_save_is_reported_and_can_be_repeated()
    {
        Fake.Respond = static _ => $$"""{ "Result": {{(int)Err.InvalidReqValue}} }""";
        Choose(Common.SaveNow);
        Assert.Equal([Confirm.UnknownErr], _dialogs);
        Do(Api.Popup.Close);
        Fake.Respond = static _ => "{}";
        Choose(Common.SaveNow);
        Do(Api.Popup.Close);
        Choose(Common.SaveNow);
        Assert.Equal([Confirm.UnknownErr, Confirm.SavedSuccessFully, Confirm.SavedSuccessFully], _dialogs);
        // Three presses gave three dialogs but only two requests: one for the failure and one for
        // the repetition. The press after a success is confirmed without sending anything.
        Assert.Equal(2, Fake.Sent.Count);
    }

    [Theory, InlineData(2, Confirm.SavedSuccessFully), InlineData(3, Confirm.UnknownErr)]
    public void A_save_is_tried_three_times(int lostRequests, Confirm end)
    {
        // Sent already counts the current request. With 2 lost requests, counts 1 and 2 get null
        // and count 3 gets a response. With 3, the third try is lost as well and ends in
        // UnknownErr.
        Fake.Respond = _ => Fake.Sent.Count > lostRequests ? "{}" : null;
        Choose(Common.SaveNow);
        // Runs twice, for the two questions between three tries. The answer is posted as an event
        // instead of a press, and 20 frames of .1 give the next try time to succeed or fail.
        for (var tries = 1; tries < 3; tries++)
        {
            Do(static () => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, Confirm.RetryConnecting)));
            Headless.Run(20, .1);
        }
        Assert.Equal([Confirm.RetryConnecting, Confirm.RetryConnecting, end], _dialogs);
    }

    /// If this computer is lost, only a server elsewhere still has the save.
    [Theory]
    [InlineData("http://127.0.0.1:5000/", false), InlineData("https://play.example.com/", true)]
    public void Texts_about_the_save_depend_on_where_the_server_runs(string server, bool isElsewhere)
    {
        C.DQServer.Url = server;
        (Confirm Dialog, Text Elsewhere, Text Here)[] texts =
        [
            (Confirm.SavedSuccessFully, Say(AlertMessage.SavedSuccessFully), Say(Common.SavedHere)),
            (Confirm.LinkComplete, Say(AlertMessage.LinkComplete), Say(Common.LinkedHere)),
            (Confirm.GuestLogin, Say(AlertMessage.GuestLogin), Say(Common.AccountHere)),
            (Confirm.DeleteAccount, Say(AlertMessage.DeleteAccount), Say(Common.DeleteHere).With(Folders.Data)),
        ];
        foreach (var (dialog, elsewhere, here) in texts)
        {
            Do(() => Api.Popup.ShowDialog(dialog));
            // The dialog is equal to itself and decides nothing, but a failed comparison then
            // prints which dialog had the wrong text.
            Assert.Equal((dialog, isElsewhere, !isElsewhere), (dialog, IsVisible(elsewhere), IsVisible(here)));
            Do(Api.Popup.Close);
        }
    }

    [Theory]
    [InlineData(Common.ShortNumbers, OptionType.DamageClip)]
    [InlineData(Common.SavePower, OptionType.LowMode)]
    [InlineData(Common.Vibration, OptionType.Vibrate)]
    public void A_switch_changes_its_option_and_keeps_the_volumes(Common name, OptionType type)
    {
        var (before, options) = (Api.Query.OptionValue(type), S.LocalDisk.Instance.OptionValue);
        // A value that differs from 0 and 1 shows whether a switch overwrites the volumes when it
        // stores its own option.
        options.SfxVolume = .3f;
        Choose(name);
        // Compares the stored option and the look of the button, since either could change without
        // the other. The second tap must bring both back.
        Assert.Equal((!before, !before), (Api.Query.OptionValue(type), IsOn()));
        Choose(name);
        Assert.Equal((before, before, .3f), (Api.Query.OptionValue(type), IsOn(), options.SfxVolume));

        // The words are on a label inside the button, so the button is found through its children.
        // Single fails if two buttons carry the same words.
        bool IsOn() =>
            Scenes.GetAll<Button>().Single(button => button.Active
                && button.Object.GetAll<Label>().Any(label => label.Text.Equals(Say(name)))).IsSelected;
    }

    [Fact]
    public void Each_slider_changes_the_volume_of_its_own_sounds()
    {
        var manager = Headless.Make(new S.SoundManager());
        manager.ChangePlay(BGMType.Field);
        Headless.Run(300, .01);
        Choose(Common.Sound);
        string[] sounds = ["bgm_Field", "sfx_GetGold", "sfx_ShootingStar"];
        // This query is lazy: the sliders move only when Assert.Equal reads it. Each slider goes
        // to 0, the silent sources are noted, and it returns to 1 before the next one moves, so a
        // name counts only for its own slider. Intersect drops other sounds, repeated names and
        // sources without a sound.
        var silent = Scenes.GetAll<Slider>().Where(static slider => slider.Active).Select(slider =>
        {
            Do(() => slider.Value = 0);
            var sources = manager.Object.GetAll<SoundSource>().Where(static source => source.Volume == 0);
            var names = string.Join(' ', sources.Select(static source => source.Sound?.Name.Split('/')[^1]).Intersect(sounds));
            Do(() => slider.Value = 1);
            return names;
        });
        Assert.Equal(sounds, silent);
    }

    /// <summary>
    /// A guest's id appears in the mail only with its last six characters, so "a-secret-guest"
    /// becomes "-guest", while a normal account shows it in full. The name "a&amp;b" must arrive as
    /// "a%26b", because a bare &amp; would end the body parameter of the address.
    /// </summary>
    [Theory]
    [InlineData(UserState.Guest, Confirm.GuestLogin, "UserID%20%3A%20-guest%2C%20NickName%20%3A%20a%26b")]
    [InlineData(UserState.Normal, Confirm.Logout, "UserID%20%3A%20a-secret-guest%2C%20NickName%20%3A%20a%26b")]
    public void Guests_are_warned_before_a_logout_and_their_id_is_shortened_in_mail(UserState state, Confirm dialog, string body)
    {
        UserData.ServerValue.UserState = state;
        UserData.ServerValue.UserId = "a-secret-guest";
        UserData.ServerValue.NickName = "a&b";
        Choose(Common.WriteToUs);
        Assert.EndsWith($"&body={body}", _browser.OpenedAddresses.Single());
        Choose(Common.LogOut);
        Assert.Equal([dialog], _dialogs);
    }
}
