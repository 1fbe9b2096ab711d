namespace Quorvel.Game.Tests;

public class AnniversaryBoxTests : GameTest
{
    [Theory]
    [InlineData(432_000, 10, "0 card")]
    [InlineData(431_999, 10, "0 2 card")]
    [InlineData(432_000, 11, "card")]
    public void The_box_holds_a_picture_that_is_still_wanted_or_a_certain_card(long secondsLeft, int ofFirst, string found)
    {
        var anniversary = new Anniversary(secondsLeft, [ofFirst, 11, 0]);
        var drawn = Enumerable.Range(0, 200).Select(_ => AnniversaryBox.Draw(anniversary))
            .Select(thing => thing is RewardInfo card && CardManager.CardWing.Contains(card) ? "card" : $"{thing}");
        Assert.Equal(found, string.Join(' ', drawn.Distinct().Order()));
    }

    private sealed record Anniversary(long timeEventAnniCollect, IReadOnlyList<int> numPictures) : IAnniversaryBoxes
    {
        public EventState State => EventState.InEvent;

        public int numBoxInday => 0;

        public IReadOnlyList<int> list4Picture => [2];

        public IReadOnlyList<RewardInfo> boxRewards => [new(ItemTypeEnum.WingRandomCard, 3)];

        public IReadOnlyList<float> boxPercent => [100];

        public object Picture(int number) => number;
    }
}
