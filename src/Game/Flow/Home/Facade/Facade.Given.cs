namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupManager
{
    private static bool IsActive(string name) => Open(name) != null;

    public void HideClanPopup()
    {
        if (IsClanPopupActive()) HomeWays.Tabs!.OnClickBtnHome();
    }

    public bool IsClanPopupActive() => HomeWays.Tabs?.NavigatorType == TabNavigatorType.Clan;
}
