namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss11;

/// <summary>The iron kraken: a wound changes none of its weapons.</summary>
public sealed class Boss11Action : KrakenBoss
{
    public TargetGun boss9TargetGun = null!;
    public CenterGun boss9MainWeanponCenter = null!;

    protected override bool HasTenBars => true;

    protected override GunPart Tail => boss9TargetGun;

    protected override GunPart Mouth => boss9MainWeanponCenter;
}

public sealed class Boss11Collision() : SiegeCollision(AtThird);

/// <summary>The gun in the iron kraken's tail.</summary>
public sealed class TargetGun() : ChargedGun(1.36f, 0, 1)
{
    public BrxShotCtrl[] gunCtrlListPhase = [];

    protected override BrxShotCtrl[] Guns => gunCtrlListPhase;
}

/// <summary>The iron kraken's mouth.</summary>
public sealed class CenterGun() : ClipGun(returnsToIdle: true)
{
    public BrxShotCtrl[] gunCtrlListPhase = [];

    protected override BrxShotCtrl[] Guns => gunCtrlListPhase;
}
