using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Quorvel.Desktop;

/// <summary>Shapes texts with the shipped face, and with the system's faces where that one has no letter.</summary>
public sealed class SkiaFont : IFont
{
    private const string Simple = " 0123456789.,:/+-%xKMB\u00A0";

    private const int FirstEastern = 0x2E80;

    private readonly List<Face> _faces = [];
    private readonly Dictionary<int, Face> _faceOf = [];
    private readonly GlyphPages _pages = new();
    private readonly ShapedGlyph[] _simple = new ShapedGlyph[Simple.Max() + 1];
    private readonly SystemFaces _system = new();
    private readonly Dictionary<char, (Glyph Glyph, float Advance)> _signs;
    private Face? _eastern;

    public SkiaFont()
    {
        _faces.Add(new Face(SKTypeface.FromFile(ShippedFile)));
        var metrics = _faces[0].Metrics;
        (Ascent, Descent) = (-metrics.Ascent / GlyphPages.Em, metrics.Descent / GlyphPages.Em);
        _signs = OwnSigns.Read().ToDictionary(sign => sign.Character, sign => (_pages.Draw(sign.Outline), sign.Width));
        // Every letter of the plain alphabet is drawn now, so that no first number costs a frame.
        var ready = new List<ShapedGlyph>();
        Shape(Simple, ready);
        foreach (var glyph in ready) _simple[Simple[glyph.Character]] = glyph;
        for (var letter = '!'; letter <= '~'; letter++) Shape([letter], ready);
    }

    public static string ShippedFile => Directory.GetFiles(Path.Combine(ContentFolder.Source, "fonts"), "*.ttf").Order(StringComparer.Ordinal).First();

    public float Ascent { get; }

    public float Descent { get; }

    public void Shape(ReadOnlySpan<char> text, List<ShapedGlyph> into)
    {
        if (ShapeNumber(text, into)) return;
        _eastern = FaceForEastern(text);
        for (var start = 0; start < text.Length;)
        {
            var face = FaceOf(text, start, null, out var end);
            while (end < text.Length && FaceOf(text, end, face, out var next) == face) end = next;
            ShapeRun(face, text[start..end].ToString(), start, into);
            start = end;
        }
    }

    public bool Has(string letters) => letters.EnumerateRunes().All(rune => Rune.IsWhiteSpace(rune) || Rune.IsControl(rune) || Known(rune).Has(rune));

    /// <summary>Numbers change in every step: they take their letters from a table.</summary>
    private bool ShapeNumber(ReadOnlySpan<char> text, List<ShapedGlyph> into)
    {
        foreach (var letter in text)
            if (letter >= _simple.Length || _simple[letter].Glyph == null) return false;
        for (var i = 0; i < text.Length; i++) into.Add(_simple[text[i]] with { Character = i });
        return true;
    }

    /// <summary>The shipped face has Japanese, but not every Chinese letter: one text is never written in two hands.</summary>
    private Face? FaceForEastern(ReadOnlySpan<char> text)
    {
        foreach (var letter in text)
            if (letter >= FirstEastern && !char.IsSurrogate(letter) && !_faces[0].Has(new Rune(letter))) return Known(new Rune(letter));
        return null;
    }

    private void ShapeRun(Face face, string text, int start, List<ShapedGlyph> into)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        var result = face.Shaper.Shape(buffer, face.Font);
        var (count, runsLeft) = (result.Codepoints.Length, buffer.Direction == HarfBuzzSharp.Direction.RightToLeft);
        for (var place = 0; place < count; place++)
        {
            // They come as they stand from left to right.
            var i = runsLeft ? count - 1 - place : place;
            var character = (int)result.Clusters[i];
            if (_signs.TryGetValue(text[character], out var sign))
            {
                into.Add(new ShapedGlyph(sign.Glyph, sign.Advance, default, start + character));
                continue;
            }
            var (x, y) = (result.Points[i].X, result.Points[i].Y);
            var next = i + 1 < count ? result.Points[i + 1].X : result.Width;
            into.Add(new ShapedGlyph(face.Find((ushort)result.Codepoints[i], _pages), (next - x) / GlyphPages.Em, new Vector2(0, -y / GlyphPages.Em),
                start + character));
        }
    }

    private Face FaceOf(ReadOnlySpan<char> text, int at, Face? current, out int next)
    {
        _ = Rune.DecodeFromUtf16(text[at..], out var rune, out var length);
        next = at + length;
        // Spaces and marks stay with their neighbours.
        if (current != null && (Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) == System.Globalization.UnicodeCategory.NonSpacingMark))
            return current;
        return rune.Value >= FirstEastern && _eastern?.Has(rune) == true ? _eastern : Known(rune);
    }

    private Face Known(Rune rune)
    {
        if (_faceOf.TryGetValue(rune.Value, out var face)) return face;
        return _faceOf[rune.Value] = _faces.Find(known => known.Has(rune)) ?? FromSystem(rune) ?? _faces[0];
    }

    private Face? FromSystem(Rune rune)
    {
        if (_system.Find(rune) is not { } typeface) return null;
        var face = new Face(typeface);
        _faces.Add(face);
        return face;
    }

    private sealed class Face
    {
        private readonly Dictionary<ushort, Glyph> _glyphs = [];

        public Face(SKTypeface typeface)
        {
            Font = new SKFont(typeface, GlyphPages.Em) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
            Shaper = new SKShaper(typeface);
        }

        public SKFont Font { get; }
        public SKShaper Shaper { get; }
        public SKFontMetrics Metrics => Font.Metrics;

        public bool Has(Rune rune) => Font.ContainsGlyph(rune.Value);

        public Glyph Find(ushort id, GlyphPages pages)
        {
            if (!_glyphs.TryGetValue(id, out var glyph)) _glyphs[id] = glyph = pages.Draw(Font, id);
            return glyph;
        }
    }
}
