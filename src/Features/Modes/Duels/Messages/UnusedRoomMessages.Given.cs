/*
 * Declares messages for leaving, winning, replaying and rooms, where a question and its answer
 * share one event name, so the base class tells them apart: questions derive from CSMessage and
 * answers from LoggedAnswer. The answers here declare no handling of their own and leave it to
 * that base. CSCoopPvPEnemyDie stands alone, with no answer beside it.
 */
namespace Quorvel.Game.Modes;

/// <summary>Part of the protocol, like those below; the game never asks for them.</summary>
public sealed class SCPlayerExit : LoggedAnswer
{
    public string? code;

    public override string GetEvent() => Net.Events.PLAYER_EXIT;
}

public sealed class CSPlayerExit : CSMessage
{
    public override string GetEvent() => Net.Events.PLAYER_EXIT;
}

public sealed class SCPlayerWin : LoggedAnswer
{
    public override string GetEvent() => Net.Events.PLAYER_WIN;
}

public sealed class CSPlayerWin : CSMessage
{
    public override string GetEvent() => Net.Events.PLAYER_WIN;
}

public sealed class SCReplay : LoggedAnswer
{
    public string? code;

    public override string GetEvent() => Net.Events.REPLAY;
}

public sealed class CSReplay : CSMessage
{
    public override string GetEvent() => Net.Events.REPLAY;
}

public sealed class CSCreateRoom : CSMessage
{
    public string? name;

    public override string GetEvent() => Net.Events.CREATE_ROOM;
}

public sealed class SCCreateRoom : LoggedAnswer
{
    /// <summary>
    /// The code 3 means an existing room here but a missing one in SCJoinRoom, so a code must be
    /// compared with the constants of its own class. Only JOINED_ROOM is 2 in both.
    /// </summary>
    public const int JOINED_ROOM = 2, EXISTED_ROOM = 3;

    public override string GetEvent() => Net.Events.CREATE_ROOM;
}

public sealed class CSJoinRoom : CSMessage
{
    public string? name;

    public override string GetEvent() => Net.Events.JOIN_ROOM;
}

public sealed class SCJoinRoom : LoggedAnswer
{
    public const int JOINED_ROOM = 2, NOT_EXIST_ROOM = 3;

    public override string GetEvent() => Net.Events.JOIN_ROOM;
}

public sealed class CSLeaveRoom : CSMessage
{
    public override string GetEvent() => Net.Events.LEAVE_ROOM;
}

public sealed partial class SCLeaveRoom : LoggedAnswer
{
    public override string GetEvent() => Net.Events.LEAVE_ROOM;
}

/// <summary>The server hears of kills from the relay.</summary>
public sealed class CSCoopPvPEnemyDie : CSMessage
{
    public int id, score, hp;

    public override string GetEvent() => Net.Events.COOP_PVP_ENEMY_DIE;
}
