/*
 * Runs the options window: it decides which entries an edition shows, opens and closes the inner
 * panels, and passes changed volumes on as SetOption events. OpenWinodw resets the panels and the
 * credits at each opening, while events keep the language and link buttons up to date in between.
 * OnFrame hides old coupon errors and scrolls the credits. The volume sliders are filled from the
 * sound manager before their panel appears, and _soundInit keeps that from being taken for a
 * change by the player.
 */
using T.Lang.UI;
using T.Option;
using T.Server;
using Confirm = E.ConfirmPopupType;
using Publisher = KZ.App.K.Publisher;

namespace ForemostUI;

/// The options: sounds, language, coupons and the account. OptionWindow.Account.cs sends the requests.
public sealed partial class OptionWindow : PopupWindow
{
    /// <summary>
    /// The first two are seconds; the speed is the distance the credits move per second.
    /// </summary>
    const float TimeLimit = 2, ScrollWait = 2, ScrollSpeed = 30;

    const string Credits = """
        <color=#FFD84A>Wandlight</color>
        The people of Wandlight Studio

        <color=#FFD84A>{0}</color>
        Fluent Emoji by Microsoft Corporation, in a package by LobeHub

        <color=#FFD84A>{1}</color>
        M PLUS Rounded 1c: The Rounded M+ Project Authors
        Jua: The BM JUA Project Authors
        Noto Sans TC: Adobe
        In packages by Expo

        <color=#FFD84A>{2}</color>
        Fluid (R3): Frank Wen, Toby Smithe

        <color=#FFD84A>{3}</color>
        .NET and Silk.NET: .NET Foundation and Contributors
        SDL: Sam Lantinga, packaged by ppy
        Skia: Google, packaged as SkiaSharp by Microsoft
        NVorbis: Andrew Ward
        SQLitePCLRaw: SourceGear, for SQLite

        <color=#FFD84A>{4}</color>
        {5}
        """;

    /// The Sarvo edition must show these pages. Their names are Japanese in all languages.
    static readonly string[] s_privacyBtnTexts = ["規約", "利用規約", "プライバシー", "資金決済", "特定商取引"];
    /// <summary>
    /// Runs parallel to s_privacyBtnTexts, so both must change together. Index 2, for example,
    /// opens article 422. Index 0 has no button.
    /// </summary>
    static readonly int[] s_privacyLink = [421, 421, 422, 424, 423];

    readonly List<(OptionType Type, Slider Slider, Label Percent)> _volumes = [];

    Element _setSoundPanel, _setLanguagePanel, _inputCouponPanel, _evaluationPanel, _privacyPanel;
    Button _langBtn, _rateBtn, _linkBtn, _mailBtn, _privacyBtn;
    Button[] _langToggles, _evaluationBtns;
    Paragraph _alertMessage, _evaluationMessage;
    TextField _coupon;
    Scroll _credits;
    float _showTime, _scrollWaitTime;
    /// <summary>
    /// _interactable turns false with the first rating and is not set back when the window opens
    /// again. _moveScroll is true until the credits reach their end. _soundInit is false while the
    /// sliders are being filled.
    /// </summary>
    bool _interactable = true, _moveScroll, _soundInit;

    static bool IsSarvo => KZ.App.Act.Publisher == Publisher.Sarvo;

