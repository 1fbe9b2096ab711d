namespace Quorvel.Game.Kit;

/// <summary>A pooled thing brings no streak along from where it was before.</summary>
public sealed class RestartTrail : Behaviour
{
    protected override void OnDisable() => Get<Trail>()?.Clear();
}
