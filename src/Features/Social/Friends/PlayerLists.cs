namespace Quorvel.Game.Social;

/// <summary>A row whose buttons follow a state that its list keeps, so that it survives scrolling.</summary>
public abstract class PlayerStateRow : PlayerRow
{
    private Action<int>? _change;

    protected int State { get; private set; }

    public void SetData(Player shown, int state, Action<int> change)
    {
        (State, _change) = (state, change);
        SetData(shown);
        ShowState();
    }

    protected void Become(int state) => _change?.Invoke(state);

    protected abstract void ShowState();
}

/// <summary>Players with a state each, until the list is filled anew. The list hears the server, so an answer also finds a row that is out of view.</summary>
public abstract class PlayerStateList<TRow> : RecordList<Player, TRow> where TRow : PlayerStateRow
{
    protected Dictionary<string, int> dictionaryType { get; } = [];

    /// <summary>The player has begun something in a row, or may still undo it: a new list would take that away.</summary>
    public virtual bool IsInUse => dictionaryType.Values.Any(state => state != FirstState);

    protected virtual int FirstState => 0;

    /// <summary>The server has refused: the loading mark gives way to the players that were there.</summary>
    public void EndLoading() => UpdateTableView(originalData);

    protected void Load(IEnumerable<Player> players)
    {
        dictionaryType.Clear();
        // News of players who are shown already leaves the list where it stands.
        if (Count > 0) UpdateTableView(players);
        else InitTableView(players);
    }

    protected void SetState(string? code, int state)
    {
        dictionaryType[code ?? ""] = state;
        foreach (var row in Rows.OfType<TRow>().Where(row => row.player?.code == code)) Fill(row, row.player!, row.Position);
    }

    protected void Hear<TData>(News<TData> news, Action<TData> handler) => Listen(news, message => handler(message.Data));

    protected override void Fill(TRow row, Player player, int index) =>
        row.SetData(player, dictionaryType.GetValueOrDefault(player.code ?? "", FirstState), state => SetState(player.code, state));

    protected override void OnItemClicked(int index) => Messages.Send(PlayerRow.ProfileAsked, originalData[index]);
}

public sealed class InfiniteSectionFriends : RecordSection;

public sealed class InfiniteSectionBehaviorFriendsRequest : RecordSection;

public sealed class InfiniteSectionBehaviorFollow : RecordSection;