    /// <summary>
    /// Hides the entries that have no use in this edition: Sarvo has no language choice but has the
    /// legal pages, and entries without an address for the store, the community or the support are
    /// left out.
    /// </summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _langBtn.Shown = !IsSarvo;
        _rateBtn.Shown = Links.Store != "";
        _privacyBtn.Shown = IsSarvo && Links.Community != "";
        _mailBtn.Shown = Links.SupportMail != "";
        _coupon.Submitted = UseCoupon;
        _ = new MainUI.NewIcon(E.SetNewIcon.TargetType.ZenDesk, _mailBtn, "NewIconZenDesk");
    }

    protected override void SetEventRegiste()
    {
        // An account link can finish while the window is open, so the link button is updated on
        // the response, and also when a packet ends without one.
        _gameObjectEvents
            .Registe((E.EndSendPacket e) => { if (e.Res is null or P.AccountLink.Res) ShowLink(); })
            .Registe((E.ConfirmPopupRequest e) => { if (e.Type == Confirm.LinkComplete) _linkBtn.Dimmed = true; })
            .Registe((E.ChangeLanguage _) => ShowLanguage());
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        // A panel left open last time would otherwise cover the menu.
        foreach (var panel in (Element[])[_setSoundPanel, _setLanguagePanel, _inputCouponPanel, _evaluationPanel, _privacyPanel])
            panel.Shown = false;
        _credits.Offset = _scrollWaitTime = 0;
        _moveScroll = true;
        ShowLanguage();
        ShowLink();
        base.OpenWinodw();
    }

    /// <summary>
    /// Needs _langToggles in the order of Language.All. Also runs on ChangeLanguage, which moves
    /// the selection after a choice.
    /// </summary>
    void ShowLanguage()
    {
        for (var i = 0; i < _langToggles.Length; i++) _langToggles[i].IsSelected = Language.All[i].Kind == R.Lang.Current;
    }

    static bool IsGuest => UserData.ServerValue.UserState == UserState.Guest;

    /// <summary>
    /// Dimmed for linked accounts, but still usable: LinkBtn then explains that the account is
    /// linked.
    /// </summary>
    void ShowLink() => _linkBtn.Dimmed = !IsGuest;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_alertMessage.Shown && (_showTime += Dq.Timer.DeltaTime(T.Timer.Type.Default)) >= TimeLimit) _alertMessage.Shown = false;
        // Waits 2 seconds after opening, then moves on in each frame. With a MaxOffset of 90 the
        // end is reached after about 3 more seconds. Credits that fit without scrolling stop after
        // the first step.
        if (!_moveScroll || (_scrollWaitTime += Clock.RealDelta) < ScrollWait) return;
        _credits.Offset += ScrollSpeed * Clock.Delta;
        _moveScroll = _credits.Offset < _credits.MaxOffset;
    }

    static void Open(Element panel, bool open)
    {
        Api.Popup.Click();
        panel.Shown = open;
    }

    void OpenSetSoundMenu(bool open)
    {
        // Filled before the panel is shown, so that it opens with the current volumes.
        if (open) InitSoundVolume();
        Open(_setSoundPanel, open);
    }

    void OpenLanguageMenu(bool open) => Open(_setLanguagePanel, open);
    void OpenPrivacyMenu(bool open) => Open(_privacyPanel, open);

    /// <summary>
    /// Clears the code and the error on closing as well as on opening, so neither is left for the
    /// next visit.
    /// </summary>
    void InputCoupon(bool open)
    {
        _coupon.Value = "";
        _alertMessage.Shown = false;
        Open(_inputCouponPanel, open);
        if (open) _coupon.Focus();
    }

    void OpenEvaluationMenu(bool open)
    {
        // After a rating, the panel opens with the thanks instead of the question.
        _evaluationMessage.Text = Say(_interactable ? Common.PleaseRate : Common.ThanksForRating);
        Open(_evaluationPanel, open);
    }

    void InitSoundVolume()
    {
        // Assigning slider.Value may call SetVolume. While this is false, SetVolume returns early,
        // and filling the sliders posts no SetOption.
        _soundInit = false;
        foreach (var (type, slider, percent) in _volumes)
        {
            // The last case serves OptionType.Voice, the one other type that Layout gives a
            // slider.
            slider.Value = type switch
            {
                OptionType.BGM => S.SoundManager.BGMVolume,
                OptionType.SFX => S.SoundManager.SFXVolume,
                OptionType.ShootingStar => S.SoundManager.StarVolume,
                _ => S.SoundManager.VoiceVolume,
            };
            ShowPercent(slider, percent);
        }
        _soundInit = true;
    }

    /// <summary>
    /// Cuts off the fraction: .758 is shown as 75.
    /// </summary>
    static void ShowPercent(Slider slider, Label percent) => percent.Text = Text.Number((int)(slider.Value * 100));

    void SetVolume(OptionType type, Slider slider, Label percent)
    {
        if (!_soundInit) return;
        ShowPercent(slider, percent);
        Api.Events.AddEvent(E.SetOption.GetFromPool(type, slider.Value));
    }

    /// <summary>
    /// Accepts one rating. The buttons are dimmed but can still call this, so later presses end at
    /// the check of _interactable. The click comes before the flag changes, so the first press
    /// counts as enabled.
    /// </summary>
    void Appraial(int score)
    {
        Api.Popup.Click(_interactable);
        if (!_interactable) return;
        _interactable = false;
        foreach (var button in _evaluationBtns) button.Dimmed = true;
        _evaluationMessage.Text = Say(Common.ThanksForRating);
        Stars.OpenStore(score, Stars.Max);
    }

    void OpenPrivacyURL(int index)
    {
        Api.Popup.Click();
        if (IsSarvo) Device.Browser.Open(Links.GetArticleUrl(s_privacyLink[index]));
    }

    static void RubyInfo()
    {
        // Set before the window opens, so that it is in place when the window looks for its topic.
        UI.G.FocusInfoType = UI.InformationType.RubyInfo;
        Api.Popup.Open(E.WindowType.InfomationWindow);
        Api.Popup.Click();
    }
}
