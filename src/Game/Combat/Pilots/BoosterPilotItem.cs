/*
 * Runs a pilot's boosters, each for a set time. SetData must hand over ship, drones and pilot
 * first; Active then reads duration and strength, calls Apply and books DeActive, which tells the
 * PilotItem and calls Undo. Each subclass supplies Apply and Undo for one kind. Kinds that change
 * a share hand the same Percent back with a minus sign, which relies on Percent being set only in
 * Active. The last kind is also a shield that stands in the ship's shieldList while it holds.
 */
namespace Quorvel.Game.Meta;

/// <summary>The kinds of boosters, as the tables and the icons number them.</summary>
public enum PilotBoosterName { DropSuper = 0, IncreaseDmg = 1, IncreaseFireRate = 2, BlockDmgTaken = 3, RecoverHp = 4, ReduceDmgTaken = 5, CreateShield = 6 }

/// <summary>One of a pilot's boosters: does something to the squad, and undoes it when its time is up.</summary>
public abstract class BoosterPilotItem(PilotBoosterName kind) : Behaviour
{
    private PilotItem _pilotItem = null!;
    private int indexPilot;

    public bool isActive { get; private set; }

    /// <summary>Its kind while it runs, else -1.</summary>
    public int typeBooster => isActive ? (int)kind : -1;

    public float Duration { get; private set; }

    /// <summary>Its strength with this pilot; a share, or a number of hits.</summary>
    protected float Percent { get; private set; }

    protected Aircraft aircraft { get; private set; } = null!;

    protected Wingman[] Drones { get; private set; } = [];

    /// <summary>
    /// Missing drones are left out here, so subclasses can loop without null checks: with only a
    /// right drone, Drones has one entry.
    /// </summary>
    public BoosterPilotItem SetData(Aircraft ship, Wingman? leftWingman, Wingman? rightWingman, int index, PilotItem pilotItem)
    {
        (aircraft, Drones, indexPilot, _pilotItem) = (ship, [.. new[] { leftWingman, rightWingman }.OfType<Wingman>()], index, pilotItem);
        return this;
    }

    public void Active()
    {
        (Duration, Percent, isActive) = (BoosterSheetSource.Get((int)kind).duration, QuibCacheGame.GetPercentBooster(indexPilot, (int)kind), true);
        PUController.Pool_EffectTriggerPowerUp(aircraft.Object);
        Sound.Play("PilotBooster");
        // Apply reads Percent and Duration, so both must be set by now.
        Apply();
        Delay(Duration, DeActive);
    }

    public void DeActive()
    {
        // Undo must run once for each Apply, or a share would be taken off twice; a second call
        // therefore ends here.
        if (!isActive) return;
        isActive = false;
        _pilotItem.CountDownTime();
        Undo();
    }

    /// <summary>
    /// Cancels the booked DeActive as well and does not call Undo itself.
    /// </summary>
    public void StopAllBehavior() => StopAll();

    protected abstract void Apply();

    protected abstract void Undo();
}

/// <summary>Drops a super attack onto the ship.</summary>
public sealed class BoosterPilotItem0() : BoosterPilotItem(PilotBoosterName.DropSuper)
{
    protected override void Apply() => ResourceDropInGameController.Instance?.DropItemSuperPilotBooster(aircraft);

    /// <summary>
    /// The drop is done in one stroke, so there is nothing to take back when the time is up.
    /// </summary>
    protected override void Undo()
    {
    }
}

/// <summary>Ship and drones hit harder.</summary>
public sealed class BoosterPilotItem1() : BoosterPilotItem(PilotBoosterName.IncreaseDmg)
{
    protected override void Apply() => ChangeDamageMainGunAircraftAndDrone(Percent);

    /// <summary>
    /// With a Percent of 0.2, Apply passes 0.2 and this passes -0.2, to the ship and the same
    /// drones.
    /// </summary>
    protected override void Undo() => ChangeDamageMainGunAircraftAndDrone(-Percent);

    private void ChangeDamageMainGunAircraftAndDrone(float share)
    {
        PilotItem.ChangeShipPower(aircraft, share);
        foreach (var drone in Drones) drone.ChangeMainWeaponPowerPercent(share);
    }
}

/// <summary>Ship and drones fire faster.</summary>
public sealed class BoosterPilotItem2() : BoosterPilotItem(PilotBoosterName.IncreaseFireRate)
{
    protected override void Apply() => ChangeSpeedMainWeaponAircraftAndDrone(Percent);

    protected override void Undo() => ChangeSpeedMainWeaponAircraftAndDrone(-Percent);

    private void ChangeSpeedMainWeaponAircraftAndDrone(float share)
    {
        // The ship gets the change on both weapons, a drone only on its main gun.
        aircraft.ChangeMainWeaponSpeedGunPercentForever(share);
        aircraft.ChangeSecondWeaponSpeedGunPercentForever(share);
        foreach (var drone in Drones) drone.ChangeSpeedMainGun(share);
    }
}

/// <summary>The next hits are blocked whole. The pips under the life bar follow the ship's charges by themselves.</summary>
public sealed class BoosterPilotItem3() : BoosterPilotItem(PilotBoosterName.BlockDmgTaken)
{
    private const float SecondsToHide = 0.4f;

