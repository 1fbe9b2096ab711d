namespace Quorvel.Game.Bosses;

/// <summary>One row of a boss's table, as the runner reads it.</summary>
public interface IBossPhase
{
    /// <summary>The percent of the health at which it begins.</summary>
    float Threshold { get; }

    /// <summary>How many passes begin at the first action before they begin anywhere; none for a list that runs in order.</summary>
    int? PassesInOrder { get; }

    IReadOnlyList<BossStep> Actions { get; }

    /// <summary>The set piece that opens the phase; may be empty.</summary>
    IReadOnlyList<BossStep> OverrideActions { get; }

    /// <summary>The set piece's time limit; none at 0 or less.</summary>
    float OverrideSeconds { get; }
}

/// <summary>One phase of a boss that follows its health.</summary>
[SettingsGroup]
public sealed class PhaseData : IBossPhase
{
    public float hpPercent = 100;
    public bool isRandomAction;
    public int numberStartRandom = 1;
    public Override listactionOverride = new();
    public List<ActionInPhase> listActionInPhase = [];

    float IBossPhase.Threshold => hpPercent;

    int? IBossPhase.PassesInOrder => isRandomAction ? numberStartRandom : null;

    IReadOnlyList<BossStep> IBossPhase.Actions => listActionInPhase;

    IReadOnlyList<BossStep> IBossPhase.OverrideActions => listactionOverride.actionInOverride;

    float IBossPhase.OverrideSeconds => listactionOverride.timeValueOverride;
}

/// <summary>One phase of a boss that follows a clock.</summary>
[SettingsGroup]
public sealed class PhaseDataChangeTime : IBossPhase
{
    public float timeInPhase;
    public Override listActionOverride = new();
    public List<ActionInPhase> listActionInPhase = [];

    float IBossPhase.Threshold => 0;

    int? IBossPhase.PassesInOrder => null;

    IReadOnlyList<BossStep> IBossPhase.Actions => listActionInPhase;

    IReadOnlyList<BossStep> IBossPhase.OverrideActions => listActionOverride.actionInOverride;

    float IBossPhase.OverrideSeconds => listActionOverride.timeValueOverride;
}

/// <summary>The set piece that opens a phase.</summary>
[SettingsGroup]
public sealed class Override
{
    public List<ActionInOverride> actionInOverride = [];

    /// <summary>Seconds that it may last; no limit at 0 or less.</summary>
    public float timeValueOverride;
}

/// <summary>Marks the object that holds a boss's phases.</summary>
public sealed class PhaseBaseChange : Behaviour;
