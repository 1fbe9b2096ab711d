namespace Quorvel.Game.Core;

/// <summary>For developers: a target that is never hurt, and tells what the ship deals in a second.</summary>
public sealed class LogDamageTest : EnemyCollisionBase
{
    public Label? Readout;

    /// <summary>One second more than has passed since the first hit.</summary>
    public float time { get; private set; } = 1;

    public long damageLog { get; private set; }

    public bool isTakeDamage { get; private set; }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        isTakeDamage = true;
        damageLog += BeforeTakeDamage(damage);
    }

    /// <summary>It is in no level that would say that it is in view.</summary>
    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower) => TakeDamage(laserPower);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (isTakeDamage) time += Time.Delta;
        Readout?.Text = AllPlayerManager.Ship is { } ship
            ? $"\nDamageMainWeapon: {ship.mainWeaponPower}\nSpdShootBullet: {ship.mainWeaponBrxShotCtrl.m_shotList[^1].m_afterDelay}"
              + $"\nDamageTotal: {GameContext.FormatNumber(damageLog)}\nTime: {time}\nDPS: {(long)(damageLog / time)}"
            : "";
    }
}
