namespace Gallery;

/// Plays all sounds of the game. Begins with the music of the battle field.
sealed partial class SoundBoard : Behaviour
{
    const string Folder = "Sounds";

    readonly SoundSource _music = new() { Repeats = true }, _effect = new();

    static IEnumerable<string> Names(string start) =>
        Resources.All<Sound>(Folder).Select(sound => sound.Name).Where(name => name.StartsWith(start));

    protected override void OnCreate()
    {
        Object.Add(_music);
        Object.Add(_effect);
        Play(_music, "bgm_Field");
    }

    static void Play(SoundSource source, string name)
    {
        source.Sound = Resources.Get<Sound>($"{Folder}/{name}");
        source.Play();
    }
}
