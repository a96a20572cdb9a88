namespace Gallery;

partial class OptionsWindow
{
    protected override Element Layout() => Window(L.Options, Close, [
        Section(L.Sound, [
            Card([
                Table([
                    [ Icon(Art.Speaker), Label(L.Master),  _master  = Slider(SetVolumes), _masterValue  = Value() ],
                    [ Icon(Art.Music),   Label(L.Music),   _music   = Slider(SetVolumes), _musicValue   = Value() ],
                    [ Icon(Art.Blast),   Label(L.Effects), _effects = Slider(SetVolumes), _effectsValue = Value() ],
                    [ Icon(Art.Voice),   Label(L.Voices),  _voices  = Slider(SetVolumes), _voicesValue  = Value() ],
                ]),
            ]),
        ]),
        Section(L.Language, [
            Grid(3, _languages = Each(Language.All, l => Choice(l.Flag, l.OwnName, () => Speak(l)))),
        ]),
        Section(L.Coupon, [
            Card([[ _coupon = TextField(L.CouponHint), _redeem = Button(L.Redeem, Redeem) ]]),
        ]),
        Grid(2, [
            SoftButton(L.LinkAccount, LinkAccount), SoftButton(L.CloudSave, SaveToCloud),
            SoftButton(L.Credits, ShowCredits),     StopButton(L.LogOut, LogOut),
        ]),
        _version = Small().Centred(),
    ]);
}
