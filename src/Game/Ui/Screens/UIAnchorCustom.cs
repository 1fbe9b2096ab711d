namespace Quorvel.Game.Ui;

/// <summary>Pins its object to a side or a corner of a container, or of the screen.</summary>
public sealed class UIAnchorCustom : Behaviour
{
    /// <summary>On very tall screens nothing goes further from the middle.</summary>
    private const float FurthestY = 780;

    private static readonly Vector2[] Shares = [new(0, 0), new(0, 0.5f), new(0, 1), new(0.5f, 1), new(1, 1), new(1, 0.5f), new(1, 0), new(0.5f, 0),
        new(0.5f, 0.5f)];

    /// <summary>None is the screen.</summary>
    public SceneObject? container;

    /// <summary>Another way to name the container.</summary>
    public Widget? widgetContainer;

    public Side side = Side.Center;
    public bool runOnlyOnce = true;
    public Vector2 relativeOffset, pixelOffset;

    public enum Side { BottomLeft, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, Center }

    protected override void OnStart()
    {
        container ??= widgetContainer?.Object;
        Listen(ScreenShape.Resized, _ => Place());
        Object.GetInParent<Canvas>()?.SettleNow();
        Place();
    }

    protected override void OnUpdate() => Place();

    private void Place()
    {
        if (Get<TweenPosition>() is { IsPlaying: true }) return;
        if (container.Alive()) PlaceIn(container);
        else PlaceOnScreen();
        if (runOnlyOnce) Enabled = false;
    }

    private void PlaceIn(SceneObject holder)
    {
        var space = holder.Get<Panel>() != null ? holder : holder.Parent ?? holder;
        var area = holder.Get<Widget>() switch
        {
            Panel { Clips: true } panel => Within(space, panel.ClipArea),
            Panel => Area.Around(Vector2.Zero, ScreenShape.Current.Size * ScreenShape.Current.CanvasPerPixel),
            { } widget => Within(space, widget.WorldBounds),
            null => holder.GetAll<Widget>().Select(one => Within(space, one.WorldBounds)).DefaultIfEmpty().Aggregate((a, b) => a.Or(b)),
        };
        Object.Position = space.ToWorld(PointOf(area));
    }

    private void PlaceOnScreen()
    {
        var screen = ScreenShape.Current;
        var world = (PointOf(new Area(Vector2.Zero, screen.Size)) - screen.Size / 2) * screen.CanvasPerPixel / View.CanvasPerUnit;
        if (Object.Parent == null)
        {
            Object.Position = world;
            return;
        }
        var place = Vector2.Round(Object.Parent.ToLocal(world));
        Object.LocalPosition = place with { Y = Math.Clamp(place.Y, -FurthestY, FurthestY) };
    }

    private Vector2 PointOf(Area area) => Vector2.Round(area.Min + area.Size * (Shares[(int)side] + relativeOffset) + pixelOffset);

    private static Area Within(SceneObject space, Area world) => new(space.ToLocal(world.Min), space.ToLocal(world.Max));
}
