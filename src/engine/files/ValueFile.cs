using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Engine;

enum ValueKind : byte { None, Text, Number, Secret }

/// The default is what deleted keys have.
readonly record struct Value(ValueKind Kind, string Text = "", int Number = 0);

/// Values by key in a file that only grows: each flush adds one record with its length and checksum. A record that was
/// cut short by a sudden end does not count. When most of the file is out of date, it is written anew.
sealed class ValueFile : IDisposable
{
    const int Checksum = 8, Head = sizeof(int) + Checksum, Slack = 1 << 20;

    readonly string _path;
    readonly Dictionary<string, Value> _values = [];
    readonly HashSet<string> _changed = [];
    readonly bool _usable;
    /// Held while the game runs: the file itself is let go whenever it is written anew.
    FileStream? _lock, _file;
    long _end, _endWhenNew;

    internal ValueFile(string path)
    {
        _path = path;
        try
        {
            _lock = PlayerFile.Open($"{path}.lock", FileMode.OpenOrCreate);
            _file = PlayerFile.Open(path, FileMode.OpenOrCreate);
            ReadAll();
            _usable = true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Dispose();
            Log.Error($"Nothing will be kept of this game, because {path} cannot be used: {failure.Message}");
        }
    }

    internal Value Find(string key) => _values.GetValueOrDefault(key);

    internal void Set(string key, Value value)
    {
        if (Find(key) == value) return;
        _changed.Add(key);
        if (value == default) _values.Remove(key);
        else _values[key] = value;
    }

    internal void Clear()
    {
        _changed.UnionWith(_values.Keys);
        _values.Clear();
    }

    internal bool Flush()
    {
        if (_changed.Count == 0 || !_usable) return _usable;
        try
        {
            if (!IsThere())
            {
                Renew();
                _changed.Clear();
                return true;
            }
            // Where an earlier try failed, this one writes over its remains.
            _file!.Position = _end;
            _file.Write(Pack(_changed));
            _file.Flush(flushToDisk: true);
            _end = _file.Position;
            _changed.Clear();
            if (_end > 2 * _endWhenNew + Slack) Renew();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{_path} could not be written; the next flush tries again: {failure.Message}");
            return false;
        }
    }

    /// Somebody may have deleted the file, or put back an older one, while the game runs.
    bool IsThere() => _file is not null && new FileInfo(_path) is { Exists: true, Length: var length } && length == _file.Length && length >= _end;

    /// Only what counts now, twice: it is all there is, and a disk may damage one of them.
    void Renew()
    {
        var record = Pack(_values.Keys);
        byte[] content = [.. record, .. record];
        _file?.Dispose();
        _file = null;
        PlayerFile.Replace(_path, content);
        _end = _endWhenNew = content.Length;
        _file = PlayerFile.Open(_path, FileMode.Open);
    }

    byte[] Pack(IEnumerable<string> keys)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        memory.Position = Head;
        foreach (var key in keys)
        {
            var value = Find(key);
            writer.Write(key);
            writer.Write((byte)value.Kind);
            if (value.Kind == ValueKind.Number) writer.Write(value.Number);
            else if (value.Kind != ValueKind.None) writer.Write(value.Text);
        }
        var record = memory.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(record, record.Length - Head);
        SHA256.HashData(record.AsSpan(Head)).AsSpan(0, Checksum).CopyTo(record.AsSpan(sizeof(int)));
        return record;
    }

    void ReadAll()
    {
        var content = new byte[_file!.Length];
        _file.ReadExactly(content);
        var at = 0;
        var damaged = false;
        while (Length(content, at) is { } length)
        {
            if (IsWhole(content, at, length)) Unpack(content, at + Head, length);
            else if (Length(content, at + Head + length) is { } next && IsWhole(content, at + Head + length, next)) damaged = true;
            else break;
            at += Head + length;
        }
        _end = at;
        if (at == content.Length && !damaged) return;
        // A record that a sudden end has cut short looks like one whose length is damaged, so nothing is thrown away.
        PlayerFile.Replace($"{_path}.damaged", content);
        Log.Warn($"{content.Length - at} bytes at the end of {_path}{(damaged ? " and some before them" : "")} cannot be read and do not count; the file as it was is now {_path}.damaged");
        _file.SetLength(at);
    }

    /// The length that a record beginning here says it has, if there is so much.
    static int? Length(byte[] content, int at) =>
        content.Length - at >= Head && BinaryPrimitives.ReadInt32LittleEndian(content.AsSpan(at)) is > 0 and var length && length <= content.Length - at - Head ? length : null;

    static bool IsWhole(byte[] content, int at, int length) => SHA256.HashData(content.AsSpan(at + Head, length)).AsSpan(0, Checksum).SequenceEqual(content.AsSpan(at + sizeof(int), Checksum));

    void Unpack(byte[] content, int at, int length)
    {
        using var reader = new BinaryReader(new MemoryStream(content, at, length));
        while (reader.BaseStream.Position < length)
        {
            var key = reader.ReadString();
            var kind = (ValueKind)reader.ReadByte();
            if (kind == ValueKind.None) _values.Remove(key);
            else _values[key] = kind == ValueKind.Number ? new(kind, "", reader.ReadInt32()) : new(kind, reader.ReadString());
        }
    }

    public void Dispose()
    {
        _file?.Dispose();
        _lock?.Dispose();
        _file = _lock = null;
    }
}
