namespace Quorvel.Game.Net;

// Where it is shown: at home, in a level, or by home once it is there.
public sealed partial class SCNewNotify
{
    private bool HasLink => !string.IsNullOrEmpty(url);

    public override void OnData()
    {
        var asksForUpdate = type is forceupdate_can_offline or forceupdate_cant_offline;
        if (asksForUpdate) CacheGame.SetForceupdateCantPlayOffline(this);
        if (ScreenReload.IsStarting) Messages.Send(News, this);
        if (!ScreenReload.IsStarting && PopupRegistry.Current?.GetPopup<PopupNotice>() is { } notice) Show(notice, ScreenReload.IsHome);
        else if (!asksForUpdate) data = (content ?? "", url ?? "");
    }

    private void Show(PopupNotice notice, bool isHome)
    {
        if (isHome && HasLink && type is < normal or > forceupdate_cant_offline) return;
        notice.ShowPopup2().SetContent("", content ?? "");
        if (!HasLink) return;
        // At home only an update that can wait may be put off.
        var canWait = !isHome || type == forceupdate_can_offline;
        notice.SetBtnOK(() => OpenLink(url), autoClose: canWait).SetCanBack(canWait);
        if (canWait) notice.SetBtnCancel(null, autoClose: true);
        // It may take the place of a question, whose second button would do nothing now.
        else notice.bCancel.Active = false;
        if (!canWait && type == normal) notice.SetBtnLabel(LocalizationManager.GetTranslation("msg_send_message"), null);
    }
}
