namespace S;

partial class SoundManager
{
    /// Until PauseToPlay nothing new is heard.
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
