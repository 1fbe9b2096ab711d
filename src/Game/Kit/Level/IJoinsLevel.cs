namespace Quorvel.Game.Kit;

/// <summary>Whoever must be set up before a level begins: the skill panel, the drops, the squad.</summary>
public interface IJoinsLevel
{
    /// <summary>Called once, on the level's first frame, in the order of the scene tree.</summary>
    void JoinLevel(LevelManager level);
}

/// <summary>Drops that a wave hands out by the clock.</summary>
public interface ITimedDrops
{
    System.Collections.IEnumerator StartCountTime();

    void StopCountDownTime();
}
