using Quorvel.Game.Save;

namespace Quorvel.Desktop.Tests;

public sealed class DateVisitTests : IDisposable
{
    private const string NamedFolder = "QUORVEL_DATA";

    private readonly string _home = Path.Combine(Directory.CreateTempSubdirectory("quorvel-date-").FullName, "Quorvel");
    private readonly string? _named = Environment.GetEnvironmentVariable(NamedFolder);

    public DateVisitTests() => Environment.SetEnvironmentVariable(NamedFolder, null);

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(NamedFolder, _named);
        WallClock.Shift = TimeSpan.Zero;
        Prefs.Open(_home + "-closed");
        Directory.Delete(Path.GetDirectoryName(_home)!, recursive: true);
    }

    [Fact]
    public void Another_date_is_played_with_a_copy_and_nothing_of_it_comes_home()
    {
        Save(_home, 500);
        Assert.Null(DateVisit.Begin(_home));

        for (var visit = 0; visit < 2; visit++)
        {
            WallClock.Shift = TimeSpan.FromDays(200);
            var away = DateVisit.Begin(_home)!;
            Prefs.Open(away);
            Assert.Equal(500, AntiCheat.GetInt("gold_of_test"));
            Save(away, 9000);
        }

        WallClock.Shift = TimeSpan.Zero;
        Prefs.Open(_home);
        Assert.Equal(500, AntiCheat.GetInt("gold_of_test"));

        // While the player's own game is open, the other one says so.
        WallClock.Shift = TimeSpan.FromDays(200);
        Assert.Null(DateVisit.Begin(_home));
    }

    /// <summary>Closes it too.</summary>
    private void Save(string folder, int gold)
    {
        Prefs.Open(folder);
        AntiCheat.SetInt("gold_of_test", gold);
        Prefs.Open(_home + "-closed");
    }
}
