/*
 * Fires bullets that steer toward an enemy, singly or in fans. BeginFiring first picks a shared
 * target and shuffles the random spread; Aim then gives a bullet its offset, angle and steering,
 * and Sent hands over the settings for its first moments. With m_randomSelectTagTarget the shared
 * target stays null, so a homing bullet searches from its own place if autoFindTarget is on.
 */
namespace Quorvel.Game.Combat;

/// <summary>Fires bullets that turn after enemies.</summary>
public sealed class BrxHomingPlayer : VelkorShootSetData
{
    public bool isWay;
    public int m_wayNum = 1;
    public float m_centerAngle = 180;
    public bool isRandomAngle;
    public float m_randomRangeSize;
    public float m_betweenAngle = 10;
    public float m_betweenDelay = 0.1f;
    public float m_homingAngleSpeed = 20;
    public float m_homingAngleaccelSpeed;

    /// <summary>Each bullet looks for its own enemy after it left.</summary>
    public bool m_randomSelectTagTarget;
    public SceneObject? m_targetTransform;
    public bool autoFindTarget = true;
    public bool isPadding;
    public float m_padding_x;
    public float m_padding_y;
    public bool m_CustomStartAngle;
    public float m_Angle = 180;
    public float m_timeHoming;
    public float m_timeDelayHoming;
    public float accelSpeed1;
    public float timeAccelSpeed1;

    private readonly RandomSpray _spread = new();

    protected override bool NamesItsGun => false;

    protected override bool FlashesMuzzle => true;

    public void FindNewEnemy() => m_targetTransform = m_randomSelectTagTarget ? null : BattleTargets.EnemyToHomeOn(Object.Position);

    protected override string? Fault() => m_bulletNum < 1 ? "Cannot shot because BulletNum or BulletSpeed is not set." : null;

    protected override void BeginFiring()
    {
        FindNewEnemy();
        _spread.Shuffle(m_bulletNum);
    }

    /// <summary>
    /// With isWay and m_wayNum 3, bullets 0, 1 and 2 leave without a rest between them and the rest
    /// comes before bullet 3; without isWay it comes before each bullet but the first.
    /// </summary>
    protected override float RestBefore(int bullet) => bullet > 0 && (!isWay || bullet % Math.Max(1, m_wayNum) == 0) ? m_betweenDelay : 0;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        // One bullet at a time, the fan goes on opening.
        var way = isWay ? bullet % Math.Max(1, m_wayNum) : bullet;
        if (isPadding) aim.Offset = RowOffset(way, m_wayNum, m_padding_x, m_padding_y);
        // A custom angle wins over a random one, and either replaces the fan.
        if (m_CustomStartAngle) aim.Angle = m_Angle;
        else if (isRandomAngle) aim.Angle = _spread.Angle(bullet, m_bulletNum, m_centerAngle, m_randomRangeSize, evenly: true);
        else aim.Angle = BrxUtil.GetFanAngle(way, m_wayNum, m_centerAngle, m_betweenAngle);
        aim.Steering = new BulletSteering
        {
            Homing = true, Target = m_targetTransform, TurnsPerSecond = m_homingAngleSpeed,
            HomingFrom = m_timeDelayHoming, HomingUntil = m_timeHoming, FindsTargets = autoFindTarget,
        };
        return true;
    }

    /// <summary>
    /// Other kinds of bullet fail the cast and fly without this early gain.
    /// </summary>
    protected override void Sent(BrxBullet bullet) =>
        (bullet as BrxBulletPlayerHoming)?.SetAcceclSpeed1(accelSpeed1, timeAccelSpeed1, m_homingAngleaccelSpeed);
}
