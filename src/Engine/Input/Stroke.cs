namespace Quorvel.Engine;

/// <summary>What a key asks of a text field.</summary>
public enum EditKey { Write, Erase, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut }

/// <summary>One press of a key that writes or edits.</summary>
/// <param name="Key">What it asks.</param>
/// <param name="Selects">The caret takes along what it passes.</param>
/// <param name="ByWord">The caret goes, or erases, as far as the next word.</param>
/// <param name="Letters">What is written. "\b" erases and "\n" is Enter.</param>
public readonly record struct Stroke(EditKey Key, bool Selects = false, bool ByWord = false, string Letters = "");
