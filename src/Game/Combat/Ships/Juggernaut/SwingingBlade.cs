using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A second weapon: a blade that swings again and again, and strikes from afar when nobody is in its reach; the farther, the weaker.</summary>
public sealed class SwingingBlade : ShipWeapon
{
    public Aircraft14Blade aircraft14BladeSecondGun = null!;
    public Aircraft14ChangeAnim aircraft14ChangeAnimSecondGun = null!;

    /// <summary>Nearest first; the blade itself reaches the first.</summary>
    public Aircraft14CheckEnemy[] listColliderCheck = [];
    public float timeDelaySecondGun = 1.2f;
    public bool ShowsRank = true;

    private const float SecondsOfSwing = 0.3f;

    /// <summary>Every start is a swing.</summary>
    public override void StartFiring(ShipModel ship)
    {
        StopFiring();
        base.StartFiring(ship);
    }

    protected override IEnumerator Cycle() => ActiveBladeSecondGunLoop();

    protected override void Rest() => aircraft14BladeSecondGun.Object.Show(false);

    private IEnumerator ActiveBladeSecondGunLoop()
    {
        var wait = Wait.Seconds(0);
        while (true)
        {
            Swing();
            yield return wait.Again(SecondsOfSwing);
            Rest();
            yield return wait.Again(timeDelaySecondGun / Ship.SecondFireRate - SecondsOfSwing);
        }
    }

    private void Swing()
    {
        var (enemy, countCheck) = GetEnemyBladeSecondGun();
        aircraft14BladeSecondGun.SetData(Ship, Ship.SecondPower with { Total = Ship.secondWeaponPower / countCheck switch { 0 => 1, 1 => 2, _ => 5 } });
        aircraft14BladeSecondGun.Object.Show(true);
        aircraft14ChangeAnimSecondGun.PlayAnimSecondGun(Ship.Rank, ShowsRank);
        Sound.Play("ShipSwing");
        if (countCheck > 0 && enemy != null) aircraft14BladeSecondGun.DamageEnemyOutSide(enemy);
    }

    /// <summary>The first enemy and its zone; without one, the last zone.</summary>
    private (EnemyCollisionBase? Enemy, int Zone) GetEnemyBladeSecondGun()
    {
        for (var zone = 0; zone < listColliderCheck.Length; zone++)
            if (listColliderCheck[zone].First() is { } enemy) return (enemy, zone);

        return (null, Math.Max(0, listColliderCheck.Length - 1));
    }
}
