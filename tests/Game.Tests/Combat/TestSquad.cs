using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>A player's side with plain ships, ready to fight.</summary>
internal static class TestSquad
{
    public static PlayerInit Build(int ships = 1)
    {
        BattleState.Begin();
        foreach (var type in new[] { AircraftTypeEnum.BataFD, AircraftTypeEnum.VorIriviv })
        {
            Templates.T[type.ToString()] = Ship(type.ToString());
            AircraftSheetSource.dictionary[(int)type] = new AircraftSheetSource { tier = 1, using_skill_number = 2, using_skill_time = 3, using_skill_cooldown_time = 10 };
        }
        var sides = new SceneObject("players").Add<AllPlayerManager>();
        var player = new SceneObject("player", sides.Object) { Active = false };
        var side = player.Add<PlayerInit>();
        side.playerControllerScript = player.Add<PlayerController>();
        side.wingmanMoveScript = new SceneObject("drones").Add<WingmanMove>();
        sides.playerCampaign = side;
        player.Active = true;
        side.InitPlayer([.. Enumerable.Range(1, ships).Select(type => new SquadData { AircraftType = type })], 0);
        return side;
    }

    private static SceneObject Ship(string name)
    {
        var ship = SceneObject.NewTemplate(name);
        ship.Tag = "player";
        _ = ship.Add<CircleShape>();
        var gun = ship.Add<BrxShotCtrl>();
        var shot = ship.Add<VelkorNwayShot>();
        (gun.m_startOnAwake, gun.m_shotList) = (false, [new ShotInfo { m_shotObj = shot, m_afterDelay = 0.1f }]);
        var plane = ship.Add<TestShip>();
        (plane.mainWeaponBrxShotCtrl, plane.listMainWeaponBrxSetData) = (gun, [shot]);
        return ship;
    }

    private sealed class TestShip : Aircraft
    {
        protected override int LevelCount => 10;
        protected override ShipLevel ReadLevel(int level) => new(100 + level, 1 + level / 3, 10, 50, 8, 300, 200, 1000, 500);

        public override void UseActiveSkill()
        {
        }

        public override void StopActiveSkill()
        {
        }
    }
}
