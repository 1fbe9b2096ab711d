/*
 * Builds and draws one tier of a hangar shelf: TakeData records the shelf's types of that tier,
 * Fill draws a cell from its record, and AfterGenerate focuses one cell. A concrete class joins
 * two choices, the shelf from its kind's base class and the tier from MakeTier. The upgrade
 * buttons are passed on to that HangarTier, which is handed this list when it is made. OpenFrom
 * decides the mode's limits, the tournament's figures and the Endless countdown, so it has to be
 * right before the list is generated.
 */
namespace Quorvel.Game.Meta;

/// <summary>A ship, drone or wing as the save had it when its list was built.</summary>
public abstract class ShelfData(int type, int rank, int level) : AQData
{
    public int Type { get; } = type;
    public int Rank { get; } = rank;
    public int Level { get; } = level;
}

public sealed class AircraftData(int type, int rank, int level) : ShelfData(type, rank, level);

public sealed class DroneData(int type, int rank, int level) : ShelfData(type, rank, level);

public sealed class WingData(int type, int rank, int level) : ShelfData(type, rank, level);

/// <summary>The ships, drones or wings of one tier. The shelf knows what differs by kind, the tier what the buttons do.</summary>
public abstract class ShelfItemGenerator : HangarItemGenerator<ShelfData>
{
    /// <summary>
    /// Made by MakeTier on the first read of Tier and kept, so one tier object serves the list from
    /// then on.
    /// </summary>
    private HangarTier? _tier;
    /// <summary>
    /// Taken anew in BeforeGenerate, since it depends on OpenFrom, and used by Fill to mark the
    /// cells.
    /// </summary>
    private ModeLimits _limits = ModeLimits.None;

    public abstract HangarShelf Shelf { get; }

    /// <summary>The side whose drone is being chosen; set it before the list is shown.</summary>
    public DroneType droneType { get; set; }

    // What is there may stand in the other tier's list.
    protected override bool IsPlaceEmpty => Shelf.MemberOf(squadDatas[squadIndex], droneType) == 0;

    private HangarTier Tier => _tier ??= MakeTier();

    /// <summary>The cells show lent figures there, and a payment would go to the player's own.</summary>
    public bool IsTournament => OpenFrom == PopupSquad.OpenFrom.Tournament;

    public void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell, SquadData squad)
    {
        Tier.LoadInfoBar(infoBar, cell, squad);
        // Goes over all cells, not just the chosen one: the ready mark needs a locked item, a
        // server and a tier that can open the type.
        foreach (var item in Cells) item.goReady.Active = !item.IsUnlocked && NetworkUtil.HasServer && Tier.CanOpen(item.EnumType);
    }

    public void ClickBtnUpgradeLeft(HangarItem cell) => Tier.ClickBtnUpgradeLeft(cell);

    public void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar) => Tier.ClickBtnUpgradeRight(cell, infoBar);

    public void OnSetSelected(Picture sprite, Rank rank) => sprite.Sprite = Tier.FrameOf(rank);

    /// <summary>Each cell keeps its item, so the choice stays.</summary>
    public override void ReGenerate()
    {
        BeforeGenerate();
        base.ReGenerate();
    }

    protected abstract HangarTier MakeTier();

    protected abstract ShelfData Record(int type, int rank, int level);

    protected virtual ModeLimits LimitsOfMode() => ModeLimits.None;

    protected override void BeforeGenerate()
    {
        base.BeforeGenerate();
        _limits = LimitsOfMode();
        lQuantity?.Object.Active = false;
    }

    /// <summary>
    /// Keeps the order of Shelf.Types and leaves out the other tier: with Tier.Number 2, a type
    /// whose TierOf is 1 gives no record. Rank and level are copied as numbers, so a record does
    /// not follow a later upgrade.
    /// </summary>
    protected override List<ShelfData> TakeData() =>
        [.. Shelf.Types.Where(type => Shelf.TierOf(type) == Tier.Number).Select(type => Record(type, (int)Shelf.RankOf(type), Shelf.LevelOf(type)))];

    protected override void Fill(HangarItem item, ShelfData data)
    {
        var (type, highest) = (data.Type, Shelf.HighestRankOfTier(Tier.Number));
        // In a tournament the record's rank and level are passed over: the item is shown unlocked,
        // owned or not, at the tier's highest rank and that rank's highest level.
        if (IsTournament) item.Show(Shelf, type, highest, Shelf.HighestLevelAt(highest), isLocked: false);
        else item.Show(Shelf, type, (Rank)data.Rank, data.Level, !Shelf.IsOwned(type));
        // Videos are offered for a locked item whose unlock row has an Event below 1: 0 passes, 1
        // does not, and a missing row is skipped.
        if (!item.IsUnlocked && Shelf.UnlockOf(type) is { Event: < 1 } row) item.SetAds(row.Videos);
        if (Shelf.MemberOf(squadDatas[squadIndex], droneType) == type) MarkEquipped(item);
        _limits.Mark(item.SetSquad(squadDatas.NumberOf(squad => Shelf.IsIn(squad, type))));
    }

    /// <summary>
    /// A forced choice wins if its type has a cell here; otherwise FirstChoice is focused, and with
    /// neither nothing is.
    /// </summary>
    protected override void AfterGenerate() => (Cells.FirstOrDefault(cell => cell.EnumType == IndexItemForceChoose) ?? FirstChoice)?.OnFocus();
}

