/*
 * Links the clips of the fourth ruler's figure to her weapons. The end of one clip chooses the
 * next, and events within the attack clips fire the guns. A side gun asks the boss for the chosen
 * pattern, so that choice must stand before the blow lands. Breeding runs the other way: the belly
 * starts the clip and times the birth itself.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The figure of the fourth world's ruler: it chains her attacks, and their blows fire her guns.</summary>
public sealed class BossW4ChangeAnim : BossRigControl
{
    public BossW4ActionNew bossW4ActionNew = null!;

    private const int Attack1 = 0, Attack2 = 1, Attack3 = 2, Rush = 3, SprayEnd = 4, SprayLoop = 5, SprayStart = 6, Breed = 7, Die = 8, Idle = 9, Move = 10;
    private const float SecondsToSpray = 0.2f;

    /// <summary>Blows of the third attack so far, of all such figures.</summary>
    public static int cntAttack3 { get; set; }

    public void PlayAnimAttack1() => Play(Attack1);

    public void PlayAnimAttack2() => Play(Attack2);

    public void PlayAnimAttack3() => Play(Attack3);

    public void PlayAnimAttack4() => Play(Rush);

    public void PlayAnimAttack5End() => Play(SprayEnd);

    public void PlayAnimAttack5Loop() => Play(SprayLoop, loops: true);

    public void PlayAnimAttack5Start() => Play(SprayStart);

    public void PlayAnimAttack6() => Play(Breed, track: 1);

    public void PlayAnimDie() => Play(Die, 0.5f, track: 1);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public void PlayAnimMove() => Play(Move, loops: true);

    protected override void OnComplete(int animation)
    {
        switch (animation)
        {
            // One strike is two clips: the first fires the right gun by its event, the second,
            // begun here, the left.
            case Attack1: PlayAnimAttack2(); break;
            case Attack2 or Attack3 or SprayEnd: PlayAnimIdle(); break;
            case Rush: PlayAnimMove(); break;
            case SprayStart:
                PlayAnimAttack5Loop();
                // The spray is fired by this timer, not by a blow, and both guns start together.
                this.After(SecondsToSpray, figure => GunPart.Shoot(figure.bossW4ActionNew.bossW4MainWeaponRight, figure.bossW4ActionNew.bossW4MainWeaponLeft));
                break;
            case Die: SetTimeScale(1); break;
        }
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation == Attack1) bossW4ActionNew.bossW4MainWeaponRight.ShootMainWeaponStep1();
        else if (animation == Attack2) bossW4ActionNew.bossW4MainWeaponLeft.ShootMainWeaponStep1();
        else if (animation == Attack3 && !bossW4ActionNew.bossFx) Attack_3(++cntAttack3);
    }

    /// <summary>
    /// Odd counts fire the first gun and even ones the second, so blow 5 goes to gun1Skill3. The
    /// count is static and is not reset here, so a fight may open with either gun.
    /// </summary>
    private void Attack_3(int count)
    {
        SoundManager.SoundBossAction("BossSlam");
        (count % 2 == 1 ? bossW4ActionNew.gun1Skill3 : bossW4ActionNew.gun2Skill3).StartShotRoutine();
    }
}

/// <summary>A side gun with three patterns; its boss says which.</summary>
public sealed class BossW4MainWeaponLeftRight : ChoosingGun
{
    public BrxShotCtrl gunCircle = null!, shotgun = null!, gunSpray = null!;

    /// <summary>
    /// At most one check is true, so their order does not matter. Before the first choice, or under
    /// another boss, there is no gun to give.
    /// </summary>
    protected override BrxShotCtrl? Wanted => Boss is not BossW4ActionNew boss ? null
        : boss.checkGunCircle ? gunCircle : boss.checkShotgun ? shotgun : boss.checkGunSpray ? gunSpray : null;
}

public sealed class BossW4SpiderWebWeapon : SilkGun;

/// <summary>Her belly heaves, over whatever else she does, and her young come out.</summary>
public sealed class BossW4SpawnSpiderBaby : SpiderBelly
{
    public BossW4ChangeAnim bossW4ChangeAnim = null!;

    private const float SecondsToBreed = 0.5f;

    public override void ShootMainWeaponStep1()
    {
        bossW4ChangeAnim.PlayAnimAttack6();
        // Breed asks MayFire after this half second, so a belly silenced meanwhile brings out
        // nothing.
        this.After(SecondsToBreed, belly => belly.Breed());
    }
}
