namespace Quorvel.Game.Combat;

/// <summary>The squad in play, the living in their order, then the dead in the order of their loss.</summary>
public delegate void OnChangeSquad(IReadOnlyList<Squad> squads);

public delegate void OnAllSquadDead();

/// <summary>Which squad flies, who is next, and who is lost.</summary>
public sealed class SquadsCore(PlayerInit side)
{
    private readonly List<Squad> _waiting = [];
    private readonly List<Squad> _dead = [];
    private IReadOnlyList<Squad> _teammateSquads = [];

    /// <summary>The squads of the fight going on; none outside a level.</summary>
    public static SquadsCore? Instance { get; internal set; }

    public event OnChangeSquad? onChangeSquad;

    public event OnAllSquadDead? onAllSquadDead;

    /// <summary>All that were fielded, in play order.</summary>
    public IReadOnlyList<Squad> squads { get; private set; } = [];

    public bool initialzed { get; private set; }

    public int AliveCount => _waiting.Count + (Squad.current == null ? 0 : 1);

    /// <summary>Somebody was brought back in this level.</summary>
    public bool isRevival { get; private set; }

    public Squad? curTeammateSquad { get; private set; }

    public bool canSwitch => _waiting.Count > 0 && Squad.current != null && !side.Skills.SwitchRests
        && !Squad.acAutoSkillActiving && !BattleState.SkillIsPlaying && !BattleState.GameFinished;

    /// <summary>In play order; the first begins.</summary>
    public void InitSquadData(IReadOnlyList<Squad> list)
    {
        ClearLists();
        (squads, isRevival) = (list, false);
        _waiting.AddRange(list);
        foreach (var squad in list) squad.DeactiveSquad();
        if (list.Count > 0) BringNext(byDie: false);
        (side.Object.Child(SquadsBehaviour.Name) ?? side.Object.AddChild(SquadsBehaviour.Name)).GetOrAdd<SquadsBehaviour>().Core = this;
        initialzed = true;
    }

    /// <summary>The next squad takes over where this one is. False while something forbids it.</summary>
    public bool Switch()
    {
        if (!canSwitch)
        {
            if (_waiting.Count > 0)
                Log.Info(
                    $"Can't switch  canSwitchNextSquad: {!BattleState.GameFinished} cooldown: {side.Skills.SwitchRests} "
                    + $"autoSkill: {Squad.acAutoSkillActiving} activeSkill: {BattleState.SkillIsPlaying}");
            return false;
        }
        side.OnBeforeChangeSquad();
        var leaving = Squad.current!;
        leaving.DeactiveSquad();
        _waiting.Add(leaving);
        BringNext(byDie: false);
        return true;
    }

    public void SquadDie(Aircraft ship)
    {
        if (Squad.current is not { } lost || lost.AcObject != ship) return;
        ship.AircraftResetSkill(byDie: true);
        (lost.dead, Squad.current) = (true, null);
        _dead.Add(lost);
        lost.aircraftAutoSkill?.Revival();
        lost.PilotItem?.OnChangeSquadOrDie();
        Squad.DeactiveAircraftAutoSkill();
        side.Skills.CancelSkill();
        if (_waiting.Count == 0)
        {
            EndWith(lost);
            return;
        }
        side.OnBeforeChangeSquad();
        lost.DeactiveSquad();
        BringNext(byDie: true);
    }

    /// <summary>Brings the strongest squad back; the others are out of the level.</summary>
    public void RevivalSquad()
    {
        if (squads.Where(squad => squad.dead).MaxBy(squad => (squad.AcObject.tier, squad.AcObject.levelAircraft)) is not { } best) return;
        best.AcObject.RevivalData();
        best.PilotItem?.OnRevivalPilotSquad();
        Revive(best);
        Messages.Send(MessageID.ON_REVIVAL_SQUAD);
    }

    /// <summary>An event's revival: always the first squad, in its ship's own way.</summary>
    public void RevivalSquadEvent()
    {
        if (squads is not [{ dead: true } first, ..]) return;
        first.AcObject.RevivalInEvent();
        Revive(first);
    }

