/*
 * Checks that the health of a tower climb outlives the ship that flies it. The tests share one
 * climb record, `_climb`, which the ship reads when it starts and writes back at a pause, at the
 * room's end, at its death or revival, or a moment after a hit. Most of them field the ship
 * through `Climb` or `Fly`, hurt or heal it, and compare `CurrentHP` with `_climb.hp`. The rest
 * look at the escort drones: how many lines they fire at a rank and when their guns start and
 * stop.
 */
namespace Quorvel.Game.Tests.Combat;

public class TowerGuardianTests : RangeTest
{
    private readonly ObscuredClimbTowerClient _climb = ModeExhibits.OpenTower().client;

    /// <summary>
    /// One below the full 2000, so the asserts can tell carried health from full health.
    /// </summary>
    public TowerGuardianTests() => _climb.hp = 1999;

    public override void Dispose()
    {
        // The climb wrapper and the booster are static state, so they would leak into the next
        // test.
        _ = Simple.Center.Instance.Remove<WrapperClimbTower>();
        CacheGameStatic.DisableBooster(BoosterType.HPup);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(Rank.SS, 0, 0), InlineData(Rank.SSS, 1, 0), InlineData(Rank.X2, 2, 0), InlineData(Rank.X4, 2, 1), InlineData(Rank.X6, 2, 2)]
    public void Its_rank_decides_its_escort(Rank rank, int firstLines, int secondLines)
    {
        var squad = Climb(rank).aircraftStrategy!;
        // A pair that was not fielded counts as 0 lines, which is how SS expects (0, 0).
        Assert.Equal((firstLines, secondLines), (squad.pairDrone1?.bulletLeft.m_wayNum ?? 0, squad.pairDrone2?.bulletLeft.m_wayNum ?? 0));
    }

    [Fact]
    public void A_boosters_health_lies_on_top_is_not_cut_by_a_heal_and_is_never_kept()
    {
        var ship = Fly<Aircraft21Guardian>(AircraftTypeEnum.Guardian);
        CacheGameStatic.EnableBooster(BoosterType.HPup);
        ship.AircraftAction();
        ship.ChangeHpCurrent(50);
        // The booster lays a quarter on top: 1999 × 1.25 = 2498.75, cut to 2498. The heal of 50
        // changes nothing, because health is already above `maxHP`.
        Assert.Equal((2498, 2000), (ship.CurrentHP, ship.maxHP));

        ship.TakeDamage(400);
        ship.AircraftActionEndLevel();
        // A hit of 400 costs this ship 320, so 2498 falls to 2178, and the climb keeps no more
        // than its maximum of 2000.
        Assert.Equal((2178, 2000), (ship.CurrentHP, _climb.hp));
    }

    [Theory]
    [InlineData(false, 1779, 1779), InlineData(true, 2178, 2000)]
    public void A_life_that_is_found_heals_the_climb_beneath_a_boosters_health(bool hasBooster, int now, int kept)
    {
        var ship = Fly<Aircraft21Guardian>(AircraftTypeEnum.Guardian);
        if (hasBooster) CacheGameStatic.EnableBooster(BoosterType.HPup);
        ship.AircraftAction();
        ship.TakeDamage(400);
        _ = PUController.Instance.Execute(powerupName.life, ship, 1);
        ship.AircraftActionEndLevel();
        // Without a booster, 1999 - 320 = 1679 and the life adds 100, giving 1779. With one, the
        // ship stays at 2178 while the climb is filled to 2000.
        Assert.Equal((now, 2000, kept), (ship.CurrentHP, ship.maxHP, _climb.hp));
    }

