using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Hands typed letters, the keys that edit and the clipboard to the game's text fields.</summary>
internal sealed class EditKeys
{
    private const int LongestPaste = 1000;

    private static readonly KeyboardKey[] Repeating =
        [KeyboardKey.Backspace, KeyboardKey.Delete, KeyboardKey.Left, KeyboardKey.Right, KeyboardKey.Up, KeyboardKey.Down, KeyboardKey.V];

    private readonly Queue<string> _letters = new();

    private readonly KeyNames _names = new();

    public EditKeys() => TextInput.ToClipboard = Raylib.SetClipboardText;

    /// <param name="pressed">The keys that went down since the last picture, in their order.</param>
    public void Feed(List<KeyboardKey> pressed)
    {
        _letters.Clear();
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed()) _letters.Enqueue(char.ConvertFromUtf32(letter));
        // Letters and keys come in two queues. Put back into one, or a letter after a quick Backspace would be what that erases.
        var isPaired = _letters.Count > 0 && pressed.Count(IsLetter) == _letters.Count;
        if (isPaired)
            foreach (var (key, letter) in pressed.Where(IsLetter).Zip(_letters)) _names.Learn(key, letter[0]);
        if (TextInput.Typing == null || !isPaired) WriteLetters();
        if (TextInput.Typing == null) return;

        var shift = IsDown(pressed, KeyboardKey.LeftShift, KeyboardKey.RightShift);
        // Some systems tell of AltGr, which types letters, as Ctrl with the right Alt.
        var command = (IsDown(pressed, KeyboardKey.LeftControl, KeyboardKey.RightControl) && !Raylib.IsKeyDown(KeyboardKey.RightAlt))
            || IsDown(pressed, KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        foreach (var key in pressed)
            if (!IsLetter(key) || !_letters.TryDequeue(out var letter)) Feed(_names.Of(key), shift, command);
            else Input.FeedText(letter);
        foreach (var key in Repeating)
            if (Raylib.IsKeyPressedRepeat(key)) Feed(_names.Of(key), shift, command);
    }

    private static bool IsLetter(KeyboardKey key) => key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    private void WriteLetters()
    {
        while (_letters.TryDequeue(out var letter)) Input.FeedText(letter);
    }

    private static void Feed(KeyboardKey key, bool shift, bool command)
    {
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
