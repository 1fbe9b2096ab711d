using System.Text.Json;
using HuntingSeason;
using Quorvel.Game.Events;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Events;

public sealed class HuntingTests : HomeTest
{
    private const string HasReadRules = "hunt_has_read_rules";

    public HuntingTests() => Prefs.SetInt(HasReadRules, 1);

    private static WrapperHuntingSeason Hunt => Center.Instance.Get<WrapperHuntingSeason>()!;

    private static HuntingClient Saved => JsonSerializer.Deserialize<HuntingClient>(AntiCheat.GetString("HuntingClient"), Wire.Options)!;

    public override void Dispose()
    {
        // Takes both hunts out of Center before the base class cleans up, so neither is left
        // behind for a later test.
        Center.Instance.Remove<WrapperHuntingSeason>().Remove<Feast>();
        base.Dispose();
    }

    [Fact]
    public void A_miss_costs_a_bullet_five_shots_bring_a_green_chicken_and_closing_at_once_loses_nothing()
    {
        var field = Open(new() { bullets = 6, chickenThighs = 3 }).Need<UI_Pilot_Hunting>("field");
        // Five of the six bullets go astray, which makes the green chicken due and leaves "1 x" on
        // the label.
        for (var i = 0; i < 5; i++) field.OnMissBullet();
        World.Run(2.4);
        var green = Assert.Single(field.lsChicken, chicken => chicken.spine.Skin == "green");
        Assert.Equal("1 x", field.lBullet.Text);

        green.OnClick();
        // The second click on the same chicken must change nothing. The first spends the last
        // bullet and takes ten thighs from both counts, below zero if need be: 3 becomes -7 and 0
        // becomes -10.
        green.OnClick();
        Assert.Equal((0, -7, -10), (Saved.bullets, Saved.chickenThighs, Saved.chickenThighsLeaderboard));
        var sequence = Saved.sequence;
        HomeWays.CloseAll();
        // Closing right after the hit still stores the record, which raises sequence by one, and
        // it clears the chicken from the field.
        Assert.Equal((sequence + 1, false), (Saved.sequence, green.Object.Active));
        Assert.False(Hunt.ShotBullet(0));
    }

    [Fact]
    public void Who_taps_a_chicken_once_more_while_it_falls_loses_no_bullet()
    {
        var field = Open(new() { bullets = 6 }).Need<UI_Pilot_Hunting>("field");
        while (!field.lsChicken.Exists(chicken => chicken.Object.Active)) World.Step();
        World.Run(0.4);
        var hit = field.lsChicken.Find(chicken => chicken.Object.Active)!;
        // Two taps 0.4 seconds apart: the first hits and takes the label from 6 to 5, the second
        // meets a falling chicken and is free. The miss that follows shows that shots count again.
        for (var tap = 0; tap < 2; tap++)
        {
            Tap(hit.Object.Need<Button>());
            World.Run(0.4);
        }
        Assert.Equal((true, "5 x"), (hit.isShot, field.lBullet.Text));
        field.OnMissBullet();
        World.Run(0.4);
        Assert.Equal("4 x", field.lBullet.Text);
    }

    [Fact]
    public void Only_the_first_hunt_begins_with_the_rules_and_waits_for_the_player()
    {
        // Undoes what the constructor set, so this hunt is the first. Six seconds pass without a
        // chicken, as the field waits for a tap on the fade.
        Prefs.SetInt(HasReadRules, 0);
        var field = Open(new() { bullets = 6 }).Need<UI_Pilot_Hunting>("field");
        World.Run(6);
        Assert.Equal((true, 0), (field.fade.Active, field.lsChicken.Count(chicken => chicken.Object.Active)));

        Tap(field.fade.Need<Button>());
        HomeWays.CloseAll();
        HomeUIManager.Instance!.GetPopup<PopupHuntingSeason>()!.ShowPopup2();
        World.Run(6);
        Assert.Equal((false, true), (field.fade.Active, field.lsChicken.Exists(chicken => chicken.Object.Active)));
    }

