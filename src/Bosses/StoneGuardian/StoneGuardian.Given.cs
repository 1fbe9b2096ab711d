namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossStoneGuardianRocketElement
{
    /// <summary>Nothing flies: the guardian's real rockets are enemies that it calls in.</summary>
    public void StartShootRocket() { }
}
