using Microsoft.Data.Sqlite;

namespace Quorvel.Server.Tests;

/// <summary>What a start makes of the files that it finds, and who else may read them.</summary>
public sealed class StoreFilesTests : IDisposable
{
    private readonly Meeting _meeting = new();

    private string StorePath => Path.Combine(_meeting.Folder, "other.db");

    public void Dispose() => _meeting.Dispose();

    /// <summary>Or a host that was started at a bad moment would put its players aside.</summary>
    [Fact]
    public void A_store_that_cannot_be_opened_just_now_is_not_taken_for_a_damaged_one()
    {
        Write(StorePath, "Ann");
        var inTheWay = Directory.CreateDirectory(StorePath + "-wal");
        Assert.Throws<SqliteException>(() => PlayerStore.Open(StorePath));
        inTheWay.Delete();
        Assert.Equal(("Ann", 1), (Read(), Directory.GetFiles(_meeting.Folder, "other.db*").Length));
    }

    /// <summary>What it made takes the store's place only when it is finished, and the damaged one has been put aside.</summary>
    [Theory]
    [InlineData(true, "Ann")]
    [InlineData(false, "Bob")]
    public void A_rescue_that_was_broken_off_costs_nothing(bool isOldStoreThere, string player)
    {
        if (isOldStoreThere) Write(StorePath, "Ann");
        Write(StorePath + ".new", "Bob");
        Assert.Equal(player, Read());
    }

    [Fact]
    public async Task Nobody_else_on_the_machine_reads_a_store_its_copy_or_what_was_made_of_a_damaged_one()
    {
        await _meeting.Server.Get<StoreCopies>().Take();
        Look();
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () => File.WriteAllBytes(_meeting.StorePath, new byte[5000]));
        Look();

        void Look()
        {
            foreach (var file in Directory.GetFiles(_meeting.Folder, "server.db*").Where(file => !file.EndsWith(".codes", StringComparison.Ordinal)))
                if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    private static void Write(string path, string player)
    {
        using var store = PlayerStore.Open(path);
        store.Run("CREATE TABLE word (text TEXT)");
        store.Run("INSERT INTO word VALUES ($0)", player);
    }

    private string? Read()
    {
        using var store = PlayerStore.Open(StorePath);
        return store.First("SELECT text FROM word", row => row.GetString(0));
    }
}
