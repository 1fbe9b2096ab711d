namespace Quorvel.Game.Social;

/// <summary>All about one clan, and its members on a second page: the body of both screens that show a clan.</summary>
public sealed class ClanSheet : Behaviour
{
    private const float Height = 912, HeightWithJoin = 990, ScrollTop = 428, ScrollTopWithJoin = 540;
    private const float SecondsOfWelcome = 4;

    public Label lInfo = null!, lMasterName = null!, lMasterScore = null!;
    public TeamDetailInfoUI info = null!;
    public SceneObject bJoin = null!, bJoinDeactive = null!, infoGo = null!, memeberGo = null!, loading = null!;
    public Widget scroll = null!, sBg = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Picture sMasterCountry = null!;
    public RankVipInfo rankvipMaster = null!;

    private long _asked;

    /// <summary>None until the server has told all about it.</summary>
    public ClanInfo? ci { get; private set; }

    /// <summary>The master, the vice masters from the newest on, the others.</summary>
    public List<Player> players { get; private set; } = [];

    /// <summary>Another clan is to be shown; a row's short record stands in for it meanwhile.</summary>
    public void Await(ClanInfo? preview)
    {
        ci = null;
        _asked = 0;
        players = [];
        loading.Active = true;
        ShowPage(isMembers: false);
        (infoGo.Active, scroll.Object.Active) = (preview != null, false);
        OfferJoining(null);
        if (preview != null) info.Setup(preview);
    }

    public void Ask(long clan) => new CSClanInfo(_asked = clan).Send(false);

    public void OnClanInfo(Message<ClanInfo?> message)
    {
        if (message.Data is not { } clan || clan.id != _asked) return;

        (ci, loading.Active, infoGo.Active, scroll.Object.Active) = (clan, false, !memeberGo.Active, true);
        players = [.. clan.Everybody()];
        players.Reverse(clan.master == null ? 0 : 1, clan.viceMaster?.Count ?? 0);
        info.Setup(clan);
        OfferJoining(ClanUtil.OffersJoining(clan));
        ShowMaster(clan.master ?? new Player());
    }

    public void Join()
    {
        if (ci == null || !HomeWays.IsOnline()) return;

        OfferJoining(false);
        ClanUtil.SendWithLevel(new CSClanJoinRequest(ci.id));
    }

    public void OnRequestJoinClan(Message<long> message)
    {
        if (ci == null || !ci.id.Equals(message.Data)) return;

        var isAsked = message.Recipient is SCMessage.SUCCESS or SCClanJoinRequest.JOIN_REQUEST_EXISTED;
        if (isAsked) ClanUtil.NoteRequest(ci.id);
        OfferJoining(!isAsked);
        ClanRefusals.TellOutcome(message.Sender as SCMessage,
            ci.type == ClanInfo.Closed ? ScriptLocalization.msg_you_had_requested : ScriptLocalization.msg_you_had_in_clan, SecondsOfWelcome);
    }

    public void ShowClanMember()
    {
        ShowPage(isMembers: true);
        Messages.Send(ClanNews.LoadedClanInfo, players, Object);
    }

    public void OnClickMaster() => ClanUtil.ShowProfile(ci?.master, showClanButton: false);

    /// <summary>False on the first page, where back leaves the screen.</summary>
    public bool TurnBack()
    {
        if (!memeberGo.Active) return false;
        ShowPage(isMembers: false);
        return true;
    }

    protected override void OnEnable()
    {
        Listen(ClanNews.ClanInfo, OnClanInfo);
        Listen(ClanNews.RequestedJoinClan, OnRequestJoinClan);
        // Whoever was let in sees themselves among the members. A request to join, or its answer, is lost with the line.
        foreach (var news in (string[])[nameof(EventName.Clan.LoadMyClan), MessageID.ON_VALIDATE_TOKEN_SUCCESSED]) Listen(news, _ => AskAgain());
    }

    private void AskAgain()
    {
        if (_asked != 0) Ask(_asked);
    }

    private void ShowPage(bool isMembers) =>
        (infoGo.Active, memeberGo.Active, lInfo.Text) = (!isMembers, isMembers, isMembers ? ScriptLocalization.clan_member : ScriptLocalization.team_info);

    /// <summary>False shows that it was asked; none leaves no room for the button.</summary>
    private void OfferJoining(bool? isOffered)
    {
        (bJoin.Active, bJoinDeactive.Active) = (isOffered == true, isOffered == false);
        (sBg.Size, scroll.Top) = isOffered == null ? (sBg.Size with { Y = Height }, ScrollTop) : (sBg.Size with { Y = HeightWithJoin }, ScrollTopWithJoin);
    }

    private void ShowMaster(Player master)
    {
        uiAvatar.Show(master.currentAvatar, master.code);
        uiFrame.Show(master.currentFrame);
        (lMasterName.PlainText, sMasterCountry.Sprite) = (ClanUtil.NameOf(master.name, master.code), InfiniteItemGeneralInfo.FlagOf(master.country));
        lMasterScore.Text = GameContext.FormatNumber(master.playerClan?.score ?? 0);
        rankvipMaster.SetInfo(master);
    }
}
