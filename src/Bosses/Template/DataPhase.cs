namespace GAME_ZIZUR._5Pello.Scripts.Boss;

/// <summary>One phase of a boss on the first template.</summary>
[SettingsGroup]
public sealed class DataPhase : ScriptedPhase<ActionInPhase>
{
    public OverDrive listActionOverDrive = new();

    public override IReadOnlyList<BossStep> OverrideActions => listActionOverDrive.actionInOverDrive;

    public override float OverrideSeconds => listActionOverDrive.timeValueOverDrive;
}

/// <summary>The set piece that opens such a phase.</summary>
[SettingsGroup]
public sealed class OverDrive
{
    public List<ActionInOverDrive> actionInOverDrive = [];

    /// <summary>Above 0 it lasts so many seconds, and its looped entries loop; else it ends with its list.</summary>
    public float timeValueOverDrive;
}

[SettingsGroup]
public sealed class ActionInOverDrive : EventStep
{
    public string actionOverDriveName = "";

    public override string Name => actionOverDriveName;
}

/// <summary>One step of a boss that has lost its arms.</summary>
[SettingsGroup]
public sealed class ActionNoArm
{
    public EventCalls action = new();
    public float timeNextAction;
}

/// <summary>Marks the object that holds the phases of a boss on the first template.</summary>
public sealed class PhaseBase : Behaviour;
