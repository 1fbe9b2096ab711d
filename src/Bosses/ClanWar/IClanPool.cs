namespace Quorvel.Game.Bosses;

/// <summary>The pool of health that a clan at war wears down together. The clan war keeps it, its boss only shows it and reports hits.</summary>
public interface IClanPool
{
    /// <summary>What the day's boss has to lose in all.</summary>
    long Size { get; }

    /// <summary>What it has left by the server's last full answer.</summary>
    long Left { get; }

    /// <summary>Percent that a rune adds to each hit.</summary>
    int BonusPercent { get; }

    void Report();

    void ReportIfDue();
}

/// <summary>What the server says of a report.</summary>
public interface IClanPoolAnswer
{
    bool IsTaken { get; }

    /// <summary>The whole clan has worn it down.</summary>
    bool IsEmpty { get; }

    long Left { get; }
}
