/*
 * Draws 1000 times from a fixed seed, so each run sees the same numbers; an empty range such as 5
 * to 5 gives its start.
 */
namespace Quorvel.Engine.Tests;

public class RngTests
{
    [Fact]
    public void Whole_numbers_leave_out_the_upper_end_and_reach_all_others()
    {
        var rng = new Rng(7);
        var seen = new HashSet<int>();
        for (var i = 0; i < 1000; i++) seen.Add(rng.Range(-2, 3));
        Assert.Equal([-2, -1, 0, 1, 2], seen.Order());
        Assert.Equal(5, rng.Range(5, 5));
    }
}
