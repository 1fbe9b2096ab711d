/*
 * Runs a boss whose two-armed skills don't fire by themselves. They raise an arm in the animation
 * class, and the end of that pose starts the gun, lowers the arm and finally closes the track. A
 * coroutine raises the second arm a little after the first. The lasers and the homing missiles
 * skip the figure and start directly. PowerUp writes the values of the current tier into the shots
 * and lasers.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The two-armed gunner: mirrored bursts, missiles, and lasers that aim from either side.</summary>
public sealed class BossWorld44Action : PhaseBaseBossPowerUp
{
    public BossWorld44ChangeAnim bossChangeAnim = null!;
    public BpLaserAim laserLeft = null!, laserRight = null!;
    public BrxShotCtrl gunSkill3 = null!;
    public BrxHomingShot bullet_Skill3 = null!;
    public BrxNwayLockOnShot bullet1_Skill5 = null!, bullet2_Skill5 = null!;
    public BaseBonusBossPowerUp<float> timeCharge = new();
    public BaseBonusBossPowerUp<int> numberBullet_Skill3 = new(), numberBullet1_Skill5 = new(), numberBullet2_Skill5 = new();

    /// <summary>
    /// EntryThatGrows is an index into the action list, and timeShootLaser is the number of shots
    /// in one cast.
    /// </summary>
    private const int EntryThatGrows = 1, timeShootLaser = 3;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        this.After(1, boss => boss.bossChangeAnim.PlayAnimFx());
    }

    /// <summary>
    /// The right laser's times set the pause for both sides; PowerUp keeps the two charge times
    /// equal.
    /// </summary>
    public void Skill1_AimingLaser() => _ = Run(StartSkill1(laserRight.TimeLaser + laserRight.TimeCharge));

    /// <summary>
    /// Chance only decides which arm goes first. Both arms fire in either case.
    /// </summary>
    public void Skill2_CircleShoot() => _ = Run(Rng.Play.Chance(0.5f) ? Skill2RightLeft() : Skill2LeftRight());

    public void Skill3_HomingMissle() => gunSkill3.StartIfIdle();

    /// <summary>A rest in its list.</summary>
    public void Skill4_Shockwave() { }

    public void Skill5_Shotgun() => _ = Run(Rng.Play.Chance(0.5f) ? Skill5RightLeft() : Skill5LeftRight());

    /// <summary>
    /// The number passed on tells the figure which guns to fire. It has to be one that OnComplete
    /// knows, 2 or 5, or the arm goes into its loop without firing.
    /// </summary>
    public IEnumerator Skill2LeftRight() => Burst(2, isLeftFirst: true);

    public IEnumerator Skill2RightLeft() => Burst(2, isLeftFirst: false);

    public IEnumerator Skill5LeftRight() => Burst(5, isLeftFirst: true);

    public IEnumerator Skill5RightLeft() => Burst(5, isLeftFirst: false);

    protected override void PowerUp()
    {
        // Adds a second at each call, while the lines below replace their values.
        GetAction(EntryThatGrows)!.timeNextAction++;
        laserLeft.TimeCharge = laserRight.TimeCharge = FloatCalPowerStats(timeCharge);
        bullet_Skill3.m_bulletNum = IntCalPowerStats(numberBullet_Skill3);
        bullet1_Skill5.m_bulletNum = bullet1_Skill5.m_wayNum = IntCalPowerStats(numberBullet1_Skill5);
        bullet2_Skill5.m_bulletNum = bullet2_Skill5.m_wayNum = IntCalPowerStats(numberBullet2_Skill5);
    }

    private IEnumerator StartSkill1(float timeAfterDelay)
    {
        // The side is drawn anew for each shot, so one laser may fire all three times.
        for (var shot = 0; shot < timeShootLaser; shot++)
        {
            (Rng.Play.Chance(0.5f) ? laserRight : laserLeft).ShotLaser();
            yield return Wait.Seconds(timeAfterDelay);
        }
    }

    private IEnumerator Burst(int skill, bool isLeftFirst)
    {
        Raise(isLeftFirst);
        // Both arms play on the same track, so this pause has to leave room for the first arm's
        // raising pose, whose end fires its gun.
        yield return Wait.Seconds(1.2f);
        Raise(!isLeftFirst);

        void Raise(bool isLeft)
        {
            if (isLeft) bossChangeAnim.PlayAnimAttack_Left_Start(skill);
            else bossChangeAnim.PlayAnimAttack_Right_Start(skill);
        }
    }
}

public sealed class BossWorld44Collision : TierCollision;

/// <summary>The gunner's figure. Its left arm fires the guns named right, and the other way round.</summary>
public sealed partial class BossWorld44ChangeAnim : IndexedFront
{
    public BrxShotCtrl gunLeft_Skill2 = null!, gunRight_Skill2 = null!, gunLeft_Skill5 = null!, gunRight_Skill5 = null!;

    /// <summary>
    /// Clip indexes, shared by Play and OnComplete. They must match the order of the figure's
    /// clips.
    /// </summary>
    private const int LeftEnd = 0, LeftLoop = 1, LeftStart = 2, RightEnd = 3, RightLoop = 4, RightStart = 5, Fx = 6, Idle = 7;
    /// <summary>
    /// The arms have a track of their own and the effect loops on track 2, so raising an arm leaves
    /// the effect running.
    /// </summary>
    private const int Arms = 1;

    /// <summary>
    /// The skill of the latest raise, shared by both arms. A raise for another skill before the
    /// pose ends would change which gun that pose fires.
    /// </summary>
    private int skillIndex;

    public void PlayAnimAttack_Left_End() => Play(LeftEnd, track: Arms);

    /// <summary>
    /// Repeats until something else takes the track: OnComplete has no case for the loops, so their
    /// end leads nowhere.
    /// </summary>
    public void PlayAnimAttack_Left_Loop() => Play(LeftLoop, loops: true, track: Arms);

    public void PlayAnimAttack_Left_Start(int skill) => Raise(LeftStart, skill);

    public void PlayAnimAttack_Right_End() => Play(RightEnd, track: Arms);

    public void PlayAnimAttack_Right_Loop() => Play(RightLoop, loops: true, track: Arms);

    public void PlayAnimAttack_Right_Start(int skill) => Raise(RightStart, skill);

    public void PlayAnimFx() => Play(Fx, loops: true, track: 2);

    /// <summary>
    /// Moves the arm on to its next pose. For skill 5 on the left, LeftStart ends, gunRight_Skill5
    /// starts and LeftEnd plays; when that ends too, the track is closed.
    /// </summary>
    protected override void OnComplete(int animation)
    {
        var fires = skillIndex is 2 or 5;
        switch (animation)
        {
            case LeftEnd or RightEnd: CloseAnim(Arms); break;
            case LeftStart when fires:
                (skillIndex == 2 ? gunRight_Skill2 : gunRight_Skill5).StartIfIdle();
                PlayAnimAttack_Left_End();
                break;
            case RightStart when fires:
                (skillIndex == 2 ? gunLeft_Skill2 : gunLeft_Skill5).StartIfIdle();
                PlayAnimAttack_Right_End();
                break;
            // Reached only for a skill other than 2 or 5, because the guarded cases above take
            // those first.
            case LeftStart: PlayAnimAttack_Left_Loop(); break;
            case RightStart: PlayAnimAttack_Right_Loop(); break;
        }
    }

    private void Raise(int animation, int skill)
    {
        // Stored before the pose starts, since the end of the pose reads it to choose the gun.
        skillIndex = skill;
        Play(animation, track: Arms);
    }
}
