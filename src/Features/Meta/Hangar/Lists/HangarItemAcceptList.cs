namespace Quorvel.Game.Meta;

/// <summary>Before a side mode's level: its ships or drones, and which of them are used up or recharging.</summary>
public sealed class HangarItemAcceptList : Behaviour
{
    private const string PoolName = "HangarItem";

    private readonly List<HangarItem> _listItem = [];
    private Routine? _coCountdown;

    public List<int> ListCanUse { get; } = [];

    public List<int> ListUsed { get; } = [];

    public Grid ItemGrid => Object.Need<Grid>();

    protected override void OnEnable()
    {
        Follow(MessageID.ON_CHANGE_HANGAR_ITEM_LEVEL, (cell, level) => cell.SetLevel(level));
        Follow(MessageID.ON_CHANGE_HANGAR_ITEM_RANK, (cell, star) => cell.ShowRank(HangarShelf.Of(cell.HangarType), star.ToRank()));
        Listen(MessageID.ON_HANGAR_ITEM_UNLOCK, message => Change(message.Data.Kind, message.Data.Type, cell => cell.SetLock(false)));
        ItemGrid.Arrange();
    }

    protected override void OnDisable() => Reset();

    public void SetClanList() => Fill(HangarShelf.Ships, ModeLimits.OfShips(PopupSquad.OpenFrom.Clan));

    public void SetTrialListA() => Fill(HangarShelf.Ships, ModeLimits.OfShips(PopupSquad.OpenFrom.Trial));

    public void SetTrialListD() => Fill(HangarShelf.Drones, ModeLimits.OfDrones(PopupSquad.OpenFrom.Trial));

    /// <summary>A trial of wings has no list.</summary>
    public void SetLevelExtraListW() => Reset();

    public void SetBossAssaultList() => Fill(HangarShelf.Ships, ModeLimits.OfShips(PopupSquad.OpenFrom.BossAssault));

    /// <summary>The action is told whenever a ship has recharged.</summary>
    public void SetEndlessList(Action? onChange)
    {
        Fill(HangarShelf.Ships, ModeLimits.None);
        foreach (var cell in _listItem) (cell.ShowRecharge() ? ListUsed : ListCanUse).Add(cell.EnumType);
        UpdateIndexSquadItem();
        if (ListUsed.Count > 0) _coCountdown = Repeat(1, () => CountDown(onChange), clock: Clock.Real);
    }

    public void OnRechargeEndless(Action? onChange) => SetEndlessList(onChange);

    public void UpdateIndexSquadItem()
    {
        var squads = SquadRoster.Load();
        foreach (var cell in _listItem) cell.SetSquad(squads.NumberOf(squad => squad.AircraftType == cell.EnumType));
        ItemGrid.Arrange();
    }

    public void Reset()
    {
        Stop(_coCountdown);
        _listItem.ForEach(cell => Pools.Return(cell.Object));
        _listItem.Clear();
        ListCanUse.Clear();
        ListUsed.Clear();
    }

    private void Fill(HangarShelf shelf, ModeLimits limits)
    {
        Reset();
        ListUsed.AddRange(limits.Used);
        ListCanUse.AddRange(limits.Offered ?? []);
        foreach (var type in limits.Offered ?? shelf.Types)
        {
            var cell = Pools.Named(PoolName).Spawn(Templates.Get(PoolName), parent: Object).Need<HangarItem>();
            cell.Object.LocalScale = Vector2.One;
            limits.Mark(cell.Show(shelf, type, shelf.RankOf(type), shelf.LevelOf(type), !shelf.IsOwned(type)).SetBoxCollider(false));
            _listItem.Add(cell);
        }

        ItemGrid.Sorting = HangarCustomSort.SortByLevel;
        ItemGrid.Arrange();
    }

    private void CountDown(Action? onChange)
    {
        foreach (var ship in _listItem.Where(cell => cell.IsRepairingEndless && !cell.ShowRecharge()).Select(cell => cell.EnumType).ToArray())
        {
            ListUsed.Remove(ship);
            ListCanUse.Add(ship);
            onChange?.Invoke();
        }
    }

    private void Follow(News<(HangarType Kind, int Type, int Value)> change, Action<HangarItem, int> show) =>
        Listen(change, message => Change(message.Data.Kind, message.Data.Type, cell => show(cell, message.Data.Value)));

    private void Change(HangarType kind, int type, Action<HangarItem> show)
    {
        if (_listItem.Find(cell => cell.HangarType == kind && cell.EnumType == type) is { } found) show(found);
        ItemGrid.Arrange();
    }
}
