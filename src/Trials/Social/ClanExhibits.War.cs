namespace Quorvel.Game.Social;

// The clan war in each of its phases, without a server.
public sealed partial class ClanExhibits
{
    private const long Pool = 48_000_000;

    private static Action[]? AtWar(string name) => name switch
    {
        nameof(ContentWar) or "WarCollection" => WarHub(1, 2),
        "WarSignUp" => WarHub(1, 1, war => (war.timeToNextWar, war.timeToEndWar, war.teamJoined) = (93_784, 0, false)),
        "WarSeasonReward" => WarHub(1, 1, war => (war.timeToNextWar, war.timeToEndWar, war.seasonReward) = (93_784, 0, ClanLeague.RewardOf("GOLD", "II"))),
        "WarDay" => WarHub(2, 6),
        "WarDayToCome" => [.. WarHub(2, 6), () => DayPage.ButtonRightLevelDetail()],
        "WarEndGame" => WarHub(3, 12, war => war.listRound[11] = 1),
        "WarWelcome" => WarHub(2, 4, seen: false),
        nameof(PopupSelectLevel) or "WarRunes" => [.. WarHub(2, 6), () => DayPage.ButtonFight()],
        "WarCollectionStart" => [.. WarHub(1, 2), () => DayPage.ButtonFight()],
        nameof(PopupCompleteClanWar) => [.. WarHub(2, 6), FoughtBoss, Open<PopupCompleteClanWar>],
        "WarLevelWon" => [.. WarHub(1, 2), () => (CachePvp.winCollection, ClanWarFight.CollectionFlown) = (true, 1), Open<PopupCompleteClanWar>],
        nameof(PopupClanWarResult) => [Inside, OweWeek, Open<PopupClanWarResult>],
        nameof(PopupRewardInfo) or nameof(PopupRuleClanWar) =>
            [.. WarHub(2, 6), () => ClanScreens.Open<PopupRewardInfo>(new TeamInfoCenterData(TeamInfoCenterData.rule))],
        "WarPlaces" => [.. WarHub(2, 6), () => ClanScreens.Open<PopupRewardInfo>(new TeamInfoCenterData(TeamInfoCenterData.rank))],
        "WarRanks" => [.. WarHub(2, 6), () => ClanScreens.Open<PopupRewardInfo>(new TeamInfoCenterData(TeamInfoCenterData.contributor))],
        "WarSeason" => [.. WarHub(2, 6), () => ClanScreens.Open<PopupRewardInfo>(new TeamInfoCenterData(TeamInfoCenterData.season))],
        nameof(PopupHistoryClanWar) =>
            [.. WarHub(2, 6), Open<PopupHistoryClanWar>, new SCClanWarHistory { history = [PastWeek(0), PastWeek(1), PastWeek(2)] }.OnData],
        nameof(PopupHistoryClanInfo) => [.. WarHub(2, 6), LineUp().OnData],
        nameof(PopupArmory) =>
            [.. WarHub(2, 6), Open<PopupArmory>,
                new SCClanWarGetRunes { runes = [.. WarRune.All.Select((rune, i) => new ClanWarRuneInfo { name = rune.Name, amount = 14 - i * 2 })] }.OnData],
        "WarContributors" => [.. AtWar(nameof(PopupArmory))!, () => Armory.bContributor(), Contributors().OnData],
        "WarResultNow" => [.. AtWar(nameof(PopupArmory))!, () => Armory.bWarResult(), LineUp().OnData],
        nameof(PopupLeaderboardClanWar) =>
            [.. WarHub(2, 6), Open<PopupLeaderboardClanWar>, new SCClanWarRanking { type = CSClanWarRanking.LOCAL, clans = Clans() }.OnData],
        nameof(PopupLogClanWar) => [.. WarHub(2, 6), Open<PopupLogClanWar>, Live().OnData],
        nameof(InfiniteListLocalClanWar) =>
            [.. WarHub(2, 6),
                () => OnTop("WarLocalRankings").GetInChildren<InfiniteListLocalClanWar>()!.LoadedLocalRankClanWar(Clans())],
        nameof(AircraftResetClanWar) => [.. WarHub(2, 6), () => OnTop(name).Need<AircraftResetClanWar>().TestCount()],
        _ => null,
    };

    private static DayCollection DayPage => ((ContentWar)Page.pWar!).dayCollection;

    private static PopupArmory Armory => (PopupArmory)Page.pProgress!;

    private static SceneObject OnTop(string template) => Templates.Spawn(template, Page.pWar!.Object);

    private static Action[] WarHub(int phase, int round, Action<ClanWarInfo>? change = null, bool seen = true) =>
    [
        Inside, () => (CachePvp.showedWelcomeNewClanWarPhase, CachePvp.showedAircraftUsedClanWarPhase) = (seen, seen), Open<ContentWar>,
        () =>
        {
            var war = War(phase, round);
            change?.Invoke(war);
            new SCClanWarInfo { info = war }.OnData();
        },
    ];

