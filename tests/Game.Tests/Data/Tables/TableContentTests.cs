/*
 * Checks the content of the game's tables rather than the code that reads them. Set is read once
 * from the table folder, and Tables and Cells walk through it by reflection, so a new array
 * property of SerializableSet is included without a change here. Other tests ask the static sheet
 * sources by key, as a game would, and fail on a missing row. The last group turns table values
 * into seconds and hits and holds them within ranges, so a change of balance can fail here.
 */
using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Tests.Data;

public sealed class TableContentTests
{
    private static readonly SerializableSet Set = SerializableSet.Read(Deserializer.TableFolder);

    [Fact]
    public void No_table_is_empty() => Assert.Empty(Tables().Where(table => table.Rows.Length == 0).Select(table => table.Table));

    /// <summary>
    /// Keys may begin at any number but must rise by one in table order: 3, 4, 5 passes, while 3, 5
    /// and 4, 3 fail. Tables with other than int keys, with fewer than two rows or listed in Spaced
    /// are passed over.
    /// </summary>
    [Fact]
    public void Keys_that_readers_count_through_have_no_gaps()
    {
        foreach (var (table, rows) in Tables())
        {
            if (rows.Length < 2 || Keys(rows) is not int[] keys || Spaced.Contains(table)) continue;
            Assert.True(keys.SequenceEqual(Enumerable.Range(keys[0], keys.Length)), $"{table} has a gap in its keys");
        }
    }

    [Fact]
    public void Gems_buy_no_less_after_a_new_star_or_the_first_merge()
    {
        // Range takes a start and a count, so single covers stars 3 to 14 and merged covers stars
        // 2 to 14.
        int[] single = [.. Enumerable.Range(3, 12)], merged = [.. Enumerable.Range(2, 13)];
        Assert.All(Enumerable.Range(1, 3), offer =>
        {
            // The merged amounts follow the single ones in one list, so the step from 14 single
            // stars to 2 merged ones is checked too. Equal neighbours pass, as the list only has
            // to match its sorted self.
            int[] gold = [.. single.Select(star => GemExchange.GetExchangeGoldTier1(offer, star)),
                .. merged.Select(star => GemExchange.GetExchangeGoldTier2(offer, star))];
            int[] energy = [.. single.Select(star => GemExchange.GetExchangeEneryTier1(offer, star)),
                .. merged.Select(star => GemExchange.GetExchangeEnergyTier2(offer, star))];
            Assert.Equal(gold.Order(), gold);
            Assert.Equal(energy.Order(), energy);
        });
    }

    [Fact]
    public void Every_world_level_and_type_that_can_be_asked_for_has_its_row()
    {
        Assert.All(Enumerable.Range(1, 43), world =>
        {
            Assert.True(DataCoefficientEnemySheetSource.Get(world).normal >= 1);
            Assert.True(ControllResourceCollectSheetSource.Get(world).gold > 0);
            // Four chests in three difficulties make twelve keys for each world, such as
            // "Hard_Extra_World7".
            foreach (var chest in new[] { "1", "2", "3", "Extra" })
                foreach (var difficulty in new[] { "Normal", "Hard", "Hell" })
                    Assert.True(StarChestSheetSource.Get($"{difficulty}_{chest}_World{world}").ValueGift1 > 0);
        });
        // 43 worlds of 7 levels make 301.
        Assert.All(Enumerable.Range(1, 301), level =>
        {
            var (coins, normal) = (LevelCoinDropInGameSheetSource.Get(level), LevelClearRewardNormalSheetSource.Get(level));
            Assert.True(coins.minDrop > 0 && coins.maxDrop > coins.minDrop && normal.RevivalGem > 0);
            // The column holds only the middle of the item's name, so a value of 1 asks for
            // Aircraft1Card. Enum.Parse throws if there is no such item. The gift stands in the
            // third column for Normal and Hard, in the fourth for Hell.
            Assert.True(Enum.IsDefined(Enum.Parse<ItemTypeEnum>($"Aircraft{normal.TypeGift3}Card")));
            Assert.True(Enum.IsDefined(Enum.Parse<ItemTypeEnum>($"Drone{LevelClearRewardHardSheetSource.Get(level).TypeGift3}Card")));
            Assert.True(Enum.IsDefined(Enum.Parse<ItemTypeEnum>($"Wing{LevelClearRewardHellSheetSource.Get(level).TypeGift4}Card")));
        });
        foreach (var type in Enum.GetValues<AircraftTypeEnum>())
            Assert.Equal(28, PowerBonusPassiveAircraftSheetSource.Get(type.ToString()).indexValue.Length);
        // None is left out, so it needs no row of its own.
        foreach (var type in Enum.GetValues<WingmanTypeEnum>().Where(type => type != WingmanTypeEnum.None))
            Assert.Equal(28, PowerBonusPassiveDroneSheetSource.Get(type.ToString()).indexValue.Length);
        foreach (var type in Enum.GetValues<WingTypeEnum>().Where(type => type != WingTypeEnum.None))
            Assert.Equal(28, PowerBonusPassiveWingSheetSource.Get(type.ToString()).indexValue.Length);
    }

