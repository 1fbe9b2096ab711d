namespace Quorvel.Game.Social;

/// <summary>Asks before a role is changed, a member is sent away, or the player leaves.</summary>
public sealed class MemberSettingTeamPopup : SubPopupTeam
{
    public MemberInfoUI member = null!;
    public Label textConfirm = null!, textConfirmMember = null!;

    public override bool OutlastsNews => true;

    public void Setup() => MemberAction.Describe(textConfirm, textConfirmMember);

    public void Confirm()
    {
        if (!Presses.MayAct()) return;

        MemberAction.Send();
        OnClickBtnBack();
    }

    protected override void OnShown()
    {
        if (CachePvp.memberPlayer is { } about) member.Setup(about);
        Setup();
    }
}
