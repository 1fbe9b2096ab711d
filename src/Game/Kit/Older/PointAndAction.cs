namespace Tarnwell;

/// <summary>A rule of the older kit: when an enemy on its path runs one of its named actions.</summary>
[SettingsGroup]
public sealed class PointAndAction
{
    public const string AtPoint = "Point = X", Started = "Started", Killed = "Dead by player", EveryPoint = "Point mod X = 0, Point != 0";
    public const string FromFirst = "Point = Index + X", FromLast = "Point = LastPoint - Index + X", TimeOut = "Time Out", After = "After X Millisecond";

    public static readonly IReadOnlyList<string> listType = [AtPoint, Started, Killed, EveryPoint, FromFirst, FromLast, TimeOut, After];

    public string type = AtPoint;
    public int x;
    public string actionName = "";

    /// <summary>The actions that its enemy offers.</summary>
    public string[] listAcitonName = [];

    /// <summary>The rule has no use for a number.</summary>
    public bool HideX => type is Started or Killed or TimeOut;
}

/// <summary>Calls that a template gives a name, for the rules of the older kit.</summary>
[SettingsGroup]
public sealed class EnemyAction
{
    public string displayName = "";
    public EventCalls action = new();
}