    [Fact]
    public void Rewards_name_items_that_exist()
    {
        foreach (var (table, field, row) in Cells().Where(cell => IsReward(cell.Field.Name)))
        {
            // A column with a single name is treated as a list of one.
            foreach (var name in field.GetValue(row) is string text ? [text] : (string[])field.GetValue(row)!)
            {
                // An empty name stands for no reward. Other names must be spelled exactly like the
                // enum member, capitals included, or be listed in RewardWords.
                var known = name.Length == 0 || RewardWords.Contains(name) || Enum.TryParse<ItemTypeEnum>(name, out _);
                Assert.True(known, $"{table}.{field.Name}: there is no item \"{name}\"");
            }
        }
    }

    [Fact]
    public void Missions_of_the_side_games_reward_with_items_that_exist()
    {
        var missions = Climb_Mission_Generator.GetSourceFromSheet().Concat(DuckRace.DuckRace_Mission_Generator.GetSourceFromSheet()).ToList();
        // The number covers both generators together and has to change when a mission is added or
        // removed.
        Assert.Equal(25, missions.Count);
        Assert.All(missions, mission => Assert.True(mission.list_Reward_Amount.Length >= 2 && mission.list_Reward_Amount.All(amount => amount > 0)));
        Assert.All(missions.SelectMany(mission => mission.list_Reward_String), name => Assert.True(Enum.TryParse<ItemTypeEnum>(name, out _)));
        // They stand side by side: the same thing twice looks like a slip.
        Assert.All(missions, mission => Assert.Distinct(mission.list_Reward_String));
    }

    [Fact]
    public void Lists_that_belong_together_are_equally_long()
    {
        Assert.All(Set.EndGameVideoRewards, row => Assert.Equal(row.typeGiftList.Length, row.numGiftList.Length));
        Assert.All(Set.DailyQuestGifts, row => Assert.Equal(row.typeGiftList.Length, row.numGiftList.Length));
        // Each three consecutive rows form a group whose lists must be equally long, so the order
        // of the rows matters.
        Assert.All(Set.AchievementDatas.Chunk(3), rows => Assert.Single(rows.Select(row => row.list_Value.Length).Distinct()));
        foreach (var (table, rows) in Tables().Where(table => table.Rows.Length > 0))
        {
            // The fields are taken from the type of the first row, which holds for the whole
            // table. A table with none of these columns gives zero lengths and one with a single
            // column gives one; both pass.
            var lists = rows.GetValue(0)!.GetType().GetFields().Where(field => field.FieldType.IsArray && Parallel.Contains(field.Name)).ToArray();
            foreach (var row in rows)
                Assert.True(lists.Select(list => ((Array)list.GetValue(row)!).Length).Distinct().Count() <= 1, $"{table}: uneven lists");
        }
    }

