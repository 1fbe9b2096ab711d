namespace Quorvel.Game.Events;

/// <summary>The gifts for a player who has come back.</summary>
public struct ComeBack
{
    public string? code;
    public int id, sequence;
    public long timeEnd, dayStart, dayCurrent;
    public int[]? packTime, stageLogin;
    public bool foreUpdate;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredComeBack
{
    public string? code;
    public int id, sequence;
    public long timeEnd, dayStart, dayCurrent;
    public int[]? packTime, stageLogin;

    public static implicit operator ObscuredComeBack(ComeBack record) => Twin.Of<ObscuredComeBack>(record);

    public static implicit operator ComeBack(ObscuredComeBack copy) => Twin.Of<ComeBack>(copy);
}
