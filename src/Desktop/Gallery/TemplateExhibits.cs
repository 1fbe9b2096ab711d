namespace Quorvel.Desktop;

/// <summary>Shows any scene, enemy, effect or piece of the content folder by its file's name. Popups are opened by the game's own exhibits.</summary>
public sealed class TemplateExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!Templates.Has(name)) return false;
        if (IsScene(name)) Scenes.Load(name);
        else if (Templates.Get(name).GetInChildren<Widget>(alsoInactive: true) is { } and not Canvas) Templates.Spawn(name, Canvas.Create().Object);
        else Templates.Spawn(name, at: default(Vector2));
        return true;
    }

    private static bool IsScene(string name) => File.ReadLines(Assets.PathOf(name + ".xml")!).Any(line => line.Contains("<Scene"));
}
