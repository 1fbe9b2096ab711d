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
    [InlineData(5, 2, 1, 100)]
    [InlineData(6, 0, 1, 100, "60 % of all flights were walks")]
    [InlineData(0, 3, 1, 100, "30 % of all first tries were lost")]
    [InlineData(0, 0, 0, 100, "there was nothing to choose")]
    [InlineData(0, 0, 1, 101, "endless paid more than all flights")]
    public void So_are_walks_walls_and_answers_that_are_always_right(int walks, int lost, int wishes, int paidByEndless, params string[] faults) =>
        Assert.Equal(faults.Select(fault => $"evening 1: {fault}"), CareerDiary.FaultsOf([Page(walks, lost, wishes, paidByEndless)]));

    private static DiaryPage Page(int walks = 0, int lost = 0, int wishes = 1, int paidByEndless = 0, int gained = 1, int met = 1) => new()
    {
        Met = [.. Enumerable.Repeat("Wasp", met)],
        Gained = [.. Enumerable.Repeat("Laser", gained)],
        Wishes = [.. Enumerable.Range(1, wishes).Select(wish => $"wish {wish}")],
        Flights = [.. Enumerable.Range(1, 10).Select(level => new DiaryFlight(level, "Normal", level > walks ? 0.5f : 0, level > 10 - lost, true))],
        Outings = [new(DiaryPage.Campaign, 60, 40), new(DiaryPage.Campaign, 60, 60), new("endless", 60, paidByEndless)],
    };
}