    [Fact]
    public void Losses_are_written_at_a_pause_and_at_the_rooms_end_and_a_revival_gives_half()
    {
        var ship = Climb(Rank.SSS);
        ship.TakeDamage(400);
        // The hit alone writes nothing yet; the pause below does.
        Assert.Equal(1999, _climb.hp);
        World.TellPaused(true);
        World.TellPaused(false);
        Assert.Equal(1679, _climb.hp);

        // Damage of -1 kills outright, and the death is written at once, without a pause.
        ship.TakeDamage(-1);
        Assert.Equal((0, false), (_climb.hp, ship.aircraftStrategy!.pairDrone1!.gunLeft.shooting));
        World.Run(2);
        Side.RevivalSquadEvent();
        Assert.Equal((1000, 1000), (ship.CurrentHP, _climb.hp));

        World.Run(0.2);
        // After a revival the escort has to fly in again, so its guns wait until it has arrived.
        Assert.False(ship.aircraftStrategy.pairDrone1.gunLeft.shooting, "fires from below the screen");
        World.Run(3.8);
        Assert.True(ship.aircraftStrategy.pairDrone1.gunLeft.shooting);
        ship.TakeDamage(400);
        ship.AircraftActionEndLevel();
        // Half of 2000 came back, and 1000 - 320 leaves 680.
        Assert.Equal((680, false), (_climb.hp, ship.aircraftStrategy.pairDrone1.gunLeft.shooting));
    }

    [Fact]
    public void Its_escort_fires_as_long_as_itself_after_a_victory()
    {
        var ship = Climb(Rank.SSS);
        ship.MainGunRests = false;
        Side.playerControllerScript.PlayerWin();
        // The waits add up: ship and escort still fire 0.9 seconds after the win and have both
        // stopped by 1.1.
        foreach (var (wait, fires) in ((double, bool)[])[(0.9, true), (0.2, false)])
        {
            World.Run(wait);
            Assert.Equal((fires, fires), (ship.mainWeaponBrxShotCtrl.shooting, ship.aircraftStrategy!.pairDrone1!.gunLeft.shooting));
        }
    }

    [Fact]
    public void A_loss_is_written_a_moment_later_so_that_killing_the_game_heals_nothing()
    {
        Climb(Rank.SSS).TakeDamage(400);
        World.Run(1.2);
        Assert.Equal(1679, _climb.hp);
    }

    [Fact]
    public void The_fall_that_ends_a_climb_takes_nothing_from_the_next()
    {
        var ship = Climb(Rank.SSS);
        // The climb is ended before the ship falls, so the death must not write 0 over the health
        // that the next climb starts with.
        WrapperClimbTower.Running!.SetGameLoseOrGiveUp();
        ship.TakeDamage(-1);
        Assert.Equal(WrapperClimbTower.MaxHp, _climb.hp);
    }

    [Fact]
    public void The_tower_fields_it_with_the_climbs_health_and_an_escort_that_arrives()
    {
        Flight.Choose(Flight.In(TypeEvent.ClimbTower));
        CacheGame.SetZizurShipRankRuvoQB((int)AircraftTypeEnum.Guardian, (int)Rank.X6);
        _ = BattleStage.Open(() => Templates.Spawn("ShipRange"), withPilot: false);
        BattleState.Begin();
        AllPlayerManager.Instance!.playerCampaign.InitPlayer();
        World.Run(5);
        // Rank and event are put back before the asserts, so that a failing assert can't leave
        // them set for other tests.
        CacheGame.SetZizurShipRankRuvoQB((int)AircraftTypeEnum.Guardian, 0);
        Flight.Choose(Flight.Current with { Event = default });

        var ship = (Aircraft21Guardian)AllPlayerManager.Ship!;
        Assert.Equal((1999, 2000, true), (ship.CurrentHP, ship.maxHP, ship.aircraftStrategy!.pairDrone2!.gunRight.shooting));
    }

    /// <summary>
    /// The 3 seconds let the escort arrive and start firing before a test looks at it.
    /// </summary>
    private Aircraft21Guardian Climb(Rank rank)
    {
        var ship = Fly<Aircraft21Guardian>(AircraftTypeEnum.Guardian, rank);
        ship.AircraftAction();
        World.Run(3);
        return ship;
    }
}
