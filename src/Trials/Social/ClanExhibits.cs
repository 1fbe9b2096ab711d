/*
 * Turns a screen name into a list of steps that bring up a clan screen and feed it server replies
 * built here. Show looks the name up in its tables, prepares the cached player, goes in through
 * HomeExhibits.Enter and runs the steps in order with a pause after each. The steps lean on what
 * earlier ones left behind: TellOwnClan goes ahead of those that read CachePvp.clanInfo, and Page
 * and Hub can be used only once their popups exist.
 */
namespace Quorvel.Game.Social;

/// <summary>The clan screens with a made-up clan in them; the player is its master.</summary>
public sealed partial class ClanExhibits : IExhibitFamily
{
    private const int Level = 40;
    private const float Beat = 0.25f;

    /// <summary>
    /// The length sets how many clans Clans makes, and Clan takes only indexes 0 to 7. Invited
    /// slices up to index 4, so the list can't shrink below five.
    /// </summary>
    private static readonly string[] Names = ["Night Owls", "[FF0000]Red Meridian", "The Very Long Patrol", "Comet Tail", "星の旅団", "Iron Halo", "Dust Runners",
        "Blue Shift"];

    /// <summary>
    /// Looked up at each use, so steps reach it inside a lambda or method; read while a table is
    /// being built, it could meet a null Instance.
    /// </summary>
    private static PopupTeamGeneral Page => (PopupTeamGeneral)HomeUIManager.Instance!.PopupTeam!;

    private static PopupClan Hub => PopupClan.Instance!;

    public bool Show(string name)
    {
        // The tables are tried from left to right and the first that knows the name wins. An
        // unknown name leaves before the cached player is touched.
        if ((OnPage(name) ?? InHub(name) ?? Elsewhere(name) ?? AtWar(name)) is not { } steps) return false;

        HomeExhibits.PlayUpTo(Level);
        // A code already there is kept. TellOwnClan and Requests copy it into their replies, so it
        // must be set before the steps run.
        if (CachePvp.Code.Length == 0) CachePvp.Code = "100001";
        (CachePvp.Name, CachePvp.Medal) = ("Starling", 135);
        OrrinCacheGame.SetZizurShipCards(1, 14, default, default);
        HomeExhibits.Enter(_ =>
        {
            var chain = Chain.Start();
            foreach (var step in steps) chain.Call(step).Wait(Beat, Clock.Real);
        });
        return true;
    }

    /// <summary>
    /// The two kinds of step take their data at different times. An OnData written after "new" is
    /// bound to a reply built during this lookup, so the Aid start times under PopupDonateInfo are
    /// counted from then. Lambdas and named methods such as Requests build theirs when the step
    /// runs, and so see the code set by Show and the popups opened by earlier steps.
    /// </summary>
    private static Action[]? OnPage(string name) => name switch
    {
        nameof(StartTeamPopup) => [Outside, Invited],
        "ClanInvitations" => [Outside, Invited, () => ((StartTeamPopup)Page.pStart).ShowInvitations()],
        nameof(BuildTeamPopup) => [Outside, Open<BuildTeamPopup>],
        nameof(AvatarTeamPopup) => [Outside, Open<BuildTeamPopup>, Open<AvatarTeamPopup>],
        nameof(SearchTeamPopup) => [Outside, Open<SearchTeamPopup>, new SCClanSuggestion { clans = Clans() }.OnData],
        nameof(TeamInfoTeamPopup) => [Outside, () => ClanScreens.Open<TeamInfoTeamPopup>(new TeamInfoData(Clan(3))), new SCClanInfo { info = Clan(3) }.OnData],
        nameof(PopupTeamGeneral) or nameof(LobbyTeamPopup) => [Inside],
        "ClanRanking" => [Inside, Open<SearchTeamPopup>, new SCClanListTopWorld { clans = Clans() }.OnData],
        nameof(HeadQuaterTeamPopup) =>
            [.. Headquarters, () => Page.pHeadQuater.Object.GetInChildren<InfiniteListMyClanPopulator>()!.GetItemByDataIndex(3)!.ButtonReadmore()],
        nameof(MemberSettingTeamPopup) => [.. Headquarters, () => MemberAction.Ask(MemberAction.GrantVice, CachePvp.clanInfo!.members![0])],
        nameof(SaveSettingTeamPopup) => [.. Headquarters, Open<SaveSettingTeamPopup>],
        nameof(RequestTeamPopup) =>
            [.. Headquarters, Open<SaveSettingTeamPopup>, Open<RequestTeamPopup>, new SCClanMemberRequest { players = SamplePlayers.Take(4) }.OnData],
        nameof(InviteTeamPopup) => [.. Headquarters, Open<InviteTeamPopup>, new SCPlayerInfo { player = SamplePlayers.Take(7)[6] }.OnData],
        nameof(PopupTeamMail) => [Inside, Open<PopupTeamMail>, () => ((PopupTeamMail)Page.pMail).btnAction[3].Click()],
        "ClanMailReaders" =>
            [.. OnPage(nameof(PopupTeamMail))!, () => ((PopupTeamMail)Page.pMail).btnNextPart1.Click(), () => ((PopupTeamMail)Page.pMail).ButtonCheckAll()],
        nameof(TeamDescriptionPopup) => [Inside, Open<TeamDescriptionPopup>],
        nameof(AidTeamPopup) => [Inside, Open<AidTeamPopup>, Requests],
        "ClanAidFree" => [Inside, Open<AidTeamPopup>, new SCClanJoinChat { histories = [] }.OnData, new SCDonateLog { logs = [] }.OnData],
        nameof(PopupDonateInfo) =>
            [Inside, Open<AidTeamPopup>, Requests, () => ((AidTeamPopup)Page.pAidCenter).OpenHistory(),
                new SCDonateLog { logs = [Aid(10, 5), Aid(17, 3), Aid(29, 0)] }.OnData],
        nameof(PopupSelectCardType) => [Inside, Open<AidTeamPopup>, Open<PopupSelectCardType>],
        nameof(PopupShopClan) => [Inside, Open<PopupShopClan>, Offer],
        nameof(ShopResetPopup) => [Inside, Open<PopupShopClan>, Offer, () => ((PopupShopClan)Page.pShop).ButtonReset()],
        nameof(PopupGloryChest) => [Inside, Open<PopupGloryChest>, () => Week(hasEnded: false)],
        "ClanGloryEnded" => [Inside, Open<PopupGloryChest>, () => Week(hasEnded: true)],
        _ => null,
    };

