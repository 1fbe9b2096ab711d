using System.Globalization;

namespace Quorvel.Game.Tests.Kit;

/// <summary>All 301 levels together: they must stay new from the first world to the last.</summary>
public class CampaignLevelTests : GameTest
{
    private const int LeastKinds = 30;
    private const float LargestShare = 0.15f;
    private const int LevelsOfSitting = 15, MostTimes = 2;
    private const float MostSeenAgain = 0.2f;

    private static IEnumerable<int> Grown => Enumerable.Range(1, GameContext.TOTAL_LEVEL).Where(level => Assets.PathOf($"Level{level}.xml") == null);

    [Fact]
    public void Every_level_reads_without_a_mistake_and_the_campaign_does_not_repeat_itself()
    {
        var figures = new CampaignFigures();
        var mistakes = Enumerable.Range(1, GameContext.TOTAL_LEVEL).SelectMany(level =>
        {
            var (root, found) = LevelBuilder.Build($"Level{level}", Levels.TextOf($"Level{level}")!, Difficulty.Hell);
            root.DestroyNow();
            return found;
        });
        Assert.Empty(mistakes);
        Assert.Empty(figures.Twins);
        Assert.True(figures.Kinds.SelectMany(kinds => kinds).Intersect(WaveBook.Kinds.Select(kind => kind.Name)).Count() >= LeastKinds);
        Assert.All(figures.Shares, kind => Assert.True(kind.Share <= LargestShare, $"{kind.Enemy} is in {kind.Share:P0} of all turns"));
    }

    [Fact]
    public void Every_world_has_a_name_and_an_idea_and_brings_somebody_new()
    {
        var met = new HashSet<string>();
        for (var world = 1; world <= GameContext.TOTAL_WORLD; world++)
        {
            Assert.NotEmpty(LocalizationManager.GetTranslation($"name_world_{world}")!);
            var here = Enumerable.Range(7 * world - 6, 7).SelectMany(level => EnemiesOf($"Level{level}")).ToHashSet();
            Assert.True(here.Except(met).Any(name => !name.StartsWith("Boss", StringComparison.Ordinal)), $"World {world} brings nobody new");
            Assert.True(WorldCast.Of(world).Who("star").All(star => !met.Contains(star)), $"Who world {world} is about was met before");
            met.UnionWith(here);
        }
        Assert.Equal(GameContext.TOTAL_WORLD, Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(world => WorldCast.Of(world).Idea).Distinct().Count());
    }

    [Fact]
    public void Each_world_has_a_ruler_and_a_sky_of_its_own_and_its_last_level_ends_with_the_ruler()
    {
        var worlds = Enumerable.Range(1, GameContext.TOTAL_WORLD).ToArray();
        Assert.Equal(GameContext.TOTAL_WORLD, worlds.Select(world => WorldRecipe.Of(world).Boss).Distinct().Count());
        foreach (var world in worlds)
        {
            Assert.Contains(WorldRecipe.Of(world).Boss, EnemiesOf($"Level{7 * world}"));
            foreach (var layer in (string[])["far", "middle", "near"]) Assert.True(Sprites.Has($"bg{world}_{layer}"), $"World {world} has no {layer} sky");
        }
    }

    /// <summary>Worlds 1 and 2 are written by hand. In the last one, others return in its star's place.</summary>
    [Fact]
    public void Every_second_wave_shows_what_the_world_is_about()
    {
        var thin = Grown.Where(level => GameContext.WorldOf(level) < GameContext.TOTAL_WORLD).Select(level =>
        {
            var world = WorldCast.Of(GameContext.WorldOf(level));
            var waves = WavesOf(level).Where(wave => wave.Children.All(turn => turn.Name != "Boss")).ToArray();
            return (level, Shown: waves.Count(wave => wave.Children.SelectMany(EnemiesOf).Any(world.Stars)), waves.Length);
        }).Where(level => level.Shown * 2 < level.Length);
        Assert.Empty(thin);
    }

    /// <summary>Fifteen levels are half an hour.</summary>
    [Fact]
    public void Few_waves_of_a_sitting_have_been_seen_in_it_before()
    {
        var kinds = new CampaignFigures().Kinds;
        for (var first = 0; first + LevelsOfSitting <= kinds.Count; first++)
        {
            var waves = kinds.GetRange(first, LevelsOfSitting).SelectMany(level => level).ToArray();
            var seenAgain = 1 - waves.Distinct().Count() / (float)waves.Length;
            Assert.True(seenAgain <= MostSeenAgain, $"From level {first + 1} on, {seenAgain:P0} of the waves have been seen before");
            Assert.All(waves.CountBy(kind => kind),
                kind => Assert.True(kind.Value <= MostTimes, $"From level {first + 1} on, {kind.Key} is {kind.Value} of them"));
        }
    }

