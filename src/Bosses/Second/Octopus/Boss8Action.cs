/*
 * Runs the octopus's endless round of attacks. Boss8Action starts one weapon per turn and then
 * waits a fixed time, not for the weapon to finish. Each weapon halts the boss's path, goes
 * through its own timed steps and lets the path resume at the end. The animations run beside this
 * on timers of their own, each chain leading back to idle except the death.
 */
using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss8;

/// <summary>The abyss octopus: its guns in changing order, a dive down the middle, and after every eighth attack beams off the walls.</summary>
public sealed class Boss8Action : SecondBoss
{
    public Boss8Attack boss8Attack = null!;
    public Boss8Attack2 boss8Attack2 = null!;
    public Boss8AttackLaser bossLaser = null!;

    private const int AttacksToLaser = 8, SecondsOfDive = 2;

    // Its next life takes up the turns where they were.
    private int _count, _laserCount;

    [EnemyAction] public void Attack(int timeDelay) => _ = Run(AttackLoop(timeDelay));

    private IEnumerator AttackLoop(int seconds)
    {
        while (true)
        {
            var rest = seconds;
            // Gun attacks and dives both count towards the beams, and the beams leave _count
            // alone. With three gun groups the turns run: three gun attacks, dive, three gun
            // attacks, dive, beams.
            if (_laserCount == AttacksToLaser)
            {
                _laserCount = 0;
                bossLaser.Step1();
            }
            else
            {
                _laserCount++;
                // One gun attack for each group in the list, though the group itself is drawn at
                // random, and then a dive. The dive adds its two seconds to the rest: a delay of 5
                // becomes 7.
                if (_count < boss8Attack.listTypeGun.Count)
                {
                    _count++;
                    boss8Attack.ShootStep1();
                }
                else
                {
                    (_count, rest) = (0, seconds + SecondsOfDive);
                    boss8Attack2.Step1();
                }
            }
            yield return Wait.Seconds(rest);
        }
    }
}

/// <summary>Its main weapon: each group of guns has an attack of its own.</summary>
public sealed class Boss8Attack : GroupAttack
{
    public BossChangeAnim bossChangeAnim = null!;

    public void ShootStep1()
    {
        PausePath();
        // This sets both valueChoose and the guns that Fire will use, so it must run before the
        // steps are chosen.
        GetTypeGunToShoot();
        _ = Run(valueChoose == 0 ? ShootStep2_0() : valueChoose == 1 ? ShootStep2_1() : ShootStep2_2());
    }

    private IEnumerator ShootStep2_0()
    {
        yield return Wait.Seconds(0.5f);
        bossChangeAnim.PlayAnimAttack3();
        Fire();
        yield return Wait.Seconds(6);
        ShootStep3_0();
    }

    /// <summary>
    /// The charge glows from second 1, the guns start at second 2, the glow ends half a second
    /// later and the guns stop at second 4.
    /// </summary>
    private IEnumerator ShootStep2_1()
    {
        bossChangeAnim.PlayAnimAttack2Start();
        yield return Wait.Seconds(1);
        ShowCharge();
        yield return Wait.Seconds(1);
        Fire();
        yield return Wait.Seconds(0.5f);
        HideCharge();
        yield return Wait.Seconds(1.5f);
        ShootStep3_0();
    }

    private IEnumerator ShootStep2_2()
    {
        bossChangeAnim.PlayAnimAttack1();
        yield return Wait.Seconds(1.5f);
        Fire();
        yield return Wait.Seconds(1);
        ShootStep3_0();
    }

    /// <summary>
    /// The common end of all three gun attacks, whichever group fired.
    /// </summary>
    private void ShootStep3_0()
    {
        StopGuns();
        ResumePath();
    }
}

/// <summary>Dives down the middle twice, and returns to its path.</summary>
public sealed class Boss8Attack2 : SharingWeapon
{
    public Ease animationCurve = Ease.InOutQuad;

    /// <summary>Shown where it will come down.</summary>
    public SceneObject? Warning;

    private static readonly Vector2 Top = new(0, 2), Bottom = new(0, -3);

    private Vector2 cachePos;

    private Boss8Action Octopus => (Boss8Action)Boss!;

    /// <summary>
    /// About 6.5 seconds pass until the path resumes: 1 to reach the top, 1.5 for a dive, 1 to
    /// climb back, 1.5 for the second dive, 0.5 of pause and 1 for the return.
    /// </summary>
    public void Step1()
    {
        PausePath();
        // Taken once the path is halted, so that Step3 brings the boss back to where it left off.
        cachePos = Octopus.Object.Position;
        Fly(Top, 0.5f);
        Warning.Show(true);
        _ = Delay(1, () => Run(Step2()));
    }

    /// <summary>
    /// A dive cut short never reaches the step that hides the warning, so it is hidden here as
    /// well.
    /// </summary>
    public override void CeaseFire()
    {
        base.CeaseFire();
        Warning.Show(false);
    }

    // Its boss is still on the way there when the warning begins.
    protected override void OnLateUpdate() => Warning?.Position = Top;

