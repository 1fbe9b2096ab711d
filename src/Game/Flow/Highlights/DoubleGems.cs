namespace Quorvel.Game.Flow;

/// <summary>Twice the gems in the shop, among the day's highlights.</summary>
[Highlight(HighlightContentType.X2Gem, "highlight_x2_gem", "gem_pile")]
public sealed class DoubleGems : IHighlight
{
    public bool IsOn => PopupHighlightContent.x2_gem_shop_cop();

    public void Open(HighlightContentModule module) => module.OnClickX2GemShop();
}
