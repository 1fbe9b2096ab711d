namespace Quorvel.Game.Combat;

/// <summary>The sign that hangs beside the ship while its guns are silenced.</summary>
public sealed class SlientController : Behaviour
{
    public SceneObject fx_silent = null!;

    private static readonly Vector2 Beside = new(0.7f, 0.9f);

    protected override void OnLateUpdate()
    {
        if (AllPlayerManager.Ship is not { } ship) return;
        Object.Position = ship.Object.Position + Beside;
        if (ship.IsSilenced) Play();
        else Stop();
    }

    public void Play() => fx_silent.Active = true;

    public void Stop() => fx_silent.Active = false;
}