    private IEnumerator Step2()
    {
        yield return Dive();
        Fly(Top, 0.5f);
        yield return Wait.Seconds(1);
        yield return Dive();

        // Not sooner: who sees it go takes the middle again.
        Warning.Show(false);
        yield return Wait.Seconds(0.5f);
        Step3();
    }

    /// <summary>
    /// The flight down takes 1 second of the 1.5, which leaves half a second at the bottom.
    /// </summary>
    private IEnumerator Dive()
    {
        SoundManager.Play("BossSlam");
        Fly(Bottom, 1);
        ShakeCamera.Shake(1, 2);
        yield return Wait.Seconds(1.5f);
    }

    private void Step3()
    {
        Fly(cachePos, 1);
        // The wait equals the flight time, so the path resumes as the boss arrives.
        _ = Delay(1, () => ResumePath());
    }

    private void Fly(Vector2 place, float seconds) => _ = Octopus.FlyTo(place, seconds).Ease(animationCurve);
}

/// <summary>Two beams that zigzag between the walls.</summary>
public sealed class Boss8AttackLaser : SharingWeapon
{
    public BossChangeAnim bossChangeAnim = null!;
    public BossDevilOctopusLaserReflect bossLaserLeft = null!, bossLaserRight = null!;

    /// <summary>Angles to begin at, in degrees. The last one is never used.</summary>
    public int[] dataAngel = [0, 0, 0];

    public void Step1()
    {
        PausePath();
        _ = Run(Step2());
    }

    private IEnumerator Step2()
    {
        bossChangeAnim.PlayAnimSkill5Start();
        yield return Wait.Seconds(0.7f);
        // Math.Max keeps the range from being empty when there is a single angle, which is then
        // used. The array needs at least one entry.
        var angle = dataAngel[Rng.Play.Range(0, Math.Max(1, dataAngel.Length - 1))];
        // Measured from the horizontal, the two angles mirror each other left to right: 30 gives
        // -150 and -30.
        bossLaserLeft.ShowAt(angle - 180);
        bossLaserRight.ShowAt(-angle);
        yield return Wait.Seconds(4);
        bossLaserLeft.Hide();
        bossLaserRight.Hide();
        yield return Wait.Seconds(0.5f);
        Step3();
    }

    private void Step3() => ResumePath();
}

/// <summary>Its missiles, which no attack of its own uses: the template calls them.</summary>
public sealed class Boss8Missile : SharingWeapon, IHoldingGun
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    /// <summary>
    /// Seconds from the first shot until the path resumes; the guns stop at that same moment, so a
    /// longer wait also means longer fire.
    /// </summary>
    [Setting] public float timeDelayResumeMove { get; set; } = 0.36f;

    public void ShootMainWeaponStep1() => _ = Run(ShootMainWeaponStep2());

    private IEnumerator ShootMainWeaponStep2()
    {
        yield return Wait.Seconds(0.1f);
        PausePath();
        Start(listGunCtrlUse);
        yield return Wait.Seconds(timeDelayResumeMove);
        ShootMainWeaponStep3();
    }

    private void ShootMainWeaponStep3()
    {
        ResumePath();
        listGunCtrlUse.StopAll();
    }
}

public sealed class Boss8Collision : SecondCollision;

/// <summary>Its animations.</summary>
public sealed class BossChangeAnim : ChainFront
{
    public void PlayAnimAttack1() => Chain("Attack1", 0.5f, 1, PlayAnimIdle);

    public void PlayAnimAttack2Start() => Chain("Attack2_Start", 0.5f, 2, PlayAnimAttack2Loop);

    /// <summary>
    /// Chain counts lengths at natural pace, so pace times lengths gives the rounds seen: 0.3 * 7
    /// is about 2.1 here, while the start and end, at 0.5 * 2, are each seen once.
    /// </summary>
    public void PlayAnimAttack2Loop() => Chain("Attack2_loop", 0.3f, 7, PlayAnimAttack2End, loops: true);

    public void PlayAnimAttack2End() => Chain("Attack2_End", 0.5f, 2, PlayAnimIdle);

    public void PlayAnimAttack3() => Chain("Attack3", 0.7f, 4, PlayAnimIdle, loops: true);

    public void PlayAnimSkill5Start() => Chain("Skill5_start", 0.5f, 2, PlayAnimSkill5Loop);

    /// <summary>
    /// Shows 0.5 * 5 = 2.5 rounds before the end animation takes over, whether or not the beams are
    /// still out.
    /// </summary>
    public void PlayAnimSkill5Loop() => Chain("Skill5_loop", 0.5f, 5, PlayAnimSkill5End, loops: true);

    public void PlayAnimSkill5End() => Chain("Skill5_end", 0.5f, 2, PlayAnimIdle);

    /// <summary>
    /// At half pace, 2.5 natural lengths show the death one and a quarter times before the figure
    /// is hidden. Pending chains are stopped first, so none can bring idle back.
    /// </summary>
    public void PlayAnimDie() => Die("Dead", 0.5f, SecondsOf("Dead") * 2.5f, loops: true);
}
