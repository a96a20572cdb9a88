namespace Engine;

/// Memory for data that is unpacked from a download, where a small file can become more than fits into memory.
/// Throws an InvalidDataException beyond the limit.
public sealed class LimitedStream(int maxLength) : MemoryStream
{
    public override void Write(byte[] buffer, int offset, int count)
    {
        if (Length + count > maxLength) throw new InvalidDataException($"The data is longer than {maxLength} bytes");
        base.Write(buffer, offset, count);
    }
}
