namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

/// <summary>An item's number and amount, as the protected save keeps them.</summary>
public sealed class KeyValueItemAntiCheat
{
    public int key;
    public int value;
}
