/*
 * Checks how TextLayout reads markup and wraps, shrinks or cuts text, and how DrawList paints the
 * result. Several tests first lay out a known piece to learn its width and derive the box or the
 * expected size from that, so they need no fixed measures of the font. Where the painted glyphs
 * matter, FontWithInk is put into Fonts.Current, which is static and therefore swapped back right
 * after Set.
 */
namespace Quorvel.Engine.Tests.Text;

public sealed class TextLayoutTests
{
    private readonly TextLayout _text = new();

    /// <summary>
    /// Brackets are dropped only where they form a known mark; [1] and an unclosed bracket are text
    /// and stay.
    /// </summary>
    [Theory]
    [InlineData("[FF0000]Red[-] and [b]bold[/b], [u]ruled[/u]", "Red and bold, ruled")]
    [InlineData("[c][00FF0080]x[-][/c]", "x")]
    [InlineData("[1] of [10] is no colour", "[1] of [10] is no colour")]
    [InlineData("open [", "open [")]
    public void Markup_is_not_read_aloud(string source, string read) => Assert.Equal(read, TextLayout.Strip(source));

    /// <summary>
    /// A colour code in a name gets round brackets, so it can no longer be read as markup; [CPU] is
    /// none and stays as typed.
    /// </summary>
    [Theory]
    [InlineData("[CPU] Echo", "[CPU] Echo")]
    [InlineData("Nova [FF0000]", "Nova (FF0000)")]
    public void A_players_name_paints_nothing(string typed, string shown) => Assert.Equal(shown, TextLayout.Bare(typed));

    /// <summary>
    /// Colour from markup and from the tint end alike in DB9BE9. Large letters are lifted less:
    /// FF0000 becomes FF9595 at size 28 but FF5555 at 100. The light FFE08A and the very dark
    /// 0A1030 pass unchanged.
    /// </summary>
    [Theory]
    [InlineData("[AE1ECD]x", "FFFFFF", 28, 0xDB9BE9)]
    [InlineData("x", "AE1ECD", 28, 0xDB9BE9)]
    [InlineData("[FF0000]x", "FFFFFF", 28, 0xFF9595)]
    [InlineData("[FF0000]x", "FFFFFF", 100, 0xFF5555)]
    [InlineData("[FFE08A]x", "FFFFFF", 28, 0xFFE08A)]
    [InlineData("x", "0A1030", 28, 0x0A1030)]
    public void A_dark_word_is_drawn_lighter_in_its_own_hue(string written, string tint, float size, uint seen)
    {
        var (list, font) = (new DrawList(), Fonts.Current);
        Fonts.Current = new FontWithInk();
        _text.Set(written, new TextStyle { FontSize = size });
        Fonts.Current = font;

        list.Text(_text, new Placement(default, 0, Vector2.One / View.CanvasPerUnit), Colour.Parse(tint));

        // The vertex holds red in its lowest byte; turned round it reads RRGGBBAA, and the shift
        // drops the alpha.
        Assert.Equal($"{seen:X6}", $"{System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(list.Vertices[^1].Colour) >> 8:X6}");
    }

    [Fact]
    public void A_long_text_wraps_between_words()
    {
        _text.Set("shoot them all down", new TextStyle { FontSize = 10, Box = new(60, 0), Fit = TextFit.Wrap });

        Assert.Equal(2, _text.LineCount);
        Assert.InRange(_text.Size.X, 30, 60);
    }

