/*
 * Keeps the list of running matches current: a list that arrives fills the rows, a new one is
 * asked for after two minutes, and news of a single match replaces its record in place. The field
 * wait2Minutes holds either the ten-second wait that ends in GiveUp or the pause that ends in
 * ButtonRefresh, so AwaitList and Rest stop the old routine before starting theirs.
 * CachePvp.LoadLiveScore decides which kind of room is read and asked for. Enabling only starts
 * the wait; ButtonRefresh sends the request.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The running matches, a row each; its records are all <see cref="RoomInfo"/> or all <see cref="CoopPvPRoomData"/>.</summary>
public sealed class InfiniteListPopupLiveScore : RecordList<object, InfiniteItemLiveScore>
{
    private const float SecondsBetweenLists = 120, SecondsOfPatience = 10;
    private const float DuelHeight = 130, PairsHeight = 204;

    public Label lTotalMatch = null!;

    /// <summary>The next refresh, or the end of the wait for one.</summary>
    private Routine? wait2Minutes;

    /// <summary>A list was asked for and has not come yet.</summary>
    public bool isRefreshing { get; private set; }

    protected override bool GuardsClicks => false;

    private static bool ShowsPairs => CachePvp.LoadLiveScore == LiveScoreKind.TYPE_PVP_2VS2;

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowTotal(0);
        AwaitList();
        Listen(PopupLiveScore.RoomsChanged, OnLoadedListRoom);
        Listen(SCLiveScore.News, OnLoadedRoomInfo);
    }

    protected override void OnStart() => CheckTemplates();

    public void ButtonRefresh()
    {
        if (isRefreshing) return;
        AwaitList();
        // For an unknown kind nothing is sent, and the wait started above runs out into GiveUp.
        if (LiveScoreKind.Exists(CachePvp.LoadLiveScore)) new CSLiveScoreJoin(CachePvp.LoadLiveScore).Send(false);
    }

    /// <summary>The list was refused or is lost: it may be asked for again.</summary>
    public void GiveUp()
    {
        // Rest follows, so after a failure the list is also asked for again in two minutes.
        ShowNoConnection();
        Rest();
    }

    public void InitTableView2v2(IEnumerable<CoopPvPRoomData> rooms, IEnumerable<int>? sections = null, int start = 0)
    {
        cellHeight = PairsHeight;
        InitTableView(rooms, sections, start);
    }

    protected override void Fill(InfiniteItemLiveScore row, object room, int index)
    {
        if (room is CoopPvPRoomData pairs) row.SetData2v2(pairs);
        else row.SetData((RoomInfo)room);
    }

    private static string? IdOf(object? room) => (room as RoomInfo)?.roomId ?? (room as CoopPvPRoomData)?.id;

    private void OnLoadedListRoom(Message<SCLiveScoreJoin> message)
    {
        var reply = message.Data;
        List<object> rooms = ShowsPairs ? [.. reply.roomDatas ?? []] : [.. reply.rooms ?? []];
        ShowTotal(rooms.Count);
        // An unasked list that finds the table empty is built from the start, like one that was
        // awaited.
        if (!isRefreshing && Count > 0)
        {
            // Nobody asked for it, so the list stays where the player left it.
            UpdateTableView(rooms);
            return;
        }
        // InitTableView2v2 replaces this with the greater height; setting it here keeps duels from
        // inheriting 204 after pairs were shown.
        cellHeight = DuelHeight;
        if (ShowsPairs) InitTableView2v2(reply.roomDatas ?? []);
        else InitTableView(rooms);
        Rest();
    }

    private void OnLoadedRoomInfo(Message<SCLiveScore> message)
    {
        // News that carries just the other kind of room yields null here and is dropped.
        if (message.Data is not { status: SCMessage.SUCCESS } news || (ShowsPairs ? news.roomData : (object?)news.room) is not { } room) return;
        // News never adds a row; a match not yet listed has to wait for the next list.
        if (originalData.FindIndex(kept => IdOf(kept) == IdOf(room)) is var index && index < 0) return;

        // The record is replaced even when no row shows it, so a row filled later gets the new
        // state.
        originalData[index] = room;
        var row = GetItemByDataIndex(GetJumpIndexForItem(index));
        if (room is CoopPvPRoomData pairs) row?.UpdateData2v2(pairs);
        else row?.UpdateData((RoomInfo)room);
    }

    private void AwaitList()
    {
        ShowLoading();
        Stop(wait2Minutes);
        (isRefreshing, wait2Minutes) = (true, Delay(SecondsOfPatience, GiveUp, Clock.Real));
    }

    private void Rest()
    {
        Stop(wait2Minutes);
        (isRefreshing, wait2Minutes) = (false, Run(Wait2Minutes()));
    }

    private IEnumerator Wait2Minutes()
    {
        yield return Wait.Seconds(SecondsBetweenLists);
        ButtonRefresh();
    }

    private void ShowTotal(int matches) => lTotalMatch.Text = ScriptLocalization.game_match.Replace("%{total_game}", $"{matches}");
}

/// <summary>A header among the matches.</summary>
public sealed class InfiniteSectionLiveScore : RecordSection;
