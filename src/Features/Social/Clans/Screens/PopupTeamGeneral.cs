using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The clan's page at home. It holds every clan screen, and shows the lobby or the start screen by what the server says.</summary>
public sealed class PopupTeamGeneral : SubPopupTeamNonStack, ITabNavigator
{
    public SubPopupTeamNonStack pStart = null!, pLobby = null!;
    public SubPopupTeam pSearch = null!, pBuild = null!, pAvatar = null!, pHeadQuater = null!, pMail = null!, pAidCenter = null!, pShop = null!,
        pQuest = null!;
    public SubPopupTeam pMemberSetting = null!, pInfo = null!, pSaveSetting = null!, pInvite = null!, pRequest = null!, pSelectCard = null!,
        pShopReset = null!, pDescription = null!;

    /// <summary>The war's screens; none where the game lacks them.</summary>
    public SubPopupTeam? pWar, pInfoCenter, pHistory, pLeaderboard, pProgress, pLog, pHistoryClanInfo, pCompleteClanWar, pWardayResult;

    public SceneObject loading = null!;

    private Routine? _turn;

    public static bool isEnable { get; private set; }

    /// <summary>Off for one opening: the page goes by what is known already.</summary>
    public static bool canSendCSMyClan { get; set; } = true;

    /// <summary>The screen that a fight of the war was started from.</summary>
    public static Type backToPopup { get; set; } = PopupStageManager.Waiting;

    public ClanInfo? ci { get; private set; }

    /// <summary>The screen that was last asked for or returned to.</summary>
    public Type curPopup { get; set; } = PopupStageManager.Waiting;

    private SubPopupTeam[] Stacked => field ??= [.. ((SubPopupTeam?[])[
        pSearch, pBuild, pAvatar, pHeadQuater, pMail, pWar, pAidCenter, pShop, pQuest, pMemberSetting, pInfo, pSaveSetting, pInfoCenter, pHistory,
        pLeaderboard, pInvite, pRequest, pProgress, pLog, pHistoryClanInfo, pSelectCard, pCompleteClanWar, pShopReset, pWardayResult,
        pDescription]).OfType<SubPopupTeam>()];

    private bool HasStacked => Array.Exists(Stacked, PopupStack.Contains);

    public void Active() => OnShowPopup();

    public void DeActive() => OnHidePopup();

    [Event(EventAttribute.Key.OpenSubPopupTeam)]
    public void OpenSubPopup(Type type, TeamPopupData? payload, bool closeCurrent)
    {
        if (!Object.ActiveInTree || (type == pWar?.GetType() && !HomeWays.IsOn(HomeWays.Switches.clanWarType))) return;

        Log.Info($"Open subpopupteam {type}");
        curPopup = type;
        pStart.Active(type, payload);
        pLobby.Active(type, payload);
        foreach (var screen in Stacked) screen.Active(type, payload);
    }

    public void SearchTeam()
    {
        if (!PopupStageManager.isWaiting) OpenSubPopup(typeof(SearchTeamPopup), null, true);
    }

    protected override void OnEnable()
    {
        Log.Info("Enable team general");
        (isEnable, loading.Active) = (true, canSendCSMyClan);
        if (canSendCSMyClan) new CSMyClan().Send(false);
        canSendCSMyClan = true;
        Listen(ClanNews.LoadMyClan, OnLoadMyClan);
        Listen(ClanNews.LeaveClan, OnLeaveClan);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => OnNewLine());
        Run(ReturnFromFight());
    }

    protected override void OnDisable() => isEnable = false;

    /// <summary>A screen that stayed on the stack would hold the keys unseen.</summary>
    protected override void OnHidePopup()
    {
        CloseStacked();
        base.OnHidePopup();
    }

    private static IEnumerator ReturnFromFight()
    {
        while (PopupStageManager.isWaiting) yield return null;
        if (!PopupStackReload.CurrentStack.TryPeek(out var next) || next != typeof(LobbyTeamPopup)) yield break;
        PopupStackReload.CurrentStack.Pop();
        ClanScreens.Open<LobbyTeamPopup>(closeCurrent: true);
    }

    /// <summary>Answers that were on their way are lost with the old one, and so is the news that the player was let in or sent away.</summary>
    private void OnNewLine()
    {
        if (loading.Active || !HasStacked) new CSMyClan().Send(false);
    }

    private void OnLoadMyClan(Message<ClanInfo?> message)
    {
        Log.Info($"LoadedMyClan has Clan {ci != null}");
        Follow(message.Data);
    }

    private void OnLeaveClan(Message<int> message)
    {
        loading.Active = false;
        ClanRefusals.Tell(message);
        if (message.Data == SCMessage.SUCCESS) Follow(null);
    }

    private void Follow(ClanInfo? clan)
    {
        var isKnown = ci?.id == clan?.id;
        (ci, loading.Active) = (clan, false);
        // Sent away in the middle of a fight: its result belongs to no other clan.
        if (clan == null) PopupStackReload.TerminateStack();
        Stop(_turn);
        _turn = Run(TurnToFirstScreen(isKnown));
    }

    /// <summary>News of a clan that was known already closes no page: the player may just have opened it.</summary>
    private IEnumerator TurnToFirstScreen(bool isKnown)
    {
        // The new master's clan arrives while they are still being congratulated.
        while (PopupStageManager.isWaiting || PopupStageManager.isTop(typeof(PopupClanCongratulation))) yield return null;

        var stays = (isKnown && HasStacked) || (ci == null ? pStart.Object.Active
            : Array.Exists(Stacked, screen => screen.GetType() == curPopup && screen.OutlastsNews && PopupStack.Contains(screen))
                || (pLobby.Object.Active && !HasStacked));
        if (stays) yield break;

        CloseStacked();
        pLobby.OnClickBtnBack();
        pStart.OnClickBtnBack();
        OpenSubPopup((ci == null ? pStart : pLobby).GetType(), null, true);
    }

    private void CloseStacked()
    {
        if (HasStacked) PopupStack.ForceCloseAllPopupsAbove(typeof(PopupHome));
    }
}
