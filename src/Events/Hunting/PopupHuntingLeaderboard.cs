/*
 * Shows the hunting season's ranking in a popup and the player's own rank on a button, both fed by
 * the SCHuntingLeaderBoard message. The button asks for the board when it is enabled and again
 * when the token is validated; its click sends the pending shots, then opens the popup. The popup
 * draws a board that is already held, and otherwise clears its list and asks for one itself. Both
 * subscribe on enable and unsubscribe on disable.
 */
using HuntingSeason;
using Lindro;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The season's board; the last one that came is shown at once.</summary>
public sealed class PopupHuntingLeaderboard : BasePopup<PopupHuntingLeaderboard>
{
    public InfiniteList list = null!;
    public Label lTitle = null!;
    public LeaderboardType leaderboardType = LeaderboardType.hunting_chicken;

    protected override void OnWake()
    {
        base.OnWake();
        list.WhenRetried(Ask);
    }

    protected override void OnEnable()
    {
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Messenger.Subscribe<SCHuntingLeaderBoard>(Show);
        // Without a held board the request is made only when this popup is on the stack, so
        // enabling it outside the stack asks for nothing.
        if (SCHuntingLeaderBoard.sc is { } held) Show(held);
        else if (PopupStack.Contains(this)) Load();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Messenger.UnSubscribe<SCHuntingLeaderBoard>(Show);
    }

    /// <summary>Before showing.</summary>
    public PopupHuntingLeaderboard SetTypeLeaderboard(LeaderboardType type)
    {
        Object.GetInChildren<UILeaderboardEndIn>(alsoInactive: true)?.SetTag(WrapperHuntingSeason.GetTag("end_in"));
        leaderboardType = type;
        return this;
    }

    private void Load()
    {
        list.ClearBoard();
        list.ShowLoading();
        Ask();
    }

    private void Ask() => list.AskFor(leaderboardType);

    private void Show(SCHuntingLeaderBoard board)
    {
        lTitle.Text = ScriptLocalization.rank_hunting;
        list.ShowBoard(board, row => PrizeTiers.Of(LeaderboardType.hunting_chicken).Give(row, board));
    }

    private void OnPlayerInfo(Message<Player?> message)
    {
        if (PopupStageManager.isTop(GetType())) this.OnPlayerInfoCallback(message);
    }
}

/// <summary>The player's rank in the hunt, and the way to the board.</summary>
public sealed class BtnRankHunting : Behaviour
{
    public Label lRank = null!;
    public LeaderboardType leaderboardType = LeaderboardType.hunting_chicken;

    protected override void OnEnable()
    {
        Messenger.Subscribe<SCHuntingLeaderBoard>(Show);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Ask());
        Ask();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<SCHuntingLeaderBoard>(Show);

    public void OnClick()
    {
        if (!Presses.MayAct()) return;

        // The board that is held is from before this visit's shots.
        Center.Instance.Get<WrapperHuntingSeason>()?.SendShots();
        // With no board held, the popup's own Load does the asking, so the click asks here just to
        // renew a held one.
        if (SCHuntingLeaderBoard.sc != null) Ask();
        PopupRegistry.Current?.GetPopup<PopupHuntingLeaderboard>()?.SetTypeLeaderboard(leaderboardType).ShowPopup();
    }

    private void Ask() => new CSLeaderboard(leaderboardType).Send(false);

    /// <summary>
    /// A missing player entry or a rank of 0 shows a dash; rank 12 is formatted as a number.
    /// </summary>
    private void Show(SCHuntingLeaderBoard board) => lRank.Text = board.player is { rank: > 0 } own ? GameContext.FormatNumber(own.rank) : "-";
}
