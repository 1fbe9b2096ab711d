using Quorvel.Content.Sounds;

namespace Quorvel.Desktop;

/// <summary>
/// What a recording comes to: its loudness, how far the effects lie above the music (in decibels), and in which share of its moments the music stands out,
/// which is where it lies at most 6 below them.
/// </summary>
public readonly record struct HeardFigures(float Loudness, float EffectsAboveMusic, double MusicStandsOut)
{
    private const float SecondsOfMoment = 0.4f, StandsOutFrom = -6;

    public static HeardFigures Of(float[][] all, float[][] music)
    {
        float[][] effects = [.. all.Zip(music, (sum, part) => sum.Zip(part, (a, b) => a - b).ToArray())];
        var above = Moments(effects).Zip(Moments(music), (effect, tune) => tune - effect).ToList();
        return new(Mastering.LoudnessOnAverage(all), Mastering.LoudnessOnAverage(effects) - Mastering.LoudnessOnAverage(music),
            above.Count == 0 ? 0 : (double)above.Count(tune => tune >= StandsOutFrom) / above.Count);
    }

    private static IEnumerable<float> Moments(float[][] channels)
    {
        var length = SoundFormat.Samples(SecondsOfMoment);
        for (var begin = 0; begin + length <= channels[0].Length; begin += length)
            yield return Mastering.Loudness(SecondsOfMoment, [.. channels.Select(channel => channel[begin..(begin + length)])]);
    }
}
