namespace Quorvel.Server;

/// <summary>
/// The bytes under a line's WebSocket. The line writes its messages here itself, many at once: sent one by one, they cost more than all the
/// work behind them. What the socket writes by itself are its answers to pings, of which nobody else hears.
/// </summary>
internal sealed class LineStream(Stream inner) : Stream
{
    /// <summary>Asked before a ping is answered.</summary>
    public Func<bool> MayAnswer { get; set; } = () => true;

    public override bool CanRead => true;

    public override bool CanWrite => true;

    public override bool CanSeek => false;

    public override long Length => throw new NotSupportedException();

    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    /// <summary>Whole frames only.</summary>
    public ValueTask WriteFrames(ReadOnlyMemory<byte> frames, CancellationToken cancel) => inner.WriteAsync(frames, cancel);

    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) => inner.ReadAsync(buffer, cancellationToken);

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default) =>
        MayAnswer() ? inner.WriteAsync(buffer, cancellationToken) : throw new IOException("Too many pings");

    public override Task FlushAsync(CancellationToken cancellationToken) => inner.FlushAsync(cancellationToken);

    public override void Flush() => inner.Flush();

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        if (disposing) inner.Dispose();
        base.Dispose(disposing);
    }
}
