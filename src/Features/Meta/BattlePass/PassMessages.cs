/*
 * Joins the pass to the server and to the screens that listen for its news. A successful reply
 * about the pass is written into the shared HomeBattlePass, and then PassNews.Arrived tells the
 * screens to draw it again. The reply to a mission change swaps one mission in the current pass
 * instead. The CS classes hold data to send and name their event, while the SC classes act on what
 * they received in OnData.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>What the pass and its missions tell the screens.</summary>
public static class PassNews
{
    public const string Arrived = MessageID.ON_HOME_PASS;
    public const string Coin = nameof(EventName.HomeBattlePass.OnUpdateCoin);
    public const string Tier = nameof(EventName.HomeBattlePass.OnUpdateTier);
    public const string Bought = nameof(EventName.HomeBattlePass.OnUpdateIAP);
    public const string Pass = nameof(EventName.HomeBattlePass.OnUpdatePass);
    public const string Daily = nameof(EventName.HomeBattlePass.OnUpdateDailyMission);
    public const string Weekly = nameof(EventName.HomeBattlePass.OnUpdateWeeklyMission);
    public static readonly News<int> DailyCount = new(nameof(EventName.HomeBattlePass.OnUpdateDailyNotify));
    public static readonly News<int> WeeklyCount = new(nameof(EventName.HomeBattlePass.OnUpdateWeeklyNotify));
    public static readonly News<int> AchievementCount = AchievementManager.CountChanged;
    public const string QuestsChanged = MessageID.ON_CHANGE_DAILY_QUEST;
}

public sealed class SCHomeBattlePass : SCMessage
{
    public HBPClient? client;
    public HBPServer? server;

    public override string GetEvent() => Net.Events.HOME_BATTLE_PASS;

    public override void OnData()
    {
        // The client half is required. The server half may be absent if a pass already exists,
        // because that pass keeps the season data it was given before; with neither, there would
        // be nothing to build on.
        if (status != SUCCESS || client == null || (server == null && HomeBattlePass.Current == null)) return;

        SetClock();
        var pass = Center.Instance.GetOrCreate<HomeBattlePass>()!;
        // Both halves go in before Init, the server's first, and the news goes out last, so that a
        // listener finds the pass filled.
        pass.OnCreated();
        if (server != null) pass.Sync(server);
        pass.Sync(client);
        pass.Init();
        Messages.Send(PassNews.Arrived);
    }
}

public sealed class CSUpdateHBPClient : CSMessage, IEventRecord
{
    public HBPClient? client;
    public string action = "";

    public override string GetEvent() => Net.Events.HOME_BATTLE_PASS_CLIENT_UPDATE;
}

public sealed class CSUpdateHBPMission : CSMessage, IEventUpdate
{
    public const int Daily = 0, Weekly = 1;

    public int sequence;
    public string action = "";
    public int type;
    public List<HBPMissionData> lsData = [];

    public override string GetEvent() => Net.Events.HOME_BATTLE_PASS_CLIENT_UPDATE_MISSION;
}

public sealed class CSChangeMission : CSMessage
{
    public string key = "";

    public override string GetEvent() => Net.Events.HOME_BATTLE_PASS_CHANGE_MISSION;
}

/// <summary>The daily mission that takes the place of another.</summary>
public sealed class SCChangeMission : SCMessage
{
    public string? oldkey;
    public HBPMissionReward? mission;

    public override string GetEvent() => Net.Events.HOME_BATTLE_PASS_CHANGE_MISSION;

    public override void OnData()
    {
        // A failed status or a missing mission tells the player so; a good reply without a current
        // pass changes nothing.
        if (status == SUCCESS && mission != null) HomeBattlePass.Current?.Swap(oldkey, mission);
        else HomeWays.TellNotYet();
    }
}
