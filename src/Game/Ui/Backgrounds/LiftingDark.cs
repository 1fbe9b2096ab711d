namespace Quorvel.Game.Ui;

/// <summary>Holds the dark behind a popup for a moment and lets it lift softly: the page behind would flash up where one popup gives way to another.</summary>
public sealed class LiftingDark : Behaviour
{
    private const float SecondsHeld = 0.22f;
    private const float SecondsToLift = 0.18f;

    /// <summary>As long as the next popup may take to bring its own.</summary>
    private const float SecondsForNext = 0.4f;

    /// <summary>What waits until no popup moves comes a step or two later.</summary>
    private const float SecondsToFollow = 0.05f;

    public Panel uiPanel = null!;

    private FadePool _pool = null!;
    private float _dark, _fullDark, _heldFor, _restedFor;
    private int _order = int.MinValue;
    private FadeBackground? _uppermost;

    public bool IsSeen => uiPanel.Alpha > 0;

    public void LiftAtOnce() => _dark = 0;

    protected override void OnWake() => _pool = Object.GetInParent<FadePool>()!;

    protected override void OnLateUpdate()
    {
        var own = TakeUppermost();
        _restedFor = PopupStageManager.isWaiting ? 0 : _restedFor + Time.RealDelta;
        if (own >= _dark || PopupRegistry.Current is { IsFlown: true }) (_dark, _fullDark, _heldFor) = (own, own, 0);
        else if ((_heldFor += Time.RealDelta) > (_restedFor > SecondsToFollow ? SecondsHeld : SecondsForNext))
            _dark = MathF.Max(own, _dark - _fullDark * Time.RealDelta / SecondsToLift);
        if (_dark <= 0) _order = int.MinValue;
        // Together with the popup's own it is as dark as it should be.
        uiPanel.Alpha = own < _dark ? 1 - (1 - _dark) / (1 - own) : 0;
    }

    /// <summary>
    /// How dark the uppermost popup makes it by itself. One that stays deeper than the dark that lifts has no part in that; one that comes in deeper takes the
    /// dark under itself.
    /// </summary>
    private float TakeUppermost()
    {
        var (own, last) = (0f, _uppermost);
        foreach (var background in _pool.Lent)
            if (background.uiPanel.SortingOrder is { } order && (order >= _order || background.fadeEffect.effectStage == EffectStage.Out)
                && background.Object.Active) (_order, own, _uppermost) = (order, background.uiPanel.Alpha, background);
        // Above a popup that stays, the dark begins anew and comes softly.
        if (last != _uppermost && last is { Object.Active: true } && last.uiPanel.Alpha >= _dark) _dark = 0;
        if (_order > int.MinValue) uiPanel.SortingOrder = uiPanel.Depth = _order;
        return own;
    }
}
