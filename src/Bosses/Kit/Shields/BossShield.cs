namespace Quorvel.Game.Bosses;

/// <summary>A boss behind a shield of three cores.</summary>
public interface IShieldedBoss
{
    /// <summary>It is up. Without it the boss stands still.</summary>
    bool shieldIsActive => true;

    /// <summary>A core has fallen; with the third the shield goes down.</summary>
    void BossShield_Hide();
}

/// <summary>The body of a shield of three cores: it stops every shot and never breaks.</summary>
public class BossShield : EnemyCollision
{
    public IShieldedBoss boss1 = null!;
    public BossShieldCore shieldCore1 = null!, shieldCore2 = null!, shieldCore3 = null!;

    /// <summary>Its burst.</summary>
    public Particles? fx_ExpShield;

    public BossShieldCore[] Cores => field ??= [shieldCore1, shieldCore2, shieldCore3];

    public override bool IsUnbreakable => true;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false) { }

    /// <summary>Goes down if all three cores are broken, and says whether it did.</summary>
    public bool Lower()
    {
        if (!Array.TrueForAll(Cores, core => core.isShieldCoreDie)) return false;
        SoundManager.SoundBreakShield();
        fx_ExpShield.ShowAndPlay();
        Object.Active = false;
        return true;
    }

    /// <summary>Stands again, with whole cores.</summary>
    public void Raise()
    {
        Object.Active = true;
        foreach (var core in Cores) core.ResetData();
    }
}

/// <summary>One of a shield's three cores, with a health of its own.</summary>
public class BossShieldCore : BossCollision, IBossPart
{
    public BossShield bossShieldController = null!;

    /// <summary>As in the first world; it grows with its boss.</summary>
    public int hpShieldCore = 1000;
    public Vector2 offsetEffect;
    public EnemyHPbar? enemyHpBarIns;
    [PictureName] public string sShieldCoreShow = "";
    [PictureName] public string sShieldCoreHide = "";

    private long _lost;

    public long curHpShieldCore => FullHp - _lost;

    public bool isShieldCoreDie { get; private set; }

    // Asked anew each time: side modes make a boss tougher only after its restart.
    private long FullHp => (long)(hpShieldCore * baseEnemy.Growth);

    public void OnBossRestart() => ResetData();

    /// <summary>Whole again.</summary>
    public void ResetData()
    {
        _lost = 0;
        SetBroken(false);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // A bomb hits whoever is in view, also a core whose boss is only growing out of nothing.
        if (!IsOpen) return;
        _lost += BeforeTakeDamage(damage);
        if (curHpShieldCore < 1)
        {
            Pool_EffectDie();
            SetBroken(true);
            bossShieldController.boss1.BossShield_Hide();
        }
        else
        {
            Pool_EffectTriggerBullet(Object.Position);
            PoolExplosiveSmall(Get<Sprite>());
            SoundManager.SoundBullet_Enemy();
            enemyHpBarIns?.ChangeHPBar(curHpShieldCore, FullHp);
        }
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position + offsetEffect);

    private void SetBroken(bool isBroken)
    {
        isShieldCoreDie = isBroken;
        Object.Need<Sprite>().Name = isBroken ? sShieldCoreHide : sShieldCoreShow;
        Object.Need<Shape>().Enabled = !isBroken;
    }
}
