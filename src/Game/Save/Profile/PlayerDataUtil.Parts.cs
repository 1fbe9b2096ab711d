/*
 * Copies the hangar, campaign, purchases, daily counters, social flags and selections between a
 * PlayerProfileData and the game's stores. Way.Out reads the stores into the profile, and Way.In
 * writes the profile back to them. Most values go through Copy or CopyEach with a getter and a
 * setter, while Social and the squads branch on the direction themselves. The type counts and the
 * Chosen helper are also used by the TwoWay methods of the class.
 */
namespace Quorvel.Game.Save;

public static partial class PlayerDataUtil
{
    /// <summary>
    /// The count doubles as the highest ship type, which holds only while the enum runs from 1
    /// without gaps. A new ship makes the ship lists longer.
    /// </summary>
    private static readonly int Ships = Enum.GetValues<AircraftTypeEnum>().Length;

    // Type 0, none, has no entry, but the lists keep its place at their end.
    private static readonly int Drones = Enum.GetValues<WingmanTypeEnum>().Length;
    private static readonly int Wings = Enum.GetValues<WingTypeEnum>().Length;

    /// <summary>
    /// The two numbers are how many types are copied and how long the list is. They are equal for
    /// ships, but differ by one for drones and wings, whose enums also count type 0.
    /// </summary>
    private static void Hangar(PlayerProfileData p, Way way)
    {
        CopyEach(way, ref p.listAirCraft, Ships, Ships, CacheGame.GetZizurShipIsUnlocked, CacheGame.SetZizurShipIsUnlockedRuvoQB);
        CopyEach(way, ref p.listLevelPlane, Ships, Ships, CacheGame.GetZizurShipLevel, CacheGame.SetZizurShipLevelRuvoQB);
        CopyEach(way, ref p.listRankPlane, Ships, Ships, CacheGame.GetZizurShipRank, CacheGame.SetZizurShipRankRuvoQB);
        CopyEach(way, ref p.listWingman, Drones - 1, Drones, CacheGame.GetWingManIsUnlocked, CacheGame.SetWingManIsUnlockedRuvoQB);
        CopyEach(way, ref p.listLevelWingmanNew, Drones - 1, Drones, CacheGame.GetWingmanLevel, CacheGame.SetWingmanLevelRuvoQB);
        CopyEach(way, ref p.listRankWingman, Drones - 1, Drones, CacheGame.GetWingmanRank, CacheGame.SetWingmanRankRuvoQB);
        CopyEach(way, ref p.listWing, Wings - 1, Wings, CacheGame.GetWingIsUnlocked, CacheGame.SetWingIsUnlockedRuvoQB);
        CopyEach(way, ref p.listLevelWing, Wings - 1, Wings, CacheGame.GetWingLevel, CacheGame.SetWingLevelRuvoQB);
        CopyEach(way, ref p.listRankWing, Wings - 1, Wings, CacheGame.GetWingRank, CacheGame.SetWingRankRuvoQB);
    }

    private static void Campaign(PlayerProfileData p, Way way)
    {
        // CopyEach counts from 1 while Difficulties starts at 0, hence i - 1: entry 1 is Normal.
        CopyEach(way, ref p.currentLevel3Mode, 3, 3, i => CacheGame.GetMaxLevel(Difficulties[i - 1]), (i, level) => CacheGame.SetMaxLevel(Difficulties[i - 1], level));
        // Reads back the levels written just above, so it must follow them. Levels 40, 12 and 3
        // give an overall maximum of 40.
        if (way == Way.In) CacheGame.SetMaxLevel3Difficult(Difficulties.Max(CacheGame.GetMaxLevel));
        Stars(way, ref p.starsNormal, ref p.starsNormalExtra, ref p.passedLevelExtraNormal, Difficulties[0]);
        Stars(way, ref p.starsHard, ref p.starsHardExtra, ref p.passedLevelExtraHard, Difficulties[1]);
        Stars(way, ref p.starsHell, ref p.starsHellExtra, ref p.passedLevelExtraHell, Difficulties[2]);
    }

