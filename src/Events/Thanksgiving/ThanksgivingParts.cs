namespace Quorvel.Game.Events;

/// <summary>What of the feast goes with the player to every server.</summary>
public sealed class ThanksgivingParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("feast", typeof(ThanksgivingClient), nameof(ThanksgivingClient),
            $"{nameof(ThanksgivingClient.battlePass)}.{nameof(ThanksgivingClient.battlePass.lsPack)}"),
    ];
}
