namespace Quorvel.Game.Combat;

/// <summary>Shows a wing as it looks at its rank; from X on all look alike.</summary>
public sealed class WingAnimations : LivingPart
{
    public void PlayAnimations(int type, int rank)
    {
        var spriteAnim = Object.Need<FlipBook>();
        spriteAnim.Play(spriteAnim.Frames = HangarShelf.Wings.FramesOf(type, (Rank)rank).TrimEnd('_'));
    }
}
