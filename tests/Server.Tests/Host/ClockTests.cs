using System.Text.Json;
using Exploration;
using Quorvel.Game.Meta;

namespace Quorvel.Server.Tests;

/// <summary>A date can be moved to see an event out of season, and a machine's clock can be wrong.</summary>
public class ClockTests
{
    [Theory]
    [InlineData(300, "gift, shop, planets")]
    [InlineData(3, "")] // what these days were to bring was had already
    public async Task After_a_visit_to_a_far_date_each_day_brings_its_own_again(int daysAhead, string isNew)
    {
        using var meeting = new Meeting();
        var profile = new { currentLevel3Mode = (int[])[60], listAirCraft = (int[])[1], listRankPlane = (int[])[2] };
        await (await meeting.Join("Ann")).Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 3, clientData = new { profile } }));
        await meeting.Restart(TimeSpan.FromDays(daysAhead));
        Assert.Equal("gift, shop, planets", await TakeAll(await meeting.Join("Ann")));

        await meeting.Restart(TimeSpan.FromDays(-daysAhead));
        var ann = await meeting.Join("Ann");
        Assert.Equal(isNew, await TakeAll(ann));
        await meeting.Pass(TimeSpan.FromDays(1));
        Assert.Equal(isNew, await TakeAll(ann));
        Assert.Empty(meeting.Logged);
    }

    /// <summary>What of the day was still to be had.</summary>
    private static async Task<string> TakeAll(TestLine line)
    {
        const string Gift = CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK;
        var counts = line.TakeHeard().LastOrDefault(message => message.Event == Events.DAILY_RECEIVE_REWARD).Body;
        var hasGift = counts.ValueKind != JsonValueKind.Undefined && counts.GetProperty("listReceive").GetProperty(Gift).GetInt32() == 0;
        await line.Ask(Events.DAILY_RECEIVE_REWARD, new { key = Gift });

        var item = (await line.Ask(Events.ON_RANDOM_SHOP_CARD, new { })).GetProperty("shop").GetProperty("cardItems")[0];
        await line.Ask(Events.ON_BUY_SHOP_CARD_ITEM, new { itemId = item.GetProperty("id").GetInt32() });

        var planets = (await line.Ask(Events.EXPLORATION_MISSION, new { })).GetProperty("mission").Deserialize<ExplorationMission[]>(Wire.Options)!;
        var easy = Array.Find(planets, planet => planet is { status: ExplorationMission.START, level: 1 })!;
        var placed = await line.Ask(Events.EXPLORATION_SELECT_AIRCRAFT, new { idMission = easy.id, slot = 0, idAircraft = 1 });
        await line.Ask(Events.EXPLORATION_EXPLORATION_START_MISSION, new { mission = new { easy.id } });
        (bool IsNew, string What)[] all = [(hasGift, "gift"), (!item.GetProperty("soldOut").GetBoolean(), "shop"),
            (placed.GetProperty("status").GetInt32() == 0, "planets")];
        return string.Join(", ", all.Where(one => one.IsNew).Select(one => one.What));
    }
}
