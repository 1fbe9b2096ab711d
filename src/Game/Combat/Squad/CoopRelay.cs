namespace Quorvel.Game.Combat;

/// <summary>What one partner of a co-op fight tells the other; the numbers go over the line.</summary>
public enum RelayCode { Position = 1, EnemyDeath = 2, EnemyHealth = 3, ActiveSkill = 4, SquadsAlive = 6, PowerUp = 7, LifeLost = 9, SquadSwitched = 10,
    AutoSkill = 11 }

/// <summary>One notice for the partner: up to three whole numbers and a place, as its code says.</summary>
public readonly record struct RelayNotice(RelayCode Code, int First, int Second, int Third, Vector2 Place);

/// <summary>Where the squad says what the partner must know. Whoever holds the line listens here; outside co-op nothing is said.</summary>
public static class CoopRelay
{
    public static event Action<RelayNotice>? Sent;

    public static bool IsOn => ModeRules.Now.HasPartner;

    public static void Send(RelayCode code, int first = 0, int second = 0, int third = 0, Vector2 place = default)
    {
        if (IsOn) Sent?.Invoke(new RelayNotice(code, first, second, third, place));
    }
}
