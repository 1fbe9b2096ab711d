using System.Collections;

namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossStoneGuardianRocketElement
{
    /// <summary>Nothing flies: the guardian's real rockets are enemies that it calls in.</summary>
    public void StartShootRocket() { }
}

public sealed partial class BossStoneGuardianChangeAnim
{
    public void SetTimeScale(float timeScale) => skeletonAnimation.Speed = timeScale;

    public void CloseAnim() => skeletonAnimation.PlayEmpty(Track, 0.25f);
}

public partial class BossStoneGuardianAction
{
    public IEnumerator IncreaseHP() => Heal(maxHP / 100 * 10, maxHP / 100);
}
