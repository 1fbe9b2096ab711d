using System.Globalization;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>
/// A field to type into. A tap gives it the keys, a tap elsewhere takes them away, and so does Enter in a single line. Several lines, of which the label tells,
/// go on after it.
/// </summary>
public sealed partial class TextInput : Picture, IChecksSettings
{
    private const char Erase = '\b';
    private const char Enter = '\n';
    private const double SecondsOfDoubleClick = 0.4;

    /// <summary>Shows what was typed.</summary>
    public Label? TypedLabel;

    /// <summary>Seen while nothing is typed.</summary>
    public SceneObject? Hint;

    /// <summary>Characters that fit; 0 is no limit.</summary>
    public int MostCharacters = 32;

    public InputKind Accepts;

    public EventCalls Changed = new();

    /// <summary>Enter was pressed in a single line, or the field was left with a changed text.</summary>
    public EventCalls Submitted = new();

    /// <summary>Enter was pressed. A field that somebody listens to here keeps the keys, for the next line.</summary>
    public EventCalls Entered = new();

    private string _text = "";
    private string _submitted = "";

    // The selection reaches from the anchor to the caret.
    private int _caret, _anchor;
    private (double Time, int Index) _lastPress = (double.NegativeInfinity, 0);

    // The player has written something that nobody has taken yet.
    private bool _holdsWords;

    /// <summary>The field that gets the keys.</summary>
    public static TextInput? Typing { get; private set; }

    /// <summary>Takes what the player copies or cuts. The window brings it.</summary>
    public static Action<string>? ToClipboard { get; set; }

    /// <summary>Setting another text puts the caret at its end.</summary>
    [Setting]
    public string Text
    {
        get => _text;
        set
        {
            value = Fit(value, _text.Length);
            _holdsWords = false;
            if (_text == value) return;
            Change(value, value.Length);
            ShowText();
        }
    }

    protected internal override bool TakesTouches => true;

    private bool HasLines => TypedLabel is { MostLines: not 1 };

    private (int Start, int End) Selection => (Math.Min(_anchor, _caret), Math.Max(_anchor, _caret));

    public void Focus()
    {
        if (Typing == this) return;
        Typing?.Leave();
        Typing = this;
        _submitted = _text;
    }

    public void Leave()
    {
        if (Typing != this) return;
        Typing = null;
        ShowText();
        if (_submitted != _text) Submitted.Invoke();
    }

    IEnumerable<string> IChecksSettings.Mistakes()
    {
        if (HasLines && !Entered.Empty) yield return "Entered is never called: in several lines Enter writes on";
        if (HasLines && Size.Y > 0 && Size.Y < 3 * TypedLabel!.FontSize)
            yield return "it has room for one line, but its label takes several: Enter would write a blank";
    }

    /// <summary>The back key first takes the keys from a field with unsent words: only the next one closes the screen, and loses them.</summary>
    internal static void HearBack()
    {
        if (Typing is not { _holdsWords: true, _text.Length: > 0 } field || !Input.Take(GameKey.Back)) return;
        // What a quick hand has typed just before is still to come.
        field.HearStrokes();
        field.Leave();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        MoveCaret(_text.Length);
        ShowText();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (Typing == this) Typing = null;
    }

