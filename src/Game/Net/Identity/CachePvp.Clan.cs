namespace Quorvel.Game.Net;

/// <summary>Clan, clan war, friends and boards as the server last told them; forgotten when the game ends.</summary>
public static partial class CachePvp
{
    // What the player is in a clan.
    public const int CLAN_LOADING = -2, HAS_NO_CLAN = -1, CLAN_MEMBER = 0, CLAN_VICE_MASTER = 1, CLAN_MASTER = 2;

    public static int TypeMemberClan { get => Heard.TypeMemberClan; set => Heard.TypeMemberClan = value; }

    public static long clanId { get => Heard.clanId; set => Heard.clanId = value; }

    public static List<long> listClanIdRequest { get => Heard.listClanIdRequest; set => Heard.listClanIdRequest = value; }

    /// <summary>The member whom a leader is about to promote, demote or send away.</summary>
    public static Player? memberPlayer { get => Heard.memberPlayer; set => Heard.memberPlayer = value; }

    public static int typeActionMemberClan { get => Heard.typeActionMemberClan; set => Heard.typeActionMemberClan = value; }

    /// <summary>The runes of the clan war by their names.</summary>
    public static Dictionary<string, ClanWarRuneConfigTemp> dictionaryClanWarRuneConfigTemp
    {
        get => Heard.dictionaryClanWarRuneConfigTemp;
        set => Heard.dictionaryClanWarRuneConfigTemp = value;
    }

    /// <summary>The server has told of the own clan, or that there is none.</summary>
    public static bool HasHeardOfClan { get => Heard.HasHeardOfClan; set => Heard.HasHeardOfClan = value; }

    /// <summary>The player's damage in the running fight with the clan's boss.</summary>
    public static long damageBossClanwarAmount { get => Heard.damageBossClanwarAmount; set => Heard.damageBossClanwarAmount = value; }

    /// <summary>What the server has accepted of it.</summary>
    public static long damageBossClanwarAmountServer { get => Heard.damageBossClanwarAmountServer; set => Heard.damageBossClanwarAmountServer = value; }

    /// <summary>What the server has not been told yet.</summary>
    public static long damageClanwarCached { get => Heard.damageClanwarCached; set => Heard.damageClanwarCached = value; }

    /// <summary>What bonuses added.</summary>
    public static long bonusDamageClanWar { get => Heard.bonusDamageClanWar; set => Heard.bonusDamageClanWar = value; }

    /// <summary>What is left of the clan's pool, as far as this game knows.</summary>
    public static long bossHpRemainCached { get => Heard.bossHpRemainCached; set => Heard.bossHpRemainCached = value; }

    public static bool winCollection { get => Heard.winCollection; set => Heard.winCollection = value; }

    public static bool showedWelcomeNewClanWarPhase { get => Heard.showedWelcomeNewClanWarPhase; set => Heard.showedWelcomeNewClanWarPhase = value; }

    public static bool showedAircraftUsedClanWarPhase { get => Heard.showedAircraftUsedClanWarPhase; set => Heard.showedAircraftUsedClanWarPhase = value; }

    public static bool isUseRuneClanWar { get => Heard.isUseRuneClanWar; set => Heard.isUseRuneClanWar = value; }

    public static int numberCoin { get => Heard.numberCoin; set => Heard.numberCoin = value; }

    public static int levelChoose { get => Heard.levelChoose; set => Heard.levelChoose = value; }

    public static List<int> arrAirCraftChoose { get => Heard.arrAirCraftChoose; set => Heard.arrAirCraftChoose = value; }

    public static List<Player> listPlayerLeaderboard { get => Heard.listPlayerLeaderboard; set => Heard.listPlayerLeaderboard = value; }

    public static bool newbieLeaderboardEnable { get => Heard.newbieLeaderboardEnable; set => Heard.newbieLeaderboardEnable = value; }

    public static int userNewbie { get => Heard.userNewbie; set => Heard.userNewbie = value; }

    public static List<Player> requestFriends { get => Heard.requestFriends; set => Heard.requestFriends = value; }

    public static List<string> myFriends { get => Heard.myFriends; set => Heard.myFriends = value; }

    /// <summary>The rune that is taken into the next fight of the clan war.</summary>
    public static string runeClanWarUse => Heard.runeClanWarUse;

    public static void SetUseRune(string rune) => Heard.runeClanWarUse = rune;

    /// <summary>Newcomers have no board of their own.</summary>
    public static bool isUserNewbie() => false;
}
