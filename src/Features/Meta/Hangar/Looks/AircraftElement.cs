/*
 * Draws a ship's portrait in one call, ChangeSpriteStar, which takes its frames and tier from the
 * ships' shelf.
 */
namespace Quorvel.Game.Meta;

/// <summary>A ship's portrait for the pickers of tournaments and clan wars.</summary>
public sealed partial class AircraftElement : Behaviour
{
    public Widget startLayer = null!;
    public UISpriteAnimation2 sIconAnimation = null!;
    public Picture sStar = null!;
    public Label lNumStar = null!, lLevel = null!, lTime = null!;
    public SceneObject sLock = null!, sTimeLock = null!;

    public void ChangeSpriteStar(int type, Rank rank, int level, bool isUnlocked)
    {
        // A locked ship is drawn at the rank it begins with, whatever rank was passed.
        sIconAnimation.Play(HangarShelf.Ships.FramesOf(type, isUnlocked ? rank : (Rank)AircraftSheetSource.Get(type).begin_rank));
        // Tier 2 ships are drawn smaller, at 0.6 against 0.75.
        sIconAnimation.Object.LocalScale = new Vector2(HangarShelf.Ships.TierOf(type) == 2 ? 0.6f : 0.75f);
        (lLevel.Object.Active, sStar.Object.Active, sLock.Active) = (isUnlocked, isUnlocked, !isUnlocked);
        (lLevel.Number, lNumStar.Number, sStar.Sprite, sStar.Depth) = (level, rank.ToStar(), HangarValue.StarSprite, startLayer.Depth);
    }
}
