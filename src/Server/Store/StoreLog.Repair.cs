/*
 * Writes the newest logged version of each page into the store, up to the last frame that stored
 * something, and tells whether all of it could be relied on.
 */
using System.Buffers.Binary;

namespace Quorvel.Server;

internal sealed partial class StoreLog
{
    /// <returns>Whether the latest of every page was sound.</returns>
    private bool WriteInto(string path)
    {
        var (latest, isWhole, last) = (new Dictionary<uint, int>(), true, Last);
        for (var frame = 0; frame <= last; frame++)
            if (MarkOf(frame) == _mark && PageOf(frame) is > 0 and var page && page <= _mostPages) latest[page] = frame;
            else isWhole = false;
        using var store = File.Open(path, FileMode.Open);
        // Only the frame that wins is checked, so damage in an older version of its page costs
        // nothing.
        foreach (var (page, frame) in latest)
        {
            isWhole &= IsSound(frame);
            // Pages count from 1: page 3 begins at byte 8192.
            store.Position = (page - 1L) * PageSize;
            store.Write(_bytes, StartOf(frame) + FrameHeadSize, PageSize);
        }
        store.SetLength((long)SizeOf(last) * PageSize);
        store.Flush(flushToDisk: true);
        return isWhole;
    }

    private uint PageOf(int frame) => BinaryPrimitives.ReadUInt32BigEndian(_bytes.AsSpan(StartOf(frame)));
}
