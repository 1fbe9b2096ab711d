namespace Quorvel.Game.Ui;

/// <summary>Asks before an invitation is turned down: "Decline" stands right beside "Accept", and the invitation is gone for good.</summary>
public static class InvitationNotice
{
    public static void AskToDecline(string? from, Action decline)
    {
        if (PopupStageManager.isWaiting) return;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
            .SetContent(null, ScriptLocalization.msg_decline_invitation.Replace("%{name}", TextLayout.Bare(from))).SetBtnOK(decline, autoClose: true)
            .SetBtnCancel(null, autoClose: true).SetBtnLabel(ScriptLocalization.clan_decline, ScriptLocalization.cancel);
    }
}
