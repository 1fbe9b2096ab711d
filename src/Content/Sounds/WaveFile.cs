using System.Buffers.Binary;

namespace Quorvel.Content.Sounds;

/// <summary>Writes short sounds as they are, ready to play.</summary>
public static class WaveFile
{
    public static void Write(string file, float[] samples)
    {
        var bytes = new byte[44 + samples.Length * 2];
        "RIFF"u8.CopyTo(bytes);
        Number(4, bytes.Length - 8);
        "WAVEfmt "u8.CopyTo(bytes.AsSpan(8));
        Number(16, 16);
        Number(20, 1 | 1 << 16); // plain samples, one channel
        Number(24, SoundFormat.Rate);
        Number(28, SoundFormat.Rate * 2);
        Number(32, 2 | 16 << 16);
        "data"u8.CopyTo(bytes.AsSpan(36));
        Number(40, samples.Length * 2);
        for (var i = 0; i < samples.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(44 + i * 2), Sample(samples[i]));
        File.WriteAllBytes(file, bytes);

        void Number(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(at), value);
    }

    public static short Sample(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * short.MaxValue);
}
