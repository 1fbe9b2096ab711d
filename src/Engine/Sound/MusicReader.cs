/*
 * Decodes audio one frame at a time into a single reused buffer, so that Mixer can pull samples
 * while it plays without allocating. Read hands the buffer out pair by pair and has ReadFrame
 * refill it when it is used up; that decodes one channel after the other. A frame carries the
 * predictor state it starts from, which is why playback can begin or loop at a frame's edge. The
 * position moves with each read, so two voices need two readers.
 */
using System.Buffers.Binary;

namespace Quorvel.Engine;

/// <summary>Unpacks "Quite OK Audio" of one or two channels; music piece by piece while it plays, from the second of its begin on.</summary>
public sealed class MusicReader(byte[] file, bool loops, double begin = 0)
{
    private const int FirstFrame = 8;
    private const int FrameLength = 5120;
    private const int SliceLength = 20;

    private static readonly short[] Corrections = ReadCorrections();

    private readonly int _channels = file[FirstFrame] == 1 ? 1 : 2;
    private readonly short[] _frame = new short[FrameLength * 2];
    private int _at = FrameAt(file, begin);
    private int _length;
    private int _next;

    /// <summary>A whole sound of one channel.</summary>
    public static short[] ReadAll(byte[] file)
    {
        var samples = new short[BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4))];
        var reader = new MusicReader(file, loops: false);
        // The header's count sizes the array; if the frames end sooner, the rest stays 0.
        for (var i = 0; i < samples.Length && reader.Read(out samples[i], out _); i++) { }
        return samples;
    }

    /// <summary>The next two samples, or false at the end. Of one channel both are the same.</summary>
    public bool Read(out short left, out short right)
    {
        // Both are 0 at first, so the first call reads a frame too.
        if (_next == _length && !ReadFrame())
        {
            left = right = 0;
            return false;
        }
        left = _frame[_next * _channels];
        // The offset is 0 for one channel, which repeats the left sample, and 1 for two.
        right = _frame[_next * _channels + _channels - 1];
        _next++;
        return true;
    }

    // All frames but the last are equally long.
    private static int FrameAt(byte[] file, double second)
    {
        // Rounds down to a whole frame: second 10 gives 441000 / 5120 = 86.1, so frame 86, which
        // begins at about 9.98 s. A place past the end becomes the first frame.
        var at = FirstFrame + (int)(second * Mixer.Rate / FrameLength) * BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(FirstFrame + 6));
        return at < file.Length ? at : FirstFrame;
    }

    private bool ReadFrame()
    {
        if (_at >= file.Length)
        {
            if (!loops) return false;
            // A loop returns to the first frame, whatever begin was.
            _at = FirstFrame;
        }
        var head = BinaryPrimitives.ReadUInt64BigEndian(file.AsSpan(_at));
        _length = (int)(head >> 16 & 0xFFFF);
        // With two channels the slices start 40 bytes into the frame and take turns, 8 bytes each.
        var slices = _at + 8 + _channels * 16;
        for (var channel = 0; channel < _channels; channel++) ReadChannel(channel, _at + 8 + channel * 16, slices + channel * 8);
        _at += (int)(head & 0xFFFF);
        _next = 0;
        return true;
    }

    // Each sample is guessed from the four before it; the file holds only by how much the guess is off.
    private void ReadChannel(int channel, int memory, int slices)
    {
        var (h0, h1, h2, h3) = Four(memory);
        var (w0, w1, w2, w3) = Four(memory + 8);
        for (var from = 0; from < _length; from += SliceLength, slices += 8 * _channels)
        {
            var slice = BinaryPrimitives.ReadUInt64BigEndian(file.AsSpan(slices));
            // The top 4 bits pick a row of eight corrections; the other 60 are twenty 3-bit
            // columns, read from the top.
            var scale = (int)(slice >> 60) * 8;
            slice <<= 4;
            for (var i = from; i < Math.Min(from + SliceLength, _length); i++, slice <<= 3)
            {
                int correction = Corrections[scale + (int)(slice >> 61)];
                var sample = Math.Clamp(((w0 * h0 + w1 * h1 + w2 * h2 + w3 * h3) >> 13) + correction, short.MinValue, short.MaxValue);
                _frame[i * _channels + channel] = (short)sample;
                var delta = correction >> 4;
                // Uses the signs of the samples behind this guess, so it must come before the
                // history moves on; a slip here spoils the rest of the frame.
                w0 += h0 < 0 ? -delta : delta;
                w1 += h1 < 0 ? -delta : delta;
                w2 += h2 < 0 ? -delta : delta;
                w3 += h3 < 0 ? -delta : delta;
                (h0, h1, h2, h3) = (h1, h2, h3, sample);
            }
        }
    }

    private (int, int, int, int) Four(int at) => (Short(at), Short(at + 2), Short(at + 4), Short(at + 6));

    private int Short(int at) => BinaryPrimitives.ReadInt16BigEndian(file.AsSpan(at));

    private static short[] ReadCorrections()
    {
        ReadOnlySpan<float> steps = [0.75f, -0.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];
        var corrections = new short[16 * 8];
        // Row 0 becomes 1, -1, 3, -3, 5, -5, 7, -7: halves go away from zero, so 2.5 gives 3.
        for (var i = 0; i < corrections.Length; i++)
            corrections[i] = (short)MathF.Round(MathF.Round(MathF.Pow(i / 8 + 1, 2.75f)) * steps[i % 8], MidpointRounding.AwayFromZero);
        return corrections;
    }
}
