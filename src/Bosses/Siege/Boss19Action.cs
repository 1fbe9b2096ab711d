/*
 * Builds the iron clockwork king on the shared BossRubik classes, setting just HasTenBars and
 * HourHandBurns; the other types add nothing to their bases.
 */
namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss19;

/// <summary>The iron clockwork king. Its hour hand only raises shields.</summary>
public sealed class Boss19Action : BossRubikAction
{
    protected override bool HasTenBars => true;

    protected override bool HourHandBurns => false;
}

public sealed class Boss19Collision : SiegeCollision;

public sealed class ChangeAnim : BossRubikChangeAnimController;

public sealed class ShieldController : BossRubikShieldController;

public sealed class ShieldHourController : BossRubikShieldHourController;
