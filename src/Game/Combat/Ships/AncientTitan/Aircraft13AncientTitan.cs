/*
 * Fires the skill's volley from the skill gun, and raises a shield for the length of the auto
 * skill. The shield's health comes from the sheet row of the ship's level and its burst from the
 * auto-skill power; the end of the skill takes down whatever is left of it.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Stone and gold: satellites circle it, and its skill is one long volley.</summary>
public sealed class Aircraft13AncientTitan : ShipModel, ILevelsFrom<AirC13AncientTitanSheetSource>
{
    private const float RestAfterVolley = 5.2f;

    public int ShieldHealth => AirC13AncientTitanSheetSource.Get(RowNumber(levelAircraft)).autoSkill_shieldHp;

    protected override void ShootActiveSkill()
    {
        Stretch(activeSkillBrxShotCtrl!);
        // BonusSeconds lengthens the rest too: 2 of them make it 7.2 seconds.
        activeSkillBrxShotCtrl!.m_shotList[0].m_afterDelay = RestAfterVolley + BonusSeconds;
        LeadIn(FireSkillGun);
    }
}

/// <summary>Raises the titan's shield.</summary>
public sealed class Aircraft13AutoSkill : ShipAutoSkill<Aircraft13AncientTitan>
{
    public Aircraft13Shield shield = null!;

    protected override IEnumerator StartAutoSkill()
    {
        shield.ResetData(aircraft, aircraft.ShieldHealth, aircraft.AutoSkillPower);
        yield return Wait.Seconds(timeDuration);
    }

    protected override void EndAutoSkill() => shield.DeActiveShield();
}
