namespace Quorvel.Game.Tests.Flow;

/// <summary>What "kills" would say of a purchase that a kill can cut in two.</summary>
public sealed class DealBookTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-deals-").FullName;

    public override void Dispose()
    {
        Prefs.Open(Directory.CreateDirectory(Path.Combine(_folder, "next")).FullName);
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Only_a_purchase_in_one_write_is_whole()
    {
        Assert.Empty(FaultsOf(() => Prefs.Together(() =>
        {
            Pay();
            Give();
        })));
        Assert.StartsWith("Half a deal went to the disk: [gold 0, gems -5, energy 0] after Shop: buy without", FaultsOf(() =>
        {
            Prefs.Together(Pay);
            Give();
        }).Single(), StringComparison.Ordinal);
        Assert.StartsWith("Half a deal went to the disk", FaultsOf(() =>
        {
            Prefs.Together(Give);
            Pay();
        }).Single(), StringComparison.Ordinal);
        Assert.StartsWith("Paid, and nothing came of it", FaultsOf(() => Prefs.Together(Pay)).Single(), StringComparison.Ordinal);
        Assert.Empty(new DealBook(["1 1 0 -50 0 gems", "place event gacharesetlucky", "2 2 0 0 0 later"]).Faults());
        // Credit pays too, also for what is no gold: a pack's cards must lie in the same copy.
        Assert.NotEmpty(new DealBook(["1 1 0 0 0 cards", "kept 1", "2 1 0 0 0 HouseCredit", "kept 2"]).Faults());
        Assert.Empty(new DealBook(["1 1 0 0 0 cards", "2 1 0 0 0 HouseCredit", "kept 2"]).Faults());
        // A gift beside a request that was answered at once; and one whose own request stayed open, so that it would come again.
        Assert.Empty(new DealBook(["1 1 4 0 0 gold", "2 1 0 0 0 open_requests+", "kept 2", "3 1 0 0 0 open_requests", "kept 3"]).Faults());
        Assert.NotEmpty(new DealBook(["1 1 4 0 0 gold", "kept 1", "2 1 0 0 0 open_requests", "kept 2"]).Faults());
        // The gift's mark lies in one write with the request that brings the gift; alone it would lose it.
        string[] paid = ["3 1 0 0 0 open_requests", "4 1 7 0 0 gold", "kept 4"];
        Assert.Empty(new DealBook(["1 1 0 0 0 open_requests+", "2 1 0 0 0 belongings", "kept 2", .. paid]).Faults());
        Assert.NotEmpty(new DealBook(["1 1 0 0 0 belongings", "kept 1", "2 1 7 0 0 gold", "kept 2"]).Faults());
        // Cards from a clan mate just after a purchase are another deal, which has halves of its own.
        Assert.Empty(new DealBook(["1 1 -9 0 0 gold", "2 1 0 0 0 engine", "kept 2", "3 1 0 0 0 card", "4 1 0 0 0 clan_cards_taken", "kept 4"]).Faults());
        Assert.NotEmpty(new DealBook(["1 1 -9 0 0 gold", "2 1 0 0 0 engine", "3 1 0 0 0 card", "kept 3", "4 1 0 0 0 clan_cards_taken", "kept 4"]).Faults());
    }

    [Fact]
    public void A_game_goes_on_from_its_last_write_or_the_one_that_was_cut_off()
    {
        var book = new DealBook(["1 1 0 0 0 a", "kept 1", "2 2 0 0 0 b", "kept 2", "3 3 0 0 0 c", "kept 3", "4 4 0 0 0 d"]);
        Assert.Equal([false, true, true, false], new[] { 1, 2, 3, 4 }.Select(book.MayGoOnAt));
    }

    private static void Pay() => CacheGame.SetTotalGem(CacheGame.GetTotalGem() - 5, default, default);

    private static void Give() => CacheGame.SetZizurShipLevel(1, CacheGame.GetZizurShipLevel(1) + 1);

    private string[] FaultsOf(Action purchase)
    {
        Prefs.Open(_folder);
        CacheGame.SetTotalGem(100, default, default);
        Prefs.Flush();
        World.Step();
        var file = Path.Combine(_folder, "journal.txt");
        using (new SaveJournal(file, () => "Shop: buy"))
        {
            purchase();
            World.Step();
            Prefs.SetInt("later", Prefs.GetInt("later") + 1);
        }
        return [.. new DealBook(File.ReadLines(file)).Faults()];
    }
}
