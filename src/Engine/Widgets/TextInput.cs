using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A field to type a line into. A tap gives it the keys, a tap elsewhere or Enter takes them away.</summary>
public sealed class TextInput : Picture
{
    private const char Erase = '\b';
    private const char Enter = '\n';

    /// <summary>Shows what was typed.</summary>
    public Label? TypedLabel;

    /// <summary>Seen while nothing is typed.</summary>
    public SceneObject? Hint;

    /// <summary>Characters that fit; 0 is no limit.</summary>
    public int MostCharacters = 32;

    public InputKind Accepts;

    public EventCalls Changed = new();

    /// <summary>Enter was pressed, or the field was left with a changed text.</summary>
    public EventCalls Submitted = new();

    /// <summary>Enter was pressed. A field that somebody listens to here keeps the keys, for the next line.</summary>
    public EventCalls Entered = new();

    private int _firstShown;
    private string _text = "";
    private string _submitted = "";

    /// <summary>The field that gets the keys.</summary>
    public static TextInput? Typing { get; private set; }

    [Setting]
    public string Text
    {
        get => _text;
        set
        {
            value = Fit(value);
            if (_text == value) return;
            _text = value;
            _firstShown = FirstThatFits();
            ShowText();
            if (InPlay) Changed.Invoke();
        }
    }

    protected internal override bool TakesTouches => true;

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

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowText();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (Typing == this) Typing = null;
    }

    protected internal override void OnRelease(Vector2 place, bool inside)
    {
        if (inside) Focus();
    }

    protected override void OnUpdate()
    {
        if (Typing != this) return;
        foreach (var letter in Input.Typed) Type(letter);
        if (Typing != this) return;
        ShowText();
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase == TouchPhase.Began && !IsUnder(Input.Touches[i].World)) Leave();
    }

    private void Type(char letter)
    {
        if (letter == Enter && !Entered.Empty) Entered.Invoke();
        else if (letter == Enter)
        {
            Typing = null;
            ShowText();
            Submitted.Invoke();
        }
        else if (letter != Erase) Text += letter;
        else if (_text.Length > 0) Text = _text[..^(char.IsLowSurrogate(_text[^1]) ? 2 : 1)];
    }

    private string Fit(string text)
    {
        var kept = string.Concat(text.Where(IsAccepted));
        if (MostCharacters <= 0 || kept.Length <= MostCharacters) return kept;
        // Never half of a character that takes two.
        return kept[..(char.IsHighSurrogate(kept[MostCharacters - 1]) ? MostCharacters - 1 : MostCharacters)];
    }

    private bool IsAccepted(char letter) => Accepts switch
    {
        InputKind.Number => char.IsAsciiDigit(letter),
        InputKind.LettersAndDigits => char.IsLetterOrDigit(letter),
        _ => !char.IsControl(letter),
    };

    /// <summary>A label that would cut the text loses its beginning instead: the end is where one types.</summary>
    private int FirstThatFits()
    {
        if (!TypedLabel.Alive() || TypedLabel.Fit != TextFit.Cut) return 0;
        var (low, high) = (0, _text.Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            TypedLabel.PlainText = _text[WholeAt(middle)..] + "|";
            (low, high) = TypedLabel.IsCut ? (middle + 1, high) : (low, middle);
        }
        return WholeAt(low);

        int WholeAt(int index) => index < _text.Length && char.IsLowSurrogate(_text[index]) ? index + 1 : index;
    }

    private void ShowText()
    {
        var caret = Typing == this && Time.RealNow % 1 < 0.5;
        if (TypedLabel.Alive()) TypedLabel.PlainText = caret ? _text[_firstShown..] + "|" : _text[_firstShown..];
        if (Hint.Alive()) Hint.Active = _text.Length == 0 && Typing != this;
    }
}

public enum InputKind { Anything, Number, LettersAndDigits }
