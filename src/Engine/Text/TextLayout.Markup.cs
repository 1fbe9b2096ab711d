/*
 * Splits marked-up text into the bare characters in _plain and, at the same index, a Mark for each
 * in _marks. ReadMarkup carries one running mark along; TagLength finds where a tag could end, and
 * ReadTag changes the mark or refuses, in which case the bracket stays as text. Set runs this
 * before the other steps, because they read what it leaves.
 */
using System.Globalization;

namespace Quorvel.Engine;

public sealed partial class TextLayout
{
    /// <summary>Nothing to see: where scripts without spaces begin a new word.</summary>
    public const char WordMark = '\u200B';

    private bool _knowsWords, _hasUnderline;

    /// <summary>The text as it reads, without markup.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('[')) return text;
        var layout = new TextLayout();
        layout.ReadMarkup(text);
        return new string(layout._plain, 0, layout._plainLength);
    }

    /// <summary>For somebody's words inside a text with markup: brackets that would paint the line become round ones.</summary>
    public static string Bare(string? text) => text is null ? "" : Strip(text) == text ? text : text.Replace('[', '(').Replace(']', ')');

    private void ReadMarkup(ReadOnlySpan<char> text)
    {
        _colours.Clear();
        _plainLength = 0;
        // Markup only ever takes characters away, so the length of the source is enough.
        if (_plain.Length < text.Length) (_plain, _marks) = (new char[RoomFor(text.Length)], new Mark[RoomFor(text.Length)]);
        var mark = new Mark(0, false, false, _style.Bold, _style.Italic);
        (_knowsWords, _hasUnderline) = (text.Contains(WordMark), false);
        for (var i = 0; i < text.Length; i++)
        {
            if (!_style.IsPlain && text[i] == '[' && TagLength(text[i..]) is var length and > 0 && ReadTag(text.Slice(i + 1, length - 2), ref mark))
            {
                i += length - 1;
                continue;
            }
            if (text[i] == '\r' || _knowsWords && text[i] == WordMark) continue;
            // The letter directly after a word mark carries it on, as the mark itself is dropped.
            _marks[_plainLength] = _knowsWords && i > 0 && text[i - 1] == WordMark ? mark with { BeginsWord = true } : mark;
            _plain[_plainLength++] = text[i];
        }
    }

    /// <summary>
    /// Looks no further than ten characters, enough for eight hex digits and two brackets. "[b]x"
    /// gives 3; "[]" and a bracket without an end give 0.
    /// </summary>
    private static int TagLength(ReadOnlySpan<char> text)
    {
        var end = text[..Math.Min(text.Length, 10)].IndexOf(']');
        return end < 2 ? 0 : end + 1;
    }

    private bool ReadTag(ReadOnlySpan<char> tag, ref Mark mark)
    {
        switch (tag)
        {
            case "b": mark = mark with { Bold = true }; return true;
            // Goes back to what the style asks for, which may be bold.
            case "/b": mark = mark with { Bold = _style.Bold }; return true;
            case "i": mark = mark with { Italic = true }; return true;
            case "/i": mark = mark with { Italic = _style.Italic }; return true;
            case "u": mark = mark with { Underlined = _hasUnderline = true }; return true;
            case "/u": mark = mark with { Underlined = false }; return true;
            case "c": mark = mark with { IsExact = true }; return true;
            case "/c": mark = mark with { IsExact = false }; return true;
            case "-":
                // _colours holds the marks from before each open colour. Only the colour comes
                // back: after "[FF0000][b]a[-]" the text is still bold.
                var before = _colours.Count > 0 ? _colours[^1] : default;
                if (_colours.Count > 0) _colours.RemoveAt(_colours.Count - 1);
                mark = mark with { Colour = before.Colour, HasColour = before.HasColour };
                return true;
        }
        if (tag.Length is not (6 or 8) || !uint.TryParse(tag, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value)) return false;
        _colours.Add(mark);
        // FF8000 becomes FF8000FF, opaque, and then 0xFF0080FF once its bytes are reversed, with
        // red lowest.
        if (tag.Length == 6) value = value << 8 | 0xFF;
        mark = mark with { Colour = System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(value), HasColour = true };
        return true;
    }
}
