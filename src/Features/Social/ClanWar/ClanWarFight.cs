namespace Quorvel.Game.Social;

/// <summary>The front door to the clan war's fights. It opens their levels, knows the clan's pool, and carries the damage to the server.</summary>
public static class ClanWarFight
{
    /// <summary>Told with the answer when the server has refused to open a fight.</summary>
    public const string Refused = "ClanWarStartRefused";

    private const long PracticePool = 1_000_000;

    private static readonly string[] Bosses =
    [
        "LevelBoss4", "LevelBoss5", "LevelBoss7", "LevelBoss8", "LevelBoss9", "LevelBoss10", "LevelBoss11", "LevelBoss12", "LevelBoss13", "LevelBoss14",
        "LevelBoss15", "LevelBoss16",
    ];

    private static readonly string[] Collections = ["LevelCollectionLv60", "LevelCollectionLv120", "LevelCollectionLv180"];

    /// <summary>What the day's boss has to lose in all; a practice pool where no war is known.</summary>
    public static long PoolSize => Today(War?.listBossHps) ?? PracticePool;

    /// <summary>What it has left by the server's last full answer.</summary>
    public static long PoolLeft => Math.Max(0, PoolSize - (Today(War?.listBossDamage) ?? 0));

    /// <summary>Percent that the dimension rune adds to each hit; 0 without it.</summary>
    public static int DimensionPercent => CachePvp.isUseRuneClanWar ? CachePvp.dictionaryClanWarRuneConfigTemp.GetValueOrDefault("dimension")?.value ?? 0 : 0;

    /// <summary>
    /// The collection level of the last flight; 0 when that was a fight with a boss. The hub has chosen the next one before the result is shown.
    /// </summary>
    public static int CollectionFlown { get; set; }

    /// <summary>The id of the boss that was fought last.</summary>
    public static int BossFlown { get; private set; }

    private static ClanWarInfo? War => CachePvp.clanwarInfo?.info;

    /// <summary>The level of the boss with this id, 1 to 12.</summary>
    public static string? SceneOf(int boss) => Bosses.ElementAtOrDefault(boss - 1);

    /// <summary>Flies to the boss with this id.</summary>
    public static void Open(int boss)
    {
        (CollectionFlown, BossFlown) = (0, boss);
        Open(GameContext.ModeGamePlay.ClanWarBoss, SceneOf(boss));
    }

    /// <summary>Flies one of the three collection levels.</summary>
    public static void OpenCollection(int level)
    {
        CollectionFlown = level;
        Open(GameContext.ModeGamePlay.ClanWarCollection, Collections.ElementAtOrDefault(level - 1));
    }

    /// <summary>Begins a new count; the pool is what the server last said.</summary>
    public static void Forget()
    {
        CachePvp.damageBossClanwarAmount = 0;
        CachePvp.damageBossClanwarAmountServer = 0;
        CachePvp.damageClanwarCached = 0;
        CachePvp.bonusDamageClanWar = 0;
        (CachePvp.bossHpRemainCached, CSClanWarTakeDamage.total, CSClanWarTakeDamage.sendAtTime) = (PoolLeft, 0, 0);
        CachePvp.clanWarStartTimeKillBoss = 0;
    }

    /// <summary>From here on the fight counts, and is paid: by the next line if this one swallows the answer and the game is killed.</summary>
    public static void StartClock() => Prefs.Together(() =>
    {
        if (CachePvp.clanWarStartKillBoss != null) OpenClaims.AskLater(new CSClanWarStartTimeKillBoss(CachePvp.runeClanWarUse, endGame: true));
        new CSClanWarStartTimeKillBoss(CachePvp.runeClanWarUse).Send(false);
    });

    /// <summary>After a hit: reports all damage since the last report, once the server's interval has passed.</summary>
    public static void ReportIfDue()
    {
        if (Time.Now - CSClanWarTakeDamage.sendAtTime > (CachePvp.clanwarInfo?.sendTakeDamageDuration ?? 0)) Report();
    }

    /// <summary>Reports what is still open, and that the fight is over. A broken line tells the damage once it is back.</summary>
    public static void End()
    {
        // Left in its first second, or a dying line has swallowed the answer, and the gold with it.
        if (CachePvp.clanWarStartTimeKillBoss == 0 && CachePvp.clanWarStartKillBoss != null)
            OpenClaims.Ask(new CSClanWarStartTimeKillBoss(CachePvp.runeClanWarUse, endGame: true));
        OpenClaims.Ask(new CSClanWarTakeDamage(endGame: true));
        while (CachePvp.damageClanwarCached > 0) new CSClanWarTakeDamage(endGame: true).Send(false);
        new CSClanWarPlayerDiedWhenKillBoss().Send(false);
    }

    public static float ShareLeft(long pool, long damage) => pool <= 0 ? 0 : Math.Clamp((pool - damage) / (float)pool, 0, 1);

    /// <summary>A war day that no server knows of, for the gallery and for tests.</summary>
    public static void Practise(int boss = 1, long pool = PracticePool, long dealt = 0)
    {
        CachePvp.clanwarInfo = new SCClanWarInfo
        {
            sendTakeDamageDuration = 2,
            info = new ClanWarInfo
            {
                phase = ClanWarInfo.WarDays, round = 4, bosses = [boss, boss, boss, boss], listBossHps = [pool, pool, pool, pool],
                listBossDamage = [dealt, dealt, dealt, dealt],
                airCraftUsedPhase1 = [], airCraftUsedPhase2 = [], airCraftUsedPhase3 = [],
            },
        };
        CachePvp.clanWarStartKillBoss = null;
        Forget();
    }

    /// <summary>At once, whatever the interval. While the line is broken the damage waits for it.</summary>
    public static void Report()
    {
        if (NetManager.Instance.IsOnline) new CSClanWarTakeDamage(endGame: false).Send(false);
    }

    private static long? Today(List<long>? pools) => War is { getBossIndex: >= 0 and var boss } && pools != null && boss < pools.Count ? pools[boss] : null;

    private static void Open(GameContext.ModeGamePlay mode, string? scene)
    {
        if (scene != null) LoadingSceneManager.Instance.LoadSceneBaseLevel(scene, Flight.In(mode));
    }
}
