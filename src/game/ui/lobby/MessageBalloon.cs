namespace GameLobby;

/// What a character says, with a microphone if there is a recording. above is the distance from the lower edge of the screen.
public sealed class MessageBalloon(float above) : Behaviour
{
    Element _balloon;
    Image _micObj;
    Paragraph _message;
    Clip _pop;

    protected override Element Layout() => Layers([
        _balloon = Balloon([[_micObj = Icon(Art.Microphone), _message = Paragraph().As(Styles.Heading)]])
            .Wide(Sizes.Page)
            .At(Spot.Bottom, 0, -above)
            .Untouchable(),
    ]);

    protected override void OnCreate() => _pop = Motion.Pop(_balloon);

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0).Registe((E.BalloonMessage e) =>
        {
            _balloon.Shown = e.View;
            if (!e.View) return;
            _message.Text = Text.Verbatim(R.Lang.CostumeVoiceText(e.UnitType, e.UnitIndex, e.CostumeIndex, e.VoiceIndex));
            _micObj.Shown = e.HaveVoice;
            _pop.Play();
        }).EndRegiste();
        _balloon.Shown = false;
    }
}
