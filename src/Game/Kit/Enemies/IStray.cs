namespace Quorvel.Game.Kit;

/// <summary>An enemy by name only: it is saved, not shot, by staying with it.</summary>
public interface IStray
{
    bool isSaved { get; }

    /// <summary>None for one who is to be shot.</summary>
    static IStray? Of(BaseEnemy enemy) => enemy.Get<IStray>() ?? enemy.Object.Child("ring")?.Get<PilotRescueAction>();
}
