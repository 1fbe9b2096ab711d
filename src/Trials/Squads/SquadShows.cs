namespace Quorvel.Game.Combat;

/// <summary>A level flown by two squads, with a script for what happens to them.</summary>
public abstract class SquadShow
{
    protected PlayerInit Side => AllPlayerManager.Instance!.playerCampaign;

    protected Aircraft Ship => Side.aircraft!;

    protected virtual SquadData[] Squads =>
        [new() { AircraftType = 1, LeftDroneType = 1, RightDroneType = 10, WingType = 1 }, new() { AircraftType = 2, LeftDroneType = 5, RightDroneType = 5 }];

    public virtual void Show()
    {
        if (BattleStage.Open("Level3", Difficulty.Normal, withPilot: false) == null) return;
        Side.InitPlayer(Squads, 0);
        Script();
    }

    protected abstract void Script();

    protected void At(float second, Action step) => Side.Delay(second, step);
}

/// <summary>The same in two against two, beside a partner.</summary>
public abstract class PartnerShow : SquadShow
{
    public override void Show()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = 6, LeftDroneType = 2, RightDroneType = 4, WingType = 1 }] };
        base.Show();
    }
}

/// <summary>"gallery SquadLife --strip": a change of squad with its auto skill, the loss of both squads, a backup ship, its loss, and a revival.</summary>
public sealed class SquadLifeExhibit : SquadShow, IExhibit
{
    protected override void Script()
    {
        var waiting = Side.sortSquads[1].aircraftAutoSkill!;
        At(2.5f, () =>
        {
            // The half minute on the bench, in one step.
            for (var step = 0; step < 2000; step++) waiting.UpdateTick();
            _ = Side.Squads.Switch();
        });
        foreach (var second in (float[])[6, 9, 14]) At(second, () => Ship.TakeDamage(0, isDieSkipShield: true));
        At(10.5f, () => Side.InitAircraftBackup(AircraftTypeEnum.VuvOdar));
        At(15, Side.RevivalSquad);
    }
}

/// <summary>"gallery ShipShields --strip": the bubble, the ultimate shield and its guns, a silence, and a highest rank's halo.</summary>
public sealed class ShipShieldsExhibit : SquadShow, IExhibit
{
    protected override void Script()
    {
        At(2.5f, () => PUController.Instance.Execute(powerupName.shield, Ship, 1));
        At(3.5f, () => Ship.Hurt(100));
        At(4, () =>
        {
            Side.wing!.isShootActiveShield = 1;
            Ship.ShowUltimateShield();
            Ship.ShootUltimateWeapon();
        });
        At(5.5f, () => Ship.Hurt(100));
        At(6, () => Ship.Silence(2));
        At(8.5f, () => Templates.Spawn(Ship.listFxRankX[^1], Ship.Object));
    }
}

/// <summary>"gallery IceBeam": the beams of ice charge and strike the ship.</summary>
public sealed class IceBeamExhibit : SquadShow, IExhibit
{
    protected override void Script()
    {
        var mount = Templates.Spawn("SuperIceBeam");
        mount.Position = new Vector2(0, 5);
        _ = Side.Repeat(4, mount.GetInChildren<SuperIceBeamController>()!.ShootLaserStep1);
    }
}

/// <summary>"gallery TrickShots": a shell that bursts into more shots, a wave that wipes enemy bullets, and a shot that slows.</summary>
public sealed class TrickShotsExhibit : SquadShow, IExhibit
{
    protected override SquadData[] Squads => [new() { AircraftType = 1 }];

    protected override void Script() => At(2.5f, () =>
    {
        Side.StopShoot();
        _ = Templates.Spawn("TrickShots", Ship.Object);
    });
}

/// <summary>"gallery Partner": a co-op fight; the partner's squad flies pale beside ours.</summary>
public sealed class PartnerExhibit : PartnerShow, IExhibit
{
    protected override void Script() => At(3, () => AllPlayerManager.Teammate!.playerControllerScript.PlayerCoOpMove(-2, -3));
}

/// <summary>"gallery SpareControls --strip": the squad holds its fire and fires on, a ship is flown at once, more health, and a partner's losses.</summary>
public sealed class SpareControlsExhibit : PartnerShow, IExhibit
{
    protected override void Script()
    {
        _ = Templates.Spawn("SkillPanel", new SceneObject("canvas").Add<Canvas>().Object);
        ShotEaters.Join(Side);
        var partner = AllPlayerManager.Teammate!.playerControllerScript;
        At(4, () => PanelSkillController.Instance!.BtnStopShoot());
        At(6, () => PanelSkillController.Instance!.BtnStartShoot());
        At(7, () => Side.playerControllerScript.PlayerBackupInit());
        At(8, () => Side.AddAircraftHp(500));
        At(9, () => partner.PlayerCoopDie(1));
        At(11, () => partner.PlayerCoopDie(0));
    }
}

/// <summary>"gallery SkillPanels": the buttons, the super attack's banners and both displays of block charges.</summary>
public sealed class SkillPanelsExhibit : SquadShow, IExhibit
{
    protected override void Script()
    {
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        _ = Templates.Spawn("SkillPanel", canvas);
        var badge = Templates.Spawn("BlockBadge", canvas).Need<ShieldBlockDmgPilotBooster>();
        badge.Object.LocalPosition = new Vector2(0, 300);
        At(2.5f, () =>
        {
            _ = PUController.Instance.Execute(powerupName.superAttack, Ship, 1);
            Ship.StartBlockDamageNumberTimes(3);
            Ship.callBackBlockDame += badge.BreakShield;
            badge.LoadShield(3);
            badge.SetActiveShield(true);
        });
        At(4, () => Ship.Hurt(100));
        At(5, () => PanelSkillController.Instance!.BtnUseSkill());
    }
}

/// <summary>"gallery PlainShip --strip": the ship without a squad goes through its weapons.</summary>
public sealed class PlainShipExhibit : IExhibit
{
    public void Show()
    {
        if (BattleStage.Open("Level3", Difficulty.Normal, withPilot: false) == null) return;
        AllPlayerManager.Instance!.Object.DestroyNow();
        var guns = Templates.Spawn("OldPlayer").Need<PlayerShoot>();
        guns.Object.Need<PlayerControllerOld>().wingmanControllerIns!.Lent = ((int)WingmanTypeEnum.GatlingGun, (int)WingmanTypeEnum.Lazer);
        var (extra, director) = (guns.Object.Need<SecondaryWeaponController>(), EffectList.Instance!);
        _ = director.Delay(5, () => guns.SetBulletGun(PlayerShoot.TypeBulletGun.HomingMissle));
        _ = director.Delay(7, () => guns.SetBulletGun(PlayerShoot.TypeBulletGun.Lazer));
        _ = director.Delay(9, () => guns.SetWindSlash(2));
        _ = director.Delay(11, () =>
        {
            guns.SetChangeSpeedShot(2);
            extra.SecondaryWeaponStopShoot();
            extra.secondaryWeaponUse = guns.Object.Find("lightning");
            extra.SecondaryWeaponStartShoot();
        });
        _ = director.Delay(15, guns.Object.Need<PlayerControllerOld>().PlayerWin);
    }
}
