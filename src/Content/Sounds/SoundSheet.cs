using System.Numerics;
using SkiaSharp;

namespace Quorvel.Content.Sounds;

/// <summary>Shows sounds to whoever can't listen: the wave above, the heights over time below, and figures in a list.</summary>
public static class SoundSheet
{
    private const int Width = 300;
    private const int WaveHeight = 60;
    private const int ToneHeight = 130;
    private const int Columns = 6;
    private const int Window = 2048;
    private const float LowestHertz = 30;
    private const float HighestHertz = 16000;

    /// <summary>Renders the recipes whose names contain the text, and saves one picture of all.</summary>
    public static void Save(ContentBuild build, string part, string file)
    {
        var folder = Path.Combine(build.Source, "sounds");
        var timbres = Timbre.ReadShared(folder);
        var recipes = SoundStep.Recipes(folder).Where(recipe => Path.GetFileNameWithoutExtension(recipe).Contains(part)).ToArray();
        if (recipes.Length == 0) throw new ContentException($"No sound is called \"{part}\".");
        var columns = Math.Min(Columns, recipes.Length);
        var rows = (recipes.Length + columns - 1) / columns;
        var wide = recipes.Length < 4 ? 4 : 1;
        using var bitmap = new SKBitmap(columns * (Width * wide + 8), rows * (WaveHeight + ToneHeight + 8));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(18, 20, 30));
        var pictures = recipes.AsParallel().AsOrdered().Select(recipe => Draw(recipe, timbres, Width * wide)).ToArray();
        for (var i = 0; i < recipes.Length; i++)
        {
            var (x, y) = (i % columns * (Width * wide + 8), i / columns * (WaveHeight + ToneHeight + 8));
            canvas.DrawBitmap(pictures[i].Picture, x, y, SKSamplingOptions.Default);
            Console.WriteLine($"row {i / columns + 1}, {i % columns + 1}: {pictures[i].Figures}");
            pictures[i].Picture.Dispose();
        }
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    private static (SKBitmap Picture, string Figures) Draw(string recipe, IReadOnlyDictionary<string, Timbre> timbres, int width)
    {
        var name = Path.GetFileNameWithoutExtension(recipe);
        var samples = RecipeElement.Read(recipe,
            root => root.Name == "Music" ? Song.Read(root, name, timbres).Render().Left : Effect.Read(root, name).RenderAtPlace());
        var bitmap = new SKBitmap(width, WaveHeight + ToneHeight);
        bitmap.Erase(new SKColor(28, 32, 46));
        var all = new float[Window / 2];
        for (var x = 0; x < width; x++)
        {
            var (from, to) = ((int)((long)x * samples.Length / width), (int)((long)(x + 1) * samples.Length / width));
            DrawWave(bitmap, x, samples.AsSpan(from, Math.Max(1, to - from)));
            var tones = Tones(samples, from);
            for (var i = 0; i < all.Length; i++) all[i] += tones[i] * tones[i];
            for (var y = 0; y < ToneHeight; y++)
            {
                var hertz = LowestHertz * MathF.Pow(HighestHertz / LowestHertz, 1 - (float)y / ToneHeight);
                var loud = Math.Clamp((Decibels.FromFactor(tones[Bin(hertz)]) + 80) / 70, 0, 1);
                bitmap.SetPixel(x, WaveHeight + y, SKColor.FromHsv(260 - 220 * loud, 80, 100 * loud));
            }
        }
        return (bitmap, $"{name,-26} {(float)samples.Length / SoundFormat.Rate,6:0.00} s  loudness {Mastering.Loudness(0.1f, samples),4:0} dB  "
            + $"peak {Decibels.FromFactor(Mastering.Peak(samples)),4:0} dB  "
            + $"bands {Share(0, 150)} {Share(150, 600)} {Share(600, 2500)} {Share(2500, 7000)} {Share(7000, 20000)}");

        string Share(float low, float high) => $"{Decibels.FromFactor(MathF.Sqrt(all[Bin(low)..Bin(high)].Sum() / all.Sum())),4:0}";
    }

    private static void DrawWave(SKBitmap bitmap, int x, ReadOnlySpan<float> samples)
    {
        var (low, high) = (0f, 0f);
        foreach (var sample in samples) (low, high) = (MathF.Min(low, sample), MathF.Max(high, sample));
        for (var y = Row(high); y <= Row(low); y++) bitmap.SetPixel(x, y, new SKColor(90, 220, 255));

        static int Row(float sample) => (int)(WaveHeight / 2 * (1 - Math.Clamp(sample, -0.99f, 0.99f)));
    }

    private static int Bin(float hertz) => (int)(hertz * Window / SoundFormat.Rate);

    private static float[] Tones(float[] samples, int middle)
    {
        var window = new Complex[Window];
        for (var i = 0; i < Window; i++)
        {
            var at = middle - Window / 2 + i;
            if (at >= 0 && at < samples.Length) window[i] = samples[at] * (0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window));
        }
        Transform(window);
        return [.. window.Take(Window / 2).Select(tone => (float)tone.Magnitude * 4 / Window)];
    }

    // The fast Fourier transform, in place.
    private static void Transform(Complex[] x)
    {
        for (int i = 1, j = 0; i < x.Length; i++)
        {
            var bit = x.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (var length = 2; length <= x.Length; length *= 2)
            for (var k = 0; k < length / 2; k++)
            {
                var turn = Complex.FromPolarCoordinates(1, -Math.Tau * k / length);
                for (var i = k; i < x.Length; i += length)
                {
                    var (even, odd) = (x[i], x[i + length / 2] * turn);
                    (x[i], x[i + length / 2]) = (even + odd, even - odd);
                }
            }
    }
}