    /// <summary>Hebrew letters, as Arabic ones look different beside each other. The last text takes two lines.</summary>
    [Theory]
    [InlineData("אבג דהו", "והד גבא")]
    [InlineData("אב, Nova 12 גד 21:30!", "!21:30 דג Nova 12 ,בא")]
    [InlineData("Nova: אב (3) גד!", "Nova: דג (3) בא!")]
    [InlineData("Nova 12, ok", "Nova 12, ok")]
    [InlineData("אבגדה וזחטיכל מנסעפצ קרשת", "צפעסנמ לכיטחזו הדגבא|תשרק")]
    public void Words_that_run_to_the_left_are_read_from_there(string written, string seen)
    {
        var (list, font) = (new DrawList(), Fonts.Current);
        list.Clear();
        Fonts.Current = new FontWithInk();
        // At size 10 a block is 10 wide, so 215 holds 21 letters; the last text has 25 and must
        // wrap before its fourth word.
        _text.Set(written, new TextStyle { FontSize = 10, Box = new(215, 0), Fit = TextFit.Wrap, IsPlain = true });
        Fonts.Current = font;

        list.Text(_text, new Placement(default, 0, Vector2.One / View.CanvasPerUnit), Colour.White);

        // Each glyph gives four vertices, of which the first will do. Equal Y means the same line,
        // and the highest line comes first.
        var lines = list.Vertices.ToArray().Chunk(4).Select(corners => corners[0]).GroupBy(corner => corner.Place.Y).OrderByDescending(line => line.Key);
        Assert.Equal(seen, string.Join('|', lines.Select(Read)));

        // FontWithInk puts the code of the letter into Uv.X, so sorting by X and casting back
        // gives the text as the eye meets it from left to right.
        static string Read(IEnumerable<DrawVertex> line) => string.Concat(line.OrderBy(corner => corner.Place.X).Select(corner => (char)corner.Uv.X)).Trim();
    }

    [Fact]
    public void Lines_in_the_middle_are_about_equally_long()
    {
        _text.Set("A friendly duel costs no gold and changes no", new TextStyle { FontSize = 20, Fit = TextFit.Grow });
        var width = _text.Size.X;

        // The box has room for all but the last word. Filling the first line would give nearly the
        // full width; 0.5 to 0.7 of it shows that the words were shared out over both lines.
        _text.Set("A friendly duel costs no gold and changes no rating.", new TextStyle { FontSize = 20, Box = new(width + 1, 0), Fit = TextFit.Wrap });

        Assert.Equal(2, _text.LineCount);
        Assert.InRange(_text.Size.X, width * 0.5f, width * 0.7f);
    }

    [Theory]
    [InlineData("Unterwasserstation", 200)]
    [InlineData("ランキング", 120)]
    public void A_long_word_gets_smaller_instead_of_breaking(string word, int room)
    {
        // A height of 80 would take two lines of size 30, yet the word must stay on one and the
        // size give way.
        _text.Set(word, new TextStyle { FontSize = 30, Box = new(room, 80), Fit = TextFit.Shrink });

        Assert.Equal(1, _text.LineCount);
        Assert.InRange(_text.FontSize, 12, 25);
    }

    [Fact]
    public void What_does_not_fit_ends_in_dots()
    {
        _text.Set("The captain of the seventh fleet", new TextStyle { FontSize = 20, Box = new(150, 24), Fit = TextFit.Cut });

        Assert.True(_text.IsCut);
        // The long word is cut within: dropping it whole would leave "A...", far short of 130.
        _text.Set("A commanderinchief", new TextStyle { FontSize = 20, Box = new(150, 24), Fit = TextFit.Cut, MostLines = 1 });
        Assert.InRange(_text.Size.X, 130, 150);
        Assert.Equal(1, _text.LineCount);
        Assert.InRange(_text.Size.X, 60, 150);
    }

    [Fact]
    public void The_dots_of_a_cut_text_follow_no_full_stop()
    {
        var room = WidthOf("Well flown....");

        // Four dots would fit with 1 to spare, so it is the rule and not the room that leaves
        // three: the full stop goes before the dots come.
        _text.Set("Well flown. Here is your prize", new TextStyle { FontSize = 20, Box = new(room + 1, 24), Fit = TextFit.Cut, MostLines = 1 });

        Assert.Equal(WidthOf("Well flown..."), _text.Size.X, 0.1f);

        static float WidthOf(string text)
        {
            var layout = new TextLayout();
            layout.Set(text, new TextStyle { FontSize = 20 });
            return layout.Size.X;
        }
    }

    [Fact]
    public void Text_without_spaces_breaks_but_never_before_a_full_stop()
    {
        // Four letters of 10 fit into 40, which would put the full stop first on the second line.
        // It takes the letter before it along, leaving lines of 30 and 20.
        _text.Set("敵を倒せ。", new TextStyle { FontSize = 10, Box = new(40, 0), Fit = TextFit.Wrap });

        Assert.Equal(2, _text.LineCount);
        Assert.Equal(30, _text.Size.X, 3);
    }

