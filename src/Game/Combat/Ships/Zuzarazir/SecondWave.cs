/*
 * An endless cycle that uses one shock wave over and over: each round places it at the ship,
 * writes its damage, spreads it and waits. The fire rate is read once a round and divides growth,
 * sparks and pause alike, so they keep their proportions.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A second weapon: now and then a wave spreads from where the ship is.</summary>
public sealed class SecondWave : ShipWeapon
{
    public Particles fxSecondWeapon = null!;
    public ShockWave SGDamage = null!;
    public float Radius = 7;

    private const float SecondsOfSparks = 3, SecondsToGrow = 2.6f, SecondsBetween = 4.5f;

    protected override IEnumerator Cycle() => StartShootSecondGun();

    private IEnumerator StartShootSecondGun()
    {
        var wait = Wait.Seconds(0);
        while (true)
        {
            var rate = Ship.SecondFireRate;
            Ship.SetFree(SGDamage.Object, Ship.Object.Position);
            // Written anew each round, so a changed power counts from the next wave on. Only Base
            // is taken from the level's row.
            _ = Ship.MakeRecord(SGDamage.Record, Ship.SecondPower with { Base = Ship.RowOf(Ship.secondWeaponPowerLevel).SecondPower });
            SGDamage.ScaleCollider(0, Radius, SecondsToGrow / rate, Ease.OutQuad);
            fxSecondWeapon.Life = SecondsOfSparks / rate;
            fxSecondWeapon.Play();
            Sound.Play("ShipWave");
            // The pause must outlast the growth, or the next round would move a wave still
            // spreading. At a rate of 1.5 the growth takes about 1.73 seconds and the pause 3.
            yield return wait.Again(SecondsBetween / rate);
        }
    }
}
