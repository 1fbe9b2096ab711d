/*
 * Checks what boosters, memberships, looks, runes, items and engines add to a squad, and which
 * squads each game mode fields. Bonuses live in static caches and are read while a squad is being
 * fielded, so a test sets the cache first, then calls `Field` or `InitPlayer`, and compares a
 * figure with the one from a plain squad. `Bonuses` and `Figures` hold the setters and readers by
 * name, so that a theory row can pair them. The mode tests go through `Enter`, which prepares the
 * caches that a mode looks into, and `Describe`, which turns squads into text. `Dispose` resets
 * the static switches that would reach other tests.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Net;
using Quorvel.Game.Ui;

namespace Quorvel.Game.Tests;

public sealed class SquadBonusTests : GameTest
{
    /// <summary>
    /// The wing and drone entries use ids 1, 6 and 10, the ones that `Full` equips; ranking up
    /// others would not touch the fielded squad.
    /// </summary>
    private static readonly Dictionary<string, Action> Bonuses = new()
    {
        ["attack booster"] = () => CacheGameStatic.EnableBooster(BoosterType.ATKup),
        ["speed booster"] = () => CacheGameStatic.EnableBooster(BoosterType.SPDup),
        ["health booster"] = () => CacheGameStatic.EnableBooster(BoosterType.HPup),
        ["recharge booster"] = () => CacheGameStatic.EnableBooster(BoosterType.CDRup),
        ["chosen attack"] = () => Choose(powerupName.atkUp, level: 2),
        ["chosen gold"] = () => Choose(powerupName.goldUp, level: 1),
        ["chosen heart"] = () => Choose(powerupName.heart, level: 3),
        ["chosen recharge"] = () => Choose(powerupName.cdrUp, level: 0),
        ["fire"] = () => RoyaltyCache.IsSubscribedRoyaltyFire = true,
        ["ice"] = () => RoyaltyCache.IsSubscribedRoyaltyIce = true,
        ["vip"] = () => CachePvp.myVipPoint = int.MaxValue / 2,
        ["avatar"] = () => Grant(new AvatarReward { id = 13, day = -1 }, new AvatarReward { id = 15, day = 3 }, new AvatarReward { id = 16, day = -1 },
            new FrameReward { id = 12, day = -1 }),
        ["wing A"] = () => CacheGame.SetWingRank(1, (int)Rank.A),
        ["splasher SS"] = () => CacheGame.SetWingmanRank(6, (int)Rank.SS),
        ["starlight X3"] = () => CacheGame.SetWingmanRank(10, (int)Rank.X3),
    };

    /// <summary>
    /// Each reader goes through `side` when it is called, so after a switch or a backup it reads
    /// the ship that flies now. The last three ignore the squad and read global state, so they only
    /// hold for the squad fielded last.
    /// </summary>
    private static readonly Dictionary<string, Func<PlayerInit, float>> Figures = new()
    {
        ["power"] = side => side.aircraft!.MainWeaponPowerPercent,
        ["rate"] = side => side.aircraft!.mainWeaponBrxShotCtrl.FireRate,
        ["health"] = side => side.aircraft!.hpMaxBonusPercent,
        ["uses"] = side => side.aircraft!.UsingSkillNumber,
        ["rest"] = side => side.aircraft!.UsingSkillCountdownTime,
        ["drone power"] = side => side.leftWingman!.mainWeaponPowerPercent,
        ["drone rate"] = side => side.leftWingman!.mainWeaponBrxShotCtrl!.FireRate,
        ["blast"] = side => side.rightWingman!.BlastBonus,
        ["wing power"] = side => side.wing!.mainWeaponPowerPercent,
        ["wing rest"] = side => side.wing!.UsingSkillCountdownTime,
        ["coins"] = side => side.CoinPercentBonus,
        ["skill"] = side => side.aircraft!.SkillSeconds,
        ["wing skill"] = side => side.wing!.SkillSeconds,
        ["to bosses"] = _ => DamageBonus.Against(boss: true),
        ["to others"] = _ => DamageBonus.Against(boss: false),
        ["power-ups"] = _ => new RateItemDrop { name = "Power-up", rateDropItem = 4 }.Chance,
    };

    /// <summary>The last column is a mode in which the bonus doesn't count.</summary>
    [Theory]
    [InlineData("attack booster", "power", 0.25, null)]
    [InlineData("attack booster", "drone power", 0.25, null)]
    [InlineData("speed booster", "rate", 0.25, null)]
    [InlineData("speed booster", "drone rate", 0.25, null)]
    [InlineData("health booster", "health", 0.25, GameContext.ModeGamePlay.Events)]
    [InlineData("recharge booster", "wing rest", -5, null)]
    [InlineData("chosen attack", "power", 0.2, GameContext.ModeGamePlay.pvp)]
    [InlineData("chosen gold", "coins", 0.2, GameContext.ModeGamePlay.Events)]
    [InlineData("chosen heart", "health", 0.25, GameContext.ModeGamePlay.ClanWarBoss)]
    [InlineData("chosen recharge", "rest", -2, GameContext.ModeGamePlay.PvpCompetition)]
    [InlineData("chosen recharge", "wing rest", -2, GameContext.ModeGamePlay.pvp)]
    [InlineData("fire", "health", 0.5, null)]
    [InlineData("ice", "uses", 1, null)]
    [InlineData("ice", "coins", 0.3, GameContext.ModeGamePlay.Tournament)]
    [InlineData("vip", "power", 0.36, null)] // 16 of them are the looks that its level brings
    [InlineData("vip", "coins", 0.2, GameContext.ModeGamePlay.pvp)]
    [InlineData("avatar", "power", 0.05, null)]
    [InlineData("avatar", "drone power", 0.04, null)]
    [InlineData("avatar", "wing power", 0.05, null)]
    [InlineData("avatar", "health", 0.04, null)]
    [InlineData("wing A", "health", 0.1, null)]
    [InlineData("splasher SS", "wing power", 0.07, null)]
    [InlineData("starlight X3", "blast", 0.1025, null)]
    public void A_bonus_changes_what_it_promises_once_and_only_where_it_counts(string bonus, string figure, double gain, GameContext.ModeGamePlay? notIn)
    {
        // The plain value is read before the bonus is set, because a bonus stays in its cache for
        // later calls of `Field`.
        var plain = Figures[figure](Field());
        Bonuses[bonus]();
        var side = Field();
        Assert.Equal(gain, Figures[figure](side) - plain, 3);
        // A bonus to the maximum must also fill the ship, or it would start the level already
        // hurt.
        Assert.Equal(side.aircraft!.maxHP, side.aircraft.CurrentHP);

        // Round all squads and back, then a backup ship: nothing counts twice, nothing is lost.
        for (var i = 0; i < 3; i++)
        {
            // `Field` lines up three squads, so three switches come back to the first one.
            World.Run(3);
            Assert.True(side.Squads.Switch());
        }
        side.InitAircraftBackup(AircraftTypeEnum.BataFD);
        Assert.Equal(gain, Figures[figure](side) - plain, 3);

        if (notIn == null) return;
        // The bonus is still set here; only the mode changes, and the figure has to fall back to
        // the plain one.
        Flight.Choose(Flight.Current with { Mode = notIn.Value });
        Assert.Equal(plain, Figures[figure](Field()), 3);
    }

    /// <summary>
    /// Each rune is configured with the value 20, but the figures scale it differently: 0.2 for the
    /// two powers, 5 for health and 20 for skill uses.
    /// </summary>
    [Theory]
    [InlineData("might", "power", 0.2)]
    [InlineData("intelligent", "wing power", 0.2)]
    [InlineData("eternal", "health", 5)]
    [InlineData("spirit", "uses", 20)]
    public void A_rune_counts_only_against_a_clan_wars_boss(string rune, string figure, double gain)
    {
        CachePvp.SetUseRune(rune);
        CachePvp.dictionaryClanWarRuneConfigTemp = new() { [rune] = new() { value = 20 } };
        // The rune is already in use for this plain reading. If it counted outside the clan war's
        // boss, the difference below would be 0.
        var plain = Figures[figure](Field());
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.ClanWarBoss));
        Assert.Equal(gain, Figures[figure](Field()) - plain, 3);
    }

    /// <summary>
    /// Each call of `Ships` fields the squads anew, so it stands for starting another level.
    /// </summary>
    [Fact]
    public void Items_taken_along_to_a_level_are_felt_by_every_ship_and_spent_once()
    {
        (int Level, int Uses, int Blocked)[] Ships() =>
            [.. Field().sortSquads.Select(squad => squad.AcObject).Select(ship => (ship.mainWeaponPowerLevel, ship.UsingSkillNumber, ship.cntBlockDamage))];
        var plain = Ships();
        (CacheGame.numItemPowerUpUse, CacheGame.numUsingSkill, CacheGame.numLifeUpUse) = (1, 1, 1);
        CacheGame.SetTotalItemPowerUp(2);
        CacheGame.SetTotalItemLife(1);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Tournament));
        // A tournament ignores the items and also leaves them unspent, since they still work in
        // the boss assault below.
        Assert.Equal(plain, Ships());

        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        // All three ships gain 3 levels and block one hit. Skill uses stay the same, as the test
        // puts no skill item in stock.
        Assert.Equal(plain.Select(ship => (ship.Level + 3, ship.Uses, 1)), Ships());
        // One power-up of two is gone, not one per ship.
        Assert.Equal((1, 0, 0), (CacheGame.GetTotalItemPowerUp(), CacheGame.GetTotalItemActiveSkill(), CacheGame.GetTotalItemLife()));
        // One power-up is left, yet the next level is plain again: the choice to use it lasts for
        // one level.
        Assert.Equal(plain, Ships());
    }

    [Fact]
    public void Fitted_engines_add_up_on_the_main_gun_and_one_grows_with_each_tenth_of_health_lost()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        foreach (var (type, id) in ((EngineTypeEnum, string)[])[(EngineTypeEnum.MainGunDamage, "1"), (EngineTypeEnum.GoldDropChance, "6")])
        {
            // The engine has to be in the inventory before `ToggleEngine` can fit it to squad 0.
            OrrinCacheGame.AddEngineToInventory(type, id, 1, EngineRarity.Rare, EngineAction.TEST);
            SquadRoster.ToggleEngine(type, 1, 0);
        }
        var ship = Field(CacheGame.GetSquadData(0)).aircraft!;
        Assert.Equal(1.07, ship.MainWeaponPowerPercent, 3);

        ship.TakeDamage(0.35f * ship.maxHP);
        // A loss of 35% holds three full tenths, and each adds 0.04: 1.07 + 0.12 = 1.19.
        Assert.Equal(1.19, ship.MainWeaponPowerPercent, 3);
    }

    /// <summary>What a Rare engine with one star adds: at the start, after a scratch, and after a hit that takes most of the health.</summary>
    [Theory]
    [InlineData(1, "power", 0.03, 0.03, 0.23)]
    [InlineData(2, "rate", 0, 0, 0.2)]
    [InlineData(3, "wing power", 0.08, 0.08, 0.08)]
    [InlineData(4, "to bosses", 0.06, 0.06, 0.06)]
    [InlineData(5, "power-ups", 0.2, 0.2, 0.2)]
    [InlineData(6, "coins", 0.04, 0.04, 0.04)]
    [InlineData(7, "power", 0.11, 0.03, 0.03)]
    [InlineData(8, "rate", 0.06, 0, 0)]
    [InlineData(9, "coins", 0.08, 0, 0)]
    [InlineData(10, "to others", 0.06, 0.06, 0.06)]
    [InlineData(11, "skill", 0.8, 0.8, 0.8)]
    [InlineData(13, "power", 0.03, 0.03, 0.15)]
    [InlineData(14, "rate", 0, 0, 0.08)]
    [InlineData(17, "wing skill", 0.8, 0.8, 0.8)]
    public void An_engine_is_felt_in_the_fight_and_follows_the_ships_health(int id, string figure, double whole, double scratched, double wounded)
    {
        var plain = Figures[figure](Field());
        var type = EngineSupport.GetTypeFromID(id);
        OrrinCacheGame.AddEngineToInventory(type, $"{id}", 1, EngineRarity.Rare, EngineAction.TEST);
        BattleLoot.Begin();
        // The list has one entry for each engine type, in enum order: 1 fits the engine just
        // added, 0 leaves the slot empty.
        var side = Field(Full with { engineIndexes = [.. Enum.GetValues<EngineTypeEnum>().Select(slot => slot == type ? 1 : 0)] });
        var ship = side.aircraft!;
        // Hits add up on the same ship: after 0.01 and 0.85 it has lost 86%, so the three calls
        // below must run in this order.
        double GainAfter(float share)
        {
            if (share > 0) ship.TakeDamage(share * ship.maxHP);
            return Math.Round(Figures[figure](side) - plain, 3);
        }

        Assert.Equal([whole, scratched, wounded], [GainAfter(0), GainAfter(0.01f), GainAfter(0.85f)]);
    }

    [Fact]
    public void A_wing_is_lent_also_while_the_chosen_slot_is_empty()
    {
        // Nothing is saved in slot 2 here, yet the plan must exist; its level is that of ship 1.
        CacheGame.SetStartQuad(2);
        Assert.Equal(CacheGame.GetZizurShipLevel(1), LentWings.PlanOf((int)LentWings.OfDay)!.Value.Level);
    }

    /// <summary>Each squad as "slot: ship rank level, left drone, right drone, wing", in play order. Slots 0 and 2 are saved, and 2 starts.</summary>
    [Theory]
    [InlineData("campaign", "2: VorIriviv C 1 - - -; 0: BataFD C 1 Splasher/B/1 Starlight/B/1 WingOfJustice/C/1")]
    [InlineData("tutorial", "0: BataFD C 3 - - -")]
    [InlineData("tournament", "1: VuvOdar X6 420 GatlingGun/X6/420 - WingOfJustice/X6/330")]
    [InlineData("starter pack", "0: VuvOdar A 120 AutoGatlingGun/B/60 HomingMissile/A/90 -")]
    [InlineData("drone trial", "2: BataFD C 1 - DoubleGalting/X6/300 (lent)/C/1")]
    [InlineData("extra drones", "0: BataFD C 150 Splasher/B/1 Starlight/B/1 -")]
    [InlineData("competition", "2: VuvOdar B 1 - - -; 0: VorIriviv C 1 Splasher/B/1 Starlight/B/1 WingOfJustice/C/1")]
    [InlineData("clan war", "0: BataFD C 1 Splasher/B/1 Starlight/B/1 WingOfJustice/C/1")]
    [InlineData("clan war not begun", "")]
    [InlineData("clan collection", "2: VorIriviv C 1 - - -")]
    [InlineData("boss assault", "0: BataFD C 1 Splasher/B/1 Starlight/B/1 WingOfJustice/C/1")]
    public void Each_mode_fields_its_squads(string mode, string expected)
    {
        // Ship types 1, 2 and 6 appear in the rows as BataFD, VorIriviv and VuvOdar.
        CacheGame.SetSquadData(0, Full);
        CacheGame.SetSquadData(2, new SquadData { AircraftType = 2 });
        CacheGame.SetStartQuad(mode == "extra drones" ? 0 : 2);
        Enter(mode);
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer();
        // The lent wing depends on the day, so its name is filled in when the test runs.
        Assert.Equal(expected.Replace("(lent)", $"{LentWings.ModelOf(LentWings.OfDay)}"), string.Join("; ", side.sortSquads.Select(Describe)));
        // Modes that field ships of their own must not write them over the player's saved squad.
        Assert.Equal(1, CacheGame.GetSquadData(0).AircraftType);
    }

    [Fact]
    public void An_endless_run_counts_itself_and_each_member_of_each_squad()
    {
        CacheGame.SetSquadData(0, Full);
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2, RightDroneType = 6 });
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign.InitPlayer();
        Assert.Equal((1, 1, 1), (WexoCacheGame.GetNumberPlayLevelEndless(), WexoCacheGame.GetNumberAirCraftUsed(1), WexoCacheGame.GetNumberAirCraftUsed(2)));
        // Drone 6 counts twice, as the left one of the first squad and the right one of the
        // second.
        Assert.Equal((2, 1, 1), (WexoCacheGame.GetNumberDroneUsed(6), WexoCacheGame.GetNumberDroneUsed(10), WexoCacheGame.GetNumberWingUsed(1)));
    }

    [Fact]
    public void The_tower_is_climbed_by_its_own_ship_alone()
    {
        CacheGame.SetSquadData(2, Full);
        CacheGame.SetStartQuad(2);
        Flight.Choose(Flight.In(TypeEvent.ClimbTower));
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer();
        var squad = Assert.Single(side.sortSquads);
        // The full squad saved in slot 2 is passed over: ship 21 flies from slot 0 without pilot,
        // drones or wing.
        Assert.Equal((0, 21, false), (squad.initIndex, squad.data.AircraftType, side.Choice.AllowsPilot || squad.Drones.Any() || squad.WingObject != null));
    }

    [Fact]
    public void A_carrier_keeps_its_guns_still_and_slows_the_world()
    {
        CacheGame.SetSquadData(0, Full);
        Enter("extra drones");
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer();
        World.Run(6.5);
        Assert.Equal(("aircraft_carrier", false), (side.aircraft!.spr!.Name, side.aircraft.mainWeaponBrxShotCtrl.shooting));
        Assert.True(side.leftWingman!.mainWeaponBrxShotCtrl!.shooting);
        // The skill isn't ready at 6.5 seconds but is at 7.5, so the refusal has to be checked
        // before the extra second.
        Assert.False(side.Skills.BtnUseSkill());
        World.Run(1);
        Assert.True(side.Skills.BtnUseSkill());
        Assert.Equal((0.3f, 4), (Time.Scale, side.aircraft.UsingSkillNumber));

        // What its drones fired before, during and just before the end of it flies as fast as ever.
        foreach (var rest in (double[])[1.4, 1.38, 0.22])
        {
            var shot = BrxBulletManager.instance!.Bullets.OfType<BrxBulletPlayer>().Last();
            var from = shot.Object.Position;
            World.Run(0.1);
            // Bullet speed × 0.1 is the way at normal pace; at a world scale of 0.3 an uncorrected
            // shot would cover under a third of it.
            Assert.Equal(side.leftWingman.listMainWeaponBrxSetData[0].m_bulletSpeed * 0.1f, Vector2.Distance(from, shot.Object.Position), 0.2f);
            World.Run(rest);
        }
        Assert.Equal((1, 1), (Time.Scale, BattleClock.Player.Rate));
    }

    public override void Dispose()
    {
        foreach (var booster in Enum.GetValues<BoosterType>().Take(4)) CacheGameStatic.DisableBooster(booster);
        (RoyaltyCache.IsSubscribedRoyaltyFire, RoyaltyCache.IsSubscribedRoyaltyIce, GameContext.inSceneTutorial) = (false, false, false);
        // The chosen flight outlives a test, and `Enter` and the tower test leave these fields
        // set.
        Flight.Choose(Flight.Current with { Tried = default, Event = default, TrialKind = default });
        base.Dispose();
    }

    /// <summary>Every coin that is picked up asks for it.</summary>
    [Fact]
    public void Asking_whether_a_membership_runs_leaves_no_garbage()
    {
        const int times = 100;
        // The first call may allocate things that are made only once, so it runs before the
        // counting starts.
        _ = RoyaltyCache.Runs(Membership.Ice);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++) _ = RoyaltyCache.Runs(Membership.Ice);
        // The limit is 100 bytes for 100 calls. Even the smallest object takes more than one byte,
        // so allocating one per call would exceed it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, times);
    }

    /// <summary>
    /// Ids 1, 6, 10 and 1 are relied on by `Bonuses`, the rune and engine rows and the usage
    /// counts; changing one here changes what those tests measure.
    /// </summary>
    private static SquadData Full => new() { AircraftType = 1, LeftDroneType = 6, RightDroneType = 10, WingType = 1 };

    /// <summary>
    /// Opens a new scene and battle, so nothing of an earlier squad carries over except the static
    /// caches and the chosen flight. The squads are handed in directly and the first one starts, so
    /// saved squads play no part.
    /// </summary>
    private static PlayerInit Field(SquadData? first = null)
    {
        _ = Scenes.Open("Test");
        BattleState.Begin();
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer([first ?? Full, new SquadData { AircraftType = 2 }, new SquadData { AircraftType = 6 }], 0);
        return side;
    }

    /// <summary>
    /// Level 0 already counts: the chosen recharge uses it and still takes 2 off the countdown.
    /// </summary>
    private static void Choose(powerupName kind, int level) =>
        PUDataAdapter.SetPuOutGame(new PUOutgameData { name = kind, isChoosen = true, maxLevel = level });

    /// <summary>
    /// Fills the caches for all modes at once and then picks one, so a mode that looked into
    /// another's data would show up in the expected text.
    /// </summary>
    private static void Enter(string mode)
    {
        // The tutorial has no case in the switch below and runs as a campaign; this flag alone
        // sets it apart.
        GameContext.inSceneTutorial = mode == "tutorial";
        CacheGame.SetSquadDataTournament(0, new SquadData());
        // Only entry 1 holds a ship, which is why the tournament row starts with slot 1.
        CacheGame.SetSquadDataTournament(1, new SquadData { AircraftType = 6, LeftDroneType = 1, WingType = 1 });
        var tried = mode == "starter pack" ? GameContext.TypeOpenPopupFromTry.StarterPack : GameContext.TypeOpenPopupFromTry.Wingman;
        // Starter pack and drone trial share the mode TryPlane, so `Tried` is what tells them
        // apart and has to be set before the flight is chosen.
        Flight.Choose(Flight.Current with { Tried = tried, TrialKind = Type_Mode_Extra.Drone });
        (PopupSquad.ButtonTryType, PopupSquad.squadIndexTry, WexoCacheGame.timeMatchPvpCompetition) = (HangarType.RightDrone, 2, 2);
        CacheGame.SetWingManUserTry(4);
        // Three ships belong to each match. Match 2 takes the second three, 2, 0 and 6, for slots
        // 0, 1 and 2: slot 1 stays empty and slot 2 flies ship 6 instead of its saved ship 2.
        WexoCacheGame.listAircraftUseDataPvpCompetition = [.. new[] { 1, 1, 1, 2, 0, 6 }.Select(type => new AircraftUseData { aircraftType = type })];
        // In phase 3 ship 2 is already used, so the clan war leaves out slot 2 and fields slot 0
        // alone. In phase 1 no squad is fielded at all.
        CachePvp.clanwarInfo = new() { info = new() { phase = mode == "clan war" ? 3 : 1, airCraftUsedPhase2 = [1], airCraftUsedPhase3 = [2] } };
        // Marks ship 2 as used for the boss assault, which therefore starts with slot 0 although
        // slot 2 is chosen.
        WexoCacheGame.AddAicraftUsed(2);
        var way = mode switch
        {
            "clan collection" => GameContext.ModeGamePlay.ClanWarCollection,
            "boss assault" => GameContext.ModeGamePlay.BossAssault,
            "tournament" => GameContext.ModeGamePlay.Tournament,
            "starter pack" or "drone trial" => GameContext.ModeGamePlay.TryPlane,
            "extra drones" => GameContext.ModeGamePlay.Extra,
            "competition" => GameContext.ModeGamePlay.PvpCompetition,
            "clan war" or "clan war not begun" => GameContext.ModeGamePlay.ClanWarBoss,
            _ => GameContext.ModeGamePlay.Campaign,
        };
        Flight.Choose(Flight.In(way));
    }

    /// <summary>
    /// Left drone, right drone and wing keep their places, with "-" for an empty one, so a member
    /// on the wrong side shows up as a difference.
    /// </summary>
    private static string Describe(Squad squad) =>
        $"{squad.initIndex}: {squad.AcObject.AircraftType} {squad.AcObject.Rank} {squad.AcObject.levelAircraft} "
        + $"{Describe(squad.LDroneObject)} {Describe(squad.RDroneObject)} "
        + (squad.WingObject is { } wing ? $"{wing.wingType}/{wing.Rank}/{wing.mainWeaponPowerLevel}" : "-");

    private static string Describe(Wingman? drone) => drone == null ? "-" : $"{drone.wingmanType}/{drone.Rank}/{drone.mainWeaponPowerLevel}";

    /// <summary>
    /// Claims the looks as a mail reward would, so the bonus comes from owned looks and not from a
    /// value set by hand.
    /// </summary>
    private static void Grant(params LookReward[] looks) =>
        Array.ForEach(looks, look => look.OnClaimed(typeof(SquadBonusTests), Where_SourceSink.Mail, Why_SourceSink.Mail, ""));
}
