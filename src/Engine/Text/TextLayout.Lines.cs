/*
 * Turns the plain text and its marks into placed letters. Shape asks the font for glyphs once per
 * text, with advances as shares of the font size, so Arrange can call Break again for other sizes
 * and widths without shaping anew. Break fills _letters from the left and keeps the line number in
 * Place.Y; the fitting and balancing steps work on that form. Align comes last, since it replaces
 * line numbers with real heights around the middle of the box.
 */
using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class TextLayout
{
    private const float SmallestShare = 0.35f;
    private const string Ellipsis = "...";

    // Characters that may not begin a line in scripts without spaces.
    private const string NeverFirst = "、。，．！？」』）】〉》：；ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ%”…!?.,:;)";
    private const string NeverLast = "「『（【〈《“(";

    /// <summary>
    /// While set, Break counts a break inside an unbreakable stretch as a failure, and
    /// MayBreakBefore asks EndsPhrase as well.
    /// </summary>
    private bool _keepsPhrases;
    private float _width;

    private void Shape()
    {
        _shaped.Clear();
        for (var start = 0; start <= _plainLength;)
        {
            var end = Array.IndexOf(_plain, '\n', start, _plainLength - start);
            if (end < 0) end = _plainLength;
            var first = _shaped.Count;
            _font!.Shape(_plain.AsSpan(start, end - start), _shaped);
            // Indices come back counted from the start of the piece that was shaped: in "ab\ncd"
            // the second line's 0 and 1 become 3 and 4.
            for (var i = first; i < _shaped.Count; i++) _shaped[i] = _shaped[i] with { Character = _shaped[i].Character + start };
            // Stands for the line break, without a glyph. Break steps over it, so it never reaches
            // _letters.
            if (end < _plainLength) _shaped.Add(new ShapedGlyph(null!, 0, default, end));
            start = end + 1;
        }
        Underline = _hasUnderline ? GlyphOf('_') : null;
    }

    private Glyph GlyphOf(char letter)
    {
        var line = new List<ShapedGlyph>();
        _font!.Shape([letter], line);
        return line[0].Glyph;
    }

    private void Arrange()
    {
        FontSize = _style.FontSize;
        (IsCut, _keepsPhrases) = (false, false);
        _width = _style.Fit == TextFit.Grow || _style.Box.X <= 0 ? float.MaxValue : _style.Box.X;
        var fits = Break(FontSize);
        if (!fits && _style.Fit == TextFit.Shrink) ShrinkToFit();
        if (!fits && _style.Fit == TextFit.Cut) CutToFit();
        // A cut text keeps its lines as they are: another Break would bring back the letters and
        // drop the dots.
        if (LineCount > 1 && !IsCut)
        {
            KeepPhrases();
            if (_style.Align == TextAlign.Centre && !_style.IsPlain && _width < float.MaxValue) Balance();
        }
        Align();
    }

    /// <summary>Lines in the middle are about equally long: none of them is left with a single word.</summary>
    private void Balance()
    {
        // Searches for the narrowest width that still gives as many lines. With 400 and two lines
        // it lies between 200 and 400, and six halvings bring it within about 3. The last Break
        // runs at high because the last width tried may have failed.
        var (lines, low, high) = (LineCount, _width / LineCount, _width);
        for (var i = 0; i < 6; i++)
        {
            _width = (low + high) / 2;
            if (Break(FontSize) && LineCount == lines) high = _width;
            else low = _width;
        }
        _width = high;
        _ = Break(FontSize);
    }

    /// <summary>Japanese may break anywhere, but reads better where a phrase ends; never at the price of another line.</summary>
    private void KeepPhrases()
    {
        if (!_plain.AsSpan(0, _plainLength).ContainsAnyInRange('ぁ', 'ゖ')) return;

        var lines = LineCount;
        _keepsPhrases = true;
        // Break reads the field while it is still true; only then does the outcome replace it.
        // After a failure the letters stand in the rejected lines, hence the second Break.
        _keepsPhrases = Break(FontSize) && LineCount == lines;
        if (!_keepsPhrases) _ = Break(FontSize);
    }

    private void ShrinkToFit()
    {
        // From a size of 28 the search runs between 9.8 and 28, in six halvings down to a step of
        // about 0.3. low is the largest size that fitted, or the untested smallest one, so the
        // last Break both sets the letters and decides IsCut.
        var (low, high) = (_style.FontSize * SmallestShare, _style.FontSize);
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            if (Break(middle)) low = middle;
            else high = middle;
        }
        FontSize = low;
        IsCut = !Break(low);
    }

    private float LineHeight(float size) => (_font!.Ascent + _font.Descent) * size * _style.LineSpacing;

    /// <summary>Sets the letters in lines from the left, and tells whether the box holds them.</summary>
    private bool Break(float size)
    {
        // Leaves room for the three dots, which CutToFit appends without checking the length.
        if (_letters.Length < _shaped.Count + Ellipsis.Length) _letters = new Letter[RoomFor(_shaped.Count + Ellipsis.Length)];
        _letterCount = 0;
        var (line, x, wordStart, breakable, tooWide) = (0, 0f, 0, false, false);
        for (var i = 0; i < _shaped.Count; i++)
        {
            var shaped = _shaped[i];
            var letter = _plain[shaped.Character];
            if (letter == '\n')
            {
                (line, x, wordStart, breakable) = (line + 1, 0, _letterCount, false);
                continue;
            }
            var advance = shaped.Advance * size + _style.LetterSpacing;
            // wordStart counts in _letters, i in _shaped, which also holds line breaks. A break at
            // the very start of a line would gain nothing, so x must be above 0.
            if (MayBreakBefore(i)) (wordStart, breakable) = (_letterCount, x > 0);
            if (x + shaped.Advance * size > _width + 0.01f && letter != ' ' && x > 0)
            {
                // A word longer than the line is broken where it must.
                // A single line that is cut shows as much as it can.
                var from = breakable && !(_style.Fit == TextFit.Cut && _style.MostLines == 1) ? wordStart : _letterCount;
                // A torn word makes the size a bad fit, so that ShrinkToFit goes smaller. Other
                // letters, such as kanji, may be parted here without that, unless phrases are
                // kept.
                tooWide |= !breakable && (_keepsPhrases || letter < '\u0E00' || IsKorean(letter) || IsKatakana(letter));
                line++;
                // The word moves down whole: begun at 60 and now at 95, its letters shift left by
                // 60 and the next one goes to 35.
                var back = from < _letterCount ? _letters[from].Place.X : x;
                for (var j = from; j < _letterCount; j++) _letters[j].Place = new Vector2(_letters[j].Place.X - back, line);
                (x, breakable) = (x - back, false);
            }
            _letters[_letterCount++] = new Letter
            {
                Glyph = shaped.Glyph, Place = new Vector2(x, line), Advance = advance, Mark = _marks[shaped.Character], Character = letter,
                Index = shaped.Character
            };
            x += advance;
        }
        // An empty text counts as one line, and a '\n' at the end adds an empty one.
        LineCount = line + 1;
        return !tooWide && Holds(size);
    }

    private bool Holds(float size)
    {
        if (_style.MostLines > 0 && LineCount > _style.MostLines) return false;
        // Lines may stick out by a quarter of one: at a line height of 40, a box of 110 holds
        // three lines, one of 100 only two. CutToFit counts its room with the same quarter.
        return _style.Fit is TextFit.Grow or TextFit.Wrap || _style.Box.Y <= 0 || LineCount == 1 && _style.Box.X <= 0
            || LineCount * LineHeight(size) <= _style.Box.Y + LineHeight(size) * 0.25f;
    }

    private bool MayBreakBefore(int index)
    {
        // An accent belongs to the letter below it.
        if (index == 0 || _shaped[index].Character == _shaped[index - 1].Character) return false;
        var (letter, before) = (_plain[_shaped[index].Character], _plain[_shaped[index - 1].Character]);
        // Comes before the rules that allow breaks: "3-4" and "60 s" stay together, while "60
        // seconds" may part at the blank.
        if (index > 1 && char.IsAsciiDigit(_plain[_shaped[index - 2].Character]) && (before is '-' or '/' || before == ' ' && IsAlone(index))) return false;
        if (before is ' ' or '-' or '/' && letter != ' ') return true;
        if (_marks[_shaped[index].Character].BeginsWord || !_knowsWords && BeginsThaiSyllable(letter, before)) return true;
        if (IsKorean(letter) || IsKorean(before) || IsNearEndOfKatakana(index)) return false;
        return (letter >= '\u2E80' || before >= '\u2E80') && letter != ' ' && !char.IsLowSurrogate(letter) && !NeverFirst.Contains(letter)
            && !NeverLast.Contains(before)
            && (!_keepsPhrases || EndsPhrase(before, letter));
    }

    /// <summary>A single letter, as the "s" of "60 s", which stays beside its number.</summary>
    private bool IsAlone(int index) =>
        char.IsLetter(_plain[_shaped[index].Character]) && (index + 1 == _shaped.Count || _plain[_shaped[index + 1].Character] is ' ' or '.' or ',' or '\n');

    /// <summary>After a stop, before a bracket, and where particles and endings, written in hiragana, give way to the next word.</summary>
    private static bool EndsPhrase(char before, char letter) =>
        "、。！？：」』）…".Contains(before) || "「『（".Contains(letter) || IsHiragana(before) && !IsHiragana(letter) && before is not ('お' or 'ご');

    private static bool IsHiragana(char letter) => letter is >= 'ぁ' and <= 'ゖ';

    private static bool IsKatakana(char letter) => letter is >= 'ァ' and <= 'ヺ' or 'ー';

    /// <summary>A word in katakana stays whole, but for a long one: that is mostly two words, and has its seam far from both ends.</summary>
    private bool IsNearEndOfKatakana(int index)
    {
        const int shortestPart = 4;
        if (!IsKatakanaAt(index - 1) || !IsKatakanaAt(index)) return false;
        // Asks for four katakana on each side of the break: a run of eight has one such place, in
        // its middle, and a run of seven has none.
        for (var i = index - shortestPart; i < index + shortestPart; i++)
            if (!IsKatakanaAt(i)) return true;
        return false;
    }

    private bool IsKatakanaAt(int index) => index >= 0 && index < _shaped.Count && IsKatakana(_plain[_shaped[index].Character]);

    /// <summary>Korean has spaces: its words stay whole.</summary>
    private static bool IsKorean(char letter) => letter is >= '가' and <= '힣';

    /// <summary>
    /// Thai has no spaces between its words: a line of a text without word marks breaks where a syllable begins for certain, before เ แ โ ใ ไ and after ะ and
    /// ำ.
    /// </summary>
    private static bool BeginsThaiSyllable(char letter, char before) =>
        letter is >= 'เ' and <= 'ไ' && before is >= 'ก' and < '๐' and not (>= 'เ' and <= 'ไ') || letter is >= 'ก' and <= 'ฮ' && before is 'ะ' or 'ำ';

    private void CutToFit()
    {
        // At least one line is left, even in a box lower than that.
        var room = _style.Box.Y > 0 ? Math.Max(1, (int)((_style.Box.Y + LineHeight(FontSize) * 0.25f) / LineHeight(FontSize))) : int.MaxValue;
        if (_style.MostLines > 0) room = Math.Min(room, _style.MostLines);
        if (LineCount <= room) return;
        var dots = new List<ShapedGlyph>();
        _font!.Shape(Ellipsis, dots);
        var dotsWidth = 0f;
        foreach (var dot in dots) dotsWidth += dot.Advance * FontSize;
        while (_letterCount > 0 && Last.Place.Y >= room) _letterCount--;
        while (_letterCount > 0 && (Last.Character is ' ' or '.' or ',' || Last.Place.X + Last.Advance + dotsWidth > _style.Box.X)) _letterCount--;
        var x = _letterCount > 0 ? Last.Place.X + Last.Advance : 0;
        var mark = _letterCount > 0 ? Last.Mark : default;
        foreach (var dot in dots)
        {
            _letters[_letterCount++] = new Letter
            {
                Glyph = dot.Glyph, Place = new Vector2(x, room - 1), Advance = dot.Advance * FontSize, Mark = mark, Character = '.'
            };
            x += dot.Advance * FontSize;
        }
        (LineCount, IsCut) = (room, true);
    }

    private ref Letter Last => ref _letters[_letterCount - 1];

    /// <summary>Moves the lines to their places around the middle of the box.</summary>
    private void Align()
    {
        var height = LineHeight(FontSize);
        var widest = 0f;
        for (var start = 0; start < _letterCount;)
        {
            var end = start;
            while (end < _letterCount && _letters[end].Place.Y == _letters[start].Place.Y) end++;
            widest = MathF.Max(widest, WidthOfLine(start, end));
            start = end;
        }
        Size = new Vector2(widest, LineCount * height);
        var box = new Vector2(_style.Fit == TextFit.Grow || _style.Box.X <= 0 ? widest : _style.Box.X, _style.Box.Y <= 0 ? Size.Y : _style.Box.Y);
        // Heights grow upwards. In a box of 100, a text of 40 has its top at 50 for Height 1 and
        // at -10 for Height 0, which puts its bottom on the box's edge at -50.
        var top = box.Y * -0.5f + Size.Y + (box.Y - Size.Y) * _style.Height;
        var baseline = (height - (_font!.Ascent + _font.Descent) * FontSize) / 2 + _font.Ascent * FontSize;
        // Each line is found by its number before its places are overwritten. Turn follows, as it
        // starts from the finished place of the first letter.
        for (var start = 0; start < _letterCount;)
        {
            var end = start;
            while (end < _letterCount && _letters[end].Place.Y == _letters[start].Place.Y) end++;
            var spare = box.X - WidthOfLine(start, end);
            var left = -box.X / 2 + (_style.Align == TextAlign.Left ? 0 : _style.Align == TextAlign.Right ? spare : spare / 2);
            for (var i = start; i < end; i++) _letters[i].Place = new Vector2(left + _letters[i].Place.X, top - _letters[i].Place.Y * height - baseline);
            if (_hasLeftward) Turn(start, end);
            start = end;
        }
    }

    /// <summary>
    /// Blanks at the end and the spacing after the last letter do not count: two letters of 10 with
    /// a spacing of 2 are 22 wide. Needs letters that still stand from left to right, so it comes
    /// before Turn.
    /// </summary>
    private float WidthOfLine(int start, int end)
    {
        while (end > start && _letters[end - 1].Character == ' ') end--;
        return end == start ? 0 : _letters[end - 1].Place.X + _letters[end - 1].Advance - _style.LetterSpacing;
    }
}
