using Quorvel.Game.Meta;

namespace Quorvel.Server.Tests;

public sealed class PurchaseTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Fact]
    public async Task Made_up_purchases_fill_no_disk_and_points_outlive_their_rows()
    {
        for (var day = 0; day < 4; day++)
        {
            var ann = await _meeting.Join("Ann");
            for (var i = 0; i < 250; i++)
                await ann.Say(Events.BUY_IAP,
                    $$"""{"transactionID":"{{day}}-{{i}}-{{new string('x', 180)}}","inapp_item":"{{new string('y', 200)}}","vipPoint":10}""");
            // What is not answered the game reports again, and then it counts.
            Assert.Equal(200, ann.TakeHeard().Count(message => message.Event == Events.BUY_IAP));
            await ann.Leave();
            await _meeting.Pass(TimeSpan.FromDays(1));
        }
        Assert.Equal(200, await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM purchase WHERE points = 10")));
        var (line, _) = await TestLine.Register(_meeting.Server, "the-device-of-Ann     ");
        Assert.Equal(8000, (await line.Hear(Events.VIP)).GetProperty("vipPoint").GetInt32());
    }

    [Fact]
    public async Task A_membership_ends_after_its_seven_days()
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Server.Do(() => _meeting.Server.Get<Royalty>().BeginMembership(ann.Player));
        foreach (var (days, status) in ((int, int)[])[(0, RoyaltyPackData.ACTIVE), (6, RoyaltyPackData.ACTIVE), (1, RoyaltyPackData.EXPIRE)])
        {
            await _meeting.Pass(TimeSpan.FromDays(days));
            Assert.Equal(status, await _meeting.Get(server => server.Get<Royalty>().MembershipOf(ann.Player)!.status));
        }
    }
}
