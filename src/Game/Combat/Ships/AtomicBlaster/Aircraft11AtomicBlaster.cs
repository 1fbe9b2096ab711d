/*
 * Sends the skill through the skill gun after its lead-in, and leaves the auto skill to a crew of
 * bots. The bots get their time and the length of a tick at the start, and EndAutoSkill sends them
 * off.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Its skill's shots stick where they hit and go off a second time.</summary>
public sealed class Aircraft11AtomicBlaster : ShipModel, ILevelsFrom<AirC11AtomicBlasterSheetSource>
{
    /// <summary>
    /// Counts a bullet as 9 hits, as if each of its parts met an enemy.
    /// </summary>
    protected override (float Seconds, float Hits) SuperRhythm => (PeriodOf(superAttackBrxShotCtrl), Aircraft11SupperAttackBullet.Parts);

    protected override bool HasWholeFactor => true;

    protected override void ShootActiveSkill() => LeadIn(FireSkillGun);
}

/// <summary>Calls the repair bots.</summary>
public sealed class Aircraft11AutoSkill : ShipAutoSkill<Aircraft11AtomicBlaster>
{
    public Aircraft11AtomicBlasterBotHealer aircraft11AtomicBlasterBotHealer = null!;
    public float healRate = 1;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft11AtomicBlasterBotHealer.StartAction(timeDuration, healRate, aircraft);
        yield return Wait.Seconds(timeDuration);
    }

    protected override void EndAutoSkill() => aircraft11AtomicBlasterBotHealer.EndAction();
}
