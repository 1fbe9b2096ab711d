namespace Quorvel.Engine.Tests.Drawing;

public sealed class DrawListTests : WorldTest
{
    private static readonly TexturePage Battle = new("battle", 100, 100);
    private static readonly TexturePage Menu = new("menu", 100, 100);

    private readonly DrawList _list = new();

    public DrawListTests()
    {
        Add("ship", Battle);
        Add("shot", Battle);
        Add("button", Menu);
    }

    [Fact]
    public void Things_are_drawn_by_layer_order_z_and_age()
    {
        Show("late", x: 1);
        Show("far", x: 2, set: s => s.Object.Z = 1);
        Show("near", x: 3, set: s => s.Object.Z = -1);
        Show("front", x: 4, set: s => s.Order = 1);
        Show("back", x: -1, set: s => s.SortingLayer = SortingLayer.Ground);
        Show("later", x: -2);

        _list.Build();

        Assert.Equal([-1, 2, 1, -2, 3, 4], Middles());
    }

    [Fact]
    public void One_batch_holds_all_of_an_atlas_whatever_the_blend()
    {
        Show("ship");
        Show("shot", set: s => s.Blend = Blend.Add);
        Show("", set: s => s.Order = 1);
        Show("button", set: s => s.Order = 2);

        _list.Build();

        Assert.Equal([(Battle, 3), (Menu, 1)], _list.Batches.ToArray().Select(b => (b.Picture!, b.QuadCount)));
    }

    [Fact]
    public void Turned_colours_and_added_light_share_their_place_and_never_mix_up()
    {
        Assert.Equal((0u, 255u, 255u), (Light(Colour.White), Light(new(Colour.White, Blend.Add)), Light(new(Colour.White, Blend.Add, Hue: 90))));
        Assert.Equal((63u, 191u, 254u), (Light(new(Colour.White, Hue: 90)), Light(new(Colour.White, Hue: -90)), Light(new(Colour.White, Hue: 359.9f))));

        uint Light(Paint paint)
        {
            _list.Clear();
            _list.Quad(Sprites.Find("ship"), new Placement(default, 0, Vector2.One), Vector2.One, default, paint);
            return _list.Vertices[0].Effect & 255;
        }
    }

    [Fact]
    public void Only_the_furthest_sky_fills_a_wide_window()
    {
        var (far, near) = (new SceneObject("far").Add<ScrollingLayer>(), new SceneObject("near").Add<ScrollingLayer>());
        (far.Name, far.FillsWindow, near.Name, near.Order) = ("ship", true, "shot", 1);
        _list.Build();
        Assert.Equal([true, false], _list.Batches.ToArray().Select(batch => batch.FillsWindow));
    }

    [Theory]
    [InlineData(1, 9, false, false)]
    [InlineData(0.9, 9, false, true)] // on its way in
    [InlineData(1, 8.9, false, true)]
    [InlineData(1, 9, true, true)]
    public void A_page_hides_all_below_but_a_sky_that_goes_on_beside_it(float alpha, float width, bool shinesThrough, bool showsHome)
    {
        Add("page", new TexturePage("page", 100, 100) { IsOpaque = !shinesThrough });
        var sky = new SceneObject("sky").Add<ScrollingLayer>();
        (sky.Name, sky.FillsWindow) = ("ship", true);
        Show("button");
        Show("page", set: s => (s.Order, s.Size, s.Tint) = (1, new Vector2(width, 16), Colour.White.WithAlpha(alpha)));
        Show("shot", set: s => s.Order = 2);

        _list.Build();

        string[] all = showsHome ? ["battle", "menu", "page", "battle"] : ["battle", "page", "battle"];
        Assert.Equal(all, _list.Batches.ToArray().Select(batch => batch.Picture!.Name));
        Assert.Equal(!showsHome, _list.Batches[0].IsHidden);
    }

    [Fact]
    public void Between_two_steps_a_page_hides_what_is_below_once_it_rests()
    {
        Add("page", new TexturePage("page", 100, 100) { IsOpaque = true });
        Show("button");
        Show("page", set: s => (s.Order, s.Size) = (1, new Vector2(9, 16)));
        _list.KnowsWays = true;

        _list.Build();
        Assert.Equal(2, _list.Batches.Length);
        _list.Build();
        Assert.Equal(1, _list.Batches.Length);
    }

    [Fact]
    public void Pictures_on_one_sheet_are_drawn_from_there_in_one_call()
    {
        var sheet = new TexturePage("sheet", 400, 200);
        Action<TexturePage> place = page => page.PutOn(sheet, page == Battle ? 100 : 200, 100);
        TexturePage.Missing += place;
        Show("ship");
        Show("button", set: s => s.Order = 1);

        _list.Build();
        TexturePage.Missing -= place;
        foreach (var page in (TexturePage[])[Battle, Menu]) page.Release();

        Assert.Equal([(sheet, 2)], _list.Batches.ToArray().Select(b => (b.Picture!, b.QuadCount)));
        // The bottom left and the top right corner of each.
        Assert.Equal([new(0.25f, 1), new(0.5f, 0.5f), new(0.5f, 1), new(0.75f, 0.5f)], new[] { 0, 2, 4, 6 }.Select(corner => _list.Vertices[corner].Uv));
    }

