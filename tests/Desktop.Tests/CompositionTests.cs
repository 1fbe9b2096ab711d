using Raylib_cs;

namespace Quorvel.Desktop.Tests;

public class CompositionTests
{
    private readonly Composition _composition = new();

    [Fact]
    public void Keys_that_edit_belong_to_the_letters_that_an_input_method_holds_back()
    {
        Assert.False(Takes(KeyboardKey.Enter));
        Type(KeyboardKey.N, KeyboardKey.I);
        Assert.True(Takes(KeyboardKey.Left));
        Assert.True(Takes(KeyboardKey.Backspace));
        Assert.True(Takes(KeyboardKey.Backspace));
        Assert.False(Takes(KeyboardKey.Backspace), "Nothing is held back any more");

        Type(KeyboardKey.N);
        Assert.True(Takes(KeyboardKey.Enter));
        Assert.False(Takes(KeyboardKey.Enter));
    }

    [Fact]
    public void Letters_that_write_at_once_leave_the_keys_to_the_game()
    {
        Assert.False(_composition.Takes(KeyboardKey.A, writes: true));
        Assert.False(_composition.Takes(KeyboardKey.Enter, writes: true));

        Type(KeyboardKey.N);
        _composition.Write(1);
        Assert.False(Takes(KeyboardKey.Escape));
    }

    [Theory]
    [InlineData(KeyboardKey.R, true)]
    [InlineData(KeyboardKey.Space, false)]
    public void A_letter_that_brings_the_syllable_before_it_is_held_back_itself(KeyboardKey last, bool holds)
    {
        Type(KeyboardKey.G, KeyboardKey.K, KeyboardKey.S, last);
        _composition.Write(1);
        Assert.Equal(holds, Takes(KeyboardKey.Backspace));
        Assert.False(Takes(KeyboardKey.Backspace));
    }

    private void Type(params KeyboardKey[] letters) => Assert.DoesNotContain(letters, key => Takes(key));

    private bool Takes(KeyboardKey key) => _composition.Takes(key, writes: false);
}
