namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    public static bool Is(this ItemTypeEnum type, ItemTypeEnum typeEnum) => type == typeEnum;

    public static RewardInfo Duplicate(this RewardInfo rewardInfo) =>
        new(rewardInfo.rewardString, rewardInfo.rewardAmount, rewardInfo.data);

    public static void ReActive(this SceneObject thing, bool active)
    {
        if (thing.Active != active) thing.Active = active;
    }

    /// <summary>Off and on: all that happens when it appears happens anew.</summary>
    public static void ReActive(this SceneObject thing)
    {
        thing.Active = false;
        thing.Active = true;
    }

    /// <summary>The picture's own size, then this width, its shape kept. Smaller pictures stay small unless told.</summary>
    public static void ResizeByWith(this Picture sprite, int width, bool resizeIfLessThanWith = false) =>
        sprite.Size = Fitted(sprite, size => size.X, width, resizeIfLessThanWith);

    public static void ResizeByHeight(this Picture sprite, int height, bool resizeIfLessThanHeight = false) =>
        sprite.Size = Fitted(sprite, size => size.Y, height, resizeIfLessThanHeight);

    private static Vector2 Fitted(Picture sprite, Func<Vector2, float> side, int wanted, bool grows)
    {
        var size = Sprites.Find(sprite.Sprite).Size;
        if (side(size) == 0) return Vector2.Zero;
        return side(size) >= wanted || grows ? size * (wanted / side(size)) : size;
    }
}