    /// <summary>
    /// Longer entries call this method again for a shorter one and append to it, so a change to
    /// PopupClan or ClanHubStart reaches those built on it. ClanHubStart sends an SCMyClan without
    /// info, which stands for a player in no clan.
    /// </summary>
    private static Action[]? InHub(string name) => name switch
    {
        nameof(PopupClan) =>
            [() => HomeWays.Show(nameof(PopupClan)), TellOwnClan, () => Week(hasEnded: false),
                new SCClanMemberRequest { players = SamplePlayers.Take(4) }.OnData],
        "ClanHubSettings" => [.. InHub(nameof(PopupClan))!, () => Hub.bSettingClan()],
        "ClanHubConfirm" => [.. InHub(nameof(PopupClan))!, () => MemberAction.Ask(MemberAction.Kick, CachePvp.clanInfo!.members![0])],
        "ClanHubWorld" => [.. InHub(nameof(PopupClan))!, () => Hub.bWorld(), new SCClanListTopWorld { clans = Clans() }.OnData],
        "ClanHubStart" => [() => HomeWays.Show(nameof(PopupClan)), new SCMyClan().OnData, new SCClanSuggestion { clans = Clans() }.OnData, Invited],
        "ClanHubForm" => [.. InHub("ClanHubStart")!, () => Hub.bStart()],
        "ClanHubCard" =>
            [.. InHub("ClanHubStart")!, () => Hub.ShowClanInfo(Clan(3), isInvitation: true),
                new SCClanMember { clanId = Clan(3).id, members = [.. Clan(3).Everybody()] }.OnData],
        _ => null,
    };

    private static Action[]? Elsewhere(string name) => name switch
    {
        nameof(TeamInfoGlobalPopup) => [() => HomeWays.Show(nameof(TeamInfoGlobalPopup), Clan(1).id), new SCClanInfo { info = Clan(1) }.OnData],
        "ClanMembers" => [.. Elsewhere(nameof(TeamInfoGlobalPopup))!, () => ((TeamInfoGlobalPopup)PopupStack.Peek()!).OnReactive()],
        nameof(PopupClanCongratulation) => [() => HomeUIManager.Instance!.GetPopup<PopupClanCongratulation>()!.ShowPopup2().Refresh(8, Names[0])],
        nameof(QuestTeamPopup) => [() => HomeWays.Show(name)],
        nameof(PopupResetClanShop) => [() => Spawn(name).Need<PopupResetClanShop>().SetData(20)],
        "ClanPieces" => [TellOwnClan, Pieces],
        _ => null,
    };

    /// <summary>
    /// The own clan is told again after the page has opened, since Inside sent it before this page
    /// was there to receive it.
    /// </summary>
    private static Action[] Headquarters => [Inside, Open<HeadQuaterTeamPopup>, TellOwnClan];

    private static void Open<T>() => ClanScreens.Open<T>();

    private static SceneObject Spawn(string template) => Templates.Spawn(template, HomeUIManager.Instance!.Object);

    private static void Outside()
    {
        HomeWays.Tabs!.ActiveClan();
        new SCMyClan().OnData();
    }

    private static void Inside()
    {
        HomeWays.Tabs!.ActiveClan();
        TellOwnClan();
    }

    private static void Invited() => new SCMyClanInvitation { clans = Clans()[2..5] }.OnData();

