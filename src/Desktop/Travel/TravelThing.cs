/*
 * Lists what a traveller checks, each entry pairing a way to read it as text with an optional
 * action that brings it about. TravelStay runs Begin on a first visit, waits for the answers, and
 * compares Read with text: with its notes for Own, with AtFirst or Left for OfPlace. Left is
 * computed from the place's title, share and visit instead of being stored, so each Begin and its
 * Left must change together. Shares, amounts and titles differ between places, so that something
 * carried over from another place reads differently from what is due here.
 */
using System.Globalization;
using Exploration;
using Quorvel.Server;
using Simple;

namespace Quorvel.Desktop;

/// <summary>Something that a player has, and whose it is: his own wherever he plays, or a server's, which no other may know or change.</summary>
/// <param name="Name">As the command prints it.</param>
/// <param name="Read">What he finds of it.</param>
/// <param name="Begin">What he does, or what is done to him, on his first visit.</param>
internal sealed record TravelThing(string Name, Func<TravelPlace, string> Read, Action<TravelPlace>? Begin = null)
{
    private const string None = "none", Claimed = " (claimed)", NewOne = "a new one";

    /// <summary>What he has to find on his first visit.</summary>
    public Func<TravelPlace, string> AtFirst { get; private init; } = _ => None;

    /// <summary>What he leaves behind, and has to find whenever he comes back. The player's own only has to be as it was.</summary>
    public Func<TravelPlace, string> Left { get; private init; } = _ => None;

    /// <summary>
    /// Plenty doubles as the progress that DoMissions adds and as the threshold by which
    /// MissionsDone recognises it.
    /// </summary>
    private const int Plenty = 1_000, MinutesOfMission = 300, SecondsPerMinute = 60;

    private static readonly string[] Missions = [MissionManager.DailyTag, MissionManager.WeeklyTag];

    /// <summary>Goes wherever the player goes.</summary>
    public static IReadOnlyList<TravelThing> Own { get; } =
    [
        new("purse", _ => $"{CacheGame.GetTotalCoin():N0} gold, {CacheGame.GetTotalGem():N0} gems, {CacheGame.GetTotalEnergy():N0} energy"),
        new("campaign", _ => string.Join(", ", LogServerManager.LIST_LEVEL_DIFFICULTY.Select(CacheGame.GetMaxLevel))),
        new("hangar", _ => string.Join(", ", new[] { HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings }
            .Select(shelf => shelf.Types.Where(shelf.IsOwned).Sum(type => shelf.LevelOf(type) + shelf.CardsOf(type).Own)))),
        new("booster's clock", _ => string.Join(", ", OrrinCacheGame.GetBoosterTimer().Where(end => end > 0).Select(TimeOf)),
            _ => OrrinCacheGame.AddBoosterTimer(BoosterType.ATKup, Plenty * SecondsPerMinute)),
        new("passes", _ => string.Join(", ", PassesOwned().Append(PassOwned())), BuyPasses),
        new("calendar", _ => CountOf(Calendar?.info.dayClaim ?? 0), _ => Calendar!.SetClaimToday()),
        new("free recruit", _ => CountOf(Center.Instance.Get<WrapperRecruitPilot>()!.NumFree),
            _ => PilotDeals.Recruit(Center.Instance.Get<WrapperRecruitPilot>()!, isAdvanced: false, 1)),
    ];

