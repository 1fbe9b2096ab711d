namespace Quorvel.Game.Bosses;

/// <summary>What becomes of looped entries in a set piece that has a time limit. In one without, they run once.</summary>
public enum OverrideLoops { Never, AtOnce, AfterFirstWait }

/// <summary>How one kind of boss reads its table. The defaults are the plainest reading: strict thresholds, each list once, no waits.</summary>
public sealed record RunnerRules
{
    /// <summary>The kit's own course: lists go round for ever, it drifts, changes its form between phases and is safe in set pieces.</summary>
    public static readonly RunnerRules Kit = new()
    {
        GoesBack = false, RepeatsList = true, HonoursRandom = true, Drifts = true, ChangesForm = true, KeepsLevelEvents = true,
        HasAssaultGate = false, IsImmuneInOverride = true, HonoursTimeLimit = true, OverrideEndsWithList = true,
    };

    /// <summary>A phase begins at its threshold already, not only below it.</summary>
    public bool EntersAtThreshold { get; init; }

    /// <summary>Off: no heal leads back into the first phase.</summary>
    public bool TestsFirstPhase { get; init; } = true;

    /// <summary>Off: no heal leads back at all.</summary>
    public bool GoesBack { get; init; } = true;

    /// <summary>Off: the list runs once, and only its looped entries go on.</summary>
    public bool RepeatsList { get; init; }

    public bool HonoursRandom { get; init; }

    /// <summary>Random passes leave out entries that call nothing.</summary>
    public bool SkipsUnbound { get; init; }

    /// <summary>Of two entries of one name the first is found, not the last.</summary>
    public bool FindsFirstOfName { get; init; }

    public float SecondsBeforeNormal { get; init; }

    public float SecondsBeforeOverride { get; init; }

    /// <summary>In the boss assault no set piece begins in its first four seconds.</summary>
    public bool HasAssaultGate { get; init; } = true;

    /// <summary>Off: each start also ends the timed events that its level has bound.</summary>
    public bool KeepsLevelEvents { get; init; }

    public bool Drifts { get; init; }

    /// <summary>A new phase begins with a change of form.</summary>
    public bool ChangesForm { get; init; }

    public bool PlaysShotSounds { get; init; }

    public bool IsImmuneInOverride { get; init; }

    /// <summary>A set piece with a time limit shows it, and ends by it.</summary>
    public bool HonoursTimeLimit { get; init; }

    /// <summary>Its clock says so: the player has a task to do in that time, not just to hold out.</summary>
    public bool HealsAtTimeLimit { get; init; }

    /// <summary>It ends by its limit all the same, but no clock tells of it.</summary>
    public bool HidesTimeLimit { get; init; }

    /// <summary>A set piece without a time limit ends after its last entry. Off: by its count, or by the boss's own call.</summary>
    public bool OverrideEndsWithList { get; init; }

    /// <summary>A count beyond the length of the set piece ends it too.</summary>
    public bool CountMayExceed { get; init; }

    /// <summary>Off: skills that still run at the end of a set piece are not cut short.</summary>
    public bool OverrideEndCutsSkills { get; init; } = true;

    public OverrideLoops OverrideLoops { get; init; }
}
