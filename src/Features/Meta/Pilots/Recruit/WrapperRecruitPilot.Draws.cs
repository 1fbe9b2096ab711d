namespace Quorvel.Game.Meta;

// The draws. They only name pilots: hiring and paying is the business of PilotDeals.
public sealed partial class WrapperRecruitPilot
{
    public const int GEM_PER_SPIN = 150, GEM_PER_TEN_SPIN = 1350;

    /// <summary>Up to this draw since the last five-star pilot there is none of four stars, and none of five.</summary>
    public const int MIN_TO_OPEN_SR = PilotDraws.LastWithoutFour, MIN_TO_OPEN_SSR = PilotDraws.LastWithoutFive;

    public const int MaterialsOfFoundry = 3;

    internal const int MAX_TIME_SPIN_TO_GET_PILOT_5_STAR = 50;

    private const int StarOfSR = 4, StarOfSSR = 5, Rarities = 3;

    // Both for five stars, then for four.
    private static readonly int[] MAX_TIME_SPIN_TO_GET_PILOT_ADVANCE = [2, 2], CHANCE_TO_GET_PILOT_ADVANCE = [50, 50];

    /// <summary>Each pilot's chance in percent.</summary>
    public static Dictionary<int, (float rate, int star)> DictPercentRecruit => GetPercentRecruit();

    public static Dictionary<int, (float rate, int star)> GetPercentRecruit() => PilotDraws.Chances;

    /// <summary>Any of that star, each as likely; 0 when there is none.</summary>
    public static int GetRwByStarBasic(int star) => PilotDraws.OneOf(star);

    /// <summary>The chances of R, SR and SSR for so many materials of each; zeros and the key -1 for a mix that has no row.</summary>
    public static float[] GetRatioFoundry(int[] numMaterial, out int key)
    {
        var row = FoundryPilotSheetSource.GetDictionary().Values.FirstOrDefault(row => row.numMaterial.SequenceEqual(numMaterial));
        key = row?.id ?? -1;
        return row == null ? new float[Rarities] : [.. row.ratio];
    }

    public static int[] CountByRarity(int[] ids) =>
        [.. Enumerable.Range(0, Rarities).Select(rarity => ids.Count(id => PelloGeneralExtension.rarity(id) == rarity))];

    /// <summary>Draws until five stars are certain.</summary>
    public int GetTimeSpinBasicLess() => MAX_TIME_SPIN_TO_GET_PILOT_5_STAR - (client?.timeSpinBasic ?? 0);

    public int GetTimeSpinAdvanceLess() => MAX_TIME_SPIN_TO_GET_PILOT_5_STAR - (client?.timeSpinAdvance ?? 0);

    public List<int> SpinBasic(int count) => Spin($"[recruit basic {count} time]", count, GetRandomBasic);

    public List<int> SpinAdvance(int count) => Spin($"[recruit advance {count} time]", count, GetRandomAdvance);

    /// <summary>Never one of the materials; 0 when nobody comes.</summary>
    public int Foundry(int[] materials)
    {
        var ratio = GetRatioFoundry(CountByRarity(materials), out var key);
        var id = key < 0 ? 0 : Melt(ratio, key, materials);
        SetMessage($"[foundry]: {id} from {string.Join(", ", materials)}");
        SaveAndSend(send: true);
        return id;
    }

    private int Melt(float[] ratio, int key, int[] materials)
    {
        ref var runs = ref Counter(ref Counters.timeFoundry, key);
        var open = runs++ < FoundryPilotSheetSource.Get(key).numOpenToSuccess ? ratio[..^1] : ratio;
        var rarity = Enumerable.Range(0, open.Length).GetRandomByWeight(open, out _);
        if (rarity == (int)RarityPilot.SSR) runs = 0;
        var id = PilotSheetSource.GetDictionary().Values.Where(row => row.rarity == rarity).Select(row => row.id).Except(materials).GetRandom();
        SetMessage($"[foundry get {rarity} rarity: ID {id}]");
        return id;
    }

    private List<int> Spin(string line, int count, Func<int> draw)
    {
        SetMessage(line);
        List<int> ids = [.. Enumerable.Range(0, count).Select(_ => draw())];
        SaveAndSend(send: true);
        return ids;
    }

    private int GetRandomBasic() => DrawCounted(ref Counters.timeSpinBasic).Id;

    private int GetRandomAdvance()
    {
        var featured = server?.pilotAdvance ?? [];
        return DrawCounted(ref Counters.timeSpinAdvance) switch
        {
            (_, StarOfSSR) => GetRwByStarAdvance(StarOfSSR, 0, [.. featured.Take(2)]),
            (_, StarOfSR) => GetRwByStarAdvance(StarOfSR, 1, [.. featured.Skip(2).Take(1)]),
            var (id, _) => id,
        };
    }

    /// <summary>Half of the chance is the featured pilots'; after a miss they are certain.</summary>
    private int GetRwByStarAdvance(int star, int slot, int[] chosen)
    {
        ref var misses = ref Counter(ref Counters.timeGetBigReward, slot);
        if (++misses >= MAX_TIME_SPIN_TO_GET_PILOT_ADVANCE[slot] && chosen.Length > 0)
        {
            misses = 0;
            return chosen.GetRandom();
        }

        var (ids, chance) = (PilotDraws.OfStar(star), (float)CHANCE_TO_GET_PILOT_ADVANCE[slot]);
        var id = ids.GetRandomByWeight(ids.Select(one => chosen.Contains(one) ? chance / chosen.Length : (100 - chance) / (ids.Length - chosen.Length)),
            out _);
        if (chosen.Contains(id)) misses = 0;
        SetMessage($"[recruit advance get {star} star: ID {id}]");
        return id;
    }

    private static (int Id, int Star) DrawCounted(ref int draws)
    {
        var drawn = ++draws >= MAX_TIME_SPIN_TO_GET_PILOT_5_STAR ? (Id: GetRwByStarBasic(StarOfSSR), Star: StarOfSSR) : PilotDraws.Draw(draws);
        if (drawn.Star == StarOfSSR) draws = 0;
        return drawn;
    }

    /// <summary>A counter that the record lacks begins at 0.</summary>
    private static ref int Counter(ref int[]? counters, int place)
    {
        if (counters == null || counters.Length <= place) Array.Resize(ref counters, place + 1);
        return ref counters[place];
    }
}
