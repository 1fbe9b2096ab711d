using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Far into the campaign, a player whose server is on another machine needs a network.</summary>
public sealed partial class PopupHome
{
    private const float SecondsToInternetNotice = 0.4f;
    private const float DimOfInternetNotice = 0.5f;

    private bool _asksForInternet;

    private static bool LacksInternet => HomeWays.BestNormalLevel > RemoteConfigManager.Config.levelRequireInternet && !Reachability.IsReachable;

    private void CheckInternet()
    {
        if (LacksInternet) HomeUIManager.Instance?.Delay(SecondsToInternetNotice, AskForInternet, Clock.Real);
    }

    private void AskForInternet()
    {
        if (!LacksInternet || HomeUIManager.Instance is not { } home || home.IsActivePopup<PopupNotice>() || home.GetPopup<PopupNotice>() is not { } notice)
            return;

        _asksForInternet = true;
        notice.SetBg(true).SetCanBack(false).SetContent("", $"{notice.oldContent}\n{ScriptLocalization.msg_requirement_internet}".TrimStart())
            .SetBtnOK(() => notice.SetCanBack(NetManager.Instance.IsOnline), autoClose: true).SetShowFade(DimOfInternetNotice)
            .WhenClosed(_ => _asksForInternet = false).ShowPopup();
    }

    // Only this notice: a line that comes back must not close a forced update.
    private IEnumerator CloseInternetNotice()
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        if (_asksForInternet && PopupStack.IsTopType(typeof(PopupNotice))) HomeUIManager.Instance?.GetPopup<PopupNotice>()?.SetCanBack(true).OnClickBtnBack();
    }
}
