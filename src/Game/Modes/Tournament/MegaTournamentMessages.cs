namespace Quorvel.Game.Modes;

/// <summary>Asks whether the tournament runs.</summary>
public sealed class CSMegaTournament : CSMessage
{
    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT;
}

/// <summary>When the tournament runs, and how far the player is in it.</summary>
public sealed class SCMegaTournament : SCMessage
{
    public const int NOT_LOGGED_IN = 2;

    public EventInfo? tournament;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT;

    public override void OnData() => Messages.Send(nameof(EventName.Tournament.MegaTournament), this, this);
}
