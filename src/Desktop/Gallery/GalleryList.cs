namespace Quorvel.Desktop;

/// <summary>All that the gallery can show, to be picked by hand: the wheel and the arrow keys turn the pages, Escape comes back.</summary>
internal sealed class GalleryList : Drawable
{
    private const int Columns = 3;
    private const int Rows = 46;
    private const float RowHeight = 0.33f;
    private const float Top = 7.6f;

    private readonly List<TextLayout> _texts = [];
    private string[] _names = [];
    private int _page;

    protected override void OnWake()
    {
        var exhibits = Classes.That<IExhibit>().Select(type => type.Name[..^"Exhibit".Length]);
        var templates = Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path)!).Where(Templates.Has);
        _names = [.. exhibits.Order(), .. templates.Order(), .. Sprites.Names.Order()];
        Turn(0);
    }

    protected override void OnUpdate()
    {
        if (Input.Wheel < 0 || Input.IsPressed(GameKey.Right) || Input.IsPressed(GameKey.Down)) Turn(1);
        if (Input.Wheel > 0 || Input.IsPressed(GameKey.Left) || Input.IsPressed(GameKey.Up)) Turn(-1);
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Ended && NameAt(touch.World) is { } name) Show(name);
    }

    protected override void Draw(DrawList list)
    {
        for (var i = 0; i < _texts.Count; i++) list.Text(_texts[i], new Placement(PlaceOf(i), 0, Vector2.One), Colour.White);
    }

    private void Turn(int pages)
    {
        const int perPage = Columns * Rows;
        _page = Math.Clamp(_page + pages, 0, (_names.Length - 1) / perPage);
        _texts.Clear();
        foreach (var name in _names.Skip(_page * perPage).Take(perPage))
        {
            var text = new TextLayout();
            text.Set(name,
                new TextStyle
                {
                    FontSize = 0.2f, Align = TextAlign.Left, Fit = TextFit.Cut, Box = new(View.Width / Columns - 0.1f, RowHeight), MostLines = 1
                });
            _texts.Add(text);
        }
    }

    private static Vector2 PlaceOf(int index) =>
        new((index / Rows + 0.5f) * View.Width / Columns - View.Width / 2 + 0.1f, Top - index % Rows * RowHeight);

    private string? NameAt(Vector2 place)
    {
        for (var i = 0; i < _texts.Count; i++)
            if (Area.Around(PlaceOf(i), new(View.Width / Columns, RowHeight)).Holds(place)) return _names[_page * Columns * Rows + i];
        return null;
    }

    private static void Show(string name)
    {
        GalleryRoom.Enter(name);
        var back = new SceneObject("back");
        back.KeepAcrossScenes();
        back.Add<BackToList>();
    }

    private sealed class BackToList : Behaviour
    {
        protected override void OnUpdate()
        {
            if (!Input.IsPressed(GameKey.Back)) return;
            Object.Destroy();
            GalleryRoom.Enter("");
        }
    }
}
