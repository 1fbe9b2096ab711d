using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss whose skills know their entries by fixed names, and whose set piece ends with its last counted step or with the player's feat.</summary>
public abstract partial class CountingBoss : NamedBoss
{
    private const float SecondsBetweenFlashes = 0.14f;

    private Rig[] _pieces = [];
    private double _nextFlash;
    private bool _hasLeftOverride;

    protected override void OnWake()
    {
        base.OnWake();
        _pieces = [.. Object.GetAll<Rig>(alsoInactive: true)];
    }

    public override void EffectHit()
    {
        if (Time.RealNow < _nextFlash) return;
        _nextFlash = Time.RealNow + SecondsBetweenFlashes;
        foreach (var piece in _pieces) piece.Flash(0.035f, 0.22f);
    }

    public override IEnumerator StartOverrideAction()
    {
        _hasLeftOverride = false;
        return base.StartOverrideAction();
    }

    /// <summary>With the last step the player's time is up.</summary>
    public override void CheckEndOverride(int count)
    {
        if (count == phaseData[phase].listactionOverride.actionInOverride.Count) EndOverride(isByTime: true);
    }

    protected override void OnOverrideEnd(bool isByTime) => _hasLeftOverride = true;

    /// <summary>The player has done the set piece's task: all that runs is cut, a time-out under way too.</summary>
    protected void WinOverride()
    {
        if (bossFx || !isOverride) return;
        StopAll();
        if (_hasLeftOverride) _ = Run(ReturnToList(isByTime: false));
        else EndOverride();
    }

    protected virtual string NameOfStep(string kind, int count) => KeptText.Of(kind, count);

    protected ActionInOverride Step(string kind) => GetActionInOverride(NameOfStep(kind, dem))!;

    /// <summary>So many fiftieths of its full health, ten a second.</summary>
    protected IEnumerator HealFiftieths(int steps) => Heal(maxHP / 50 * steps, maxHP / 50);
}

/// <summary>A hit side that nothing reaches, no bomb either, while its hit area is off.</summary>
public abstract class GuardedCollision : LateCollision
{
    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;
}
