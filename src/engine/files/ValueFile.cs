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
    FileStream? _file;
    long _end, _endWhenNew;

    internal ValueFile(string path)
    {
        _path = path;
        try
        {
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
            _file ??= PlayerFile.Open(_path, FileMode.Open);
            // Where an earlier try failed, this one writes over its remains.
            _file.Position = _end;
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

    /// Only what counts now, as a single record.
    void Renew()
    {
        var content = Pack(_values.Keys);
        Dispose();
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
        while (Record(content, at) is { } length)
        {
            Unpack(content, at + Head, length);
            // With more than one record it is not known how much still counts.
            _endWhenNew = at == 0 ? Head + length : 0;
            at += Head + length;
        }
        _end = at;
        if (at == content.Length) return;
        Log.Warn($"The last {content.Length - at} bytes of {_path} were not written to their end and are dropped");
        _file.SetLength(at);
    }

    /// The length of the record that begins here, if it is whole.
    static int? Record(byte[] content, int at)
    {
        if (content.Length - at < Head) return null;
        var length = BinaryPrimitives.ReadInt32LittleEndian(content.AsSpan(at));
        if (length <= 0 || length > content.Length - at - Head) return null;
        var checksum = SHA256.HashData(content.AsSpan(at + Head, length)).AsSpan(0, Checksum);
        return checksum.SequenceEqual(content.AsSpan(at + sizeof(int), Checksum)) ? length : null;
    }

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
        _file = null;
    }
}
