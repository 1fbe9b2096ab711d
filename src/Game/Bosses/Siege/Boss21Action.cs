/*
 * Gives the archer, its hit side, laser and shield their own sealed types; all but HasTenBars is
 * inherited.
 */
namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss21;

/// <summary>The iron archer.</summary>
public sealed class Boss21Action : BossArtemisAction
{
    protected override bool HasTenBars => true;
}

public sealed class Boss21Collision : SiegeCollision;

public sealed class Laser : BossArtemisSplitLaserController;

public sealed class Shield : BossShieldOverride;
