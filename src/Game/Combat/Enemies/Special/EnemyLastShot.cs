namespace Quorvel.Game.Combat;

/// <summary>The hit side of one that bursts: shot down, it stands still and shows its ring for a moment, then its guns fire once more.</summary>
public sealed class EnemyLastShot : EnemyCollision
{
    /// <summary>As wide as one has to go.</summary>
    public SceneObject mark = null!;

    public float SecondsOfFuse = 0.45f;

    private bool _killedByServer;

    protected override bool IsSpared => enemyObj.fxDie || base.IsSpared;

    protected override void OnEnable()
    {
        base.OnEnable();
        mark.Show(false);
    }

    protected override void Kill(bool fromServer)
    {
        enemyObj.fxDie = true;
        enemyObj.ChangeColliderStatus(false);
        enemyObj.LeavePath();
        enemyObj.Announce(SecondsOfFuse);
        mark.Show(true);
        _killedByServer = fromServer;
        this.After(SecondsOfFuse, static one => one.Burst());
    }

    private void Burst()
    {
        enemyObj.FireGuns();
        enemyObj.fxDie = false;
        base.Kill(_killedByServer);
    }
}
