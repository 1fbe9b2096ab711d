namespace Exploration;

// What these classes offer besides, and the game itself never calls.

/// <summary>Asks whether exploration is open to the player.</summary>
public sealed class CSExploration : CSMessage
{
    public string code = "";

    public override string GetEvent() => Events.EXPLORATION;
}
