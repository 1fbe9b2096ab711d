using Lindro;
using Simple;

namespace Quorvel.Game.Social;

/// <summary>What the panels and popups of all event boards do with their list.</summary>
public static class BoardFill
{
    /// <summary>What is shown meanwhile only stands in for the answer.</summary>
    public static void AskFor(this InfiniteList list, LeaderboardType board)
    {
        list.Status?.ValidUntil = 0;
        new CSLeaderboard(board).Send(false);
    }

    /// <summary>A refused board leaves a way to try again, or the last places of an event that is over.</summary>
    public static void ShowBoard(this InfiniteList list, SCEventBoard board, Action<ItemLeaderBoard> givePrize)
    {
        if (board.status != SCMessage.SUCCESS)
        {
            if (list.itemData.Count == 0) list.ShowNoConnection();
            return;
        }
        List<ItemLeaderBoard> rows = [.. board.Entries().Select(entry => (ItemLeaderBoard)entry)];
        rows.ForEach(givePrize);
        foreach (var row in rows.Where(row => row.medal < board.least)) row.WithholdPrize(board.least);
        // News of a board that is open leave it where the player reads.
        var isOpen = list.itemData.Count > 0;
        list.itemData = [.. rows];
        if (isOpen) list.UpdateData();
        else list.Init();
        list.Status?.ValidUntil = board.timeRemain > 0 ? TimeServer.totalSeconds + board.timeRemain : long.MaxValue;
    }

    public static void ClearBoard(this InfiniteList list)
    {
        list.itemData = [];
        list.Init(0);
    }

    /// <summary>The first three, as far as there are so many.</summary>
    public static void ShowPodium(List<LeaderBoardEventPlayerInfo> entries, UIAvatar[] avatars, Label[] names)
    {
        for (var place = 0; place < avatars.Length; place++)
        {
            var info = entries.Find(entry => entry.rank == place + 1)?.info;
            avatars[place].Object.Active = names[place].Object.Active = info != null;
            if (info == null) continue;
            avatars[place].Show(info.avatar, info.code);
            names[place].PlainText = string.IsNullOrEmpty(info.name) ? info.code ?? "" : info.name;
        }
    }

    public static void WhenRetried(this InfiniteList list, Action ask) => list.Object.GetInChildren<ListStatus>(alsoInactive: true)?.Retried.Add(ask);
}

/// <summary>A board inside an event's screen: it asks when it comes into view, and opens the profile of a tapped row.</summary>
public abstract class BoardPanel<T> : SimpleBehaviour where T : SCEventBoard
{
    public InfiniteList list = null!;

    /// <summary>A request is out.</summary>
    public bool isLoading { get; protected set; }

    protected abstract LeaderboardType Board { get; }

    /// <summary>A copy to show at once.</summary>
    protected virtual T? Kept => null;

    protected override void OnWake() => list.WhenRetried(Ask);

    protected override void OnEnable()
    {
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Messenger.Subscribe<T>(OnUpdateLeaderboard);
        ClearLeaderboard();
        list.ShowLoading();

        // A step later: a popup is awake for a moment when it is made, before anybody wants to see it.
        _ = Run(AskSoon());
    }

    protected override void OnDisable() => Messenger.UnSubscribe<T>(OnUpdateLeaderboard);

    public virtual void OnUpdateLeaderboard(T? board)
    {
        if (board != null && !IsMine(board)) return;
        isLoading = false;
        if (board != null) list.ShowBoard(board, row => LoadDataLeaderBoard(row, board));
    }

    /// <summary>Gives a row the prize of its rank.</summary>
    public virtual void LoadDataLeaderBoard(ItemLeaderBoard row, T board) => PrizeTiers.Of(Board).Give(row, board);

    public virtual void ClearLeaderboard() => list.ClearBoard();

    public virtual void OnPlayerInfo(Message<Player?> message) => this.OnPlayerInfoCallback(message);

    protected virtual bool IsMine(T board) => true;

    protected virtual void Open()
    {
        if (Kept is { } kept) OnUpdateLeaderboard(kept);
        Ask();
    }

    protected virtual void Ask()
    {
        isLoading = true;
        list.AskFor(Board);
    }

    private System.Collections.IEnumerator AskSoon()
    {
        yield return null;
        Open();
    }
}

/// <summary>A panel whose template says which of its message's boards it shows.</summary>
public abstract class UI_LeaderboardBase<T> : BoardPanel<T> where T : SCLeaderBoardBase
{
    public LeaderboardType leaderboardType;

    protected override LeaderboardType Board => leaderboardType;

    /// <summary>The answer that came while the panel was hidden.</summary>
    protected override T? Kept => isLoading ? SCLeaderBoardBase.Dictionary.GetValueOrDefault(leaderboardType) as T : null;

    protected override bool IsMine(T board) => board.leaderboardType == (int)leaderboardType;
}
