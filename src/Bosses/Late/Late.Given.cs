/*
 * Adds public entry points to five late-boss classes: on four figures one looping animation each,
 * and on the fifth class a stop for both its lasers.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossWorld36ChangeAnim
{
    public void PlayAnimSkill2_3() => Play(FenceHeld, loops: true);
}

public sealed partial class BossWorld39Action
{
    public void StopLaserWhenDie()
    {
        laser1.StopLaserWhenDie();
        laser2.StopLaserWhenDie();
    }
}

public sealed partial class BossWorld44ChangeAnim
{
    public void PlayAnimIdle() => Play(Idle, loops: true);
}

public sealed partial class BossWorld43ChangeAnim
{
    /// <summary>
    /// Names no track, whereas PlayAnimCircle puts its loop on track 1.
    /// </summary>
    public void PlayAnimIdle() => Play(Idle, loops: true);
}

public sealed partial class BossWorld31ChangeAnim
{
    public void PlayAnimIdle() => Play(Idle, loops: true);
}
