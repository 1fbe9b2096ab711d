namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyMiniStoneChangeAnim
{
    public void SetTimeScale(float scale) => Skeleton.Speed = scale;

    public void CloseAnim() => Skeleton.PlayEmpty(Track, 0.25f);
}
