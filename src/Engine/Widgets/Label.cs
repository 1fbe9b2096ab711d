using System.Globalization;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A text of the interface. With a term it reads itself again when the language changes.</summary>
public class Label : Widget
{
    public float FontSize = 28;
    public TextAlign Align = TextAlign.Centre;

    /// <summary>Where the lines stand in the box: 0 at its bottom, 1 at its top.</summary>
    public float Height = 0.5f;

    /// <summary>Without a size it takes what the text needs, with a width only it grows downwards.</summary>
    public TextFit Fit = TextFit.Shrink;

    /// <summary>0 is as many as the box holds.</summary>
    public int MostLines;

    public float LineSpacing = 0.95f;
    public bool Bold;
    public float Outline = 3;
    public Colour OutlineColour = new(0.04f, 0.06f, 0.19f);
    public Vector2 Shadow = new(0, -2);

    /// <summary>Whole numbers come with separators: 12,500.</summary>
    public bool GroupsDigits = true;

    /// <summary>For a text that is typed: every letter has its place from the first on, so no word jumps to the next line.</summary>
    public int LettersShown = int.MaxValue;

    private readonly TextLayout _layout = new();
    private string _text = "";
    private string _term = "";
    private long? _number;
    private int _readAt = -1;
    private bool _isPlain;
    private Vector2? _asked;

    /// <summary>With markup: [RRGGBB]..[-], [b], [i], [u], [c], and forms of a counted noun: "12 {ticket|tickets}".</summary>
    [Setting]
    public string Text
    {
        get
        {
            ReadTerm();
            return _number is { } number ? number.ToString(Format, CultureInfo.CurrentCulture) : _text;
        }
        set => Write(value, isPlain: false);
    }

    /// <summary>The text's name in the language files; a text set by code takes its place.</summary>
    [Setting, TermName]
    public string Term
    {
        get => _term;
        set
        {
            (_term, _readAt) = (value, -1);
            Layout.Soil();
        }
    }

    /// <summary>What a player typed: brackets in it are no markup.</summary>
    public string PlainText
    {
        set => Write(value, isPlain: true);
    }

    /// <summary>A number that may change in every step; costs nothing while it stays the same.</summary>
    public long Number
    {
        get => _number ?? 0;
        set
        {
            if (_number == value) return;
            (_number, _term) = (value, "");
            if (SizesItself) Layout.Soil();
        }
    }

    /// <summary>What the letters cover at present.</summary>
    public Vector2 PrintedSize => Arranged().Size;

    /// <summary>Where its letters stand in the world, as if it were not turned.</summary>
    public Area PrintedArea
    {
        get
        {
            var spare = Size - PrintedSize;
            var start = Bounds.Min + spare * new Vector2(Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f }, Height);
            return Area.Around(Object.ToWorld(start + PrintedSize / 2), PrintedSize * Vector2.Abs(Object.Scale));
        }
    }

    /// <summary>It ends in "...", or is too much for its box even in the smallest letters.</summary>
    public bool IsCut => Arranged().IsCut;

    /// <summary>It shows what a player typed.</summary>
    public bool IsPlain => _isPlain;

    private bool SizesItself => FitNow is TextFit.Grow or TextFit.Wrap;

    private TextFit FitNow => _asked is not { } asked ? Fit : asked.X <= 0 ? TextFit.Grow : asked.Y <= 0 ? TextFit.Wrap : Fit;

    private string Format => GroupsDigits ? "N0" : "D";

    protected override void OnWake() => _asked ??= IsAnchored ? null : Size;

    protected internal override void Measure()
    {
        if (!SizesItself) return;
        var printed = Arranged().Size;
        Size = FitNow == TextFit.Grow ? printed : new Vector2(Size.X, printed.Y);
    }

    protected internal override void Draw(DrawList list)
    {
        var field = TextInput.Typing?.TypedLabel == this ? TextInput.Typing : null;
        field?.DrawSelection(list, this);
        list.Text(Arranged(), new Placement(Object.ToWorld(Bounds.Centre), Object.Rotation, Object.Scale), Tint, LettersShown);
        field?.DrawCaret(list, this);
    }

    protected internal override void MakeRoom() => _layout.MakeRoom();

    internal TextLayout Arranged()
    {
        ReadTerm();
        var fit = FitNow;
        var style = new TextStyle
        {
            FontSize = FontSize, Align = Align, Height = Height, Fit = fit, MostLines = MostLines, LineSpacing = LineSpacing, Bold = Bold, IsPlain = _isPlain,
            Box = fit == TextFit.Grow ? default : fit == TextFit.Wrap ? new Vector2(Size.X, 0) : Size,
            Outline = Outline, OutlineColour = OutlineColour, Shadow = Shadow, ShadowColour = OutlineColour,
        };
        Span<char> digits = stackalloc char[32];
        if (_number is { } number && number.TryFormat(digits, out var length, Format, CultureInfo.CurrentCulture)) _layout.Set(digits[..length], style);
        else _layout.Set(_text, style);
        return _layout;
    }

    private void Write(string? text, bool isPlain)
    {
        text = text == null ? "" : isPlain ? text : NumberForms.Choose(text);
        if (_text == text && _number == null && _isPlain == isPlain) return;
        _text = text;
        _number = null;
        _term = "";
        _isPlain = isPlain;
        if (SizesItself) Layout.Soil();
    }

    private void ReadTerm()
    {
        if (_term.Length == 0 || _readAt == Terms.Version) return;
        (_text, _number, _isPlain, _readAt) = (Terms.Find(_term), null, false, Terms.Version);
        if (SizesItself) Layout.Soil();
    }
}
