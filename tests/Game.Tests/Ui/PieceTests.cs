namespace Quorvel.Game.Tests.Ui;

public sealed class TrackReward : ElementRewardBaseUA
{
    public int Requests { get; private set; }

    public override Why_SourceSink Why => Why_SourceSink.Event_InGame;

    protected override void SendCS() => Requests++;
}

public sealed class PieceTests : InterfaceTest
{
    private static readonly RewardInfo Gems = new(ItemTypeEnum.Gem, 7);

    public override void Dispose()
    {
        TimeServer.totalSeconds = 0;
        base.Dispose();
    }

    [Theory]
    [InlineData(4, false, "go")]
    [InlineData(9, false, "claim")]
    [InlineData(9, true, "")]
    public void A_mission_offers_the_one_thing_that_fits(int done, bool isClaimed, string expected)
    {
        var (row, did) = (Templates.Spawn("MissionRow", Room.Object).Need<MissionRow>(), "");
        row.Show("", done, 5, Gems, isClaimed).WhenClaimed(() => did += "claim").LeadsTo(() => did += "go");
        World.Step();
        Tap(row.Claim.Object.Active ? row.Claim : row.Go);
        Assert.Equal(expected, did);
    }

    [Fact]
    public void Only_a_ready_reward_of_a_tier_is_claimed()
    {
        var (row, claims) = (Templates.Spawn("TierRow", Room.Object).Need<TierRow>(), 0);
        foreach (var state in new[] { StateReward.Active, StateReward.Claimed })
        {
            row.Free.Show(Gems, state, () => claims++);
            Tap(row.Free.Slot.Object.Need<Widget>());
        }
        Assert.Equal((1, true), (claims, Room.IsActivePopup<PopupItemInfo>()));
    }

    [Fact]
    public void A_pack_cannot_be_bought_after_its_end_and_the_next_one_in_its_tile_can()
    {
        TimeServer.totalSeconds = 1000;
        var (tile, bought) = (Templates.Spawn("PackTile", Room.Object).Need<PackTile>(), 0);
        tile.Show("", "box_gift", [Gems]).Costs("5", "", () => bought++).OnSale(50, "10").EndsAt(1060);
        TimeServer.totalSeconds = 1060;
        Tap(tile.Buy);
        Assert.Equal((0, "Ended"), (bought, tile.Price.Text));
        tile.Show("", "box_gift", []).Costs("5", "", () => bought++);
        Tap(tile.Buy);
        Assert.Equal((1, false), (bought, tile.Sale.InPlay));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_track_asks_once_and_pays_what_was_asked_for_once(bool rowWasReused)
    {
        var (row, gems) = (ReadyReward(), CacheGame.GetTotalGem());
        row.OnClick();
        row.OnClick();
        Assert.Equal((1, true, true), (row.Requests, PopupStageManager.isWaiting, Popup_Waiting.Instance!.fadeObject.Active));
        if (rowWasReused) row.SetData(new RewardInfo(ItemTypeEnum.Gem, 900), StateReward.Locked, 5, 0, 0);
        row.OnUpdateReceiveReward();
        row.OnUpdateReceiveReward();
        World.Run(8);
        Assert.Equal((7, false, false), (CacheGame.GetTotalGem() - gems, PopupStageManager.isWaiting, Popup_Waiting.Instance.fadeObject.Active));
    }

    [Fact]
    public void A_claim_that_is_never_answered_gives_the_screen_back()
    {
        var row = ReadyReward();
        row.OnClick();
        row.Object.Active = false;
        World.Run(5.2);
        Assert.Equal((false, false, "Error"), (PopupStageManager.isWaiting, Popup_Waiting.Instance!.fadeObject.Active, Notifier.Instance!.lNotification.Text));
    }

    private TrackReward ReadyReward()
    {
        FakeServer.Start();
        CachePvp.isConnectServer = true;
        var row = Templates.Read("Track", """<Use template="ItemSlot"><TrackReward uiItemAdapter="@self"/></Use>""").Copy(Room.Object).Need<TrackReward>();
        row.SetData(Gems, StateReward.Active, 0, 0, 0);
        return row;
    }
}
