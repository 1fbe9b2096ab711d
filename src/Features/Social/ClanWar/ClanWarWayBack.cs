using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>After a fight of the war the clan's page opens, and its lobby leads on to the result. Without a line the player stays at home.</summary>
public sealed class ClanWarWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.CompleteClanWar) return false;

        if (NetManager.Instance.IsOnline) Chain.Start().Play(OpenPage());
        else PopupStackReload.TerminateStack();
        return true;
    }

    /// <summary>A new day's greetings come first.</summary>
    private static IEnumerator OpenPage()
    {
        while (HomeWays.IsBusy || !PopupStageManager.isTop(typeof(PopupHome))) yield return null;
        HomeWays.Tabs?.ActiveClan();
    }
}
