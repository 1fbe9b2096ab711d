/*
 * Turns rank names into titles and chest sprites, and replaces ships, wings and drones whose
 * number is above what this game's enums cover. RankOfTwo guards the rank texts: names outside the
 * first five give an empty text. Known picks a replacement for one slot, and AllKnown runs it over
 * several slots, passing on what it has already filled in so that a replacement does not repeat an
 * earlier slot.
 */
namespace Quorvel.Game.Net;

/// <summary>Ranks of the duels, and squads of players whose game is newer than this one.</summary>
public static partial class CachePvp
{
    /// <summary>
    /// Keys match by exact case, so "gold" is not found. The numbers also form the chest sprite's
    /// name: "GOLD" gives 2vs2Chest_3.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int> dictionaryRank = new Dictionary<string, int>
    {
        ["BRONZE"] = 1, ["SILVER"] = 2, ["GOLD"] = 3, ["PLATINUM"] = 4, ["DIAMOND"] = 5, ["MASTER"] = 6, ["CHALLENGER"] = 7, ["LEGEND"] = 8,
    };

    private const int HighestRankOfTwo = 5;

    /// <summary>
    /// The highest ship number is the count of enum members itself; for drones and wings it is one
    /// less.
    /// </summary>
    private static readonly int LastShip = Enum.GetValues<AircraftTypeEnum>().Length;
    private static readonly int LastDrone = Enum.GetValues<WingmanTypeEnum>().Length - 1;
    private static readonly int LastWing = Enum.GetValues<WingTypeEnum>().Length - 1;

    public static string GetWinrateText() => new Player { win = Win, lose = Lose }.GetWinrateText();

    /// <summary>Names the win rate where its number stands apart.</summary>
    public static string WinrateCaption => ScriptLocalization.win_rate.Replace("%{percent_number}", "");

    /// <summary>Two against two knows the first five ranks.</summary>
    public static string MedalRank2v2Title(string? rank) =>
        RankOfTwo(rank) > 0 ? LocalizationManager.GetTranslation("rank_pvp_" + rank!.ToLowerInvariant()) : "";

    public static string GetSpriteNameChest(string? rank) => RankOfTwo(rank) is > 0 and var number ? $"2vs2Chest_{number}" : "";

    public static int HighestShip(PlayerDataUtil.PlayerProfileData p) => Known(p.selectedShip, LastShip, p.listAirCraft);

    public static int HighestWing(PlayerDataUtil.PlayerProfileData p) => Known(p.selectedWing, LastWing, p.listWing);

    public static int HighestWingmanLeft(PlayerDataUtil.PlayerProfileData p) => Known(p.selectedLeftWingman, LastDrone, p.listWingman, p.selectedRightWingman);

    public static int HighestWingmanRight(PlayerDataUtil.PlayerProfileData p) =>
        Known(p.selectedRightWingman, LastDrone, p.listWingman, p.selectedLeftWingman);

    /// <summary>One for each of the three squads.</summary>
    public static int[] HighestShip(IReadOnlyList<SquadData> squads, PlayerDataUtil.PlayerProfileData p) =>
        AllKnown([.. squads.Take(3).Select(squad => squad.AircraftType)], 3, LastShip, p.listAirCraft);

    public static int[] HighestWing(IReadOnlyList<SquadData> squads, PlayerDataUtil.PlayerProfileData p) =>
        AllKnown([.. squads.Take(3).Select(squad => squad.WingType)], 3, LastWing, p.listWing);

    /// <summary>Left and right in turn.</summary>
    public static int[] HighestDrone(IReadOnlyList<SquadData> squads, PlayerDataUtil.PlayerProfileData p) =>
        AllKnown([.. squads.Take(3).SelectMany(squad => new[] { squad.LeftDroneType, squad.RightDroneType })], 6, LastDrone, p.listWingman);

    /// <summary>
    /// Returns 0 for null, an unknown name or a rank above five, such as "MASTER" with 6. Callers
    /// take 0 as no rank.
    /// </summary>
    private static int RankOfTwo(string? rank) => rank != null && dictionaryRank.TryGetValue(rank, out var number) && number <= HighestRankOfTwo ? number : 0;

    /// <summary>A type that this game does not know is replaced by the highest one that the player owns.</summary>
    private static int Known(int chosen, int last, int[]? owned, params int[] taken)
    {
        // A known number is returned unchecked, even if it is not owned or is already taken.
        if (chosen <= last) return chosen;
        // Slot type - 1 of owned is 1 for an owned type. With last 5, chosen 7, owned [1,0,1,1,0]
        // and 4 taken, 5 is not owned and 4 is taken, so 3 is returned. A null owned array matches
        // nothing.
        for (var type = last; type > 0; type--)
            if (type <= owned?.Length && owned[type - 1] == 1 && !taken.Contains(type)) return type;
        // Nothing fits, so the number above last goes back unchanged. AllKnown turns it into 0.
        return chosen;
    }

    private static int[] AllKnown(int[] chosen, int length, int last, int[]? owned)
    {
        var known = new int[length];
        // The array being filled is itself the list of taken types. With last 5, chosen [2,8,9]
        // and the first four types owned, the result is [2,4,3]. Slots without a squad stay 0, and
        // chosen must not be longer than length.
        for (var i = 0; i < chosen.Length; i++)
        {
            var type = Known(chosen[i], last, owned, known);
            known[i] = type <= last ? type : 0;
        }
        return known;
    }
}