    [Fact]
    public void Who_still_hunts_when_the_season_ends_is_told_so_and_offered_nothing_more()
    {
        var popup = Open(new() { remainTimeEnd = 3 }).Object.Need<PopupHuntingSeason>();
        Assert.StartsWith("Ends in", popup.lCountDown.Text);
        var logins = Hunt.client.progressMission[0];
        // Each Tick stands for one second, so three of them use up remainTimeEnd. The popup
        // remains open, and its clock, missions and buy buttons must all notice.
        for (var second = 0; second < 3; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal("The event has ended.", popup.lCountDown.Text);
        LevelCounters.Tell(1, Hunt.sourceMission[0].name_id);
        Assert.Equal(logins, Hunt.client.progressMission[0]);
        Assert.All(popup.Object.GetAll<UIGamePackHunting>(), pack => Assert.Equal(EventSale.GreyButton, pack.sBuy!.Sprite));
    }

    [Theory]
    [InlineData(8, false)]
    [InlineData(9, true)]
    public void A_normal_chicken_carries_a_whole_one_only_after_nine_shots(int shots, bool carries)
    {
        Start(new() { bulletTime = [shots, 0] });
        // Draws 2000 times without shooting. With nine shots saved up the whole chicken comes
        // exactly once, since giving it uses up the claim; with eight it never comes.
        Assert.Equal(carries ? 1 : 0, Enumerable.Range(0, 2000).Count(_ => Hunt.GetRandomRewardShoot(out _) == 1));
    }

    [Fact]
    public void The_golden_chicken_comes_before_the_green_one()
    {
        Start(new() { bulletTime = [20, 5] });
        // Both special chickens are due at once: kind 1, the golden one, goes first, then kind 2,
        // the green one. Each comes once, and after them the normal kind 0 follows.
        Assert.Equal([1, 2, 0], Enumerable.Range(0, 3).Select(_ => Hunt.GetChickenToGen()));
    }

    [Fact]
    public void A_new_day_is_saved_with_its_packs_reset_and_counts_one_login()
    {
        Start(new() { packBulletTime = [1, 1, 1, 1, 2, 0, 0, 0] });
        // This second record does not set forceUpdate, and the local counts survive it: the fifth
        // pack keeps its 2, while the first four are reset for the new day.
        Hunt.Initialize(new() { remainTimeEnd = 1000 });
        Assert.Equal([0, 0, 0, 0, 2, 0, 0, 0], Saved.packBulletTime);
        Assert.Equal((1, 1), (Saved.progressMission[0], Hunt.Notices));
    }

    [Fact]
    public void A_gem_pack_is_granted_only_when_it_can_still_be_paid_at_the_yes()
    {
        var pack = Open(new()).Need<UIGamePackHunting>("pack1");
        foreach (var (gemsAtYes, gemsLeft, bullets) in ((int, int, int)[])[(149, 149, 0), (150, 0, 10)])
        {
            CacheGame.SetTotalGem(150, Why_SourceSink.Event, Where_SourceSink.Event);
            pack.OnClickBuy();
            World.Run(1);
            // The balance changes between the question and the yes. With 149 the pack is refused
            // and nothing is taken; with 150 the whole sum is paid for 10 bullets and one purchase
            // is counted.
            CacheGame.SetTotalGem(gemsAtYes, Why_SourceSink.Event, Where_SourceSink.Event);
            Tap(HomeUIManager.Instance!.GetPopup<PopupNotice>()!.Object.Find("ok")!.Need<Button>());
            World.Run(1);
            Assert.Equal((gemsLeft, bullets, bullets / 10), (CacheGame.GetTotalGem(), Saved.bullets, Saved.packBulletTime[1]));
        }
    }

    [Theory]
    [InlineData("hunt", "pack6", 1, 0, 0)]
    [InlineData("sale", "sale4", 0, 1, 0)]
    [InlineData("sale", "sale5", 0, 0, 1)]
    public void A_product_that_three_rows_share_is_delivered_for_its_own_row_though_that_is_hidden(string tab, string row, int packs, int sales4, int sales5)
    {
        var popup = Open(new());
        popup.Object.Need<TabSelector>().Open(popup.Need<ITab>(tab + "Page"));
        World.Run(0.5);
        var widget = popup.Need<HuntPack<WrapperHuntingSeason>>(row);
        widget.OnClickBuy();
        World.Run(1);
        // Hidden before the payment completes, so the delivery cannot look for the visible row.
        // Only the counter of the row that was clicked may rise, though the product is the same
        // for all three.
        widget.Object.Active = false;
        PopupRegistry.Current!.GetPopup<PopupPurchase>()!.Take();
        World.Run(1);
        Assert.Equal((packs, sales4, sales5), (Saved.packBulletTime[6], Saved.packSaleTime[4], Saved.packSaleTime[5]));
        // One of the three factors is 1 and the others are 0, so the sum is the content of the
        // bought row alone, for example 120 bullets for sale4.
        Assert.Equal(packs * WrapperHuntingSeason.GetRwBulletPack(6)[0].ra + sales4 * 120 + sales5 * 133, Saved.bullets);
        Assert.Equal(packs == 0, PopupStack.Contains(popup.Object.Need<PopupHuntingSeason>()));
    }

    [Fact]
    public void A_box_of_cards_from_the_exchange_is_kept_until_it_is_chosen()
    {
        var popup = Open(new() { chickenThighs = 1000, chickenThighsLeaderboard = 1000 });
        popup.Object.Need<TabSelector>().Open(popup.Need<ITab>("exchangePage"));
        World.Run(0.5);
        popup.Need<UIExchangePackHunting>("trade14").OnClickBuy();
        World.Run(1);
        HomeWays.CloseAll();
        // The trade costs 1000 thighs but leaves the leaderboard count untouched. The popups are
        // closed before a card is picked, and the box must still be waiting.
        Assert.Equal((0, 1000), (Saved.chickenThighs, Saved.chickenThighsLeaderboard));
        Assert.Equal("50", Assert.Single(WaitingItems.All, CardBoxes.IsBox).data);
    }

    [Fact]
    public void A_pilot_from_the_exchange_is_booked_under_its_row()
    {
        var popup = Open(new() { chickens = 20 });
        popup.Object.Need<TabSelector>().Open(popup.Need<ITab>("exchangePage"));
        World.Run(0.5);
        var server = FakeServer.Start();
        CachePvp.isConnectServer = true;
        popup.Need<UIExchangePackHunting>("trade1").OnClickBuy();
        Assert.Equal((0, 1), (Saved.chickens, QuibCacheGame.GetPilotQuantity()));
        var books = server.Heard.FindAll(sent => sent.Event == Net.Events.RESOURCE_LOG)
            .ConvertAll(sent => $"{sent.Body.GetProperty("itemType")} {sent.Body.GetProperty("itemId")}");
        // One trade makes two log entries, the currency spent and the pilot received, and both
        // carry the number of the row, here 1.
        Assert.Equal(["buy_charge_shop_event_1 event", "buy_charge_shop_event_1 pilot"], books);
    }

    [Fact]
    public void Thanksgiving_pays_each_of_two_quick_hits_once_also_when_its_tab_closes()
    {
        var feast = new Feast();
        Center.Instance.Add(feast);
        var page = Templates.Spawn("ThanksgivingHuntPage", Canvas.Create().Object);
        var field = page.GetInChildren<UIHuntingThanksgiving2023>()!;
        World.Run(3.4);
        field.lsChicken[0].OnClick();
        // Two hits without a step between them: neither has paid yet, and the second must not push
        // out the first.
        field.lsChicken[1].OnClick();
        Assert.Empty(feast.Paid);
        World.Run(0.3);
        field.lsChicken[2].OnClick();
        // The third hit is fresh when the page goes inactive, and its reward must still be paid,
        // once.
        page.Active = false;
        World.Run(1);
        Assert.Equal([(0, -1), (1, -1), (2, 1)], feast.Paid);
    }

    /// <summary>
    /// Forces the record over what is stored, and gives it 1000 seconds when no remaining time is
    /// set, so that an empty record means a running season.
    /// </summary>
    private static void Start(HuntingClient record)
    {
        (record.forceUpdate, record.remainTimeEnd) = (true, record.remainTimeEnd > 0 ? record.remainTimeEnd : 1000);
        Center.Instance.GetOrCreate<WrapperHuntingSeason>()!.Initialize(record);
    }

    private static Screen Open(HuntingClient record)
    {
        StartOnline(20);
        Start(record);
        var popup = HomeUIManager.Instance!.GetPopup<PopupHuntingSeason>()!.ShowPopup2();
        World.Run(0.5);
        return new(popup.Object);
    }

    private sealed record Screen(SceneObject Object)
    {
        public T Need<T>(string name) where T : class => Object.Find(name)!.Need<T>();
    }

    /// <summary>
    /// Records each payment as the chicken's kind and the reward's id. Kinds count up from 0, so a
    /// payment can be traced to its chicken. Members that the page should not reach during this
    /// test throw, which turns an unexpected call into a failure.
    /// </summary>
    private sealed class Feast : IThanksgivingHunt
    {
        private int _kind;

        public List<(int Kind, int Id)> Paid { get; } = [];

        public int[] RewardAmountChicken => [20, 15];

        public string[] UI_REWARD_NORMAL_CHICKEN => ["UI5_Icon_Thigh", "UI5_Icon_Thigh"];

        public int[] PackBulletTime { get; } = new int[8];

        public BulletPackRow BulletPackOf(int row) => new(EventSale.Gem, 1, 135);

        public bool ShotBullet() => true;

        public int GetChickenToGen() => _kind++;

        /// <summary>
        /// The assignment fills the out parameter and is also the returned value, so both are 1;
        /// that is the id paid for kind 2.
        /// </summary>
        public int GetIDRewardNormalChicken(out int index) => index = 1;

        public void AddRewardByID(int ckID, int idRw) => Paid.Add((ckID, idRw));

        public void AddBullet(int value, string action) => throw new NotSupportedException();

        public void AddThigh(int value, string action) => throw new NotSupportedException();

        public void SetMessage(string message) => throw new NotSupportedException();
    }
}
