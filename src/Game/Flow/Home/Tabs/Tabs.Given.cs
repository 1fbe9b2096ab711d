using Simple;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TabNavigator
{
    public void OnClickBtnGemCurrencyBar() => OnClickBtnShop(TabShopType.Gem);

    public void HideButtonChat() => bChat.Active = false;

    public void ShowButtonChat() => bChat.Active = Gates.Chat.IsOpen;
}
