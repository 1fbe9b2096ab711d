namespace Quorvel.Desktop.Tests;

/// <summary>A display and a clock that are driven by hand: what the machine does meanwhile changes nothing.</summary>
public class PaceTests
{
    [Theory]
    [InlineData(50, 50)]
    [InlineData(55, 55)]
    [InlineData(60, 59.94)]
    [InlineData(65, 65)]
    [InlineData(74, 74.97)] // Some systems leave out what stands behind the point.
    [InlineData(120, 119.88)]
    [InlineData(144, 143.86)]
    [InlineData(60, 1000 / 15.0)] // A driver that waits for no display, on a machine that takes 15 and 18 ms for a picture.
    [InlineData(60, 1000 / 18.0)]
    [InlineData(144, 1000 / 18.0)]
    [InlineData(0, 30)]
    public void The_game_keeps_to_the_clock_whatever_the_display_shows(int said, double shown)
    {
        var (steps, seconds) = (0, 0.0);
        Play(said, shown, (due, now) => (steps, seconds) = (steps + due, now));
        Assert.Equal(1, steps * Time.StepSeconds / seconds, 0.004);
    }

    [Theory]
    [InlineData(59.94)]
    [InlineData(60.02)]
    public void A_display_of_about_sixty_shows_every_step_once(double shown) => Play(60, shown, (due, _) => Assert.Equal(1, due));

    [Theory]
    [InlineData(50)]
    [InlineData(75)]
    [InlineData(144)]
    public void On_other_displays_each_picture_goes_on_by_its_own_length(int rate)
    {
        var (way, before) = (0, 0.0);
        Play(rate, rate, (due, now, share) =>
        {
            way += due;
            var place = (way + share) * Time.StepSeconds;
            if (now > 1) Assert.Equal(1.0 / rate, place - before, 0.0003);
            before = place;
        });
    }

    private static void Play(int said, double shown, Action<int, double> look) => Play(said, shown, (due, now, _) => look(due, now));

    /// <summary>A minute. The machine comes up to a millisecond late to each picture, and makes up for it with the next.</summary>
    private static void Play(int said, double shown, Action<int, double, float> look)
    {
        var (pace, last, wasShown) = (new Pace { Rate = said }, 0.0, false);
        for (var picture = 1; picture < 60 * shown; picture++)
        {
            var now = picture / shown + 0.001 * (picture * 7 % 10) / 10;
            // Where nothing new is to be shown the game waits for its next step, and not for the display.
            if (!wasShown && !pace.IsBetween && picture > 1) now = Math.Min(now, last + pace.SecondsToStep);
            pace.Pass(now - last, wasShown);
            var due = 0;
            for (; pace.IsStepDue; pace.TakeStep()) due++;
            (last, wasShown) = (now, pace.IsBetween || due > 0);
            look(due, now, pace.Share);
        }
    }
}
