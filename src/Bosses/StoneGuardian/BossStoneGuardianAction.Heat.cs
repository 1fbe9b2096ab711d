using System.Collections;

namespace Quorvel.Game.Bosses;

// The heat that hits build up, and the leaps in which it is let out.
public partial class BossStoneGuardianAction : IDanger
{
    /// <summary>For each phase: the percent of its full health at which it overheats.</summary>
    public int[] damageCacheOverHeatPercentData = [];

    /// <summary>The same for the boss assault, whatever the phase.</summary>
    public int damageCacheOverHeatPercent = 20;
    public SceneObject bossEffectFollowPlayerPrefab = null!;
    public float speedFollowPlayer = 5;

    /// <summary>Its cracks glow and its gauge fills as it heats up.</summary>
    public Sprite? HeatGlow, HeatGauge;

    private const string OverHeat = "Skill6_OverHeat";
    private const int FirstPhaseWithVolley = 2;

    private static readonly Vector2 Sky = new(0, 15);

    private Behaviour _leaps = null!;
    private int _heatLimit;

    /// <summary>No skill and no list begins; so it is before its first start too.</summary>
    public bool isInOverHeat { get; private set; }

    public long damageCacheOverHeat { get; private set; }

    /// <summary>It overheats at 1.</summary>
    private float Heat => damageCacheOverHeat * 100f / maxHP / Math.Max(1, _heatLimit);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var heat = maxHP > 0 ? MathF.Min(1, Heat) : 0;
        HeatGlow?.Tint = HeatGlow.Tint.WithAlpha(heat);
        HeatGauge?.Object.LocalScale = new Vector2(heat, 1);
        if (_fight is { isFollowPlayer: true, bossEffectFollowPlayer.Object: var marker } && !bossFx && BossAim.Ship is { } ship)
            marker.Position = Maths.Lerp(marker.Position, ship, MathF.Min(1, Time.Delta * speedFollowPlayer));
    }

    /// <summary>From its landing on, it is about to come back along this line.</summary>
    public void MarkDanger(List<DangerZone> zones)
    {
        if (_fight.ReturnsTo is { } home && !bossFx && View.Holds(Object.Position)) zones.Add(new DangerZone(Object.Position, home, 1.6f));
    }

    public void AddHeat(long damage)
    {
        if (isInOverHeat) return;
        damageCacheOverHeat += damage;
        if (Heat >= 1) Skill6_OverHeat();
    }

    [ReadsEntry(OverHeat, 1)]
    public void Skill6_OverHeat()
    {
        if (isInOverHeat || bossFx || currentHP < 1 || BattleState.BossDead) return;
        isInOverHeat = true;
        _ = _leaps.Run(StartSkill6_OverHeatJump(Entry(OverHeat)));
    }

    private IEnumerator StartSkill6_OverHeatJump(ActionInPhase entry)
    {
        while (isInAction) yield return null;
        yield return Wait.Seconds(0.02f);
        StopAll();
        _skills.StopAll();
        PanelBossHealbar.Instance?.ChangeActiveTimeBossNewOverride(false);
        HideFlashes();
        M_SplineMove.Pause();
        var (bossPositionCache, jumps) = (Object.Position, entry.dataExtra[0]);
        _fight.ReturnsTo = bossPositionCache;
        for (var i = 0; i < jumps; i++)
        {
            yield return Leap();
            if (phase >= FirstPhaseWithVolley) _ = _skills.Run(ShootBullet(entry.bulletData));
            _ = _skills.Run(Skill4_RainOfStoneInOverHeat(2));
            if (jumps >= 2) yield return Wait.Seconds(1);
        }
        yield return Wait.Seconds(1.5f);
        yield return Glide(bossPositionCache, 1);
        M_SplineMove.Resume();
        (damageCacheOverHeat, isInOverHeat, _fight.ReturnsTo) = (0, false, null);
        StartBossAction();
    }

    private IEnumerator Leap()
    {
        var marker = (_fight.bossEffectFollowPlayer ??= Bring<ShownDanger>(bossEffectFollowPlayerPrefab, new Vector2(0, 20), isShown: false)).Object;
        SetCollider(false);
        Play("Skill6_open");
        SoundManager.Play("BossCharge");
        yield return Wait.Seconds(1);
        PutAt(Sky);
        (marker.Position, marker.Active, _fight.isFollowPlayer) = (BossAim.Ship ?? Vector2.Zero, true, true);
        yield return Wait.Seconds(2);
        var positionAttackOverHeat = BossAim.Ship ?? Vector2.Zero;
        (marker.Position, _fight.isFollowPlayer) = (positionAttackOverHeat, false);
        yield return Wait.Seconds(1);
        PutAt(positionAttackOverHeat);
        Play("Skill6_appear");
        marker.Active = false;
        yield return Wait.Seconds(0.3f);
        ShakeCamera.Shake(0.45f, 1.5f);
        SoundManager.Play("BossSlam");
        SetCollider(true);
    }
}

/// <summary>Each hit heats the Stone Guardian by what the hit before it took.</summary>
public sealed class BossStoneGuardianCollision : GuardedCollision
{
    private long damageTaken;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        damageTaken = 0;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!RefusesHit()) ((BossStoneGuardianAction)bossActionBase).AddHeat(damageTaken);
        base.TakeDamage(damage, fromServer);
    }

    protected override void Subtract(long damage) => base.Subtract(damageTaken = damage);
}
