namespace Quorvel.Desktop;

/// <summary>All that the gallery can show, as names in columns.</summary>
internal sealed class GalleryList : Drawable
{
    private readonly TextLayout _text = new();

    protected override void OnWake()
    {
        var names = Classes.That<IExhibit>().Select(type => type.Name[..^"Exhibit".Length]).Order().Concat(Sprites.Names.Order()).Take(60);
        _text.Set(string.Join('\n', names), new TextStyle { FontSize = 0.2f, Align = TextAlign.Left, Outline = 0.02f });
    }

    protected override void Draw(DrawList list) => list.Text(_text, Object, Colour.White);
}
