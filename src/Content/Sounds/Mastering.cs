namespace Quorvel.Content.Sounds;

/// <summary>Brings finished sounds to the loudness that their recipe asks for.</summary>
public static class Mastering
{
    public const float Ceiling = 0.89f;

    private const int Block = 32;
    private const int Reach = 6;

    /// <summary>How loud a person finds it, in decibels below full scale: the loudest moment of so many seconds.</summary>
    public static float Loudness(float seconds, params float[][] channels)
    {
        var window = SoundFormat.Samples(seconds);
        var power = Power(channels);
        var (sum, loudest) = (0.0, 0.0);
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= window ? power[i - window] : 0);
            loudest = Math.Max(loudest, sum / window);
        }
        return Heard(loudest);
    }

    /// <summary>How loud it is over its whole length; pauses do not count.</summary>
    public static float LoudnessOnAverage(params float[][] channels)
    {
        var blocks = Power(channels).Chunk(SoundFormat.Rate * 2 / 5).Select(block => block.Average(x => (double)x)).ToArray();
        var loud = blocks.Where(block => Heard(block) > -70).DefaultIfEmpty(0).ToArray();
        var border = Heard(loud.Average()) - 10;
        return Heard(loud.Where(block => Heard(block) > border).DefaultIfEmpty(0).Average());
    }

    /// <summary>Turns loud moments down quickly and softly, so that nothing passes the ceiling. A loop's end sees its start.</summary>
    public static void Limit(float ceiling, params float[][] channels)
    {
        var blocks = (channels[0].Length + Block - 1) / Block;
        var gains = new float[blocks];
        for (var b = 0; b < blocks; b++)
        {
            var peak = 0f;
            foreach (var channel in channels)
                for (var i = b * Block; i < Math.Min(channel.Length, (b + 1) * Block); i++) peak = MathF.Max(peak, MathF.Abs(channel[i]));
            gains[b] = peak > ceiling ? ceiling / peak : 1;
        }
        if (gains.All(gain => gain == 1)) return;
        var smooth = Around(Around(gains, Reach + 1, (a, b) => MathF.Min(a, b), 1), Reach, (a, b) => a + b / (2 * Reach + 1), 0);
        foreach (var channel in channels)
            for (var i = 0; i < channel.Length; i++)
            {
                var b = i / Block;
                var next = smooth[(b + 1) % blocks];
                channel[i] *= smooth[b] + (next - smooth[b]) * (i % Block) / Block;
            }
    }

    public static float Peak(params float[][] channels) => channels.Max(channel => channel.Max(MathF.Abs));

    public static void Scale(float factor, params float[][] channels)
    {
        foreach (var channel in channels)
            for (var i = 0; i < channel.Length; i++) channel[i] *= factor;
    }

    private static float[] Around(float[] values, int reach, Func<float, float, float> add, float start)
    {
        var result = new float[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            result[i] = start;
            for (var j = -reach; j <= reach; j++)
                result[i] = add(result[i], values[((i + j) % values.Length + values.Length) % values.Length]);
        }
        return result;
    }

    private static float Heard(double power) => (float)(-0.691 + 10 * Math.Log10(Math.Max(power, 1e-12)));

    // The ear hears little of the bass and more of what is bright: a high-pass and a shelf imitate it.
    private static float[] Power(float[][] channels)
    {
        var power = new float[channels[0].Length];
        foreach (var channel in channels)
        {
            Filter bass = default, bright = default;
            bass.Set(38, 0.5f);
            bright.Set(1500, 0.7f);
            for (var i = 0; i < channel.Length; i++)
            {
                var x = bass.High(channel[i]);
                x += 0.58f * bright.High(x);
                power[i] += x * x;
            }
        }
        return power;
    }
}
