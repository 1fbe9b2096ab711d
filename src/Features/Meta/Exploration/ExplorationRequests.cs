namespace Exploration;

/// <summary>Asks which ships rest.</summary>
public sealed class CSExplorationAircraftInfo : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_AIRCRAFT_INFO;
}

/// <summary>Claims a finished mission.</summary>
public sealed class CSExplorationClaimMission : CSMessage
{
    public int missionId;

    public override string GetEvent() => Events.EXPLORATION_CLAIM_MISSION;
}

/// <summary>Turns a friend down.</summary>
public sealed class CSExplorationDeleteInvitation : CSMessage
{
    public ExplorationInvitation? invitation;

    public override string GetEvent() => Events.EXPLORATION_DELETE_INVITATION;
}

/// <summary>Asks how many starts the day has left.</summary>
public sealed class CSExplorationEnergy : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_ENERGY;
}

/// <summary>Asks for the friend points.</summary>
public sealed class CSExplorationFriendPoint : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_FRIEND_POINT;
}

/// <summary>Asks for a page of friends who could help.</summary>
public sealed class CSExplorationGetHelp : CSMessage
{
    public int resetIndex;
    public ExplorationMission? mission;

    public override string GetEvent() => Events.EXPLORATION_GET_HELP;
}

/// <summary>Lends a ship.</summary>
public sealed class CSExplorationHelpInvitation : CSMessage
{
    public ExplorationInvitation? invitation;

    public override string GetEvent() => Events.EXPLORATION_HELP_INVITATION;
}

/// <summary>Asks for the exploration level.</summary>
public sealed class CSExplorationLevel : CSMessage
{
    public string code = "";

    public override string GetEvent() => Events.EXPLORATION_LEVEL;
}

/// <summary>Asks what the next level takes.</summary>
public sealed class CSExplorationLevelInfo : CSMessage
{
    public int level;

    public override string GetEvent() => Events.EXPLORATION_LEVEL_INFO;
}

/// <summary>Asks for the missions.</summary>
public sealed class CSExplorationMission : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_MISSION;
}

/// <summary>Asks for the friends' calls.</summary>
public sealed class CSExplorationMyInvitation : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_MY_INVITATION;
}

/// <summary>Asks what became of the player's own calls.</summary>
public sealed class CSExplorationMyRequested : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_MY_REQUESTED;
}

/// <summary>Puts a ship into a slot, or empties it.</summary>
public sealed class CSExplorationSelectAircraft : CSMessage
{
    public int oldIdAircraft, idAircraft, idMission, slot, star, useType;

    public override string GetEvent() => Events.EXPLORATION_SELECT_AIRCRAFT;
}

/// <summary>Calls friends for a ship.</summary>
public sealed class CSExplorationSendMyRequest : CSMessage
{
    public ExplorationMission? mission;
    public List<string> code = [];

    public override string GetEvent() => Events.EXPLORATION_SEND_MY_REQUEST;
}

/// <summary>Asks for the offers.</summary>
public sealed class CSExplorationShop : CSMessage
{
    public override string GetEvent() => Events.EXPLORATION_FRIEND_SHOP;
}

/// <summary>Sends the ships off.</summary>
public sealed class CSExplorationStartMission : CSMessage
{
    public ExplorationMission? mission;

    public override string GetEvent() => Events.EXPLORATION_EXPLORATION_START_MISSION;
}

/// <summary>Buys an offer.</summary>
public sealed class CSBuyInExplorationShop : CSMessage
{
    public int shopType;
    public ExplorationFriendPack? pack;

    public override string GetEvent() => Events.EXPLORATION_BUY_IN_SHOP;
}
