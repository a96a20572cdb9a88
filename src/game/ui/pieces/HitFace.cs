/// The face that somebody makes for a moment when he is touched, over his calm one or in its place.
/// Touching him again meanwhile does not prolong it.
public sealed class HitFace(Image face, Image? calm = null)
{
    const float Seconds = .3f;

    float _time;

    public void Show(bool hit)
    {
        face.Enabled = hit;
        calm?.Enabled = !hit;
        if (!hit) _time = 0;
    }

    /// For every frame. True in the one that ends it.
    public bool Run()
    {
        if (!face.Enabled || (_time += Dq.Timer.DeltaTime(T.Timer.Type.Default)) < Seconds) return false;
        Show(false);
        return true;
    }
}
