namespace Quorvel.Game.Social;

/// <summary>One of the upgrade event's four boards.</summary>
public sealed class SCLeaderBoardUpgradeEvent : SCEventBoard
{
    public int leaderboardType;

    /// <summary>The last of each board; the hangar reads the own rank from it.</summary>
    public static Dictionary<LeaderboardType, SCLeaderBoardUpgradeEvent> lsSC =>
        CachePvp.Heard.Part<Dictionary<LeaderboardType, SCLeaderBoardUpgradeEvent>>();

    public override string GetEvent() => Net.Events.UPGRADE_EVENT_LEADERBOARD;

    public override void OnData()
    {
        if (status == SUCCESS) Simple.Messenger.Send(lsSC[(LeaderboardType)leaderboardType] = this);
    }
}

/// <summary>The score of one of the upgrade event's four tabs.</summary>
public sealed class CSUpdateUpgradeQuestScore : CSMessage
{
    public int indexTab, score;

    public override string GetEvent() => Net.Events.UPGRADE_EVENT_UPDATE_LEADERBOARD;
}

/// <summary>The server has heard that score.</summary>
public sealed class SCUpdateUpgradeQuestScore : SCMessage
{
    public int indexTab, score;

    public override string GetEvent() => Net.Events.UPGRADE_EVENT_UPDATE_LEADERBOARD;

    public override void OnData() => _ = OpenClaims.Settle(this, $"{indexTab} {score}", () => { });
}

/// <summary>Who has upgraded or evolved one of the event's ships furthest.</summary>
public sealed class UI_Upgrade_Leaderboard : BoardPanel<SCLeaderBoardUpgradeEvent>
{
    public Label lTitle = null!;
    public LeaderboardType leaderboardType = LeaderboardType.upgrade_event_upgrade_t1;

    protected override LeaderboardType Board => leaderboardType;

    protected override void OnEnable()
    {
        base.OnEnable();
        lTitle.Text = leaderboardType is LeaderboardType.upgrade_event_evolve_t1 or LeaderboardType.upgrade_event_evolve_t2
            ? ScriptLocalization.rank_evolve : ScriptLocalization.rank_upgrade;
    }

    public override void OnPlayerInfo(Message<Player?> message)
    {
        if (PopupStageManager.isTop(typeof(Popup_Event_Upgrade_Leaderboard))) base.OnPlayerInfo(message);
    }

    protected override bool IsMine(SCLeaderBoardUpgradeEvent board) => board.leaderboardType == (int)leaderboardType;
}

/// <summary>One board of the upgrade event, opened from the hangar.</summary>
public sealed class Popup_Event_Upgrade_Leaderboard : BasePopup<Popup_Event_Upgrade_Leaderboard>
{
    /// <summary>Before showing.</summary>
    public Popup_Event_Upgrade_Leaderboard SetUpgradeLeaderboard(LeaderboardType board)
    {
        Object.GetInChildren<UI_Upgrade_Leaderboard>(alsoInactive: true)!.leaderboardType = board;
        Object.GetInChildren<UILeaderboardEndIn>(alsoInactive: true)!.SetTag(WrapperUpgrade.GetTag("end_in"));
        return this;
    }
}
