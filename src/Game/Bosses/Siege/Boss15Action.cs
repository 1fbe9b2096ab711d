/*
 * Gives the sword saint's boss, hit side and weapons types of their own in this namespace. Apart
 * from HasTenBars the bodies are empty, so behaviour is changed in the base classes, where it
 * reaches their other heirs too.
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

public sealed class LockSwordElement : BossSwordSaintLockSwordElement;

public sealed class SwordSaintWind : BossSwordSaintWindThrushController;

public sealed class WindThrushElement : BossSwordSaintWindThrushElement;

public sealed class SpinController : BossSwordSaintSpinSwordController;

public sealed class SpinSwordElement : BossSwordSaintSpinSword;
