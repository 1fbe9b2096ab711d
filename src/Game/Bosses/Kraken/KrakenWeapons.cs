namespace Quorvel.Game.Bosses;

/// <summary>The gun in a kraken's tail.</summary>
public class Boss9TargetGun() : FormGun(1.36f, 1);

public sealed class BossW11TargetGun : Boss9TargetGun;

/// <summary>The tentacles, each with its glow.</summary>
public class Boss9MainWeanponRau() : ListGun(2, 0.3f);

/// <summary>A kraken's mouth, with a list for each form.</summary>
public class Boss9MainWeanponCenter() : ClipGun(returnsToIdle: true)
{
    public BrxShotCtrl[] gunCtrlListPhase1 = [], gunCtrlListPhase2 = [];

    private BrxShotCtrl[] gunCtrlListUse = [];

    protected override BrxShotCtrl[] Guns => gunCtrlListUse;

    protected override void ChooseGuns() => gunCtrlListUse = IsInSecondForm ? gunCtrlListPhase2 : gunCtrlListPhase1;
}

public sealed class BossW11MainWeaponCenter : Boss9MainWeanponCenter;

/// <summary>Launchers left and right. Each volley draws what all splitting bullets burst into.</summary>
public class Boss9MainWeanponLeftRight() : LauncherGun(0.6f)
{
    public BrxShotCtrl[] gunCtrlListUse = [];

    /// <summary>1 or 2; 0 before the first draw.</summary>
    public static int tyleShootRandomInBullet { get; set; }

    protected override BrxShotCtrl[] Guns => gunCtrlListUse;

    public static int DrawPattern() => tyleShootRandomInBullet = Rng.Play.Range(1, 3);

    protected override void ChooseGuns() => DrawPattern();
}

/// <summary>A bullet that bursts into one of its patterns. Only what that gun fires at once comes out.</summary>
public abstract class SplittingBullet : Behaviour
{
    public BrxShotCtrl[] gunCtrlListUse = [];
    public float timeDelayShoot = 1;

    private float _age;

    protected override void OnEnable() => _age = 0;

    protected override void OnDisable() => StopMainWeapon();

    protected override void OnUpdate()
    {
        if ((_age += Time.Delta) < timeDelayShoot) return;
        ShootMainWeapon();
        this.ReleaseOwnBullet();
    }

    public void ShootMainWeapon()
    {
        var choice = Choose();
        if (InPlay && choice < gunCtrlListUse.Length) gunCtrlListUse[choice].StartShotRoutine();
    }

    public void StopMainWeapon()
    {
        foreach (var gun in gunCtrlListUse) gun.StopShotRoutine();
    }

    /// <summary>The pattern's place in the list.</summary>
    protected abstract int Choose();
}

/// <summary>Bursts as the last volley has drawn for all of them.</summary>
public sealed class Boss9BulletX2 : SplittingBullet
{
    protected override int Choose() => (Boss9MainWeanponLeftRight.tyleShootRandomInBullet is > 0 and var drawn ? drawn : Boss9MainWeanponLeftRight.DrawPattern()) - 1;
}
