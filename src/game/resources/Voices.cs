namespace R;

/// What the people of the game say: short babble in the voice of each, the same for the same line every time.
public static class Voices
{
    const int Rate = 22_050;
    const float Tau = 2 * MathF.PI;

    /// The two tones that make a vowel: a, e, i, o, u.
    static readonly (float Low, float High)[] s_vowels = [(800, 1200), (500, 1900), (300, 2300), (500, 850), (330, 750)];

    /// "guardian_0701011" is line 11 of the first occasion of guardian 7.
    public static Sound Make(string name)
    {
        var number = int.Parse(name.AsSpan(name.IndexOf('_') + 1));
        var (who, occasion) = (number / 100_000 + (name.StartsWith("master") ? 90 : 0), number / 1000 % 100);
        var chance = new Random(number);
        // Small people speak high and fast. Asking and calling ends higher, everything else falls.
        var pitch = 190 + 170 * (who * .618f % 1);
        var syllables = 2 + chance.Next(4);
        var rise = occasion is 3 or 5 || chance.Next(3) == 0 ? .18f : -.14f;
        var samples = new List<float>();
        for (var s = 0; s < syllables; s++)
            Speak(samples, s_vowels[chance.Next(s_vowels.Length)], pitch * (1 + rise * s / syllables + .06f * (chance.NextSingle() - .5f)), .075f + 30 / pitch * (.5f + chance.NextSingle()), s == syllables - 1);
        return Sound.Of(name, [.. samples], Rate);
    }

    /// A buzz at the pitch of the voice, heard through the two tones of the vowel. The last one fades.
    static void Speak(List<float> samples, (float Low, float High) vowel, float pitch, float seconds, bool last)
    {
        var count = (int)(seconds * (last ? 1.5f : 1) * Rate);
        Resonance low = new(vowel.Low, 90), high = new(vowel.High, 120);
        var phase = 0f;
        for (var i = 0; i < count; i++)
        {
            var way = i / (float)count;
            phase = (phase + pitch * (1 + .012f * MathF.Sin(Tau * 6 * i / Rate)) / Rate) % 1;
            var buzz = phase < .1f ? 1 - phase * 10 : 0;
            var loud = MathF.Min(1, way * 12) * MathF.Min(1, (1 - way) * (last ? 2 : 6));
            samples.Add(.55f * loud * MathF.Tanh(low.Hear(buzz) + .6f * high.Hear(buzz)));
        }
        // A short silence stands for the consonant.
        for (var i = 0; i < Rate / 60; i++) samples.Add(0);
    }

    /// Rings at one tone.
    struct Resonance(float tone, float width)
    {
        readonly float _turn = 2 * MathF.Exp(-MathF.PI * width / Rate) * MathF.Cos(Tau * tone / Rate), _fade = MathF.Exp(-Tau * width / Rate), _gain = 8 * width / Rate * Tau;
        float _before, _earlier;

        internal float Hear(float sound)
        {
            var now = _gain * sound + _turn * _before - _fade * _earlier;
            (_earlier, _before) = (_before, now);
            return now;
        }
    }
}