    private static ClanWarInfo War(int phase, int round) => new()
    {
        levelCode = "GOLD", levelName = "II", trophy = 742, seasonId = 1, weekId = 1, weekIndex = 2, phase = phase, round = round,
        listRound = [.. Enumerable.Range(1, 12).Select(one => one < round ? 1 : 0)],
        timeToEndRound = 24_127, timeToEndWar = 197_000, timeToEndSeason = 1_300_000, teamJoined = true, memberJoined = true, totalMember = 24,
        hasCurrentSeasonReward = true,
        airCraftUsedPhase1 = [2, 6, 7], airCraftUsedPhase2 = [2, 3, 8], airCraftUsedPhase3 = [6], levelCompleted = phase == 1 ? [1] : [1, 2, 3],
        collectionDayRewards = [.. WarRune.All.Take(3)
            .Select((rune, i) => new CollectionDayReward { gold = 2000 + i * 1000, medal = 20 + i * 10, rune = rune.Name, runeAmount = 1 + i / 2 })],
        listBossHps = [Pool, Pool, Pool, Pool], listBossDamage = [Pool, 18_250_000, 0, 0], bosses = [1, 9, 7, 12], clanWarTeamInfos = Teams(),
        runes = [.. WarRune.All.Select((rune, i) => new RuneInfo { name = rune.Name, amount = (i + 2) % 3 })],
        runeConfigs = [.. WarRune.All.Select((rune, i) => new ClanWarRuneConfig { name = rune.Name, value = i switch { 0 or 1 => 20, 3 => 30, _ => 1 } })],
    };

    private static List<ClanWarTeamInfo> Teams() => [.. Clans().Take(3).Select((clan, i) => new ClanWarTeamInfo
    {
        clanId = clan.id, clanName = clan.name, glory = clan.score, avatar = clan.avatar,
        bossDamages = [Pool - i * 9_000_000, 18_250_000 - i * 4_210_000, 0, 0], points = [3 - i, i == 0 ? 2 : i == 1 ? 3 : 1, 0, 0],
    })];

    private static void FoughtBoss()
    {
        CachePvp.clanWarStartKillBoss = new() { round = 6, reward = new() { gold = 2500, medal = 15 } };
        CachePvp.damageBossClanwarAmountServer = 1_845_300;
        CachePvp.bonusDamageClanWar = 307_550;
        CachePvp.winCollection = true;
        ClanWarFight.CollectionFlown = 0;
    }

    private static void OweWeek()
    {
        var clan = CachePvp.scMyClan!;
        (clan.rankBattleReward, clan.contributionReward, clan.history) = (new() { gold = 15_000, gem = 40, medal = 120, trophy = 50 },
            new() { fromRank = 4, toRank = 10, gem = 20 }, PastWeek(0));
    }

    private static ClanWarHistoryInfo PastWeek(int ago) => new()
    {
        clanId = 1, levelCode = ago == 2 ? "SILVER" : "GOLD", levelName = "II", levelTrophy = 742 - ago * 50, trophyReward = ago == 1 ? -30 : 50,
        time = 1_798_200_000_000 - ago * 604_800_000L,
        teams = [.. Clans().Take(3)
            .Select((one, i) => new ClanWarWeekHistoryItem
            {
                clanId = one.id, name = one.name, avatar = one.avatar, score = 11 - i * 3, totalMember = one.totalMember, levelTrophy = 742 - i * 60,
                trophyReward = i switch { 0 => 50, 1 => 10, _ => -30 }
            })],
    };

    private static SCClanWarHistoryDetail LineUp() => new()
    {
        clanId = 1, clanName = Names[1], glory = 12_480, avatar = 7, requiredLevel = 20, totalMember = 9,
        members = [.. SamplePlayers.Members(9).Select((member, i) =>
        {
            (member.damages, member.runeUsed) = ([.. Enumerable.Range(0, 9).Select(round => round < 6 ? (9 - i) * 912_400L + round * 10_000 : 0)],
                [.. WarRune.All.Take(i % 4).Select(rune => rune.Name)]);
            return member;
        })],
    };

    private static SCClanWarGetContributor Contributors() => new()
    {
        members = [.. SamplePlayers.Take(7).Select((player, i) => new ClanWarContributorMemberInfo
        {
            code = player.code, name = player.name, country = player.country, currentAvatar = player.currentAvatar, currentFrame = player.currentFrame,
            runeInfos = [.. WarRune.All.Skip(i % 3).Take(4 - i % 3).Select(rune => new RuneInfo { name = rune.Name, amount = 1 + i % 2 })],
        })],
    };

    private static SCClanWarGetLiveInfo Live() => new()
    {
        totalBossHp = Pool, totalBossDamage = 18_250_000, clanWarTeamInfos = Teams(),
        logs = [.. SamplePlayers.Take(14).Select((player, i) => new ClanWarDayMemberLog
        {
            code = player.code, name = player.name, clanId = 1 + i % 3, clanName = Names[i % 3], damage = 2_140_000 - i * 91_000,
            time = 1_798_200_000_000 - i * 1_245_000L, rune = i % 2 == 0 ? WarRune.All[i % 6].Name : "",
        })],
    };
}
