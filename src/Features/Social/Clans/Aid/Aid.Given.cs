namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupDonateInfo
{
    public void OnClickClosePopup() => PopupManager.Instance.HideDonateInfoPopup();
}

public sealed partial class AidTeamPopup
{
    /// <summary>The history has as many rows as its template.</summary>
    public void SetupListHistory(int count) { }
}