    /// <summary>
    /// Clan(0) gets the cached player's code on its master, which makes the player the master. The
    /// server time is fixed, so it doesn't follow the clock.
    /// </summary>
    private static void TellOwnClan()
    {
        var clan = Clan(0);
        clan.master!.code = CachePvp.Code;
        new SCMyClan { info = clan, timeServer = new DateTimeOffset(2027, 1, 2, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds() }.OnData();
    }

    private static List<ClanInfo> Clans() => [.. Enumerable.Range(0, Names.Length).Select(Clan)];

    private static ClanInfo Clan(int number)
    {
        var players = SamplePlayers.Take(9);
        // Integer division gives type 2 to player 0, type 1 to players 1 and 2, and 0 to the rest.
        // That matches the split into master, viceMaster and members below, so change them
        // together.
        foreach (var (i, player) in players.Index())
            player.playerClan = new PlayerClan
            {
                id = number + 1, name = Names[number], type = Math.Max(0, 2 - (i + 1) / 2), score = 1450 - i * 140, scoreTournament = 70 - i * 5
            };
        // Number 2 is the full clan, 60 of 60; the others run from 9 members to 37. Ids are number
        // + 1, which lets separate calls with the same number stand for the same clan.
        return new ClanInfo
        {
            id = number + 1, name = Names[number], avatar = number * 7 % ClanUtil.Avatars, rank = number + 1, type = number % 2, requiredLevel = 20, size = 60,
            totalMember = number == 2 ? 60 : 9 + number * 4, score = 12_480 / (number + 1), scoreTournament = 250, master = players[0],
            viceMaster = players[1..3], members = players[3..],
            introduction = "We fly while the others sleep. New pilots are always welcome.",
            description = "Three chests this week! Ask for cards whenever you can, and give what you can spare.",
            clanWarLevelInfo = new ClanWarLevelInfo { code = "GOLD", name = "II", trophy = 1840 },
        };
    }

    /// <summary>
    /// The donor list is as long as received: 3 takes four players and skips the first, and 0 gives
    /// an empty list. The start lies 20,000 seconds back per card number, so card 10 began 200,000
    /// seconds ago; the factor of 1000 turns seconds into milliseconds.
    /// </summary>
    private static ClanDonateData Aid(int card, int received) => new()
    {
        cardType = card, maxCanReceive = 5, received = received, remainTime = 3725, startTime = (TimeServer.totalSeconds - card * 20_000) * 1000,
        donaters = SamplePlayers.Take(received + 1).Skip(1).Select(player => player.code!).ToList(),
    };

    /// <summary>
    /// The first request carries the player's own code, the others those of sample players. The
    /// donation travels as JSON inside the chat's content: in order, cards 16, 10, 17, 10, 18, 10
    /// with 2, 3, 4, 0, 1, 2 received.
    /// </summary>
    private static void Requests() => new SCClanJoinChat
    {
        histories = [.. SamplePlayers.Take(6).Select((player, i) => new Chat
        {
            id = $"{i}", contentType = Chat.CONTENT_TYPE_DONATE, code = i == 0 ? CachePvp.Code : player.code, name = player.name,
            content = System.Text.Json.JsonSerializer.Serialize(Aid(i % 2 == 1 ? 10 : 16 + i / 2, (i + 2) % 5), Wire.Options),
        })],
    }.OnData();

    /// <summary>
    /// Ids up to 5 come in large lots, 32 for id 2 and 80 for id 5; the rest cycle from 1 to 5, so
    /// id 24 gives 4. Prices run from 30 to 205, and only id 12 is sold out.
    /// </summary>
    private static void Offer() => new SCMyShop
    {
        shop = new Shop
        {
            medal = 135, resetPrice = 20, resetRemain = 3, timeToReset = 30_000,
            shopItems =
                [.. ((int[])[2, 5, 6, 12, 18, 24, 30, 33,
                    37]).Select(id => new ShopItem { id = id, quantity = id <= 5 ? id * 16 : (id - 1) % 5 + 1, price = 20 + id * 5, soldOut = id == 12 })],
        },
    }.OnData();

    /// <summary>
    /// The reward can be claimed exactly when the week has ended. Progress alternates between 2 and
    /// 4, so the third item, 2 of 2, is the one complete; the others stand at 2 of 5 and 4 of 10.
    /// </summary>
    private static void Week(bool hasEnded) => new SCTournamentInfo
    {
        remainTime = 130_000, endTournament = hasEnded, canReward = hasEnded, clanInfo = Clan(0),
        achievement =
            new() { items =
                [.. ((int[])[5, 10, 2, 10]).Select((max, i) => new ClanAchievementItem { max = max, current = 2 + i % 2 * 2, gloryPoint = 10 + i * 5 })] },
    }.OnData();

    /// <summary>The rows, cards and buttons that no screen holds.</summary>
    private static void Pieces()
    {
        var board = Spawn("ClanPieces");
        // Starts at clan 1 because clan 0 is the player's own. With eight names, the board may
        // hold at most seven of these rows.
        foreach (var (i, row) in board.GetAll<ItemClanSuggest>().Index()) row.SetData(Clan(i + 1));
        foreach (var (i, entry) in board.GetAll<ItemContentTeamMail>().Index()) entry.SetData(i);
        var card = board.GetInChildren<HeadMemberInfoUI>()!;
        card.Setup(CachePvp.clanInfo!.viceMaster![0]);
        card.Expand();
    }
}
