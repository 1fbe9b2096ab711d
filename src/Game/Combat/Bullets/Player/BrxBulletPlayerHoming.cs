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

    public override void UpdateMove(float deltaTime)
    {
        if (Now.Flying && Now.Age <= _early)
        {
            Now.Speed += _earlyAcceleration * deltaTime;
            Now.Steering.TurnsPerSecond += _earlyTurn * deltaTime;
        }
        base.UpdateMove(deltaTime);
    }

    private protected override void FindTarget() => Now.Steering.Target = BattleTargets.NearestEnemy(Object.Position);
}
