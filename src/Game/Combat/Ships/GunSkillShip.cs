/*
 * Plays a warning light, then starts the skill's gun after a delay. The bullet count is set on the
 * gun before the routine starts, scaled from the count read at wake. Stopping cancels both phases,
 * and also happens before each use and on disable.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A ship whose skill fires a gun of its own; a longer skill fires more bullets.</summary>
public abstract class GunSkillShip : Aircraft
{
    public BrxShotCtrl activeSkillBrxShotCtrl = null!;
    public SceneObject? fxBeforeShootActiveSkill;

    /// <summary>Seconds between the first light and the first shot.</summary>
    public float timeHideFxShootActiveSkill;

    private int _bulletsOfTemplate;
    private Routine? _skill;

    /// <summary>Whole lines only.</summary>
    protected abstract int BulletsPerLine { get; }

    private BrxBaseShot FirstShot => activeSkillBrxShotCtrl.m_shotList[0].m_shotObj!;

    protected override void OnWake()
    {
        base.OnWake();
        // Read before any use overwrites it; scaling from the live value would compound from one
        // skill to the next.
        _bulletsOfTemplate = FirstShot.m_bulletNum;
    }

    protected override void OnDisable()
    {
        StopActiveSkill();
        base.OnDisable();
    }

    public override void UseActiveSkill()
    {
        StopActiveSkill();
        FirstShot.m_bulletNum = BulletsFor(SkillSeconds);
        _skill = Run(Fire());
    }

    public override void StopActiveSkill()
    {
        _skill?.Stop();
        Show(fxBeforeShootActiveSkill, false);
        activeSkillBrxShotCtrl.StopShotRoutine();
    }

    /// <summary>
    /// Scales the count by time and rounds up to full lines: 30 bullets for 5 seconds, stretched to
    /// 7, make 42, and with 4 per line that becomes 44.
    /// </summary>
    internal int BulletsFor(float seconds) =>
        (int)MathF.Ceiling(seconds * _bulletsOfTemplate / UsingSkillTime / BulletsPerLine) * BulletsPerLine;

    private IEnumerator Fire()
    {
        Show(fxBeforeShootActiveSkill, true);
        yield return Wait.Seconds(timeHideFxShootActiveSkill, BattleClock.Skills);
        Show(fxBeforeShootActiveSkill, false);
        activeSkillBrxShotCtrl.StartShotRoutine();
    }
}
