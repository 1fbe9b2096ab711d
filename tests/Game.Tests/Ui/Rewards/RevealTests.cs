namespace Quorvel.Game.Tests.Ui;

public class RevealTests : InterfaceTest
{
    private static readonly HangarUnit Ship = HangarUnit.Of(AircraftTypeEnum.IceShard);

    private PopupRewardItem Popup => Room.GetPopup<PopupRewardItem>()!;

    [Fact]
    public void A_ship_has_the_whole_screen_and_a_tap_goes_on_before_it_is_there()
    {
        Popup.AutoClaim(false).SetRewards([Ship, new RewardInfo(ItemTypeEnum.Gold, 500)]).SetUnitsApart().ShowPopup();
        World.Run(0.3);
        var stage = Popup.Reveal.GetInChildren<RevealStage>()!;
        Assert.Equal((Ship.Picture, 0f, "quad_empty"), (stage.Thing.Sprite, stage.Thing.Alpha, Popup.Frame.Sprite));

        Tap(Popup.btnClaimReward);
        Assert.Equal(("500 Gold", false, "panel"), (Assert.Single(Popup.Shown).ToString(), stage.InPlay, Popup.Frame.Sprite));
    }

    [Fact]
    public void The_thing_stands_in_its_own_colours_within_little_more_than_a_second()
    {
        Popup.AutoClaim(false).SetOneReward(Ship).ShowPopup();
        World.Run(1.2);
        var thing = Popup.Reveal.GetInChildren<RevealStage>()!.Thing;
        Assert.Equal((1f, 0f, 1f), (thing.Alpha, thing.Flash, thing.Object.LocalScale.X));
    }

    [Fact]
    public void A_reveal_leaves_no_garbage()
    {
        // From the second time on nothing is used for the first time, unless the dice make a stock or a list larger once more.
        var least = long.MaxValue;
        for (var time = 1; time <= 4 && least > 0; time++)
        {
            Popup.AutoClaim(false).SetOneReward(Ship).ShowPopup();
            World.Run(0.4);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var step = 0; step < 90; step++) World.Step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            Popup.OnClickBtnBack();
            World.Run(1);
        }
        Assert.Equal(0, least);
    }

    [Theory]
    [InlineData(Rank.B, Worth.Rare)]
    [InlineData(Rank.SSS, Worth.Legendary)]
    [InlineData(Rank.X5, Worth.Immortal)]
    [InlineData(Rank.X6, Worth.Holy)]
    public void The_highest_rank_is_worth_most(Rank rank, int rarity) => Assert.Equal(rarity, Worth.Of(rank).Rarity);

    [Theory]
    [InlineData(ItemTypeEnum.Aircraft9Card, 4, Worth.Rare)]
    [InlineData(ItemTypeEnum.Aircraft9Card, 44, Worth.Epic)]
    [InlineData(ItemTypeEnum.Aircraft9Card, 120, Worth.Legendary)]
    [InlineData(ItemTypeEnum.WingGeneralCard, 1, Worth.Epic)]
    [InlineData(ItemTypeEnum.WingGeneralCard, 25, Worth.Legendary)]
    public void Many_cards_are_worth_more_light_than_few(ItemTypeEnum card, int amount, int rarity) =>
        Assert.Equal(rarity, Worth.Of(new RewardInfo(card, amount)).Rarity);

    [Fact]
    public void On_the_stage_an_engine_or_a_stack_of_cards_says_what_it_is()
    {
        foreach (var (reward, name) in new (IReward, string)[]
        {
            (new BaseEngine("7", 3, EngineRarity.Legendary, EngineTypeEnum.MainGunDamage), "Super Artillery"),
            (new RewardInfo(ItemTypeEnum.Aircraft9Card, 120), "Ice Shard card"), (Ship, HangarUnit.Of(AircraftTypeEnum.IceShard).Name),
        })
        {
            Popup.AutoClaim(false).SetOneReward(reward).ShowPopup();
            World.Run(1);
            Assert.Equal((true, name), (Popup.singleClaim.lNameUnlock.Object.ActiveInTree, Popup.singleClaim.lNameUnlock.Text));
            Popup.OnClickBtnBack();
            World.Run(1);
        }
    }

    [Fact]
    public void A_handful_of_gold_stays_quiet()
    {
        Assert.Equal(Worth.Plain, Worth.Best([new RewardInfo(ItemTypeEnum.Gold, 50_000), new RewardInfo(ItemTypeEnum.Energy, 5)]).Rarity);
        Assert.Equal(Worth.Legendary, Worth.Best([new RewardInfo(ItemTypeEnum.Gold, 5), Ship]).Rarity);
        Popup.AutoClaim(false).SetOneReward(new RewardInfo(ItemTypeEnum.Gold, 5)).ShowPopup();
        World.Run(0.5);
        Assert.Empty(Popup.Reveal.Children);
    }
}
