using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Quorvel.Content.Pictures;

/// <summary>One picture to be drawn: its name and its whole SVG text.</summary>
public sealed class Drawing
{
    private readonly XElement _root;
    private readonly float[] _view;

    /// <summary>Of a part: what the drawing that it belongs to shows.</summary>
    private float[]? _whole;

    public Drawing(string file, string name, XElement root)
    {
        (File, Name, _root) = (file, name, root);
        _view = Numbers("viewBox", 4) ?? throw ContentException.At(file, "The drawing needs a viewBox.");
        Slice = Numbers("data-slice", 4) is { } slice ? [.. slice.Select(border => (int)border)] : [0, 0, 0, 0];
        TilesVertically = (string?)root.Attribute("data-tile") == "y";
        Detail = Numbers("data-detail", 1) is [var detail] ? (int)detail : 1;
    }

    public string File { get; }
    public string Name { get; }

    /// <summary>Left, top, right and bottom borders that keep their size when the picture is stretched.</summary>
    public int[] Slice { get; }

    /// <summary>What leaves at the bottom comes in at the top, so that copies join without a seam.</summary>
    public bool TilesVertically { get; }

    /// <summary>How many pixels lie in each of its own: more for what is also shown larger than its natural size.</summary>
    public int Detail { get; }

    public int Width => (int)MathF.Round(_view[2]);
    public int Height => (int)MathF.Round(_view[3]);

    public SKBitmap Draw()
    {
        _root.SetAttributeValue("width", Width * Detail);
        _root.SetAttributeValue("height", Height * Detail);
        using var svg = new SKSvg();
        var picture = svg.FromSvg(_root.ToString(SaveOptions.DisableFormatting))
            ?? throw ContentException.At(File, $"\"{Name}\" cannot be drawn.");
        var bitmap = new SKBitmap(new SKImageInfo(Width * Detail, Height * Detail, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.DrawPicture(picture);
        if (TilesVertically) DrawWrapped(canvas);
        return bitmap;
    }

    /// <summary>The named groups of the drawing, each alone, with its joint in the middle of the canvas.</summary>
    public IEnumerable<Drawing> Parts()
    {
        foreach (var group in _root.Elements().Where(element => element.Attribute("data-part") != null))
        {
            var part = new XElement(_root.Name, _root.Attributes(),
                _root.Elements().Where(element => element == group || element.Name.LocalName == "defs"));
            var joint = Numbers("data-joint", 2, group) ?? throw ContentException.At(File, "A part needs a data-joint.");
            yield return Around(joint[0], joint[1], _view[2], _view[3], (string)group.Attribute("data-part")!, part, _view);
        }
    }

    /// <summary>
    /// A part that reaches over its canvas, on one that holds all of its drawing, and still with its joint in the middle; of a whole drawing none.
    /// </summary>
    public Drawing? WithRoom()
    {
        if (_whole is not [var left, var top, var width, var height]) return null;
        var (x, y) = (_view[0] + _view[2] / 2, _view[1] + _view[3] / 2);
        return Around(x, y, 2 * Math.Max(x - left, left + width - x), 2 * Math.Max(y - top, top + height - y), Name, _root, _whole);
    }

    public static XElement Parse(string file, string text)
    {
        try { return XElement.Parse(text); }
        catch (XmlException e) { throw ContentException.At($"{file}({e.LineNumber},{e.LinePosition})", e.Message); }
    }

    private Drawing Around(float x, float y, float width, float height, string name, XElement part, float[] whole)
    {
        part.SetAttributeValue("viewBox", string.Create(CultureInfo.InvariantCulture, $"{x - width / 2} {y - height / 2} {width} {height}"));
        return new Drawing(File, name, part) { _whole = whole };
    }

    /// <summary>Only what is marked as crossing the edge is drawn again: a second sky would cover the first.</summary>
    private void DrawWrapped(SKCanvas canvas)
    {
        var crossing = new XElement(_root.Name, _root.Attributes(), _root.Elements().Where(element =>
            element.Name.LocalName == "defs" || element.Attribute("data-wrap") != null));
        using var svg = new SKSvg();
        if (svg.FromSvg(crossing.ToString(SaveOptions.DisableFormatting)) is not { } picture) return;
        canvas.DrawPicture(picture, 0, -Height * Detail);
        canvas.DrawPicture(picture, 0, Height * Detail);
    }

    private float[]? Numbers(string attribute, int count, XElement? element = null)
    {
        if ((element ?? _root).Attribute(attribute)?.Value is not { } text) return null;
        var numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : float.NaN).ToArray();
        return numbers.Length == count && !numbers.Any(float.IsNaN) ? numbers
            : throw ContentException.At(File, $"{attribute} needs {count} numbers, not \"{text}\".");
    }
}
