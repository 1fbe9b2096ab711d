using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>
/// Letters that an input method holds back until they make a word, as for Chinese. The window hears of its keys all the same: Enter would send half a line, and
/// Backspace take a word that already stands there.
/// </summary>
public sealed class Composition
{
    private int _letters;
    private bool _endsWithLetter;

    /// <summary>Whether the key is meant for the letters that are held back, and for nobody else.</summary>
    /// <param name="key">It went down, or is repeated.</param>
    /// <param name="writes">Letters came with it, or a command: then nothing is held back.</param>
    public bool Takes(KeyboardKey key, bool writes)
    {
        _endsWithLetter = key is >= KeyboardKey.A and <= KeyboardKey.Z;
        if (key is > KeyboardKey.Space and <= KeyboardKey.Grave)
        {
            if (!writes) _letters++;
            return false;
        }
        if (_letters == 0 || !Edits(key)) return false;
        _letters = key switch { KeyboardKey.Backspace => _letters - 1, KeyboardKey.Enter or KeyboardKey.KpEnter or KeyboardKey.Escape => 0, _ => _letters };
        return true;
    }

    /// <summary>So many letters have come. In Korean the first one of a syllable brings the syllable before it, and is held back itself.</summary>
    public void Write(int count) => _letters = _endsWithLetter && _letters > count ? 1 : 0;

    public void End() => _letters = 0;

    private static bool Edits(KeyboardKey key) =>
        key is KeyboardKey.Escape or KeyboardKey.Enter or KeyboardKey.KpEnter or KeyboardKey.Backspace or KeyboardKey.Delete or KeyboardKey.Left
            or KeyboardKey.Right or KeyboardKey.Up or KeyboardKey.Down or KeyboardKey.Home or KeyboardKey.End;
}
