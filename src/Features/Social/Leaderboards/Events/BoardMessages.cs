/*
 * Binds the answer of each event's board to the network event it arrives under, which GetEvent
 * returns. Boards that share a message among several types derive from SCTypedBoard, the others
 * from SCSingleBoard, and those bases hold the common work. The weekly and endless boards also
 * announce themselves through a News of their own. The duck race lists its board numbers in two
 * arrays matched by position, so index 1 gives 33 for the day and 34 for the season.
 */
namespace Quorvel.Game.Social;

/// <summary>The duck race's boards.</summary>
public sealed class SCDuckRaceLeaderboard : SCTypedBoard<SCDuckRaceLeaderboard>
{
    /// <summary>Easy, medium, hard.</summary>
    public static readonly int[] leaderBTypeDay = [31, 33, 35], leaderBTypeSeason = [32, 34, 36];

    /// <summary>
    /// CSLeaderboard asks under LEADERBOARD, but the answer comes under this name, so the two
    /// constants differ on purpose.
    /// </summary>
    public override string GetEvent() => Net.Events.DUCK_RACE_EVENT_LEADERBOARD;
}

/// <summary>The lucky draw's boards, of the day and of the season.</summary>
public sealed class SCGaChaChristmas_Leaderboard : SCTypedBoard<SCGaChaChristmas_Leaderboard>
{
    /// <summary>
    /// The class also names itself as the base's type argument, so a board copied from here needs
    /// its own name there as well as its own event.
    /// </summary>
    public override string GetEvent() => Net.Events.GA_CHA_CHRISTMAS_2022_LEADER_BOARD;
}

/// <summary>The Mid-Autumn board.</summary>
public sealed class SCMidAutumnLeaderboard : SCTypedBoard<SCMidAutumnLeaderboard>
{
    public override string GetEvent() => Net.Events.MID_AUTUMN_EVENT_LEADERBOARD;
}

/// <summary>Thanksgiving's boards, of the day and of the season.</summary>
public sealed class SCThanksgivingLeaderboard : SCTypedBoard<SCThanksgivingLeaderboard>
{
    public override string GetEvent() => Net.Events.THANKSGIVING_EVENT_LEADERBOARD;
}

/// <summary>The tower's board.</summary>
public sealed class SCClimbTowerLeaderBoard : SCTypedBoard<SCClimbTowerLeaderBoard>
{
    public override string GetEvent() => Net.Events.CLIMB_TOWER_LEADERBOARD;
}

/// <summary>The Christmas board.</summary>
public sealed class SCChristmas2022_Leaderboard : SCSingleBoard<SCChristmas2022_Leaderboard>
{
    public override string GetEvent() => Net.Events.CHRISTMAS_2022_LEADER_BOARD;
}

/// <summary>The Halloween board.</summary>
public sealed class SCHalloween2022_Leaderboard : SCSingleBoard<SCHalloween2022_Leaderboard>
{
    public override string GetEvent() => Net.Events.HALLOWEEN_2022_LEADER_BOARD;
}

/// <summary>The summer board.</summary>
public sealed class SCSummer2022_Leaderboard : SCSingleBoard<SCSummer2022_Leaderboard>
{
    public override string GetEvent() => Net.Events.SUMMER_2022_LEADER_BOARD;
}

/// <summary>The Zezi Ruvuzed board.</summary>
public sealed class SCZeziRuvuzed2022_Leaderboard : SCSingleBoard<SCZeziRuvuzed2022_Leaderboard>
{
    public override string GetEvent() => Net.Events.ZEZI_RUVUZED_2022_LEADER_BOARD;
}

/// <summary>The Lunar New Year board.</summary>
public sealed class SCLunar_LeaderBoard : SCSingleBoard<SCLunar_LeaderBoard>
{
    public override string GetEvent() => Net.Events.LUNAR_2022_LEADER_BOARD;
}

/// <summary>The hunting season's board.</summary>
public sealed class SCHuntingLeaderBoard : SCSingleBoard<SCHuntingLeaderBoard>
{
    public override string GetEvent() => Net.Events.HUNTING_SEASON_LEADERBOARD;
}

/// <summary>The weekly event's board.</summary>
public sealed class SCLeaderBoardEventWeekly : SCSingleBoard<SCLeaderBoardEventWeekly>
{
    /// <summary>
    /// The name given by nameof is only the last part, OnUpdateLeaderBoard, so renaming that member
    /// also renames this message.
    /// </summary>
    public static readonly News<SCLeaderBoardEventWeekly> News = new(nameof(EventName.EWeekly.OnUpdateLeaderBoard));

    public override string GetEvent() => Net.Events.LEADERBOARD_WEEKLY_EVENT;

    /// <summary>
    /// Hands the board itself to the listeners of News; nothing else is sent from here, so a screen
    /// for this event has to listen there.
    /// </summary>
    protected override void Announce(SCLeaderBoardEventWeekly board) => Messages.Send(News, board);
}

/// <summary>The endless season's board.</summary>
public sealed class SCLeaderBoardEndless : SCSingleBoard<SCLeaderBoardEndless>
{
    public static readonly News<SCLeaderBoardEndless> News = new(nameof(EventName.Endless.OnUpdateLeaderBoard));

    public override string GetEvent() => Net.Events.ENDLESS_LEADER_BOARD;

    /// <summary>
    /// As with the weekly board, News is the one channel used here, and it carries the whole board.
    /// </summary>
    protected override void Announce(SCLeaderBoardEndless board) => Messages.Send(News, board);
}
