using System.Runtime.InteropServices;
using Quorvel.Content.Sounds;
using Quorvel.Engine;

namespace Quorvel.Packing;

/// <summary>A sound in a fifth of its size, unless it loses by that.</summary>
public static class PackedSound
{
    private const int Head = 44;

    /// <summary>Twentieths of a second: what comes just before or after does not hide a hiss.</summary>
    private const int Part = SoundFormat.Rate / 20;

    /// <summary>How much stronger the sound is than what was added to it, in every part.</summary>
    private const double LeastDecibels = 20;

    /// <summary>Steps of 32768 that nobody hears, whatever is played.</summary>
    private const double Inaudible = 12;

    public static void Write(string source, string packed)
    {
        var data = File.ReadAllBytes(source);
        var samples = MemoryMarshal.Cast<byte, short>(data.AsSpan(Head)).ToArray();
        var small = Path.ChangeExtension(packed, ".qoa");
        QoaFile.Write(small, samples.Select(sample => (float)sample / short.MaxValue).ToArray());
        if (SoundsTheSame(samples, MusicReader.ReadAll(File.ReadAllBytes(small)))) return;
        File.Delete(small);
        File.WriteAllBytes(packed, data);
    }

    public static bool SoundsTheSame(short[] one, short[] other)
    {
        for (var start = 0; start < one.Length; start += Part)
        {
            var (sound, hiss) = (0.0, 0.0);
            var end = Math.Min(start + Part, one.Length);
            for (var i = start; i < end; i++)
            {
                sound += (double)one[i] * one[i];
                hiss += (double)(one[i] - other[i]) * (one[i] - other[i]);
            }
            if (Math.Sqrt(hiss / (end - start)) > Inaudible && 10 * Math.Log10(sound / hiss) < LeastDecibels) return false;
        }
        return true;
    }
}