    protected internal override void OnPress(Vector2 place)
    {
        Focus();
        var index = IndexAt(place);
        MoveCaret(index);
        if (_lastPress.Index == index && Time.RealNow - _lastPress.Time < SecondsOfDoubleClick) SelectWord();
        _lastPress = (Time.RealNow, index);
    }

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        // A hand that trembles in a double click keeps its word.
        if (IndexAt(place) is var index && (index != _lastPress.Index || _anchor == index)) MoveCaret(index, selects: true);
    }

    protected internal override bool Claims(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    protected override void OnUpdate()
    {
        if (Typing != this) return;
        HearStrokes();
        ShowText();
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase == TouchPhase.Began && !IsUnder(Input.Touches[i].World)) Leave();
    }

    private void HearStrokes()
    {
        for (var i = 0; i < Input.Strokes.Count && Typing == this; i++) Obey(Input.Strokes[i]);
    }

    private void Obey(Stroke stroke)
    {
        var (start, end) = Selection;
        var dropsSelection = start < end && !stroke.Selects && !stroke.ByWord;
        switch (stroke.Key)
        {
            case EditKey.Write: Write(stroke.Letters); break;
            case EditKey.Erase: EraseUpTo(Before(stroke.ByWord)); break;
            case EditKey.Delete: EraseUpTo(After(stroke.ByWord)); break;
            case EditKey.Left: MoveCaret(dropsSelection ? start : Before(stroke.ByWord), stroke.Selects); break;
            case EditKey.Right: MoveCaret(dropsSelection ? end : After(stroke.ByWord), stroke.Selects); break;
            case EditKey.Up or EditKey.Down: MoveCaret(IndexLinesAway(stroke.Key == EditKey.Up ? 1 : -1), stroke.Selects); break;
            case EditKey.Home: MoveCaret(0, stroke.Selects); break;
            case EditKey.End: MoveCaret(_text.Length, stroke.Selects); break;
            case EditKey.SelectAll: Select(0, _text.Length); break;
            case EditKey.Copy or EditKey.Cut when start < end:
                ToClipboard?.Invoke(_text[start..end]);
                if (stroke.Key == EditKey.Cut) ReplaceSelection("");
                break;
        }
    }

    private void Write(string letters)
    {
        foreach (var letter in letters.EnumerateRunes())
        {
            if (Typing != this) return;
            if (letter.Value == Enter) PressEnter();
            else if (letter.Value == Erase) EraseUpTo(Before(byWord: false));
            else if (Fit($"{letter}", Selection.End - Selection.Start) is { Length: > 0 } kept) ReplaceSelection(kept);
        }
    }

    private void PressEnter()
    {
        if (HasLines)
        {
            Write(" ");
            return;
        }
        _holdsWords = false;
        if (Entered.Empty) Typing = null;
        (Entered.Empty ? Submitted : Entered).Invoke();
    }

    /// <summary>A selection goes in place of that.</summary>
    private void EraseUpTo(int index)
    {
        if (_anchor == _caret) _anchor = index;
        if (_anchor != _caret) ReplaceSelection("");
    }

    private void ReplaceSelection(string letters)
    {
        _holdsWords = true;
        Change(_text[..Selection.Start] + letters + _text[Selection.End..], Selection.Start + letters.Length);
    }

    private void Change(string text, int caret)
    {
        _text = text;
        MoveCaret(caret);
        if (InPlay) Changed.Invoke();
    }

    private void MoveCaret(int index, bool selects = false) => Select(selects ? _anchor : index, index);

    private void Select(int anchor, int caret)
    {
        _anchor = anchor;
        _caret = caret;
        _movedAt = Time.RealNow;
        _isShown = false;
    }

    private void SelectWord()
    {
        var end = _text.IndexOf(' ', _caret);
        Select(_text.AsSpan(0, _caret).LastIndexOf(' ') + 1, end < 0 ? _text.Length : end);
    }

    /// <summary>Where a caret may stand: never between a letter and its marks, nor inside a character that takes two.</summary>
    private int[] Stops() => [.. StringInfo.ParseCombiningCharacters(_text), _text.Length];

    private int Before(bool byWord) => Stops().LastOrDefault(stop => stop < _caret && (!byWord || BeginsWord(stop)));

    private int After(bool byWord) => Stops().FirstOrDefault(stop => stop > _caret && (!byWord || BeginsWord(stop)), _text.Length);

    private bool BeginsWord(int index) => index > 0 && index < _text.Length && char.IsWhiteSpace(_text[index - 1]) && !char.IsWhiteSpace(_text[index]);

    /// <summary>As much as there is room for, in place of so many characters.</summary>
    private string Fit(string letters, int replaced)
    {
        var (kept, room) = (string.Concat(letters.Where(IsAccepted)), MostCharacters - _text.Length + replaced);
        if (MostCharacters <= 0 || kept.Length <= room) return kept;
        // Never half of a character that takes two.
        return room <= 0 ? "" : kept[..(char.IsHighSurrogate(kept[room - 1]) ? room - 1 : room)];
    }

    private bool IsAccepted(char letter) => Accepts switch
    {
        InputKind.Number => char.IsAsciiDigit(letter),
        InputKind.LettersAndDigits => char.IsLetterOrDigit(letter),
        // The label drops word marks, and the caret would stand beside its letter.
        _ => !char.IsControl(letter) && letter != TextLayout.WordMark,
    };
}

public enum InputKind { Anything, Number, LettersAndDigits }
