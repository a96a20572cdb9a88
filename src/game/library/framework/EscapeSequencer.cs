using System.Text;

namespace KZ;

/// Converts escape sequences to console colours, for consoles that do not support them.
public sealed class EscapeSequencer : TextWriter
{
    enum States { Text, Signaled, Started }

    const char ESC = '\x1b';

    /// The colours 0 to 7, followed by their bright variants.
    static readonly ConsoleColor[] ColorMap =
        [
            0, (ConsoleColor)4, (ConsoleColor)2, (ConsoleColor)6, (ConsoleColor)1, (ConsoleColor)5, (ConsoleColor)3, (ConsoleColor)7, 0,
            (ConsoleColor)12, (ConsoleColor)10, (ConsoleColor)14, (ConsoleColor)9, (ConsoleColor)13, (ConsoleColor)11, (ConsoleColor)15,
        ];

    readonly TextWriter textWriter;
    readonly ConsoleColor defaultForegroundColor, defaultBackgroundColor;
    readonly StringBuilder escapeBuffer = new();
    States state;
    byte intense;
    bool isInverted;

    public static EscapeSequencer? Instance { get; private set; }
    public static ConsoleColor ForegroundColor { get; set; } = ConsoleColor.Black;
    public static ConsoleColor BackgroundColor { get; set; } = ConsoleColor.Blue;

    public EscapeSequencer(TextWriter textWriter)
    {
        Instance = this;
        this.textWriter = textWriter;
        defaultForegroundColor = ForegroundColor;
        defaultBackgroundColor = BackgroundColor;
    }

    public static void Install() => Console.SetOut(new EscapeSequencer(Console.Out));

    public override Encoding Encoding => textWriter.Encoding;

    public static bool Bold
    {
        get => Instance is { intense: not 0 };
        set
        {
            if (value) Instance?.SetBold();
            else Instance?.RemoveBold();
        }
    }

    public void SetBold() => intense = unchecked((byte)(intense + 1));
    public void RemoveBold() => intense = unchecked((byte)(intense - 1));

    public override void Write(char character)
    {
        switch (state)
        {
            case States.Text when character == ESC:
                state = States.Signaled;
                escapeBuffer.Clear();
                break;
            case States.Text:
                textWriter.Write(character);
                break;
            case States.Signaled when character == '[':
                state = States.Started;
                break;
            case States.Signaled:
                textWriter.Write(ESC);
                textWriter.Write(character);
                state = States.Text;
                break;
            case States.Started when character != 'm':
                escapeBuffer.Append(character);
                break;
            case States.Started:
                if (byte.TryParse(escapeBuffer.ToString(), out var code)) ApplyCode(code);
                state = States.Text;
                break;
        }
    }

    void ApplyCode(byte code)
    {
        switch (code)
        {
            case 1: SetBold(); break;
            case 22: RemoveBold(); break;
            case 7 or 27: SetInverse(); break;
            case >= 30 and <= 37: SetForeColor(code); break;
            case 39: SetDefaultForeColor(); break;
            case >= 40 and <= 47: SetBackColor(code); break;
            case 49: SetDefaultBackColor(); break;
        }
    }

    int IntensityOffset => intense != 0 ? 8 : 0;

    public void SetForeColor(int code)
    {
        if (isInverted) BackgroundColor = ColorMap[code - 30];
        else ForegroundColor = ColorMap[code - 30 + IntensityOffset];
    }

    public void SetBackColor(int code)
    {
        if (isInverted) ForegroundColor = ColorMap[code - 40 + IntensityOffset];
        else BackgroundColor = ColorMap[code - 40];
    }

    public void SetDefaultForeColor()
    {
        if (isInverted) BackgroundColor = defaultForegroundColor;
        else ForegroundColor = defaultForegroundColor;
    }

    public void SetDefaultBackColor()
    {
        if (isInverted) ForegroundColor = defaultBackgroundColor;
        else BackgroundColor = defaultBackgroundColor;
    }

    public void SetInverse()
    {
        (ForegroundColor, BackgroundColor) = (BackgroundColor, ForegroundColor);
        isInverted = !isInverted;
    }
}