    [Fact]
    public void Chances_add_up_to_a_hundred()
    {
        // The sums are rounded to two decimals because adding float rates leaves tiny remainders.
        Assert.All(Set.EngineDropInGames, row => Assert.Equal(
            (100, 100),
            (MathF.Round(row.rate_common + row.rate_uncommon + row.rate_rare + row.rate_epic + row.rate_legend + row.rate_immortal + row.rate_holy, 2),
                MathF.Round(row.rate_star1 + row.rate_star2 + row.rate_star3 + row.rate_star4 + row.rate_star5 + row.rate_star6, 2))));
        // The tolerance is 2, so a sum from 98 to 102 passes here, unlike in the other checks.
        Assert.Equal(100, Set.GachaPilots.Sum(row => row.rate), 2f);
        Assert.All(Set.RewardExtraBossAssaults, row => Assert.Equal(100, row.rate.Sum()));
        Assert.All(Set.DataSlot1Endlesss, row => Assert.Equal(100, row.Rate_Level1 + row.Rate_Level2 + row.Rate_Level3 + row.Rate_Level4 + row.Rate_Level5));
        Assert.Equal(100, Set.DailyPackGoldBoxRewards.Sum(row => row.rate_box_level_0));
        Assert.Equal(100, Set.DailyPackGoldBoxRewards.Sum(row => row.rate_box_level_175));
        // Only the last row is looked at, and each of its four columns has to be 100 by itself.
        Assert.Equal([100, 100, 100, 100], new[] { Set.RateCardBoxs[^1] }.SelectMany(row => new[] { row.BoxCard1, row.BoxCard2, row.BoxCard3, row.BoxCard4 }));
    }

    [Fact]
    public void A_new_player_outgrows_the_first_worlds_and_never_the_last()
    {
        // Seconds that the main gun alone needs for one small fly, with a ship of the level that players have there.
        float Seconds(int stage, int shipLevel)
        {
            var ship = AirC1BataFDSheetSource.Get(shipLevel);
            // Integer division turns a stage into its world: stages 1 to 7 give 1, stage 8 gives 2
            // and stage 301 gives 43.
            var world = DataCoefficientEnemySheetSource.Get((stage + 6) / 7);
            // Hit points scaled by the world, divided by the gun's damage per second. Twice the
            // power or twice the quantity halves the time.
            return DataEnemyNewSheetSource.Get("Enemy2Normal_Ruoi").hp[0] * world.normal / (ship.mainweapon_power * ship.mainweapon_quantity / 0.12f);
        }

        // The upper bound fails if the enemies become too tough for the ship, the lower one if
        // they fall too quickly. The last stage has to take longer than stages 7 and 14 may at
        // their shortest.
        Assert.InRange(Seconds(1, 1), 0.15f, 0.4f);
        Assert.InRange(Seconds(7, 16), 0.08f, 0.2f);
        Assert.InRange(Seconds(14, 26), 0.08f, 0.25f);
        Assert.InRange(Seconds(301, 376), 0.2f, 0.6f);
    }

    /// <summary>
    /// Each case gives a world, the ship level expected there, and the fewest and most hits the
    /// ship may stand. A stronger ship or a weaker enemy raises the number.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 5, 12)]
    [InlineData(2, 20, 5, 12)]
    [InlineData(5, 80, 4, 12)]
    [InlineData(15, 174, 3, 10)]
    [InlineData(26, 322, 3, 7)]
    [InlineData(43, 420, 3, 7)]
    public void A_ship_stands_several_hits_and_never_a_dozen(int world, int shipLevel, float least, float most)
    {
        var row = DataCoefficientEnemySheetSource.Get(world);
        var hit = DataEnemyNewSheetSource.Get("Enemy1Elite_BoSungMay").damageHit[1] * row.normal * row.blow;
        Assert.InRange(AirC1BataFDSheetSource.Get(shipLevel).HP / hit, least, most);
        // All steps but the last have to average between 0.85 and 1.15, so that they shift
        // strength within a world without changing it much overall.
        Assert.Equal(1, row.steps[..^1].Average(), 0.15);
        Assert.InRange(row.steps.Max(), 1, 1.4f);
    }

