using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The two wings of her overdrive, which ends when both are broken.</summary>
public sealed class BossValkyrieWingController : Behaviour, IBossPart
{
    public const int numberWings = 2;

    /// <summary>The left one's rise, and the right one's.</summary>
    public Particles[] fx_fades = [];

    private static readonly Vector2 Rise = new(2.7f, 0.5f);

    private List<BossValkyrieWingCollision> _wings = [];

    public int CountWings
    {
        get;
        set
        {
            field = value;
            if (value < 1) bossObj.EndOverDrive(false);
        }
    }

    private BossSpiritValkyrie bossObj => field ??= Object.GetInParent<BossSpiritValkyrie>()!;

    protected override void OnWake() => _wings = Object.GetAll<BossValkyrieWingCollision>(alsoInactive: true);

    public void OnBossRestart()
    {
        foreach (var wing in _wings)
        {
            wing.Object.Active = false;
            wing.HasRisen = false;
        }
    }

    public void RaiseWings(long maxHp)
    {
        CountWings = numberWings;
        foreach (var wing in _wings)
        {
            var enemy = wing.Object.Need<BaseEnemy>();
            wing.Object.Active = false;
            bossObj.Rouse(enemy);
            enemy.currentHP = enemy.maxHP = maxHp;
        }
    }

    public void HideWings()
    {
        foreach (var wing in _wings) wing.EffectBreak(false);
    }

    /// <summary>1 fades them out with her, 0 shows them.</summary>
    public void SetWing(float value)
    {
        foreach (var wing in _wings) wing.SetFadeWingWithBoss(value);
    }

    public void SetColliders(bool areOn)
    {
        foreach (var wing in _wings) wing.SetCollider(areOn);
    }

    public void EffectRiseLeft() => ShowRise(fx_fades[0], -1);

    public void EffectRiseRight() => ShowRise(fx_fades[1], 1);

    private void ShowRise(Particles effect, int side)
    {
        effect.Object.Position = Object.Position + Rise * new Vector2(side, 1);
        effect.ShowAndPlay();
    }
}

/// <summary>One wing: it fades in before it can be hit, and out when it is broken.</summary>
public sealed class BossValkyrieWingCollision : MinionCollision
{
    public FigureMaterial material = null!;

    /// <summary>As it rises again. The first time it only fades in.</summary>
    public EventCalls effectRise = new();

    private bool _stands;

    internal bool HasRisen { get; set; }

    private Shape colliderWing => field ??= Object.Need<Shape>();

    protected override void OnEnable()
    {
        base.OnEnable();
        _ = Run(Rise());
    }

    public override void EffectHit()
    {
        material[FigureMaterial.Alpha] = 0.8f;
        material.Blend(FigureMaterial.Alpha, 1, 0.05f);
    }

    public void EffectBreak(bool isByPlayer)
    {
        if (!InPlay || !_stands) return;

        StopAll();
        (_stands, colliderWing.Enabled) = (false, false);
        enemyHPBar?.HideBar();
        _ = Run(Fall(isByPlayer));
        if (isByPlayer) Object.GetInParent<BossValkyrieWingController>()!.CountWings--;
    }

    /// <summary>What cannot be seen cannot be touched.</summary>
    public void SetFadeWingWithBoss(float value)
    {
        if (!InPlay || !_stands) return;

        material[FigureMaterial.FadeAmount] = value;
        colliderWing.Enabled = value < 1;
    }

    /// <summary>On only for a wing that stands.</summary>
    public void SetCollider(bool isOn) => colliderWing.Enabled = isOn && _stands;

    protected override void Break()
    {
        SoundManager.SoundBreakShield();
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, Object.Position);
        EffectBreak(true);
    }

    private IEnumerator Rise()
    {
        (_stands, colliderWing.Enabled, material[FigureMaterial.FadeAmount]) = (false, false, 1);
        if (HasRisen) effectRise.Invoke();
        HasRisen = true;
        material.Blend(FigureMaterial.FadeAmount, 0, 1.5f);
        yield return Wait.Seconds(1.5f);
        (_stands, colliderWing.Enabled) = (true, true);
    }

    private IEnumerator Fall(bool isByPlayer)
    {
        material.Blend(FigureMaterial.FadeAmount, 1, 2);
        yield return Wait.Seconds(1);
        baseEnemy.Die(isByPlayer ? EnemyKilledBy.Player : EnemyKilledBy.TimeOut);
        // An enemy that has died is given its hit area back for its next life.
        colliderWing.Enabled = false;
        yield return Wait.Seconds(1);
        Object.Active = false;
    }
}