    /// <summary>
    /// Normal stars are cut or padded to the levels reached, whereas extra stars and passed extra
    /// levels go out at their stored length. The spreads make new arrays, so the profile does not
    /// share one with the cache.
    /// </summary>
    private static void Stars(Way way, ref int[]? levels, ref int[]? extras, ref int[]? passed, string difficulty)
    {
        Copy(way, ref levels, () => StarsOfReachedLevels(difficulty), stars => CacheGame.SyncStar(stars, difficulty, GameContext.LevelCampaignMode.Normal));
        Copy(way, ref extras, () => [.. CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Extra)], stars => CacheGame.SyncStar(stars, difficulty, GameContext.LevelCampaignMode.Extra));
        Copy(way, ref passed, () => [.. CacheGame.LoadPassLevelExtra(difficulty)], levels => CacheGame.SyncPassLevelExtra(levels, difficulty));
    }

    private static int[] StarsOfReachedLevels(string difficulty)
    {
        // Three entries for each level reached: level 5 gives 15. With 9 known stars the last 6
        // stay 0, with 18 the last 3 are dropped, and level 0 gives an empty array.
        var stars = new int[3 * CacheGame.GetMaxLevel(difficulty)];
        var known = CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Normal);
        // The smaller length keeps Array.Copy from running past the end of either array.
        Array.Copy(known, stars, Math.Min(known.Length, stars.Length));
        return stars;
    }

    private static void Purchases(PlayerProfileData p, Way way)
    {
        Copy(way, ref p.numberItemLife, CacheGame.GetTotalItemLife, CacheGame.SetTotalItemLife);
        Copy(way, ref p.numberItemPowerUp, CacheGame.GetTotalItemPowerUp, CacheGame.SetTotalItemPowerUp);
        Copy(way, ref p.numberItemEmp, CacheGame.GetTotalItemActiveSkill, CacheGame.SetTotalItemActiveSkill);
        Copy(way, ref p.buyInfinityPack, CacheGame.GetBuyInfinityPack, CacheGame.SetBuyInfinityPack);
        // The removeAds field carries the store's used in-app value, whatever its name suggests.
        Copy(way, ref p.removeAds, CacheGame.GetUsedInapp, CacheGame.SetUsedInapp);
    }

    private static void Day(PlayerProfileData p, Way way)
    {
        Copy(way, ref p.numCardGetToday, CacheGame.GetNumCardGetToday, CacheGame.SetNumCardGetToday);
        Copy(way, ref p.numGemGetToday, CacheGame.GetNumGemGetToday, CacheGame.SetNumGemGetToday);
        Copy(way, ref p.numEnergyGetToday, CacheGame.GetNumEnergyGetToday, CacheGame.SetNumEnergyGetToday);
        Copy(way, ref p.numberEngineGetToday, CacheGame.GetNumberEngineToDay, CacheGame.SetNumEngineToDay);
        Copy(way, ref p.countNumberCantConnect, () => CachePvp.numberCantConnect, value => CachePvp.numberCantConnect = value);
        Copy(way, ref p.dateStartCountDown, () => CachePvp.dateTimeStartCountDown, value => CachePvp.dateTimeStartCountDown = value);
    }

    private static void Social(PlayerProfileData p, Way way)
    {
        // Friend counts that have a reward. Their order fixes indexes 4 to 7 of listSocial, after
        // the four like, join and follow flags; index 8 holds the number of friends.
        int[] friends = [1, 5, 10, 20];
        if (way == Way.Out)
        {
            p.listSocial =
            [
                Flag(SocialManager.FBIsAlreadyLike()), Flag(SocialManager.FBIsAlreadyJoinGroup()), Flag(SocialManager.InstagramIsAlreadyFollow()),
                Flag(SocialManager.TwitterIsAlreadyFollow()), .. friends.Select(n => Flag(SocialManager.FBIsAlreadyClaimFriendsReward(n))), SocialManager.FBGetNumberOfFriends(),
            ];
            return;
        }
        // A missing list, or one with fewer than nine entries, is ignored as a whole, so the fixed
        // indexes below cannot run past its end.
        if (p.listSocial is not { Length: > 8 } social) return;
        // Flags are only switched on here. A 0 in the profile does not undo what the device
        // already knows.
        if (social[0] == 1) SocialManager.FBSetAlreadyLike();
        if (social[1] == 1) SocialManager.FBSetAlreadyJoinGroup();
        if (social[2] == 1) SocialManager.InstagramSetAlreadyFollow();
        if (social[3] == 1) SocialManager.TwitterSetAlreadyFollow();
        for (var i = 0; i < friends.Length; i++)
            if (social[4 + i] == 1) SocialManager.FBSetAlreadyClaimFriendsReward(friends[i]);
        SocialManager.FBSetNumberOfFriends(social[8]);
    }

    private static void Selections(PlayerProfileData p, Way way)
    {
        Copy(way, ref p.selectedShip, CacheGame.GetZizurShipUserSelected, Chosen(CacheGame.SetZizurShipUserSelected));
        Copy(way, ref p.selectedShipTournament, CacheGame.GetZizurShipTournament, Chosen(CacheGame.SetZizurShipTournament));
        Copy(way, ref p.selectedWing, CacheGame.GetWingUserSelected, Chosen(CacheGame.SetWingUserSelected));
        // No Chosen here, unlike the ship and the wing: 0 means no drone and has to be written, or
        // an emptied side would keep its old one.
        Copy(way, ref p.selectedLeftWingman, CacheGame.GetWingManLeftUserSelected, CacheGame.SetWingManLeftUserSelected);
        // One drone cannot fly on both sides.
        Copy(way, ref p.selectedRightWingman, CacheGame.GetWingManRightUserSelected, right => CacheGame.SetWingManRightUserSelected(right == p.selectedLeftWingman ? 0 : right));
        Copy(way, ref p.startSquad, CacheGame.GetStartSquad, CacheGame.SetStartQuad);
        // Going out gives exactly three squads. Coming in, a list of another size, such as the
        // empty one of a new profile, leaves the stored squads alone.
        if (way == Way.Out) p.squads = [CacheGame.GetSquadData(0), CacheGame.GetSquadData(1), CacheGame.GetSquadData(2)];
        else if (p.squads is { Count: 3 })
            for (var i = 0; i < 3; i++) CacheGame.SetSquadData(i, p.squads[i]);
        if (way == Way.Out) return;
        // Nobody learns to fly twice.
        CacheGame.SetFirtSessionGame(1);
        CacheGame.SetTutorialGame(1);
    }

    /// <summary>
    /// Wraps a setter so that 0, the value of a field that was never filled, does not overwrite a
    /// real choice: 4 reaches the setter, 0 does nothing.
    /// </summary>
    private static Action<int> Chosen(Action<int> set) => type =>
    {
        if (type != 0) set(type);
    };

    /// <summary>
    /// Gives the 1 that Social tests for when it reads the list back.
    /// </summary>
    private static int Flag(bool value) => value ? 1 : 0;
}
