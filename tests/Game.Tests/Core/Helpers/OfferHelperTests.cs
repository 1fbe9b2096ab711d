using Quorvel.Game.Tests.Ui;
using Simple;

namespace Quorvel.Game.Tests.Core;

public class OfferHelperTests : InterfaceTest
{
    [Fact]
    public void The_evolve_pack_is_the_running_one_of_the_first_priority_that_holds_the_card()
    {
        IAPPackManager.Instance.listEvolve = [Pack("small_1", 1, ItemTypeEnum.Drone1Card), Pack("great_1", 0, ItemTypeEnum.Drone1Card),
            Pack("great_2", 1, ItemTypeEnum.Drone2Card), Pack("advanced_1", 1, ItemTypeEnum.Drone1Card)];
        string[] priorities = ["great", "advanced", "small"];

        var (found, none) = (ReuseFunctions.GetEvolvePackIfNeed("Drone1Card", priorities), ReuseFunctions.GetEvolvePackIfNeed("Wing1Card", priorities));

        Assert.Equal("advanced_1", Assert.Single(found!).key);
        Assert.Null(none);

        static ItemShop Pack(string key, int active, ItemTypeEnum card) => new() { key = key, active = active, remainTime = 60, rewards = [new(card, 5)] };
    }

    [Fact]
    public void A_shortage_can_be_answered_again_while_the_game_stands_still()
    {
        using var paused = Time.Slow(0);
        var (notice, asked) = (Room.GetPopup<PopupNotice>()!, 0);
        ReuseFunctions.NotiBuyResources(() => asked++);
        for (var press = 0; press < 2; press++)
        {
            for (var step = 0; step < 90; step++) World.Step();
            notice.OnOK();
            notice.OnOK();
        }

        Assert.Equal((2, true), (asked, notice.InPlay));
    }

    [Fact]
    public void An_upgrade_is_pointed_at_only_for_what_is_owned_and_can_be_paid()
    {
        var (ship, other) = ((AircraftTypeEnum)2, (AircraftTypeEnum)3);
        HangarUnit.Of(ship).Unlock();
        CacheGame.SetTotalCoin(0, Why_SourceSink.Test, Where_SourceSink.Test, "", false, false);
        Assert.False(ship.is_notify_upgrade());

        CacheGame.SetTotalCoin(1_000_000, Why_SourceSink.Test, Where_SourceSink.Test, "", false, false);

        Assert.Equal((true, false), (ship.is_notify_upgrade(), other.is_notify_upgrade()));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void An_effect_for_one_time_is_used_up_by_its_moment(bool isOneTime, int times)
    {
        var effect = new Effect();
        effect.AddTriggerAction<Effect, Effect>("roll", Center.Instance.GetOrCreate<TriggerBuffClimb>()!, isOneTime);

        foreach (var moment in (string[])["other", "roll", "roll"]) effect.DoTriggerAction(moment);

        Assert.Equal((times, !isOneTime), (effect.Times, effect.IsHeld));
    }

    private sealed class Effect : ITriggerBuff, ITriggerElement<Effect>
    {
        public int Times;
        public bool IsHeld = true;

        public void ActionElement(Effect target) => target.Times++;

        public void SetEffectsClient(bool isReceive) => IsHeld = isReceive;
    }
}
