namespace Quorvel.Game.Ui;

/// <summary>
/// Turns while an answer is on its way. One that takes too long counts as lost: then it says that there is no connection. Whoever shows it asks again on the
/// next line, and it turns anew.
/// </summary>
public sealed class WaitingWheel : Behaviour
{
    public SceneObject Wheel = null!, Offline = null!;

    /// <summary>Longer than it takes to notice that a line is silent.</summary>
    public float SecondsOfPatience = 20;

    private float _waited;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Turn());
        Turn();
    }

    protected override void OnUpdate()
    {
        if (Wheel.Active && (_waited += Time.RealDelta) > SecondsOfPatience) (Wheel.Active, Offline.Active) = (false, true);
    }

    private void Turn() => (_waited, Wheel.Active, Offline.Active) = (0, true, false);
}
