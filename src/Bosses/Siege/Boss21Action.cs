/*
 * Gives the siege's iron archer ten bars on top of her inherited fight, and makes a moon stone's
 * healing glow a second time.
 */
namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss21;

/// <summary>The iron archer.</summary>
public sealed class Boss21Action : BossArtemisAction
{
    protected override bool HasTenBars => true;

    /// <summary>Her bars glow twice.</summary>
    public override void IncreaseHPByMoonStone(float amount)
    {
        base.IncreaseHPByMoonStone(amount);
        // Looks the panel up only after the half second, so a missing one is skipped.
        _ = Delay(0.5f, () => PanelBossHealbar.Instance?.ShowEffectHealthBossNew());
    }
}

public sealed class Boss21Collision : SiegeCollision;

public sealed class Laser : BossArtemisSplitLaserController;

public sealed class Shield : BossShieldOverride;
