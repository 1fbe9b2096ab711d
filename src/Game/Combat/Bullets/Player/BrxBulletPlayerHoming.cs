namespace Quorvel.Game.Combat;

/// <summary>Turns after an enemy, and looks for the next one when that is gone.</summary>
public sealed class BrxBulletPlayerHoming : BrxBulletPlayer
{
    private float _early;
    private float _earlyAcceleration;
    private float _earlyTurn;

    protected override void OnEnable()
    {
        base.OnEnable();
        (_early, _earlyAcceleration, _earlyTurn) = (0, 0, 0);
    }

    /// <summary>How it gathers speed and turn in its first moments.</summary>
    public void SetAcceclSpeed1(float acceleration, float seconds, float turnAcceleration) =>
        (_earlyAcceleration, _early, _earlyTurn) = (acceleration, seconds, turnAcceleration);

    public SceneObject? FindNewEnemy() => BattleTargets.EnemyToHomeOn(Object.Position);

    private protected override float GatherSpeed(float dt)
    {
        if (Now.Age > _early) return base.GatherSpeed(dt);
        Now.Steering.TurnsPerSecond += _earlyTurn * Time.Delta;
        return _earlyAcceleration * Time.Delta;
    }

    private protected override float WithoutTarget(float heading, float dt)
    {
        if (Now.Steering.FindsTargets) Now.Steering.Target = FindNewEnemy();
        return heading + Now.Turn * dt;
    }
}
