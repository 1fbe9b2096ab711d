namespace Quorvel.Game.Save;

/// <summary>Puts the player's whole profile together for the server, and takes one over.</summary>
public static partial class PlayerDataUtil
{
    private static readonly Action<Profile, TwoWay>[] Parts =
        [Hangar, Cards, Engines, Campaign, StarChests, Purchases, Day, Quests, Videos, Logins, Chests, Social, BossAssault, ExtraModes, EndlessRecords,
            EndlessQuests, Selections, Vacant];

    private static (long Changes, int Edition, long Second) _mirrored;

    /// <summary>The own profile as it was last asked for; none before that.</summary>
    public static ObscuredPlayerProfileData? playerProfileDataCache { get; private set; }

    /// <summary>Read anew after any change of the save, so no setter has to keep it in step; dates that were never stored follow the clock.</summary>
    internal static ObscuredPlayerProfileData Mirror
    {
        get
        {
            if (playerProfileDataCache != null && _mirrored == (Prefs.Changes, Prefs.Edition, TimeServer.totalSeconds)) return playerProfileDataCache;
            var mirror = new ObscuredPlayerProfileData();
            Carry(mirror, new TwoWay(isOut: true));
            _mirrored = (Prefs.Changes, Prefs.Edition, TimeServer.totalSeconds);
            return playerProfileDataCache = mirror;
        }
    }

    /// <summary>A new record each time; it stays as it is when the save changes.</summary>
    public static PlayerProfileData GetPlayerProfileData() => Mirror;

    internal static void SetPlayerProfileData(PlayerProfileData profile)
    {
        Carry(profile, new TwoWay(isOut: false));
        // Nobody learns to fly twice.
        CacheGame.SetFirtSessionGame(1);
        CacheGame.SetTutorialGame(1);
    }

    /// <summary>Lists that nothing fills. Whoever reads a profile expects each to have an entry.</summary>
    private static void Vacant(Profile p, TwoWay way)
    {
        if (!way.IsOut) return;
        p.eventMission_12_2019_end = [0];
        p.exchange_times_10_2020 = [0];
        p.listPointQuestEndless = [0];
        p.miniChestLevelReceived = [0];
        p.rankRewardsClaim_12_2019 = [0];
        (p.rotateEventClaims, p.rotateEventMissionProgress, p.chatEmoji, p.claim_Accumulated_10_2020) = ([0], [0], [0], [0]);
    }

    /// <summary>The log tells how far a restore has come with the long lists.</summary>
    private static void Sync(TwoWay way, string what, Action carry)
    {
        if (!way.IsOut) Log.Info($"[sync...][start][{what}]");
        carry();
        if (!way.IsOut) Log.Info($"[sync...][complete][{what}]");
    }

    private static void Carry(Profile profile, TwoWay way)
    {
        foreach (var part in Parts) part(profile, way);
    }
}
