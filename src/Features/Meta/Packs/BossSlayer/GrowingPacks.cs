namespace Quorvel.Game.Meta;

/// <summary>The packs that grow with the campaign, among the day's highlights.</summary>
public sealed class GrowingPacks : IHighlight
{
    public HighlightContentType Type => HighlightContentType.GrowingPack;

    public bool IsOn => PopupHighlightContent.isGrowingPack();
}

public static class GrowingPackHighlight
{
    extension(PopupHighlightContent)
    {
        public static bool isGrowingPack() => IAPPackManager.Instance.listShopUnlockWord.Count > 0 || IAPPackManager.Instance.packSupportGold.Count > 0;
    }
}
