namespace Quorvel.Game.Core;

/// <summary>One countdown in whole seconds, known by its tag.</summary>
public sealed class Schedule
{
    public string tag = "";

    /// <summary>Calls of the screens that show it; they come and go.</summary>
    public Action<long>? action;

    /// <summary>Call of the feature that owns it.</summary>
    public Action<long>? rootAction;

    /// <summary>Seconds left.</summary>
    public long tick;

    public Func<long, bool>? removeCondition;
}
