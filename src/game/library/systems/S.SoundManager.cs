namespace S;

partial class SoundManager
{
    /// Pauses the music. No other music starts until PauseToPlay.
    public void Pause()
    {
        for (var i = 0; i < _music.Length; i++)
        {
            if (!_music[i].IsPlaying) continue;
            _music[i].Pause();
            tempPause = (BGMType)i;
        }
    }

    public void PauseToPlay()
    {
        if (tempPause != BGMType.None) _music[(int)tempPause].Resume();
        tempPause = BGMType.None;
    }
}
