/*
 * Runs one ranking inside a popup: opening it clears the list, shows the loading state and asks
 * for the board, and the answer comes back as a published message of class T that fills the rows.
 * SetTypeLeaderboard has to come before showing, because the request, the check on incoming boards
 * and the prize table go by leaderboardType. A retry from the list asks again without clearing it.
 */
using Lindro;
using Simple;

namespace Quorvel.Game.Social;

/// <summary>A board in a popup of its own; its opener says which, and which countdown ends it.</summary>
public abstract class PopupLeaderboardBase<T> : BasePopupScale<PopupLeaderboardBase<T>> where T : SCLeaderBoardBase
{
    public InfiniteList list = null!;
    public LeaderboardType leaderboardType;

    /// <summary>A request is out.</summary>
    public bool isLoading { get; protected set; }

    protected override void OnWake()
    {
        base.OnWake();
        list.WhenRetried(Ask);
    }

    protected override void OnEnable()
    {
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Messenger.Subscribe<T>(OnUpdateLeaderboard);
        // Being enabled is not enough to ask; the popup must also be in the stack.
        if (PopupStack.Contains(this)) Load();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Messenger.UnSubscribe<T>(OnUpdateLeaderboard);
    }

    /// <summary>Before showing.</summary>
    public PopupLeaderboardBase<T> SetTypeLeaderboard(int type, string endTag)
    {
        Object.GetInChildren<UILeaderboardEndIn>(alsoInactive: true)?.SetTag(endTag);
        leaderboardType = (LeaderboardType)type;
        return this;
    }

    public void OnUpdateLeaderboard(T board)
    {
        // Boards of several types can arrive as the same class, so one of another type is dropped
        // and isLoading stays as it was.
        if (board.leaderboardType != (int)leaderboardType) return;
        isLoading = false;
        list.ShowBoard(board, row => LoadDataLeaderBoard(row, board));
    }

    /// <summary>Gives a row the prize of its rank.</summary>
    public virtual void LoadDataLeaderBoard(ItemLeaderBoard row, T board) => PrizeTiers.Of(leaderboardType).Give(row, board);

    public void OnPlayerInfo(Message<Player?> message)
    {
        if (PopupStageManager.isTop(GetType())) this.OnPlayerInfoCallback(message);
    }

    public void ClearLeaderboard() => list.ClearBoard();

    protected void Load()
    {
        ClearLeaderboard();
        list.ShowLoading();
        Ask();
    }

    private void Ask()
    {
        isLoading = true;
        list.AskFor(leaderboardType);
    }
}
