/*
 * Checks the power figures of ships, drones, wings and engines, and the power that levels ask for.
 * The tests set ranks or an engine in the caches where needed, call the static calculators and
 * compare exact numbers or their order.
 */
namespace Quorvel.Game.Tests.Meta;

public class PowerTests : GameTest
{
    [Theory]
    [InlineData(14, Rank.A, 100, false)]
    [InlineData(14, Rank.S, 100, true)]
    [InlineData(15, Rank.S, 95, true)]
    public void A_ships_power_is_split_by_its_type_and_rank(int type, Rank rank, int hull, bool hasSecondGun)
    {
        var parts = PowerParts.OfShip(type, rank, 1005);
        Assert.Equal((hull, hasSecondGun), (parts.Hp, parts.Second > 0));
    }

    [Fact]
    public void Engines_count_by_star_and_by_their_own_effect()
    {
        OrrinCacheGame.AddEngineToInventory(EngineTypeEnum.MainGunDamage, "1", 2, EngineRarity.Rare, EngineAction.TEST);
        // That is 26 % in all: 653 * 0.26 = 169.78, with the fraction dropped.
        var power = DataPower.Of(new SquadData { AircraftType = 1, engineIndexes = [1, 0, 0, 0, 0, 0] });
        // 6 % for two stars and five times 4 %, of a main gun of 653.
        Assert.Equal((653, 169, 169), (power.Bases.Main, power.FromEngines.Main, power.totalPowerBonus));
    }

    [Fact]
    public void Ingredients_above_SSS_strengthen_what_is_merged_from_them()
    {
        // Drone 4 is the ingredient above SSS that lifts drone 13; drone 1, at SSS itself, gains
        // nothing.
        CacheGame.SetWingmanRankRuvoQB(1, (int)Rank.SSS);
        CacheGame.SetWingmanRankRuvoQB(4, (int)Rank.X1);
        Assert.Equal((0.08f, 0), (DataPower.GetBonusDamageTier2ByStar(HangarShelf.Drones, 13), DataPower.GetBonusDamageTier2ByStar(HangarShelf.Drones, 1)));
    }

    [Fact]
    public void No_figure_falls_with_a_level_or_a_rank()
    {
        foreach (var (shelf,
            type) in from shelf in new[] { HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings } from type in shelf.Types select (shelf, type))
        {
            // A rank of value 2 is tried at levels 60, 61 and 90, and value 3 starts at 90 again,
            // so a rise in rank alone is compared too.
            var steps = Enum.GetValues<Rank>()[1..]
                .SelectMany(rank => new[] { (rank, Level: 30 * (int)rank), (rank, Level: 30 * (int)rank + 1), (rank, Level: 30 * (int)rank + 30) });
            var figures = steps.Select(step => CalculatePower.GetPower(shelf, type, step.rank, step.Level)).Select(power => power.Base + power.Bonus)
                .ToArray();
            // Sorting must leave the sequence unchanged, which allows equal neighbours but no
            // drop.
            Assert.Equal(figures.Order(), figures);
        }
    }

    [Fact]
    public void A_level_asks_for_more_on_harder_roads()
    {
        var normal = PowerRequire.Of(40, "Normal", isExtra: false)!.Value;
        Assert.Equal((normal * 3 / 2, normal * 2), (PowerRequire.Of(40, "Hard", false), PowerRequire.Of(40, "Hell", false)));
        Assert.True(PowerRequire.Of(40, "Normal", isExtra: true) > normal);
    }
}
