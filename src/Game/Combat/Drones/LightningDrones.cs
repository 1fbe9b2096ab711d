/*
 * Runs the attacks of two lightning drones, which differ in their base class and bolt controller.
 * Rank bonuses reach Take, which raises the hop count. AttackLoop hands that count to the
 * controller with the current damage, then waits, round after round.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Sends a bolt from enemy to enemy.</summary>
public sealed class Wingman11Zipzap : Wingman, IPowersFrom<WingM11ZipzapSheetSource>
{
    public Wingman11LightningBoltController wingman11LightningBoltController = null!;
    public float timeRate = 1.5f;

    /// <summary>Hops of one chain.</summary>
    public int numberLight { get; private set; } = LightningChain.PlainHops;
    protected override void Take(RankBonus bonus)
    {
        // The cast drops the fraction of each bonus by itself: 1.9 adds 1 hop, and two bonuses of
        // 0.5 add none.
        if (bonus.Kind == RankBonusKind.Bolts) numberLight += (int)bonus.Amount;
        else base.Take(bonus);
    }

    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            // Strikes before the first wait. With timeRate 1.5, a RevengeShare of 0.2 and a speed
            // factor of 1, the wait is 1.2.
            wingman11LightningBoltController.ActiveLightning(Damage, numberLight);
            yield return Pause(timeRate * (1 - RevengeShare) * mainWeaponSpeedGunPercent);
        }
    }
}

/// <summary>Sends two chains of lightning at once.</summary>
public sealed class Wingman5Tier2Zipling : WingmanNew, IPowersFrom<WingM5T2ZiplingSheetSource>
{
    public Wingman5Tier2LightningBoltController wingmanLightningBoltController = null!;
    public float timeRate = 1.5f;

    public int numberLight { get; private set; } = LightningChain.PlainHops;
    protected override void Take(RankBonus bonus)
    {
        if (bonus.Kind == RankBonusKind.Bolts) numberLight += (int)bonus.Amount;
        else base.Take(bonus);
    }

    protected override IEnumerator AttackLoop() => ActiveLightningLoop();

    private IEnumerator ActiveLightningLoop()
    {
        while (true)
        {
            // Damage and hops are read anew each round, so a bonus taken during the wait counts
            // from the next strike.
            wingmanLightningBoltController.ActiveLightning(Damage, numberLight);
            yield return Pause(timeRate * (1 - RevengeShare) * mainWeaponSpeedGunPercent);
        }
    }
}
