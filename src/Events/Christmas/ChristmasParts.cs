namespace Quorvel.Game.Events;

/// <summary>What of Christmas goes with the player to every server.</summary>
public sealed class ChristmasParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("christmas_season", typeof(SeasonRecord), nameof(WrapperChristmas), SeasonRecord.OwnMembers),
    ];
}
