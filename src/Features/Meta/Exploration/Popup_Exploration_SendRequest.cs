/*
 * Shows friends who can be asked for a ship and sends calls to the chosen ones. Ask requests a
 * page by refreshIndex, and OnGetHelpCallBack turns the answer into rows; while the two page
 * numbers differ, an answer is outstanding. Ticks live in the rows, not the views, and both invite
 * buttons end in Invite. The server's reply then marks the friends it names as asked.
 */
using Lindro;

namespace Exploration;

/// <summary>Calls friends for the second ship of a mission, a page of them at a time.</summary>
public sealed class Popup_Exploration_SendRequest : SimplePopup<Popup_Exploration_SendRequest>
{
    public InfiniteList list = null!;
    public Label lRequestOnMax = null!;

    private readonly BusLines _bus = new();
    private List<LocalGetHelpInfo> _rows = [];

    // The page last asked for, and the last that came.
    private int refreshIndex, refreshIndexUpdate;

    /// <summary>
    /// Must be set before the popup is enabled, since Ask sends nothing without it.
    /// </summary>
    public ExplorationMission? mission { get; set; }

    /// <summary>
    /// Looked up anew each time and may be null; then the count label stays as it is and
    /// OnClickInvite does nothing.
    /// </summary>
    private static UIExploration_MyRequest_Notify? Counter => Simple.Center.Instance.Get<UIExploration_MyRequest_Notify>();

    protected override void OnEnable()
    {
        Listen(SCPlayerInfo.Heard, this.OnPlayerInfoCallback);
        _bus.Hear<SCExplorationGetHelp>(OnGetHelpCallBack).Hear<SCExplorationSendMyRequest>(OnSendMyRequestCallBack);
        (refreshIndex, refreshIndexUpdate, _rows) = (0, -1, []);
        Ask();
        // A line that broke has lost the page; one that came keeps its ticks.
        Listen(MessageID.ON_HOME_EXLORATION, _ =>
        {
            // Equal numbers mean that the page has arrived, and asking again would replace the
            // rows and their ticks.
            if (refreshIndex != refreshIndexUpdate) Ask();
        });
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _bus.HangUp();
    }

    public void Refresh()
    {
        // One page at a time: a tap is ignored until the last one asked for has come.
        if (!Presses.MayAct() || refreshIndex != refreshIndexUpdate) return;

        refreshIndex++;
        Ask();
    }

    public void OnClickInvite()
    {
        var ticked = _rows.FindAll(row => row.onSelect);
        if (!Presses.MayAct() || Counter is not { } counter) return;

        // Calls already sent count towards the limit. With a limit of 10 and 8 sent, 2 ticks pass
        // and 3 are refused. No ticks at all skip this test, so that Invite can tell the player to
        // choose friends.
        if (ticked.Count > 0 && counter.maxValue < ticked.Count + counter.value.Count)
            EventSale.Refuse(ScriptLocalization.msg_limited_time.Replace("%{number}", $"{counter.maxValue}"));
        else Invite(ticked);
    }

    public void OnClickInviteAll()
    {
        // Takes everyone on this page who has not been asked, ticked or not.
        if (Presses.MayAct()) Invite(_rows.FindAll(row => row.info.status == ExplorationGetHelpInfo.NotAsked));
    }

    private void Ask()
    {
        if (mission == null) return;

        list.ShowLoading();
        new CSExplorationGetHelp { resetIndex = refreshIndex, mission = mission }.Send(false);
    }

    private void Invite(List<LocalGetHelpInfo> friends)
    {
        if (friends.Count == 0) EventSale.Refuse(ScriptLocalization.exploration_choose_friends);
        else new CSExplorationSendMyRequest { mission = mission, code = friends.ConvertAll(row => row.info.player.code ?? "") }.Send(false);
    }

    private void OnGetHelpCallBack(SCExplorationGetHelp page)
    {
        // Both numbers follow the server's index, which frees Refresh even if it differs from the
        // one asked for.
        refreshIndex = refreshIndexUpdate = page.resetIndex;
        // A page for another mission gives an empty list, so its friends cannot be called for this
        // one.
        _rows = page.missionId == mission?.id ? page.info.ConvertAll(friend => new LocalGetHelpInfo(friend, mission.starRequire.ElementAtOrDefault(1))) : [];
        UpdateRequestCount();
        list.itemData = [.. _rows];
        list.Init(0);
    }

    private void OnSendMyRequestCallBack(SCExplorationSendMyRequest sent)
    {
        // Only friends named in the reply are marked and lose their tick; the others keep theirs
        // for another try.
        foreach (var row in _rows.Where(row => sent.missionId == mission?.id && sent.code.Contains(row.info.player.code ?? "")))
            (row.info.status, row.onSelect) = (ExplorationGetHelpInfo.Asked, false);
        if (sent.code.Count == 0) EventSale.Refuse(ScriptLocalization.exploration_nobody_called);
        UpdateRequestCount();
        // The rows stay the same objects, unlike after a new page, so remaining ticks survive.
        list.UpdateData();
    }

    private void UpdateRequestCount()
    {
        if (Counter is { } counter) lRequestOnMax.Text = $"{ScriptLocalization.label_requested.Caption()}{counter.value.Count}/{counter.maxValue}";
    }

    /// <summary>A friend, and whether he is ticked for the next call.</summary>
    public sealed class LocalGetHelpInfo(ExplorationGetHelpInfo friend, int star) : IHandleItem<InfiniteList>, IUpdateItem<InfiniteList>
    {
        private UIItem_Exploration_GetHelp _view = null!;

        public ExplorationGetHelpInfo info => friend;

        public bool onSelect { get; set; }

        public UIInfinityItem Handle(InfiniteList list)
        {
            var item = list.OutItemPool();
            // Kept because Update draws into this view later without taking another from the pool.
            _view = item.Object.Need<UIItem_Exploration_GetHelp>();
            Update(list);
            return item;
        }

        public void Update(InfiniteList list)
        {
            // The status is read afresh on each draw, since a reply can change it while the row is
            // visible.
            var (view, isAsked) = (_view, info.status == ExplorationGetHelpInfo.Asked);
            view.ShowPlayer(info.player, info.country, info.clanName, star);
            (view.select.Active, view.select.Parent!.Active, view.lStatus.Object.Active, view.star.Active) = (onSelect, !isAsked, isAsked, isAsked);
            // Once asked, a friend's row opens his profile; before that a tap flips onSelect and
            // the visible tick together, so the call matches what is seen.
            ExplorationPlayerRow.Bind(view.thisBtn,
                isAsked ? () => ExplorationPlayerRow.AskForProfile(info.player) : () => view.select.Active = onSelect = !onSelect);
        }
    }
}
