/*
 * Builds the options window and, as hidden layers in the same tree, the panels for sound,
 * language, coupon, rating and legal pages. The menu buttons open these panels through the methods
 * in the rest of OptionWindow, and the parts that change later are kept in fields. Menu, Switch
 * and Volume create the repeated kinds of entries. Some entries depend on the device or the
 * edition: vibration needs a device that supports it, and the voice slider exists just for Sarvo.
 */
using T.Lang.UI;
using T.Option;

namespace ForemostUI;

partial class OptionWindow
{
    /// <summary>
    /// The credits take at most this height; OnFrame scrolls through the rest.
    /// </summary>
    const float CreditsHeight = 250;

    /// <summary>
    /// The language buttons must keep the order of Language.All, because ShowLanguage matches them
    /// by index. The legal pages skip the first entry of s_privacyBtnTexts: with 5 texts there are
    /// 4 buttons, and the first of them (i = 0) shows text 1 and opens link 1.
    /// </summary>
    protected override Element Layout() => Layers([
        Window(Say(GuideExplain.Options), CloseBtn, [
            Grid(2, [
                Menu("speaker", Common.Sound, () => OpenSetSoundMenu(true)),
                _langBtn = Menu("globe", Common.Language, () => OpenLanguageMenu(true)),
                Switch(OptionType.DamageClip, "hundred", Common.ShortNumbers),
                Switch(OptionType.LowMode, "lightning", Common.SavePower),
                .. Device.Vibration is null ? (Element[])[] : [Switch(OptionType.Vibrate, "vibrate", Common.Vibration)],
                Menu("ticket", Common.Coupon, () => InputCoupon(true)),
                _rateBtn = Menu("star", Common.RateTheGame, () => OpenEvaluationMenu(true)),
                Menu("disk", C.DQServer.IsRemote ? Common.CloudSave : Common.SaveNow, SaveData),
                _linkBtn = Menu("link", Common.LinkAccount, LinkBtn).Named("Tuto_Link_LinkBtn"),
                Choice(Art.Ruby, Say(Common.AllRubies), RubyInfo),
                _mailBtn = Menu("letter", Common.WriteToUs, SendEmail),
                _privacyBtn = Menu("scroll", Common.LegalPages, () => OpenPrivacyMenu(true)),
                Menu("trash", Common.DeleteAccount, DeleteAccount),
                Menu("door", Common.LogOut, LogOut),
            ]),
            Section(Say(Common.Credits), [Tray([_credits = Scroll([CreditsText()]).UpTo(CreditsHeight)])]),
        ]),
        _setSoundPanel = Window(Say(Common.Sound), () => OpenSetSoundMenu(false), [
            Card([
                Table([
                    Volume(OptionType.BGM, Art.Music, Say(Common.Music)),
                    Volume(OptionType.SFX, Art.Blast, Say(Common.SoundEffects)),
                    Volume(OptionType.ShootingStar, Art.ShootingStar, Say(GuideExplain.ShootingStar)),
                    .. IsSarvo ? (Element[])[Volume(OptionType.Voice, Art.Voice, Say(Common.Voice))] : [],
                ]),
            ]),
        ]).Hidden(),
        _setLanguagePanel = Window(Say(Common.Language), () => OpenLanguageMenu(false), [
            Grid(2, _langToggles = Each(Language.All, static language =>
                Choice(Languages.Flag(language) ?? Art.Flag, Text.Verbatim(language.Name), () => Languages.Choose(language.Kind)))),
        ]).Hidden(),
        _inputCouponPanel = Window(Say(Common.Coupon), () => InputCoupon(false), [
            Card([
                [_coupon = TextField(Say(Common.EnterYourCode)), Button(Say(Common.Redeem), UseCoupon)],
                _alertMessage = Paragraph().As(Styles.Alert).KeepsRoom().Hidden(),
            ]),
        ]).Hidden(),
        _evaluationPanel = Window(Say(Common.RateTheGame), () => OpenEvaluationMenu(false), [
            CentredCard([_evaluationMessage = Paragraph().As(Styles.Heading), Grid(5, _evaluationBtns = Stars.Buttons(Appraial))]),
        ]).Hidden(),
        _privacyPanel = Window(Say(Common.LegalPages), () => OpenPrivacyMenu(false), [
            .. Each(s_privacyBtnTexts.Length - 1, i => SoftButton(Text.Verbatim(s_privacyBtnTexts[i + 1]), () => OpenPrivacyURL(i + 1))),
        ]).Hidden(),
    ]);

    /// <summary>
    /// The order of the arguments must match the placeholders {0} to {5} in Credits: four headings,
    /// then the closing heading and its thanks.
    /// </summary>
    static Paragraph CreditsText() => Paragraph(Text.Verbatim(Credits).With(
        Say(Common.Pictures), Say(Common.Letters), Say(Common.Instruments), Say(Common.Libraries), Say(Common.AndYou),
        Say(Common.ThankYou))).As(Styles.Small);

    static Button Menu(string picture, Common name, Action press) => Choice(Art.Picture($"things/{picture}"), Say(name), press);

    static OptionOnOffBtn Switch(OptionType type, string picture, Common name) => new(type, Art.Picture($"things/{picture}"), Say(name));

    /// <summary>
    /// Returns the four cells of a table row, and registers the slider in _volumes, so that
    /// InitSoundVolume can set it whenever the sound panel opens.
    /// </summary>
    Element Volume(OptionType type, Picture picture, Text name)
    {
        var value = Value();
        // Declared before it is created, because the callback needs the slider itself. The lambda
        // captures the variable, so it sees the finished slider once the assignment is done.
        Slider slider = null!;
        slider = Slider(() => SetVolume(type, slider, value));
        _volumes.Add((type, slider, value));
        return [Icon(picture), Label(name), slider, value];
    }
}
