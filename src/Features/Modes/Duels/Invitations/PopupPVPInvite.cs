/*
 * Presents one invitation and sends one of four answer messages for it. SetInformation, called
 * before the popup is shown, copies the kind, id, bet and match type into fields, so later offers
 * in OnlineManagerYarrokm do not alter the answer. ButtonGo marks the invitation as accepted,
 * answers and closes; closing by any way leads to Decline, which stays silent once that mark is
 * set. Withdraw lets the manager close the popup when the offer it shows has ended.
 */
namespace Quorvel.Game.Modes;

/// <summary>Shows one invitation and answers that one, whatever else comes meanwhile: Go accepts, every other way out declines.</summary>
public sealed class PopupPVPInvite : BasePopup<PopupPVPInvite>
{
    private const string AVATAR_IN = "avt_player_in", AVATAR_OUT = "avt_player_wait";

    public SceneObject g1vs1 = null!, g2vs2 = null!;
    public Label lTitle = null!, lMessage = null!, lBetting = null!, lMessage2v2 = null!, lStatus2v2 = null!;
    public Label lName = null!, lNameClan = null!, lLevel = null!, lStars = null!, lRank = null!;
    public Picture[] listSpritePlayer2v2 = [];
    public UIAvatar sAvatar = null!;
    public Picture sFlag = null!, sRank1v1 = null!, sVipIcon = null!;

    /// <summary>The offer's token, the room, or the friend's code.</summary>
    private string? tempToken;

    private InviteKind _kind;
    private int _gold, _type;
    /// <summary>
    /// Set by ButtonGo before it closes the popup; from then on neither Decline nor Withdraw acts.
    /// </summary>
    private bool backFromClickGo;

    /// <summary>Closes it if that is the invitation it shows.</summary>
    public static bool Withdraw(InviteKind kind, string? id)
    {
        // Kind and id must both match, and an invitation already accepted can no longer be
        // withdrawn.
        if (DuelScreens.Shown<PopupPVPInvite>() is not { backFromClickGo: false } popup || (popup._kind, popup.tempToken) != (kind, id)) return false;
        // By the time no popup moves, the player may have closed it or opened another above it, so
        // the top is checked again.
        DuelScreens.WhenFree(() => DuelScreens.OnTop<PopupPVPInvite>()?.OnClickBtnBack());
        return true;
    }

    public PopupPVPInvite SetInformation(string? token, Player? player, int gold, InviteKind typeInvite, int type)
    {
        _kind = typeInvite;
        _type = type;
        // A challenge is without a bet whatever amount is passed, and this zero also goes to
        // CachePvp.numberCoin and the stored betting amount.
        _gold = typeInvite == InviteKind.Challenge ? 0 : gold;
        // The popup can be shown again, and a mark left from an earlier acceptance would keep the
        // next refusal from being sent.
        backFromClickGo = false;
        (tempToken, CachePvp.numberCoin) = (typeInvite is InviteKind.Challenge or InviteKind.Partner ? player?.code : token, _gold);
        (g2vs2.Active, g1vs1.Active) = (typeInvite == InviteKind.TeamOffer, typeInvite != InviteKind.TeamOffer);
        (lTitle.Text, lMessage.Text) = typeInvite switch
        {
            InviteKind.DuelOffer => (ScriptLocalization.title_pvp_invitation, ScriptLocalization.msg_pvp_invitation.Replace("%{betting_gold}", $"{gold:N0}")),
            InviteKind.Challenge => (ScriptLocalization.title_pvp_invitation, ScriptLocalization.msg_challenge_friend),
            InviteKind.TournamentOffer => (ScriptLocalization.tournament, ScriptLocalization.msg_challenge_tournament),
            InviteKind.Partner => (ScriptLocalization.title_pvp_invitation, ScriptLocalization.invited_to_2vs2),
            _ => (ScriptLocalization.title_2vs2_invitation, ""),
        };
        // A duel's offer names its bet in the message and a team's in ShowRoom, so only a
        // partner's invitation needs this label.
        lBetting.Text = typeInvite == InviteKind.Partner ? ScriptLocalization.title_betting.Replace("%{gold}", $"{gold:N0}") : "";
        // A team offer comes with a list of members and not with one inviter. Otherwise a missing
        // player is replaced by an empty one, so that ShowInviter can read its fields.
        if (typeInvite == InviteKind.TeamOffer) ShowRoom(OnlineManagerYarrokm.Current?.players_Invite2v2.Count ?? 0);
        else ShowInviter(player ?? new Player());
        return WhenClosed(_ => Decline());
    }

