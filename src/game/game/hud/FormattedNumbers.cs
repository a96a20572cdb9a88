/// Formats numbers that a battle shows repeatedly, and caches the texts. The oldest text is removed when the cache is full.
sealed class FormattedNumbers(string format)
{
    const int MaxKeys = 100;

    readonly Queue<int> _keys = new(MaxKeys);
    readonly Dictionary<int, string> _texts = new(MaxKeys);

    public string Get(int number)
    {
        if (_texts.TryGetValue(number, out var known)) return known;
        if (_keys.Count == MaxKeys) _texts.Remove(_keys.Dequeue());
        _keys.Enqueue(number);
        return _texts[number] = string.Format(format, number);
    }
}
