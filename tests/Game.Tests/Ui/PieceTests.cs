/*
 * Checks claiming a reward from a track row. TrackReward counts requests in place of sending them,
 * and the tests call OnUpdateReceiveReward themselves to play the answer. Between the two, a
 * shared waiting screen blocks input.
 */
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_track_asks_once_and_pays_what_was_asked_for_once(bool rowWasReused)
    {
        var (row, gems) = (ReadyReward(), CacheGame.GetTotalGem());
        row.OnClick();
        row.OnClick();
        Assert.Equal((1, true, true), (row.Requests, PopupStageManager.isWaiting, Popup_Waiting.Instance!.fadeObject.Active));
        // The row now shows another reward while the first claim is open. The payment must still
        // be the 7 gems asked for, not 900, and a second answer must pay nothing.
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
        // The row is hidden before any answer, so ending the wait after about five seconds cannot
        // depend on the row staying active.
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