    /// <summary>Stays where it is, and is there again when he comes back.</summary>
    public static IReadOnlyList<TravelThing> OfPlace { get; } =
    [
        // Where somebody else has it already, he has a number behind it.
        new("name", place => place.HasNamesake ? CachePvp.Name.Replace($" {CachePvp.Code}", "") : CachePvp.Name)
        {
            // The name is there from the start, since Enter gives it to a new save before the game
            // runs; the default None would be wrong here.
            AtFirst = _ => TravelPlace.Name, Left = _ => TravelPlace.Name,
        },
        new("mails", _ => ListOf(DataJsonMail.Stored.listQuorvelMail.Where(mail => mail.message.Contains(" from ", StringComparison.Ordinal))
            .Select(mail => mail.message + (mail.items.Count > 0 && mail.hasClaimed != 0 ? Claimed : "")).Order()), Write)
        {
            // Letter sorts before Prize, as in the sorted reading. TakeWhatIsOwed claims the prize
            // during the second visit, after this was judged, so the mark is due only from the
            // third: "Letter from home, Prize from home (claimed)".
            Left = place => $"{LetterFrom(place)}, {PrizeFrom(place)}{(place.Visit > 1 ? Claimed : "")}",
        },
        new("pass missions", _ => CountOf(MissionsDone()), DoMissions) { Left = place => CountOf(place.Share) },
        new("goods of all events", GoodsIn, CollectGoods) { Left = place => $"{place.EventsWithGoods} of {place.Title}" },
        new("event points", _ => CountOf(Center.Instance.Get<WrapperChristmas>()?.client.cookiesLeaderBoard ?? 0)) { Left = CountOfGoods },
        new("event's board", place => CountOf(place.Ask(ScoreOf))) { Left = CountOfGoods },
        new("week's medals", _ => CountOf(Center.Instance.Get<WeeklyEvent>()?.client.medal ?? 0)) { Left = CountOfGoods },
        new("exploration's clock", _ => ExplorationCenter.Known?.mission.GetValueOrDefault(1) is { status: ExplorationMission.EXPLORING } mission
            ? TimeOf(TimeServer.totalSeconds + mission.remain) : None, Explore) { Left = place => TimeOf(EndOf(place)) },
        new("friends", _ => CountOf(CachePvp.myFriends.Count) + (FriendNews.HasNewFriend ? ", and news of one" : ""), Befriend)
        {
            Left = place => place.Title == TravelPlace.FirstHost ? "1" : None,
        },
        new("friends' requests", _ => CountOf(FriendRequests.Codes.Count) + (FriendRequests.Unseen.Count > 0 ? ", not seen yet" : ""), AskForFriend)
        {
            Left = place => place.Title switch { TravelPlace.Home => None, TravelPlace.FirstHost => "1", _ => "1, not seen yet" },
        },
        new("clan's invitations", _ => ClanInvitations.HasNew ? NewOne : None, InviteToClan)
        {
            // At home computer pilots have clans too.
            AtFirst = place => place.Title == TravelPlace.Home ? NewOne : None, Left = place => place.Title == TravelPlace.SecondHost ? NewOne : None,
        },
        new("clan", _ => CachePvp.clanInfo?.name ?? None, Found) { Left = place => place.Title == TravelPlace.SecondHost ? None : ClanOf(place) },
        new("unread lines", _ => CountOf(CachePvp.chatCountPrivateValue), WriteLines)
        {
            Left = place => place.Title == TravelPlace.Home ? None : $"{place.Share}",
        },
    ];

