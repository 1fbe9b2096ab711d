/*
 * Two records of the same login progress, one to exchange and one to work on, which turn into each
 * other by implicit conversion through Twin.Of.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's fifteen days of logins.</summary>
public sealed class Event15Login
{
    public string? code;
    public int id, sequence, day, dayClaim, streak, streakClaim;
    public int[]? reward;
    public long remainTime;
    /// <summary>
    /// The working copy has no such field, so a round trip through it loses this value.
    /// </summary>
    public bool forceUpdate;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredEvent15Login
{
    public string? code;
    public int id, sequence, day, dayClaim, streak, streakClaim;
    public int[]? reward;
    public long remainTime;

    public static implicit operator ObscuredEvent15Login(Event15Login record) => Twin.Of<ObscuredEvent15Login>(record);

    public static implicit operator Event15Login(ObscuredEvent15Login copy) => Twin.Of<Event15Login>(copy);
}
