namespace Quorvel.Game.Flow;

/// <summary>Greys the button beside it while a lesson points elsewhere, and so takes all its taps.</summary>
public sealed class DimInLesson : Behaviour
{
    private Button _button = null!;
    private bool _isAside;

    protected override void OnWake() => _button = Object.Need<Button>();

    // Only when that changes: the button may be grey for a reason of its own.
    protected override void OnUpdate()
    {
        var isAside = TutorialManager.Instance is { Highlighted: { } asked } && asked != _button;
        if (isAside != _isAside) _isAside = _button.Dull = isAside;
    }
}