    [Fact]
    public void A_beam_with_round_ends_keeps_off_the_edges_of_its_picture()
    {
        Place<LineDrawer>("beam", line => (line.Picture, line.Blend) = ("shot", Blend.Add)).Points.AddRange(Vector2.Zero, Vector2.UnitY);

        _list.Build();

        // Beyond them its neighbours on the sheet would shine through, as dark lines across the beam.
        Assert.All(_list.Vertices.ToArray(), corner => Assert.InRange(corner.Uv.Y, 0.004f, 0.996f));
    }

    [Fact]
    public void What_hangs_under_a_panel_takes_its_order_fades_and_is_cut_with_it()
    {
        Show("ship", x: 1, set: s => s.SortingLayer = SortingLayer.Screen);
        var panel = (Panel)new SceneObject("panel", Canvas.Create().Object).Add(new Panel { Size = new(480, 160), Clips = true, Alpha = 0.5f });
        var inside = new SceneObject("inside", panel.Object) { LocalPosition = new(160, 0) };
        inside.Add(new Sprite { Name = "ship", Size = new(80) });

        _list.Build();

        Assert.Equal([1, 2], Middles());
        Assert.Equal(128u, _list.Vertices[4].Colour >> 24);
        Assert.Equal(panel.ClipArea, _list.Batches[1].Clip);
    }

    [Fact]
    public void A_pictures_opacity_counts_once_for_itself_and_once_for_what_hangs_under_it()
    {
        var outer = new SceneObject("outer", Canvas.Create().Object).Add<Picture>();
        var inner = new SceneObject("inner", outer.Object).Add<Picture>();
        foreach (var picture in (Picture[])[outer, inner]) (picture.Sprite, picture.Size, picture.Alpha) = ("ship", new(80), 0.5f);

        _list.Build();

        Assert.Equal([128u, 64u], new[] { 0, 4 }.Select(corner => _list.Vertices[corner].Colour >> 24));
    }

    [Theory]
    [InlineData(FillKind.FromLeft, -1, 0, -1, 1)]
    [InlineData(FillKind.FromRight, 0, 1, -1, 1)]
    [InlineData(FillKind.FromTop, -1, 1, 0, 1)]
    [InlineData(FillKind.FromBottom, -1, 1, -1, 0)]
    public void A_fill_shows_a_part(FillKind kind, float left, float right, float bottom, float top)
    {
        Show("ship", set: s => (s.Fill, s.FillAmount, s.Size) = (kind, 0.5f, new Vector2(2)));

        _list.Build();

        Assert.Equal((new Vector2(left, bottom), new Vector2(right, top)), (_list.Vertices[0].Place, _list.Vertices[2].Place));
        // The picture's own part, from its top left corner.
        Assert.Equal((new Vector2(left + 1, 1 - bottom) / 2, new Vector2(right + 1, 1 - top) / 2), (_list.Vertices[0].Uv, _list.Vertices[2].Uv));
    }

    [Fact]
    public void A_thousand_moving_things_are_drawn_without_garbage()
    {
        for (var i = 0; i < 1000; i++) Show("shot", x: i % 9 - 4);
        _list.Build();
        _list.Build();

        var before = GC.GetAllocatedBytesForCurrentThread();
        _list.Build();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(1000, _list.QuadCount);
    }

    [Fact]
    public void Between_two_steps_things_are_on_their_way_unless_they_were_put_elsewhere_or_are_new()
    {
        _list.KnowsWays = true;
        var (flies, jumps) = (Show("ship", x: 0), Show("shot", x: 3));
        _list.Build();
        flies.Object.LocalPosition = new(0.4f, 0);
        jumps.Object.LocalPosition = new(-3, 0);
        Show("shot", x: 2);
        _list.Build();

        _list.ShowBetween(0.25f);
        Assert.Equal([0.1f, -3, 2], Middles(), (one, other) => MathF.Abs(one - other) < 1e-5f);

        _list.ShowBetween(1);
        Assert.Equal([0.4f, -3, 2], Middles(), (one, other) => MathF.Abs(one - other) < 1e-5f);

        // A window that was on another display for a while.
        _list.KnowsWays = false;
        flies.Object.Destroy();
        World.Step();
        _list.Build();
        _list.KnowsWays = true;
        _list.ShowBetween(0.25f);
        Assert.Equal([-3, 2], Middles());
        jumps.Object.LocalPosition = new(-2.8f, 0);
        _list.Build();
        _list.ShowBetween(0.25f);
        Assert.Equal([-2.8f, 2], Middles());
    }

