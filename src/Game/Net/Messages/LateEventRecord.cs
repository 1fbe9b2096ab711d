using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>An update that carries the whole record of an event, claims and all.</summary>
public interface IEventRecord;

/// <summary>
/// The last record of an event that found no line. The event may end before the next one, and the server would send by mail what was claimed here.
/// </summary>
public sealed class CSLateEventRecord : CSMessage
{
    /// <summary>The update's own name.</summary>
    public string name = "";
    public JsonElement record;

    internal static void Keep(string name, CSMessage update) =>
        OpenClaims.AskAnew(new CSLateEventRecord { name = name, record = JsonSerializer.SerializeToElement(update, update.GetType(), Wire.Options) }, name);

    public override string GetEvent() => Events.LATE_EVENT_RECORD;
}

/// <summary>The server has heard that record.</summary>
public sealed class SCLateEventRecord : SCMessage
{
    public string name = "";

    public override string GetEvent() => Events.LATE_EVENT_RECORD;

    public override void OnData() => _ = OpenClaims.Settle(this, name, () => { });
}
