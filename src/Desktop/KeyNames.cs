using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>The window library tells where a key lies on an American keyboard, not what it is called on the player's. What it has written says that.</summary>
public sealed class KeyNames
{
    private readonly Dictionary<KeyboardKey, KeyboardKey> _known = [];

    public void Learn(KeyboardKey place, char written)
    {
        // Keyboards of other scripts have Latin letters too, in the American places.
        if (!char.IsAsciiLetter(written)) return;
        var name = (KeyboardKey)char.ToUpperInvariant(written);
        // The player has turned to another keyboard.
        if (_known.Any(pair => pair.Key == place != (pair.Value == name))) _known.Clear();
        _known[place] = name;
    }

    /// <summary>A key that has written nothing yet goes by its place, unless another bears that name.</summary>
    public KeyboardKey Of(KeyboardKey place) => _known.TryGetValue(place, out var name) ? name : _known.ContainsValue(place) ? KeyboardKey.Null : place;
}
