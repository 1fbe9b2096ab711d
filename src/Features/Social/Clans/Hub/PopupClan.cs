/*
 * Forms the frame of the clan hub: the tabs, the own clan's header, and loading that clan. When
 * enabled on the popup stack it resets its state, listens for server news and asks for the clan;
 * OnLoadMyClan then goes on to OnNoClan or OnClan. Select marks the current tab by its sprite, and
 * IsShown reads it back. needReloadMyClan means the clan has to be fetched, loadedMyClan that it
 * arrived while another tab was in front and is still to be published.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>All of a clan in one popup with three tabs: the own clan, the world's, the war. The clan's page has taken its place at home.</summary>
public sealed partial class PopupClan : BasePopup<PopupClan>, IFindsPlayers
{
    /// <summary>
    /// These names also hold state: the tab whose button bears the selected sprite is the current
    /// one.
    /// </summary>
    public const string SELECTED_SPRITE_NAME = "PVP_local_titler_a", UNSELECTED_SPRITE_NAME = "PVP_local_titler_d";

    private const float HeaderFolded = 95, HeaderUnfolded = 348, RoomAroundHeader = 32;
    private const float SecondsToFold = 0.17f;

    private static PopupClan? _instance;

    public Button sBtnMyClan = null!, sBtnWorld = null!, sBtnWar = null!;
    public SceneObject buttonBackClan = null!, buttonBackFinish = null!, groupButtonClanObject = null!;
    public Picture clanObject = null!, avatarClan = null!;
    public Label lIndexClan = null!, lNameClan = null!, lMemberClan = null!, lScoreClan = null!;
    public Widget scrollMyClan = null!;
    public InfiniteListMyClanPopulator listMyClanPopulator = null!;

    /// <summary>What a player without a clan sees.</summary>
    public SceneObject contentMyClan = null!, first = null!, createClan = null!, bSearch = null!;

    public Label lNeedLevel = null!, lNeedLevel2 = null!, lNeedGem = null!, lNeedGem2 = null!;

    private bool needReloadMyClan = true, loadedMyClan, isOpen;

    public static PopupClan? Instance => _instance.OrNull();

    /// <summary>
    /// Null both before the clan has loaded and for a player without one.
    /// </summary>
    public ClanInfo? ci { get; private set; }

    public IEnumerator FadeIn => fadeEffect.FadeIn;

    public IEnumerator FadeOut => fadeEffect.FadeOut;

    private bool IsMyClanShown => IsShown(sBtnMyClan);

    public override IEnumerator OnShowPopup() => FadeIn;

    public override IEnumerator OnHidePopup() => FadeOut;

    public override void OnClickBtnBack() => bBackClan();

    public void bBackClan()
    {
        // If there are unsaved settings, leaving waits for the answer and GoOn calls Leave.
        if (!AsksToSave(Navigation.Back)) Leave();
    }

    public void bMyClan()
    {
        if (IsMyClanShown) return;

        Select(sBtnMyClan);
        bBackFinish();
        ShowMyClanTab();
        // A clan that came while the tab was hidden is published now. Otherwise it is fetched if
        // marked, and failing that a member's list is filled if empty or scrolled to the top.
        if (loadedMyClan) Publish();
        else if (needReloadMyClan)
        {
            // Hidden until the answer tells whether the player has a clan.
            contentMyClan.Active = false;
            new CSMyClan().Send(false);
        }
        else if (CachePvp.TypeMemberClan != CachePvp.HAS_NO_CLAN)
        {
            if (listMyClanPopulator.Count == 0) Publish();
            else listMyClanPopulator.ScrollTo(0);
        }
        // True and not loaded becomes false: the request is on its way and is not sent twice.
        // After publishing a waiting clan the mark keeps its value.
        needReloadMyClan &= loadedMyClan;
        loadedMyClan = false;
        PublishSuggestions();
        buttonGloryChest.Active = isGloryChestActive;
    }

    /// <summary>Unfolds the header into the clan's settings, or folds it again.</summary>
    public void bSettingClan()
    {
        isOpen = groupButtonClanObject.Active = !isOpen;
        // The list begins below the header: at 95 + 32 = 127 when folded, at 348 + 32 = 380 when
        // unfolded.
        var height = isOpen ? HeaderUnfolded : HeaderFolded;
        (clanObject.Size, scrollMyClan.Top) = (clanObject.Size with { Y = height }, height + RoomAroundHeader);
        // Others see the type and level but get no arrows to change them.
        typeOfClan.OfferArrows(ClanRoles.IsMaster);
        levelOfClan.OfferArrows(ClanRoles.IsMaster);
        // Settled before scrolling, so that the scroll works with the new top edge.
        uiPanel.SettleNow();
        if (listMyClanPopulator.Count > 0) listMyClanPopulator.ScrollTo(0);
    }

    public void RefreshInfoClan()
    {
        if (ci == null) return;

        (lIndexClan.Number, avatarClan.Sprite, lNameClan.PlainText) = (ci.rank, ClanUtil.GetClanAvatar(ci.avatar), ci.name);
        (lMemberClan.Text, lScoreClan.Text) = ($"{ci.totalMember}/{ci.size}", GameContext.FormatNumber(ci.score));
    }

    public void OnLoadMyClan(Message<ClanInfo?> message)
    {
        // ClanRoles gets the clan, or null, before IsLeader is read on the next line.
        ClanRoles.TakeOwn(ci = message.Data);
        (isGloryChestActive, buttonTeamMail.Active, needReloadMyClan) = (ci != null, ClanRoles.IsLeader, false);
        buttonGloryChest.Active = isGloryChestActive && !IsShown(sBtnWar);
        if (ci == null) OnNoClan();
        else OnClan(ci);
    }

    public void OnLoadedChatError(Message message) => ClanRefusals.Tell(ScriptLocalization.msg_load_chat_history_error);

    /// <summary>Its rows ask for screens of the clan's page; here its own panels stand in for them.</summary>
    [Event(EventAttribute.Key.OpenSubPopupTeam)]
    public void OpenSubPopup(Type type, TeamPopupData? payload, bool closeCurrent)
    {
        // The hub is registered from OnWake to OnDestroy, so the event can also reach it while it
        // is not in play.
        if (!InPlay) return;

        if (type == typeof(MemberSettingTeamPopup)) ShowPopupConfirm();
        else if (payload is TeamInfoData picked) ShowClanInfo(picked.ci, isInvitation: false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _instance = this;
        // Has to be done before the first OnEnable, whose ResetForm marks an emblem in this list.
        listButtonChooseAvatar = ClanUtil.LayOutAvatars(gridChooseAvatar, avatarTemplate);
        EventManage.Instance.Register(this);
    }

    protected override void OnEnable()
    {
        // When enabled without being on the stack, it neither listens nor asks the server.
        if (!PopupStack.Contains(this)) return;

        lNeedLevel.Text = lNeedLevel2.Text = "- " + ScriptLocalization.clan_pass_campaign_level.Replace("%{level}", $"{Gates.ClanFounding.Number}");
        lNeedGem.Text = lNeedGem2.Text = "- " + ScriptLocalization.count_gems.WithNumber(ClanFounding.Price);
        (lResearch.Text, lStatusTime.Text) = (ScriptLocalization.search_for.Caption(), 0.ToTime("hh:mm:ss"));
        ci = null;
        fromInvite = false;
        listClanTopWorld = [];
        // Starts as open so that the first ShowMyClanTab for a member calls bSettingClan, which
        // flips it to folded and sets the sizes.
        isOpen = true;
        needReloadMyClan = true;
        needReloadWorldClan = true;
        loadedMyClan = false;
        loadedWorldClan = false;
        Hide(panelLoading, confirmSaveChange, lNoClanTopWorld, panelInvite, contentMyClan, panelClanInfo, clanObject.Object, panelClanInvite, buttonInviteClan,
            buttonGloryChest, gShopClan, lNoClanSuggest);
        OfferRequests(false);
        ResetForm();
        ShowWarning();
        // Listening starts before the request, so its answer finds a handler.
        ListenToServer();
        new CSMyClan().Send(false);
        // The selected sprite outlasts a closing, so a hub reopened on the world tab has to fill
        // it again after the reset.
        if (IsShown(sBtnWorld)) ShowWorldTab();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        EventManage.Instance.Unregister(this);
    }

    private static bool IsShown(Button tab) => tab.Sprite == SELECTED_SPRITE_NAME;

    private static void Hide(params ReadOnlySpan<SceneObject> things)
    {
        foreach (var thing in things) thing.Active = false;
    }

    /// <summary>
    /// Ties each piece of news to its handler; a new handler hears nothing until it has a line
    /// here.
    /// </summary>
    private void ListenToServer()
    {
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), OnClanWarInfo);
        Listen(SCTournamentInfo.News, OnTournamentInfo);
        Listen(ChatNews.LoadedChatError, OnLoadedChatError);
        Listen(ClanNews.LoadMyClan, OnLoadMyClan);
        Listen(ClanNews.LoadedSuggestClan, OnLoadedSuggestClan);
        Listen(ClanNews.CreatedClan, OnCreatedClan);
        Listen(ClanNews.LeaveClan, OnLeaveClan);
        Listen(ClanNews.LoadClanInvite, OnLoadClanInvite);
        Listen(ClanNews.LoadJoinRequest, OnLoadJoinRequest);
        Listen(nameof(EventName.Clan.AcceptedClanInvitation), OnAcceptedClanInvitation);
        Listen(ClanNews.RejectedClanInvitation, OnRejectedClanInvitation);
        Listen(ClanNews.KickClan, OnKickClan);
        Listen(ClanNews.MyClanRequest, OnMyClanRequest);
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Listen(ClanNews.ClanInvitation, OnClanInvitation);
        Listen(ClanNews.GrantViceMaster, OnGrantViceMaster);
        Listen(ClanNews.GrantMaster, OnGrantMaster);
        Listen(ClanNews.RevokeViceMaster, OnRevokeViceMaster);
        Listen(ClanNews.LoadListClanTopWorld, OnLoadListClanTopWorld);
        Listen(ClanNews.LoadedSearchClan, OnLoadedSearchClan);
        Listen(ClanNews.RequestedJoinClan, OnRequestJoinClan);
        Listen(ClanNews.EditedClan, OnEditedClan);
        Listen(ClanNews.ClanMember, OnClanMember);
        Listen(ClanNews.ShowButtonRequestChat, OnShowButtonRequestChat);
        Listen(nameof(EventName.Clan.ChangeMedal), OnChangeMedal);
        Listen(nameof(EventName.Clan.CSDonate), OnCSDonate);
        Listen(SCDonate.News, OnSCDonate);
    }

    /// <summary>Chooses a tab and clears the page for it.</summary>
    private void Select(Button? chosen)
    {
        // With null no tab matches and all are unselected, which OnLeaveClan uses to get past the
        // check in bMyClan.
        foreach (var tab in (Button[])[sBtnMyClan, sBtnWorld, sBtnWar])
            (tab.Selected, tab.Sprite) = tab == chosen ? (true, SELECTED_SPRITE_NAME) : (false, UNSELECTED_SPRITE_NAME);
        HideMyClanTab();
        Hide(worldObject, panelContentWar, gShopClan);
    }

    private void HideMyClanTab()
    {
        // Closes the founding form too, so it cannot stay open over another tab.
        bBackFinish();
        Hide(clanObject.Object, scrollMyClan.Object, panelRequest, popupConfirm, contentMyClan, bgChooseAvatar, buttonInviteClan);
    }

    private void ShowMyClanTab()
    {
        // Roles are compared by size, so ranks above a plain member must have higher numbers. The
        // header also waits for ci, as it has nothing to show before.
        var isMember = CachePvp.TypeMemberClan >= CachePvp.CLAN_MEMBER;
        Hide(panelRequest, popupConfirm, bgChooseAvatar);
        (scrollMyClan.Object.Active, clanObject.Object.Active) = (isMember, isMember && ci != null);
        (contentMyClan.Active, buttonInviteClan.Active) = (CachePvp.TypeMemberClan == CachePvp.HAS_NO_CLAN, !isMember && listClanInvite.Count > 0);
        // Folds an open header; bSettingClan toggles, so calling it without this check would
        // unfold a closed one.
        if (isMember && isOpen) bSettingClan();
    }

    private void OnNoClan()
    {
        if (IsMyClanShown) ShowMyClanTab();
        (_suggestions, lNoClanSuggest.Active, bSearch.Active) = (null, false, true);
        new CSMyClanRequest().Send(false);
        new CSClanSuggestion().Send(false);
        new CSMyClanInvitation().Send(false);
    }

    private void OnClan(ClanInfo clan)
    {
        // Comes first so that AsksToSave compares with this clan's settings, not with those of an
        // earlier state.
        TakeSettings(clan);
        RefreshInfoClan();
        new CSTournamentInfo().Send(false);
        if (ClanRoles.IsLeader) new CSClanMemberRequest(clan.id).Send(false);
        // On another tab the clan is only marked as waiting, and bMyClan publishes it later.
        loadedMyClan = !IsMyClanShown;
        if (loadedMyClan) return;

        bBackFinish();
        Hide(panelClanInfo, panelClanInvite);
        ShowMyClanTab();
        Publish();
    }

    private void Publish() => Run(PublishMyClan());

    private IEnumerator PublishMyClan()
    {
        // One frame passes before the rows are sent, so the tab just shown can take its layout.
        yield return null;
        Messages.Send(ClanNews.LoadedMyClan, ci, this);
        yield return Wait.RealSeconds(SecondsToFold);
        // Checked after the wait: a header folded in the meantime would otherwise be opened again
        // by the toggle.
        if (isOpen) bSettingClan();
    }

    private void Leave()
    {
        // Calls the base on purpose: the override here leads to bBackClan and would check for
        // unsaved settings again.
        base.OnClickBtnBack();
        PopupManager.Instance.HideClanPopup();
    }
}
