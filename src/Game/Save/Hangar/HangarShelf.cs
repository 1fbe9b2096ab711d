namespace Quorvel.Game.Meta;

/// <summary>What opens a ship, drone or wing: each is 0 where it does not apply.</summary>
public readonly record struct UnlockRow(int Event, int Level, int Videos, int Cards, int Gems)
{
    public UnlockRow(IHangarRow row) : this(row.event_unlock, row.level_unlock, row.ads_unlock, row.card_unlock, row.gem_unlock)
    {
    }
}

/// <summary>What it takes to reach a rank, and the level that it allows. The last four are for merged ones.</summary>
public readonly record struct RankRow(int HighestLevel, int Cards, int Gems, int MergedCards, int MergedGems, int StarOfParts, int LevelOfParts)
{
    public RankRow(IRankRow row)
        : this(row.max_level, row.card_evolve, row.gem_evolve, row.tier_2_card_evolve, row.tier_2_gem_evolve, row.tier_1_star_require,
            row.tier_1_level_require)
    {
    }
}

/// <summary>All ships, all drones or all wings: everything in which the three kinds differ.</summary>
public abstract class HangarShelf
{
    public static readonly HangarShelf Ships = new ShipShelf();
    public static readonly HangarShelf Drones = new DroneShelf();
    public static readonly HangarShelf Wings = new WingShelf();

    private int[]? _types;

    /// <summary>All that the hangar lists, of both tiers.</summary>
    public IReadOnlyList<int> Types => _types ??= [.. AllTypes().Order()];

    public abstract HangarType Kind { get; }

    /// <summary>The highest rank that the server allows for merged ones.</summary>
    protected abstract int ConfiguredMergedRank { get; }

    public abstract ShelfLedger Ledger { get; }

    public abstract UnlockVideos Videos { get; }

    public static HangarShelf Of(HangarType kind) => kind switch { HangarType.Aircraft => Ships, HangarType.Wing => Wings, _ => Drones };

    /// <summary>The one of three that belongs to this kind.</summary>
    public T Pick<T>(T ship, T drone, T wing) => Kind switch { HangarType.Aircraft => ship, HangarType.Drone => drone, _ => wing };

    public HangarUnit UnitOf(int type) => new(Pick(ItemTypeEnum.Aircraft, ItemTypeEnum.Drone, ItemTypeEnum.Wing), type);

    public string NameOf(int type) => LocalizationManager.GetTranslation($"{PictureOf(type)}_name", RowOf(type).name);

    public string PictureOf(int type) => $"{Pick("aircraft", "wingman", "wing")}{type}";

    /// <summary>As it has grown: each rank up to X has a look of its own. Whatever shows a ship, drone or wing that somebody raises asks here.</summary>
    public string PictureOf(int type, Rank rank) => FramesOf(type, rank) + "0";

    /// <summary>How the names of its idle pictures begin.</summary>
    public string FramesOf(int type, Rank rank) => $"{PictureOf(type)}_e{Math.Clamp((int)rank, (int)Rank.C, (int)Rank.X)}_idle_";

    public int TierOf(int type) => type < 1 ? 1 : RowOf(type).tier;

    public UnlockRow UnlockOf(int type) => new(RowOf(type));

    public abstract bool IsOwned(int type);

    public abstract int LevelOf(int type);

    public abstract Rank RankOf(int type);

    public abstract RankRow RowOf(Rank rank);

    /// <summary>A higher rank lifts it.</summary>
    public int HighestLevelOf(int type) => HighestLevelAt(RankOf(type));

    /// <summary>A rank outside the table counts as its nearest.</summary>
    public int HighestLevelAt(Rank rank) => RowOf((Rank)Math.Clamp((int)rank, (int)Rank.C, (int)Rank.X6)).HighestLevel;

