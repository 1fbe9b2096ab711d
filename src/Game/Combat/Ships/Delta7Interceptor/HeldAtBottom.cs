namespace Quorvel.Game.Combat;

/// <summary>Keeps a gun at the bottom of the screen, under its ship.</summary>
public sealed class HeldAtBottom : Behaviour
{
    private const float Height = -7.5f;

    protected override void OnLateUpdate() => Object.Position = new Vector2(Object.Parent!.Position.X, Height);
}
