using OnePicture = Quorvel.Game.Events.Anniversary.Picture;

namespace Quorvel.Game.Tests;

public class AnniversaryBoxTests : Flow.LevelTest
{
    [Theory]
    [InlineData(432_000, 10, "0 card")]
    [InlineData(431_999, 10, "0 2 card")]
    [InlineData(432_000, 11, "card")]
    public void The_box_holds_a_picture_that_is_still_wanted_or_a_certain_card(long secondsLeft, int ofFirst, string found)
    {
        var anniversary = new Anniversary(secondsLeft, [ofFirst, 11, 0]);
        var drawn = Enumerable.Range(0, 200).Select(_ => AnniversaryBox.Draw(anniversary))
            .Select(thing => thing is RewardInfo card && CardManager.CardWing.Contains(card) ? "card" : $"{((OnePicture)thing!).ID_Picture}");
        Assert.Equal(found, string.Join(' ', drawn.Distinct().Order()));
    }

    [Fact]
    public void The_box_is_the_players_as_soon_as_it_is_fetched_and_the_result_only_opens_it()
    {
        _ = Simple.Center.Instance.Add(new Anniversary(1, []));
        Open(level: 4);
        Win();
        _ = BattlePools.ItemPool.Spawn(Templates.Get("ItemBoxAnniversary"), MainScene.AboveView);
        World.Run(3);
        Assert.Equal((typeof(PopupInGame), 3), (PopupStack.Peek()!.GetType(), WingCards));
        World.Run(9);
        Assert.IsType<PopupRewardBox>(PopupStack.Peek()).OnClickBtnBack();
        World.Run(2);
        Assert.Equal((typeof(PopupRewardItem), 3), (PopupStack.Peek()!.GetType(), WingCards));
        _ = Simple.Center.Instance.Remove<Anniversary>();
    }

    [Fact]
    public void Who_has_seen_what_was_in_the_box_confirms_it_no_second_time()
    {
        _ = Simple.Center.Instance.Add(new Anniversary(1, []));
        Open(level: 4);
        Win();
        _ = BattlePools.ItemPool.Spawn(Templates.Get("ItemBoxAnniversary"), MainScene.AboveView);
        World.Run(12);
        var box = Assert.IsType<PopupRewardBox>(PopupStack.Peek());
        box.OnClickSkip();
        World.Run(1.2);
        Tap(box.btnClaim.Need<Button>());
        World.Run(1);
        var result = Assert.IsType<PopupGameComplete>(PopupStack.Peek());
        Assert.True(TakenCard.IsShown);
        result.BackListLevel();
        World.Run(5);
        Assert.True(MainScene.Instance is not { IsLeaving: false });
        _ = Simple.Center.Instance.Remove<Anniversary>();
    }

    private static int WingCards => Enum.GetValues<WingTypeEnum>().Where(wing => wing != 0).Sum(wing => OrrinCacheGame.GetWingCards((int)wing));

    private sealed record Anniversary(long timeEventAnniCollect, IReadOnlyList<int> numPictures) : IAnniversaryBoxes
    {
        public EventState State => EventState.InEvent;

        public int numBoxInday => 0;

        public IReadOnlyList<int> list4Picture => [2];

        public IReadOnlyList<RewardInfo> boxRewards => [new(ItemTypeEnum.WingRandomCard, 3)];

        public IReadOnlyList<float> boxPercent => [100];

        public IReward Picture(int number) => new OnePicture(number, 1, "");

        public void Keep(int picture) => throw new NotSupportedException("Nobody claims a picture here.");
    }
}
