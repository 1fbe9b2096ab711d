namespace Quorvel.Game.Events;

/// <summary>What was bought on each day of the log-in sale.</summary>
public struct LogInSale
{
    public string? code;
    public int id, sequence;
    public long remainTime, dayStart, dayCurrent;
    public int[][]? packTime;
    public int[]? idEngine;
    public bool foreUpdate;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredLogInSale
{
    public string? code;
    public int id, sequence;
    public long remainTime, dayStart, dayCurrent;
    public int[][]? packTime;
    public int[]? idEngine;

    public static implicit operator ObscuredLogInSale(LogInSale record) => Twin.Of<ObscuredLogInSale>(record);

    public static implicit operator LogInSale(ObscuredLogInSale copy) => Twin.Of<LogInSale>(copy);
}
