/*
 * Builds a player's side from two inline templates, with ships whose numbers a test can foresee.
 * Build puts the plain ships under two of the game's own aircraft types, in the shared templates
 * and the sheet dictionary, then spawns the side and returns its PlayerInit. The rows it displaces
 * wait in Own until PutAway restores them, so PutAway has to run before the game's own ships are
 * needed again.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>A player's side with plain ships, ready to fight.</summary>
internal static class TestSquad
{
    /// <summary>
    /// The names are plain text, so the compiler does not notice when TestShip or a field set here
    /// is renamed.
    /// </summary>
    private const string Ship = """
        <Object tag="player" layer="Player">
          <CircleShape Radius="0.3"/>
          <VelkorNwayShot/>
          <BrxShotCtrl m_startOnAwake="false"><m_shotList><ShotInfo m_shotObj="@self" m_afterDelay="0.1"/></m_shotList></BrxShotCtrl>
          <TestShip mainWeaponBrxShotCtrl="@self" listMainWeaponBrxSetData="@self"/>
        </Object>
        """;

    private const string Players = """
        <Object>
          <AllPlayerManager playerCampaign="@player"/>
          <Object name="player">
            <PlayerInit playerControllerScript="@self" wingmanMoveScript="@drones"/>
            <PlayerController playerSpeed="30"/>
          </Object>
          <Object name="drones"><WingmanMove/></Object>
        </Object>
        """;

    /// <summary>
    /// Displaced sheet rows by aircraft type; empty means that nothing is borrowed.
    /// </summary>
    private static readonly Dictionary<int, AircraftSheetSource> Own = [];

    /// <summary>Gives the game its own ships back, for the tests that follow.</summary>
    public static void PutAway()
    {
        if (Own.Count == 0) return;
        foreach (var (type, row) in Own) AircraftSheetSource.dictionary[type] = row;
        Own.Clear();
        Templates.Forget();
    }

    public static PlayerInit Build(int ships = 1, string template = Ship, int leftDrone = 0)
    {
        BattleState.Begin();
        foreach (var type in new[] { AircraftTypeEnum.CandyPine, AircraftTypeEnum.RadiantStar })
        {
            _ = Templates.Read(type.ToString(), template);
            // TryAdd keeps the first row saved, so a second Build cannot store a test row as the
            // game's own.
            _ = Own.TryAdd((int)type, AircraftSheetSource.Get((int)type));
            AircraftSheetSource.dictionary[(int)type] = new AircraftSheetSource
            {
                tier = 1, base_level = 1, using_skill_number = 2, using_skill_time = 3, using_skill_cooldown_time = 10
            };
        }
        _ = Templates.Read("TestPlayers", Players);
        var side = Templates.Spawn("TestPlayers").Need<AllPlayerManager>().playerCampaign;
        // Types are counted up from CandyPine, and just two are prepared above, so ships should
        // not exceed 2.
        side.InitPlayer([.. Enumerable.Range((int)AircraftTypeEnum.CandyPine, ships)
            .Select(type => new SquadData { AircraftType = type, LeftDroneType = leftDrone })], 0);
        return side;
    }
}

internal class TestShip : Aircraft
{
    protected override int LevelCount => 10;

    /// <summary>
    /// The division drops the remainder: levels 1 and 2 have one gun, levels 3 to 5 have two.
    /// </summary>
    protected override ShipLevel ReadLevel(int level) => new(100 + level, 1 + level / 3, 10, 50, 8, 300, 200, 1000, 500);

    public override void UseActiveSkill()
    {
    }

    public override void StopActiveSkill()
    {
    }
}
