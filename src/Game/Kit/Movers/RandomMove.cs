namespace Quorvel.Game.Kit;

/// <summary>Sends a bullet along one of several paths, with its picture upright. It ends with the campaign's boss.</summary>
public sealed class RandomMove : Behaviour
{
    public WaypointPath[] listPathRandom = [];

    private float _startRotate;
    private BrxBullet? _bullet;

    public WaypointPath? nextPath { get; private set; }

    protected override void OnWake() => _bullet = Object.GetInChildren<BrxBullet>(alsoInactive: true);

    protected override void OnEnable() => (_startRotate, nextPath) = (Object.Rotation, null);

    protected override void OnLateUpdate()
    {
        // Only now: its mover forgets all when it comes into play, and its gun places it after that.
        if (nextPath == null) SetNextPath();
        if (Object.Children.Count > 0) Object.Children[0].Rotation = -_startRotate;
        if (BattleState.BossDead && BattleContext.IsCampaign) _bullet?.Release();
    }

    /// <summary>Draws twice and takes one below the first draw, so the early paths come more often.</summary>
    private void SetNextPath()
    {
        var count = listPathRandom.Length;
        if (count == 0 || Get<PathMover>() is not { } mover) return;
        var first = Rng.Play.Range(0, count);
        nextPath = listPathRandom[count == 1 ? 0 : first > 0 ? Rng.Play.Range(0, first) : Rng.Play.Range(1, count)];
        mover.FliesToPath = true;
        mover.SetPath(nextPath);
    }
}
