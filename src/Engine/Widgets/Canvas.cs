using System.Numerics;

namespace Quorvel.Engine;

/// <summary>The ground of an interface: what hangs under it is placed in pixels of a 720 by 1280 screen.</summary>
public sealed class Canvas : Panel
{
    private static readonly List<Canvas> Open = [];

    /// <summary>Empty but for the moment of a hit: a finger that moves must not make garbage.</summary>
    private static readonly List<ShownWidget> Touchable = [];

    private readonly PaintOrder _order = new();

    public Canvas()
    {
        SortingLayer = SortingLayer.Interface;
        Size = new Vector2(View.CanvasWidth, View.CanvasHeight);
    }

    /// <summary>All that are in play, from the back to the front.</summary>
    internal static IReadOnlyList<Canvas> All => Open;

    /// <summary>A canvas with nothing on it, for code that builds its interface itself.</summary>
    public static Canvas Create(string name = "UI Root") => new SceneObject(name).Add<Canvas>();

    /// <summary>What a finger at this place would touch.</summary>
    public static Widget? Hit(Vector2 world)
    {
        var hit = ShownWidget.TouchedAt(world, AddAll(Touchable));
        if (hit is { LetsTake: true })
        {
            for (var i = Touchable.Count - 1; i >= 0; i--)
                if (Touchable[i].Widget == hit) Touchable.RemoveAt(i);
            if (ShownWidget.TouchedAt(world, Touchable) is Button { OnlyTakes: true } taker) hit = taker;
        }
        Touchable.Clear();
        return hit;
    }

    /// <summary>The widgets of all canvases, from the back to the front.</summary>
    public static List<ShownWidget> Shown() => AddAll([]);

    protected override void OnWake() => Object.LocalScale = new Vector2(1 / View.CanvasPerUnit);

    protected override void OnEnable()
    {
        base.OnEnable();
        var index = Open.FindIndex(other => (other.SortingLayer, other.Order).CompareTo((SortingLayer, Order)) > 0);
        Open.Insert(index < 0 ? Open.Count : index, this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Open.Remove(this);
    }

    protected override void OnLateUpdate() => Layout.Settle();

    protected internal override void Draw(DrawList list) => _order.Read(this).Draw(list);

    private static List<ShownWidget> AddAll(List<ShownWidget> shown)
    {
        foreach (var canvas in Open) canvas._order.Read(canvas).AddTo(shown);
        return shown;
    }
}
