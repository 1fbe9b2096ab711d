namespace Quorvel.Game.Meta;

/// <summary>What of the first purchase goes with the player to every server.</summary>
public sealed class FirstPurchaseParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        WrapperFirstPurchase.OwnPart,
    ];
}
