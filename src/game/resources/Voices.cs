namespace R;

/// Generates the voices of the characters: short babble, which is always the same for the same line.
public static class Voices
{
    const int SampleRate = 22_050;
    const float Volume = .25f;

    /// The two resonances of each vowel in Hz: a, e, i, o, u.
    static readonly (float Low, float High)[] s_vowels = [(800, 1250), (520, 1850), (310, 2250), (480, 850), (340, 780)];

    /// The consonants with which a syllable can begin: m, n, w, y, l, b, t, p and h. Voice and Breath are the strengths of tone and noise.
    static readonly (float Seconds, float Low, float High, float Voice, float Breath)[] s_consonants =
    [
        (.055f, 250, 1000, .35f, 0), (.05f, 250, 1650, .35f, 0), (.045f, 300, 700, .6f, 0),
        (.045f, 270, 2250, .6f, 0), (.04f, 380, 1300, .5f, 0), (.035f, 250, 900, .12f, 0),
        (.022f, 400, 1900, 0, .5f), (.022f, 350, 900, 0, .45f), (.045f, 700, 1500, 0, .14f),
    ];

    /// Generates a line. "guardian_0701011" is line 11 for occasion 1 of guardian 7.
    public static Sound Make(string name)
    {
        var number = int.Parse(name.AsSpan(name.IndexOf('_') + 1));
        var speaker = number / 100_000 + (name.StartsWith("master") ? 90 : 0);
        var occasion = number / 1000 % 100;
        var chance = new Random(number);
        // Small characters have a higher voice, and higher resonances.
        var small = speaker * .618f % 1;
        var mouth = new Mouth(.95f + .35f * small, chance);
        var pitch = 165 + 185 * small;
        var syllables = 2 + chance.Next(4);
        // Questions and calls rise at the end, other lines fall.
        var rise = occasion is 3 or 5 || chance.Next(3) == 0 ? .3f : -.22f;
        for (var s = 0; s < syllables; s++)
        {
            var tone = pitch * (1 + rise * s / syllables + .12f * (chance.NextSingle() - .5f));
            var begin = s_consonants[chance.Next(s_consonants.Length)];
            mouth.AddSound(begin.Seconds, tone, begin.Low, begin.High, begin.Voice, begin.Breath);
            var (low, high) = s_vowels[chance.Next(s_vowels.Length)];
            mouth.AddSound((.07f + .05f * chance.NextSingle()) * (s == syllables - 1 ? 1.7f : 1), tone, low, high, 1, .01f);
        }
        mouth.AddSound(.06f, pitch * (1 + rise), 400, 1200, 0, 0);
        return Sound.Of(name, mouth.End(), SampleRate);
    }

    /// Generates speech from a tone and noise, filtered by the resonances of a mouth. All values change gradually from sound to sound.
    sealed class Mouth(float size, Random chance)
    {
        readonly List<float> _samples = new(SampleRate);
        readonly Resonance _throat = new(70), _tongue = new(100), _teeth = new(170);
        float _phase, _flow, _pitch, _low = 400, _high = 1200, _voice, _breath;

        internal void AddSound(float seconds, float pitch, float low, float high, float voice, float breath)
        {
            if (_pitch == 0) _pitch = pitch;
            for (var i = (int)(seconds * SampleRate); i > 0; i--)
            {
                _pitch += (pitch - _pitch) * .002f;
                _low += (low * size - _low) * .005f;
                _high += (high * size - _high) * .005f;
                _voice += (voice - _voice) * .006f;
                _breath += (breath - _breath) * .02f;
                _phase = (_phase + _pitch / SampleRate) % 1;
                // The vocal cords open slowly and close quickly. The sound is the change of the air flow.
                var flow = _phase < .45f ? .5f - .5f * MathF.Cos(MathF.PI * _phase / .45f)
                    : _phase < .6f ? MathF.Cos(MathF.PI * (_phase - .45f) / .3f)
                    : 0;
                var air = _voice * (flow - _flow) + _breath * .12f * (chance.NextSingle() - .5f);
                _flow = flow;
                _samples.Add(_throat.Filter(air, _low) + 1.6f * _tongue.Filter(air, _high) + 1.5f * _teeth.Filter(air, 2900 * size));
            }
        }

        /// Returns the samples, scaled so that all characters are equally loud.
        internal float[] End()
        {
            var loudest = _samples.Max(MathF.Abs);
            return [.. _samples.Select(sample => sample / loudest * Volume)];
        }
    }

    /// A filter that amplifies one frequency.
    sealed class Resonance(float width)
    {
        readonly float _fade = MathF.Exp(-MathF.PI * width / SampleRate);
        float _before, _earlier;

        internal float Filter(float air, float tone)
        {
            var now = (1 - _fade) * air + 2 * _fade * MathF.Cos(2 * MathF.PI * tone / SampleRate) * _before - _fade * _fade * _earlier;
            (_earlier, _before) = (_before, now);
            return now;
        }
    }
}
