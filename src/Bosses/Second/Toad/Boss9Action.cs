using System.Collections;
using GAME_ZIZUR._7Zelto.Spines.Shadow;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss9;

/// <summary>The horned toad: arms that aim and swipe, and after every fifth attack its tongue.</summary>
public sealed class Boss9Action : BossAction
{
    public Boss9Attack bossAttack = null!;
    public TongueAttack tongueAttack = null!;

    /// <summary>Its template calls these.</summary>
    public Skill? skill;
    public SpawnAction? spawn;

    /// <summary>They blink at a hit; the rest of it only pales.</summary>
    public Rig[] Arms = [];

    private const int AttacksToTongue = 5, SecondsOfTongue = 3;

    // Its next life takes up the turns where they were.
    private int _count;

    [EnemyAction] public void Attack(float timeDelay) => _ = Run(AttackLoop(timeDelay));

    public Tween FlyTo(Vector2 place, float seconds) => Glide(place, seconds);

    protected override void Flash(float seconds, float whiteness)
    {
        Rig?.Flash(SecondsOfBlend, HitEffectBlend);
        foreach (var arm in Arms) arm.Flash(seconds, whiteness);
    }

    private IEnumerator AttackLoop(float seconds)
    {
        while (true)
        {
            var isTongue = _count == AttacksToTongue;
            if (isTongue) tongueAttack.Step1();
            else bossAttack.Step1();
            _count = isTongue ? 0 : _count + 1;
            yield return Wait.Seconds(isTongue ? seconds + SecondsOfTongue : seconds);
        }
    }
}

/// <summary>Guns that belong to one of its attacks.</summary>
[SettingsGroup]
public sealed class TypeAttack
{
    public BrxShotCtrl[] oneTypeBullet = [];
}

/// <summary>Its four attacks: aimed arms, horn, spread, swipes. Never the same twice in a row.</summary>
public sealed class Boss9Attack : SharingWeapon
{
    public BossChangeAnim changeAnim = null!;
    public List<TypeAttack> listTypeAttack = [];
    public HandController avatarGunRight = null!, avatarGunLeft = null!;

    private int valueChoose;

    private BrxShotCtrl[] Guns => listTypeAttack[valueChoose].oneTypeBullet;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        avatarGunLeft.Rest();
        avatarGunRight.Rest();
    }

    public void Step1()
    {
        PausePath();
        valueChoose = (valueChoose + Rng.Play.Range(1, listTypeAttack.Count)) % listTypeAttack.Count;
        _ = Run(valueChoose switch { 0 => Step2_0(), 1 => Step2_1(), 2 => Step2_2(), _ => Step2_3() });
    }

    private IEnumerator Step2_0()
    {
        var guns = Guns;
        avatarGunLeft.Aim();
        avatarGunRight.Aim();
        yield return Wait.Seconds(1);
        Start(guns);
        yield return Wait.Seconds(2);
        yield return Step3_0(guns);
    }

    private IEnumerator Step3_0(BrxShotCtrl[] guns)
    {
        guns.StopAll();
        LowerArms();
        yield return Wait.Seconds(1);
        ResumePath();
    }

    private IEnumerator Step2_1()
    {
        var guns = Guns;
        yield return Wait.Seconds(1);
        ShowCharge();
        yield return Wait.Seconds(2);
        Start(guns);
        yield return Wait.Seconds(1);
        Step3_1(guns);
    }

    private void Step3_1(BrxShotCtrl[] guns)
    {
        HideCharge();
        Step3_2(guns);
    }

    private IEnumerator Step2_2()
    {
        var guns = Guns;
        changeAnim.PlayAnimAttack3Start();
        yield return Wait.Seconds(1);
        Start(guns);
        yield return Wait.Seconds(3);
        Step3_2(guns);
    }

    private void Step3_2(BrxShotCtrl[] guns)
    {
        guns.StopAll();
        ResumePath();
    }

    private IEnumerator Step2_3()
    {
        // The next attack may begin before the second swipe.
        var guns = Guns;
        avatarGunLeft.LiftToSwipe();
        avatarGunRight.LiftToSwipe();
        yield return Wait.Seconds(1.5f);
        changeAnim.PlayAnimAttack4R();
        yield return Swipe(avatarGunLeft, guns[0]);
        changeAnim.PlayAnimAttack4L();
        yield return Swipe(avatarGunRight, guns[1]);
        yield return Wait.Seconds(1);
        yield return Step3_3(guns);
    }

    private IEnumerator Step3_3(BrxShotCtrl[] guns)
    {
        guns.StopAll();
        // The next attack may be aiming with them already.
        if (valueChoose != 0) LowerArms();
        yield return Wait.Seconds(1);
        ResumePath();
    }

    private void LowerArms()
    {
        avatarGunLeft.BackToOriginalRotation();
        avatarGunRight.BackToOriginalRotation();
    }

    private IEnumerator Swipe(HandController arm, BrxShotCtrl gun)
    {
        yield return Wait.Seconds(0.1f);
        arm.ChangeRotation();
        yield return Wait.Seconds(0.7f);
        Start(gun);
        yield return Wait.Seconds(2.5f);
    }
}

