/*
 * Turns the parallel lists of a profile into units that can be drawn. Each of the three shelves
 * joins its known types with a sheet for tier and starting rank and with a function that picks its
 * lists. Find builds one unit, filling gaps from the sheet and clamping numbers, and All and Count
 * are built on it. Types begin at 1, so a type's entry stands at type - 1 in each list.
 */
using Profile = Quorvel.Game.Save.PlayerDataUtil.PlayerProfileData;

namespace Quorvel.Game.Social;

/// <summary>A ship, drone or wing as a profile tells of it.</summary>
public sealed class ProfileUnit : AQData
{
    public int type, rank, level, tier;
    public bool IsOwned;
    public string Picture = "";

    /// <summary>What the names of its idle pictures begin with.</summary>
    public string IdlePrefix => Picture.TrimEnd('0');
}

/// <summary>Reads ships, drones or wings out of a profile, whose lists may be short, missing or full of nonsense.</summary>
public sealed class ProfileShelf(HangarShelf shelf, int[] types, Func<int, (int Tier, int Rank)> row,
    Func<Profile, (int[]? Owned, int[]? Ranks, int[]? Levels)> lists)
{
    private const int HighestRank = 20, HighestLevel = 999;

    /// <summary>
    /// Types 4 and 5 are left out, so Find gives null for them and Count does not include them.
    /// </summary>
    public static ProfileShelf Ships { get; } = new(HangarShelf.Ships, [.. TypesOf<AircraftTypeEnum>().Except([4, 5])],
        type => (AircraftSheetSource.Get(type).tier, AircraftSheetSource.Get(type).begin_rank),
        profile => (profile.listAirCraft, profile.listRankPlane, profile.listLevelPlane));

    public static ProfileShelf Drones { get; } = new(HangarShelf.Drones, TypesOf<WingmanTypeEnum>(),
        type => (WingmanSheetSource.Get(type).tier, WingmanSheetSource.Get(type).begin_rank),
        profile => (profile.listWingman, profile.listRankWingman, profile.listLevelWingmanNew));

    public static ProfileShelf Wings { get; } = new(HangarShelf.Wings, TypesOf<WingTypeEnum>(),
        type => (WingSheetSource.Get(type).tier, WingSheetSource.Get(type).begin_rank),
        profile => (profile.listWing, profile.listRankWing, profile.listLevelWing));

    /// <summary>Positions begin at 1; 0 is no engine.</summary>
    public static BaseEngine? EngineAt(Profile profile, int slot, int position)
    {
        // Slots 0 to 5 pick the lists 1 to 6; with a position above 0, a slot outside that range
        // would throw.
        string[]?[] kinds = [profile.listEnginesType1, profile.listEnginesType2, profile.listEnginesType3, profile.listEnginesType4, profile.listEnginesType5,
            profile.listEnginesType6];
        // Position 1 reads the first entry; 0, negative positions and those past the end give
        // null.
        var text = position > 0 ? kinds[slot]?.ElementAtOrDefault(position - 1) : null;
        // The text must have three or four underscores, parse into an engine, carry a defined
        // rarity and have an ID found in the sheet. Failing any of these gives null.
        return text?.Count('_') is 3 or 4 && text.ToEngine() is { } engine && Enum.IsDefined(engine.Rarity)
            && EnginesSheetSource.GetDictionary().ContainsKey(engine.ID) ? engine : null;
    }

    /// <summary>None for a type that the game does not know.</summary>
    public ProfileUnit? Find(Profile? profile, int type)
    {
        if (!types.Contains(type)) return null;
        var (owned, ranks, levels) = profile == null ? default : lists(profile);
        // With a type of 3, a list of five ranks gives ranks[2], while a missing list or one of
        // two gives the starting rank from the sheet. The result is held between 0 and 20.
        var rank = Math.Clamp(ranks?.Length >= type ? ranks[type - 1] : row(type).Rank, 0, HighestRank);
        return new ProfileUnit
        {
            type = type, rank = rank, tier = row(type).Tier, level = Math.Clamp(levels?.ElementAtOrDefault(type - 1) ?? 0, 0, HighestLevel),
            IsOwned = (owned?.ElementAtOrDefault(type - 1) ?? 0) != 0, Picture = shelf.PictureOf(type, (Rank)rank),
        };
    }

    /// <summary>
    /// Find cannot return null here, as it is asked only for the shelf's own types. The order is
    /// that of types, which callers may index by.
    /// </summary>
    public List<ProfileUnit> All(Profile? profile) => [.. types.Select(type => Find(profile, type)!)];

    /// <summary>
    /// Three owned out of twelve types reads "3/12"; without a profile the first number is 0.
    /// </summary>
    public string Count(Profile? profile) => $"{All(profile).Count(unit => unit.IsOwned)}/{types.Length}";

    /// <summary>
    /// Types of 0 and below are dropped, because Find uses type - 1 as an index.
    /// </summary>
    private static int[] TypesOf<T>() where T : struct, Enum => [.. Enum.GetValuesAsUnderlyingType<T>().Cast<int>().Where(type => type > 0)];
}
