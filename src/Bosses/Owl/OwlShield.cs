/*
 * Runs the shield through three states: on the arm, broken, and thrown. Hits reach ShieldCollider,
 * which lowers currentHp and calls Destroy at zero; CountSkill then counts the owl's skills until
 * OnUpdate starts RestoreShield. MoveToPlayer instead starts Move, which bounces the shield about
 * and ends in Shatter with isMove still set, so regrowth stays barred until OnBossRestart. The owl
 * reads isDestroy and isMove to know whether it still carries the shield.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon;

/// <summary>An owl's shield. Broken by shots it grows back after some skills; thrown it bounces about and is gone for good.</summary>
public abstract class OwlShield : BouncingFlight, IBossPart
{
    public float percentMaxHpBoss = 3;
    public int numberReflect = 4;
    public int numberSkillToRestore = 3;
    public Particles fx_break = null!, fx_move = null!;
    public OwlBoss bossObj = null!;

    /// <summary>Shown only in flight: on the arm the shield is part of the figure.</summary>
    public Sprite spr = null!;

    private int _countReflect;
    /// <summary>
    /// Damage is stored, not remaining health, so a later rise of maxHp keeps the wound: 100 lost
    /// of 300 leaves 200, and 500 once the maximum is 600.
    /// </summary>
    private float _lost;
    private Routine? _restore, _move;

    /// <summary>
    /// Worked out on each read from the boss's present maxHP: 3 percent of 10000 gives 300.
    /// </summary>
    public float maxHp => percentMaxHpBoss * bossObj.maxHP / 100;

    /// <summary>Side modes make its boss tougher after the restart, and the shield with it.</summary>
    public float currentHp
    {
        get => maxHp - _lost;
        set => _lost = maxHp - value;
    }

    public int countSkill { get; private set; }
    public bool isDestroy { get; private set; }

    /// <summary>Hits do a thousandth of their damage.</summary>
    public bool isActiveDefend { get; set; }

    /// <summary>It has been thrown.</summary>
    public bool isMove { get; private set; }

    public void OnBossRestart()
    {
        isMove = false;
        isActiveDefend = false;
        _countReflect = 0;
        spr.IsHidden = true;
        fx_move.StopAndHide();
        Mend();
    }

    protected override void OnUpdate()
    {
        // The count can fill up in the middle of a skill, because the owl counts a skill at its
        // start; the regrowth then waits for that skill to end.
        if (isDestroy && !isMove && countSkill >= numberSkillToRestore && !bossObj.isUsingSkill && !bossObj.bossFx) Restore();
    }

    public void CountSkill()
    {
        if (isDestroy && !isMove) countSkill++;
    }

    /// <summary>Whole at once.</summary>
    public void Mend()
    {
        (isDestroy, _lost, countSkill) = (false, 0, 0);
        SetCollider(true);
    }

    public void Restore()
    {
        countSkill = 0;
        _restore?.Stop();
        _restore = Run(RestoreShield());
    }

    public new void Destroy()
    {
        bossObj.bossChangeAnim.PlayAnimBreakShield();
        SoundManager.SoundBreakShield();
        Shatter();
    }

    public void SetCollider(bool state) => Object.Need<Shape>().Enabled = state;

    public void MoveToPlayer(Vector2 target)
    {
        (isMove, spr.IsHidden) = (true, false);
        fx_move.ShowAndPlay();
        _move?.Stop();
        _move = Run(Move(TargetFor(target, new Vector2(0, -6))));
        _ = Delay(0.8f, SoundManager.SoundBossHadesDagger);
    }

    /// <summary>
    /// The defence lasts three seconds: one until Mend restores health and collider, and two more
    /// in which the whole shield takes a thousandth of each hit.
    /// </summary>
    private IEnumerator RestoreShield()
    {
        (isDestroy, isActiveDefend) = (false, true);
        bossObj.Skill0_Defend();
        yield return Wait.Seconds(1);
        Mend();
        yield return Wait.Seconds(2);
        isActiveDefend = false;
    }

    private IEnumerator Move(Vector2 target)
    {
        // A regrowth still under way would otherwise call Mend during the throw.
        _restore?.Stop();
        SetCollider(true);
        yield return Wait.Seconds(0.7f);
        bossObj.Detach(Object);
        SetOut(target);
        while (_countReflect < numberReflect)
        {
            if (Bounce())
            {
                SoundManager.SoundBossHadesBlade();
                _countReflect++;
            }

            // With the default of 4, the fourth bounce ends the flight on the spot instead of
            // moving the shield once more.
            if (_countReflect < numberReflect) FlyOn(moveSpeed);
            yield return null;
        }

        SoundManager.SoundGetItemBomb();
        fx_move.Stop();
        spr.IsHidden = true;
        // Destroy would also play the owl's break animation, though the shield has left its arm.
        Shatter();
    }

    private void Shatter()
    {
        isDestroy = true;
        fx_break.ShowAndPlay();
        SetCollider(false);
    }
}

/// <summary>Bounces off the screen's edges.</summary>
public sealed class ShieldController : OwlShield;

/// <summary>Bounces in a room of its own.</summary>
public sealed class BossW24ShieldController : OwlShield
{
    protected override Vector2 Corner => new(3.5f, 5.5f);
}

/// <summary>The hit side of an owl's shield.</summary>
public class ShieldCollider : EnemyCollisionBase
{
    public EnemyHPbar? enemyHPBar;

    private const double FactorInDefence = 0.001;

    public override bool IsPart => !RepelsShots;

    protected override bool RepelsShots => shield.isMove || shield.bossObj.isUsingSkill;

    private OwlShield shield => field ??= Object.Need<OwlShield>();

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (RepelsShots || !IsOpen) return;

        // Stopping at zero lets the exact comparison below catch a hit larger than what was left.
        shield.currentHp = MathF.Max(0, shield.currentHp - BeforeTakeDamage(damage));
        enemyHPBar?.ChangeHPBar((long)shield.currentHp, (long)shield.maxHp);
        if (shield.currentHp == 0) shield.Destroy();
        AfterTakeDamage(damage, fromServer);
    }

    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower)
    {
    }

    /// <summary>
    /// The cast drops fractions: in defence 2500 damage counts as 2, and anything under 1000 as 0.
    /// </summary>
    protected override long BeforeTakeDamage(BulletDataBase damage) => (long)(base.BeforeTakeDamage(damage) * (shield.isActiveDefend ? FactorInDefence : 1));
}

public sealed class BossW24ShieldCollider : ShieldCollider;
