namespace Quorvel.Game.Combat;

/// <summary>Which squad flies, who is next, and who is lost.</summary>
public sealed class SquadsCore(PlayerInit side)
{
    private readonly List<Squad> _waiting = [];
    private readonly List<Squad> _dead = [];

    /// <summary>The squads of the fight going on; none outside a level.</summary>
    public static SquadsCore? Instance { get; internal set; }

    /// <summary>Told after every change: the squad in play, the living in order, then the dead.</summary>
    public event Action<IReadOnlyList<Squad>>? onChangeSquad;

    public event Action? onAllSquadDead;

    public int AliveCount => _waiting.Count + (Squad.current == null ? 0 : 1);

    /// <summary>Somebody was brought back in this level.</summary>
    public bool isRevival { get; private set; }

    /// <summary>In play order; the first begins.</summary>
    public void InitSquadData(IEnumerable<Squad> squads)
    {
        _waiting.Clear();
        _dead.Clear();
        _waiting.AddRange(squads);
        foreach (var squad in _waiting) squad.DeactiveSquad();
        Squad.current = null;
        isRevival = false;
        if (_waiting.Count > 0) BringNext(byDie: false);
    }

    /// <summary>The next squad takes over where this one is. False while something forbids it.</summary>
    public bool Switch()
    {
        if (_waiting.Count == 0 || BattleState.SkillIsPlaying || side.Skills.SwitchRests) return false;
        side.playerControllerScript.OnBeforeChangeSquad();
        var leaving = Squad.current!;
        side.Skills.Remember(leaving);
        leaving.DeactiveSquad();
        _waiting.Add(leaving);
        BringNext(byDie: false);
        return true;
    }

    public void SquadDie(Aircraft ship)
    {
        if (Squad.current is not { } lost || lost.AcObject != ship) return;
        ship.AircraftResetSkill(byDie: true);
        lost.dead = true;
        lost.Rests = default;
        _dead.Add(lost);
        BattleState.SkillIsPlaying = false;
        Squad.current = null;
        if (_waiting.Count == 0)
        {
            if (lost.WingObject != null) lost.WingObject.Object.Active = false;
            onAllSquadDead?.Invoke();
            return;
        }
        side.playerControllerScript.OnBeforeChangeSquad();
        lost.DeactiveSquad();
        BringNext(byDie: true);
    }

    /// <summary>Brings the strongest squad back; the others stay lost.</summary>
    public void RevivalSquad()
    {
        if (_dead.Count == 0) return;
        var best = _dead[0];
        foreach (var squad in _dead)
            if ((squad.AcObject.tier, squad.AcObject.levelAircraft).CompareTo((best.AcObject.tier, best.AcObject.levelAircraft)) > 0) best = squad;
        isRevival = true;
        _dead.Remove(best);
        best.dead = false;
        BattleState.SkillIsPlaying = false;
        _waiting.Insert(0, best);
        BringNext(byDie: true);
        best.AcObject.RevivalData();
        Messages.Send("M_OnRevivalSquad");
    }

    private void BringNext(bool byDie)
    {
        var next = _waiting[0];
        _waiting.RemoveAt(0);
        Squad.current = next;
        next.ActiveSquad(side, byDie);
        PUController.Instance.SwitchSquad(next.AcObject);
        side.Skills.Begin(next, byDie);
        onChangeSquad?.Invoke([next, .. _waiting, .. _dead]);
    }
}
