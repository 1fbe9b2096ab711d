namespace Quorvel.Game.Ui;

/// <summary>A pattern that drifts through its area in game time; speeds are pictures a second.</summary>
public sealed class ScrollingTexture : Picture
{
    /// <summary>Downwards.</summary>
    public float scrollSpeed = 0.9f;

    /// <summary>To the left.</summary>
    public float scrollSpeed2 = 0.9f;

    public Vector2 Offset => new((float)(Time.Now * scrollSpeed2 % 1), -(float)(Time.Now * scrollSpeed % 1));

    protected override void Draw(DrawList list) =>
        list.Tiled(Info, new Placement(Object.ToWorld(Bounds.Centre), Object.Rotation, Object.Scale), Size, new Vector2(0.5f), new Paint(Tint, Blend),
            Offset * Info.Size * new Vector2(-1, 1));
}
