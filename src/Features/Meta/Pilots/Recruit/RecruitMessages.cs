using Simple;

namespace Quorvel.Game.Meta;

/// <summary>What the server decides about recruitment.</summary>
public sealed class RecruitPilotServer
{
    /// <summary>Who is featured: two pilots of five stars, then one of four.</summary>
    public int[]? pilotAdvance;

    /// <summary>Seconds until others are featured.</summary>
    public long timeEventAdvanceEnd;

    /// <summary>The week's free recruit comes with this message.</summary>
    public bool isNewWeek;

    /// <summary>Seconds until the next one.</summary>
    public long timeNextFree;
}

/// <summary>The server's copy of the player's counters, and the week's recruitment.</summary>
public sealed class SCRecruitPilot : SCMessage
{
    public RecruitPilotClient? client;
    public RecruitPilotServer? server;

    public override string GetEvent() => Net.Events.PILOT_RECRUIT;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;
        SetClock();
        Center.Instance.GetOrCreate<WrapperRecruitPilot>()!.Initialize(client, server);
    }
}

/// <summary>The game's counters, and what changed them.</summary>
public sealed class CSUpdateRecruitPilot(string action, RecruitPilotClient data) : CSMessage
{
    public string action = action;
    public RecruitPilotClient data = data;

    public override string GetEvent() => Net.Events.PILOT_RECRUIT_UPDATE;
}

/// <summary>The last level may have opened recruitment.</summary>
public sealed class FreeRecruitDot : IStartupSource
{
    public void Enqueue(HomeUIManager home) => Center.Instance.Get<WrapperRecruitPilot>()?.TellHome();
}
