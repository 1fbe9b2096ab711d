namespace Quorvel.Game.Kit;

/// <summary>The world's planet ahead: a dot at the first level, and so near at the ruler's that it fills the sky behind him.</summary>
public sealed class Landmark : Behaviour
{
    public Sprite picture = null!;

    /// <summary>How wide it is when the world begins, and when it ends.</summary>
    public MinMax Width = new(1.3f, 8);

    /// <summary>The haze before it thins on the way: a small planet must not look like an enemy.</summary>
    public MinMax Clearness = new(0.4f, 0.8f);

    /// <summary>Where it stands then; in every second world on the other side.</summary>
    public Vector2 Begin = new(2.6f, 5.4f), End = new(0.8f, 5.6f);

    /// <summary>Within a level it comes nearer for so long.</summary>
    private const float SecondsOfLevel = 100;

    private int _side, _levels;
    private float _seconds;

    public static string PictureOf(int world) => $"planet_{(world - 1) % GameContext.TOTAL_WORLD + 1}";

    /// <summary>After so many levels of the world.</summary>
    public void Show(int world, int levels)
    {
        (_side, _levels, _seconds) = (world % 2 == 0 ? -1 : 1, levels, 0);
        picture.Name = PictureOf(world);
        Object.Active = true;
        Stand();
    }

    protected override void OnUpdate()
    {
        _seconds += Time.Delta;
        Stand();
    }

    private void Stand()
    {
        var way = (_levels + MathF.Min(1, _seconds / SecondsOfLevel)) / GameContext.LevelsInWorld;
        // What one flies towards grows by the same share in the same time.
        var width = Width.Min * MathF.Pow(Width.Max / Width.Min, way);
        picture.Size = new Vector2(width, width);
        picture.Tint = picture.Tint.WithAlpha(Clearness.At(way));
        Object.LocalPosition = Maths.Lerp(Begin, End, way) * new Vector2(_side, 1);
    }
}
