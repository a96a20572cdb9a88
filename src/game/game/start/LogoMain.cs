/*
 * Waits for a time that depends on the publisher, lifts the limit of the frame rate, lets three
 * more frames pass, and loads ForemostUI, where the SceneStarter takes over.
 */
using Publisher = KZ.App.K.Publisher;

namespace Wandlight;

/// Shows the logo for a moment, and loads the next scene.
public sealed class LogoMain : Behaviour
{
    const int Frames = 3;

    protected override void OnFirstFrame() => Start(ShowLogo());

    static IEnumerator<Pause> ShowLogo()
    {
        yield return Pause.Seconds(KZ.App.Act.Publisher switch { Publisher.Venko => 2, Publisher.Sarvo => 2.5, _ => .5 });
        Clock.TargetFrameRate = -1;
        for (var i = 0; i < Frames; i++) yield return Pause.Frame;
        G.LogoToForemostUISceneChangeTime = Dq.UtcClock.Now;
        Scenes.Load(nameof(T.Scene.ForemostUI));
    }
}
