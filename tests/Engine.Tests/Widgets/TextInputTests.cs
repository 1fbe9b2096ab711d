/*
 * Checks typing, moving the caret, selecting, the clipboard, clicks and the back key in a text
 * field. The constructor ties a field to a label 200 wide that shows its text and gives it the
 * focus. Press turns a line of key names and words into input and steps the world once, and the
 * tests then compare the field's text, and at times what the label shows of it.
 */
namespace Quorvel.Engine.Tests;

/// <summary>Editing in a field. In the plain font an "a" to "e" of this size is 11.6 wide.</summary>
public class TextInputTests : InterfaceTest
{
    private readonly Label _label;
    private readonly TextInput _field;

    public TextInputTests()
    {
        _label = Put<Label>(0, 0, 200, 100, set: l => (l.Fit, l.FontSize, l.Align, l.Height) = (TextFit.Shrink, 20, TextAlign.Left, 1));
        _field = Put<TextInput>(0, 0, 300, 120, set: f => (f.MostCharacters, f.TypedLabel) = (60, _label));
        _field.Focus();
    }

    /// <summary>
    /// In the last row the text wraps after the "a"s. Up goes from behind the eighth "b" to behind
    /// the eighth "a"; after the x, Down wants the ninth place, stops at the end of the line, and
    /// Left goes one back. The rocket and the accented e each count as one character.
    /// </summary>
    [Theory]
    [InlineData("abc", "Left Left x", "axbc")]
    [InlineData("abc", "Home Left Erase Delete x End Right Delete y", "xbcy")]
    [InlineData("abc", "+Left +Left x", "ax")]
    [InlineData("abc", "+Left +Left Left x SelectAll Right y", "axbcy")]
    [InlineData("abc", "SelectAll \t", "abc")]
    [InlineData("ab cd ef", "^Left ^Left ^+Right x", "ab xef")]
    [InlineData("ab cd  ", "^Erase", "ab ")]
    [InlineData("a\U0001F680e\u0301", "Left Erase x", "axe\u0301")]
    [InlineData("aaaaaaaaaaaa bbbbbbbb", "Up x Down Left y", "aaaaaaaaxaaaa bbbbbbbyb")]
    public void Keys_move_select_and_erase(string before, string keys, string after)
    {
        _field.Text = before;
        Press(keys);
        Assert.Equal((after, after), (_field.Text, _label.Text));
    }

    [Fact]
    public void A_full_field_keeps_its_end_and_only_a_selection_reaches_the_clipboard()
    {
        var copied = new List<string>();
        TextInput.ToClipboard = copied.Add;
        (_field.MostCharacters, _field.Text) = (5, "abcd");
        // Copy and Cut do nothing without a selection. Of 123 only the 1 fits, making "1abcd";
        // then "a" is copied, "ab" is cut, and of 456 two characters fit into "1cd".
        Press("Copy Cut Home 123 +Right Copy +Right Cut 456");
        TextInput.ToClipboard = null;
        Assert.Equal(["a", "ab"], copied);
        Assert.Equal("145cd", _field.Text);
    }

    [Fact]
    public void A_click_sets_the_caret_a_second_takes_the_word_and_a_drag_selects()
    {
        _field.Text = "abcd ee";
        // The label begins at -100, so this is 25 into the line, nearest to the gap behind the
        // second letter.
        Tap(-75, 40);
        Press("a");
        Assert.Equal("abacd ee", _field.Text);
        // Long enough that the next tap does not count as the second click of this one.
        World.Run(1);
        Tap(-75, 40);
        Tap(-75, 40);
        Press("dddd");
        Assert.Equal("dddd ee", _field.Text);
        // Starts 12 into the line, behind the first letter, and ends beyond the last, so
        // everything but one "d" is selected.
        Swipe(new(-88, 40), new(90, 40));
        Press("Delete");
        Assert.Equal("d", _field.Text);
    }

    [Fact]
    public void A_long_line_moves_only_when_the_caret_pushes_it()
    {
        (_label.Fit, _label.MostLines, _field.Text) = (TextFit.Cut, 1, "abcdeabcdeabcdeabcdeabcde");
        Press("Left Left");
        // 17 letters of 11.6 fit into 200. The caret is at 23 of 25, inside the part already
        // shown, so the last 17 stay.
        Assert.Equal("deabcdeabcdeabcde", _label.Text);
        Press("Home");
        Assert.Equal("abcdeabcdeabcdeab", _label.Text);
        Press("End Erase Erase");
        // 23 letters are left and the caret is behind them, so letters 7 to 23 are shown.
        Assert.Equal("bcdeabcdeabcdeabc", _label.Text);
    }

    [Fact]
    public void Enter_goes_on_in_several_lines_and_the_back_key_first_leaves_unsent_words()
    {
        Press("ab\ncd");
        Assert.Equal("ab cd", _field.Text);

        // The first back key only takes the focus away and keeps the words; the next one is heard
        // by others.
        Assert.False(GoesBack(), "Nobody else hears of it, or the page would close");
        Assert.Null(TextInput.Typing);
        Assert.True(GoesBack());

        _field.Focus();
        _field.Text = "";
        Assert.True(GoesBack(), "There is nothing to lose");

        Press("ab");
        // No step follows, so the letter and the back key arrive together, and the letter must not
        // be lost.
        Input.FeedText("c");
        Assert.False(GoesBack());
        Assert.Equal("abc", _field.Text);
    }

    /// <summary>
    /// Assert.Single fails on a second message, so a sample may hold just one mistake.
    /// </summary>
    [Theory]
    [InlineData("""<Panel><ScrollBar Size="9,9" View="@view"/><ScrollView name="view"/></Panel>""", "comes later")]
    [InlineData("""<TextInput Size="99,60" TypedLabel="@typed"><Label name="typed" FontSize="28"/></TextInput>""", "room for one line")]
    [InlineData("""<TextInput Size="99,300" TypedLabel="@typed" Entered="@typed.Active=false"><Label name="typed"/></TextInput>""", "never called")]
    public void The_check_of_the_content_tells_of_a_field_or_a_bar_that_would_not_answer(string xml, string says) =>
        Assert.Contains(says, Assert.Single(TemplateCheck.Of("Sample", xml)).Text);

    private static bool GoesBack()
    {
        Input.FeedKey(GameKey.Back, true);
        World.Step();
        // Read before the key is let go; it is false when the field has taken the key for itself.
        var isHeard = Input.IsPressed(GameKey.Back);
        Input.FeedKey(GameKey.Back, false);
        World.Step();
        return isHeard;
    }

    /// <summary>"+" is Shift and "^" is Ctrl; what names no key is typed.</summary>
    private static void Press(string keys)
    {
        foreach (var key in keys.Split(' '))
        {
            var name = key.TrimStart('+', '^');
            // Names must match exactly, so "a" or "x" is typed. Text that is no key goes in whole,
            // with any sign in front.
            if (Enum.GetNames<EditKey>().Contains(name)) Input.FeedStroke(new Stroke(Enum.Parse<EditKey>(name), key.Contains('+'), key.Contains('^')));
            else Input.FeedText(key);
        }
        // Everything was fed before this one step, so the field has to work through keys and text
        // in the order they came.
        World.Step();
    }
}
