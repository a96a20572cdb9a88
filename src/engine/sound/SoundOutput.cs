namespace Engine;

/// The volume of the whole game.
public static class SoundOutput
{
    /// Multiplied by the volume of each source.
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
