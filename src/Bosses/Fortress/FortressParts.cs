namespace Quorvel.Game.Bosses;

/// <summary>The figure of a jointed fortress: one attack, played thrice, slowly, or twice fast. Each blow fires the centre gun.</summary>
public abstract class FortressFigure() : BossRigControl("shooter")
{
    protected const int Die = 0, Idle = 1, Stun = 2, Attack = 3;

    private JointedFortress Boss => field ??= Object.GetInParent<JointedFortress>()!;

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public void PlayAnimDie() => Play(Die, 0.3f);

    public void PlayAnimAttack() => Play(Attack);

    public void PlayAnimAttackRandomGun() => StartPlayAnimAttackRandomGun();

    public void PlayAnimAttackShotgun1() => StrikeAt(0.4f, figure => figure.Rest());

    public void PlayAnimAttackShotgun2() => StartPlayAnimAttackShotgun2();

    protected override void OnComplete(int animation)
    {
        if (animation == Die) SetTimeScale(1);
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation == Attack && !Boss.isStun) Boss.Centre.ShootMainWeaponStep1();
    }

    private void StartPlayAnimAttackRandomGun() => Strike(first => first.Strike(second => second.Strike(third => third.EndRandomGun())));

    private void StartPlayAnimAttackShotgun2() => StrikeAt(2, first => first.Strike(second => second.Rest()));

    private void StrikeAt(float pace, Action<FortressFigure> then)
    {
        SetTimeScale(pace);
        Strike(then);
    }

    private void Strike(Action<FortressFigure> then)
    {
        if (!Boss.isStun) PlayAnimAttack();
        this.After(Boss.isStun ? 0 : GetTimeDuration(Attack), then);
    }

    private void EndRandomGun()
    {
        Boss.effectStep1Gun.StopAndHide();
        if (!Boss.isStun) PlayAnimIdle();
    }

    private void Rest()
    {
        if (!Boss.isStun) Play(Idle, 1, loops: true);
    }
}

/// <summary>The citadel's figure; a stun breaks off whatever attack it plays.</summary>
public sealed class Boss3ChangeAnim : FortressFigure
{
    public void PlayAnimStun()
    {
        StopAll();
        Play(Stun, loops: true);
    }

    public override void CloseAnim()
    {
        SetTimeScale(1);
        skeletonAnimation.Clear(0);
    }
}

public sealed class BossW3ChangeAnimNoShield : FortressFigure;

/// <summary>A weapon that fires at once, with the one of its guns that its boss has chosen; without a choice, with the last.</summary>
public abstract class ChoosingGun : GunPart
{
    private readonly BrxShotCtrl[] _used = new BrxShotCtrl[1];

    public BrxShotCtrl? gunUsed => _used[0];

    protected abstract BrxShotCtrl? Wanted { get; }

    protected override BrxShotCtrl[] Guns => gunUsed == null ? [] : _used;

    public override void ShootMainWeaponStep1()
    {
        _used[0] = Wanted ?? _used[0];
        Trigger(Attack2);
        Fire();
    }
}

/// <summary>The four centre guns of a jointed fortress.</summary>
public abstract class FortressCentre : ChoosingGun
{
    public BrxShotCtrl randomGun = null!, shotgun1 = null!, shotgun2 = null!, danToa = null!;

    protected override BrxShotCtrl? Wanted => Boss is not JointedFortress boss ? null
        : boss.checkRandomGun ? randomGun : boss.checkShotgun1 ? shotgun1 : boss.checkShotgun2 ? shotgun2 : boss.checkDanToa ? danToa : null;
}

public sealed class Boss3MainWeaponCenterNew : FortressCentre;

public sealed class BossW3GunCenterNoShield : FortressCentre;

/// <summary>A side gun that keeps turning after the ship while it fires.</summary>
public class Boss3MainWeaponLeftRightNew : SideGun
{
    public Boss3GunRotate gunFollowPlayer = null!;

    public override bool Aims
    {
        get => gunFollowPlayer.isStartFollow;
        set
        {
            gunFollowPlayer.isStartFollow = value;
            gunFollowPlayer.GetTranformParent();
        }
    }
}

/// <summary>The same with a single gun.</summary>
public sealed class BossW3GunLeftRightNoShield : Boss3MainWeaponLeftRightNew
{
    public BrxShotCtrl gun = null!;

    protected override BrxShotCtrl[] Guns => field ??= [gun];
}

/// <summary>Turns a gun, drawn facing down, towards the ship or a given point.</summary>
public sealed class Boss3GunRotate : Behaviour
{
    public bool isStartFollow;
    public bool isFollowCrazy;
    public SceneObject? pointLookAt;

    protected override void OnEnable() => Object.LocalRotation = 0;

    protected override void OnUpdate() => GetTranformParent();

    /// <summary>Aims from where its boss has carried it.</summary>
    public void GetTranformParent()
    {
        if (isStartFollow && (isFollowCrazy ? pointLookAt : BattleTargets.Player) is { ActiveInTree: true } target)
            Object.Rotation = Angles.Of(target.Position - Object.Position) + 90;
    }
}
