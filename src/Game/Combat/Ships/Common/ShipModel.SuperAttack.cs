namespace Quorvel.Game.Combat;

/// <summary>The super attacks that several ships have: two planes that fire beside the ship's own gun, or a flame in its place.</summary>
public abstract partial class ShipModel
{
    public EscortPlanes? superAttackSquad;
    public SceneObject? supperFlame;
    public BulletPlayerValue? damageSupperFlame;

    /// <summary>Until its last sparks are out.</summary>
    private const float SecondsOfLastFlame = 0.5f;

    protected override (float Seconds, float Hits) SuperRhythm => damageSupperFlame == null ? base.SuperRhythm : (damageSupperFlame.timeIntervalDamage, 1);

    public override void ResetShootPowerupSuperAttack()
    {
        base.ResetShootPowerupSuperAttack();
        superAttackSquad?.StopSuperAttackAircraft22();
    }

    public override void ShotSuperAttack()
    {
        if (damageSupperFlame == null) base.ShotSuperAttack();
        else _ = MakeRecord(damageSupperFlame.bulletDataBase, MainPower);
        supperFlame?.Need<Shape>().Open();
        superAttackSquad?.Fire(true);
    }

    public override void StopShotSuperAttack()
    {
        base.StopShotSuperAttack();
        supperFlame?.Need<Shape>().Close(SecondsOfLastFlame);
        superAttackSquad?.Fire(false);
    }

    protected override void BeginSuperAttack()
    {
        if (superAttackSquad == null) base.BeginSuperAttack();
        else superAttackSquad.StartSuperAttackAircraft22(this, base.BeginSuperAttack);
    }
}
