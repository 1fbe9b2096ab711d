using Raylib_cs;

namespace Quorvel.Desktop.Tests;

public class KeyNamesTests
{
    /// <summary>Keys are named by their American places; on a French keyboard "a" and "q" have changed theirs.</summary>
    [Fact]
    public void A_key_is_called_by_what_it_writes_and_by_its_place_until_then()
    {
        var names = new KeyNames();
        Assert.Equal(KeyboardKey.A, names.Of(KeyboardKey.A));
        names.Learn(KeyboardKey.Q, 'A');
        Assert.Equal((KeyboardKey.A, KeyboardKey.Null), (names.Of(KeyboardKey.Q), names.Of(KeyboardKey.A)));
        names.Learn(KeyboardKey.A, 'q');
        names.Learn(KeyboardKey.A, 'ф');
        Assert.Equal(KeyboardKey.Q, names.Of(KeyboardKey.A));

        // And back to an American one.
        names.Learn(KeyboardKey.Q, 'q');
        Assert.Equal((KeyboardKey.Q, KeyboardKey.A), (names.Of(KeyboardKey.Q), names.Of(KeyboardKey.A)));
    }
}
