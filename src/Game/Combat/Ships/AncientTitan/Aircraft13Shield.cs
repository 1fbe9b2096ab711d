/*
 * Carries a shield from ResetData to its fall, which comes from damage through Break or from the
 * skill's end. Both ways meet in DeActiveShield, where the base's die flag lets only the first of
 * them fire the burst.
 */
namespace Quorvel.Game.Combat;

/// <summary>A shield round the whole ship that fires a burst when it goes.</summary>
public sealed class Aircraft13Shield : GuardShield
{
    public BrxShotCtrl gun = null!;
    public CircleShape col1 = null!;
    public CircleShape col2 = null!;
    public BulletPlayerValue bulletPlayerValue = null!;
    public Sprite fx_Shield = null!;

    protected override float collisionCountdown => 0.5f;

    protected override void OnEnable() => Lower();

    public void ResetData(Aircraft ship, int maxHP, GunPower power)
    {
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, power);
        Raise(maxHP);
        col1.Enabled = col2.Enabled = fx_Shield.Object.Active = true;
    }

    public void DeActiveShield()
    {
        // A shield that was shot down comes here again when the skill ends, and would burst a
        // second time.
        if (die) return;

        Lower();
        // Lowered by now in any case; only the burst and its sound are left out.
        if (!InPlay || BattleState.GameFinished) return;

        gun.StartIfIdle();
        SoundManager.SoundBreakShield();
    }

    protected override void Break() => DeActiveShield();

    protected override void Flicker()
    {
        fx_Shield.Flash(0.1f);
        Sound.Play("ShieldHit");
    }

    private void Lower()
    {
        (die, col1.Enabled, col2.Enabled) = (true, false, false);
        fx_Shield.Object.Show(false);
    }
}
