/*
 * Pages through the ships, drones and wings of a player's squads. Show keeps the profile and turns
 * to the ships; Turn switches all three generators off and shows one, handing it the cell list
 * that they share. Activating a generator makes it build its page: TakeData turns each squad into
 * records through RecordOf, and Fill draws one record into one cell. A generator forgets its
 * profile when disabled, so each turn must hand it over anew.
 */
namespace Quorvel.Game.Modes;

/// <summary>A player's squads on three pages: ships, drones, wings.</summary>
public sealed partial class SquadPvP : Behaviour
{
    private const int Pages = 3;

    public AircraftPvPGenerator aG = null!;
    public DronePvPGenerator dG = null!;
    public WingPvPGenerator wG = null!;

    private readonly List<HangarItem> _items = [];
    private PlayerDataUtil.PlayerProfileData? profile;
    private int index;

    protected override void OnEnable() => ShowPlane();

    /// <summary>None hides the view.</summary>
    public void Show(PlayerDataUtil.PlayerProfileData? shown)
    {
        (profile, Object.Active) = (shown, shown != null);
        ShowPlane();
    }

    public void ClickArrowRight() => Turn((index + 1) % Pages);

    /// <summary>
    /// Adding Pages first keeps the number from going below zero: from page 0 it gives (0 + 3 - 1)
    /// % 3 = 2, the wings.
    /// </summary>
    public void ClickArrowLeft() => Turn((index + Pages - 1) % Pages);

    public void ShowPlane() => Turn(0);

    private void Turn(int page)
    {
        index = page;
        // All three go off first, even the page that is asked for again, because a page is
        // generated only when its object becomes enabled.
        aG.Object.Active = false;
        dG.Object.Active = false;
        wG.Object.Active = false;
        if (page == 0) aG.Show(_items, profile);
        else if (page == 1) dG.Show(_items, profile);
        else wG.Show(_items, profile);
    }
}

/// <summary>One page of it. The profile comes from another machine: its lists may be short, its types unknown.</summary>
public abstract class SquadPageGenerator<TData> : AQuorvelLIGenerator<HangarItem, TData> where TData : ShelfData
{
    private const float CellScale = 0.75f;

    protected PlayerDataUtil.PlayerProfileData? profile { get; private set; }
    protected abstract HangarShelf Shelf { get; }
    /// <summary>
    /// A missing profile or squad list gives no squads, so the TakeData methods never reach their
    /// own use of the profile in that case.
    /// </summary>
    protected IEnumerable<SquadData> Squads => profile?.squads?.Take(SquadChoice.SlotCount) ?? [];

    protected override void OnEnable()
    {
        if (profile != null) Generate();
    }

    protected override void OnDisable() => profile = null;

    /// <summary>The cells are shared with the other pages.</summary>
    public void Init(List<HangarItem> cells) => SetListItem(cells);

    /// <summary>
    /// The profile is assigned before the object is activated, since OnEnable generates nothing
    /// while it is null.
    /// </summary>
    public void Show(List<HangarItem> cells, PlayerDataUtil.PlayerProfileData? shown)
    {
        Init(cells);
        (profile, Object.Active) = (shown, true);
    }

    protected abstract TData Record(int type, int rank, int level);

    protected abstract int BeginRankOf(int type);

    /// <summary>
    /// Types count from 1 and the lists from 0, so type 3 reads ranks[2] and levels[2]. A missing
    /// or short rank list gives the type's begin rank, and a missing level gives 0. A type that the
    /// shelf does not know becomes type 0, which Fill draws as an empty slot.
    /// </summary>
    protected TData RecordOf(int type, int[]? ranks, int[]? levels) => !Shelf.Types.Contains(type) ? Record(0, 0, 0)
        : Record(type, Math.Clamp(type <= ranks?.Length ? ranks[type - 1] : BeginRankOf(type), 0, (int)Rank.X6 + 1),
            levels?.ElementAtOrDefault(type - 1) ?? 0);

    protected override void Fill(HangarItem item, TData data)
    {
        if (data.Type > 0) item.Show(Shelf, data.Type, (Rank)data.Rank, data.Level, isLocked: false);
        else item.Reset().SetIcon("quad_empty").SetBG("slot_empty");

        // Only a ship's cell tells its tier.
        if (data.Type > 0 && Shelf != HangarShelf.Ships) item.SetBG(1, isGold: false);
        item.SetBoxCollider(false).Object.SetLocalScale(CellScale, CellScale);
    }
}

public sealed class AircraftPvPGenerator : SquadPageGenerator<AircraftData>
{
    protected override HangarShelf Shelf => HangarShelf.Ships;

    protected override AircraftData Record(int type, int rank, int level) => new(type, rank, level);

    protected override int BeginRankOf(int type) => AircraftSheetSource.Get(type).begin_rank;

    protected override List<AircraftData> TakeData() =>
        [.. Squads.Select(squad => RecordOf(squad.AircraftType, profile!.listRankPlane, profile.listLevelPlane))];
}

public sealed class DronePvPGenerator : SquadPageGenerator<DroneData>
{
    protected override HangarShelf Shelf => HangarShelf.Drones;

    protected override DroneData Record(int type, int rank, int level) => new(type, rank, level);

    protected override int BeginRankOf(int type) => WingmanSheetSource.Get(type).begin_rank;

    /// <summary>
    /// Each squad gives two cells, left before right, so three squads fill six.
    /// </summary>
    protected override List<DroneData> TakeData() =>
        [.. Squads.SelectMany(squad => new[] { squad.LeftDroneType, squad.RightDroneType })
            .Select(type => RecordOf(type, profile!.listRankWingman, profile.listLevelWingmanNew))];
}

public sealed class WingPvPGenerator : SquadPageGenerator<WingData>
{
    protected override HangarShelf Shelf => HangarShelf.Wings;

    protected override WingData Record(int type, int rank, int level) => new(type, rank, level);

    protected override int BeginRankOf(int type) => WingSheetSource.Get(type).begin_rank;

    protected override List<WingData> TakeData() => [.. Squads.Select(squad => RecordOf(squad.WingType, profile!.listRankWing, profile.listLevelWing))];
}