public abstract class AircraftItemGenerator : ShelfItemGenerator
{
    public override HangarShelf Shelf => HangarShelf.Ships;

    protected override ShelfData Record(int type, int rank, int level) => new AircraftData(type, rank, level);

    protected override ModeLimits LimitsOfMode() => ModeLimits.OfShips(OpenFrom);

    protected override void Fill(HangarItem item, ShelfData data)
    {
        base.Fill(item, data);
        if (OpenFrom == PopupSquad.OpenFrom.Endless) item.ShowRecharge();
    }

    protected override void AfterGenerate()
    {
        base.AfterGenerate();
        // Runs by the real clock, so the countdown does not hang on the game's time scale.
        if (OpenFrom == PopupSquad.OpenFrom.Endless) Repeat(1, CountDown, clock: Clock.Real);
    }

    private void CountDown()
    {
        foreach (var cell in Cells.Where(cell => cell.IsRepairingEndless)) cell.ShowRecharge();
    }
}

public abstract class DroneItemGenerator : ShelfItemGenerator
{
    public override HangarShelf Shelf => HangarShelf.Drones;

    protected override ShelfData Record(int type, int rank, int level) => new DroneData(type, rank, level);

    protected override ModeLimits LimitsOfMode() => ModeLimits.OfDrones(OpenFrom);
}

/// <summary>
/// LimitsOfMode is not overridden for wings, so their limits stay ModeLimits.None in whichever mode
/// the list is opened.
/// </summary>
public abstract class WingItemGenerator : ShelfItemGenerator
{
    public override HangarShelf Shelf => HangarShelf.Wings;

    protected override ShelfData Record(int type, int rank, int level) => new WingData(type, rank, level);
}

public sealed class AircraftTier1ItemGenerator : AircraftItemGenerator
{
    protected override HangarTier MakeTier() => new FirstTier(this);
}

public sealed class DroneTier1ItemGenerator : DroneItemGenerator
{
    protected override HangarTier MakeTier() => new FirstTier(this);
}

public sealed class WingTier1ItemGenerator : WingItemGenerator
{
    protected override HangarTier MakeTier() => new FirstTier(this);
}

public sealed class AircraftTier2ItemGenerator : AircraftItemGenerator
{
    protected override HangarTier MakeTier() => new SecondTier(this);
}

public sealed class DroneTier2ItemGenerator : DroneItemGenerator
{
    protected override HangarTier MakeTier() => new SecondTier(this);
}

public sealed class WingTier2ItemGenerator : WingItemGenerator
{
    protected override HangarTier MakeTier() => new SecondTier(this);
}
