namespace Quorvel.Game.Events;

/// <summary>A player's progress in a live event, as it is saved and sent.</summary>
public abstract class CEvent
{
    /// <summary>Which run of the event it is.</summary>
    public int id;

    /// <summary>Raised by every change.</summary>
    public int sequence;

    /// <summary>Whose it is.</summary>
    public string? code;

    /// <summary>Seconds until the event ends; only the server's record knows.</summary>
    public long remainTimeEnd;

    public bool forceUpdate;

    /// <summary>The last day that was begun, counted from 1970.</summary>
    public int day;

    public bool isNewDay;

    public abstract OCEvent? ToOCEvent();
}

/// <summary>The copy of that progress on which the running event works.</summary>
public abstract class OCEvent
{
    public int id, sequence;
    public string? code;
    public int day;

    public abstract CEvent? ToCEvent();
}
