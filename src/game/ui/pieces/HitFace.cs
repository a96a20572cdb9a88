/// The face that a character shows for a moment after a touch. calm is the normal face, which is hidden meanwhile. Another touch does not
/// prolong the time.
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

    /// Must be called in each frame. Returns true in the frame in which the face disappears.
    public bool Run()
    {
        if (!face.Enabled || (_time += Dq.Timer.DeltaTime(T.Timer.Type.Default)) < Seconds) return false;
        Show(false);
        return true;
    }
}
