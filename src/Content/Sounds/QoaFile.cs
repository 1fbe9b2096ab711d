/*
 * Encodes channels of float samples into a compressed file, frame by frame. Write converts to 16
 * bits, puts the header down and then, for each frame, a frame header, the state of each channel's
 * predictor and the slices, taking turns between channels. Slice packs up to 20 samples into 64
 * bits by trying all 16 scales on copies of the predictor and keeping the best. Predictor and last
 * scale live on from slice to slice, so the slices of a channel must be encoded in order.
 */
using System.Buffers.Binary;

namespace Quorvel.Content.Sounds;

/// <summary>Writes music in the "Quite OK Audio" format: a fifth of the size, decoded at next to no cost.</summary>
public static class QoaFile
{
    public const int FrameLength = SliceLength * SlicesPerFrame;

    private const int SliceLength = 20;
    private const int SlicesPerFrame = 256;

    /// <summary>
    /// Static fields are set in the order they are written, so this table and the steps must stay
    /// above the tables computed from them.
    /// </summary>
    private static readonly int[] _scales = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    /// <summary>
    /// Reciprocals in 1/65536, rounded up, so that Divide can multiply: a scale of 7 gives 9363.
    /// </summary>
    private static readonly int[] _inverses = [.. _scales.Select(scale => ((1 << 16) + scale - 1) / scale)];
    /// <summary>
    /// Maps a scaled error from -8 to 8, shifted by 8, to the place of its step below: 3 finds code
    /// 2, a step of 2.5.
    /// </summary>
    private static readonly int[] _codes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    private static readonly float[] _steps = [0.75f, -0.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];
    private static readonly int[][] _errors = [.. _scales.Select(scale => _steps
        .Select(step => (int)MathF.Round(scale * step, MidpointRounding.AwayFromZero)).ToArray())];

    public static void Write(string file, params float[][] channels)
    {
        // The first channel's length counts for all, so there must be at least one channel and
        // none shorter than the first.
        var samples = channels.Select(channel => channel.Select(WaveFile.Sample).ToArray()).ToArray();
        using var stream = File.Create(file);
        Span<byte> word = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(word, 0x716F6166ul << 32 | (uint)samples[0].Length);
        stream.Write(word);
        var predictors = samples.Select(_ => Predictor.New()).ToArray();
        var lastScales = new int[samples.Length];
        for (var from = 0; from < samples[0].Length; from += FrameLength)
        {
            var length = Math.Min(FrameLength, samples[0].Length - from);
            var slices = (length + SliceLength - 1) / SliceLength;
            // A full stereo frame takes 8 + 16 * 2 + 8 * 256 * 2 = 4136 bytes.
            var size = 8 + 16 * samples.Length + 8 * slices * samples.Length;
            BinaryPrimitives.WriteUInt64BigEndian(word, (ulong)samples.Length << 56 | (ulong)SoundFormat.Rate << 32 | (uint)length << 16 | (uint)size);
            stream.Write(word);
            // Has to come before the frame's slices are encoded, since they change the predictors;
            // a decoder needs the state as it was at the frame's start.
            foreach (var predictor in predictors) predictor.Write(stream);
            for (var slice = 0; slice < length; slice += SliceLength)
                for (var c = 0; c < samples.Length; c++)
                {
                    var part = samples[c].AsSpan(from + slice, Math.Min(SliceLength, length - slice));
                    BinaryPrimitives.WriteUInt64BigEndian(word, Slice(part, ref predictors[c], ref lastScales[c]));
                    stream.Write(word);
                }
        }
    }

    // Tries every scale and keeps the one that comes nearest.
    private static ulong Slice(ReadOnlySpan<short> samples, ref Predictor predictor, ref int lastScale)
    {
        var (best, bestError, bestScale, bestPredictor) = (0ul, ulong.MaxValue, 0, predictor);
        for (var attempt = 0; attempt < 16; attempt++)
        {
            // Starts at the scale that won last time, as it is likely to fit again; a low error
            // early on lets the other attempts break off sooner.
            var scale = (attempt + lastScale) & 15;
            var tried = predictor;
            var (slice, error) = ((ulong)scale, 0ul);
            foreach (var sample in samples)
            {
                var predicted = tried.Predict();
                // With a sample of 100, a prediction of 80 and a scale of 7, the error 20 divides
                // to 3 and gives code 2. The correction is then 18, the heard value 98 and the
                // squared error 4.
                var code = _codes[Math.Clamp(Divide(sample - predicted, _inverses[scale]), -8, 8) + 8];
                var correction = _errors[scale][code];
                var heard = Math.Clamp(predicted + correction, short.MinValue, short.MaxValue);
                long off = sample - heard;
                error += (ulong)(off * off) + tried.Penalty();
                if (error >= bestError) break;
                // Learns from the decoded value, not the true sample, because a decoder knows
                // nothing else and both must stay in step.
                tried.Learn(heard, correction);
                slice = slice << 3 | (uint)code;
            }
            if (error >= bestError) continue;
            (best, bestError, bestScale, bestPredictor) = (slice << 3 * (SliceLength - samples.Length), error, scale, tried);
        }
        (predictor, lastScale) = (bestPredictor, bestScale);
        return best;
    }

    private static int Divide(int value, int inverse)
    {
        var result = (int)(((long)value * inverse + (1 << 15)) >> 16);
        // Rounding may turn a small error into 0; this moves it to 1 or -1, so that only a true 0
        // counts as none.
        return result + Math.Sign(value) - Math.Sign(result);
    }

    /// <summary>Guesses the next sample from the last four and learns from its error.</summary>
    private struct Predictor
    {
        private int _h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3;

        /// <summary>
        /// Divided by 2^13, these weights are -1 and 2: the first guess continues a straight line,
        /// so 100 and 110 lead to 120.
        /// </summary>
        public static Predictor New() => new() { _w2 = -(1 << 13), _w3 = 1 << 14 };

        public readonly int Predict() => (_w0 * _h0 + _w1 * _h1 + _w2 * _h2 + _w3 * _h3) >> 13;

        // Large weights would not fit into the file.
        public readonly ulong Penalty()
        {
            // No penalty is due while the shifted sum of squares is at most 2303. That holds each
            // weight below 24576 in size, well within the 16 bits that Write stores.
            var over = (((long)_w0 * _w0 + (long)_w1 * _w1 + (long)_w2 * _w2 + (long)_w3 * _w3) >> 18) - 0x8FF;
            return over > 0 ? (ulong)(over * over) : 0;
        }

        public void Learn(int sample, int correction)
        {
            var delta = correction >> 4;
            // A weight moves up if its old sample and the correction have the same sign, else
            // down, which draws the next guess towards what was missed. The history may shift only
            // after all four are done.
            _w0 += _h0 < 0 ? -delta : delta;
            _w1 += _h1 < 0 ? -delta : delta;
            _w2 += _h2 < 0 ? -delta : delta;
            _w3 += _h3 < 0 ? -delta : delta;
            (_h0, _h1, _h2, _h3) = (_h1, _h2, _h3, sample);
        }

        public readonly void Write(Stream stream)
        {
            Span<byte> bytes = stackalloc byte[16];
            ReadOnlySpan<int> values = [_h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3];
            for (var i = 0; i < 8; i++) BinaryPrimitives.WriteInt16BigEndian(bytes[(i * 2)..], (short)values[i]);
            stream.Write(bytes);
        }
    }
}
