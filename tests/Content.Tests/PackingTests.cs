/*
 * Packs small made-up pictures, sounds and a published folder, then reads the results back and
 * compares them with what went in. Draw supplies the pictures and fixed seeds supply the noise, so
 * each run sees the same input. The tests write below _root, a temporary folder of their own that
 * Dispose deletes.
 */
using System.Runtime.InteropServices;
using Quorvel.Content.Sounds;
using Quorvel.Engine;
using Quorvel.Packing;
using SkiaSharp;

namespace Quorvel.Content.Tests;

public sealed class PackingTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("packing").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Theory]
    [InlineData("soft", 0.2, 4)] // a sky: much smaller, and nobody finds where
    [InlineData("sharp", 1, 1)] // coloured edges stay as they are, but for rounding
    public void A_picture_looks_the_same(string kind, double largestShare, int largestError)
    {
        using var drawn = Draw(kind == "soft");
        var (source, packed) = (Path.Combine(_root, "source.png"), Path.Combine(_root, "packed.png"));
        File.WriteAllBytes(source, drawn.Encode(SKEncodedImageFormat.Png, 100)!.ToArray());

        PackedPicture.Write(source, packed);

        // The packer picks the ending itself, so the file is looked for by its stem, and there
        // must be just one.
        var file = Assert.Single(Directory.GetFiles(_root, "packed.*"));
        // A share of 0.2 asks for a fifth of the source at most; a share of 1 only forbids
        // growing.
        Assert.InRange(new FileInfo(file).Length, 1, largestShare * new FileInfo(source).Length);
        using var found = SKBitmap.Decode(file, drawn.Info);
        // The mean difference over all colour bytes is measured, so single pixels may be further
        // off than the limit.
        Assert.InRange(drawn.Bytes.Zip(found.Bytes, (a, b) => Math.Abs(a - b)).Average(), 0, largestError);
    }

    [Fact]
    public void Only_whole_pictures_are_packed()
    {
        var (from, to, sky) = (Path.Combine(_root, "built"), Path.Combine(_root, "packed"), Path.Combine(_root, "built", "sky.png"));
        // The ".new" folder stands for an unfinished earlier run, which the packing has to cope
        // with.
        foreach (var folder in new[] { from, to, to + ".new" }) Directory.CreateDirectory(folder);
        using var drawn = Draw(isSoft: true);
        var whole = drawn.Encode(SKEncodedImageFormat.Png, 100)!.ToArray();
        // This broken picture has the name of the real one, so keeping it for finished work would
        // show in the result.
        File.WriteAllBytes(Path.Combine(to + ".new", "sky.png"), whole[..500]); // left by a packing that was broken off
        File.WriteAllBytes(sky, whole);

        Assert.Equal(0, Packing.Program.Main([from, to]));

        // The sky must be the only file and have become a webp.
        Assert.Equal("sky.webp", Path.GetFileName(Assert.Single(Directory.GetFiles(to))));
        Assert.False(Directory.Exists(to + ".new"));
        // Half a file still begins like a picture. It must be refused, with its path in the
        // message, rather than packed in part.
        File.WriteAllBytes(sky, whole[..(whole.Length / 2)]);
        Assert.Contains(sky, Assert.Throws<InvalidDataException>(() => PackedPicture.Write(sky, Path.Combine(to, "sky.png"))).Message);
    }

    [Fact]
    public void A_sound_is_packed_unless_that_would_be_heard()
    {
        // A quiet, even sine stays close to itself when packed, and so may lose its exact samples.
        var tone = Enumerable.Range(0, SoundFormat.Rate).Select(i => MathF.Sin(i * 0.05f) / 2).ToArray();
        var hiss = new Random(1);
        // Random leaps between -0.9 and 0.9 are the opposite case: packing would change them
        // audibly, so they must stay a wave file.
        var harsh = Enumerable.Range(0, SoundFormat.Rate).Select(_ => hiss.NextSingle() < 0.5f ? -0.9f : 0.9f).ToArray();
        foreach (var (name, samples) in new[] { ("tone", tone), ("harsh", harsh) })
        {
            WaveFile.Write(Path.Combine(_root, $"{name}.source"), samples);
            PackedSound.Write(Path.Combine(_root, $"{name}.source"), Path.Combine(_root, $"{name}.wav"));
        }

        // The endings tell which way each sound went; the sources are left out because they lie in
        // the same folder.
        Assert.Equal(["harsh.wav", "tone.qoa"],
            Directory.GetFiles(_root).Select(Path.GetFileName).Where(name => !name!.EndsWith(".source", StringComparison.Ordinal)).Order());
        // The samples start after the 44 bytes of the wave header and are 16 bits each.
        var before = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(Path.Combine(_root, "tone.source")).AsSpan(44)).ToArray();
        var after = MusicReader.ReadAll(File.ReadAllBytes(Path.Combine(_root, "tone.qoa")));
        Assert.Equal(before.Length, after.Length);
        // The largest single error counts here, not the mean: 400 of 32768 is about 1.2 percent of
        // full scale.
        Assert.InRange(before.Zip(after, (a, b) => Math.Abs(a - b)).Max(), 0, 400);
    }

    [Fact]
    public void A_Mac_gets_an_application_for_its_own_processor()
    {
        // The icon lies beside the published folder, not in it, so it cannot be mistaken for one
        // of the game's files.
        using (var icon = Draw(isSoft: true)) File.WriteAllBytes(Path.Combine(_root, "icon.png"), icon.Encode(SKEncodedImageFormat.Png, 100)!.ToArray());
        var folder = Directory.CreateDirectory(Path.Combine(_root, "published")).FullName;
        Directory.CreateDirectory(Path.Combine(folder, "content", "tables"));
        File.WriteAllText(Path.Combine(folder, "Game.Program"), "program");
        File.WriteAllText(Path.Combine(folder, "LICENSES.txt"), "terms");
        // A head that names two processors, each with a place and a length, and their parts: "intel" and "arm".
        File.WriteAllBytes(Path.Combine(folder, "libBoth.dylib"),
            [.. Convert.FromHexString("CAFEBABE00000002" + "01000007000000030000003000000005" + "00000000"
                + "0100000C000000000000003500000003" + "00000000"), .. "intelarm"u8]);

        MacBundle.Make(folder, "Game.Program", "osx-arm64", Path.Combine(_root, "icon.png"));

        // Single proves that the loose files are gone and only the application is left.
        var contents = Path.Combine(Assert.Single(Directory.GetFileSystemEntries(folder)), "Contents");
        // For osx-arm64 only the part "arm" of the joined library may remain.
        Assert.Equal("arm", File.ReadAllText(Path.Combine(contents, "MacOS", "libBoth.dylib")));
        Assert.Equal("program", File.ReadAllText(Path.Combine(contents, "MacOS", "Quorvel")));
        // Windows has no Unix file modes and would throw; elsewhere the program must be executable
        // for others too.
        if (!OperatingSystem.IsWindows()) Assert.True(File.GetUnixFileMode(Path.Combine(contents, "MacOS", "Quorvel")).HasFlag(UnixFileMode.OtherExecute));
        Assert.True(Directory.Exists(Path.Combine(contents, "Resources", "content", "tables")));
        Assert.Equal(["LICENSES.txt", "Quorvel.icns"], Directory.GetFiles(Path.Combine(contents, "Resources")).Select(Path.GetFileName).Order());
        Assert.Contains("<key>CFBundleExecutable</key><string>Quorvel</string>", File.ReadAllText(Path.Combine(contents, "Info.plist")));
    }

    private static SKBitmap Draw(bool isSoft)
    {
        var bitmap = new SKBitmap(new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
        var dust = new Random(1);
        // Soft red swings between 20 and 101, with 0 or 1 of dust that a lossless format can
        // hardly shrink. Sharp cells are 3 wide and 5 high: x = 3, y = 0 gives 1 and so blue,
        // while x = 3, y = 5 gives 2 and so red.
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                bitmap.SetPixel(x, y, isSoft
                    ? new SKColor((byte)(60 + 40 * Math.Sin(x / 40.0) + dust.Next(2)), (byte)(50 + 30 * Math.Sin(y / 30.0) + dust.Next(2)),
                        (byte)(120 + dust.Next(2)))
                    : (x / 3 + y / 5) % 2 == 0 ? SKColors.Red : SKColors.Blue);
        return bitmap;
    }
}
