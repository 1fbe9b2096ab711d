namespace Quorvel.Game.Bosses;

/// <summary>One entry of a boss's list, and the seconds until the next.</summary>
[SettingsGroup]
public abstract partial class BossStep
{
    public float timeNextAction = 4;

    /// <summary>Guns that its skill starts one after the other.</summary>
    public List<BulletData> bulletData = [];

    /// <summary>It comes again every so many seconds, beside the rest of the list.</summary>
    public bool isLoop;
    public float timeLoop;

    /// <summary>A boss that drifts glides to another place meanwhile.</summary>
    public bool Drifts = true;

    /// <summary>What skills look it up by.</summary>
    public abstract string Name { get; }

    /// <summary>It calls anything at all.</summary>
    public abstract bool IsBound { get; }

    public bool HasRun { get; set; }

    public abstract void Invoke();
}

/// <summary>An entry whose calls the template binds, with free numbers for its skill.</summary>
public abstract partial class EventStep : BossStep
{
    public EventCalls action = new();
    public int[] dataExtra = [];
    public float[] dataExtraBonus = [];

    public override bool IsBound => !action.Empty;

    public override void Invoke() => action.Invoke();
}

[SettingsGroup]
public sealed class ActionInPhase : EventStep
{
    public string actionName = "";
    public bool isSound;
    [SoundName] public string[] soundAction = [];

    public override string Name => actionName;
}

[SettingsGroup]
public sealed class ActionInOverride : EventStep
{
    public string actionOverrideName = "";

    /// <summary>Of the move that its skill makes.</summary>
    public Ease ease = Ease.Linear;
    public float moveDuration;

    public override string Name => actionOverrideName;
}
