namespace Quorvel.Desktop;

/// <summary>Shows one thing by its name, found as an exhibit, a template or a picture; without a name the list of all.</summary>
public static class GalleryRoom
{
    private static readonly Colour Ground = Colour.Parse("18213A");

    /// <summary>False for a name that nothing has, or nothing but a bare template where somebody has to know how the thing is opened.</summary>
    public static bool Enter(string name, bool alsoBare = true)
    {
        Scenes.Open("Gallery");
        DeveloperKeys.Act = true;
        // Without the store no pack has a price.
        _ = IAPCallbackManager.Instance;
        BattleStage.FieldSquad();
        new SceneObject("ground").Add(new Sprite
        {
            SortingLayer = SortingLayer.Background, Order = -1000, Size = new(View.Width, View.Height), Tint = Ground
        });
        if (name.Length == 0)
        {
            new SceneObject("list").Add<GalleryList>();
            return true;
        }
        if (Classes.Make<IExhibit>(name, "Exhibit") is { } exhibit)
        {
            exhibit.Show();
            return true;
        }

        // Whoever knows how a thing is opened comes before the bare popup, and that before the bare template.
        return Classes.That<IExhibitFamily>().OrderBy(family => (family == typeof(TemplateExhibits), family == typeof(PopupExhibits)))
            .Where(family => alsoBare || family != typeof(TemplateExhibits) && family != typeof(PopupExhibits))
            .Any(family => ((IExhibitFamily)Activator.CreateInstance(family)!).Show(name)) || alsoBare && ShowFrames(name);
    }

    private static bool ShowFrames(string name)
    {
        if (!Sprites.Has(name) && Sprites.FindFrames(name)[0].IsMissing) return false;
        var frames = Sprites.Has(name) ? [Sprites.Find(name)] : Sprites.FindFrames(name);
        var columns = (int)MathF.Ceiling(MathF.Sqrt(frames.Length));
        for (var i = 0; i < frames.Length; i++)
        {
            var cell = 8f / columns;
            var place = new Vector2((i % columns + 0.5f) * cell - 4, 4 - (i / columns + 0.5f) * cell);
            var size = frames[i].Size * (cell * 0.95f / MathF.Max(frames[i].Size.X, frames[i].Size.Y));
            new SceneObject(frames[i].Name) { LocalPosition = place }.Add(new Sprite { Name = frames[i].Name, Size = size });
        }
        return true;
    }
}
