namespace Quorvel.Game.Tests.Flow;

public class MapRoadTests : GameTest
{
    [Fact]
    public void Every_world_has_a_road_of_its_own_whose_levels_can_be_told_apart()
    {
        const float leastDistance = 130;
        using var errors = new LoggedErrors();
        var roads = Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(MapRoad.Of).ToList();
        Assert.Equal(Enumerable.Range(1, GameContext.TOTAL_WORLD), roads.Select(road => road.World));
        Assert.Equal(roads.Count, roads.Select(road => string.Join(' ', road.Levels)).Distinct().Count());
        foreach (var road in roads)
        {
            Assert.All(road.Levels.SelectMany((a, i) => road.Levels.Skip(i + 1).Select(b => Vector2.Distance(a, b))),
                distance => Assert.InRange(distance, leastDistance, 720));
            string[] pictures = [$"step_{road.World}", $"mark1_{road.World}", $"mark2_{road.World}", $"planet_{road.World}",
                $"{ChangeBackground.SkyOf(road.World)}_far"];
            Assert.All(pictures, picture => Assert.True(Sprites.Has(picture), picture));
        }
        Assert.Empty(errors.Lines);
    }
}
