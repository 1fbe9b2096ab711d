using Simple;

namespace Quorvel.Game.Save;

/// <summary>The pilots a player owns. Each keeps its place; one that is gone leaves it empty for the next.</summary>
public static partial class QuibCacheGame
{
    public const int maxListPilot = 120;

    /// <summary>Rewards may fill the roster beyond its places, but never this far.</summary>
    public const int LongestRoster = maxListPilot * 10;

    /// <summary>A new pilot has so many stars more than the number of the rarity.</summary>
    public const int FirstStarOverRarity = 3;

    private const string PilotKey = "ListPilot";

    private static SortedDictionary<int, PilotData?> _pilots = [];
    private static int _edition = -1;

    /// <summary>A field of a pilot that changes alone.</summary>
    public enum FieldUpdate { ID = 0, Star = 1, LevelTier1 = 2, LevelTier2 = 3, ExpTier1 = 4, ExpTier2 = 5, FlightHour = 6 }

    /// <summary>Experience spent on the level-up screen since its last report.</summary>
    public static int cacheExp { get; set; }

    /// <summary>The living records, in the order of their places.</summary>
    public static IEnumerable<PilotData> Pilots => Roster.Values.OfType<PilotData>();

    private static SortedDictionary<int, PilotData?> Roster
    {
        get
        {
            if (_edition != Prefs.Edition) LoadPilot();
            return _pilots;
        }
    }

    public static PilotData[] LoadPilot()
    {
        _edition = Prefs.Edition;
        _pilots = ReadRoster();
        return [.. _pilots.Values.OfType<PilotData>()];
    }

    public static PilotData? GetOnePilotFromList(int index) => Roster.GetValueOrDefault(index);

    public static int GetPilotQuantity() => Roster.Values.Count(pilot => pilot != null);

    public static int GetPilotQuantity(int rarity) => Roster.Values.Count(pilot => pilot != null && PilotSheetSource.Get(pilot.id).rarity == rarity);

    /// <summary>There is room for so many more.</summary>
    public static bool CheckZizurStorage(int n) => maxListPilot - GetPilotQuantity() >= n;

    /// <summary>A fresh pilot without a place; none for an unknown one.</summary>
    public static PilotData? AddPilotNewById(int id)
    {
        if (!PilotSheetSource.GetDictionary().TryGetValue(id, out var row)) return null;
        var star = row.rarity + FirstStarOverRarity;
        return EvolvePilotSheetSource.GetDictionary().TryGetValue(star, out var evolve) ? new PilotData(id, star, 0, 0, 0, 0, evolve.flightHours) : null;
    }

    /// <summary>Gives it the first empty place. The caller saves the roster.</summary>
    public static void AddPilotToList(PilotData? pilot)
    {
        if (pilot == null) return;
        var place = 0;
        while (Roster.GetValueOrDefault(place) != null) place++;
        (pilot.index, pilot.uniqueID) = (place, PilotData.IdentityOf(place, pilot.id));
        Roster[place] = pilot;
    }

    public static void RemovePilot(int index)
    {
        if (!Roster.ContainsKey(index)) return;
        Roster[index] = null;
        SetStringListPilot();
    }

    public static void OverridePilot(int index, FieldUpdate field, int value, bool isStore)
    {
        if (GetOnePilotFromList(index) is not { } pilot) return;
        switch (field)
        {
            case FieldUpdate.ID: pilot.id = value; break;
            case FieldUpdate.Star: pilot.star = value; break;
            case FieldUpdate.LevelTier1: pilot.lv1 = value; break;
            case FieldUpdate.LevelTier2: pilot.lv2 = value; break;
            case FieldUpdate.ExpTier1: pilot.exp1 = value; break;
            case FieldUpdate.ExpTier2: pilot.exp2 = value; break;
            default: pilot.flHour = value; break;
        }
        if (isStore) SetStringListPilot();
    }

    public static void SetStringListPilot() => AntiCheat.SetString(PilotKey, StoredJson.Write(Roster));

