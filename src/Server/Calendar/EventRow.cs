using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Quorvel.Server;

/// <summary>One live event, as a file of content/events tells it. Paths start at the pushed message unless they say otherwise.</summary>
public sealed class EventRow
{
    public string push = "";
    public string? update;

    /// <summary>An event by which the game asks for a push.</summary>
    public string? ask;

    /// <summary>Where the record stands in the push, and in the update if that differs.</summary>
    public string member = "client";
    public string? updateMember;

    /// <summary>Sent beside the record; they tell rows of one name apart.</summary>
    public JsonObject constants = [];

    public string? id, code, force;
    public bool codeIsNumber, alwaysForced;

    /// <summary>For records without a run id: until the game has written one in this run, it has to drop that of the last.</summary>
    public bool forcesFirst;

    /// <summary>In the record.</summary>
    public string sequence = "sequence";

    public RowSchedule schedule = new();
    public Dictionary<string, TimeKind> times = [];

    /// <summary>A text "zeros 7" is that many zeros, "zeros Climb_Mission" one for each row of the table.</summary>
    public JsonObject first = [];

    public JsonObject? definition;
    public string definitionMember = "server";
    public RowPatch[] patches = [];
    public RowBoard[] boards = [];

    /// <summary>What mails call it: a term of the server.</summary>
    public string title = "";

    /// <summary>How the home screen is dressed while it is played, such as "ghost".</summary>
    public string? home;

    /// <summary>While it is closed the game hears status 1 instead of nothing.</summary>
    public bool tellsClosed;

    /// <summary>Games that do not count down to the end of claims hear of it, with zero times, on the day after.</summary>
    public bool tellsEnd;

    /// <summary>The name of its <see cref="RowRules"/>, and what only they read.</summary>
    public string? rules;
    public JsonObject settings = [];

    /// <summary>Of its file.</summary>
    [JsonIgnore]
    public string Name { get; internal set; } = "";
}

/// <summary>What a time path is filled with.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<TimeKind>))]
public enum TimeKind { ToStart, ToPlayEnd, ToClaimEnd, EndSecond, StartDay, EndDate, Started }

/// <summary>A small message that changes single fields of the record.</summary>
public sealed class RowPatch
{
    [JsonPropertyName("event")]
    public string eventName = "";

    /// <summary>Members that the message must have for this patch to apply.</summary>
    public JsonObject when = [];

    /// <summary>Path in the record, and the member of the message that goes there. "plays[index]" takes the place from the message.</summary>
    public Dictionary<string, string> fields = [];

    /// <summary>Both sides are lists, whose entries are matched by this member.</summary>
    public string? matchBy;
}

/// <summary>A ranking by one number of the record.</summary>
public sealed class RowBoard
{
    public int type;
    public string score = "";

    /// <summary>The record's day number: with it the board begins anew each day.</summary>
    public string? day;

    /// <summary>More than the luckiest player can have by the event's rules, unless he buys something; such scores do not count.</summary>
    public long most = long.MaxValue;

    /// <summary>What the event's packs bring for a dollar goes on top, for each VIP point that the player has bought.</summary>
    public int mostAPoint;
}
