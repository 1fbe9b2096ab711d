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

/// <summary>Bursts as the last volley has drawn for all of them.</summary>
public sealed class Boss9BulletX2 : SplittingBullet
{
    protected override int Choose() =>
        (Boss9MainWeanponLeftRight.tyleShootRandomInBullet is > 0 and var drawn ? drawn : Boss9MainWeanponLeftRight.DrawPattern()) - 1;
}
