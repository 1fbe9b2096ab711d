namespace Quorvel.Game.Combat;

/// <summary>The ship's own shots, grown large, that race along the beam or flame of its super attack: it is known by them there too. Only a look.</summary>
public sealed class BeamShots : Drawable
{
    [PictureName] public string Picture = "ship_super1";
    public float Size = 1;

    /// <summary>Side by side at these places; with a spread they move apart, so much with each unit of the way.</summary>
    public float[] Places = [0];
    public float Spread;

    /// <summary>How far they swing to both sides, and on what length.</summary>
    public float Weave;
    public float WaveLength = 5;
    public float Spacing = 1.6f;
    public float Length = 16;

    private const float Speed = 20, LengthOfRise = 1, LengthOfFall = 3;

    private static readonly Vector2 Pivot = new(0.5f, 0.68f);

    protected override float Reach => Length + Size;

    protected override void Draw(DrawList list)
    {
        var (picture, first) = (Sprites.Find(Picture), (float)(Time.Now * Speed % Spacing));
        var size = picture.Size * (Size / picture.Size.X);
        for (var way = first; way < Length; way += Spacing)
        {
            // They grow and shrink: paler ones would look grey in the light.
            var grown = MathF.Min(1, MathF.Min(way / LengthOfRise, (Length - way) / LengthOfFall));
            foreach (var place in Places)
            {
                var (here, ahead) = (At(place, way), At(place, way + 0.1f) - At(place, way));
                var turn = Object.Rotation - MathF.Atan2(ahead.X, ahead.Y) * 180 / MathF.PI;
                list.Quad(picture, new Placement(Object.ToWorld(here), turn, Vector2.One), size * grown, Pivot, Colour.White);
            }
        }
    }

    private Vector2 At(float place, float way) => new(place * (1 + way * Spread) + Weave * MathF.Sin(way / WaveLength * MathF.Tau), way);
}
