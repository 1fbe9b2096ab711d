namespace Quorvel.Desktop.Tests;

public class CareerDiaryTests
{
    /// <summary>Each letter is an evening: "n" brings a ship, drone or wing, "-" only somebody new to fight, "x" nothing at all.</summary>
    [Theory]
    [InlineData("n---n---n")]
    [InlineData("n----n", "evening 5: no ship, drone or wing for 4 evenings")]
    [InlineData("nx", "evening 2: nothing was new")]
    public void Evenings_without_news_are_named(string evenings, params string[] faults) =>
        Assert.Equal(faults, CareerDiary.FaultsOf(evenings.Select(kind => Page(gained: kind == 'n' ? 1 : 0, met: kind == 'x' ? 0 : 1))));

    [Theory]
    [InlineData(10, 4, 1, 100)]
    [InlineData(12, 0, 1, 100, "60 % of all flights were walks")]
    [InlineData(0, 6, 1, 100, "30 % of all first tries were lost")]
    [InlineData(0, 0, 0, 100, "there was nothing to choose")]
    [InlineData(0, 0, 1, 101, "endless paid more than all flights")]
    public void So_are_walks_walls_and_answers_that_are_always_right(int walks, int lost, int wishes, int paidByEndless, params string[] faults) =>
        Assert.Equal(faults.Select(fault => $"evening 1: {fault}"), CareerDiary.FaultsOf([Page(walks, lost, wishes, paidByEndless)]));

    [Fact]
    public void A_short_evening_without_hits_is_luck_unless_the_next_is_alike()
    {
        var (gentle, hard) = (Page(walks: 10, flights: 10), Page(walks: 0, flights: 10));
        Assert.Empty(CareerDiary.FaultsOf([gentle, hard]));
        Assert.Equal(["evening 2: 100 % of all flights were walks"], CareerDiary.FaultsOf([gentle, gentle]));
    }

    private static DiaryPage Page(int walks = 0, int lost = 0, int wishes = 1, int paidByEndless = 0, int gained = 1, int met = 1, int flights = 20) => new()
    {
        Met = [.. Enumerable.Repeat("Wasp", met)],
        Gained = [.. Enumerable.Repeat("Laser", gained)],
        Wishes = [.. Enumerable.Range(1, wishes).Select(wish => $"wish {wish}")],
        Flights = [.. Enumerable.Range(1, flights).Select(level => new DiaryFlight(level, "Normal", level > walks ? 0.5f : 0, level > flights - lost, true))],
        Outings = [new(DiaryPage.Campaign, 60, 40), new(DiaryPage.Campaign, 60, 60), new("endless", 60, paidByEndless)],
    };
}