    /// <summary>The server's copy takes the place of the roster; an empty one is not kept. One with a place that no roster has is refused.</summary>
    public static void SyncPilot(PilotData[] pilots)
    {
        if (!IsRoster(pilots))
        {
            Log.Warn("The server's pilots have impossible places; those of this machine stay.");
            return;
        }
        Roster.Clear();
        foreach (var pilot in pilots) Roster[pilot.index] = pilot;
        if (pilots.Length == 0) return;
        for (var place = pilots.Max(pilot => pilot.index); place >= 0; place--) Roster.TryAdd(place, null);
        SetStringListPilot();
        Center.Instance.GetOrCreate<NewUserTut>()!.InitTutorialPilot();
    }

    public static bool IsRoster(PilotData?[] pilots) => pilots.Length <= LongestRoster && pilots.All(pilot => pilot is { index: >= 0 and < LongestRoster });

    /// <summary>Experience that no pilot has yet.</summary>
    public static int GetTotalExp() => AntiCheat.GetInt("TotalExp_");

    public static void SetTotalExp(int total)
    {
        var before = GetTotalExp();
        if (total == before) return;
        AntiCheat.SetInt("TotalExp_", total);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_EXP, total - before);
    }

    public static long GetExpNeedToUpLevel(PilotData pilot, int tier) => tier == 1
        ? LevelPilotSheetSource.Get(pilot.lv1 + 1).expT1 - pilot.exp1
        : LevelPilotSheetSource.Get(pilot.lv2 + 1).expT2 - pilot.exp2;

    /// <summary>Seconds between two boosters of the pilot at a place; 0 for an empty one.</summary>
    public static float GetCoolDownTime(int index) => GetOnePilotFromList(index) is { } pilot ? GetCoolDownTime(pilot.id, pilot.star) : 0;

    public static float GetCoolDownTime(int id, int star)
    {
        var row = LevelCooldownSheetSource.Get(star);
        return PilotSheetSource.Get(id).IdPassive switch { 1 => row.CooldownId1, 2 => row.CooldownId2, 3 => row.CooldownId3, _ => 0 };
    }

    /// <summary>How strong a booster is with the pilot at a place; 0 for an empty one.</summary>
    public static float GetPercentBooster(int index, int boosterId)
    {
        if (GetOnePilotFromList(index) is not { } pilot) return 0;
        var row = BoosterSheetSource.Get(boosterId);
        return (RarityPilot)PelloGeneralExtension.rarity(pilot.id) switch { RarityPilot.R => row.R, RarityPilot.SR => row.SR, RarityPilot.SSR => row.SSR,
            _ => 0 };
    }

    /// <summary>Other pilots of the same star and rarity that fly in no squad.</summary>
    public static int GetSimilarRarityStarPilot(int index)
    {
        if (GetOnePilotFromList(index) is not { } pilot) return 0;
        var flying = LoadSquadData().Select(squad => squad.PilotIndex).ToArray();
        return Roster.Values.OfType<PilotData>().Count(other =>
            other != pilot && other.star == pilot.star && PelloGeneralExtension.rarity(other.id) == PelloGeneralExtension.rarity(pilot.id)
                && !flying.Contains(other.index));
    }

    public static SquadData LoadSquadData(int squadIndex) => CacheGame.GetSquadData(squadIndex);

    public static SquadData[] LoadSquadData() => [LoadSquadData(0), LoadSquadData(1), LoadSquadData(2)];

    public static int GetTotalLevelPilot1() => Roster.Values.Sum(pilot => pilot?.lv1 ?? 0);

    public static int GetTotalLevelPilot2() => Roster.Values.Sum(pilot => pilot?.lv2 ?? 0);

    private static SortedDictionary<int, PilotData?> ReadRoster() =>
        StoredJson.Read<SortedDictionary<int, PilotData?>>(PilotKey, AntiCheat.GetString(PilotKey)) ?? [];
}
