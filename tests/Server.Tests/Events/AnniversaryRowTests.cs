using System.Globalization;
using Mp.Pvp;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

public sealed class AnniversaryRowTests : MatchTest
{
    private int _level = 30;

    [Fact]
    public async Task The_server_counts_login_days_and_begins_each_day_anew()
    {
        // The day before it is only announced.
        Assert.Equal((0, 0), await Day(0));

        var told = await ComeOn(2);
        Assert.Equal((1, 1, 9), (told.anniversary4ThServer!.tag, told.anniversary4ThServer.loginDayReward, told.anniversary4ThClient!.numPictures!.Count));
        Assert.Equal(17.5, TimeSpan.FromSeconds(told.anniversary4ThServer.timeEventLogin - 172_800).TotalDays, 1.0);
        await Write(sequence: 4, boxes: 6);
        Assert.Equal((6, 1), await Day(2));

        Assert.Equal((0, 2), await Day(3));
        Assert.Equal((0, 2), await Day(3));
        await Write(sequence: 9, boxes: 2);
        Assert.Equal((2, 2), await Day(3));
        Assert.Equal((0, 3), await Day(6));
    }

    [Fact]
    public async Task Its_gift_holds_what_the_server_says()
    {
        await ComeOn(2);
        var line = await Login();
        await Say(line, Events.UPDATE_ANNIVERSARY_4TH_GRATEFUL,
            new { anniversary4ThGrateful = new { sequence = 3, isReceived = 1, rewardInfos = Array.Empty<object>() } });
        var gift = Heard<SCAnniversary4thGrateful>(await Login())[^1].anniversary4thGrateful!;
        Assert.Equal((1, 3), (gift.isReceived, gift.rewardInfos!.Count));
    }

    /// <summary>The usual shop gives more for gems the better the best ship is.</summary>
    [Theory]
    [InlineData(30, 6)]
    [InlineData(140, 12)]
    [InlineData(301, 14)]
    public async Task Its_shop_gives_no_less_gold_for_gems_than_the_usual_one(int level, int stars)
    {
        _level = level;
        await ComeOn(2);
        var gold = Heard<SCAnniversary4th>(await Login())[^1].anniversary4ThServer!.gemPackRewards!.Single(goods => goods.rs == nameof(ItemTypeEnum.Gold));
        var gems = int.Parse(gold.dt, CultureInfo.InvariantCulture);
        Assert.InRange(gold.ra, GemExchange.GetExchangeGoldTier1(1, stars) * gems / GoldShopSheetSource.Get(1).gem_exchange, int.MaxValue);
    }

    private async Task<(int Boxes, int LoginDays)> Day(int day)
    {
        var told = await ComeOn(day);
        return (told.anniversary4ThClient!.numBoxInday, told.anniversary4ThServer!.loginDayReward);
    }

    private async Task Write(int sequence, int boxes) =>
        await Say(await Login(), Events.UPDATE_ANNIVERSARY_4TH,
            new { anniversary4ThClient = new { sequence, numBoxInday = boxes, numPictures = new int[9] } });

    private async Task<SCAnniversary4th> ComeOn(int day)
    {
        await Meeting.Restart(new DateTime(2027, 5, 1, 12, 0, 0, DateTimeKind.Utc).AddDays(day - 1) - Meeting.Now);
        return Heard<SCAnniversary4th>(await Login())[^1];
    }

    private async Task<TestLine> Login()
    {
        var line = (await TestLine.Register(Meeting.Server, "the-device-of-Ann     ")).Item1;
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann" }, clientData = new { profile = new { currentLevel3Mode = (int[])[_level] } } });
        return line;
    }
}
