namespace Quorvel.Game.Combat;

/// <summary>Shows a wing as it looks at its rank; from X on all look alike.</summary>
public sealed class WingAnimations : Behaviour
{
    public void PlayAnimations(int type, int rank)
    {
        var spriteAnim = Object.Need<FlipBook>();
        spriteAnim.Play(spriteAnim.Frames = $"wing{type}_e{HangarValue.GetWingRankIndex((Rank)rank) + 1}_idle");
    }
}
