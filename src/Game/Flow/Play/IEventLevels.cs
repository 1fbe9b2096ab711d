namespace Quorvel.Game.Events;

/// <summary>An event that has a map of levels; it stands in the context while it runs.</summary>
public interface IEventLevels
{
    TypeEvent Event { get; }

    /// <summary>The level that is chosen, from 1.</summary>
    int levelPlay { get; }

    /// <summary>How many event items its special enemies drop, at least and at most; none leaves it to the enemy.</summary>
    (int Least, int Most)? ItemsOfEnemy => null;

    /// <summary>How much stronger than planned a feeder makes the chosen level's enemies.</summary>
    float StrengthOfWaves => 1;

    static IEventLevels? Of(TypeEvent kind) => Simple.Center.Instance.All<IEventLevels>().FirstOrDefault(running => running.Event == kind);

    /// <summary>Leaves home for one of an event's levels.</summary>
    static void Fly(TypeEvent kind, string level) => LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.In(kind));

    /// <summary>The chosen level was won.</summary>
    void UnlockLevel();
}
