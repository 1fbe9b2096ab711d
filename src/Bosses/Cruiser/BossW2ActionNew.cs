/*
 * Ties every shot of the main weapons to a strike of the boss's figure. A volley charges all
 * weapons; each then plays one strike per gun, and the event in the strike clip fires the gun that
 * each weapon has reached. The index cnt links the timer to that event, so it is set before the
 * strike is played. The change of form stops the weapons and starts the transform clip, whose end
 * completes the change and brings the second idle.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The second world's ruler: beams close the field, and its barrels fill what is left, gun after gun.</summary>
public sealed class BossW2ActionNew : TwoFormBoss
{
    public BossW2MainWeaponGun[] bossW2MainWeaponGun = [];
    public BossW2LaserGun bossW2LaserGun = null!;
    public BossW2ChangeAnim bossW2ChangeAnim = null!;
    public SceneObject effectForm2 = null!;

    /// <summary>
    /// False while the first-form strike plays, so that a caller who asks can hold the change back
    /// until it ends.
    /// </summary>
    public override bool MayTakeSecondForm => !bossW2ChangeAnim.isAnimAttack1Playing;

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => Once(Every(timeDelay, Volley));

    [EnemyAction] public void ShootLaser() => CallLaser(bossW2LaserGun, standsStill: false);

    public override void BossForm1_To_Form2()
    {
        // Succeeds at most once in a life, so a second call neither stops the weapons nor restarts
        // the clip.
        if (!BeginChange()) return;
        // This only sets a timer: beams that burn already may last up to two seconds into the
        // change, while the weapons below are stopped at once.
        bossW2LaserGun.FinishTweenShootLaser();
        foreach (var weapon in bossW2MainWeaponGun) weapon.StopShootMainWeaponStep2();
        bossW2ChangeAnim.PlayAnimTransform();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        effectForm2.Active = false;
    }

    protected override void OnChanged()
    {
        effectForm2.Active = true;
        bossW2ChangeAnim.PlayAnimIdle2();
    }

    protected override void OnDeathBegins() => bossW2ChangeAnim.PlayAnimDie();

    private void Volley()
    {
        foreach (var weapon in bossW2MainWeaponGun) weapon.ShootMainWeaponStep1();
    }
}

public sealed class BossW2CollisionNew() : ScriptedCollision(AtHalf, keepsAssault: true, diesInDeadZone: false);

/// <summary>The figure of the second world's ruler. The blow of either attack fires every main weapon.</summary>
public sealed class BossW2ChangeAnim : BossRigControl
{
    public BossW2ActionNew bossAction = null!;

    private const int Attack1 = 0, Attack2 = 1, Die = 3, Idle1 = 4, Idle2 = 5, Transform = 6;

    /// <summary>
    /// An empty track, another clip or a finished strike all give false.
    /// </summary>
    public bool isAnimAttack1Playing => skeletonAnimation.Current() is { Clip.Index: Attack1, Finished: false };

    public void PlayAnimAttackNormal1() => Play(Attack1, 0.5f);

    public void PlayAnimAttackNormal2() => Play(Attack2, 0.5f);

    public void PlayAnimDie() => PlayAlone(Die, 0.2f);

    public void PlayAnimIdle1() => Play(Idle1, 1, loops: true);

    public void PlayAnimIdle2() => Play(Idle2, 1, loops: true);

    public void PlayAnimTransform() => Play(Transform, 1, track: 1);

    protected override void OnComplete(int animation)
    {
        switch (animation)
        {
            case Attack1: PlayAnimIdle1(); break;
            case Attack2: PlayAnimIdle2(); break;
            case Transform:
                // The transform plays on track 1, which is emptied before the change completes,
                // since completing it starts the second idle.
                skeletonAnimation.Clear(1);
                bossAction.CompleteChange();
                break;
            case Die:
                // Only the first weapon's turning object is switched off; OnBossRestart switches
                // it on again.
                bossAction.bossW2MainWeaponGun.FirstOrDefault()?.tweenRotBrxShot.Object.Active = false;
                bossAction.bossW2LaserGun.Object.Active = false;
                break;
        }
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation is not (Attack1 or Attack2)) return;
        foreach (var weapon in bossAction.bossW2MainWeaponGun) weapon.ShootGunCtrlList();
    }
}

/// <summary>Walks through its guns: for each the boss's figure strikes once, and the blow fires it.</summary>
public sealed class BossW2MainWeaponGun : WeaponPart
{
    public BossW2ActionNew bossAction = null!;
    public BrxShotCtrl[] gunCtrlList = [];
    public Poses animMainWeapon = null!;
    public TweenRotation tweenRotBrxShot = null!;

    private const float SecondsToFire = 2, SecondsAGun = 4, SecondsToPark = 2, RestAngle = 30;

    /// <summary>
    /// Index of the gun that the next blow fires. Strike moves it only within the list, so after
    /// the last gun it stays there and remains valid; the list needs at least one gun.
    /// </summary>
    private int cnt;

    protected override Poses[] Animators => field ??= [animMainWeapon];

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        (tweenRotBrxShot.Object.Active, cnt) = (true, 0);
        Park(tweenRotBrxShot, RestAngle);
    }

    public void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        StopAll();
        this.After(SecondsToFire, weapon => weapon.ShootMainWeaponStep2());
    }

    public void ShootGunCtrlList() => Start(gunCtrlList[cnt]);

    public void StopShootMainWeaponStep2()
    {
        gunCtrlList[cnt].CeaseFire();
        StopAll();
        HideCharge();
        Park(tweenRotBrxShot, RestAngle);
        ResumePath();
        Trigger(Idle);
    }

    /// <summary>
    /// Flight and idle pose return at once, and the muzzles turn back two seconds later. Unlike
    /// StopShootMainWeaponStep2, it silences no gun.
    /// </summary>
    public void BossResumeMove()
    {
        ResumePath();
        Trigger(Idle);
        this.After(SecondsToPark, weapon => Park(weapon.tweenRotBrxShot, RestAngle));
    }

    private void ShootMainWeaponStep2()
    {
        Trigger(Attack2);
        HideCharge();
        tweenRotBrxShot.Restart();
        Strike(0);
    }

    private void Strike(int gun)
    {
        // With three guns the strikes start 2, 6 and 10 seconds after step one; at 14 seconds the
        // index is 3 and the walk ends, with cnt still 2.
        if (gun >= gunCtrlList.Length) return;
        cnt = gun;
        if (IsInSecondForm) bossAction.bossW2ChangeAnim.PlayAnimAttackNormal2();
        else bossAction.bossW2ChangeAnim.PlayAnimAttackNormal1();
        this.After(SecondsAGun, weapon => weapon.Strike(weapon.cnt + 1));
    }
}

/// <summary>Beams that stand where their lines were drawn.</summary>
public sealed class BossW2LaserGun() : LaserPart(3.3f)
{
    public SceneObject[] listLineWarning = [];

    private const float SecondsOfBeam = 2;

    protected override Beam[] Beams => ((TwoFormBoss)Boss!).spriteBasedLaserList;

    public override void ShootLaserStep1()
    {
        // When the beams may not fire, this hides the lines instead of drawing them.
        ShowLines(MayFire);
        base.ShootLaserStep1();
    }

    public override void FinishTweenShootLaser() => this.After(SecondsOfBeam, laser => laser.StopShootLaser());

    public override void CeaseFire()
    {
        base.CeaseFire();
        ShowLines(false);
    }

    /// <summary>
    /// The warning lines go as the beams come on. No sweep ends these beams, so the timer set here
    /// is what turns them off.
    /// </summary>
    protected override void Burn()
    {
        ShowLines(false);
        FinishTweenShootLaser();
    }

    private void StopShootLaser()
    {
        TurnOff();
        Trigger(LaserIdle);
    }

    private void ShowLines(bool areShown)
    {
        foreach (var line in listLineWarning) line.Active = areShown;
    }
}