    public Rank HighestRankOfTier(int tier)
    {
        var highest = Pick(Constant.MAX_RANK_AIRCRAFT_APPLY, Constant.MAX_RANK_DRONE_APPLY, Constant.MAX_RANK_WING_APPLY);
        if (tier == 1) return highest;
        var least = Pick(Constant.MAX_RANK_TIER_2_AIRCRAFT_APPLY, Constant.MAX_RANK_TIER_2_DRONE_APPLY, Constant.MAX_RANK_TIER_2_WING_APPLY);
        return (Rank)Math.Clamp(ConfiguredMergedRank, (int)least, (int)highest);
    }

    /// <summary>Gems are asked where the table names no usual price.</summary>
    public HangarPrice PriceOfLevel(int level, int tier = 1)
    {
        var (usual, gems) = PricesOfLevel(level, tier);
        return usual.Amount > 0 ? usual : gems;
    }

    /// <summary>Either price is enough.</summary>
    public bool HoldsPriceOfLevel(int level, int tier)
    {
        var (usual, gems) = PricesOfLevel(level, tier);
        return usual is { Amount: > 0, IsAffordable: true } || gems is { Amount: > 0, IsAffordable: true };
    }

    public HangarPrice PriceOfNextLevel(int type) => PriceOfLevel(LevelOf(type) + 1, TierOf(type));

    public (int Cards, int Gems) PriceOfNextRank(int type)
    {
        var row = RowOf(RankOf(type) + 1);
        return TierOf(type) == 1 ? (row.Cards, row.Gems) : (row.MergedCards, row.MergedGems);
    }

    /// <summary>Cards of this very thing, and those that stand for any.</summary>
    public abstract (int Own, int General) CardsOf(int type);

    /// <summary>Whose cards evolve it, in the order they are spent: its own, or those of the two it is merged from.</summary>
    public IReadOnlyList<int> CardSourcesOf(int type) => TierLab.GetChild(this, type) ?? [type];

    /// <summary>All cards that count for its next rank, general ones too.</summary>
    public int CardsToEvolve(int type) => CardSourcesOf(type).Sum(source => CardsOf(source).Own) + CardsOf(type).General;

    /// <summary>The skill that a rank brings: its number, then what its text is filled with.</summary>
    public int[] SkillOfRank(int type, Rank rank) => rank is >= Rank.C and <= Rank.X6 ? SkillsOf(RowOf(type))[rank - Rank.C] : [];

    /// <summary>Who flies in this kind's place of a squad; the side counts for drones only.</summary>
    public abstract int MemberOf(SquadData squad, DroneType side = DroneType.Left);

    public abstract void Seat(SquadData squad, int type, DroneType side = DroneType.Left);

    public bool IsIn(SquadData squad, int type) => MemberOf(squad) == type || MemberOf(squad, DroneType.Right) == type;

    /// <summary>Takes it out of the squad, wherever it sits; false if it is not there.</summary>
    public bool Unseat(SquadData squad, int type)
    {
        if (!IsIn(squad, type)) return false;
        Seat(squad, 0, MemberOf(squad) == type ? DroneType.Left : DroneType.Right);
        return true;
    }

    /// <summary>A place in the squad is open and empty.</summary>
    public abstract bool HasRoom(SquadData squad);

    public abstract void SetLevel(int type, int level);

    public abstract void SetRank(int type, Rank rank);

    /// <summary>Silent counts travel with the report that follows.</summary>
    public abstract void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent);

    protected abstract (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier);

    protected abstract IEnumerable<int> AllTypes();

    protected abstract IHangarRow RowOf(int type);

    /// <summary>One for each rank, from <see cref="Rank.C"/> up.</summary>
    private static int[][] SkillsOf(IHangarRow row) =>
    [
        row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
        row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
    ];
}

/// <summary>Under which reasons a kind's payments are booked.</summary>
public sealed record ShelfLedger(Where_SourceSink Where, Why_SourceSink Unlock, Why_SourceSink Upgrade, Why_SourceSink Evolve, Why_SourceSink Merge);
