namespace Quorvel.Game.Flow;

/// <summary>Keeps the squad in the middle of the room that home's rows leave it, as large as fits.</summary>
public sealed class HomeBerth : Behaviour
{
    /// <summary>The room lies between these two.</summary>
    public Widget Above = null!, Below = null!;

    /// <summary>The buttons that lie over the squad.</summary>
    public SceneObject Taps = null!;

    /// <summary>Units that the squad needs at its full size, and the size that the columns allow.</summary>
    public float Height = 6, LargestScale = 0.88f;

    protected override void OnLateUpdate()
    {
        if (!Below.InPlay) return;

        var (top, bottom) = (Above.WorldBounds.Min.Y, Below.WorldBounds.Max.Y);
        Object.LocalPosition = new Vector2(0, (top + bottom) / 2);
        Object.LocalScale = Taps.LocalScale = new Vector2(MathF.Min((top - bottom) / Height, LargestScale));
        Taps.LocalPosition = Object.LocalPosition * View.CanvasPerUnit;
    }
}
