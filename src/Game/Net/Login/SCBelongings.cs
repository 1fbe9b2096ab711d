namespace Quorvel.Game.Net;

/// <summary>What the server knows of the player's purchases and gifts, and his save does not: they come from before it kept them.</summary>
public sealed class SCBelongings : SCMessage
{
    public const string Name = "belongings";

    public Dictionary<string, int> belongings = [];

    /// <summary>The last one that it has heard whole. Older servers do not say.</summary>
    public int? edition;

    public override string GetEvent() => Name;

    /// <summary>
    /// A server that has not heard yet that another save goes on speaks of what went with the one before. What is still asked for is his with the answer, which
    /// may have to come from a store that was put back.
    /// </summary>
    public override void OnData()
    {
        if (edition < Belongings.Edition && CachePvp.HeardEdition == Belongings.Edition)
        {
            // Its store was put back to when another save went on.
            CachePvp.HeardEdition = edition.Value;
            PvpUtil.SendUpdatePlayer(Name, "");
        }
        var (isHeard, asked) = (CachePvp.HeardEdition == Belongings.Edition, OpenRequests.Marks);
        Belongings.Take(belongings.Where(one => (isHeard || !Belongings.GoesWithSave(one.Key)) && !asked.ContainsKey(one.Key)).ToDictionary());
    }
}
