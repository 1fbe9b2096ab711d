using System.Buffers.Binary;

namespace Quorvel.Server;

/// <summary>
/// The log beside the store, in which all lies that was written last while a host runs, and after one that was killed. SQLite reads it up to the first bad
/// byte and forgets the rest without a word, so a damaged one is written into the store here, page by page.
/// </summary>
internal sealed partial class StoreLog
{
    private const int PageSize = 4096, HeadSize = 32, FrameHeadSize = 24, FrameSize = FrameHeadSize + PageSize;
    private const uint Magic = 0x377F0682;

    private readonly byte[] _bytes;
    private readonly long _mostPages;
    private readonly ulong _mark;
    private readonly bool _hasHead;

    private StoreLog(byte[] bytes, long storeLength)
    {
        (_bytes, _mostPages) = (bytes, (storeLength + bytes.Length) / PageSize);
        var head = bytes.AsSpan(0, HeadSize);
        _hasHead = Sum(head[..24], 0) == BinaryPrimitives.ReadUInt64BigEndian(head[24..]);
        // What was written before the log began anew has another mark.
        _mark = _hasHead ? BinaryPrimitives.ReadUInt64BigEndian(head[16..])
            : Enumerable.Range(0, Math.Max(0, Frames - 1)).Where(frame => MarkOf(frame) == MarkOf(frame + 1)).Select(MarkOf).FirstOrDefault();
    }

    /// <summary>Pages of another size, or sums that are reckoned the other way round.</summary>
    private bool IsOfAnotherKind => BinaryPrimitives.ReadUInt32BigEndian(_bytes) == Magic + 1
        || (_hasHead && BinaryPrimitives.ReadUInt32BigEndian(_bytes.AsSpan(8)) != PageSize);

    private int Frames => (_bytes.Length - HeadSize) / FrameSize;

    /// <summary>Of the last frame with which something was stored; none before the first.</summary>
    private int Last
    {
        get
        {
            for (var frame = Frames - 1; frame >= 0; frame--)
                if (MarkOf(frame) == _mark && SizeOf(frame) is > 0 and var size && size <= _mostPages) return frame;
            return -1;
        }
    }

    /// <summary>Whether something of it may be lost. The damaged log is kept under the other name.</summary>
    public static bool Settle(string path, Func<string> aside)
    {
        var file = path + "-wal";
        if (!File.Exists(path) || !File.Exists(file) || new FileInfo(file).Length is < HeadSize + FrameSize or > int.MaxValue / 2) return false;
        var log = new StoreLog(File.ReadAllBytes(file), new FileInfo(path).Length);
        // Another program may be writing it just now.
        if (log.IsOfAnotherKind || !log.IsDamaged || !log._bytes.AsSpan().SequenceEqual(File.ReadAllBytes(file))) return false;
        var (isWhole, kept) = (log.WriteInto(path), aside());
        File.Move(file, kept);
        File.Delete(path + "-shm");
        Log.Warn($"{file} is damaged and is kept as {Path.GetFileName(kept)}. {(isWhole ? "Nothing of it is lost" : "Some of it is lost")}");
        return !isWhole;
    }

    /// <summary>Whatever stands behind the last frame was never stored, or was stored long ago.</summary>
    private bool IsDamaged => Last is >= 0 and var last && (!_hasHead || Enumerable.Range(0, last + 1).Any(frame => !IsSound(frame)));

    /// <summary>Each sum goes on from the one before it.</summary>
    private bool IsSound(int frame)
    {
        var (start, before) = (StartOf(frame), frame == 0 ? HeadSize - 8 : StartOf(frame - 1) + 16);
        var sum = Sum(_bytes.AsSpan(start, 8), BinaryPrimitives.ReadUInt64BigEndian(_bytes.AsSpan(before)));
        return MarkOf(frame) == _mark
            && Sum(_bytes.AsSpan(start + FrameHeadSize, PageSize), sum) == BinaryPrimitives.ReadUInt64BigEndian(_bytes.AsSpan(start + 16));
    }

    /// <summary>Of the whole store in pages, where something was stored; else 0.</summary>
    private uint SizeOf(int frame) => BinaryPrimitives.ReadUInt32BigEndian(_bytes.AsSpan(StartOf(frame) + 4));

    private ulong MarkOf(int frame) => BinaryPrimitives.ReadUInt64BigEndian(_bytes.AsSpan(StartOf(frame) + 8));

    private static int StartOf(int frame) => HeadSize + frame * FrameSize;

    private static ulong Sum(ReadOnlySpan<byte> bytes, ulong before)
    {
        var (one, two) = ((uint)(before >> 32), (uint)before);
        for (; bytes.Length > 0; bytes = bytes[8..])
        {
            one += BinaryPrimitives.ReadUInt32LittleEndian(bytes) + two;
            two += BinaryPrimitives.ReadUInt32LittleEndian(bytes[4..]) + one;
        }
        return (ulong)one << 32 | two;
    }
}
