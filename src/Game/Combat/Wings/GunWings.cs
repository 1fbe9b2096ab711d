/*
 * Runs wings whose skill is a single gun: InitData ties the shots to the player as wing shots,
 * UseActiveSkill starts the gun and a timer, and the timer or StopActiveSkill ends it. The wings
 * below differ only in the table that PowerAt reads.
 */
namespace Quorvel.Game.Combat;

/// <summary>A wing whose skill is a gun that fires for the skill's time.</summary>
public abstract class GunWing : Wing
{
    public BrxShotCtrl brxShotCtrl = null!;
    public VelkorShootSetData[] brxShotCtrlSetDatas = [];

    /// <summary>The shots rise from the bottom of the screen instead of leaving the ship.</summary>
    public bool FiresFromBelow;

    private Routine? _end;

    public override void InitData(WingTypeEnum type, Rank rank, PlayerInit playerInit)
    {
        base.InitData(type, rank, playerInit);
        foreach (var shot in brxShotCtrlSetDatas) shot.FireFor(playerInit, TypePlaneShot.Wing, TypeGunPlayerShotBulletHell.WingPower);
    }

    public override void UseActiveSkill()
    {
        if (FiresFromBelow) brxShotCtrl.Object.Position = new Vector2(0, -View.Height / 2);
        // Also stops the timer of an earlier use, which would otherwise cut the new volley short.
        StopActiveSkill();
        brxShotCtrl.StartShotRoutine();
        _end = Delay(SkillSeconds, brxShotCtrl.StopShotRoutine, BattleClock.Skills);
    }

    public override void StopActiveSkill()
    {
        _end?.Stop();
        brxShotCtrl.StopShotRoutine();
    }

    protected override void OnUpdate()
    {
        // Set again each frame while the gun fires, so that the muzzle stays at the middle of the
        // bottom edge even when its parent moves.
        if (FiresFromBelow && brxShotCtrl.shooting) brxShotCtrl.Object.Position = new Vector2(0, -View.Height / 2);
    }
}

public sealed class Wing1OfJustice : GunWing
{
    protected override int PowerAt(int level) => TableLevels.Row(WingOfJustice1SheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wing17OfHunter : GunWing
{
    protected override int PowerAt(int level) => TableLevels.Row(WingOfHunter17SheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wing18OfSupporter : GunWing
{
    protected override int PowerAt(int level) => TableLevels.Row(WingOfSupporter18SheetSource.GetDictionary(), level).mainweapon_power;
}

public sealed class Wing23OfSwordman : GunWing
{
    protected override int PowerAt(int level) => TableLevels.Row(WingOfSwordman23SheetSource.GetDictionary(), level).mainweapon_power;
}
