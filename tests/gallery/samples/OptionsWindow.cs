namespace Gallery;

public sealed partial class OptionsWindow : Behaviour
{
    Slider _master, _music, _effects, _voices;
    Label _masterValue, _musicValue, _effectsValue, _voicesValue, _version;
    Button[] _languages;
    TextField _coupon;
    Button _redeem;

    public void Show(float master, float music, float effects, float voices, string version, string player)
    {
        (_master.Value, _music.Value, _effects.Value, _voices.Value) = (master, music, effects, voices);
        _version.Text = L.Version.With(version, player);
        _coupon.Changed = () => _redeem.Interactable = _coupon.Typed != "";
        _coupon.Changed();
        SetVolumes();
        Speak(SampleTexts.Korean ? Language.Korean : Language.English);
    }

    void SetVolumes()
    {
        _masterValue.Text = Numbers.Percent(_master.Value);
        _musicValue.Text = Numbers.Percent(_music.Value);
        _effectsValue.Text = Numbers.Percent(_effects.Value);
        _voicesValue.Text = Numbers.Percent(_voices.Value);
    }

    void Speak(Language language)
    {
        SampleTexts.Korean = language == Language.Korean;
        foreach (var (button, choice) in _languages.Zip(Language.All)) button.Chosen = choice == language;
    }

    void Redeem() => _coupon.Typed = "";
    void LinkAccount() { }
    void SaveToCloud() { }
    void ShowCredits() { }
    void LogOut() { }
    void Close() => Object.Destroy();
}
