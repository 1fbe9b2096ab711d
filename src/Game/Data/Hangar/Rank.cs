namespace Quorvel.Game.Data;

/// <summary>Rank of a ship, drone or wing; its stars are the rank plus one.</summary>
public enum Rank
{
    None = 0, C = 1, B = 2, A = 3, S = 4, SS = 5, SSS = 6, X = 7, X1 = 8, X2 = 9, X3 = 10, X4 = 11, X5 = 12, X6 = 13,
}
