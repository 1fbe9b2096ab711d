namespace Quorvel.Game.Combat;

/// <summary>Hands what the ship picks up to the kind's handler, and keeps the sums of what was chosen before the level.</summary>
public sealed partial class PUController : BrxSingletonMonoBehavior<PUController>
{
    /// <summary>The class of each kind.</summary>
    private static readonly Lazy<Dictionary<powerupName, Type>> Kinds = new(() => Classes.MakeAllBelow<PUBase>()
        .Where(handler => !handler.GetType().IsDefined(typeof(MadeByCodeAttribute), false))
        .ToDictionary(handler => handler.pName, handler => handler.GetType()));

    /// <summary>Those that were taken in this fight, and one of each of the others, made while the fight is built.</summary>
    private readonly Dictionary<powerupName, PUBase> _pus = new(64), _spares = new(64);

    /// <summary>The one of this battle.</summary>
    public static PUController Instance => instance!;

    /// <summary>Told with the kind, and with what its item carried; an event or a mode counts its own pick-ups here.</summary>
    public event Action<powerupName, PUMonoData?>? Taken;

    public ChosenBoosts Chosen { get; private set; } = new();

    /// <summary>How many skills of ship, drones and wing were picked up.</summary>
    public int AirCraftAS { get; internal set; }
    public int DroneAS { get; internal set; }
    public int WingAS { get; internal set; }

    /// <summary>Boxes that a video opens after the level.</summary>
    public List<RewardInfo> listBoxAds { get; } = [];

    protected override void OnWake()
    {
        base.OnWake();
        MakeSpares();
    }

    protected override void OnDestroy()
    {
        StopCoroutineChain();
        base.OnDestroy();
    }

    /// <summary>False for an item that would do nothing for the ship in play.</summary>
    public static bool Helps(SceneObject item) => item.Get<ItemController>() is not { } pickUp || instance is not { } taker
        || AllPlayerManager.Ship is not { } ship || (taker._pus.GetValueOrDefault(pickUp.name) ?? taker._spares[pickUp.name]).Helps(ship);

    public static bool Helps(string template) => !Templates.Has(template) || Helps(Templates.Get(template));

    public PUBase? Execute(SceneObject item, Aircraft ac) =>
        item.Get<ItemController>() is { } pickUp ? Execute(pickUp.name, ac, item.Get<PUMonoData>(), item.Position) : null;

    /// <summary>As if an item with that value had been taken.</summary>
    public PUBase Execute(powerupName name, Aircraft ac, float value) => Execute(name, ac, new PuMonoData2021 { value = value }, ac.Object.Position);

    public PUBase GetPu(powerupName name) => _pus.TryGetValue(name, out var handler) ? handler : InitPu(name);

    /// <summary>Ends a timed power-up before its time.</summary>
    public void End(powerupName name) => (_pus.GetValueOrDefault(name) as PUBase2021)?.Undo();

    /// <summary>Before the squads of a fight are built.</summary>
    public void ResetDataPoweup()
    {
        StopCoroutineChain();
        _pus.Clear();
        MakeSpares();
        (Chosen, AirCraftAS, DroneAS, WingAS) = (new ChosenBoosts(), 0, 0, 0);
    }

    public void StopCoroutineChain()
    {
        foreach (var handler in _pus.Values) handler.StopCoroutine();
    }

    internal void SwitchSquad(Aircraft next) => TellValued(boost => boost.SwitchSquad(next));

    /// <summary>One that fails keeps the change from none of the others.</summary>
    internal void TellValued(Action<PUBase2021> tell)
    {
        foreach (var boost in _pus.Values.OfType<PUBase2021>().ToArray())
            try { tell(boost); }
            catch (Exception e) { Log.Error(e, $"===========<><> {boost.pName}"); }
    }

    private PUBase Execute(powerupName name, Aircraft ac, PUMonoData? data, Vector2 position)
    {
        var handler = GetPu(name);
        if (data != null) handler.SetData(data);
        handler.Execute(ac, position);
        Taken?.Invoke(name, data);
        return handler;
    }

    private PUBase InitPu(powerupName name) => _pus[name] = _spares.Remove(name, out var spare) ? spare : Make(name);

    private void MakeSpares()
    {
        foreach (var name in Enum.GetValues<powerupName>())
            if (!_spares.ContainsKey(name)) _spares[name] = Make(name);
    }

    private static PUBase Make(powerupName name) => (PUBase)Activator.CreateInstance(Kinds.Value[name])!;
}

/// <summary>The sums of the power-ups that the player chose before the level: shares, and seconds of rest.</summary>
public sealed class ChosenBoosts
{
    public float hpBonus, atkUp, spdUp, defUp, crdUp, goldUp, minionDefDown, minionBossDefDown, bossDefDown;
}