    public void ButtonGo()
    {
        // Returns without closing, so the invitation can still be accepted once a ship is chosen.
        // The match type matters because a tournament has its own squad.
        if (PopupStageManager.isWaiting || !HomeWays.IsOnline() || !DuelScreens.HasShip(_type)) return;
        (backFromClickGo, CachePvp.typePVP) = (true, _type);
        // Stored before the acceptance is sent, so the amount is in place when the server reacts.
        OrrinCacheGame.SetBettingAmountPvP(_gold);
        Answer(MatchRequest.ACCEPT);
        OnClickBtnBack();
    }

    private void Decline()
    {
        // Besides an accepted invitation, a popup that goes down with its scene or without a
        // server connection sends nothing.
        if (!backFromClickGo && Object.Alive() && !LoadingSceneManager.isLoadingScene && CachePvp.isConnectServer) Answer(MatchRequest.DENIED);
    }

    private void Answer(int confirm)
    {
        // The kind decides the message and what tempToken means in it: a friend's code for the
        // first two, the room for a team, the offer's token otherwise. Duel and tournament offers
        // share the last message and differ by _type.
        CSMessage answer = _kind switch
        {
            InviteKind.Challenge => new CSPvPConfirm(confirm, tempToken),
            InviteKind.Partner => new CSCoopPvPConfirm(confirm, tempToken, _gold),
            InviteKind.TeamOffer => new CSCoopPvPNotifyConfirm(tempToken, confirm, _gold),
            _ => new CSConfirmOpponentFindingNotify(confirm, _gold, tempToken, _type),
        };
        answer.Send(false);
        OnlineManagerYarrokm.Current?.HideAllBtnInvite();
    }

    private void ShowRoom(int members)
    {
        lMessage2v2.Text = ScriptLocalization.msg_2vs2_invitation.Replace("%{number}", $"[e1ac34]{_gold}[-]");
        lStatus2v2.Text = $"{ScriptLocalization.player.Caption()}{members}/{CoopPvPRoomData.MAX_MEMBER}";
        // Seats count from 0: with 1 member the first picture shows a player and the rest show
        // waiting.
        foreach (var (seat, picture) in listSpritePlayer2v2.Index()) picture.Sprite = seat < members ? AVATAR_IN : AVATAR_OUT;
    }

    private void ShowInviter(Player player)
    {
        // Another offer may have replaced the manager's opponent while this popup waited to open,
        // so it is set to the player shown here.
        OnlineManagerYarrokm.Current?.opponent_Invite1v1OrTour = player;
        sAvatar.Show(player.currentAvatar, player.code);
        (lName.PlainText, lNameClan.PlainText) = (PlayerSigns.NameOf(player), player.playerClan?.name ?? "");
        // The decoded numbers are read in pairs of level and stars, so their count must be even.
        // For example 6, 12, 3, 4 becomes (6, 12) and (3, 4), which shows as levels 5, 2.
        var progress =
            (string.IsNullOrEmpty(player.levelValueData)
                ? PvpUtil.LevelValueDecode(player.levelValue) : PvpUtil.LevelValueDecodeData(player.levelValueData)).Chunk(2).ToArray();
        // One less than the stored number is shown, and the clamp keeps a stored 0 from appearing
        // as -1.
        lLevel.Text = $"{ScriptLocalization.level.Caption()}{string.Join(", ", progress.Select(road => Math.Clamp(road[0] - 1, 0, GameContext.TOTAL_LEVEL)))}";
        // The limit is taken from the stored level, before one is subtracted.
        lStars.Text = $"{ScriptLocalization.star.Caption()}{string.Join(", ", progress.Select(road => Math.Min(road[1], PvpUtil.MaxStar(road[0]))))}";
        // Set first, because the rank's text below depends on it. A player without a level record
        // gets the emblem and title of the lowest rank.
        sRank1v1.Object.Active = _kind != InviteKind.Partner;
        (sRank1v1.Sprite, lRank.Text) = (DuelLadder.EmblemOf(player.playerLevel?.code),
            sRank1v1.Object.Active ? DuelLadder.TitleOf(player.playerLevel?.code, player.playerLevel?.name) : "");
        PlayerSigns.ShowFlag(sFlag, player.country);
        PlayerSigns.ShowVip(sVipIcon, CachePvp.GetVipFromVipPoint(player.vip));
    }
}
