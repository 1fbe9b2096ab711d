using Quorvel.Game.Bosses;

namespace GAME_ZIZUR._5Pello.Scripts;

/// <summary>One phase of a boss whose actions are stored calls.</summary>
[SettingsGroup]
public sealed class DataPhaseNew : ScriptedPhase<ActionNormal>
{
    public OverDriveData listActionOverDrive = new();

    public override IReadOnlyList<BossStep> OverrideActions => listActionOverDrive.actionInOverDrive;

    public override float OverrideSeconds => listActionOverDrive.timeValueOverDrive;
}

/// <summary>The set piece that opens such a phase.</summary>
[SettingsGroup]
public sealed class OverDriveData
{
    public List<ActionOverDrive> actionInOverDrive = [];

    /// <summary>Seconds of its countdown; none at 0 or less.</summary>
    public float timeValueOverDrive;
}

/// <summary>An entry that is one stored call, and goes by that call's name.</summary>
public abstract class DelegateStep : BossStep
{
    public UIEventDelegate.EventDelegateCustom action = new();

    public override string Name => action.mEventName;

    public override bool IsBound => action.isValid;

    public override void Invoke() => action.Execute();
}

[SettingsGroup]
public sealed class ActionNormal : DelegateStep
{
    public bool isSound;
    [SoundName] public string[] soundAction = [];
}

[SettingsGroup]
public sealed class ActionOverDrive : DelegateStep;
