/*
 * Runs the world tab with its ranking, search and suggestions, and the card of a single clan from
 * which a player joins or declines. Answers from the server are passed on as messages for the
 * lists to show. needReloadWorldClan means the ranking has to be asked for; loadedWorldClan means
 * it came while the tab was hidden and still waits to be published. The card works on m_ci_view,
 * and fromInvite decides which request bJoinClan sends.
 */
using System.Collections;

namespace Quorvel.Game.Social;

public sealed partial class PopupClan
{
    public SceneObject worldObject = null!, lNoClanTopWorld = null!, lNoClanSuggest = null!;
    public InfiniteListWorldClanPopulator scrollWorld = null!;
    public TextInput buttonSearch = null!;
    public Label lResearch = null!, lSearchValue = null!;

    /// <summary>The card of one clan.</summary>
    public SceneObject panelClanInfo = null!, buttonJoinClanInfo = null!, buttonJoinDeactiveClanInfo = null!, buttonDenyInvite = null!;

    public Picture avatarClanInfo = null!;
    public Label nameClanInfo = null!, memberClanInfo = null!, scoreValueClanInfo = null!, typeValueClanInfo = null!, levelRequiredValueClanInfo = null!;

    private List<ClanInfo> listClanTopWorld = [];
    private List<ClanInfo>? _suggestions;
    private bool needReloadWorldClan = true, loadedWorldClan, fromInvite;
    private ClanInfo? m_ci_view;

    public void bWorld()
    {
        // If the question about unsaved settings opens, the switch waits for GoOn.
        if (!IsShown(sBtnWorld) && !AsksToSave(Navigation.World)) ShowWorldTab();
    }

    public void submitSearch()
    {
        (lResearch.Tint, lSearchValue.PlainText) = (Colour.White, buttonSearch.Text);
        new CSClanSearch(buttonSearch.Text).Send(false);
    }

    public void OnLoadListClanTopWorld(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient != SCMessage.SUCCESS) return;

        (listClanTopWorld, loadedWorldClan) = (message.Data ?? [], !IsShown(sBtnWorld));
        // With the tab in front the ranking is published now; otherwise ShowWorldTab does it on
        // the next visit.
        if (!loadedWorldClan) Run(PublishRanking());
    }

    /// <summary>
    /// Only the label is set here; a null answer counts as no result, like an empty one.
    /// </summary>
    public void OnLoadedSearchClan(Message<List<ClanInfo>?> message) => lNoClanTopWorld.Active = message.Data is not { Count: > 0 };

    public void OnLoadedSuggestClan(Message<List<ClanInfo>?> message)
    {
        _suggestions = message.Data ?? [];
        PublishSuggestions();
    }

    public void ShowClanInfo(ClanInfo clan, bool isInvitation)
    {
        m_ci_view = clan;
        fromInvite = isInvitation;
        panelClanInfo.Active = true;
        buttonDenyInvite.Active = isInvitation;
        (avatarClanInfo.Sprite, nameClanInfo.PlainText, memberClanInfo.Text) = (ClanUtil.GetClanAvatar(clan.avatar), clan.name,
            $"{clan.totalMember}/{clan.size}");
        (scoreValueClanInfo.Text, typeValueClanInfo.Text) = (GameContext.FormatNumber(clan.score), ClanUtil.TypeText(clan.type == ClanInfo.Closed));
        levelRequiredValueClanInfo.Number = clan.requiredLevel;
        OfferJoining(ClanUtil.OffersJoining(clan));
        // The card shows at once with what the caller knows; the members follow in OnClanMember.
        new CSClanMember(clan.id).Send(false);
    }

    public void OnClanMember(Message<List<Player>?> message)
    {
        // Drops late answers. If clan 5 was opened and then clan 7, the members of 5 fail the
        // comparison and do not land on the card of 7.
        if (!PopupManager.Instance.IsArmoryPopupActive() && message.Sender is SCClanMember answer && answer.clanId == m_ci_view?.id)
            Messages.Send(ClanNews.LoadedClanInfo, message.Data, this);
    }

    public void bJoinClan()
    {
        if (m_ci_view is not { id: var id }) return;

        // Greyed before sending, so a second tap cannot repeat the request; OnRequestJoinClan
        // offers it again after a refusal.
        OfferJoining(false);
        ClanUtil.SendWithLevel(fromInvite ? new CSClanInvitationAccept(id) : new CSClanJoinRequest(id));
    }

    public void bDenyClan()
    {
        // The clan is captured here, so the answer concerns the one asked about even if the card
        // has changed since.
        if (m_ci_view is { } clan) InvitationNotice.AskToDecline(clan.name, () =>
        {
            bBackClanInfo();
            new CSClanInvitationReject(clan.id).Send(false);
        });
    }

    public void bBackClanInfo() => panelClanInfo.Active = false;

    public void OnRequestJoinClan(Message<long> message)
    {
        ClanRefusals.Tell(message);
        if (message.Recipient == SCMessage.SUCCESS) ClanUtil.NoteRequest(message.Data);
        else if (panelClanInfo.Active) OfferJoining(true);
    }

    public void OnMyClanRequest(Message<List<ClanInfo>?> message) => ClanInbox.TakeRequests(message);

    private void ShowWorldTab()
    {
        Select(sBtnWorld);
        worldObject.Active = true;
        // First visit: ask the server. Ranking came while hidden, or the list has no rows though
        // records are held: publish. Rows already there: just scroll to the top.
        if (needReloadWorldClan && !loadedWorldClan)
        {
            lSearchValue.Text = "";
            new CSClanTopWorld().Send(false);
        }
        else if (loadedWorldClan || (listClanTopWorld.Count > 0 && scrollWorld.Count == 0))
        {
            Run(PublishRanking());
        }
        else if (scrollWorld.Count > 0)
        {
            scrollWorld.ScrollTo(0);
        }
        // After a request this turns false, so the next visit does not ask again. After publishing
        // a waiting ranking it keeps its value, so a reload marked meanwhile still happens on the
        // next visit.
        needReloadWorldClan &= loadedWorldClan;
        loadedWorldClan = false;
    }

    private IEnumerator PublishRanking()
    {
        yield return null;
        Messages.Send(ClanNews.LoadedSearchClan, listClanTopWorld, this);
    }

    private void PublishSuggestions()
    {
        // Null means no answer yet and does not match the empty pattern, so the label appears only
        // for an answer without clans.
        lNoClanSuggest.Active = _suggestions is [];
        if (_suggestions != null) Messages.Send(ClanNews.LoadedSuggestClanForList, _suggestions, this);
    }

    /// <summary>False shows that it was asked; none shows no button.</summary>
    private void OfferJoining(bool? isOffered) => (buttonJoinClanInfo.Active, buttonJoinDeactiveClanInfo.Active) = (isOffered == true, isOffered == false);
}
