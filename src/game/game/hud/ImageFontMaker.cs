/*
 * Draws one type of rising number or word as textured squares in a single mesh. ViewMessage takes
 * a free FontAnchor, fills it with letter indexes and lets AddFinal start its movement; OnFrame
 * then moves the messages, frees those whose time is over and rewrites the mesh from the rest. A
 * message is in use while its Count is not zero, and _letterCount must equal the sum of these
 * counts, because AddFinal checks it against the room in the mesh. If no anchor or room is left, a
 * new message is dropped and the old ones stay.
 */
using System.Numerics;

/// Shows numbers and short words that rise from the battle field. All of them share one mesh, so a new one allocates no memory.
public sealed partial class ImageFontMaker : Behaviour
{
    public enum Type { None, Normal, Critical, Skill, Gold, Combo, Companion, SkillStone, DPS }
    public enum ViewMessageKind { LinerUp, Arch }

    const int MaxMessages = 32, MaxLetters = 32;

    /// A new number is larger for a moment.
    const float PopSeconds = .12f, PopSize = .55f;

    /// <summary>
    /// Indexed by the grade of a shortened number: grade 1 is K, grade 2 is M. '0' means no unit.
    /// </summary>
    const string _damageRank = "0KMBT";

    /// <summary>
    /// Digits are found by adding their value to this index, so "0" to "9" must be consecutive in
    /// NumberSheet.Letters.
    /// </summary>
    static readonly int gUVPositionNumberStartIndex = NumberSheet.Letters.IndexOf('0');
    static readonly int gUVPositionExclamationIndex = NumberSheet.Letters.IndexOf('!');
    static readonly int s_comma = NumberSheet.Letters.IndexOf(',');

    readonly Type _type;
    readonly FontAnchor[] _fontAnchors = [.. Enumerable.Range(0, MaxMessages).Select(_ => new FontAnchor())];
    readonly DynamicMesh _mesh;
    readonly Vector3[] _vertices;
    readonly Vector2[] _uvs;
    readonly Colour[] colors;
    readonly int[] _triangles;
    /// <summary>
    /// The most letters the mesh can hold, gaps and separators included. It is read once, so a
    /// later configuration does not change it.
    /// </summary>
    readonly int _textCount;

    float _normalFontMoveUpSpeed, _skillFontMoveUpSpeed, _criticalFontMoveUpSpeed;
    float _normalFontAcceleration, _criticalFontAcceleration;
    float _fadeTimeRate, _fontSize, _fontWaitDuration;
    Vector2 _fontMoveHorizontalSpeed;
    int _letterCount;
    /// <summary>
    /// _drawn tells whether the last mesh had any letters, so that OnFrame can empty it once.
    /// </summary>
    bool _damageClip = true, _drawn;

    /// 1, or -1 to throw the numbers to the other side.
    public int Direction { get; set; } = 1;

    public ImageFontMaker(Type type, int order)
    {
        _type = type;
        _textCount = Configuration?.HUDTextCount ?? 500;
        _vertices = new Vector3[4 * _textCount];
        _uvs = new Vector2[4 * _textCount];
        colors = new Colour[4 * _textCount];
        // Two triangles for each letter, which never change: letter 1 uses corners 4, 5, 6 and 6,
        // 7, 4. Write must fill the corners in that order around the square.
        _triangles = [.. Enumerable.Range(0, _textCount)
            .SelectMany(static i => new[] { 4 * i, 4 * i + 1, 4 * i + 2, 4 * i + 2, 4 * i + 3, 4 * i })];
        _mesh = new(NumberSheet.Sprite) { Order = order };
    }

    static T.Global.Client? Configuration => T.DqData.Get(T.IDqData.Kind.Global_Client) as T.Global.Client;

    /// The texts that are currently shown.
    internal string[] Messages => [.. _fontAnchors.Where(static message => message.IsUsing)
        .Select(static message => string.Concat(message.Letters.Take(message.Count)
            .Select(static letter => letter == NumberSheet.Gap ? ' ' : NumberSheet.Letters[letter])))];

    /// The thousands separator in the player's language.
    static int Comma => Text.ThousandsSeparator == "," ? s_comma : NumberSheet.Gap;

    protected override void OnCreate()
    {
        Object.Add(_mesh);
        SetConfigValues();
    }

