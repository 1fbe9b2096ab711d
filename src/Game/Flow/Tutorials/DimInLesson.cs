namespace Quorvel.Game.Flow;

/// <summary>Greys the button beside it while a lesson points elsewhere, and so takes all its taps.</summary>
public sealed class DimInLesson : Behaviour
{
    private Button _button = null!;

    protected override void OnWake() => _button = Object.Need<Button>();

    protected override void OnUpdate() => _button.Dull = TutorialManager.Instance is { Highlighted: { } asked } && asked != _button;
}
