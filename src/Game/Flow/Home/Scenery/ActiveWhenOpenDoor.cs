namespace Quorvel.Game.Flow;

/// <summary>Keeps things back until the player can see them come.</summary>
public sealed class ActiveWhenOpenDoor : Behaviour
{
    public Latecomer[] objects = [];

    public void OnOpenDoorComplete()
    {
        foreach (var late in objects) Delay(MathF.Max(0, late.Seconds), () => late.Thing.Active = true, Clock.Real);
    }

    protected override void OnEnable() => Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => OnOpenDoorComplete());

    [SettingsGroup]
    public sealed class Latecomer
    {
        public SceneObject Thing = null!;
        public float Seconds;
    }
}

/// <summary>Notes a tap that came before the doors had opened.</summary>
public sealed class ClickBeforeOpenDoor : Behaviour
{
    public void OnClickButton() => Log.Info("ClickBeforeOpenDoor");
}