    /// <summary>
    /// Counts the blocks still to come, only to know when to hide the panel's display; the blocking
    /// itself is the ship's work.
    /// </summary>
    private int _left;

    /// <summary>
    /// Percent is a number of hits here, and a fraction is cut off: 3.9 gives 3.
    /// </summary>
    protected override void Apply() => BlockDamageTaken((int)Percent);

    protected override void Undo()
    {
        // If the handler stayed, the next activation would add a second one and each block would
        // count twice.
        aircraft.callBackBlockDame -= OnBlocked;
        aircraft.StopBlockDamageNumberTimes();
    }

    private void BlockDamageTaken(int hits)
    {
        _left = hits;
        aircraft.callBackBlockDame += OnBlocked;
        aircraft.StartBlockDamageNumberTimes(hits);
    }

    private void OnBlocked()
    {
        // With 3 hits the count goes 2, 1, 0, and 0.4 seconds later the display is hidden. The
        // test for exactly 0 books this once, even if more calls follow. The booster itself stays
        // active until its time is up.
        if (--_left == 0) Delay(SecondsToHide, () => PanelUITop.Instance?.HidePilotBooster());
    }
}

/// <summary>Heals a share of the full health, second by second.</summary>
public sealed class BoosterPilotItem4() : BoosterPilotItem(PilotBoosterName.RecoverHp)
{
    protected override void Apply()
    {
        PanelUITop.Instance?.ShowEffectHealbarPlayer(Duration);
        // Healing gets whole seconds while the effect above gets the full time: a duration of 5.5
        // gives 5 and 5.5.
        aircraft.StartRecoverHP(Percent, (int)Duration);
    }

    /// <summary>
    /// Only the effect is taken away; the health that was regained stays.
    /// </summary>
    protected override void Undo() => PanelUITop.Instance?.HideEffectHealBarPlayer();
}

/// <summary>Hits cost less.</summary>
public sealed class BoosterPilotItem5() : BoosterPilotItem(PilotBoosterName.ReduceDmgTaken)
{
    protected override void Apply() => ReduceDamageTaken(Percent);

    protected override void Undo() => ReduceDamageTaken(-Percent);

    /// <summary>
    /// Adds to whatever reduction the ship already has, so the sum may pass 1; the shield's formula
    /// below clamps it to between 0 and 1.
    /// </summary>
    private void ReduceDamageTaken(float share) => aircraft.reductionDamageRatio += share;
}

/// <summary>A shield with hit points of its own.</summary>
public sealed class BoosterPilotItem6() : BoosterPilotItem(PilotBoosterName.CreateShield), IShieldPlayer
{
    /// <summary>Seconds after a hit in which the next ones cost nothing.</summary>
    private const float timeInterval = 0.3f;

    /// <summary>
    /// The game time until which ordinary hits are ignored. A new shield sets it to 0, so its first
    /// hit counts at once.
    /// </summary>
    private double _nextHit;

    public bool Available { get; private set; }

    public int ShieldHP
    {
        get;
        private set
        {
            field = value;
            // The points are stored even without a panel; only the drawing is skipped.
            if (PanelUITop.Instance?.uIIngameTopInfoCached is not { } uIIngameTopInfo) return;
            uIIngameTopInfo.CacheShieldPilot = value;
            uIIngameTopInfo.SetShieldBarAircraft(aircraft.CurrentHP, aircraft.maxHP);
        }
    }

    /// <summary>A shield at exactly 0 still takes one more hit.</summary>
    public void TakeDamage(float damage, float atkType = 1, bool isDieImmediately = false)
    {
        // Damage of -1 or less is a sign to kill, not an amount. Such a hit ignores the pause and
        // breaks the shield whatever it has left.
        var isLethal = damage <= -1 || isDieImmediately;
        if (!isLethal && Time.Now < _nextHit) return;

        _nextHit = Time.Now + timeInterval;
        // Defence softens the hit: damage 100 against def 100 gives 10000 / 200 = 50, a reduction
        // of 0.25 leaves 37.5, and the cast makes it 37. A shield of 100 then stands at 63.
        var left = isLethal
            ? -1 : ShieldHP - (int)(damage * damage / (aircraft.def + damage) * (1 - Math.Clamp(aircraft.reductionDamageRatio, 0, 1)) * atkType);
        if (left >= 0)
        {
            ShieldHP = left;
            return;
        }
        // What the hit had beyond the shield's points is dropped here and not passed on to the
        // ship.
        BreakShield();
        SoundManager.SoundBreakShield();
        PanelUITop.Instance?.HidePilotBooster();
    }

    protected override void Apply() => CreateShieldByHpPercent(Percent);

    protected override void Undo() => BreakShield();

    private void CreateShieldByHpPercent(float share)
    {
        aircraft.shieldList.Add(this);
        // A share of 0.25 with 5000 full health gives 1250 points; fractions are cut off.
        StartShield((int)(share * aircraft.maxHP));
    }

    private void StartShield(int points) => (Available, _nextHit, ShieldHP) = (true, 0, points);

    private void BreakShield()
    {
        // Runs a second time from Undo when a hit broke the shield early; the entry is gone by
        // then and the values are already false and 0.
        aircraft.shieldList.Remove(this);
        (Available, ShieldHP) = (false, 0);
    }
}
