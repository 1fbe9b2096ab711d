namespace Quorvel.Game.Flow;

/// <summary>Puts out the red dot beside it while what it calls to stays shut: in a lesson, and if it needs a server, without one.</summary>
public sealed class QuietInLesson : Behaviour
{
    /// <summary>Beginners do without one.</summary>
    public bool NeedsServer;

    private Picture _dot = null!;

    private bool LacksServer => NeedsServer && !NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true, showText: false);

    protected override void OnWake() => _dot = Object.Need<Picture>();

    protected override void OnUpdate() => _dot.Alpha = TutorialManager.HoldsInput || LacksServer ? 0 : 1;
}
