namespace Quorvel.Game.Bosses;

/// <summary>One phase of a boss whose set piece stands in a record of its own.</summary>
public abstract class ScriptedPhase<TAction> : IBossPhase where TAction : BossStep
{
    public float hpPercent = 100;
    public bool isRandomAction;

    /// <summary>Passes that begin at the first action.</summary>
    public int timeStartRandom;
    public List<TAction> listActionInPhase = [];

    float IBossPhase.Threshold => hpPercent;

    int? IBossPhase.PassesInOrder => isRandomAction ? timeStartRandom : null;

    IReadOnlyList<BossStep> IBossPhase.Actions => listActionInPhase;

    public abstract IReadOnlyList<BossStep> OverrideActions { get; }

    public abstract float OverrideSeconds { get; }
}
