using System.Buffers;

namespace Quorvel.Server;

/// <summary>What a line has still to be told. All that waits leaves together; while nothing does, it holds nothing.</summary>
internal sealed class Outbox(LineStream stream, Admission.Pass pass, CancellationToken end)
{
    private const int MostUnread = 256;
    private const int FirstBuffer = 4096;
    private const int WrittenAtOnce = 32 << 10;

    private readonly Lock _lock = new();
    private readonly TaskCompletionSource _emptied = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private List<Frame.Said>? _waiting;
    private bool _isWriting, _isClosed;

    /// <summary>False when the other end does not read.</summary>
    public bool Add(Frame.Said said)
    {
        lock (_lock)
        {
            if (_isClosed) return true;
            if (_waiting?.Count >= MostUnread || !pass.Hold(said.Length)) return false;
            (_waiting ??= []).Add(said);
            Wake();
        }
        return true;
    }

    /// <summary>Takes no more. Ends when all that was said before is out, or nobody takes it any longer.</summary>
    public Task Close()
    {
        lock (_lock)
        {
            _isClosed = true;
            Wake();
        }
        return _emptied.Task;
    }

    // Not here: who speaks may have much more to say, and other lines wait for him.
    private void Wake()
    {
        if (_isWriting) return;
        _isWriting = true;
        _ = Task.Run(WriteAll, CancellationToken.None);
    }

    private async Task WriteAll()
    {
        try
        {
            while (TakeWaiting() is { } waiting) await Write(waiting).ConfigureAwait(false);
            if (!_isClosed) return;
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or ObjectDisposedException) { }
        _emptied.TrySetResult();
    }

    private List<Frame.Said>? TakeWaiting()
    {
        lock (_lock)
        {
            (var waiting, _waiting) = (_waiting, null);
            // The last writer stays the last.
            if (waiting == null) _isWriting = _isClosed;
            return waiting;
        }
    }

    private async ValueTask Write(List<Frame.Said> waiting)
    {
        for (var next = 0; next < waiting.Count;)
        {
            var (buffer, length, held) = (ArrayPool<byte>.Shared.Rent(Math.Max(FirstBuffer, waiting[next].MostLength)), 0, 0);
            try
            {
                for (; next < waiting.Count && length < WrittenAtOnce; next++)
                {
                    if (length + waiting[next].MostLength > buffer.Length) buffer = Enlarge(buffer, length, length + waiting[next].MostLength);
                    length += waiting[next].Write(buffer.AsSpan(length));
                    held += waiting[next].Length;
                }
                await stream.WriteFrames(buffer.AsMemory(0, length), end).ConfigureAwait(false);
                pass.Release(held);
            }
            finally { ArrayPool<byte>.Shared.Return(buffer); }
        }
    }

    private static byte[] Enlarge(byte[] full, int length, int needed)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(needed);
        full.AsSpan(0, length).CopyTo(buffer);
        ArrayPool<byte>.Shared.Return(full);
        return buffer;
    }
}