/// <summary>What an arm does in every step.</summary>
public interface IUpdateMode
{
    void OnUpdate();
}

/// <summary>Turns an arm after the ship.</summary>
public sealed class AimPlayer(HandController _handCtrl) : IUpdateMode
{
    public void OnUpdate() => _handCtrl.TurnToPlayer();
}

/// <summary>Holds an arm at the angle of its swipe.</summary>
public sealed class HandDown(HandController _handCtrl) : IUpdateMode
{
    public void OnUpdate() => _handCtrl.TurnToSwipe();
}

/// <summary>One of its arms: it hangs, aims at the ship, or swipes.</summary>
public sealed class HandController : Behaviour, IWeapon
{
    /// <summary>The right arm does all in a mirror.</summary>
    public bool IsRight;
    public Ease animationCurve = Ease.InOutQuad;

    private const float Lifted = 85, Swept = -20, SecondsToAim = 3, SlowTurn = 1, FastTurn = 20, RateOfSwipe = 9;

    private readonly IUpdateMode _aims, _swipes;
    private IUpdateMode? _mode;
    private float _rest, _angle, _speed;

    public HandController() => (_aims, _swipes) = (new AimPlayer(this), new HandDown(this));

    public void Aim()
    {
        SetMode(_aims);
        RotateToPlayer();
    }

    public void LiftToSwipe()
    {
        _angle = Lifted;
        SetMode(_swipes);
    }

    /// <summary>Slowly at first, then ever faster.</summary>
    public void RotateToPlayer()
    {
        _speed = SlowTurn;
        _ = Tweens.To(() => _speed, speed => _speed = speed, FastTurn, SecondsToAim).For(Object);
    }

    public void BackToOriginalRotation()
    {
        SetMode(null);
        _ = Object.TurnTo(_rest, 1).Ease(Ease.OutQuad);
    }

    public void SetMode(IUpdateMode? mode)
    {
        Tweens.KillAll(Object);
        _mode = mode;
    }

    public void ChangeRotation() => _ = Run(Swing());

    /// <summary>Back at once, as a life begins.</summary>
    public void Rest()
    {
        SetMode(null);
        Object.LocalRotation = _rest;
    }

    public void CeaseFire()
    {
        StopAll();
        SetMode(null);
    }

    internal void TurnToPlayer()
    {
        if (BattleTargets.Player is { ActiveInTree: true } ship) Turn(Angles.Of(ship.Position - Object.Position) + 90 - Object.Parent!.Rotation, _speed);
    }

    internal void TurnToSwipe() => Turn(IsRight ? _angle : -_angle, RateOfSwipe);

    protected override void OnWake() => _rest = Object.LocalRotation;

    protected override void OnUpdate() => _mode?.OnUpdate();

    private void Turn(float angle, float rate) =>
        Object.LocalRotation += Angles.Difference(Object.LocalRotation, angle) * MathF.Min(1, rate * Time.Delta);

