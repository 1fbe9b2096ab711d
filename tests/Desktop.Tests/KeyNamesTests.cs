using Raylib_cs;

namespace Quorvel.Desktop.Tests;

public class KeyNamesTests
{
    [Theory]
    [InlineData(KeyboardKey.Q, 'a', KeyboardKey.A)]
    [InlineData(KeyboardKey.X, 'Q', KeyboardKey.Q)]
    [InlineData(KeyboardKey.V, '.', KeyboardKey.Null)]
    [InlineData(KeyboardKey.A, 'ф', KeyboardKey.A)]
    [InlineData(KeyboardKey.C, 0, KeyboardKey.C)]
    public void A_key_is_called_by_the_Latin_letter_that_it_writes(KeyboardKey place, int written, KeyboardKey name) =>
        Assert.Equal(name, KeyNames.Named(place, (uint)written));
}
