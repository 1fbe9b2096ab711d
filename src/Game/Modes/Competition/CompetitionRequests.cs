namespace Quorvel.Game.Modes;

/// <summary>Asks when the competition begins or ends.</summary>
public sealed class CSPvpCompetitionInfo : CSMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_INFO;
}

/// <summary>Asks for all that the competition's screen shows.</summary>
public sealed class CSPvpCompetitionHome : CSMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_HOME;
}
