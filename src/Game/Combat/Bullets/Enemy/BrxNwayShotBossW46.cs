namespace Quorvel.Game.Combat;

/// <summary>A fan of bullets that turn on themselves and fire guns of their own.</summary>
public sealed class BrxNwayShotBossW46 : BrxNwayShot
{
    public float tweenDuration = 1;
    public float delayBullet = 0.2f;

    protected override void Sent(BrxBullet bullet) => (bullet as BrxBulletBossW46)?.SetDataExtraBullet(tweenDuration, delayBullet);
}

/// <summary>Turns on itself as it flies and fires its own gun.</summary>
public sealed class BrxBulletBossW46 : BrxBulletEnemy
{
    private const int RestOfTheLastLine = 3;

    public TweenRotation? tweenRotation;
    public BrxShotCtrl? gun;

    public void SetDataExtraBullet(float duration, float delayBullet)
    {
        if (tweenRotation != null) tweenRotation.Duration = duration;
        if (gun is { m_shotList.Count: > RestOfTheLastLine }) gun.m_shotList[RestOfTheLastLine].m_afterDelay = delayBullet;
    }
}
