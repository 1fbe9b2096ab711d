using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

/// <summary>What the server wanted to tell while nobody could read it: shown when the player is home.</summary>
public static class ServerNotices
{
    /// <summary>The version in use is older than the one that the last notice asked for.</summary>
    public static bool IsOutdated(out SCNewNotify notice)
    {
        notice = CacheGame.GetForceupdateCantPlayOffline() ?? new SCNewNotify();
        return GameVersion.TryParse(notice.upgradeToVersion, out var asked) && GameVersion.TryParse(AppConfig.Version, out var own) && own < asked;
    }

    public static void Show(PopupNotice popup, object? data)
    {
        if (data is SCNewNotify update) ShowUpdate(popup, update);
        else if (SCNewNotify.data is var (content, url)) ShowWord(popup, content, url);
    }

    private static void ShowWord(PopupNotice popup, string content, string url)
    {
        popup.ShowPopup2().SetContent("", content);
        if (url.Length > 0) popup.SetBtnOK(() => SCNewNotify.OpenLink(url), autoClose: true).SetBtnCancel(null, autoClose: true);
    }

    // An update that cannot wait leaves no other way than its page.
    private static void ShowUpdate(PopupNotice popup, SCNewNotify update)
    {
        var canWait = update.type == SCNewNotify.forceupdate_can_offline;
        if (!canWait && update.type != SCNewNotify.forceupdate_cant_offline) return;
        popup.ShowPopup2().SetContent("", update.content ?? ScriptLocalization.msg_force_update_version)
            .SetBtnOK(() => SCNewNotify.OpenLink(update.url), autoClose: canWait).SetCanBack(canWait);
        if (canWait) popup.SetBtnCancel(null, autoClose: true);
    }
}
