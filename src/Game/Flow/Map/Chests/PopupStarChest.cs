/*
 * Fills a popup with the stars and chests of one world, and on hiding sends a message that makes
 * the map refresh its chest and notices.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The chests of one world, each with what it holds and what it asks for.</summary>
public sealed class PopupStarChest : BasePopup<PopupStarChest>
{
    /// <summary>
    /// A taken mini chest sends the same message, so listeners react to both.
    /// </summary>
    public const string Closes = MessageID.ON_CHANGE_STATUS_CHEST;

    public Label lLevel = null!, lStarNormal = null!, lStarExtra = null!;
    public Picture sStar = null!, sChest = null!;
    public ItemRewardStarChest[] itemRewardStarChests = [];

    /// <summary>
    /// The totals are only displayed; each row asks StarChests itself. Returns the popup so that
    /// ShowPopup can be chained.
    /// </summary>
    public PopupStarChest SetDataStar(int totalStarNormal, int totalStarExtra, int currentWorld)
    {
        (sChest.Sprite, sStar.Sprite) = (StarChests.PictureOf(GameContext.DIFFICULT_CAMPAIGN), StarChests.StarOf(GameContext.DIFFICULT_CAMPAIGN));
        (lLevel.Text, lStarNormal.Number, lStarExtra.Number) = ($"{ScriptLocalization.world} {currentWorld}", totalStarNormal, totalStarExtra);
        foreach (var row in itemRewardStarChests) row.SetData(currentWorld);
        return this;
    }

    public override IEnumerator OnHidePopup()
    {
        // This method is no iterator, so the message goes out at the call, before the returned
        // routine runs.
        Messages.Send(Closes);
        return base.OnHidePopup();
    }

    protected override void OnTapBeside() => OnClickBtnBack();
}
