namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupResetClanShop
{
    public void SetData(int medals) => lPriceActive.Text = lPriceDeactive.Text = GameContext.FormatNumber(price = medals);
}
