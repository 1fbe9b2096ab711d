/*
 * Flies squads through simulated time and checks what hits, shields, skills, pick-ups and squad
 * changes do to them. Most tests call Fly, which resets the battle, spawns the side into _side and
 * runs three seconds; they then act through Take or a direct call, let World.Run pass time, and
 * assert. Ship is read from _side anew at each use, so after a change or a loss it means the next
 * ship. The partner tests choose the flight mode and set the teammate's profile before Fly. The
 * tests of the plain ship spawn their own player and leave _side unset.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>The game's own squads on an empty field.</summary>
public sealed class SquadFightTests : GameTest
{
    /// <summary>
    /// Stays null until Fly or a test's own TestSquad.Build sets it, so Ship must not be read
    /// before that.
    /// </summary>
    private PlayerInit _side = null!;

    /// <summary>
    /// A test that still needs the earlier ship after a change has to keep it in a local, as the
    /// bubble test does with first.
    /// </summary>
    private Aircraft Ship => _side.aircraft!;

    /// <summary>
    /// Fifteen hits of 250 land one step apart, yet the loss is that of a single hit: 178 without a
    /// guard, and 89, its half, with the growth shield. Guards with a loss of 0 must cover the
    /// whole run of steps, not just the first one.
    /// </summary>
    [Theory]
    [InlineData("nothing", 178)]
    [InlineData("bubble", 0)]
    [InlineData("ultimate shield", 0)]
    [InlineData("block charge", 0)]
    [InlineData("growth shield", 89)]
    [InlineData("two holders, one gone", 0)]
    [InlineData("boss dead", 0)]
    [InlineData("full armour", 0)]
    public void A_beam_that_reports_in_every_step_costs_one_hit_or_one_shield(string guard, int lost)
    {
        Fly();
        switch (guard)
        {
            case "bubble": Take(powerupName.shield); break;
            case "ultimate shield": Ship.ShowUltimateShield(); break;
            case "block charge": Ship.StartBlockDamageNumberTimes(1); break;
            case "growth shield": Ship.growthShieldPlayer = new HalvingShield(); break;
            case "boss dead": BattleState.BossDead = true; break;
            case "full armour": Ship.reductionDamageRatio = 1; break;
            // Two names hold the same shield and only one lets go. The shield must stay up for the
            // other, hence the expected loss of 0.
            case "two holders, one gone":
                Ship.HoldActiveShield("ship");
                Ship.HoldActiveShield("wing");
                Ship.ReleaseActiveShield("ship");
                break;
        }
        for (var step = 0; step < 15; step++, World.Step()) _ = Ship.Hurt(250);
        Assert.Equal(lost, Ship.maxHP - Ship.CurrentHP);
        // Full armour brings the loss to 0 as well, but there the hit did reach the ship, so the
        // fight no longer counts as untouched.
        Assert.Equal(lost == 0 && guard != "full armour", BattleState.Untouched);
        // One run of the beam also uses up whichever guard was raised; none may be left over for a
        // later hit.
        Assert.False(Ship.HasBubble || Ship.aircraftUsingUltimateShield || Ship.cntBlockDamage > 0);
    }

    /// <summary>
    /// With the three seconds of Fly, the shield is still down at 19.8 seconds and up by 21.8. Gun
    /// 0 raises no shield and fires nothing; guns 1 and 2 fire 12 and 14 balls.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(1, true, 12)]
    [InlineData(2, true, 14)]
    public void The_ultimate_shield_rises_once_and_fires_the_gun_that_its_wing_has(int gun, bool isUp, int shots)
    {
        Fly();
        _side.wing!.isShootActiveShield = gun;
        World.Run(16.8);
        Assert.False(Ship.aircraftUsingUltimateShield);
        var fired = 0;
        // Counting begins only now, just before the shield is due, and by name, because the ship's
        // ordinary bullets may come out of the same pool.
        Pools.Named("BulletPool").Spawned += shot => fired += shot.Name == "ShotSkillBall" ? 1 : 0;
        World.Run(2);
        Assert.Equal((isUp, shots), (Ship.aircraftUsingUltimateShield, fired));
        _ = Ship.Hurt(250);
        // The hit takes the shield down and leaves health whole. With gun 0 there was no shield,
        // so the same hit must cost health.
        Assert.Equal((false, isUp), (Ship.aircraftUsingUltimateShield, Ship.CurrentHP == Ship.maxHP));
        // Twenty more seconds are longer than the first wait, so a shield that rose again on the
        // same timer would show here.
        World.Run(20);
        Assert.False(Ship.aircraftUsingUltimateShield);
    }

    /// <summary>
    /// The ring hangs under the enemy but is placed on the ship, so it is the ring that touches.
    /// Its declared Damage of 100 ends as a loss of 50 health.
    /// </summary>
    [Fact]
    public void A_harmful_part_of_an_enemy_deals_its_own_damage_and_not_a_crash()
    {
        Fly();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(3, 5)).Need<EnemyAction2017>();
        enemy.Restart();
        _ = Templates.Read("Ring", """<Object tag="BulletEnemyUndestroy" layer="EnemyBullet"><CircleShape Radius="1"/><EnemyDamage Damage="100"/></Object>""");
        Templates.Spawn("Ring", enemy.Object).Position = Ship.Object.Position;
        World.Run(0.1);
        Assert.Equal(50, Ship.maxHP - Ship.CurrentHP);
    }

    /// <summary>
    /// The first bubble is popped after five seconds. If its clock still ran, it would end the
    /// second bubble about five seconds in; the check at 9.5 seconds catches that, and the one at
    /// 10.5 shows that the second does end.
    /// </summary>
    [Fact]
    public void A_second_bubble_is_raised_and_lasts_its_own_time()
    {
        Fly();
        Take(powerupName.shield);
        World.Run(5);
        _ = Ship.Hurt(250);
        Take(powerupName.shield);
        World.Run(9.5);
        Assert.True(Ship.HasBubble);
        World.Run(1);
        Assert.False(Ship.HasBubble);
    }

    /// <summary>
    /// The bubble belongs to the ship and not to the side: it stays on the benched ship, and the
    /// ship that comes in has none.
    /// </summary>
    [Fact]
    public void A_bubble_waits_with_its_ship_until_its_time_is_up_or_another_is_taken()
    {
        Fly();
        var first = Ship;
        Take(powerupName.shield);
        Assert.True(_side.Squads.Switch());
        Assert.Equal((true, false), (first.HasBubble, Ship.HasBubble));
        World.Run(4);
        Assert.True(_side.Squads.Switch() && Ship.HasBubble);
        World.Run(4);
        Assert.True(_side.Squads.Switch());
        // The first bubble is about eight seconds old here and would have some two seconds left,
        // so its end comes from the new pick-up and not from its own clock.
        Take(powerupName.shield);
        Assert.Equal((false, true), (first.HasBubble, Ship.HasBubble));
        World.Run(10);
        Assert.False(Ship.HasBubble);
    }

    /// <summary>
    /// Both heals start on one ship, and the rise from 400 to 550 covers them together. The later
    /// drop to 100 is deeper and still brings nothing back, which shows that the repair is spent.
    /// </summary>
    [Fact]
    public void Emergency_repair_runs_once_a_life_beside_other_healing()
    {
        var ship = TestSquad.Build().aircraft!;
        ship.ChangeEmergencyRepairPercent(0.1f);
        ship.CurrentHP = 400;
        ship.StartRecoverHP(0.05f, 5);
        World.Run(12);
        Assert.Equal(550, ship.CurrentHP);
        ship.CurrentHP = 100;
        World.Run(12);
        Assert.Equal(100, ship.CurrentHP);
    }

    [Fact]
    public void Engines_and_pilot_hear_of_the_fight()
    {
        Fly();
        // One object serves as both engine and pilot, so Heard keeps the calls of the two in a
        // single order.
        var crew = new Crew();
        (Ship.Squad.engineItem, Ship.Squad.PilotItem) = (crew, crew);
        Assert.Equal((3f, 7f), (Ship.powerStatSuper, Ship.SkillSeconds));
        Assert.True(_side.Skills.BtnUseSkill());
        // Crew answers 100 percent for free uses, so two uses are still there after the skill has
        // been started.
        Assert.Equal(2, Ship.UsingSkillNumber);
        Ship.TakeDamage(400);
        Ship.TakeDamage(400);
        // A damage of -1 takes the ship out at once, whatever health it has. Other tests here use
        // it in the same way to lose a squad.
        Ship.TakeDamage(-1);
        Assert.Equal("whole no more, anger 3, low, anger 3, gone", string.Join(", ", crew.Heard));
    }

    /// <summary>
    /// Six seconds outlast the skill that was running when its ship was lost. Its end must not
    /// start a rest for the ship now in play.
    /// </summary>
    [Fact]
    public void A_lost_squads_skill_does_not_put_the_next_ones_to_rest()
    {
        Fly();
        Assert.True(_side.Skills.BtnUseSkill());
        Ship.TakeDamage(-1);
        World.Run(6);
        Assert.True(_side.Skills.CanUseShip);
    }

    [Theory]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)] // the wing's skill runs, and the rest goes on
    [InlineData(1, true, true)]  // the last use was spent, so nothing rests
    public void A_found_skill_is_ready_at_once_unless_another_runs(int uses, bool wingRuns, bool isReady)
    {
        Fly();
        // The method takes a change and not a total, so the difference from the present count sets
        // it to exactly the number of uses wanted.
        Ship.ChangeUsingSkillNumber(uses - Ship.UsingSkillNumber);
        Assert.True(_side.Skills.BtnUseSkill());
        // The skill has ended by now and its rest has begun, unless the last use was spent. That
        // rest is what the pick-up is to cut short.
        World.Run(6);
        if (wingRuns) Assert.True(_side.Skills.BtnUseWingSkill());
        Take(powerupName.aircraftActiveSkill);
        World.Run(wingRuns ? 7.5 : 0.3);
        Assert.Equal(isReady, _side.Skills.CanUseShip);
    }

    /// <summary>
    /// With one squad there is no next ship to fire, so every bullet after the loss would have to
    /// come from the found weapon of the lost one.
    /// </summary>
    [Theory]
    [InlineData(powerupName.itemBulletWaveCutter), InlineData(powerupName.itemBulletHeatMissile)]
    public void The_last_ship_fires_nothing_once_it_is_lost(powerupName found)
    {
        Fly(squads: 1);
        Take(found);
        World.Run(0.4);
        Assert.NotEqual(0, BrxBulletManager.instance!.activeBulletCount);
        Ship.TakeDamage(-1);
        // Clears the bullets that were already in flight. The count of 0 after another 0.4 seconds
        // then means that no new ones were fired.
        BrxObjectPool.instance!.ReleaseAllBullet();
        World.Run(0.4);
        Assert.Equal(0, BrxBulletManager.instance.activeBulletCount);
    }

    /// <summary>
    /// The rest must not run out on the bench: after three seconds there and one second back the
    /// share still reads 1, and half a second later it is down to 0.75. Meanwhile the other ship's
    /// skill is ready, as each squad has its own rest.
    /// </summary>
    [Fact]
    public void A_squad_comes_back_with_the_rest_that_it_left_with()
    {
        Fly();
        Assert.True(_side.Skills.BtnUseSkill());
        World.Run(8.1);
        Assert.True(_side.Squads.Switch());
        World.Run(3);
        Assert.True(_side.Skills.CanUseShip);
        Assert.True(_side.Squads.Switch());
        World.Run(1);
        Assert.Equal(1, _side.Skills.ShipRestShare);
        World.Run(0.5);
        Assert.Equal(0.75, _side.Skills.ShipRestShare, 0.02);
    }

    /// <summary>
    /// The bonus grows by 0.05 for each squad that has flown with its drones. It is 0.05 for the
    /// first and 0.1 once the second is in play, and it stays at 0.1 when the first returns, so no
    /// squad counts twice.
    /// </summary>
    [Fact]
    public void A_squads_drones_bring_more_coins_once_it_has_flown()
    {
        CacheGame.SetWingmanRank((int)WingmanTypeEnum.GatlingGun, (int)Rank.SS);
        _side = TestSquad.Build(ships: 2, leftDrone: (int)WingmanTypeEnum.GatlingGun);
        foreach (var coins in new[] { 0.05f, 0.1f, 0.1f })
        {
            Assert.Equal(coins, _side.CoinPercentBonus, 3);
            World.Run(4);
            Assert.True(_side.Squads.Switch());
        }
    }

    /// <summary>
    /// Ten seconds are too few to charge the skill and 26 are enough. After a plain change it
    /// starts between 0.2 and 0.4 seconds; after a death, between 3.1 and 3.4. The last row shows
    /// that it has ended by 10.5 seconds.
    /// </summary>
    [Theory]
    [InlineData(10, false, 0.4, false)]
    [InlineData(26, false, 0.2, false)]
    [InlineData(26, false, 0.4, true)]
    [InlineData(26, true, 3.1, false)]
    [InlineData(26, true, 3.4, true)]
    [InlineData(26, false, 10.5, false)]
    public void An_auto_skill_charges_on_the_bench_and_goes_off_after_the_change(float benched, bool byDeath, double after, bool runs)
    {
        Fly();
        // Fly has already run three seconds, so the second squad has waited for exactly the given
        // time when it comes in.
        World.Run(benched - 3);
        if (byDeath) Ship.TakeDamage(-1);
        else Assert.True(_side.Squads.Switch());
        World.Run(after);
        Assert.Equal((runs, runs), (Squad.acAutoSkillActiving, Ship.Get<Aircraft2AutoSkill>()!.autoSkillBrxShotCtrl!.shooting));
        // A running auto skill also holds its squad in play: the change is refused until it is
        // over.
        if (runs) Assert.False(_side.Squads.Switch());
    }

    /// <summary>
    /// The second squad's skill goes off after its first 26 seconds on the bench. When that squad
    /// returns after only five more, nothing may start, so the old charge must have been used up.
    /// </summary>
    [Fact]
    public void An_auto_skill_that_has_gone_off_charges_anew()
    {
        Fly();
        World.Run(23);
        Assert.True(_side.Squads.Switch());
        World.Run(15);
        Assert.True(_side.Squads.Switch());
        World.Run(5);
        Assert.True(_side.Squads.Switch());
        World.Run(1);
        Assert.False(Squad.acAutoSkillActiving);
    }

    /// <summary>
    /// The longer of two silences counts: at 1.5 seconds the first is over, but the second still
    /// stops guns, skill and squad change. At 2.5 seconds the super gun and the drone fire, while
    /// the main gun waits for the super attack to end.
    /// </summary>
    [Fact]
    public void Neither_a_super_attack_nor_its_end_breaks_a_silence_or_a_cease_fire()
    {
        Fly();
        var (main, super, drone) = (Ship.mainWeaponBrxShotCtrl, Ship.superAttackBrxShotCtrl!, _side.leftWingman!.mainWeaponBrxShotCtrl!);
        Take(powerupName.superAttack);
        Ship.Silence(1);
        Ship.Silence(2);
        World.Run(1.5);
        Assert.False(main.shooting || super.shooting || drone.shooting || _side.Skills.CanUseShip || _side.Squads.canSwitch);
        World.Run(1);
        Assert.Equal((false, true, true), (main.shooting, super.shooting, drone.shooting));
        // Fire is now stopped by order. When the super attack runs out during the next seven
        // seconds, its end must not start the main gun again.
        _side.playerControllerScript.PlayerStopShoot();
        Assert.False(super.shooting);
        World.Run(7);
        Assert.False(Ship.isSupperAttack || main.shooting);
    }

    [Fact]
    public void A_ship_blinks_after_a_hit_and_not_while_it_flies_in()
    {
        // Each call lets 0.1 seconds pass before it reads the tint, so asking moves the fight on.
        bool Blinks()
        {
            World.Run(0.1);
            return Ship.spr!.Tint.A < 0.9f;
        }
        Fly();
        Ship.TakeDamage(100);
        Assert.True(Blinks());
        World.Run(2);
        Assert.False(Blinks());
        Ship.TakeDamage(-1);
        // Ship is already the next one here, still flying in. It cannot be hurt and, unlike a ship
        // that was hit, must not show that by blinking.
        Assert.False(Blinks() || Ship.CanBeHurt);
    }

    /// <summary>
    /// The backup comes in with full health, firing and with the wing beside it. It cannot be hurt
    /// at two seconds but can at five; its skill is still closed then and opens by 7.5.
    /// </summary>
    [Fact]
    public void A_backup_ship_takes_the_lost_squads_place_with_its_wing()
    {
        Fly(squads: 1);
        Ship.TakeDamage(-1);
        _side.InitAircraftBackup(AircraftTypeEnum.VuvOdar);
        World.Run(2);
        Assert.Equal((AircraftTypeEnum.VuvOdar, Ship, Ship.maxHP), (Ship.AircraftType, Squad.current!.AcObject, Ship.CurrentHP));
        Assert.True(Ship.mainWeaponBrxShotCtrl.shooting && _side.wing!.InPlay && !Ship.CanBeHurt);
        World.Run(3);
        Assert.Equal((true, false), (Ship.CanBeHurt, _side.Skills.CanUseShip));
        World.Run(2.5);
        Assert.True(_side.Skills.CanUseShip);
    }

    [Fact]
    public void Every_kind_has_an_item_that_can_be_picked_up()
    {
        Fly();
        var taken = new List<powerupName>();
        PUController.Instance.Taken += (kind, _) => taken.Add(kind);
        var (health, kinds) = (Ship.maxHP, Enum.GetValues<powerupName>());
        // Health is lowered first so that the healing items have something to restore. At the end
        // health is full again and the maximum has grown by 100.
        Ship.TakeDamage(300);
        foreach (var kind in kinds)
        {
            Take(kind);
            Assert.Equal(kind, PUController.Instance.GetPu(kind).pName);
        }
        // A new member of the enum fails here first. It needs an item template, and it may change
        // the loot totals below.
        Assert.Equal(47, kinds.Length);
        Assert.Equal(kinds, taken);
        Assert.Equal((health + 100, health + 100), (Ship.maxHP, Ship.CurrentHP));
        var loot = BattleLoot.Current;
        Assert.Equal((1, 1, 100, 1, 2), (loot[ItemTypeEnum.Gold], loot[ItemTypeEnum.Gem], loot[ItemTypeEnum.Energy], loot.Engines.Count, loot.Things.Count));
        Assert.All(["Aircraft", "Drone", "Wing"], (string kind) => Assert.Single(loot.Amounts.Keys, item => item.IsCardOf(kind, out _)));
    }

    /// <summary>
    /// Without an album the two equal pieces stay in the cache and give nothing. With one open, the
    /// first becomes a piece and the second, now a duplicate, plain gold; reading them empties the
    /// cache, so the next call returns none.
    /// </summary>
    [Fact]
    public void A_piece_found_twice_turns_into_gold_and_waits_while_no_event_collects()
    {
        PuItemCollectionPiece.listCachePiece.AddRange([new("Summer", 3, 1), new("Summer", 3, 1)]);
        Assert.Empty(PuItemCollectionPiece.GetRewardPieceInGame());
        using var album = new Album();
        var rewards = PuItemCollectionPiece.GetRewardPieceInGame();
        var left = PuItemCollectionPiece.GetRewardPieceInGame();
        Assert.Collection(rewards, first => Assert.IsType<PieceReward>(first), second => Assert.IsType<RewardInfo>(second));
        Assert.Empty(left);
    }

    /// <summary>
    /// The blast carries half of the shell's power, 100 * 0.5 = 50, or 0 when the explosion is set
    /// to do no damage.
    /// </summary>
    [Theory]
    [InlineData(true, true, 50)]
    [InlineData(false, true, 50)]
    [InlineData(true, false, 0)]
    public void A_shell_bursts_at_an_enemy_or_at_its_time_whichever_is_first(bool meetsEnemy, bool hurts, int power)
    {
        _ = Templates.Read("Blast", "<Object><BulletPlayerValue/><BulletPlayerExplore/></Object>");
        _ = Templates.Read("TestShell", $"""
            <Object layer="PlayerBullet"><CircleShape/><BulletPlayerValue/>
              <BulletPlayerShootAndExplore bulletPlayerValue="@self" isExplore="true" isExploreByCollision="true" timeDelayExplore="1" fx_Explore="Blast"
                isExploreDamage="{(hurts ? "true" : "false")}" damageExplorePercent="0.5"/>
            </Object>
            """);
        Templates.Spawn("TestShell").Need<BulletPlayerValue>().SetValueStart(null, new BulletDataBase(100), null, default);
        // Neither object is given a position, so shell and enemy overlap from the start.
        if (meetsEnemy) new SceneObject("enemy") { Layer = BattleLayers.Enemy }.Add<CircleShape>();
        World.Run(0.5);
        Assert.Equal(meetsEnemy ? 1 : 0, BattlePools.ExplosionPool.Holder.Children.Count);
        World.Run(1);
        // At 1.5 seconds the one-second fuse has run out too. A single blast means that a shell
        // that burst on the enemy did not burst again at its time.
        Assert.Equal(power, Assert.Single(BattlePools.ExplosionPool.Holder.Children).Need<BulletPlayerValue>().bulletDataBase.powerTotal);
    }

    /// <summary>
    /// Type 6 stands second in the profile but flies first, because startSquad is 1. The oversized
    /// inputs are cut to their limits: rank 99 becomes X6 and x = 99 becomes 4.29.
    /// </summary>
    [Fact]
    public void A_partner_is_shown_and_told_but_neither_hurts_nor_is_hurt()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = 2 }, new() { AircraftType = 6 }], startSquad = 1, listRankPlane = [1, 99] };
        var told = new List<RelayCode>();
        void Hear(RelayNotice notice) => told.Add(notice.Code);
        Fly();
        // Listening starts after Fly, so notices from the start of the fight stay out of the list.
        // The event is static, so the handler has to be taken off again below.
        CoopRelay.Sent += Hear;
        var partner = AllPlayerManager.Teammate!;
        partner.InitPlayer();
        Assert.Equal([AircraftTypeEnum.VuvOdar, AircraftTypeEnum.VorIriviv], partner.sortSquads.Select(squad => squad.AcObject.AircraftType));
        World.Run(3);
        _side.Squads.SwitchTeammateSquad(0, byDie: false, squadsAlive: 2);
        partner.playerControllerScript.PlayerCoOpMove(99, 2);
        World.Step();
        Assert.Equal((Rank.X6, new Vector2(4.29f, 2)), (partner.aircraft!.Rank, partner.aircraft.Object.Position));
        Assert.False(partner.aircraft.Hurt(100));
        Take(powerupName.atk);
        _ = Ship.Hurt(100);
        _ = _side.Squads.Switch();
        CoopRelay.Sent -= Hear;
        Assert.Equal([RelayCode.PowerUp, RelayCode.LifeLost, RelayCode.SquadSwitched, RelayCode.SquadsAlive], told.Take(4));
    }

    /// <summary>
    /// The notice arrives 0.2 seconds into the flight in. If it broke off that movement, the
    /// partner would stop short of the height at which the player's own ship stands.
    /// </summary>
    [Fact]
    public void A_partner_flies_all_the_way_in_though_told_meanwhile_which_squad_begins()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = 2 }], listRankPlane = [1] };
        Fly();
        var partner = AllPlayerManager.Teammate!;
        partner.InitPlayer();
        World.Run(0.2);
        _side.Squads.SwitchTeammateSquad(0, byDie: false, squadsAlive: 1);
        World.Run(3);
        Assert.Equal(Ship.Object.Position.Y, partner.aircraft!.Object.Position.Y, 0.01f);
    }

    [Fact]
    public void A_partners_shots_are_heard()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = 2 }], listRankPlane = [1] };
        Fly();
        var partner = AllPlayerManager.Teammate!;
        partner.InitPlayer();
        var mixer = Sound.Open();
        ((IShotOwner)partner).OnShotFired();
        var heard = new float[8000];
        mixer.Fill(heard);
        // The sound is closed before the assertion, so a failure does not leave it open for later
        // tests.
        Sound.Close();
        Assert.Contains(heard, sample => sample != 0);
    }

    [Theory]
    [InlineData(WingTypeEnum.WingOfRedemption, "wing_bird")]
    [InlineData(WingTypeEnum.WingOfKamikaze, "wing_fighter")]
    [InlineData(WingTypeEnum.WingOfArtemis, "wing_archer")]
    [InlineData(WingTypeEnum.WingOfHoloGranny, "aircraft2")]
    public void The_helpers_of_a_partners_wing_are_as_pale_as_its_ship(WingTypeEnum wing, string picture)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = 2, WingType = (int)wing }], listRankPlane = [1] };
        Fly();
        var partner = AllPlayerManager.Teammate!;
        partner.InitPlayer();
        World.Run(3);
        partner.wing!.UseActiveSkill();
        World.Run(1);
        var helpers = partner.Object.GetAll<Sprite>(alsoInactive: true).Where(sprite => sprite.Name.StartsWith(picture, StringComparison.Ordinal));
        // Distinct leaves one value only if all the helpers share the ship's alpha. If no sprite
        // has the expected name the list is empty, and that fails as well.
        Assert.Equal([partner.aircraft!.Alpha], helpers.Select(helper => helper.Tint.A).Distinct());
    }

    [Fact]
    public void A_plain_ship_fires_with_the_power_of_its_shop_and_returns_to_its_main_gun()
    {
        BattleState.Begin();
        var guns = Templates.Spawn("OldPlayer").Need<PlayerShoot>();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(0, 0)).Need<EnemyAction2017>();
        enemy.Restart();
        (enemy.maxHP, enemy.currentHP) = (100000, 100000);
        World.Run(4.5);
        Assert.InRange(enemy.currentHP, 1, 99900);
        guns.SetWindSlash(1);
        Assert.Equal((false, true), (guns.mainWeaponBrx.shooting, guns.windSlashBrx.shooting));
        // The wind slash was given one second, so just after it the guns must have changed back.
        World.Run(1.1);
        Assert.Equal((true, false), (guns.mainWeaponBrx.shooting, guns.windSlashBrx.shooting));
    }

    [Theory]
    [InlineData("laser", 200)]
    [InlineData("lightning", 400)]
    public void A_plain_ships_beams_hurt(string weapon, int perHit)
    {
        BattleState.Begin();
        var guns = Templates.Spawn("OldPlayer").Need<PlayerShoot>();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(0, 0)).Need<EnemyAction2017>();
        enemy.Restart();
        (enemy.maxHP, enemy.currentHP) = (100000, 100000);
        // The loss is compared exactly, so this wait has to end before the main gun's bullets have
        // cost the enemy any health.
        World.Run(1.5);
        if (weapon == "laser") guns.SetBulletGun(PlayerShoot.TypeBulletGun.Lazer);
        else guns.Object.Find("lightning")!.Need<SecondaryWeaponGunLightingBolt>().SecondaryWeaponStartShoot();
        World.Run(0.1);
        Assert.Equal(perHit, enemy.maxHP - enemy.currentHP);
    }

    /// <summary>
    /// Nothing is counted until the interval of 0.2 seconds has passed; then every step counts. Of
    /// 0.5 seconds 0.3 remain, and 0.3 * 60 steps gives the 18 hits, with one either way allowed.
    /// </summary>
    [Theory]
    [InlineData(true, 0.15, 0)]
    [InlineData(true, 0.5, 18)]
    [InlineData(false, 0.5, 0)]
    public void A_lasting_shot_wears_a_hardy_bullet_down_in_each_step_after_an_interval(bool lasts, double seconds, int hits)
    {
        var shot = new SceneObject("shot") { Layer = BattleLayers.PlayerGuard };
        _ = shot.Add<CircleShape>();
        _ = shot.Add(new BulletPlayerValue { isDamageStay = lasts, timeIntervalDamage = 0.2f });
        var hardy = new SceneObject("hardy") { Layer = BattleLayers.EnemyBullet, Tag = "BulletEnemyUndestroy" };
        _ = hardy.Add<CircleShape>();
        var counter = hardy.Add<HitCounter>();
        World.Run(seconds);
        Assert.InRange(counter.Hits, hits - 1, hits + 1);
    }

    [Fact]
    public void Ice_beams_charge_for_a_second_and_then_strike()
    {
        Fly();
        var mount = Templates.Spawn("SuperIceBeam");
        mount.GetInChildren<SuperIceBeamController>()!.ShootLaserStep1();
        World.Run(0.9);
        Assert.Equal(Ship.maxHP, Ship.CurrentHP);
        World.Run(0.5);
        // The expected loss goes through the ship's own reckoning for one strike of 500, so it
        // holds if the ship's armour changes, but not if the beam strikes twice.
        Assert.Equal(Ship.HealthLost(EnemyDamage.OfThisWorld(500)), Ship.maxHP - Ship.CurrentHP);
    }

    /// <summary>
    /// Puts one or two squads in play; the list holds no more. Only the first has a drone and a
    /// wing. The three seconds let the ship finish flying in, and tests that count time from the
    /// start must include them.
    /// </summary>
    private void Fly(int squads = 2)
    {
        BattleState.Begin();
        BattleLoot.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        _side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        SquadData[] all = [new() { AircraftType = 1, LeftDroneType = 1, WingType = 1 }, new() { AircraftType = 2 }];
        _side.InitPlayer(all[..squads], 0);
        World.Run(3);
    }

    /// <summary>
    /// Spawns the item right on the ship and runs one step, in which the touch picks it up. The
    /// item's full path is tested this way, not just its effect.
    /// </summary>
    private void Take(powerupName kind)
    {
        _ = BattlePools.ItemPool.Spawn(Templates.Get(PUController.TemplateOf(kind)), Ship.Object.Position);
        World.Step();
    }

    private sealed class HitCounter : Behaviour, ICountsHits
    {
        public int Hits { get; private set; }

        public void TakeDamage() => Hits++;
    }

    private sealed class HalvingShield : IGrowthShieldPlayer
    {
        public bool IsStartStack { get; set; } = true;

        /// <summary>
        /// Whole-number division, so an odd amount is rounded down.
        /// </summary>
        public int StackDamage(int damage) => damage / 2;
    }

    private sealed class Crew : ISquadEngine, ISquadPilot
    {
        public List<string> Heard { get; } = [];
        public int Rarity => 2;
        public float timeBonusSkillAircraft => 2;
        public float timeBonusSkillWing => 0;
        public float timeBonusActiveShield => 0;
        public float percentUseSkillAircraftOrWingFree => 100;

        public void DecreaseBonusWhenDie() => Heard.Add("whole no more");
        public void IncreaseAircraftDamageMainWeaponWhenDie(int tenths) => Heard.Add($"anger {tenths}");
        public void IncreaseAircraftDamageMainWeaponWhenLowLife() => Heard.Add("low");
        public void OnChangeSquadOrDie() => Heard.Add("gone");
        /// <summary>
        /// The calls from here on leave no entry in Heard, so the expected text does not show
        /// whether they came.
        /// </summary>
        public void IncreaseAircraftAttackSpeedMainWeaponWhenDie(int tenths) { }
        public void IncreaseAircraftAttackSpeedWhenLowLife() { }
        public void LoadDataStart(Aircraft ship, int[] engineIndexes, bool isFirst) { }
        public void LoadItem() { }
        public void ActivePilot() { }
        public void OnRevivalPilotSquad() { }
    }
}
