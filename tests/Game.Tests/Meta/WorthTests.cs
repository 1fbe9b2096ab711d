/*
 * Measures whether drops, ranks, rarity, levels, boosters, memberships and pilots are worth
 * having, by flying the same short fight with and without them. Fight resets the game, sets up the
 * squad, runs the caller's prepare step, plays a fixed scenario and returns an Outcome;
 * IsBetterThan then asks whether at least one measure improved. Game state is static and wiped at
 * the start of a fight, so whatever a test wants to try must be set inside prepare and not before
 * the call. Things that brought nothing are gathered by name, so a failure lists them.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests.Meta;

/// <summary>Whatever is picked up, bought, raised or worn makes something better than it is without, wherever it is to be had.</summary>
public sealed class WorthTests : GameTest
{
    /// <summary>
    /// Two of these also act as switches in Fight. Level 420 adds weapon levels to the ship, and 27
    /// seconds add a target that touches it. The 6 seconds of a pick-up flight end before second
    /// 12, so the ship's skill isn't made ready or used there.
    /// </summary>
    private const int FullLevel = 420, Drops = 300, SecondsOfPickUp = 6, SecondsOfFight = 27;
    private const string LongerWingSkill = "17";

    /// <summary>What enemies may leave beside what the squad's own clock hands out.</summary>
    private static readonly string[] OfEnemies = ["ItemPowerUp", "ItemBulletHeatMissile", "ItemBulletWaveCutter"];

    /// <summary>A revenge shortens rests, of which a beam may have none just then, and a larger explosion needs a crowd.</summary>
    private static readonly int[] TooRareToBeSeen = [108, 175, 120];

    /// <summary>
    /// The comparisons start from this squad and use with to copy it, so one fight can't change the
    /// squad of the next.
    /// </summary>
    private static readonly SquadData Full = new() { AircraftType = 1, LeftDroneType = 6, RightDroneType = 10, WingType = 1 };

    public static IEnumerable<object[]> Modes =>
        Enum.GetValues<GameContext.ModeGamePlay>().Except([GameContext.ModeGamePlay.None]).Select(mode => (object[])[mode, AircraftTypeEnum.BataFD, 30]);

    /// <summary>
    /// BataFD is left out because the other rows fly it already.
    /// </summary>
    public static IEnumerable<object[]> Ships => HangarShelf.Ships.Types.Where(type => type != (int)AircraftTypeEnum.BataFD)
        .Select(type => (object[])[GameContext.ModeGamePlay.Campaign, (AircraftTypeEnum)type, 100]);

    /// <summary>
    /// Fight clears the subscriptions only when it starts, so those set by the last fight would
    /// reach the next test. The flight is static too, and its trial and event settings are put back
    /// to their defaults.
    /// </summary>
    public override void Dispose()
    {
        RoyaltyCache.IsSubscribedRoyaltyFire = RoyaltyCache.IsSubscribedRoyaltyIce = false;
        Flight.Choose(Flight.Current with { Tried = default, Event = default, TrialKind = default });
        base.Dispose();
    }

    /// <summary>All that drops is taken, one thing a flight, and each flight compared with one without it.</summary>
    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, AircraftTypeEnum.BataFD, FullLevel)]
    [MemberData(nameof(Modes))]
    [MemberData(nameof(Ships))]
    public void Whatever_drops_helps(GameContext.ModeGamePlay mode, AircraftTypeEnum ship, int level)
    {
        // Null flies without an item and gives the flight that the others are measured against.
        Outcome Fly(string? item) => Fight(Full with { AircraftType = (int)ship }, mode, level, SecondsOfPickUp, item: item);
        var plain = Fly(null);
        // This must come after a flight, because it reads the mode and the squad which that flight
        // left in play.
        var items = DroppedNow();
        // Without this, an empty set of drops would let the test pass without comparing anything.
        Assert.True(items.Count > 2);
        // A larger bullet hits no more of targets that stand still.
        if (ship == AircraftTypeEnum.Zuzarazir) items.Remove("ItemBulletLine");
        // The set has no fixed order, so the names are sorted to keep the message stable.
        Assert.Empty(items.Where(item => !Fly(item).IsBetterThan(plain)).Order());
    }

    [Fact]
    public void Nobody_drops_coins_that_the_player_may_not_keep() =>
        Assert.Empty(ModeRules.All.Where(rules => !rules.KeepsLoot && (rules.Drops & EnemyDrops.Coins) != 0).Select(rules => rules.Flight.Mode));

    /// <summary>Of each kind of bonus that ranks bring, at least one step is felt: some are too small to gain a whole shot.</summary>
    [Theory]
    [InlineData("Ships"), InlineData("Drones"), InlineData("Wings")]
    public void Every_rank_is_worth_its_price(string kind)
    {
        // The shelf comes in as a name because attributes take only constants.
        var shelf = kind switch { "Ships" => HangarShelf.Ships, "Drones" => HangarShelf.Drones, _ => HangarShelf.Wings };
        Assert.Empty(shelf.Types.SelectMany(type => Unfelt(type).Select(bonus => $"{shelf.NameOf(type)}: {bonus}")));

        // Climbs from the rank a unit begins with up to X6 and compares each rank with the one
        // just below it. A bonus that comes at several ranks passes if one of them is felt.
        IEnumerable<string> Unfelt(int type)
        {
            Dictionary<int, bool> felt = [];
            var first = FirstRankOf(shelf, type);
            var below = Raised(shelf, type, first);
            for (var rank = first + 1; rank <= Rank.X6; rank++)
            {
                var (bonus, now) = (shelf.SkillOfRank(type, rank)[0], Raised(shelf, type, rank));
                // Once true, the entry stays true: a bonus unfelt at one rank and felt at a later
                // one ends as felt.
                felt[bonus] = felt.GetValueOrDefault(bonus) || now.IsBetterThan(below);
                // This flight becomes the base of the next rank, which saves flying it again.
                below = now;
            }
            return felt.Where(one => !one.Value && !TooRareToBeSeen.Contains(one.Key))
                .Select(one => LocalizationManager.GetTranslation($"info_skill_{one.Key}"));
        }
    }

    /// <summary>Rarity raises nothing but what is special to an engine.</summary>
    [Fact]
    public void A_rarer_engine_is_felt_by_every_squad_that_can_use_it()
    {
        Assert.DoesNotContain(EnginesSheetSource.GetDictionary().Keys, id => !GainsByRarity(Full, id));
        // The same engine is tried with each wing in turn, because its gain could depend on the
        // wing that uses it.
        Assert.DoesNotContain(HangarShelf.Wings.Types, type => !GainsByRarity(Full with { WingType = type }, LongerWingSkill));
    }

    /// <summary>
    /// A thing is a name, a rule telling which modes take it, and an action that Fight runs as its
    /// prepare step. The plain fight is flown once per mode, and each thing that the mode takes is
    /// then measured against it.
    /// </summary>
    [Fact]
    public void Whatever_is_taken_along_or_earned_helps_in_every_mode_that_takes_it()
    {
        (string Name, Func<ModeRules, bool> IsTaken, Action Take)[] things =
        [
            Booster(BoosterType.ATKup), Booster(BoosterType.SPDup), Booster(BoosterType.CDRup), Booster(BoosterType.HPup),
            ("power-up", rules => rules.TakesLaunchItems, () => { CacheGame.SetTotalItemPowerUp(1); CacheGame.numItemPowerUpUse = 1; }),
            ("use of the skill", rules => rules.TakesLaunchItems, () => { CacheGame.SetTotalItemActiveSkill(1); CacheGame.numUsingSkill = 1; }),
            ("life", rules => rules.TakesLaunchItems, () => { CacheGame.SetTotalItemLife(1); CacheGame.numLifeUpUse = 1; }),
            ("fire", _ => true, () => RoyaltyCache.IsSubscribedRoyaltyFire = true), ("ice", _ => true, () => RoyaltyCache.IsSubscribedRoyaltyIce = true),
            ("first membership", _ => true, () => RoyaltyCache.Begin(Products.FirstMembership)),
            ("premium pack", _ => true, () => OrrinCacheGame.SetAlreadyPurchasePremiumPack(1)),
            .. Enumerable.Range(1, CachePvp.VipTargets.Count).Select(Vip),
            .. AvatarSheetSource.GetDictionary().Keys.Select(id => Look($"portrait {id}", () => AvatarManager.Instance.Status, id)),
            .. FrameSheetSource.GetDictionary().Keys.Select(id => Look($"frame {id}", () => FrameManager.Instance.Status, id)),
        ];
        GameContext.ModeGamePlay[] modes = [GameContext.ModeGamePlay.Campaign, GameContext.ModeGamePlay.EndLess, GameContext.ModeGamePlay.BossAssault,
            GameContext.ModeGamePlay.Events, GameContext.ModeGamePlay.PvpCompetition, GameContext.ModeGamePlay.pvp, GameContext.ModeGamePlay.ClanWarBoss];
        Assert.Empty(
            from mode in modes
            let plain = Fight(Full, mode)
            from thing in things
            where thing.IsTaken(ModeRules.Of(mode)) && !Fight(Full, mode, prepare: thing.Take).IsBetterThan(plain)
            select $"{thing.Name} in {mode}");

        // The health booster needs both rules; the others need only a mode that offers boosters.
        static (string, Func<ModeRules, bool>, Action) Booster(BoosterType type) =>
            ($"{type}", rules => rules.OffersBoosters && (type != BoosterType.HPup || rules.TakesHealthBooster), () => CacheGameStatic.EnableBooster(type));

        // Levels count from 1 and targets from 0, so VIP 1 gets VipTargets[0], exactly the points
        // that reach it.
        static (string, Func<ModeRules, bool>, Action) Vip(int level) =>
            ($"VIP {level}", _ => true, () => CachePvp.myVipPoint = CachePvp.VipTargets[level - 1]);

        // The status is passed as a function so that it is fetched when the action runs, after
        // Fight's reset, and not while the list is being built.
        static (string, Func<ModeRules, bool>, Action) Look(string name, Func<CacheGame.CacheList<int>> status, int id) =>
            (name, _ => true, () => status()[id] = AvatarManager.ForGood);
    }

    /// <summary>A single level may be too little to gain a whole shot.</summary>
    [Fact]
    public void Levels_are_worth_their_price_from_the_first_to_the_last()
    {
        // Three fights are flown per type, at levels 1, 100 and 420. Both steps must bring a gain,
        // so a type that improves only from 1 to 100 is reported.
        Assert.Empty(from shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings]
            from type in shelf.Types
            let outcomes = (Outcome[])[AtLevel(shelf, type, 1), AtLevel(shelf, type, 100), AtLevel(shelf, type, FullLevel)]
            where !outcomes[1].IsBetterThan(outcomes[0]) || !outcomes[2].IsBetterThan(outcomes[1])
            select shelf.NameOf(type));

        static Outcome AtLevel(HangarShelf shelf, int type, int level)
        {
            var squad = shelf == HangarShelf.Ships ? Full with { AircraftType = type }
                : shelf == HangarShelf.Drones ? Full with { LeftDroneType = type, RightDroneType = type } : Full with { WingType = type };
            // The rest of the squad flies at 419, one below the level at which Fight adds weapon
            // levels, so those can't hide the difference. The tested unit gets its own level in
            // prepare, which runs after Fight has set the common one.
            return Fight(squad, level: FullLevel - 1, prepare: () =>
            {
                if (shelf == HangarShelf.Ships) CacheGame.SetZizurShipLevelRuvoQB(type, level);
                else if (shelf == HangarShelf.Drones) CacheGame.SetWingmanLevelRuvoQB(type, level);
                else CacheGame.SetWingLevelRuvoQB(type, level);
            });
        }
    }

    [Fact]
    public void Every_pilot_helps_and_more_so_with_experience()
    {
        const int Experienced = 30;
        var plain = Fight(Full);
        // A pilot who lets things drop need not beat the plain fight as a novice, but must still
        // gain from experience. The others must do both.
        Assert.Empty(from id in PilotSheetSource.GetDictionary().Keys
            // What some of them let fall is among the drops.
            let drops = PilotSheetSource.Get(id).Passive.Contains((int)PilotBoosterName.DropSuper)
            let novice = With(id, 0)
            where (!drops && !novice.IsBetterThan(plain)) || !With(id, Experienced).IsBetterThan(novice)
            select $"{(PilotTypeEnum)id}");

        // The pilot is hired after the reset, when the crew is empty, and so sits at index 0.
        static Outcome With(int id, int level) => Fight(Full with { PilotIndex = 0 }, prepare: () => Crew.Hire(id).lv1 = level);
    }

    private static Rank FirstRankOf(HangarShelf shelf, int type) => (Rank)(shelf == HangarShelf.Ships ? AircraftSheetSource.Get(type).begin_rank
        : shelf == HangarShelf.Drones ? WingmanSheetSource.Get(type).begin_rank : WingSheetSource.Get(type).begin_rank);

    /// <summary>
    /// The rank is set in prepare, so for ships it replaces the SS that Fight gives them. Drones
    /// are raised as a pair of one type.
    /// </summary>
    private static Outcome Raised(HangarShelf shelf, int type, Rank rank) =>
        shelf == HangarShelf.Ships ? Fight(Full with { AircraftType = type }, prepare: () => CacheGame.SetZizurShipRank(type, (int)rank))
        : shelf == HangarShelf.Drones
            ? Fight(Full with { LeftDroneType = type, RightDroneType = type }, prepare: () => CacheGame.SetWingmanRank(type, (int)rank))
        : Fight(Full with { WingType = type }, prepare: () => CacheGame.SetWingRank(type, (int)rank));

    private static bool GainsByRarity(SquadData squad, string id)
    {
        var type = (EngineTypeEnum)EnginesSheetSource.Get(id).type;
        // One slot holds 1 and the rest hold 0, which means empty: for the third type this begins
        // 0, 0, 1. The engine added in prepare is the one that this 1 must find.
        int[] fitted = [.. Enum.GetValues<EngineTypeEnum>().Select(slot => slot == type ? 1 : 0)];
        Outcome With(EngineRarity rarity) => Fight(squad with { engineIndexes = fitted },
            prepare: () => OrrinCacheGame.AddEngineToInventory(type, id, 1, rarity, EngineAction.TEST));
        return With(EngineRarity.Holy).IsBetterThan(With(EngineRarity.Common));
    }

    /// <summary>Always the same: targets that only stand there, and a ship that is first whole, then half lost and hit now and then.</summary>
    private static Outcome Fight(SquadData squad, GameContext.ModeGamePlay mode = GameContext.ModeGamePlay.Campaign, int level = 60,
        int seconds = SecondsOfFight, Action? prepare = null, string? item = null)
    {
        // The reset has to come first, since it would wipe anything set before it.
        CleanSlate.Make(level: 1);
        (RoyaltyCache.IsSubscribedRoyaltyFire, RoyaltyCache.IsSubscribedRoyaltyIce, CachePvp.myVipPoint) = (false, false, 0);
        _ = Scenes.Open("Test");
        BattleState.Begin();
        BattleLoot.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        // The mode is chosen before the squad is spawned, and the other settings of the flight are
        // kept.
        Flight.Choose(Flight.Current with { Mode = mode, TrialKind = Type_Mode_Extra.Drone });
        CacheGame.SetZizurShipRank(squad.AircraftType, (int)Rank.SS);
        CacheGame.SetZizurShipLevelRuvoQB(squad.AircraftType, level);
        foreach (var drone in (int[])[squad.LeftDroneType, squad.RightDroneType]) CacheGame.SetWingmanLevelRuvoQB(drone, level);
        CacheGame.SetWingLevelRuvoQB(squad.WingType, level);
        // This runs after the common ranks and levels so that it can override them, and before the
        // squad is stored and spawned so that its pilot or engine exists by then.
        prepare?.Invoke();
        CacheGame.SetSquadData(0, squad);
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        if (mode == GameContext.ModeGamePlay.Extra) side.InitPlayer();
        else side.InitPlayer([squad], 0);
        World.Run(5);
        // There may be no wing, so its readings below fall back to zero.
        var (ship, wing) = (side.aircraft!, side.wing);
        // A strong squad has taken a few already when the fight has hardly begun.
        if (level == FullLevel) ship.AddWeaponLevels(10 * PuPowerUp.Levels);
        Vector2[] places = [new(0, 3), new(2.5f, 1), new(-2.5f, 1), new(1.2f, 4.5f), new(-1.2f, 5.5f), new(3, 4), new(-3, 4),
            new(0, -1.2f), new(1.8f, -1.4f), new(-1.8f, -1.4f)];
        // One touches the ship, for thorns and blades. It would wear down a shield that is picked up.
        if (seconds == SecondsOfFight) places = [.. places, ship.Object.Position + new Vector2(0.3f)];
        // The array makes the targets once. A lazy sequence would add new ones each time their
        // health is summed.
        var targets = places.Select(HelperExhibits.AddTarget).ToArray();
        var before = targets.Sum(target => target.currentHP);
        BattleLoot.Current.Add(ItemTypeEnum.Gold, 1000);
        World.Run(2);
        // Half the health is taken before the item is picked up; on a whole ship, healing would
        // have nothing to restore.
        ship.TakeDamage(0.5f * ship.maxHP);
        World.Run(2);
        // The item is handed straight to the ship, so the result doesn't depend on catching it.
        if (item != null) PUController.Instance.Execute(BattlePools.ItemPool.Spawn(Templates.Get(item), new Vector2(3, -6)), ship);
        // Bullets, uses and rest are read after the item has worked but before the wing's skill is
        // used, since that could change the last two.
        var bullets = ship.MayFire ? ship.BulletsPerVolley : 0;
        var uses = ship.UsingSkillNumber + (wing?.UsingSkillNumber ?? 0);
        var rest = ship.UsingSkillCountdownTime + (wing?.UsingSkillCountdownTime ?? 0);
        _ = side.Skills.BtnUseWingSkill();
        var health = 0f;
        for (var second = 0; second < seconds; second++)
        {
            // Clearing the rest at second 12 lets the ship's skill be used at 13 in the long
            // fight, however long its own rest is.
            if (second == 12) side.Skills.CoolDownButtonReadyAgain(0);
            if (second == 13) _ = side.Skills.BtnUseSkill();
            World.Run(1);
            // Five hits of 9% make 45%. With the half lost before, a ship that takes them in full
            // and isn't healed keeps 5%. A 6-second flight reaches only the hits at 1, 3 and 5.
            if (second is 1 or 3 or 5 or 9 or 20) _ = ship.Hurt(0.09f * ship.maxHP);
            // Health is summed second by second, so healing early or holding out longer counts,
            // and not only what is left at the end.
            health += ship.CurrentHP + (wing?.percentActiveShieldBonus ?? 0);
        }
        return new(before - targets.Sum(target => target.currentHP), bullets, health, uses, rest, side.CoinPercentBonus, LuckOf(side));
    }

    /// <summary>What no range can show: chances, reach, damage to bosses, and the points of a shield that holds.</summary>
    private static float LuckOf(PlayerInit side) => DamageBonus.Against(boss: true) + new RateItemDrop { name = "Power-up", rateDropItem = 4 }.Chance
        + (side.engineItem?.percentUseSkillAircraftOrWingFree ?? 0) + (side.engineItem?.timeBonusActiveShield ?? 0) + EnemyDropItemBonus.percentBonusDropEngine
        + ((side.wing as IShieldWing)?.HpShield ?? 0) + (side.aircraft!.rangeColletItem?.Object.Get<CircleShape>()?.Radius ?? 0);

    /// <summary>Every thing that falls for the squad in play: by the clock, after it, and from enemies.</summary>
    private static HashSet<string> DroppedNow()
    {
        // Plays the drops of the current mode many times and collects the names of what fell. The
        // squad must already be in play, since its clock is looked up here.
        HashSet<string> fallen = [];
        var clock = AllPlayerManager.Instance!.Object.GetInChildren<PowerupItemController>()!;
        for (var i = 0; i < Drops; i++)
        {
            // The timed drops are triggered directly, so no time has to pass.
            for (var moment = 0; moment < clock.timePowerUpItemDrops.Count; moment++) clock.DropItemByTime(moment, Vector2.Zero);
            clock.DropItemLoop();
            // Enemies add their items only where the mode's rules let them.
            if ((ModeRules.Now.Drops & EnemyDrops.Items) != 0)
                foreach (var item in OfEnemies)
                {
                    var enemy = new EnemyDropItem { isSpecial = true, listRateItemDrop = [new() { itemObj = item, rateDropItem = 100 }] };
                    _ = new SceneObject("enemy").Add(enemy);
                    enemy.Drop();
                }
            // Copied first, because returning an item to its pool may change the children being
            // walked.
            foreach (var item in BattlePools.ItemPool.Holder.Children.Where(item => item.Active).ToArray())
            {
                // Coins and event items are left out, as are objects without an ItemController.
                // Neither is tried in a flight.
                if (item.Get<ItemController>() is { name: not powerupName.coin and not powerupName.itemEvents }) fallen.Add(item.Name);
                Pools.Return(item);
            }
        }
        return fallen;
    }

    /// <summary>
    /// The measures of one fight. In Rest less is better, in the others more.
    /// </summary>
    private sealed record Outcome(long Damage, int Bullets, float Health, int Uses, float Rest, float Coins, float Luck)
    {
        /// <summary>
        /// One gain is enough, and losses elsewhere don't count against it. Equal values are no
        /// gain, so a thing without effect fails only if two like fights measure the same; that is
        /// why places, hits and times in Fight are fixed.
        /// </summary>
        public bool IsBetterThan(Outcome plain) => Damage > plain.Damage || Bullets > plain.Bullets || Health > plain.Health || Uses > plain.Uses
            || Rest < plain.Rest || Coins > plain.Coins || Luck > plain.Luck;
    }
}
