/*
 * Tests small helpers for time, text, delegates, copies, directions, sums, dates, labels and
 * singletons. The tests are independent of each other, and most compare a helper's result with a
 * value worked out by hand; those that turn or animate something step the world as well.
 */
using System.Globalization;

namespace Quorvel.Game.Tests.Core;

public class HelperTests : GameTest
{
    /// <summary>
    /// 90061 seconds are 86400 + 3600 + 60 + 1, one of each unit. 86399 is a second short of a day
    /// and so shows no days, 8640000 is exactly a hundred days, and a negative time reads as zero.
    /// </summary>
    [Theory]
    [InlineData(90061, "DD:", "01:01:01:01")]
    [InlineData(86399, "DD:", "23:59:59")]
    [InlineData(8640000, "DDd ", "100d 00:00:00")]
    [InlineData(-5, "DD:", "00:00:00")]
    public void Countdowns_show_days_only_when_there_are_some(long seconds, string days, string text) =>
        Assert.Equal(text, seconds.ToTime(days, "hh:mm:ss"));

    /// <summary>
    /// 90061 seconds give 25 hours, not one day and an hour. In "mm:ss" the full hour of 3661
    /// seconds is simply left out.
    /// </summary>
    [Fact]
    public void Hours_alone_may_pass_a_day() => Assert.Equal(("25:01:01", "01:01"), (90061.ToTime("hh:mm:ss"), 3661.ToTime("mm:ss")));

    [Theory]
    [InlineData(14, "14")]
    [InlineData(16, "14(+2)")]
    public void Stars_beyond_fourteen_are_written_apart(int stars, string text) => Assert.Equal(text, stars.ToStarString());

    [Fact]
    public void A_handler_joins_once_and_the_last_to_leave_leaves_nothing()
    {
        var count = 0;
        void Count(long _) => count++;
        Action<long>? calls = null;

        // Add returns the new delegate and also works on null, so its result must be assigned.
        calls = calls.Add(Count);
        calls = calls.Add(Count);
        calls(1);

        Assert.Equal(1, count);
        Assert.Null(calls.Remove(Count));
    }

    [Fact]
    public void A_copy_of_data_shares_nothing_with_it()
    {
        var source = new Dictionary<string, List<RewardInfo>> { ["a"] = [new(ItemTypeEnum.Gold, 5)] };
        // Days is declared as an interface and can only be set through the constructor, and Clone
        // has to cope with both.
        var plan = new Plan(new List<int> { 1 });

        var copy = source.Clone();
        copy["a"][0].rewardAmount = 9;
        copy["a"].Add(new RewardInfo());
        copy["b"] = [];
        plan.Clone().Days.Add(2);

        Assert.Equal((1, 1, 5, 1), (source.Count, source["a"].Count, source["a"][0].rewardAmount, plan.Days.Count));
        // Scene objects are refused, not copied.
        Assert.Throws<ArgumentException>(() => new SceneObject("ship").Clone());
    }

    [Theory]
    [InlineData(90, 0, -1)]
    [InlineData(45, 0.7071f, -0.7071f)]
    [InlineData(135, -0.7071f, -0.7071f)]
    [InlineData(-90, 0, 1)]
    [InlineData(360, 1, 0)]
    public void Directions_turn_clockwise(float angle, float x, float y)
    {
        var turned = HelperWexo.GetDirectionFromAngle_2(Vector2.UnitX, angle);
        // Compared with a tolerance, since sine and cosine leave small rounding errors.
        Assert.Equal((x, y), (turned.X, turned.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.001f);
    }

    [Fact]
    public void A_thing_turns_its_underside_to_where_it_looks()
    {
        var enemy = new SceneObject("enemy");
        World.Step();
        // At rotation 0 the underside points down; a turn of 90 brings it to the right. The high
        // speed lets the turn finish in one call.
        HelperWexo.LookAtToDirection(Vector2.UnitX, enemy, speedLockAt: 1000);
        Assert.Equal(90, enemy.Rotation, 0.01f);
        // Looking up would take a half turn, which the clamp cuts to 45.
        HelperWexo.LookAtToDirectionClamp(Vector2.UnitY, enemy, clampValue: 45, speedLockAt: 1000);
        Assert.Equal(45, enemy.Rotation, 0.01f);
        // Whom it aims at is beside it to the left, and a little higher.
        HelperWexo.LookAtToDirectionClamp(new Vector2(-1, 0.1f), enemy, clampValue: 45, speedLockAt: 1000);
        // The wanted angle is about -95.7. Read as 264.3, the same direction would be clamped to
        // +45, the wrong side.
        Assert.Equal(-45, enemy.Rotation, 0.01f);
    }

    /// <summary>
    /// What does not divide evenly goes to the first places: 10 over 3 leaves one over, and 3 over
    /// 5 leaves two places empty.
    /// </summary>
    [Fact]
    public void A_sum_is_shared_fairly() =>
        Assert.Equal("4,3,3 1,1,1,0,0", string.Join(',', HelperWexopp.ClosestArray(10, 3)) + " " + string.Join(',', HelperWexopp.ClosestArray(3, 5)));

    [Fact]
    public void The_next_weekday_is_never_today()
    {
        // A Wednesday, so asking for Wednesday must give a full week later, at the same hour.
        var wednesday = new DateTime(2026, 12, 23, 8, 0, 0);
        Assert.Equal((wednesday.AddDays(7), wednesday.AddDays(2)), (wednesday.Next(DayOfWeek.Wednesday), wednesday.Next(DayOfWeek.Friday)));
    }

    [Fact]
    public void A_label_counts_up_to_the_exact_number()
    {
        // The commas between the thousands depend on the culture.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        var label = new SceneObject("gold").Add<Label>();
        var done = 0;

        // The target is beyond int, and too long for a float to hold exactly, so the label must
        // end on the long itself.
        label.DOUILabelLong(0, 12_345_678_901, 0.5f, () => done++);
        for (var i = 0; i < 40; i++) World.Step();

        Assert.Equal(("12,345,678,901", 1), (label.Text, done));
    }

    [Fact]
    public void A_singleton_outlives_the_scene_that_drops_it()
    {
        var first = Counter.Instance;
        first.Count = 5;
        Assert.Same(first, Counter.Instance);

        // Assigning null does not lose the instance: the next read still finds the count of 5.
        Counter.Instance = null;

        Assert.Equal(5, Counter.Instance.Count);
    }

    private sealed class Counter : SingletonClass<Counter>
    {
        public int Count;

        public override void Init()
        {
        }
    }

    private sealed class Plan(IList<int> days)
    {
        public IList<int> Days { get; } = days;
    }
}
