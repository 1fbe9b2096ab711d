namespace Quorvel.Engine;

public enum Blend { Normal, Add }

/// <summary>
/// How a picture is laid on: its tint, whether it adds light, how far it flashes white, whether it has lost most of its colours, and by how many degrees of the
/// colour wheel the rest is turned. Added light keeps its colour.
/// </summary>
public readonly record struct Paint(Colour Tint, Blend Blend = Blend.Normal, float Flash = 0, bool IsGrey = false, float Hue = 0)
{
    /// <summary>How white a thing turns when it is hit: bright, but still itself under steady fire.</summary>
    public const float HitWhite = 0.72f;

    /// <summary>How much of its colours a grey thing loses: one still sees what it would be.</summary>
    public const float GreyShare = 0.62f;

    /// <summary>What the card is told beside the tint.</summary>
    internal uint Effect => Light | (uint)(Math.Clamp(Flash, 0, 1) * 255) << 8 | (IsGrey ? (uint)(GreyShare * 255) << 16 : 0);

    private uint Light => Blend == Blend.Add ? 255u : Hue == 0 ? 0 : (uint)Math.Clamp((Hue % 360 + 360) % 360 / 360 * 255, 1, 254);

    public static implicit operator Paint(Colour tint) => new(tint);
}

/// <summary>A look that many pictures share: darker, greyer, or both.</summary>
public sealed record Material(Colour Shade, bool IsGrey);

public enum FillKind { Full, FromLeft, FromRight, FromBottom, FromTop, Round }

/// <summary>How much of a picture shows: bars and waiting clocks. Round goes clockwise from the top.</summary>
public readonly record struct Fill(FillKind Kind, float Amount)
{
    public static Fill Full => default;
}
