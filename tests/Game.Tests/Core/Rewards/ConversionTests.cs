using Simple;

namespace Quorvel.Game.Tests.Core;

public class ConversionTests : GameTest, ICastReward
{
    [Theory]
    [InlineData("Nonsense", 5, "", "Gold 0 ", null)]
    [InlineData("gold", 5, "100-200", "Gold 5 100-200", "Gold 5 100-200")]
    [InlineData("Gold", 0, "7-7", "Gold 7 7-7", "Gold 0 7-7")]
    [InlineData("Aircraft", 1, "30", "Aircraft1Card 30 ", "Aircraft1Card 30 ")]
    [InlineData("Aircraft", 21, "30", "Aircraft 21 30", "Aircraft 21 30")]
    [InlineData("Avatar", 0, "-1", "Avatar 0 -1", "Avatar 0 -1")]
    [InlineData("Pilot", 2, "7", "Pilot 2 7", "Pilot 2 7")]
    [InlineData("Engine", 1, "7_3_4_1", "Engine 1 7_3_4_0_1", "Engine 1 7_3_4_0_1")]
    [InlineData("RandomEngineBox", 2, "3", "RandomEngineBox 2 3", "RandomEngineBox 2 3")]
    [InlineData("SpecialItemLNY2023", 1, "", null, "SpecialItemLNY2023 1 ")]
    public void A_reward_is_converted_for_claiming_and_showing_and_back(string name, int amount, string data, string? claimed, string? shown) =>
        Assert.Equal((claimed, shown), (Text(this.CastToClaim(name, amount, data)), Text(this.CastToDisplay(name, amount, data))));

    [Fact]
    public void An_owned_ship_stays_a_ship_only_in_an_event_and_mails_pay_a_hundred_cards_for_it()
    {
        Assert.Equal("Aircraft 1 30", Text(this.CastToDisplay(ItemTypeEnum.Aircraft, 1, "30", haveEvent: true)));
        Assert.Equal("Aircraft1Card 100 ", Text(new KeyValueItem(6, 1).CreateRewardClaim()));
        Assert.Equal("Aircraft 1 30", Text(new KeyValueItem(6, 1, "30").CreateRewardDisplay(dontChange: true)));
        Assert.Equal("Aircraft 2 0", Text(new KeyValueItem(6, 2, "30").CreateRewardDisplay()));
        Assert.Equal("Pilot 1 7", Text(new KeyValueItem((int)ItemTypeEnum.Pilot, 1, "7").CreateRewardDisplay()));

        var source = new AircraftSource { name = AircraftTypeEnum.BataFD, key = ItemTypeEnum.Aircraft1Card, cardAmount = 9 };
        Assert.Equal(("Aircraft1Card 9 ", (IReward)HangarUnit.Of(AircraftTypeEnum.BataFD)), (Text(source.ToClaim()), source.To(origin: true)));
    }

    [Fact]
    public void Mails_open_only_the_four_old_boxes_whose_value_is_the_star()
    {
        var common = new KeyValueItem((int)ItemTypeEnum.CommonEngineBox, 4);
        Assert.Same(common, common.CreateRewardClaim());
        var epic = new KeyValueItem((int)ItemTypeEnum.EpicEngineBox, 4);
        Assert.Equal("EpicEngineBox 1 4", Text(epic.CreateRewardDisplay()));
        Assert.Equal("EpicEngineBox 1 8", Text(new KeyValueItem((int)ItemTypeEnum.EpicEngineBox, 1, "8").CreateRewardDisplay()));
        Assert.True(epic.CreateRewardClaim() is BaseEngine { StarLevel: 4, Rarity: EngineRarity.Epic });
    }

    [Fact]
    public void A_piece_that_is_held_or_drawn_twice_becomes_gold()
    {
        var album = new Album();
        Center.Instance.Add(album);
        var drawn = this.CastToClaim2(ItemTypeEnum.PieceHLWRandom, 40, "").ToList();
        new BaseCollector().Claim(drawn, typeof(Album), Where_SourceSink.Home, Why_SourceSink.Mail);
        Center.Instance.Remove<Album>();
        Assert.Equal([0, 1, 3], album.Held.Order());
        Assert.Equal(1000 + 38 * 2000, CacheGame.GetTotalCoin());

        PelloGeneralExtension.GetRewardRandomPiece<Album>(4, [1], out var withoutEvent);
        Assert.Equal("Gold 2000 ", Text((IReward)withoutEvent.Single()));
    }

    [Theory]
    [InlineData("Event", Why_SourceSink.Event)]
    [InlineData("event", Why_SourceSink.Mail)]
    [InlineData(null, Why_SourceSink.Mail)]
    public void A_mail_names_its_reason_exactly(string? text, Why_SourceSink why) => Assert.Equal(why, PelloGeneralExtension.GetSourceSinkMail(text));

    private string? Text(IReward? reward) => reward != null && this.Convert(reward) is { } plain ? $"{plain.rs} {plain.ra} {plain.dt}" : null;

    private sealed class Album : ICollectPieces
    {
        public CollectionPiecesLogic CollectionPiecesLogic { get; } = new()
        {
            IDCollectionWrapper = "Halloween", RandomPiece = ItemTypeEnum.PieceHLWRandom, Source = [new(4, 0, 1, new())], ListRateCollection = [1, 1, 0, 1],
            ProgressCollection = [1, 0, 0, 0], StageCollection = [0],
        };

        public List<int> Held => [.. CollectionPiecesLogic.ProgressCollection.SelectMany((count, piece) => Enumerable.Repeat(piece, count))];
    }
}
