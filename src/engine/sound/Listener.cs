namespace Engine;

/// Who hears all sounds.
public static class Listener
{
    /// On top of the volume of each source.
    public static float Volume
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SoundSource.VolumeChanged();
        }
    } = 1;
}
