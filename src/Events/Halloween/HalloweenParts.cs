namespace Quorvel.Game.Events;

/// <summary>What of Halloween goes with the player to every server.</summary>
public sealed class HalloweenParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("halloween_season", typeof(SeasonRecord), WrapperHalloween.SaveKey, SeasonRecord.OwnMembers) { RunKey = nameof(WrapperHalloween) },
    ];
}
