namespace Quorvel.Game.Net;

/// <summary>Clan, clan war, friends and boards as the server last told them; forgotten when the game ends.</summary>
public static partial class CachePvp
{
    // What the player is in a clan.
    public const int CLAN_LOADING = -2, HAS_NO_CLAN = -1, CLAN_MEMBER = 0, CLAN_VICE_MASTER = 1, CLAN_MASTER = 2;

    public static int TypeMemberClan = CLAN_LOADING;
    public static long clanId;
    public static List<long> listClanIdRequest = [];

    /// <summary>The member whom a leader is about to promote, demote or send away.</summary>
    public static Player? memberPlayer;

    public static int typeActionMemberClan;

    /// <summary>The runes of the clan war by their names.</summary>
    public static Dictionary<string, ClanWarRuneConfigTemp> dictionaryClanWarRuneConfigTemp { get; set; } = [];

    /// <summary>The server has told of the own clan, or that there is none.</summary>
    public static bool HasHeardOfClan { get; set; }

    /// <summary>The running fight with the clan's boss: the player's damage, what the server has accepted of it, what it has not been told yet, and what bonuses added.</summary>
    public static long damageBossClanwarAmount, damageBossClanwarAmountServer, damageClanwarCached, bonusDamageClanWar;

    /// <summary>What is left of the clan's pool, as far as this game knows.</summary>
    public static long bossHpRemainCached;

    public static bool winCollection, showedWelcomeNewClanWarPhase, showedAircraftUsedClanWarPhase, isUseRuneClanWar;
    public static int numberCoin = 100;
    public static int levelChoose;
    public static List<int> arrAirCraftChoose = [];

    public static List<Player> listPlayerLeaderboard = [];
    public static bool newbieLeaderboardEnable;
    public static int userNewbie = -1;
    public static List<Player> requestFriends = [];
    public static List<string> myFriends = [];

    /// <summary>The rune that is taken into the next fight of the clan war.</summary>
    public static string runeClanWarUse { get; private set; } = "";

    public static void SetUseRune(string rune) => runeClanWarUse = rune;

    /// <summary>Newcomers have no board of their own any more.</summary>
    public static bool isUserNewbie() => false;
}
