namespace Quorvel.Game.Combat;

/// <summary>Stands still for a moment, then hunts the ship until it is four seconds old.</summary>
public sealed class BrxBulletBossW35 : BrxBulletEnemy
{
    public float HuntSpeed = 8;
    public float HuntTurnsPerSecond = 300;
    public float HuntEndsAt = 4;

    private bool _hunts;

    protected override void OnEnable()
    {
        base.OnEnable();
        _hunts = false;
    }

    public override void UpdateMove(float deltaTime)
    {
        if (_hunts)
        {
            Now.Speed = HuntSpeed;
            Now.Steering = new BulletSteering { Homing = true, HomingUntil = HuntEndsAt, TurnsPerSecond = HuntTurnsPerSecond, Target = BattleTargets.Player };
        }
        base.UpdateMove(deltaTime);
    }

    private protected override void WhilePaused() => _hunts = true;
}
