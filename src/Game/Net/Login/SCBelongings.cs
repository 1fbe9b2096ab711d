using System.Text.Json.Serialization;

namespace Quorvel.Game.Net;

/// <summary>What the server knows of the player's purchases and gifts, and his save does not: they come from before it kept them.</summary>
public sealed class SCBelongings : SCMessage
{
    public const string Name = "belongings";

    public Dictionary<string, int> belongings = [];

    /// <summary>The ids of those that have brought some of them. Older servers do not say.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public Dictionary<string, string>? requests;

    /// <summary>The last one that it has heard whole. Older servers do not say.</summary>
    public int? edition;

    public override string GetEvent() => Name;

    /// <summary>
    /// A server that has not heard yet that another save goes on speaks of what went with the one before. What is still asked for is his with the answer, which
    /// may have to come from a store that was put back. So may what another copy of this save still asks for.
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
        var here = Mark.NameOf(CachePvp.ServerId);
        Belongings.Take((from one in belongings
                         where !asked.ContainsKey(one.Key)
                         let mark = requests?.GetValueOrDefault(one.Key) is { } id && !OpenRequests.IsSettled(id) ? Mark.OwedBy(here, one.Key) : one.Key
                         where mark != null && (isHeard || !Belongings.GoesWithSave(mark))
                         select KeyValuePair.Create(mark, one.Value)).ToDictionary());
    }
}
