namespace Quorvel.Game.Modes;

/// <summary>How many waves an endless run passed.</summary>
public sealed class CSEndlessUpdate : CSMessage
{
    public int highestWaveEndless;

    /// <summary>When it ended, as <see cref="TimeServer.ToDay"/>; 0 from games that do not tell it.</summary>
    public long day;

    public override string GetEvent() => Net.Events.ENDLESS_UPDATE;
}

/// <summary>The server has heard of that run.</summary>
public sealed class SCEndlessUpdate : SCMessage
{
    public int highestWaveEndless;

    public override string GetEvent() => Net.Events.ENDLESS_UPDATE;

    public override void OnData() => _ = OpenClaims.Settle(this, $"{highestWaveEndless}", () => { });
}