    protected override void OnFirstFrame()
    {
        if (S.LocalDisk.InstanceOrNull is { } disk) _damageClip = disk.OptionValue.IsDamageClip;
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateConfigs _) => SetConfigValues())
            .Registe((E.SetOption e) => _damageClip = e.Type == T.Option.OptionType.DamageClip ? e.Enabled : _damageClip)
            .EndRegiste();
    }

    public void SetConfigValues()
    {
        // Without a configuration the previous values stay in force.
        if (Configuration is not { } configuration) return;
        _normalFontMoveUpSpeed = configuration.HUDTextNormalMoveUpSpeed;
        _criticalFontMoveUpSpeed = configuration.HUDTextCriticalMoveUpSpeed;
        _normalFontAcceleration = configuration.HUDTextNormalAcceleration;
        _criticalFontAcceleration = configuration.HUDTextCriticalAcceleration;
        _skillFontMoveUpSpeed = _normalFontAcceleration * .1f;
        _fontMoveHorizontalSpeed = new(configuration.HUDTextMoveHorizontalSpeedMin, configuration.HUDTextMoveHorizontalSpeedMax);
        // Turns a percentage into the share of a message's life that passes before it fades.
        _fadeTimeRate = configuration.HUDTextFadeTimeRate * .01f;
        var critical = configuration.HUDTextCriticalMulSize;
        _fontSize = configuration.HUDTextSize * _type switch
        {
            Type.Normal or Type.Gold or Type.DPS => 1,
            Type.Companion or Type.SkillStone => critical * 1.25f,
            _ => critical,
        };
        // Companion and skill stone numbers stay four times as long.
        _fontWaitDuration = configuration.HUDTextWaitDuration * (_type is Type.Companion or Type.SkillStone ? 4 : 1);
    }

    /// <summary>
    /// Resets both the counts and their sum. The mesh itself is emptied by the next OnFrame, which
    /// _drawn lets through.
    /// </summary>
    public void Clear()
    {
        foreach (var message in _fontAnchors) message.Count = 0;
        _letterCount = 0;
    }

    /// Shows a number that is not negative. If the player has chosen it in the options, large numbers are shortened: 1,234K.
    public void ViewMessage(long num, Vector3 position, ViewMessageKind kind, bool isLeft)
    {
        // Zero is given one digit here, so a length of 0 afterwards means there is nothing to
        // show.
        var length = num == 0 ? 1 : Utl.Number.NumberLength(num);
        if (length == 0 || Free() is not { } message) return;
        var unit = _damageClip ? DamageRank(ref num, ref length) : '0';
        // Digit 1 is the last one. For 1234 the separator follows digit 4, since 4 % 3 is 1; digit
        // 1 is excluded so that none ends the number.
        for (var digit = length; digit > 0; digit--)
        {
            message.Add(gUVPositionNumberStartIndex + (int)Utl.Number.NPositionNumber(num, digit));
            if (digit % 3 == 1 && digit > 1) message.Add(Comma);
        }
        // Relies on the capital letters being first in NumberSheet.Letters, in alphabetical order:
        // K is index 10.
        if (unit != '0') message.Add(unit - 'A');
        AddFinal(message, position, kind, isLeft);
    }

    /// Shows a text of digits and capital letters. "!" appears as a coin.
    public void ViewMessage(string? str, Vector3 position, ViewMessageKind kind)
    {
        if (string.IsNullOrEmpty(str) || str.Length > MaxLetters || Free() is not { } message) return;
        // Characters that the sheet lacks are left out. If none remains, AddFinal returns early
        // and the anchor stays free.
        foreach (var c in str)
            if (NumberSheet.Letters.IndexOf(c) is >= 0 and var letter) message.Add(letter == s_comma ? Comma : letter);
        AddFinal(message, position, kind, isLeft: true);
    }

    /// Shortens the number, and returns its unit, or '0' if it has none.
    public static char DamageRank(ref long num, ref int length) => _damageRank[Dq.Game.F.GetGameValueGrade(ref num, ref length)];

    FontAnchor? Free()
    {
        foreach (var message in _fontAnchors)
            if (!message.IsUsing) return message;
        return null;
    }

    /// Starts the movement of a message. If the mesh has no room for it, the message is dropped.
    void AddFinal(FontAnchor message, Vector3 position, ViewMessageKind kind, bool isLeft)
    {
        // With 498 letters shown and room for 500, a message of 5 is dropped. Setting Count to 0
        // frees its anchor, and its letters have not been added to the sum yet.
        if (_letterCount + message.Count > _textCount) message.Count = 0;
        if (message.Count == 0) return;
        _letterCount += message.Count;
        message.Begin(position, kind, _fontWaitDuration);
        (message.XSpeed, message.YSpeed) = _type switch
        {
            Type.Critical => (Direction * (isLeft ? 1 : -1) * _fontMoveHorizontalSpeed.Y, _criticalFontMoveUpSpeed),
            Type.Skill => (0, _skillFontMoveUpSpeed),
            Type.Gold => (0, _skillFontMoveUpSpeed * 2),
            Type.Combo or Type.Companion or Type.SkillStone => (0, _skillFontMoveUpSpeed * .5f),
            _ => (0, _normalFontMoveUpSpeed),
        };
    }

    protected override void OnFrame()
    {
        // After the last message has gone, one more frame must run to show a mesh without
        // triangles. Otherwise the old letters would stay.
        if (_letterCount == 0 && !_drawn) return;
        var time = Dq.Timer.DeltaTime(T.Timer.Type.Default);
        var letters = 0;
        foreach (var message in _fontAnchors)
        {
            if (!message.IsUsing) continue;
            // An arch slows down, and then falls. Types not listed below keep their starting
            // speed.
            if (message.Kind == ViewMessageKind.Arch) message.YSpeed -= _criticalFontAcceleration * time;
            else if (_type is Type.None or Type.Normal or Type.Critical or Type.DPS) message.YSpeed += _normalFontAcceleration * time;
            message.Move(time);
            if (message.Time > message.MaxTime)
            {
                // Must come before Count is reset, or the sum would never shrink and new messages
                // would finally be refused.
                _letterCount -= message.Count;
                message.Count = 0;
            }
            else letters = Write(message, letters);
        }
        _drawn = letters > 0;
        // Only the first 2 * letters triangles count, so old data behind them in the arrays does
        // no harm.
        _mesh.Show(_vertices, colors, _uvs, _triangles, 2 * letters);
    }

    int Write(FontAnchor message, int at)
    {
        // With a MaxTime of 1 and a rate of .6, alpha is 1 at .6, .5 at .8 and 0 at 1. Earlier it
        // exceeds 1 and is clamped.
        var alpha = 1 - (message.Time - message.MaxTime * _fadeTimeRate) / (message.MaxTime * (1 - _fadeTimeRate));
        var colour = Tint.WithAlpha(Math.Clamp(alpha, 0, 1));
        var half = _fontSize * (1 + PopSize * Math.Max(0, 1 - message.Time / PopSeconds));
        // Width is the sum of the letter widths, and each letter advances the pen by twice its
        // width times half, so this start centres the message on its place.
        var pen = -message.Width * half;
        for (var i = 0; i < message.Count; i++, at++)
        {
            var letter = message.Letters[i];
            var (least, most) = NumberSheet.Cell(letter);
            var width = NumberSheet.Width(letter) * half;
            // A gap moves the pen but gets a square of size zero, so it is invisible yet still
            // uses a letter of the mesh.
            float x = message.Place.X + pen + width, y = message.Place.Y, side = letter == NumberSheet.Gap ? 0 : half;
            pen += 2 * width;
            for (var corner = 0; corner < 4; corner++)
            {
                bool atRight = corner is 1 or 2, atTop = corner < 2;
                _vertices[4 * at + corner] = new(x + (atRight ? side : -side), y + (atTop ? side : -side), message.Place.Z);
                _uvs[4 * at + corner] = new(atRight ? most.X : least.X, atTop ? most.Y : least.Y);
                colors[4 * at + corner] = colour;
            }
        }
        return at;
    }

    Colour Tint => _type switch
    {
        Type.Critical => Colours.GoldLow,
        Type.Gold => Colours.Gold,
        Type.Skill or Type.Combo => Colours.Sky,
        Type.Companion or Type.SkillStone => Colours.DawnRay,
        Type.DPS => Colours.Lilac,
        _ => Colours.White,
    };

    /// A number or word that is currently shown.
    sealed class FontAnchor
    {
        internal readonly int[] Letters = new int[MaxLetters];
        internal int Count;
        internal ViewMessageKind Kind;
        internal Vector3 Place;
        internal float XSpeed, YSpeed, Time, MaxTime, Width;

        internal bool IsUsing => Count != 0;

        internal void Add(int letter)
        {
            // Other code frees a message by setting only Count, so the old Width is discarded
            // here, with the first new letter.
            if (Count == 0) Width = 0;
            // Further letters are silently left out.
            if (Count == MaxLetters) return;
            Letters[Count++] = letter;
            Width += NumberSheet.Width(letter);
        }

        internal void Begin(Vector3 place, ViewMessageKind kind, float seconds) => (Place, Kind, MaxTime, Time) = (place, kind, seconds, 0);

        internal void Move(float time)
        {
            Place += new Vector3(XSpeed, YSpeed, 0) * time;
            Time += time;
        }
    }
}
