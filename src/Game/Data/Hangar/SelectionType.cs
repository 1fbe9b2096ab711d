namespace Quorvel.Game.Data;

/// <summary>What a card box lets the player choose.</summary>
public enum SelectionType
{
    aircraft = 0,
    drone = 1,
    wing = 2,
}
