namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss17;

/// <summary>The iron reaper. Its shields only fire: they do not cover it.</summary>
public sealed class Boss17Action : BossDeathAction
{
    protected override bool HasTenBars => true;
}

public sealed class Boss17Collision : SiegeCollision;

public sealed class BlackHold : BossDeathBlackHoldController;

public sealed class Crystal : BossDeathCrystal;

public sealed class CrystalCollision : BossDeathCrystalCollision;

public sealed class CrystalShieldCollision : BossDeathCrystalShieldCollision;

/// <summary>The burning sky of the iron reaper's set piece.</summary>
public sealed class BossDeathBG : Quorvel.Game.Bosses.BossDeathBG;
