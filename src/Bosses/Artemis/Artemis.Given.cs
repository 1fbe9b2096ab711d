namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossArtemisChangeAnim
{
    public void HandSkill7_ChangeAnim_Attack2() => Trigger("isSkill7_Attack2", animHand);
}

public sealed partial class BossArtemisArrowAnim
{
    /// <summary>An arrow has no pose between drawing and letting go.</summary>
    public void ChangeAnim_Attack2() { }

    public void ChangeAnim_Idle() => anim.Trigger("isIdle");
}

public sealed partial class BossArtemisBlindingLightArrowElement
{
    public void Deactive() => StopAll();
}

public partial class BossArtemisBotElement
{
    public void StopShootGun() => gun?.StopShotRoutine();
}
