using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public class OfferTriggerTests : LevelTest
{
    private int _shortagesTold;

    [Fact]
    public void A_tap_without_gold_asks_for_a_pack_and_is_answered_by_the_hangar_again_when_the_request_is_lost()
    {
        var server = Begin(points: 0);
        FallShort(50);
        Assert.Equal(("upgrade_1 Gold", 0), (Asked(server), _shortagesTold));

        FallShort(50, IAPTriggerEvent.upgrade_pilot_fail);
        World.Run(6);
        FallShort(50, IAPTriggerEvent.upgrade_pilot_fail);
        Assert.Equal(1, _shortagesTold);
    }

    [Theory]
    [InlineData(10, 120, IAPTriggerEvent.upgrade_wing_fail, "upgrade_2 Energy")]
    [InlineData(5, 121, IAPTriggerEvent.upgrade_drone_fail, "big_upgrade_1 Gold")]
    [InlineData(500, 271, IAPTriggerEvent.upgrade_ac_fail, "big_upgrade_3 Gold")]
    [InlineData(500, 270, IAPTriggerEvent.upgrade_ac_fail, "")]
    public void The_pack_goes_by_level_and_vip_and_without_one_the_shortage_is_told(int points, int level, IAPTriggerEvent trigger, string asked)
    {
        var server = Begin(points);
        FallShort(level, trigger);
        Assert.Equal((asked, asked.Length == 0 ? 1 : 0), (Asked(server), _shortagesTold));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("Aircraft 8 1", 1)]
    [InlineData("Aircraft 7 1", 0)]
    [InlineData("Aircraft 7 0", 1)]
    [InlineData("Aircraft 8 0, Wing 5 0", 0)]
    public void A_trial_of_drone_7_calls_up_its_pack_unless_two_are_listed_or_one_runs_for_that_number(string listed, int asked)
    {
        var server = Begin(points: 0);
        foreach (var offer in listed.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(' ')))
            IAPPackManager.Instance.listUnlock.Add(new ItemShop
            {
                active = offer[2] == "1" ? 1 : 0, remainTime = 60,
                rewards = [new(offer[0], int.Parse(offer[1], System.Globalization.CultureInfo.InvariantCulture))]
            });
        IAPTriggerEventSystem.Instance.Dispatch(IAPTriggerEvent.unlock_drone, 7);
        World.Step();
        Assert.Equal(asked, server.Heard.Count(heard => heard.Event == Net.Events.SEND_TRIGGER_UNLOCK_AIRCRAFT));
    }

    private static FakeServer Begin(int points)
    {
        var server = GoOnline();
        PopupRoom.Open();
        CacheGame.SetMaxLevel(Normal, 60);
        CachePvp.myVipPoint = points;
        _ = OfferWatch.Instance;
        return server;
    }

    private static string Asked(FakeServer server) =>
        string.Join(", ",
            server.Heard.Where(heard => heard.Event == Net.Events.SEND_IAP_TRIGGER_DATA)
                .Select(heard => $"{heard.Body.GetProperty("key")} {heard.Body.GetProperty("rewardString")}"));

    private void FallShort(int level, IAPTriggerEvent trigger = IAPTriggerEvent.upgrade_ac_fail)
    {
        IAPTriggerEventSystem.Instance.onTriggerFail = () => _shortagesTold++;
        IAPTriggerEventSystem.Instance.Dispatch(trigger, level);
        World.Step();
    }
}
