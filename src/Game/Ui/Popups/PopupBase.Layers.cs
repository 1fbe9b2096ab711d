namespace Quorvel.Game.Ui;

public abstract partial class PopupBase
{
    /// <summary>Room between two popups' sorting orders, for backgrounds and effects.</summary>
    private const int OrderStep = 10;

    private readonly List<ILayerManager> _layerManagers =
        [new UIPanelLayerManager(), new ParticleLayerManger(), new SpriteMaskLayerManager(), new SpineLayerManager()];

    private bool _knowsLayers;
    private bool _isRaised;
    private int _usualOrder;

    /// <summary>Lifts the next showing above a screen that has a layer of its own; back puts it down again.</summary>
    protected void RaiseTo(int newLayer)
    {
        if (!_knowsLayers)
            foreach (var manager in _layerManagers) manager.Init(Object);
        (_knowsLayers, _isRaised) = (true, true);
        LayerManager.SetLayer(_layerManagers, newLayer);
    }

    public void CheckResetPanelLayer()
    {
        if (!_isRaised) return;
        foreach (var manager in _layerManagers) manager.Reset();
        _isRaised = false;
    }

    /// <summary>Whatever its template says, a popup lies above those that were open before it.</summary>
    private void RiseAboveOthers()
    {
        var order = uiPanel.SortingOrder ?? 0;
        var wanted = _isRaised ? order : _usualOrder;
        // Its way in may have had to wait, and another stands on it by now.
        foreach (var other in PopupStack.ToArray().SkipWhile(open => open != this).Skip(1))
            if (other is PopupBase popup) wanted = Math.Max(wanted, (popup.uiPanel.SortingOrder ?? 0) + OrderStep);
        if (wanted == order) return;
        foreach (var panel in Object.GetAll<Panel>(alsoInactive: true))
            if (panel.SortingOrder is { } old) panel.SortingOrder = old + wanted - order;
    }
}
