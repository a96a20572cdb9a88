using System.Buffers.Binary;
using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

namespace Engine;

enum ValueKind : byte { None, Text, Number, Secret }

/// The default value stands for a deleted key.
readonly record struct StoredValue(ValueKind Kind, string Text = "", int Number = 0);

/// Stores values by key. Each flush appends a record with its length and a checksum, so that a record that was cut off by a crash can be
/// ignored. When most of the file is outdated, it is replaced by a new one.
sealed class ValueFile : IDisposable
{
    const int Checksum = 8, Head = sizeof(int) + Checksum, Slack = 1 << 20, MaxLength = 1 << 29;

    readonly string _path;
    readonly Dictionary<string, StoredValue> _values = [];
    readonly HashSet<string> _changed = [];
    readonly string? _openError;

    /// The lock is held as long as the game runs, because the file itself is closed whenever it is replaced.
    FileStream? _lock, _file;
    long _end, _endWhenNew;

    /// Flushes the file to the disk on another thread, because that can take longer than a frame. If that fails, the file is replaced by a
    /// new one.
    Task _diskFlush = Task.CompletedTask;
    volatile IOException? _diskError;

    internal ValueFile(string path)
    {
        _path = path;
        try
        {
            _lock = PlayerFile.WaitForFile(() => PlayerFile.Open($"{path}.lock", FileMode.OpenOrCreate));
            _file = PlayerFile.WaitForFile(() => PlayerFile.Open(path, FileMode.OpenOrCreate));
            if (!_file.CanSeek || _file.Length > MaxLength) throw new IOException($"{path} is not a save of this game. Move it away.");
            ReadAll();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Dispose();
            _openError = failure.Message;
            Log.Error($"Nothing will be saved, because {path} cannot be used: {failure.Message}");
        }
    }

    /// Returns why nothing can be stored, or null. It writes a test file, so that a full disk is noticed before the player starts.
    internal string? FindStorageError()
    {
        if (_openError is not null) return _openError;
        try
        {
            // After closing, a virus scanner could open the file, and Windows would refuse to delete it.
            using var file = PlayerFile.Open($"{_path}~", FileMode.Create, FileOptions.DeleteOnClose);
            file.Write(new byte[Slack]);
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure.Message;
        }
    }

    internal StoredValue Find(string key) => _values.GetValueOrDefault(key);

    internal void Set(string key, StoredValue value)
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

    /// Without wait, the changes survive if the game is killed, but may be lost in a power failure.
    internal bool Flush(bool wait)
    {
        if (_openError is not null) return false;
        if (wait) _diskFlush.Wait();
        if (_diskError is { } lost)
        {
            // It is unknown how much of the file is on the disk.
            Log.Error($"{_path} could not be flushed to the disk and is written again: {lost.Message}");
            _diskError = null;
            _file = CloseFile();
        }
        if (_changed.Count == 0 && _file is not null) return true;
        try
        {
            if (_file is null) Rewrite();
            else Append(wait);
            _changed.Clear();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{_path} could not be written; the next flush tries again: {failure.Message}");
            return false;
        }
    }

    void Append(bool wait)
    {
        // Overwrite what is left of a failed attempt.
        _file!.Position = _end;
        _file.Write(Pack(_changed));
        var end = _file.Position;
        if (wait) _file.Flush(flushToDisk: true);
        else
        {
            var handle = _file.SafeFileHandle;
            _diskFlush = _diskFlush.ContinueWith(_ => FlushFile(handle), TaskScheduler.Default);
        }
        _end = end;
        // Replacing the file takes time, so it is done earlier if the caller waits anyway.
        if (!IsUnchanged() || _end > (wait ? 1 : 16) * (2 * _endWhenNew + Slack)) Rewrite();
    }

    void FlushFile(SafeFileHandle file)
    {
        try
        {
            RandomAccess.FlushToDisk(file);
        }
        catch (ObjectDisposedException)
        {
            // The file was replaced in the meantime.
        }
        catch (IOException failure)
        {
            _diskError = failure;
        }
    }

    FileStream? CloseFile()
    {
        _file?.Dispose();
        return null;
    }

    /// The file may be deleted or replaced by an older one while the game runs.
    bool IsUnchanged() => new FileInfo(_path) is { Exists: true, Length: var length } && length == _file!.Length;

    /// Replaces the file by one that has only the current values. It has them twice, in case the disk damages one copy.
    void Rewrite()
    {
        var record = Pack(_values.Keys);
        byte[] content = [.. record, .. record];
        _file = CloseFile();
        PlayerFile.Replace(_path, content);
        _end = _endWhenNew = content.Length;
        _file = PlayerFile.Open(_path, FileMode.Open);
    }

    byte[] Pack(IEnumerable<string> keys)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        memory.SetLength(Head);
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
        int at = 0, unread = 0;
        for (; FindRecord(content, at) is var (start, length); at = start + Head + length)
        {
            unread += start - at;
            Unpack(content, start + Head, length);
        }
        unread += content.Length - at;
        _end = at;
        if (unread == 0) return;
        // A crash can cut off the last record, and a faulty disk can damage any of them. Keep a copy of the whole file.
        PlayerFile.Replace($"{_path}.damaged", content);
        Log.Warn($"{unread} bytes of {_path} cannot be read and are ignored; {_path}.damaged is a copy of the original file");
        Rewrite();
    }

    /// Returns the first complete record at or after this position.
    static (int Start, int Length)? FindRecord(byte[] content, int at)
    {
        for (; content.Length - at >= Head; at++)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(content.AsSpan(at));
            if (length >= 0 && length <= content.Length - at - Head && HasValidChecksum(content, at, length)) return (at, length);
        }
        return null;
    }

    static bool HasValidChecksum(byte[] content, int at, int length) =>
        SHA256.HashData(content.AsSpan(at + Head, length)).AsSpan(0, Checksum).SequenceEqual(content.AsSpan(at + sizeof(int), Checksum));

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
        _diskFlush.Wait();
        _file?.Dispose();
        _lock?.Dispose();
        _file = _lock = null;
    }
}
