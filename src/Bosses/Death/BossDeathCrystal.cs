using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The crystal in the middle of Death's dark field.</summary>
public class BossDeathCrystal : Behaviour
{
    public BrxShotCtrl? gunShpere;
    public Particles? fx_lighting;

    /// <summary>Shares of the boss's full health: up to its second phase, and from its third on.</summary>
    public float percentHp_Phase1 = 0.08f, percentHp_Phase2 = 0.1f;

    private bool isShootSphereLoop;

    public BossDeathAction bossDeathAction { get; set; } = null!;

    public long currentHP { get; set; }

    public long maxHP { get; private set; }

    /// <summary>It is broken.</summary>
    public bool fxDie { get; set; }

    public void ResetData()
    {
        currentHP = maxHP = (long)((bossDeathAction.phase >= 2 ? percentHp_Phase2 : percentHp_Phase1) * bossDeathAction.maxHP);
        Get<BossCollision>()?.baseEnemy = bossDeathAction;
        (isShootSphereLoop, fxDie) = (false, false);
        fx_lighting.ShowAndPlay();
    }

    /// <summary>Once for each time it stands; its gun keeps its own beat.</summary>
    public void ShootSphereLoop(float timeLoop)
    {
        if (isShootSphereLoop || !InPlay) return;
        isShootSphereLoop = true;
        gunShpere?.StartIfIdle();
        OnShootSphereLoop(timeLoop);
    }

    protected virtual void OnShootSphereLoop(float timeLoop) { }
}

/// <summary>Two seconds after it breaks, Death is stunned.</summary>
public class BossDeathCrystalCollision : BossCollision
{
    public BossDeathCrystal bossDeathCrystal = null!;
    public EnemyHPbar? enemyHpBarIns;
    public Sprite spr = null!;

    private const float SecondsToStun = 2;

    /// <summary>From its last hit to its burst.</summary>
    protected virtual float SecondsToShatter => 0.8f;

    protected override void OnEnable()
    {
        base.OnEnable();
        Show(true);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var crystal = bossDeathCrystal;
        if (crystal.fxDie) return;
        crystal.currentHP -= BeforeTakeDamage(damage);
        enemyHpBarIns?.ChangeHPBar(crystal.currentHP, crystal.maxHP);
        PoolExplosiveSmall(spr);
        if (crystal.currentHP > 0) SoundManager.SoundBullet_Enemy();
        else _ = Run(Break(crystal));
        AfterTakeDamage(damage, fromServer);
    }

    private IEnumerator Break(BossDeathCrystal crystal)
    {
        crystal.fxDie = true;
        crystal.fx_lighting.ShowAndPlay();
        crystal.gunShpere?.CeaseFire();
        crystal.bossDeathAction.OnCrystalBroken();
        SoundManager.SoundBreakShield();
        yield return Wait.Seconds(SecondsToShatter);
        Pool_EffectDie();
        Show(false);
        yield return Wait.Seconds(SecondsToStun - SecondsToShatter);
        crystal.bossDeathAction.BossStun();
    }

    private void Show(bool isWhole)
    {
        spr.IsHidden = !isWhole;
        Get<Glow>()?.IsHidden = !isWhole;
        Get<Shape>()?.Enabled = isWhole;
    }
}

/// <summary>The dark sky of Death's set piece, which comes and goes behind a fade. Bind the fade's end to <see cref="EndFade"/>.</summary>
public class BossDeathBG : Behaviour
{
    public SceneObject fade = null!;
    public TweenAlpha tweenAlpha = null!;
    public SceneObject bossDeathBG = null!;

    public static BossDeathBG? Instance { get; private set; }

    /// <summary>The dark sky shows, or is about to.</summary>
    public bool IsDark { get; private set; }

    protected override void OnWake() => Instance = this;

    protected override void OnEnable() => fade.Active = bossDeathBG.Active = IsDark = false;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    public void StartActiveBGOverride() => Change(isDark: true);

    public void StartActiveBGNormal() => Change(isDark: false);

    public void EndFade()
    {
        tweenAlpha.Pause();
        fade.Active = false;
    }

    private void Change(bool isDark)
    {
        StopAll();
        (IsDark, fade.Active) = (isDark, true);
        tweenAlpha.Restart();
        _ = Delay(1, () => bossDeathBG.Active = IsDark);
    }
}

/// <summary>Marks what Death has thrown, so that its set piece can begin on an empty field.</summary>
public sealed class BossDeathBullet : Behaviour
{
    public static List<BossDeathBullet> listBullet { get; } = new(256);

    protected override void OnEnable() => listBullet.Add(this);

    protected override void OnDisable() => listBullet.Remove(this);

    public static void ClearAll()
    {
        // Each takes itself off the list, and those under it.
        for (var i = listBullet.Count - 1; i >= 0; i--)
            if (i < listBullet.Count && listBullet[i].InPlay) listBullet[i].Object.PutAway();
    }
}
