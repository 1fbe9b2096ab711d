/*
 * Draws the portrait of a wing or a drone. The base class does the work with the shelf that its
 * subclass names; a wing also swaps the rank while it is locked and sets its own scale, while a
 * drone is drawn at the rank it is given.
 */
namespace Quorvel.Game.Meta;

/// <summary>A wing's or a drone's portrait for the pickers of the tournament.</summary>
public abstract partial class HelperElement : Behaviour
{
    private const string StarOfPortrait = SpriteNameConst.HANGAR_STAR_YELLOW;

    public Picture sIcon = null!, sStar = null!;
    public UISpriteAnimation2 sIconAnimation = null!;
    public Label lLevel = null!, lNumStar = null!;
    public SceneObject sLock = null!;
    public SceneObject? sUsed, sBg;

    /// <summary>The star lies as deep as this.</summary>
    public Widget startLayer = null!;

    protected abstract HangarShelf Shelf { get; }

    /// <summary>
    /// The star's number is the rank plus one, so rank 0 reads 1. Level and star are filled in even
    /// when locked, but hidden then.
    /// </summary>
    public virtual void ChangeSpriteStar(int type, Rank rank, int level, bool isUnlocked)
    {
        sIconAnimation.Play(Shelf.FramesOf(type, rank));
        (lLevel.Object.Active, sStar.Object.Active, sLock.Active) = (isUnlocked, isUnlocked, !isUnlocked);
        (lLevel.Number, lNumStar.Number, sStar.Sprite, sStar.Depth) = (level, (int)rank + 1, StarOfPortrait, startLayer.Depth);
    }
}

public sealed class WingElement : HelperElement
{
    private const float ScaleOfWing = 0.9f;

    protected override HangarShelf Shelf => HangarShelf.Wings;

    public override void ChangeSpriteStar(int type, Rank rank, int level, bool isUnlocked)
    {
        // A locked wing shows its beginning rank.
        base.ChangeSpriteStar(type, isUnlocked ? rank : (Rank)WingSheetSource.Get(type).begin_rank, level, isUnlocked);
        sIcon.Object.LocalScale = new Vector2(ScaleOfWing);
    }
}

public sealed class DroneElement : HelperElement
{
    protected override HangarShelf Shelf => HangarShelf.Drones;
}
