using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>
/// Changes the server's record of an event. It is said only when the game knows whose copy is the newer one: an older one would undo what another machine has
/// done. What it would have said the merge after the login says.
/// </summary>
public interface IEventUpdate;

/// <summary>An update that carries the whole record of an event, claims and all.</summary>
public interface IEventRecord : IEventUpdate;

/// <summary>
/// The last record of an event that found no line. The event may end before the next one, and the server would send by mail what was claimed here.
/// It waits until the server asks for it: an older host would end the line that brings such a message, at every login anew.
/// </summary>
public sealed class CSLateEventRecord : CSMessage
{
    internal const string Topics = "late record ";

    /// <summary>The update's own name.</summary>
    public string name = "";
    public JsonElement record;

    internal static void Keep(string name, CSMessage update) => Prefs.Together(() =>
    {
        _ = OpenRequests.Close(Topics + name);
        OpenRequests.Ask(Topics + name,
            new CSLateEventRecord { name = name, record = JsonSerializer.SerializeToElement(update, update.GetType(), Wire.Options) });
    });

    public override string GetEvent() => Events.LATE_EVENT_RECORD;
}

/// <summary>After a login the server asks for such records; then it names each that it has heard.</summary>
public sealed class SCLateEventRecord : SCMessage
{
    public string name = "";

    public override string GetEvent() => Events.LATE_EVENT_RECORD;

    public override void OnData()
    {
        if (name.Length == 0) OpenRequests.AskAgain(CSLateEventRecord.Topics);
        else _ = OpenRequests.Close(CSLateEventRecord.Topics + name);
    }
}