    public void KillSquads()
    {
        if (Instance == this) ClearLists();
        (initialzed, onChangeSquad, onAllSquadDead) = (false, null, null);
    }

    public void InitTeammateSquad(IReadOnlyList<Squad> list, int startSlot)
    {
        _teammateSquads = list;
        if (list.Count > 0) SwitchTeammateSquad(list.Any(squad => squad.initIndex == startSlot) ? startSlot : list[0].initIndex, byDie: false, list.Count);
    }

    /// <summary>The partner's squad of that slot flies now; with none alive, all are gone.</summary>
    public void SwitchTeammateSquad(int slot, bool byDie, int squadsAlive)
    {
        var next = squadsAlive < 1 ? null : _teammateSquads.FirstOrDefault(squad => squad.initIndex == slot);
        if (next == null && squadsAlive > 0) return;

        // The partner's game also names the squad it begins with. That one is on its way in here, and would stand still at the screen's edge.
        if (next != null && next == curTeammateSquad && !byDie) return;
        curTeammateSquad?.Side.OnBeforeChangeSquad();
        foreach (var squad in _teammateSquads) squad.DeactiveSquad();
        curTeammateSquad = next;
        next?.ActiveSquad(byDie, isHaveOneSquad: false);
    }

    public void TeammateActiveAutoSkill(int slot, Vector2 position, bool byDie)
    {
        if (curTeammateSquad?.initIndex == slot) curTeammateSquad.aircraftAutoSkill?.ActiveAutoSkill(position, byDie);
    }

    /// <summary>The squad flies in from below with the ship it has now, lost or not.</summary>
    internal void BringBack(Squad squad)
    {
        foreach (var other in squads)
            if (other.dead || other == Squad.current) other.DeactiveSquad();
        if (Squad.current is { } flying && flying != squad) _waiting.Add(flying);
        isRevival |= _dead.Remove(squad);
        squad.dead = false;
        side.Skills.CancelSkill();
        _waiting.Insert(0, squad);
        BringNext(byDie: true, isAlone: true);
    }

    internal void ChargeAutoSkills()
    {
        foreach (var squad in _waiting) squad.aircraftAutoSkill?.UpdateTick();
    }

    private void Revive(Squad squad)
    {
        _dead.RemoveAll(other => other != squad);
        BringBack(squad);
    }

    private void BringNext(bool byDie, bool isAlone = false)
    {
        var next = Squad.current = _waiting[0];
        _waiting.RemoveAt(0);
        next.ActiveSquad(byDie, isAlone || squads.Count == 1);
        CoopRelay.Send(RelayCode.SquadSwitched, next.initIndex, byDie ? 1 : 0, AliveCount);
        CoopRelay.Send(RelayCode.SquadsAlive, AliveCount);
        Squad[] order = [next, .. _waiting, .. _dead];
        for (var i = 1; i < order.Length; i++) order[i].SetIndexUi(i);
        onChangeSquad?.Invoke(order);
        PUController.Instance.SwitchSquad(next.AcObject);
        side.Skills.SwitchSquad(next.initIndex);
        side.OnAfterChangeSquad(next, byDie);
    }

    // The drones stay and wait for a revival; the wing has nothing to sit on.
    private void EndWith(Squad last)
    {
        if (last.WingObject != null) last.WingObject.Object.Active = false;
        PUController.Instance.End(powerupName.superAttack);
        PUController.Instance.End(powerupName.shield);
        CoopRelay.Send(RelayCode.SquadsAlive, 0);
        Log.Info("all squad dead");
        onAllSquadDead?.Invoke();
    }

    private void ClearLists()
    {
        _waiting.Clear();
        _dead.Clear();
        Squad.current = null;
        Squad.DeactiveAircraftAutoSkill();
    }
}

/// <summary>Lets the waiting squads charge their auto skills, and takes all squads away with the level.</summary>
public sealed class SquadsBehaviour : Behaviour
{
    internal const string Name = "SquadIngame";

    internal SquadsCore? Core { get; set; }

    protected override void OnUpdate() => Core?.ChargeAutoSkills();

    protected override void OnDestroy() => Core?.KillSquads();
}