    [Fact]
    public void Korean_breaks_between_words()
    {
        _text.Set("상자를", new TextStyle { FontSize = 20, Fit = TextFit.Grow });
        var word = _text.Size.X;

        // There is room for one letter more, but not for the whole word.
        _text.Set("상자를 열어요", new TextStyle { FontSize = 20, Box = new(word * 1.6f, 0), Fit = TextFit.Wrap });

        Assert.Equal(2, _text.LineCount);
        // The space at the break does not count towards the width.
        Assert.Equal(word, _text.Size.X, 1f);
    }

    [Theory]
    [InlineData("まだ誰も話していません。最初のひと言を！", "まだ誰も話していません。", 1.2f)] // not in the midst of a word
    [InlineData("攻撃ブースター：威力が増える。", "攻撃ブースター：", 1.3f)]
    [InlineData("Drohnen 2-mal", "Drohnen ", 1.3f)]
    [InlineData("Destroy 10 bosses (0/1)", "Destroy 10 bosses ", 1.24f)]
    [InlineData("รายการ\u200Bอยาก", "รายการ", 1.2f)]
    [InlineData("An item every 60 s", "An item every ", 1.27f)]
    public void A_line_ends_where_a_phrase_does(string text, string firstLine, float room)
    {
        // The box is made wider than this first phrase by the factor room, so a line that took
        // whatever fits could run on into the next phrase. "60 s", for one, must stay together.
        _text.Set(firstLine.TrimEnd(), new TextStyle { FontSize = 20, Fit = TextFit.Grow });
        var first = _text.Size.X;

        // Text read for markup and plain text must break at the same place.
        foreach (var isPlain in (bool[])[false, true])
        {
            _text.Set(text, new TextStyle { FontSize = 20, Box = new(first * room, 0), Fit = TextFit.Wrap, Align = TextAlign.Left, IsPlain = isPlain });

            Assert.Equal(2, _text.LineCount);
            Assert.Equal(first, _text.Size.X, 1f);
        }
    }

    [Fact]
    public void Thai_breaks_between_syllables()
    {
        _text.Set("ชนะครั้งแรก", new TextStyle { FontSize = 20, Fit = TextFit.Grow });
        var whole = _text.Size.X;
        _text.Set("แรก", new TextStyle { FontSize = 20, Fit = TextFit.Grow });
        var last = _text.Size.X;

        // There is room for one letter more, but not for the whole syllable.
        _text.Set("ชนะครั้งแรก", new TextStyle { FontSize = 20, Box = new(whole - last / 3, 0), Fit = TextFit.Wrap });

        Assert.Equal(2, _text.LineCount);
        // What remains without the last syllable is the wider of the two lines.
        Assert.Equal(whole - last, _text.Size.X, 1f);
    }

    [Fact]
    public void A_number_that_changes_in_every_step_makes_no_garbage()
    {
        var style = new TextStyle { FontSize = 30, Box = new(100, 40), Fit = TextFit.Shrink };
        // Twelve places hold any int, the longest being -2147483648 with eleven.
        Span<char> digits = stackalloc char[12];
        // A warm-up: what is made or grown on first use must be there before the bytes are
        // counted.
        Count(digits, style, 0, 50);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Count(digits, style, 1000, 1100);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void Count(Span<char> digits, TextStyle style, int from, int to)
    {
        for (var number = from; number < to; number++)
        {
            Assert.True(number.TryFormat(digits, out var length));
            // Handed over as a span, since a string for each number would itself be garbage.
            _text.Set(digits[..length], style);
        }
    }

    /// <summary>
    /// Gives each char one square block, so that painted text can be read back from its vertices.
    /// Tests that only measure leave the current font in place.
    /// </summary>
    private sealed class FontWithInk : IFont
    {
        private static readonly TexturePage Page = new("letters", 8, 8);

        // Each can be told by its place on the page.
        private static readonly Glyph[] Blocks =
            [.. Enumerable.Range(0, 'ת' + 1).Select(letter => new Glyph { Page = Page, Max = Vector2.One, UvStart = new(letter, 0) })];

        public float Ascent => 1;

        public float Descent => 0;

        public void Shape(ReadOnlySpan<char> text, List<ShapedGlyph> into)
        {
            // Blocks ends at ת, so a text with a higher char would fall outside the array.
            for (var i = 0; i < text.Length; i++) into.Add(new ShapedGlyph(Blocks[text[i]], 1, default, i));
        }
    }
}