    private IEnumerator Swing()
    {
        _ = Tweens.To(() => _angle, angle => _angle = angle, Swept, 0.6f).Ease(animationCurve).For(Object);
        yield return Wait.Seconds(0.6f);
        _ = Tweens.To(() => _angle, angle => _angle = angle, Lifted, 0.3f).Ease(animationCurve).For(Object);
    }
}

/// <summary>Leaps to the ship's side of the screen and lashes out with its tongue.</summary>
public sealed class TongueAttack : SharingWeapon
{
    public BossChangeAnim changeAnim = null!;

    /// <summary>The tongue, stretched to its full length, with the shape that hurts.</summary>
    public SceneObject tongue = null!;

    /// <summary>Shown where it will strike.</summary>
    public SceneObject Warning = null!;
    public Ease animationCurve = Ease.InOutQuad;

    private static readonly Vector2 p1 = new(-1.5f, -1.5f), p2 = new(1.5f, -1.5f);

    private static readonly Vector2 Rolled = new(1, 0.1f);

    private const float SecondsOfSting = 0.2f, SecondsToRoll = 0.3f;

    private Vector2 cachePoint, _stand;
    private Shape _sting = null!;

    private Boss9Action Toad => (Boss9Action)Boss!;

    protected override void OnWake()
    {
        base.OnWake();
        _sting = tongue.Need<Shape>();
    }

    public void Step1()
    {
        PausePath();
        cachePoint = Toad.Object.Position;
        _stand = BattleTargets.Player is { Position.X: < 0 } ? p1 : p2;
        MoveToPoint(_stand);
        ShowCharge();
        Warning.Active = true;
        _ = Delay(0.5f, () => Run(Step2()));
    }

    public void MoveToPoint(Vector2 vec) => _ = Toad.FlyTo(vec, 0.5f).Ease(animationCurve);

    public override void CeaseFire()
    {
        base.CeaseFire();
        (tongue.Active, Warning.Active) = (false, false);
    }

    // Its boss is still on the way there when the warning begins.
    protected override void OnLateUpdate() => Warning.Position = _stand + Object.LocalPosition;

    private IEnumerator Step2()
    {
        changeAnim.PlayAnimAttack5Start();
        yield return Wait.Seconds(0.5f);
        HideCharge();
        SoundManager.SoundBossAction(SoundFire);
        (Warning.Active, tongue.Active, tongue.LocalScale, _sting.Enabled) = (false, true, Rolled, true);
        _ = tongue.ScaleTo(1, 0.08f);
        yield return Wait.Seconds(SecondsOfSting);
        _sting.Enabled = false;
        yield return tongue.ScaleTo(Rolled, SecondsToRoll);
        tongue.Active = false;
        yield return Wait.Seconds(3 - SecondsToRoll);
        Step3();
    }

    private void Step3()
    {
        _ = Toad.FlyTo(cachePoint, 1).Ease(animationCurve);
        _ = Delay(3, () => ResumePath());
    }
}

/// <summary>A gun that goes on for the rest of most fights.</summary>
public sealed class Skill : WeaponPart
{
    public BrxShotCtrl bullet = null!;

    private const float SecondsToEnd = 50;

    public void Step1() => _ = Run(Step2());

    private IEnumerator Step2()
    {
        yield return Wait.Seconds(0.5f);
        Start(bullet);
        yield return Wait.Seconds(SecondsToEnd);
        Step3();
    }

    private void Step3() => bullet.StopShotRoutine();
}

/// <summary>The beam of its horn.</summary>
public sealed partial class Laser : Behaviour, IWeapon
{
    private LaserCenterController laser = null!;

    /// <summary>The charge is nearly over: from here on it is certain to burn.</summary>
    public bool isDone { get; private set; }

    public void ShotLaser() => _ = Run(StartShotLaser());

    public void CeaseFire() => StopAll();

    protected override void OnWake() => laser = Object.GetInChildren<LaserCenterController>(alsoInactive: true)!;

    private IEnumerator StartShotLaser()
    {
        isDone = false;
        laser.ShotLaser();
        yield return Wait.Seconds(0.7f * laser.timeCharge);
        isDone = true;
    }
}

public sealed class Boss9Collision : SecondCollision;
