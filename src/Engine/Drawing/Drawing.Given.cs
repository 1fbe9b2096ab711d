namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public static partial class Sprites
{
    /// <summary>Puts in what no atlas holds: a picture from a file, or a test's own.</summary>
    public static void Add(SpriteInfo sprite)
    {
        Read();
        (ByName[sprite.Name], Rows[sprite.Name]) = (sprite, "");
    }
}
