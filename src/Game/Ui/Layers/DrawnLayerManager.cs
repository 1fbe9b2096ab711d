/*
 * Records orders as distances from the first drawable found, so SetLayer can be called repeatedly
 * without adding up, once Init has run.
 */
namespace Quorvel.Game.Ui;

/// <summary>Drawn things of one class.</summary>
public abstract class DrawnLayerManager<T> : ILayerManager where T : Drawable
{
    private readonly List<(T Drawn, int Order)> _drawn = [];

    public int Origin { get; set; } = -1;

    public void Init(SceneObject root)
    {
        _drawn.Clear();
        Origin = -1;
        foreach (var drawn in root.GetAll<T>(alsoInactive: true))
        {
            if (Origin == -1) Origin = drawn.Order;
            _drawn.Add((drawn, drawn.Order - Origin));
        }
    }

    public void SetLayer(int baseLayer)
    {
        // Lift carries the same shift to UISortBehavior, which rewrites Order at each late update.
        foreach (var (drawn, order) in _drawn)
            if (drawn.Alive()) (drawn.Order, drawn.Lift) = (baseLayer + order, baseLayer - Origin);
    }

    public void Reset() => SetLayer(Origin);
}