    private static WrapperLogin7? Calendar => EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login);

    /// <summary>
    /// Sorted by type name so that the text of the passes has the same order in each process; the
    /// notes are compared as plain text.
    /// </summary>
    private static IEnumerable<SeasonEvent> Seasons => Center.Instance.All<SeasonEvent>().OrderBy(season => season.GetType().Name, StringComparer.Ordinal);

    /// <summary>
    /// Write sends this text, Left expects it and TravelStay finds the mail by it. The word " from
    /// " is also what lets the mails entry pick it out.
    /// </summary>
    public static string PrizeFrom(TravelPlace place) => $"Prize from {place.Title}";

    /// <summary>Of each season the lanes that he has bought, and how many of its rewards are claimed.</summary>
    private static IEnumerable<string> PassesOwned() =>
        Seasons.Select(season => $"{season.Record.unlockAdvance} with {season.Received.Sum(lane => lane.Sum())}");

    private static string PassOwned() =>
        HomeBattlePass.Current is { } pass ? $"{(pass.BuyPremium ? 1 : 0)} with {pass.client.itemData!.Count(tier => tier.basic[0])}" : None;

    /// <summary>
    /// Buys and claims in each season and in the home pass, so that both the purchase and the claim
    /// show in the reading. The home pass sends one update, with the last of its three changes.
    /// </summary>
    private static void BuyPasses(TravelPlace place)
    {
        foreach (var season in Seasons)
        {
            season.UnlockAdvance();
            season.ClaimBasic(0);
        }
        HomeBattlePass.Current!.SetBuyPremium(sendUpdate: false);
        HomeBattlePass.Current.AddTier(1, sendUpdate: false);
        HomeBattlePass.Current.SetClaimActive(sendUpdate: true);
    }

    private static string LetterFrom(TravelPlace place) => $"Letter from {place.Title}";

    private static string ClanOf(TravelPlace place) => $"Owls of {place.Title}";

    /// <summary>
    /// Zero becomes "none", which is also the default of AtFirst, so a count needs no expectation
    /// of its own for a first visit.
    /// </summary>
    private static string CountOf(long count) => count > 0 ? count.ToString(CultureInfo.InvariantCulture) : None;

    private static string ListOf(IEnumerable<string> entries) => string.Join(", ", entries.DefaultIfEmpty(None));

    /// <summary>To the minute: an answer takes its time.</summary>
    private static string TimeOf(long second) => DateTime.UnixEpoch.AddSeconds(second + 30).ToString("HH:mm", CultureInfo.InvariantCulture);

    /// <summary>
    /// The prize is 10 gems at home, 20 at host A and 30 at host B. The letter has no items and so
    /// never reads as claimed. Both are put straight into the server's mailbox, so the game has to
    /// ask before it can show them.
    /// </summary>
    private static void Write(TravelPlace place)
    {
        place.Do(server =>
        {
            server.Get<MailBox>().Send(TravelPlace.Player, new QuorvelMail { message = LetterFrom(place) });
            server.Get<MailBox>().Send(TravelPlace.Player,
                new QuorvelMail { message = PrizeFrom(place), items = [new(QuorvelMail.ITEM_GEM, 10 * place.Share)] });
        });
        SCMail.Ask();
    }

    /// <summary>
    /// A list that does not exist counts as zero.
    /// </summary>
    private static long MissionsDone() => Missions.Sum(tag => MissionManager.Of(tag)?.datas.Count(state => state.progress >= Plenty) ?? 0);

    /// <summary>
    /// In the inner lambda, place is the mission's index among the open ones of its list, not the
    /// TravelPlace.
    /// </summary>
    private static void DoMissions(TravelPlace place)
    {
        // Of both lists in turn: one of them may have few that only count. Some open later.
        var counting = Missions.Select(tag => MissionManager.Of(tag)!).SelectMany(manager => manager.missions
            .Where(mission => mission.type == HBP_UI_Mission_Filter.type_0 && mission.remain <= 0).Select((mission, place) => (place, manager, mission.key)));
        // The sort is stable, so equal indexes keep the order of Missions. A share of 3 takes the
        // first daily, the first weekly and the second daily mission. With fewer open missions
        // than the share, fewer are done and the count no longer matches Left.
        foreach (var (_, manager, key) in counting.OrderBy(one => one.place).Take(place.Share).ToArray()) manager.Add(key, Plenty);
    }

    /// <summary>
    /// Having no run and having no score both give 0, which then reads as "none".
    /// </summary>
    private static long ScoreOf(GameServer server) =>
        server.Get<EventCalendar>().BoardRunOf(TravelPlace.Player, (int)LeaderboardType.christmas_event) is { } run
            ? server.Get<Scores>().Of(run.Board, TravelPlace.Player) ?? 0 : 0;

    /// <summary>How many events' records on the server hold what was collected where.</summary>
    private static string GoodsIn(TravelPlace place)
    {
        var records = place.Ask(server =>
            server.Players.All("SELECT record FROM event_record WHERE player = $0", row => row.GetString(0), TravelPlace.Player));
        // Looks for each place's number in the text of the record. One that holds goods of two
        // places is counted under both, as in "4 of home, 1 of host A", and that differs from what
        // Left expects.
        return ListOf(from title in TravelCommand.Way.Distinct()
                      let count = records.Count(record => record.Contains($"{GoodsFrom(title)}", StringComparison.Ordinal))
                      where count > 0
                      select $"{count} of {title}");
    }

    private static void CollectGoods(TravelPlace place)
    {
        // Gold, gems and energy are left out because they make up the purse, which travels with
        // the player and is compared by itself.
        foreach (var item in Enum.GetValues<ItemTypeEnum>().Except([ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.Energy]))
            if (RewardKinds.Of(item) is { IsTaken: true, Draw: null })
                new BaseCollector().Claim(new RewardInfo(item, GoodsFrom(place.Title), "1"), typeof(TravelThing), Where_SourceSink.Event,
                    Why_SourceSink.Event);
        // The server's records are read next, so it must have heard of the goods first.
        place.Settle();
        // Takes the 4 out of "4 of home" and keeps it in a file that all places of this traveller
        // share. Home has to be the first stay, as the hosts' expectations read that file.
        if (place.Title == TravelPlace.Home) place.EventsWithGoods = GoodsIn(place).Split(' ')[0];
    }

    /// <summary>
    /// The expected points, score and medals are the very amount that CollectGoods claims of each
    /// item: 11111 at home, 20202 at host A.
    /// </summary>
    private static string CountOfGoods(TravelPlace place) => CountOf(GoodsFrom(place.Title));

    /// <summary>Sums of them look like none of them.</summary>
    private static int GoodsFrom(string title) => title switch { TravelPlace.Home => 11_111, TravelPlace.FirstHost => 20_202, _ => 30_303 };

    /// <summary>
    /// Ends at 13:07 at home, 13:14 at host A and 13:21 at host B, later than the last stay at
    /// 08:50, so the mission is still running on each visit. TimeOf adds half a minute before it
    /// cuts the seconds off, so a reading up to 30 seconds early still prints the same minute.
    /// </summary>
    private static long EndOf(TravelPlace place) =>
        (long)(TravelCommand.Morning.AddMinutes(MinutesOfMission + 7 * place.Share) - DateTime.UnixEpoch).TotalSeconds;

    private static void Explore(TravelPlace place)
    {
        // Writes the running mission into the server's own record instead of starting it by play,
        // which allows a chosen end. Read looks for the same number 1. The request afterwards
        // brings the state to the game.
        place.Do(server => server.Get<Explorations>().With(TravelPlace.Player, me =>
        {
            me.missions[1] = new() { id = 1, status = ExplorationMission.EXPLORING, aircraft = [1], reward = [new(ItemTypeEnum.Gem, 1)] };
            me.ends[1] = EndOf(place);
        }));
        new CSExplorationMission().Send(false);
    }

    private static void Befriend(TravelPlace place)
    {
        // At host B nobody becomes a friend, so a friend seen there must have come along from host
        // A.
        if (place.Title != TravelPlace.FirstHost) return;
        place.Bea!.Say(Events.REQUEST_FRIEND, new { type = CSRequestFriend.REQUEST, code = CachePvp.Code });
        new CSRequestFriend(CSRequestFriend.ACCEPT, place.Bea.Code).Send(false);
        place.Settle();
        new CSMyFriends().Send(false);
        place.Settle();
        // Must follow the arrival of the new list: with the news unseen, the reading would be "1,
        // and news of one" instead of the "1" that Left expects.
        FriendNews.MarkSeen();
    }

    private static void WriteLines(TravelPlace place)
    {
        // Gives 2 unread lines at host A and 3 at host B. At home there is no Bea, so nothing is
        // written and the count stays "none".
        for (var line = 0; line < place.Share; line++)
        {
            place.Bea?.Say(Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = $"line {line}" });
            // Nobody writes faster.
            place.Settle();
            place.Settle();
        }
    }

    private static void AskForFriend(TravelPlace place)
    {
        place.Cay?.Say(Events.REQUEST_FRIEND, new { type = CSRequestFriend.REQUEST, code = CachePvp.Code });
        place.Settle();
        // Marks the request as seen at one host only, so that seen and unseen each have a place
        // where they must last. The wait before it lets the request arrive, as Codes would not yet
        // hold it.
        if (place.Title == TravelPlace.FirstHost) CacheGame.SetListAddFriendSeen(FriendRequests.Codes);
    }

    private static void InviteToClan(TravelPlace place)
    {
        // The clan comes first, because the invitation is to the clan of the one who sends it.
        place.Bea?.Say(Events.CLAN_CREATE, new { name = "Kites" });
        place.Bea?.Say(Events.CLAN_INVITATION, new { member = CachePvp.Code });
        new CSMyClanInvitation().Send(false);
        place.Settle();
        // Seen at host A, left new at host B: the two readings that Left tells apart.
        if (place.Title == TravelPlace.FirstHost) ClanInvitations.MarkSeen();
    }

    private static void Found(TravelPlace place)
    {
        // At host B he stays without a clan, so one that shows up there came from elsewhere. The
        // title in the name tells the other two apart.
        if (place.Title != TravelPlace.SecondHost) ClanFounding.Ask(new CSClanCreate(ClanOf(place), 0, ClanInfo.Closed, 0));
    }
}