    /// <summary>They are nearly half of all that is seen. The first worlds have too few kinds for six pairs.</summary>
    [Fact]
    public void No_two_levels_of_a_world_have_the_same_fodder() =>
        Assert.All(Enumerable.Range(4, GameContext.TOTAL_WORLD - 3).Select(WorldCast.Of), world =>
        {
            var pairs = Enumerable.Range(1, GameContext.LevelsInWorld - 1).Select(place => world.Who("feed", place).Order(StringComparer.Ordinal)).ToArray();
            Assert.Distinct(pairs.Select(pair => string.Join(' ', pair)));
            Assert.All(pairs.Zip(pairs.Skip(1)), next => Assert.Empty(next.First.Intersect(next.Second)));
        });

    /// <summary>And in one of its levels it is met. Worlds 1 and 2 are written by hand.</summary>
    [Fact]
    public void Every_world_has_a_treasure_of_its_own() =>
        Assert.All(Enumerable.Range(3, GameContext.TOTAL_WORLD - 2), world =>
        {
            var met = Grown.Where(level => GameContext.WorldOf(level) == world).SelectMany(LevelGrower.KindsIn).ToHashSet();
            Assert.Contains(WorldCast.Of(world).Waves, wave => wave.Part == "treasure" && met.Contains(wave.Name));
        });

    /// <summary>A squad takes about 2,500 health of the first world a second, and sees a file for three or four.</summary>
    [Fact]
    public void Whoever_flies_past_in_a_file_can_be_shot_before_he_is_gone()
    {
        var tooFast = Grown
            .SelectMany(level => WavesOf(level).SelectMany(wave => wave.Children).Where(turn => turn.Name == "Stream" && turn["speed"] != null)
                .Select(turn => (level, turn)))
            .Where(file => HealthOf(file.turn) * float.Parse(file.turn["speed"]!, CultureInfo.InvariantCulture) > 10000)
            .Select(file => $"Level {file.level}: {file.turn["enemy"]} at {file.turn["speed"]}");
        Assert.Empty(tooFast);

        static long HealthOf(TemplateNode turn) => BattleContext.EnemyRow(Templates.Get(turn["enemy"]!).Get<BaseEnemy>()!.iDGetData)!.hp[int.Parse(
            turn["grade"] ?? "0", CultureInfo.InvariantCulture)];
    }

    /// <summary>Some of all worlds; "play Level1..Level301" tells of all of them.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(10)]
    [InlineData(58)]
    [InlineData(121)]
    [InlineData(184)]
    [InlineData(247)]
    [InlineData(300)]
    public void Nobody_wins_by_doing_nothing(int level)
    {
        PlayCommand.FieldSquad(level);
        Assert.Equal(LevelState.Defeat, LevelRun.Play($"Level{level}", Difficulty.Normal, withPilot: false)!.End);
    }

    /// <summary>Who is saved takes his time to leave, and the next wave must not wait for him.</summary>
    [Theory]
    [InlineData("Level3Ex")]
    [InlineData("Level17Ex")]
    [InlineData("ChristmasLevel1")]
    [InlineData("ChristmasLevel5")]
    [InlineData("ChristmasLevel7")]
    [InlineData("SummerLevel-ClamCollect")]
    public void There_is_soon_somebody_to_shoot_at_again_where_somebody_is_saved(string level)
    {
        PlayCommand.FieldSquad(40);
        var report = LevelRun.Play(level, Difficulty.Normal, withPilot: true, stage: 40)!;
        Assert.Equal(LevelState.Victory, report.End);
        Assert.InRange(report.LongestCalm.Seconds, 0, 6);
    }

    private static IEnumerable<string> EnemiesOf(string level) => TemplateNode.Parse(level, Levels.TextOf(level)!).Children.SelectMany(wave => wave.Children)
        .SelectMany(EnemiesOf);

    private static IEnumerable<string> EnemiesOf(TemplateNode turn) =>
        $"{turn["enemy"]} {turn["enemies"]}".Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split(':')[0]);

    private static IEnumerable<TemplateNode> WavesOf(int level) => TemplateNode.Parse($"Level{level}", Levels.TextOf($"Level{level}")!).Children;
}