    /// <summary>No ship rises above her last cap, so no road may ask for more.</summary>
    [Theory]
    [InlineData(34)]
    [InlineData(43)]
    public void A_ship_at_her_last_cap_stands_several_hits_on_the_hardest_road(int world)
    {
        // Uses the factors for Hell and the third damage value, with the ship fixed at level 420
        // in both worlds.
        var row = DataCoefficientEnemySheetSource.Get(world);
        var hit = DataEnemyNewSheetSource.Get("Enemy1Elite_BoSungMay").damageHit[2] * row.hell * row.blowHell;
        Assert.InRange(AirC1BataFDSheetSource.Get(420).HP / hit, 3, 13);
    }

    /// <summary>Tables that are asked by a step, a number of an item or a limit.</summary>
    private static readonly string[] Spaced =
    [
        "DamageItemPowerupInGame", "DamageItemPowerupOutGame", "DataCoefficientPowerUserPvp", "Skills", "Avatar", "Frame", "Tutorial",
        "DataSlot1Endless", "DataSlot2Endless", "DataSlot3Endless",
    ];

    /// <summary>
    /// Names of array columns that are read side by side by index. Arrays under other names are not
    /// compared, so a new pair has to be added here.
    /// </summary>
    private static readonly string[] Parallel = ["codeItem", "amount", "data", "gift", "probab", "countFrom", "countTo", "names", "counts"];

    /// <summary>
    /// Words that rewards may use beside the names of ItemTypeEnum.
    /// </summary>
    private static readonly string[] RewardWords = ["Gold1", "Gold2", "Gold3", "ActiveSkill", "MysticKey", "EngineKey", "EngineItem", "CardRandom", "empty"];

    /// <summary>
    /// Rewards are recognised by the name of their column alone. A new reward column that fits none
    /// of these patterns goes unchecked until it is added.
    /// </summary>
    private static bool IsReward(string column) =>
        column is "nameItem" or "typeGiftList" or "rewardName" or "itemName" or "type_reward" or "key_reward" or "codeName" or "names" or "list_Reward_String"
        || column.EndsWith("_reward_type") || column.StartsWith("adv_name_") || column == "basic_name"
        || column is "TypeGift1" or "TypeGift2" || column.StartsWith("key_material");

    /// <summary>
    /// Cuts the last letter off the property's name, so Avatars becomes "Avatar" and
    /// DataSlot1Endlesss becomes "DataSlot1Endless", the spelling used in Spaced.
    /// </summary>
    private static IEnumerable<(string Table, Array Rows)> Tables() => typeof(SerializableSet).GetProperties()
        .Where(member => member.PropertyType.IsArray).Select(member => (member.Name[..^1], (Array)member.GetValue(Set)!));

    /// <summary>
    /// Gives each public string or string array field of each row, together with its table's name
    /// for the message.
    /// </summary>
    private static IEnumerable<(string Table, FieldInfo Field, object Row)> Cells() =>
        from table in Tables() from row in table.Rows.Cast<object>() from field in row.GetType().GetFields()
        where field.FieldType == typeof(string) || field.FieldType == typeof(string[])
        select (table.Table, field, row);

    /// <summary>
    /// The first row decides for the table. Without int keys the rows themselves come back, which
    /// the caller's test for int[] turns down.
    /// </summary>
    private static object Keys(IList rows) => rows[0] is ITableRow<int> ? rows.Cast<ITableRow<int>>().Select(row => row.Key).ToArray() : rows;
}
