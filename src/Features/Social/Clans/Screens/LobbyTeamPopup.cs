using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The screen of a war week's result, which the lobby opens while there is something to claim.</summary>
public interface IWeekResultScreen
{
    bool IsClaimed { get; }
}

/// <summary>The clan's base: each building leads to one of its screens.</summary>
public sealed class LobbyTeamPopup : SubPopupTeamNonStack
{
    public Label lTeamName = null!, lDes = null!;
    public Picture sAvatar = null!;

    private Routine? _look;

    public ClanInfo? ci { get; private set; }

    private PopupTeamGeneral? Page => Object.GetInParent<PopupTeamGeneral>();

    public override void Active(Type type, TeamPopupData? payload)
    {
        base.Active(type, payload);
        if (type == _popupUIStage) LoadMyClan(CachePvp.clanInfo);
    }

    public void LoadMyClan(ClanInfo? clan)
    {
        ci = clan;
        ClanRoles.TakeOwn(clan);
        if (clan == null)
        {
            MakeWayForStart();
            return;
        }
        Log.Info($"CachePvp.TypeMemberClan : {CachePvp.TypeMemberClan}");
        (lTeamName.PlainText, sAvatar.Sprite) = (clan.name, ClanUtil.GetClanAvatar(clan.avatar));
        lDes.PlainText = string.IsNullOrWhiteSpace(clan.description) ? ScriptLocalization.title_team_master_need_to_write_team_description : clan.description;
    }

    public void OpenHeadQuater() => LeaveFor(typeof(HeadQuaterTeamPopup));

    public void OpenTeamWar()
    {
        if (Page?.pWar is not { } war) HomeWays.TellNotYet();
        else if (HomeWays.IsOn(HomeWays.Switches.clanWarType)) LeaveFor(war.GetType());
    }

    public void OpenAidCenter() => LeaveFor(typeof(AidTeamPopup));

    public void OpenTeamShop() => LeaveFor(typeof(PopupShopClan));

    public void OpenSearchTeam() => LeaveFor(typeof(SearchTeamPopup));

    public void OpenQuest() => LeaveFor(typeof(PopupGloryChest));

    public void OpenDescription() => LeaveFor(typeof(TeamDescriptionPopup));

    protected override void OnEnable()
    {
        Listen(ClanNews.LoadMyClan, message =>
        {
            LoadMyClan(message.Data);
            // A lobby that was left open meets a week's end only with the next answer.
            if (ci != null && PopupStageManager.isTop(typeof(PopupHome))) LookForWhatWaits();
        });
        LookForWhatWaits();
    }

    private void LookForWhatWaits()
    {
        Stop(_look);
        _look = Run(OpenWhatWaits());
    }

    private void LeaveFor(Type screen)
    {
        if (PopupStageManager.isWaiting) return;

        OnClickBtnBack();
        ClanScreens.Open(screen, closeCurrent: true);
    }

    private void MakeWayForStart()
    {
        OnClickBtnBack();
        ClanScreens.Open<StartTeamPopup>(closeCurrent: true);
    }

    /// <summary>The war's screen after one of its fights, else the week's result.</summary>
    private IEnumerator OpenWhatWaits()
    {
        do yield return null;
        while (PopupStageManager.isWaiting);

        // The way back from a fight may have found this lobby open already.
        if (PopupStackReload.CurrentStack.TryPeek(out var next) && next == GetType()) PopupStackReload.CurrentStack.Pop();
        if (PopupStackReload.CurrentStack.TryPeek(out next))
        {
            if (next == Page?.pWar?.GetType()) ClanScreens.Open(PopupStackReload.CurrentStack.Pop(), closeCurrent: true);
        }
        else if (Page?.pWardayResult is IWeekResultScreen { IsClaimed: false } result
            && CachePvp.scMyClan is { rankBattleReward: not null } or { contributionReward: not null })
        {
            ClanScreens.Open(result.GetType());
        }
    }
}
