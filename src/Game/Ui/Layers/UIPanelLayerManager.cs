/*
 * Records sorting orders as distances from the first panel's but depths as they are, and shifts
 * both by the same amount.
 */
namespace Quorvel.Game.Ui;

/// <summary>Panels with a sorting order of their own; all others go with the panel around them.</summary>
public sealed class UIPanelLayerManager : ILayerManager
{
    private readonly List<(Panel Panel, int Depth, int Order)> _panels = [];

    public int Origin { get; set; } = -1;

    public void Init(SceneObject root)
    {
        _panels.Clear();
        Origin = -1;
        foreach (var panel in root.GetAll<Panel>(alsoInactive: true))
        {
            if (panel.SortingOrder is not { } order) continue;
            if (Origin == -1) Origin = order;
            _panels.Add((panel, panel.Depth, order - Origin));
        }
    }

    public void SetLayer(int baseLayer)
    {
        // With origin 10, a panel of depth 3 and order 12 is kept as 3 and 2; base 100 gives depth
        // 93 and order 102.
        foreach (var (panel, depth, order) in _panels)
            if (panel.Alive()) (panel.Depth, panel.SortingOrder) = (depth + baseLayer - Origin, order + baseLayer);
    }

    public void Reset() => SetLayer(Origin);
}
