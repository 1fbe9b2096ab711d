namespace Quorvel.Game.Meta;

/// <summary>What may call up an offer. The event for a ship comes first; drone and wing follow it.</summary>
public enum IAPTriggerEvent
{
    // (type, rank)
    unlock_ac_success = 0, unlock_drone_success = 1, unlock_wing_success = 2,
    evolve_ac_success = 3, evolve_drone_success = 4, evolve_wing_success = 5,

    // (type, rank, level, highest level)
    upgrade_ac_success = 6, upgrade_drone_success = 7, upgrade_wing_success = 8, upgrade_pilot_success = 9,

    // The level.
    upgrade_ac_fail = 10, upgrade_drone_fail = 11, upgrade_wing_fail = 12, upgrade_pilot_fail = 13,
    upgrade_ac_cant_next = 14, upgrade_drone_cant_next = 15, upgrade_wing_cant_next = 16, upgrade_pilot_cant_next = 17,

    // The type that is about to be tried.
    unlock_aircraft = 18, unlock_drone = 19, unlock_wing = 20,
}

/// <summary>Carries what the player did in the hangar to the triggers that ask for offers. All numbers of a payload are ints.</summary>
public sealed class IAPTriggerEventSystem : SingletonClass<IAPTriggerEventSystem>
{
    private const int SecondsOfOffer = 3600;

    public static readonly Action Nothing = () => { };

    private readonly Dictionary<IAPTriggerEvent, List<Action<IAPTriggerEvent, object>>> _dic = [];

    /// <summary>Where the offer would come up; it travels to the server and back.</summary>
    public string why { get; set; } = "";

    /// <summary>Cards that were offered already for this <see cref="why"/>.</summary>
    public List<string> reward_evolves { get; } = [];

    public List<string> reward_upgrades { get; } = [];

    /// <summary>Set right before a dispatch: what the caller does when no offer is on its way.</summary>
    public Action onTriggerFail { get; set; } = Nothing;

    public IAPTrigger_UpgradePack[] upgradePacks { get; private set; } = [];
    public IAPTrigger_EvolvePack[] evolvePacks { get; private set; } = [];
    public IAPTriggerUnlockPack[] unlockPacks { get; private set; } = [];

    public static IAPTriggerEvent EventOf(IAPTriggerEvent forShips, HangarType kind) =>
        forShips + kind switch { HangarType.Aircraft => 0, HangarType.Drone => 1, _ => 2 };

    public override void Init() { }

    public void Setup()
    {
        EndAll();
        upgradePacks =
        [
            new IAPTrigger_UpgradePack(1, SecondsOfOffer, rank => rank < Rank.S, level => level < 121).Setup(),
            new IAPTrigger_UpgradePack(2, SecondsOfOffer, rank => rank is >= Rank.S and <= Rank.X1, level => level is >= 121 and <= 270).Setup(),
            new IAPTrigger_UpgradePack(3, SecondsOfOffer, rank => rank > Rank.X1, level => level > 270).Setup(),
        ];
        int[][] caps = [[60], [90], [120], [150], [180, 210, 240]];
        evolvePacks =
            [.. caps.Select((own, i) =>
                new IAPTrigger_EvolvePack(i + 1, SecondsOfOffer, (highest, level) => level == highest && own.Contains(highest)).Setup())];
        unlockPacks = [.. Enumerable.Range(0, 3).Select(i => new IAPTriggerUnlockPack(1, SecondsOfOffer, IAPTriggerEvent.unlock_aircraft + i).Setup())];
    }

    /// <summary>Takes all triggers down, and forgets what was offered.</summary>
    public void EndAll()
    {
        foreach (var old in (IDisposable[])[.. upgradePacks, .. evolvePacks, .. unlockPacks]) old.Dispose();
        (upgradePacks, evolvePacks, unlockPacks, onTriggerFail) = ([], [], [], Nothing);
        EndContext();
    }

    public void AddListener(IAPTriggerEvent trigger, Action<IAPTriggerEvent, object> listener)
    {
        if (!_dic.TryGetValue(trigger, out var listeners)) _dic[trigger] = listeners = [];
        listeners.Add(listener);
    }

    public void RemoveListener(IAPTriggerEvent trigger, Action<IAPTriggerEvent, object> listener) => _dic.GetValueOrDefault(trigger)?.Remove(listener);

    public void Dispatch(IAPTriggerEvent trigger, object data)
    {
        if (CacheGame.GetMaxLevel3Difficult() > RemoteConfigManager.Config.level_show_pack_end_game && _dic.TryGetValue(trigger, out var listeners))
        {
            try { foreach (var listener in listeners.ToArray()) listener(trigger, data); }
            catch (Exception e) { Log.Error("Dispatch iap event error: " + e); }
        }

        var fallback = onTriggerFail;
        onTriggerFail = Nothing;
        if ((!NetManager.Instance.IsOnline || SCSendIAPTriggerData.received_upgrade_packed) && !PopupStageManager.isWaiting) fallback();
    }

    /// <summary>Something was unlocked or evolved.</summary>
    public void TellHangar(IAPTriggerEvent forShips, HangarType kind, int type, int rank)
    {
        // What a pack has just brought calls up no popup for the next pack.
        var isOfPack = why.Length > 0;
        if (!isOfPack) why = SCSendIAPTriggerData.popup_evolve_success;
        Dispatch(EventOf(forShips, kind), (type, rank));
        if (!isOfPack) EndContext();
    }

    public void EndContext()
    {
        why = "";
        reward_evolves.Clear();
        reward_upgrades.Clear();
    }
}
