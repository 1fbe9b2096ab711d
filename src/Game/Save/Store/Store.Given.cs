namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    public sealed partial class CacheList<TObscured, T>
    {
        public void ValidateTObscuredArray() => _stored.ValidateTArray();
    }
}
