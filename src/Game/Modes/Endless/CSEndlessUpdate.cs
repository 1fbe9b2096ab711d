namespace Quorvel.Game.Modes;

/// <summary>How many waves an endless run passed.</summary>
public sealed class CSEndlessUpdate : CSMessage
{
    public int highestWaveEndless;

    public override string GetEvent() => Net.Events.ENDLESS_UPDATE;
}
