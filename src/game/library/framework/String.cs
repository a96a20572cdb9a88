namespace Utl;

partial class String
{
    const int MaxSimpleTimeformat = 61;
    static readonly string?[,] gSimpleTimeForamt = new string?[MaxSimpleTimeformat, MaxSimpleTimeformat];

    /// Returns a text like "05:09".
    public static string SimpleTimeFormat(int minutes, int seconds)
    {
        if ((uint)minutes >= MaxSimpleTimeformat || (uint)seconds >= MaxSimpleTimeformat)
            return Common.StringFormat("{0:D2}:{1:D2}", minutes, seconds);
        return gSimpleTimeForamt[minutes, seconds] ??= Common.StringFormat("{0:D2}:{1:D2}", minutes, seconds);
    }

    public static string DisplayString(long value) => Common.StringFormat("{0}", value);
}
