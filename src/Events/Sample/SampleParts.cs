namespace Quorvel.Game.Events;

/// <summary>What of the event goes with the player to every server: lanes that he has bought, and what he has taken once.</summary>
public sealed class SampleParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("sample", typeof(SampleClient), nameof(SampleClient),
            $"{nameof(SampleClient.track)}.{nameof(BattlePassSlayer.BPTabInfo.lsPack)}", nameof(SampleClient.claimed)),
    ];
}
