using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The hit side of the crab spider's young: every hit takes the same share of their health, however strong the shot.</summary>
public sealed class EnemyNhenConClanWarCollision : EnemyCollisionBase
{
    /// <summary>Percent of its full health that one hit takes.</summary>
    public int damageHit = 10;
    public Particles? effectShoot;

    private const float SecondsToFire = 0.75f;

    private EnemyAction2017 enemyObj = null!;

    /// <summary>Its volleys come by themselves.</summary>
    public bool isShootLoop { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        enemyObj = (EnemyAction2017)baseEnemy;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        isShootLoop = false;
        effectShoot.StopAndHide();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        if (contact.Tag == BattleTags.DeadZone) enemyObj.Die(EnemyKilledBy.DeadZone);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!LevelIsOver) enemyObj.currentHP -= enemyObj.maxHP * damageHit / 100;
        enemyObj.enemyHpBarIns?.ChangeHPBar(enemyObj.currentHP, enemyObj.maxHP);
        if (enemyObj.currentHP > 0)
        {
            enemyObj.Body?.Flash();
            SoundManager.SoundBullet_Enemy();
        }
        else if (!enemyObj.fxDie)
        {
            enemyObj.fxDie = true;
            enemyObj.Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
            Pool_EffectDie();
        }
    }

    public override void Pool_EffectDie() => _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);

    /// <summary>A volley now, and from the first call on one every so many seconds.</summary>
    public void ShootLoop(float seconds)
    {
        Volley();
        if (!isShootLoop && InPlay) _ = Run(StartShootLoop(seconds));
        isShootLoop = true;
    }

    private IEnumerator StartShootLoop(float seconds)
    {
        while (true)
        {
            yield return Wait.Seconds(seconds);
            Volley();
        }
    }

    private void Volley()
    {
        effectShoot.ShowAndPlay();
        this.After(SecondsToFire, spider => spider.Fire());
    }

    private void Fire()
    {
        effectShoot.StopAndHide();
        foreach (var gun in enemyObj.gunCtrlList) gun.StartIfIdle();
    }
}
