/*
 * Fits the shared Sword Saint classes to the siege: the boss turns HasTenBars on, and the sword
 * types take over their bases unchanged, except LockSwordElement, which times its own end.
 */
namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss15;

/// <summary>The iron Sword Saint, with swords of its own.</summary>
public sealed class Boss15Action : BossSwordSaintAction
{
    protected override bool HasTenBars => true;
}

public sealed class Boss15Collision : SiegeCollision;

public sealed class SaintComboSword : BossSwordSaintComboSwordController;

public sealed class SwordSaintLock : BossSwordSaintLockSwordController;

/// <summary>The swords are gone before their burst.</summary>
public sealed class LockSwordElement : BossSwordSaintLockSwordElement
{
    protected override void Meet()
    {
        // Both delays count from the meeting, so the burst follows the sheathing by 0.1 seconds.
        _ = Delay(0.1f, Sheathe);
        _ = Delay(0.2f, Burst);
    }
}

public sealed class SwordSaintWind : BossSwordSaintWindThrushController;

public sealed class WindThrushElement : BossSwordSaintWindThrushElement;

public sealed class SpinController : BossSwordSaintSpinSwordController;

public sealed class SpinSwordElement : BossSwordSaintSpinSword;
