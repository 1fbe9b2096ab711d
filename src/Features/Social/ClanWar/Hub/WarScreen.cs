namespace Quorvel.Game.Social;

/// <summary>A screen around the clan war. News of the own clan leave it open: they come with every return from a fight.</summary>
public abstract class WarScreen : SubPopupTeam
{
    public override bool OutlastsNews => true;

    protected static ClanWarInfo? War => CachePvp.clanwarInfo?.info;

    protected void Hear<T>(News<T> news, Action<T> act) => Listen(news, message => act(message.Data));

    /// <summary>A screen above this one; nothing while a popup moves.</summary>
    protected static void OpenAbove<T>(TeamPopupData? data = null)
    {
        if (PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        ClanScreens.Open<T>(data, closeCurrent: true);
    }

    /// <summary>Several screens wait for a line-up; only the one on top may show it.</summary>
    protected void ShowLineUp(SCClanWarHistoryDetail detail)
    {
        IsLoading = false;
        if (PopupStageManager.isWaiting || !ReferenceEquals(PopupStack.Peek(), this)) return;
        SoundManager.PlayClickButton();
        PopupHistoryClanInfo.detail = detail;
        ClanScreens.Open<PopupHistoryClanInfo>();
    }
}
