/*
 * Checks that changes made inside Prefs.Together reach the save as one. Bank makes a level's
 * changes in one such block, Kill copies the files on disk as a sudden end would leave them, and
 * State reads the four values to compare. The copies are numbered by _copies and later opened one
 * after another as saves of their own.
 */
namespace Quorvel.Game.Tests;

public sealed class BankingTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-bank-").FullName;
    private int _copies;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_program_killed_while_it_banks_a_level_finds_all_of_it_or_nothing()
    {
        var save = Path.Combine(_folder, "save");
        Prefs.Open(save);
        Bank(level: 1, gold: 1100);
        // The handlers run in the midst of the second Bank, so the first two copies must still
        // hold the first level.
        Messages.Add(MessageID.ON_CHANGE_RESOURCE_GOLD, _ => Kill(save));
        Messages.Add(MessageID.ON_CHANGE_RESOURCE_GEM, _ => Kill(save));
        Bank(level: 2, gold: 1900);
        Kill(save);
        // Between the two renames of a save: the old file is the backup already, the new one has not its name yet.
        var between = Kill(save);
        // Opening this copy must take the finished prefs.json.new, since it is expected to show
        // the second level.
        File.Move(Path.Combine(between, "prefs.json"), Path.Combine(between, "prefs.json.new"));

        var found = new List<(int, int, int, int)>();
        for (var i = 0; i < _copies; i++)
        {
            Prefs.Open(Path.Combine(_folder, $"killed{i}"));
            found.Add(State());
        }
        Assert.Equal([(1100, 11, 1, 2), (1100, 11, 1, 2), (1900, 19, 2, 3), (1900, 19, 2, 3)], found);
    }

    [Fact]
    public void When_a_step_fails_none_counts()
    {
        Bank(level: 1, gold: 1100);
        Assert.Throws<InvalidOperationException>(() => Prefs.Together(() =>
        {
            CacheGame.SetNumStarLevel(2, 1, 1, "Normal", GameContext.LevelCampaignMode.Normal);
            CacheGame.SetTotalGem(500, Why_SourceSink.Campaign_FirstClear, Where_SourceSink.EndGame);
            throw new InvalidOperationException();
        }));
        // State reads without opening the save again, so the values in memory must have been
        // rolled back too.
        Assert.Equal((1100, 11, 1, 2), State());
    }

    private static void Bank(int level, int gold) => Prefs.Together(() =>
    {
        CacheGame.SetNumStarLevel(level, 1, 1, "Normal", GameContext.LevelCampaignMode.Normal);
        CacheGame.SetTotalCoin(gold, Why_SourceSink.Campaign_FirstClear, Where_SourceSink.EndGame);
        PvpUtil.SendUpdatePlayer("EndGame", "");
        // A frame passes with half of the changes made, and it must not write them out.
        World.Step();
        CacheGame.SetTotalGem(gold / 100, Why_SourceSink.Campaign_FirstClear, Where_SourceSink.EndGame);
        CacheGame.SetMaxLevel("Normal", level + 1);
    });

    private static (int Gold, int Gems, int Stars, int Level) State() =>
        (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.TotalStar()[0], CacheGame.GetMaxLevel("Normal"));

    /// <summary>What the disk holds at this moment.</summary>
    private string Kill(string save)
    {
        var copy = Directory.CreateDirectory(Path.Combine(_folder, $"killed{_copies++}")).FullName;
        // The lock file belongs to the running save and stays out of the copy.
        foreach (var file in Directory.GetFiles(save).Where(file => !file.EndsWith(".lock", StringComparison.Ordinal)))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
