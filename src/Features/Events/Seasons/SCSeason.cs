namespace Quorvel.Game.Events;

/// <summary>A season that starts with the server's copy of its record.</summary>
public interface ITakesRecord<TRecord>
{
    /// <summary>Merges it with the device's own.</summary>
    void Set(TRecord record);

    void Initialize();
}

/// <summary>The server's copy of a season's record: it sets the clock and starts the season.</summary>
public abstract class SCSeason<TSeason, TRecord> : SCMessage where TSeason : class, ITakesRecord<TRecord>, new() where TRecord : struct
{
    public TRecord info;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        var season = Simple.Center.Instance.GetOrCreate<TSeason>()!;
        season.Set(info);
        season.Initialize();
    }
}
