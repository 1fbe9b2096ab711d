using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Hands typed letters, the keys that edit and the clipboard to the game's text fields.</summary>
internal sealed class EditKeys
{
    private const int LongestPaste = 1000;

    private static readonly KeyboardKey[] Repeating =
        [KeyboardKey.Backspace, KeyboardKey.Delete, KeyboardKey.Left, KeyboardKey.Right, KeyboardKey.Up, KeyboardKey.Down, KeyboardKey.V];

    private readonly Queue<string> _letters = new();

    private readonly Composition _composition = new();

    private bool _hasCommand, _writes;

    public EditKeys() => TextInput.ToClipboard = Raylib.SetClipboardText;

    /// <summary>Before anybody else hears of the keys: an input method may have had them.</summary>
    /// <param name="pressed">The keys that went down since the last picture, in their order.</param>
    public void Read(List<KeyboardKey> pressed)
    {
        _letters.Clear();
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed()) _letters.Enqueue(char.ConvertFromUtf32(letter));
        // Some systems tell of AltGr, which types letters, as Ctrl with the right Alt.
        _hasCommand = (IsDown(pressed, KeyboardKey.LeftControl, KeyboardKey.RightControl) && !Raylib.IsKeyDown(KeyboardKey.RightAlt))
            || IsDown(pressed, KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        _writes = _letters.Count > 0 || _hasCommand || IsDown(pressed, KeyboardKey.LeftAlt, KeyboardKey.RightAlt);
        if (TextInput.Typing == null) _composition.End();
    }

    /// <summary>Whether an input method keeps the key to itself.</summary>
    public bool IsComposed(KeyboardKey key) => TextInput.Typing != null && _composition.Takes(key, _writes);

    /// <param name="pressed">What is left of them.</param>
    public void Feed(List<KeyboardKey> pressed)
    {
        if (_letters.Count > 0) _composition.Write(_letters.Count);
        // Letters and keys come in two queues. Put back into one, or a letter after a quick Backspace would be what that erases.
        if (TextInput.Typing == null || pressed.Count(IsLetter) != _letters.Count) WriteLetters();
        if (TextInput.Typing == null) return;

        var shift = IsDown(pressed, KeyboardKey.LeftShift, KeyboardKey.RightShift);
        foreach (var key in pressed)
            if (!IsLetter(key) || !_letters.TryDequeue(out var letter)) Feed(key, shift, _hasCommand);
            else Input.FeedText(letter);
        foreach (var key in Repeating)
            if (Raylib.IsKeyPressedRepeat(key) && !IsComposed(key)) Feed(key, shift, _hasCommand);
    }

    private static bool IsLetter(KeyboardKey key) => key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    private void WriteLetters()
    {
        while (_letters.TryDequeue(out var letter)) Input.FeedText(letter);
    }

    private static void Feed(KeyboardKey key, bool shift, bool command)
    {
        if (command) key = KeyNames.Of(key);
        if (key is KeyboardKey.Enter or KeyboardKey.KpEnter) Input.FeedText("\n");
        else if ((key == KeyboardKey.V && command) || (key == KeyboardKey.Insert && shift)) Paste();
        else if (MeaningOf(key, shift, command) is { } meaning) Input.FeedStroke(new Stroke(meaning, Selects: shift, ByWord: command));
    }

    private static EditKey? MeaningOf(KeyboardKey key, bool shift, bool command) => key switch
    {
        KeyboardKey.Backspace => EditKey.Erase,
        KeyboardKey.Delete => shift ? EditKey.Cut : EditKey.Delete,
        KeyboardKey.Left => EditKey.Left,
        KeyboardKey.Right => EditKey.Right,
        KeyboardKey.Up => EditKey.Up,
        KeyboardKey.Down => EditKey.Down,
        KeyboardKey.Home => EditKey.Home,
        KeyboardKey.End => EditKey.End,
        KeyboardKey.A when command => EditKey.SelectAll,
        KeyboardKey.C or KeyboardKey.Insert when command => EditKey.Copy,
        KeyboardKey.X when command => EditKey.Cut,
        _ => null,
    };

    // A pasted line break must not act as Enter.
    private static void Paste() =>
        Input.FeedText(string.Concat((Raylib.GetClipboardText_() ?? "").Take(LongestPaste).Select(letter => char.IsControl(letter) ? ' ' : letter)));

    public static bool IsDown(List<KeyboardKey> pressed, KeyboardKey left, KeyboardKey right) => WasDown(pressed, left) || WasDown(pressed, right);

    // A quick hand has let it go again before the next picture.
    private static bool WasDown(List<KeyboardKey> pressed, KeyboardKey key) => Raylib.IsKeyDown(key) || Raylib.IsKeyReleased(key) || pressed.Contains(key);
}
