/*
 * Runs the beams in passes of two short pulses and a rest, and burns what they touch. The
 * inherited StartFiring runs Cycle, which lights one pair at a time and puts all out before the
 * rest. StopFiring clears _goesOn, which Cycle reads only between passes, so a new start before
 * then just carries the running cycle on.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Four beams that flash in pairs and then rest: a second weapon, or a merged ship's second main gun.</summary>
public sealed class PulsingLasers : ShipWeapon
{
    public Beam[] listLaserHitScript = [];

    private const float SecondsOfPulse = 0.3f, SecondsOfRest = 2.4f;

    private readonly BulletDataBase _record = new();
    private bool _goesOn;

    /// <summary>Each beam is counted once a cycle.</summary>
    public float HitsPerSecond => listLaserHitScript.Length / (2 * SecondsOfPulse + SecondsOfRest);

    protected override void OnWake()
    {
        foreach (var laser in listLaserHitScript) laser.Hit += LaserOnOnLaserHitTriggered;
    }

    /// <summary>
    /// Goes past the override, which lets the pass run on while the ship is still shown.
    /// </summary>
    protected override void OnDisable() => base.StopFiring();

    public override void StartFiring(ShipModel ship)
    {
        _goesOn = true;
        base.StartFiring(ship);
    }

    /// <summary>The pass that has begun is finished, unless the ship is gone.</summary>
    public override void StopFiring()
    {
        _goesOn = false;
        if (Ship is not { IsShown: true }) base.StopFiring();
    }

    protected override IEnumerator Cycle()
    {
        var wait = Wait.Seconds(0);
        while (_goesOn)
        {
            // Beams 2 and 3 flash first, then 0 and 1, since Light takes i / 2 as the pair.
            for (var pair = 1; pair >= 0; pair--)
            {
                Light(pair);
                Sound.Play("ShipPulse");
                yield return wait.Again(SecondsOfPulse);
            }

            Rest();
            // A merged ship at main rate 1.5 rests 2.4 * 0.5 = 1.2 seconds; another ship at second
            // rate 2 rests 2.4 / 2 = 1.2.
            yield return wait.Again(Ship is MergedShip ? SecondsOfRest * (2 - Ship.MainFireRate) : SecondsOfRest / Ship.SecondFireRate);
        }
    }

    /// <summary>
    /// No index halves to -1, so each beam is turned off.
    /// </summary>
    protected override void Rest() => Light(pair: -1);

    private void Light(int pair)
    {
        for (var i = 0; i < listLaserHitScript.Length; i++)
        {
            if (i / 2 == pair) listLaserHitScript[i].TurnOn();
            else listLaserHitScript[i].TurnOff();
        }
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) =>
        _ = hit.Burn(Ship.MakeRecord(_record, Ship is MergedShip merged ? merged.mainWeaponPower1 : Ship.SecondPower));
}
