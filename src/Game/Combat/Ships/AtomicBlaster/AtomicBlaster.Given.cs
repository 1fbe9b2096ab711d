namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Aircraft11AtomicBlasterBotChild
{
    public void PlayAnimDamage()
    {
        ResetTriggerAnim();
        MoveToDamage();
        Object.LocalPosition = _goal;
    }
}
