using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>A screen on which leaders write a text of the clan, and members only read it.</summary>
public abstract class ClanTextPopup : SubPopupTeam
{
    public TextInput input = null!;
    public Label lCapacity = null!;

    /// <summary>Stands in the field's place for those who only read.</summary>
    public Label lReadOnly = null!;

    public SceneObject btnConfirm = null!;

    public override bool OutlastsNews => true;

    public static bool isMasterorVice() => CachePvp.clanInfo is { master: not null } clan && ClanRoles.Leads(clan.RoleOf(CachePvp.Code));

    public void OnEdit() => lCapacity.Text = $"{input.Text.Length}/{input.MostCharacters}";

    public virtual void OpenWithPermission(bool mayEdit)
    {
        input.Object.Active = mayEdit;
        lCapacity.Object.Active = mayEdit;
        btnConfirm.Active = mayEdit;
        lReadOnly.Object.Active = !mayEdit;
    }

    protected override void OnShown() => Listen(ClanNews.LoadMyClan, _ => OnLoadMyClan());

    /// <summary>Shows what the clan has now.</summary>
    protected abstract void Load(ClanInfo clan);

    protected static void TellSaved(Message answer) => ClanRefusals.TellOutcome(answer.Sender as SCMessage, ScriptLocalization.completed, seconds: 2);

    protected void ShowText(string? text, string whenEmpty)
    {
        (input.Text, lReadOnly.PlainText) = (text ?? "", string.IsNullOrWhiteSpace(text) ? whenEmpty : text);
        OnEdit();
        OpenWithPermission(isMasterorVice());
    }

    // What a leader is writing stays.
    private void OnLoadMyClan()
    {
        if (btnConfirm.Active) OpenWithPermission(isMasterorVice());
        else if (CachePvp.clanInfo is { } clan) Load(clan);
    }
}

/// <summary>Who may join and how the clan introduces itself; also the ways to requests, invitations and out of the clan.</summary>
public sealed class SaveSettingTeamPopup : ClanTextPopup
{
    private const int LowestLevel = 10;

    public Label lType = null!;
    public Button btnType = null!, btnInvite = null!;
    public ClanStepper levels = null!;
    public SceneObject btnRequest = null!, btnRequestDeactive = null!, lLabel = null!;

    public bool isClose { get; private set; }

    public int level { get; private set; }

    public List<Player>? listPlayerJoinRequest { get; private set; }

    public override void Active(Type type, TeamPopupData? payload)
    {
        if (type != GetType() || CachePvp.clanInfo is not { } clan) return;

        base.Active(type, payload);
        Load(clan);
        if (payload is not SettingTeamPopupData settings) return;
        SetType(settings.isPrivate);
        SetLevel(settings.level);
    }

    public override void OnClickBtnBack()
    {
        // The headquarters below may have put its notice over this screen.
        if (Object.GetInParent<PopupTeamGeneral>()?.pHeadQuater is HeadQuaterTeamPopup { permissionNoti.Active: true } below) below.HidePermission();
        else base.OnClickBtnBack();
    }

    public override void OpenWithPermission(bool mayEdit)
    {
        base.OpenWithPermission(mayEdit);
        levels.OfferArrows(mayEdit);
        lLabel.Active = mayEdit;
        btnRequest.Active = mayEdit;
        btnRequestDeactive.Active = !mayEdit;
        btnType.Usable = mayEdit;
        btnInvite.Usable = mayEdit;
    }

    public void OnClickType() => SetType(!isClose);

    public void OnLeftClickLevel() => SetLevel(level > LowestLevel ? level - ClanUtil.LevelStep : level);

    public void OnRightClickLevel() => SetLevel(level < BuildTeamPopup.HighestLevel ? level + ClanUtil.LevelStep : level);

    public void Save()
    {
        if (isMasterorVice() && CachePvp.clanInfo is { } clan && HomeWays.IsOnline())
            new CSClanEdit(clan.id, clan.name, clan.avatar, isClose ? ClanInfo.Closed : ClanInfo.Open, level, input.Text).Send(false);
    }

    public void Quit()
    {
        if (PopupStageManager.isWaiting) return;

        Log.Info("Quit");
        if (ClanRoles.MustHandOver(CachePvp.clanInfo)) EventManage.Instance.Execute(EventAttribute.Key.SetPermissionNoti, 0);
        else MemberAction.Ask(MemberAction.Leave, CachePvp.MyInfo);
    }

    public void Request()
    {
        if (PopupStageManager.isWaiting) return;

        ClanScreens.Open<RequestTeamPopup>(closeCurrent: true);
        Run(Wait1FrameAfterJoinRequest());
    }

    public void Invite() => ClanScreens.Open<InviteTeamPopup>();

    public void OnLoadJoinRequest(Message<List<Player>?> message)
    {
        if (message.Recipient != SCMessage.SUCCESS) return;

        listPlayerJoinRequest = message.Data ?? [];
        Run(Wait1FrameAfterJoinRequest());
    }

    protected override void OnShown()
    {
        base.OnShown();
        Listen(ClanNews.LoadJoinRequest, OnLoadJoinRequest);
        Listen(ClanNews.EditedClan, TellSaved);
    }

    protected override void Load(ClanInfo clan)
    {
        SetType(clan.type == ClanInfo.Closed);
        SetLevel(clan.requiredLevel);
        ShowText(clan.introduction, ScriptLocalization.title_team_master_need_to_write_team_introduction);
    }

    private void SetType(bool isClosed) => (isClose, lType.Text) = (isClosed, ClanUtil.TypeText(isClosed));

    private void SetLevel(int wanted) => levels.Show(level = wanted, LowestLevel, BuildTeamPopup.HighestLevel);

    private IEnumerator Wait1FrameAfterJoinRequest()
    {
        yield return null;
        Log.Info("Wait1FrameAfterJoinRequest");
        if (listPlayerJoinRequest != null) Messages.Send(ClanNews.LoadedJoinRequest, listPlayerJoinRequest, Object);
    }
}

/// <summary>The leaders' word to the members.</summary>
public sealed class TeamDescriptionPopup : ClanTextPopup
{
    private const float HeightToEdit = 916, HeightToRead = 806;

    public Widget sBg = null!;

    public override void Active(Type type, TeamPopupData? payload)
    {
        if (type != GetType() || CachePvp.clanInfo is not { } clan) return;

        base.Active(type, payload);
        Load(clan);
    }

    public override void OpenWithPermission(bool mayEdit)
    {
        base.OpenWithPermission(mayEdit);
        sBg.Size = sBg.Size with { Y = mayEdit ? HeightToEdit : HeightToRead };
    }

    public void OnEditComplete()
    {
        if (isMasterorVice() && HomeWays.IsOnline()) new CSUpdateClanDescription(CachePvp.clanId, input.Text).Send(false);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Listen(SCUpdateClanDescription.Heard, TellSaved);
    }

    protected override void Load(ClanInfo clan) => ShowText(clan.description, ScriptLocalization.title_team_master_need_to_write_team_description);
}