    [Fact]
    public void Between_two_steps_each_spark_goes_its_own_way_while_others_come_and_end()
    {
        _list.KnowsWays = true;
        Place<Particles>("sparks", p => (p.Picture, p.Rate, p.Loops, p.Life, p.Speed, p.Direction) = ("shot", 60, true, 0.06f, 6, 0));
        World.Run(0.2);
        _list.Build();
        World.Step();
        _list.Build();

        var there = Middles();
        _list.ShowBetween(0.5f);
        Assert.Equal([.. there[..^1].Select(x => x - 0.05f), there[^1]], Middles(), (one, other) => MathF.Abs(one - other) < 1e-4f);
    }

    [Fact]
    public void Between_two_steps_what_the_hand_steers_is_where_the_hand_has_it_with_all_it_carries()
    {
        _list.KnowsWays = true;
        var ship = Show("ship", x: 0);
        Show("shot", x: 1).Object.SetParent(ship.Object);
        ISteers.Now = new Hand(ship.Object, new(0.7f, 0));
        _list.Build();
        ship.Object.LocalPosition = new(0.4f, 0);
        Show("button", x: 0.5f).Object.SetParent(ship.Object);
        _list.Build();

        _list.ShowBetween(0.25f);
        ISteers.Now = null;
        Assert.Equal([0.7f, 1.7f, 0.8f], Middles(), (one, other) => MathF.Abs(one - other) < 1e-5f);
    }

    [Fact]
    public void Between_two_steps_a_canvas_keeps_to_the_finger_that_drags_on_it()
    {
        _list.KnowsWays = true;
        var row = Show("button");
        row.Object.SetParent(Place<Canvas>().Object);
        _list.Build();
        var start = Middles()[0];
        row.Object.Position += new Vector2(0.4f, 0);
        _list.Build();

        _list.ShowBetween(0.25f);
        Assert.Equal(start + 0.1f, Middles()[0], 1e-4f);
        Input.FeedTouch(0, true, default);
        World.Step();
        _list.ShowBetween(0.25f);
        Assert.Equal(start + 0.4f, Middles()[0], 1e-4f);
    }

    [Fact]
    public void Between_two_steps_the_sky_runs_on_over_its_seams()
    {
        _list.KnowsWays = true;
        Place<ScrollingLayer>("sky", layer => (layer.Name, layer.Speed) = ("ship", 6));
        _list.Build();
        for (var step = 0; step < 200; step++)
        {
            World.Step();
            _list.Build();
            var there = Tops();
            _list.ShowBetween(0.5f);
            Assert.Equal(there.Select(y => y + 0.05f), Tops(), (one, other) => MathF.Abs(one - other) < 1e-3f);
        }

        float[] Tops() => [.. Enumerable.Range(0, _list.QuadCount).Select(i => _list.Vertices[i * 4 + 2].Place.Y)];
    }

    [Fact]
    public void Between_two_steps_a_next_picture_keeps_its_shape_and_goes_with_its_thing()
    {
        _list.KnowsWays = true;
        Sprites.Add(new SpriteInfo
        {
            Name = "slim", Page = Battle, Size = new(100, 100), TrimStart = new(60, 0), TrimSize = new(20, 100), UvStart = new(0.5f), UvEnd = new(0.7f, 1),
        });
        var turns = Show("ship");
        _list.Build();
        (turns.Name, turns.Object.Position) = ("slim", new(0.4f, 0));
        _list.Build();

        _list.ShowBetween(0.25f);
        Assert.Equal((0.2f, 0.3f), (MathF.Round(_list.Vertices[0].Place.X, 4), MathF.Round(Middles()[0], 4)));
    }

    private sealed record Hand(SceneObject Steered, Vector2 Place) : ISteers
    {
        SceneObject? ISteers.Steered => Steered;

        public Vector2? PlaceAfter(float share) => Place;
    }

    private static Sprite Show(string name, float x = 0, Action<Sprite>? set = null)
    {
        var sprite = Place<Sprite>(name, s => (s.Name, s.Size) = (Sprites.Has(name) ? name : "", Vector2.One));
        sprite.Object.LocalPosition = new Vector2(x, 0);
        set?.Invoke(sprite);
        return sprite;
    }

    private static void Add(string name, TexturePage page) => Sprites.Add(new SpriteInfo
    {
        Name = name, Page = page, Size = new(100, 100), TrimSize = new(100, 100), UvEnd = Vector2.One,
    });

    private float[] Middles() =>
        [.. Enumerable.Range(0, _list.QuadCount).Select(i => (_list.Vertices[i * 4].Place.X + _list.Vertices[i * 4 + 2].Place.X) / 2)];
}
