/*
 * Asks the calendar of a new server which runs it has on given dates; the server's clock is not
 * moved.
 */
namespace Quorvel.Server.Tests;

/// <summary>The game's own calendar, years ahead.</summary>
public sealed class RegularYearsTests
{
    [Theory]
    [InlineData("lunar_new_year", "2027-02-06")]
    [InlineData("lunar_new_year", "2031-01-23")]
    [InlineData("lunar_new_year", "2034-02-19")]
    [InlineData("mid_autumn", "2027-09-15")]
    [InlineData("mid_autumn", "2028-10-03")]
    [InlineData("mid_autumn", "2030-09-12")]
    [InlineData("mid_autumn", "2033-09-08")]
    [InlineData("mid_autumn", "2044-10-05")] // after a leap month
    public void A_feast_of_the_moon_has_its_moon(string name, DateTime feast)
    {
        using var meeting = new Meeting();
        var calendar = meeting.Server.Get<EventCalendar>();
        // No run at all gives null, which fails the assertion just as a run that is not in play
        // does.
        Assert.True(calendar.RunAt(calendar.Rows.Single(row => row.Name == name), feast)?.IsInPlay(feast));
    }

    [Fact]
    public void Events_that_make_way_for_festivals_come_in_every_year()
    {
        using var meeting = new Meeting();
        var calendar = meeting.Server.Get<EventCalendar>();
        // Noon of 3650 days covers ten years from 2027. A run is met on several days, so Distinct
        // keeps it once.
        var runs = Enumerable.Range(0, 3650).Select(day => new DateTime(2027, 1, 1, 12, 0, 0, DateTimeKind.Utc).AddDays(day))
            .SelectMany(day => calendar.Rows.Where(row => row.schedule.yields).Select(row => calendar.RunAt(row, day))).OfType<EventRun>().Distinct();
        var years = runs.CountBy(run => (run.Row.Name, run.Start.Year)).ToList();
        // Four yielding events, each with a start in all ten years, make 40 pairs of name and
        // year.
        Assert.Equal(4 * 10, years.Count);
        Assert.All(years, year => Assert.InRange(year.Value, 5, 12));
    }
}
