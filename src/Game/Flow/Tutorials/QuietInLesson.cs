namespace Quorvel.Game.Flow;

/// <summary>Puts out the red dot beside it while a lesson holds the input: what it calls to stays shut until then.</summary>
public sealed class QuietInLesson : Behaviour
{
    private Picture _dot = null!;

    protected override void OnWake() => _dot = Object.Need<Picture>();

    protected override void OnUpdate() => _dot.Alpha = TutorialManager.HoldsInput ? 0 : 1;
}
