/*
 * Treats ships, drones and wings alike: a kind and a number stand for a value of one of three
 * enums, and Pick chooses by kind which enum, ownership lookup, general card or shelf applies.
 * Units come in through Of or OfCard and go out as a name, picture, card or ShipReward. Granting
 * runs from GrantBy to Unlock, which records ownership in CacheGame. The kind is not checked on
 * construction: whatever is neither Aircraft nor Drone is handled as a wing.
 */
namespace Quorvel.Game.Ui;

/// <summary>A ship, drone or wing as rewards see it: what the three kinds have in common. The kind is the item type.</summary>
public readonly record struct HangarUnit(ItemTypeEnum Kind, int Number) : IPlainReward
{
    public static HangarUnit Of(Enum type) => type switch
    {
        AircraftTypeEnum ship => new(ItemTypeEnum.Aircraft, (int)ship),
        WingmanTypeEnum drone => new(ItemTypeEnum.Drone, (int)drone),
        WingTypeEnum wing => new(ItemTypeEnum.Wing, (int)wing),
        _ => throw new ArgumentException($"{type} is no ship, drone or wing"),
    };

    /// <summary>Whose card it is; none for what is no card of one ship, drone or wing.</summary>
    public static HangarUnit? OfCard(ItemTypeEnum card) =>
        card.IsCardOf("Aircraft", out var number) ? new HangarUnit(ItemTypeEnum.Aircraft, number)
        : card.IsCardOf("Drone", out number) ? new HangarUnit(ItemTypeEnum.Drone, number)
        : card.IsCardOf("Wing", out number) ? new HangarUnit(ItemTypeEnum.Wing, number)
        : null;

    /// <summary>
    /// True for the units themselves and not for their cards: Aircraft passes, AircraftGeneralCard
    /// does not.
    /// </summary>
    public static bool IsKind(ItemTypeEnum type) => type is ItemTypeEnum.Aircraft or ItemTypeEnum.Drone or ItemTypeEnum.Wing;

    /// <summary>
    /// The number is cast unchecked, so this may be a value that its enum does not define; Exists
    /// tells.
    /// </summary>
    public Enum Type => Pick<Enum>((AircraftTypeEnum)Number, (WingmanTypeEnum)Number, (WingTypeEnum)Number);

    /// <summary>
    /// Zero and below are ruled out even if the enum defines them. The same number may exist for
    /// one kind and not for another.
    /// </summary>
    public bool Exists => Number > 0 && Enum.IsDefined(Type.GetType(), Type);

    /// <summary>
    /// Pick chooses among the lookups before any is called, so just the one of this kind is asked.
    /// </summary>
    public bool IsOwned => Pick<Func<int, int>>(CacheGame.GetZizurShipIsUnlocked, CacheGame.GetWingManIsUnlocked, CacheGame.GetWingIsUnlocked)(Number) == 1;

    /// <summary>Its own cards; the general ones for those merged from others, which have none.</summary>
    public ItemTypeEnum Card =>
        EnumUltils.Parse($"{Kind}{Number}Card", Pick(ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard, ItemTypeEnum.WingGeneralCard));

    /// <summary>As it stands in the hangar, or will once it is there.</summary>
    public string Picture => Exists ? Shelf.PictureOf(Number, Shelf.RankOf(Number)) : "";

    public string Name => Kind switch
    {
        ItemTypeEnum.Aircraft => HangarValue.AircraftNames((AircraftTypeEnum)Number),
        ItemTypeEnum.Drone => HangarValue.DroneNames((WingmanTypeEnum)Number),
        _ => HangarValue.WingNames((WingTypeEnum)Number),
    };

    /// <summary>
    /// Only ships have texts of their own; drones share one, and wings share one that takes in the
    /// name in capitals.
    /// </summary>
    public string Description => Kind switch
    {
        ItemTypeEnum.Aircraft => HangarValue.AircraftDescriptions((AircraftTypeEnum)Number),
        ItemTypeEnum.Drone => ScriptLocalization.description_day_2_in_7_day_login,
        _ => ScriptLocalization.description_day_7_in_7_day_login.Replace("%{wing_name}", Name.ToUpperInvariant()),
    };

    public ShipReward AsReward(int numCardIfHad) => Kind switch
    {
        ItemTypeEnum.Aircraft => new AircraftReward { type = (AircraftTypeEnum)Number, numCardIfHad = numCardIfHad },
        ItemTypeEnum.Drone => new DroneReward { type = (WingmanTypeEnum)Number, numCardIfHad = numCardIfHad },
        _ => new WingReward { type = (WingTypeEnum)Number, numCardIfHad = numCardIfHad },
    };

    public void Unlock()
    {
        // Checked before anything is written, so an undefined number leaves no mark in the save.
        if (!Exists) throw new ArgumentException($"There is no {Kind} {Number}");
        Log.Info($"[Unlock {Kind}][{Type}]");
        switch (Kind)
        {
            case ItemTypeEnum.Aircraft: CacheGame.SetZizurShipIsUnlocked(Number, 1); break;
            case ItemTypeEnum.Drone: CacheGame.SetWingManIsUnlocked(Number, 1); break;
            default: CacheGame.SetWingIsUnlocked(Number, 1); break;
        }
    }

    public override string ToString() => $"{Type}";

    IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        // Even an owner gets no cards here; that exchange belongs to ShipReward.GrantBy.
        Unlock();
        return [this];
    }

    private HangarShelf Shelf => Pick(HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings);

    /// <summary>
    /// All three arguments are evaluated before one is chosen, so pass methods rather than their
    /// results where only one may run.
    /// </summary>
    private T Pick<T>(T ship, T drone, T wing) => Kind == ItemTypeEnum.Aircraft ? ship : Kind == ItemTypeEnum.Drone ? drone : wing;
}
