namespace Quorvel.Game.Events;

/// <summary>What of the lunar new year goes with the player to every server.</summary>
public sealed class LunarParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("lunar_new_year", typeof(SeasonRecord), nameof(WrapperLNY), SeasonRecord.OwnMembers),
    ];
}
