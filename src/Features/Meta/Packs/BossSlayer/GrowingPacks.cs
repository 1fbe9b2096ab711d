/*
 * Offers the growing packs as a highlight while the unlock-word list or the gold track holds a
 * pack; the gem and energy tracks are not looked at.
 */
namespace Quorvel.Game.Meta;

/// <summary>The packs that grow with the campaign, among the day's highlights.</summary>
[Highlight(HighlightContentType.GrowingPack, "msg_growup_banner", "box_upgrade")]
public sealed class GrowingPacks : IHighlight
{
    public bool IsOn => PopupHighlightContent.isGrowingPack();

    public void Open(HighlightContentModule module) => module.OnClickGrowingUp();
}

public static class GrowingPackHighlight
{
    extension(PopupHighlightContent)
    {
        public static bool isGrowingPack() => IAPPackManager.Instance.listShopUnlockWord.Count > 0 || IAPPackManager.Instance.packSupportGold.Count > 0;
    }
}
