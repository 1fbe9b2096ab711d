/*
 * Runs the popups in which a player is picked and invited. Opening one clears its list and starts
 * the repeated request; Turn then drops the choice, remembers the request and sends it if no rows
 * are visible. The answer reaches two listeners: the InviteList fills its rows, while the popup
 * calls ShowCount to settle the buttons and hints. bSend checks the choice and sends what
 * InvitationFor builds. The version for two against two puts a friends tab and a clan tab on top
 * of the same Turn.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Lets the player choose one of a list and invite them. The choice is <see cref="CachePvp.Opponent"/>; the answers come as toasts.</summary>
public abstract class InvitePopup<T> : SocialPopup<T> where T : InvitePopup<T>
{
    private const int SecondsBetweenLooks = 10;

    /// <summary>The friends.</summary>
    public InviteList listWrap = null!;

    public SceneObject fxloading = null!, lNoFriends = null!;

    /// <summary>The second takes the first one's place while there is nobody to invite.</summary>
    public SceneObject btnSend = null!, btnFind = null!;

    /// <summary>What the open list was asked with.</summary>
    private CSMessage? _request;

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        AppearAtOnce();
        yield return FadeUtil.ShowFade(uiPanel, DimAlpha);
    }

    public override IEnumerator OnHidePopup()
    {
        Object.Active = false;
        yield return FadeUtil.HideFade(uiPanel);
    }

    public void bSend()
    {
        // The clan list contains the player too, so choosing oneself is refused like choosing
        // nobody. HasShip comes last because it shows a notice of its own.
        if (CachePvp.Opponent is not { } chosen || ProfileHeader.IsOwn(chosen)) DuelScreens.Refuse(ScriptLocalization.msg_choose_a_player);
        else if (chosen.isComputer) DuelScreens.Refuse(ScriptLocalization.msg_invite_computer_pilot);
        else if (NetworkUtil.IsConnectionAvailable() && DuelScreens.HasShip()) InvitationFor(chosen.code).Send(false);
    }

    public void bFindFriends()
    {
        if (HomeWays.IsOnline()) PopupFriendsRequest.OpenSearch();
    }

    protected abstract CSMessage InvitationFor(string? code);

    protected override void OnShown()
    {
        // Must happen before a subclass calls Turn, which sends nothing while rows are visible;
        // rows left from an earlier showing would hold back the first request.
        listWrap.Clear();
        Hear(SCMyFriends.News, OnLoadedListFriends);
        // Nobody is told who comes online or goes.
        Repeat(SecondsBetweenLooks, () =>
        {
            // Sends the request of the list that is open now. It is null for a player without a
            // clan, and then nothing is asked.
            if (PopupStageManager.isTop(GetType())) _request?.Send(false);
        }, clock: Clock.Real);
    }

    protected virtual void OnLoadedListFriends(SCMyFriends answer)
    {
        if (answer.status != SCMessage.SUCCESS) answer.TellRefusal();
        else ShowCount(answer.total);
    }

    /// <summary>Forgets the choice, and asks for a list that shows no rows.</summary>
    protected void Turn(InviteList list, CSMessage? request)
    {
        Log.Info("Set null oppoent");
        (CachePvp.Opponent, _request) = (null, request);
        // The rows read the opponent, which has just become null, so this puts out the old frame.
        list.ShowChoice();
        (lNoFriends.Active, btnFind.Active, btnSend.Active) = (false, false, request != null);
        // Visible rows stay and are renewed by the repeated request, within ten seconds. The
        // list's tab must already be switched on, since rows under an inactive parent do not count
        // as visible.
        fxloading.Active = request != null && !HasChild(list.table);
        if (fxloading.Active) request!.Send(false);
    }

    /// <summary>
    /// With 0 players the hint and the find button show; with 1 or more, only the send button.
    /// </summary>
    protected void ShowCount(int players)
    {
        fxloading.Active = false;
        lNoFriends.Active = btnFind.Active = players == 0;
        btnSend.Active = players > 0;
    }

    private static bool HasChild(SceneObject container) => container.Children.Any(row => row.ActiveInTree);
}

/// <summary>Challenges a friend to a duel without a bet.</summary>
public sealed partial class PopupInviteFriends : InvitePopup<PopupInviteFriends>
{
    protected override void OnShown()
    {
        base.OnShown();
        Turn(listWrap, new CSMyFriends());
    }

    protected override CSMessage InvitationFor(string? code) => new CSPvPInvite(code);
}

/// <summary>Asks a friend or a clan mate to be the partner in two against two.</summary>
public sealed class PopupInviteFriends2v2 : InvitePopup<PopupInviteFriends2v2>
{
    private const string TAB_ACTIVE = "UI5_Friends_Tab_active", TAB_DEACTIVE = "UI5_Friends_Tab_off";

    private static readonly Colour Grey = new(0.72f, 0.76f, 0.86f);

    public InviteList gClan = null!;
    public Button btnFriends = null!, btnClan = null!;
    public Label lBtnFriends = null!, lBtnClan = null!;
    public SceneObject lNoClan = null!;

    private SceneObject gFriends => listWrap.Object;

    public void bFriends()
    {
        // The sprite doubles as the tab's state: only a tab that is off reacts, so tapping the
        // open one does not drop the choice.
        if (btnFriends.Sprite != TAB_DEACTIVE) return;
        ShowTab(isClan: false);
        Turn(listWrap, new CSMyFriends());
    }

    public void bClan()
    {
        if (btnClan.Sprite != TAB_DEACTIVE) return;
        ShowTab(isClan: true);
        // Comes after ShowTab, which hides this hint. When it is shown, Turn gets null: no loading
        // sign, no send button and no repeated request.
        lNoClan.Active = CachePvp.TypeMemberClan == CachePvp.HAS_NO_CLAN || CachePvp.PlayerClan == null;
        Turn(gClan, lNoClan.Active ? null : new CSClanMember(CachePvp.PlayerClan!.id));
    }

    protected override void OnShown()
    {
        base.OnShown();
        gClan.Clear();
        Listen(ClanNews.ClanMember, OnClanMember);
        // A login brings the friends by itself.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            // While the loading sign is on, the clan's answer is still due, so it is asked for
            // again after the login.
            if (gClan.Object.Active && fxloading.Active) Turn(gClan, new CSClanMember(CachePvp.PlayerClan!.id));
        });
        // Both are set to off so that bFriends passes its own check; with the friends tab still on
        // from last time it would return at once.
        btnFriends.Sprite = btnClan.Sprite = TAB_DEACTIVE;
        bFriends();
    }

    protected override CSMessage InvitationFor(string? code) => new CSCoopPvPInvite(code, OrrinCacheGame.GetBettingAmountPvP2v2());

    protected override void OnLoadedListFriends(SCMyFriends answer)
    {
        // A friends' answer may arrive while the clan tab is open, and must not change the buttons
        // and hints there.
        if (gFriends.Active) base.OnLoadedListFriends(answer);
    }

    private void OnClanMember(Message<List<Player>?> message)
    {
        // The same guard for the other tab; an answer without data counts as 0 members.
        if (gClan.Object.Active) ShowCount(message.Data?.Count ?? 0);
    }

    private void ShowTab(bool isClan)
    {
        (gFriends.Active, gClan.Object.Active, lNoClan.Active) = (!isClan, isClan, false);
        foreach (var (tab, caption, isOn) in ((Button, Label, bool)[])[(btnFriends, lBtnFriends, !isClan), (btnClan, lBtnClan, isClan)])
            (tab.Sprite, tab.Selected, caption.Tint) = (isOn ? TAB_ACTIVE : TAB_DEACTIVE, isOn, isOn ? Colour.White : Grey);
    }
}
