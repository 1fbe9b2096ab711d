namespace Quorvel.Game.Tests.Core;

public class PickTests
{
    [Theory]
    [InlineData(new[] { 1f, 0f, 3f }, new[] { 250, 0, 750 })]
    [InlineData(new[] { 0f, 0f, 5f }, new[] { 0, 0, 1000 })]
    [InlineData(new[] { 0f, 0f, 0f }, new[] { 1000, 0, 0 })] // nothing can come up: the first, not nothing
    [InlineData(new[] { 1f, 1f }, new[] { 1000, 0, 0 })]     // weights that don't fit: the first
    public void Items_come_up_as_often_as_their_weights_say(float[] weights, int[] expected)
    {
        Rng.Play.Seed(5);
        var counts = new int[3];
        for (var i = 0; i < 1000; i++)
        {
            var item = new[] { 'A', 'B', 'C' }.GetRandomByWeight(weights, out var index);
            Assert.Equal("ABC"[index], item);
            counts[index]++;
        }

        for (var i = 0; i < 3; i++) Assert.InRange(counts[i], expected[i] - 50, expected[i] + 50);
    }

    [Fact]
    public void Several_are_drawn_without_repeating_and_without_end_it_never_hangs()
    {
        var items = new[] { "x", "y", "z", "never" };

        var drawn = items.GetListRandom([10, 20, 10, 0], 9);

        Assert.Equal(["x", "y", "z"], drawn!.Order());
        Assert.Null(items.GetListRandom([1], 2));
    }

    [Fact]
    public void An_empty_list_gives_nothing()
    {
        Assert.Equal(0, Array.Empty<int>().GetRandom(out var index));
        Assert.Equal(-1, index);
        Assert.Null(((string[]?)null).GetRandomByWeight([1], out _));
    }

    [Fact]
    public void A_shuffled_copy_remembers_where_things_stood()
    {
        var (values, prob, indexes) = new[] { 7, 8, 9, 10 }.ShuffleListProb([0.7f, 0.8f, 0.9f, 1]);

        Assert.Equal([7, 8, 9, 10], values.Order());
        Assert.All(Enumerable.Range(0, 4), i => Assert.Equal((values[i], prob[i]), (indexes[i] + 7, (indexes[i] + 7) / 10f)));
    }
}
