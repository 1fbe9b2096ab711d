/*
 * Adapts two shared kinds of beam to the Light Keeper: one that can turn after the ship, and one
 * that strikes from a random spot in the arena. The first reports itself as a danger only while it
 * can creep. The second goes through warning, burning and silence, each step handing the next one
 * over as a callback, and at its end sets the controller's ring turning again. SetData must come
 * before its first step.
 */
namespace Quorvel.Game.Bosses;

/// <summary>A beam aimed at the ship, which may creep after it while it burns.</summary>
public class BossLightKeeperDivineLight : RayCastReflection, IDanger
{
    public bool isRotate;

    public BossLightKeeperDivineLight() => speedRotate = 0.3f;

    protected override bool Follows => isRotate;

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        // A beam that stands still adds nothing here. A creeping one is reported during its sign
        // as well as its fire, along its present direction.
        if (isRotate && (isStart || isStartSign)) zones.Add(DangerZone.Beam(Object.Position, WeaponParts.Unit(direction), BossParts.WidthOfCreepingBeam));
    }

    protected override void OnHit(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), 100);
}

/// <summary>A beam of the ring that goes anywhere.</summary>
public class BossLightKeeperElimination : ReflectedBeam
{
    public BossLightKeeperSurpriseAttackController? bossLightKeeperSurpriseAttackController { get; set; }

    public void SetData(float warning, float beam) => (timeWarning, timeActiveLaser) = (warning, beam);

    /// <summary>
    /// Negating Left and Bottom gives the opposite edges, so the arena is taken as centred on zero:
    /// a Left of -9 would give an X between -9 and 9.
    /// </summary>
    public void Elimination_Step1() =>
        Warn(new Vector2(Rng.Play.Range(BossArena.Left, -BossArena.Left), Rng.Play.Range(BossArena.Bottom, -BossArena.Bottom)), Elimination_Step2);

    public void Elimination_Step2() => Burn(Elimination_Step3);

    /// <summary>
    /// Undoes the pause that StartShootLaserElimination put on the ring. Each beam does this when
    /// it ends, so the first to finish already sets the ring moving.
    /// </summary>
    public void Elimination_Step3()
    {
        Silence();
        bossLightKeeperSurpriseAttackController?.bossLightKeeperAnimController?.HandYChangeAttack3();
        bossLightKeeperSurpriseAttackController?.tweenRotation.PlayForward();
    }

    protected override void OnHit(RayHit hit) => BossParts.HurtShip(hit.Object, null, 1000);
}

public sealed class BossW18DivineLight : BossLightKeeperDivineLight;

public sealed class BossW18Elimination : BossLightKeeperElimination;
