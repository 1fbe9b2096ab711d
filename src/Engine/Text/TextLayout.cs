using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A text laid out in lines, ready to be drawn; setting the same text again costs nothing.</summary>
public sealed partial class TextLayout
{
    internal struct Letter
    {
        public Glyph Glyph;
        public Vector2 Place;
        public float Advance;
        public Mark Mark;
        public char Character;

        /// <summary>Of that character, in the text without its markup.</summary>
        public int Index;

        /// <summary>The letter that follows it stands at its left.</summary>
        public bool RunsLeft;

        /// <summary>Where a caret stands before it, and after it.</summary>
        public readonly Vector2 Start => Place + new Vector2(RunsLeft ? Advance : 0, 0);
        public readonly Vector2 End => Place + new Vector2(RunsLeft ? 0 : Advance, 0);
    }

    /// <summary>What the markup says of a letter.</summary>
    internal readonly record struct Mark(uint Colour, bool HasColour, bool IsExact, bool Bold, bool Italic, bool BeginsWord = false, bool Underlined = false);

    private readonly List<ShapedGlyph> _shaped = [];
    private readonly List<Mark> _colours = [];
    private char[] _source = [];
    private int _sourceLength = -1;
    private IFont? _font;
    private char[] _plain = [];
    private Mark[] _marks = [];
    private int _plainLength;
    private Letter[] _letters = [];
    private int _letterCount;
    private TextStyle _style;

    /// <summary>What the text covers; never more than its letters need.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount { get; private set; }

    /// <summary>The letters' size after a fit.</summary>
    public float FontSize { get; private set; }

    /// <summary>Its end was left out, or it does not fit even in the smallest letters.</summary>
    public bool IsCut { get; private set; }

    public ref readonly TextStyle Style => ref _style;

    /// <summary>The middle of this letter, drawn out, underlines others; there only where the text asks for it.</summary>
    internal Glyph? Underline { get; private set; }

    internal ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, _letterCount);

    /// <summary>
    /// Markup: [RRGGBB] or [RRGGBBAA] begins a colour, [-] ends it; [b], [i], [u] and [c] (colours as given, whatever the tint) end with [/b], [/i], [/u],
    /// [/c].
    /// </summary>
    public void Set(ReadOnlySpan<char> text, in TextStyle style)
    {
        if (_font == Fonts.Current && style == _style && _sourceLength == text.Length && text.SequenceEqual(_source.AsSpan(0, _sourceLength))) return;
        if (_source.Length < text.Length) _source = new char[RoomFor(text.Length)];
        text.CopyTo(_source);
        (_sourceLength, _style, _font) = (text.Length, style, Fonts.Current);
        ReadMarkup(text);
        FindWays();
        Shape();
        Arrange();
    }

    /// <summary>For a text of a few words, before there is any.</summary>
    internal void MakeRoom()
    {
        const int letters = 32;
        if (_source.Length >= letters) return;
        (_source, _plain, _marks, _letters) = (new char[letters], new char[letters], new Mark[letters], new Letter[letters]);
        _shaped.EnsureCapacity(letters);
        _sourceLength = -1;
    }

    /// <summary>
    /// Thousands of labels wait in templates and closed screens, so a text has little more room than it needs; a number may grow a few digits longer.
    /// </summary>
    private static int RoomFor(int letters) => Math.Max(16, (letters + 7) / 8 * 8);
}
