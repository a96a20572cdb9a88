namespace T;

/// What a player did, for people who look after the game. playlog.logs lists the kinds.
public partial class PlayLog
{
    static string[] NamesOf<TKey>() where TKey : struct, Enum => [.. Enum.GetNames<TKey>().Select(name => name.Replace('_', ' '))];

    /// One entry. It is kept as two texts, the day and the rest: "130245$250$str_abc" is a time, a number and a text.
    public abstract partial class ILog(string presentText, Kind kind, int dataLength)
    {
        const long Unset = long.MinValue;

        public DateTime UTCRecordTime;

        /// By their keys, from 1 on: a number, or a text in its stead.
        public long[] Datas = [.. Enumerable.Repeat(Unset, dataLength)];
        public string?[] DatasString = new string?[dataLength];

        public string? DisplayText;
        public Kind Kind = kind;
        public string PresentText = presentText;
    }
}
