namespace Quorvel.Game.Net;

/// <summary>What the server knows of the player's purchases and gifts, and his save does not: they come from before it kept them.</summary>
public sealed class SCBelongings : SCMessage
{
    public const string Name = "belongings";

    public Dictionary<string, int> belongings = [];

    public override string GetEvent() => Name;

    /// <summary>A server that has not heard yet that another save goes on speaks of what went with the one before.</summary>
    public override void OnData() => Belongings.Take(CachePvp.HeardEdition == Belongings.Edition ? belongings
        : belongings.Where(one => !Belongings.GoesWithSave(one.Key)).ToDictionary());
}
