namespace Quorvel.Engine;

/// <summary>Soft light that breathes: engines, cores, things about to go off.</summary>
public sealed class Glow : Sprite
{
    /// <summary>Opacity at the weakest and at the strongest.</summary>
    public MinMax Strength = new(0.5f, 1);

    /// <summary>How much wider it is at its strongest.</summary>
    public float Growth = 0.15f;
    public float SecondsPerBreath = 1;
    public Clock Clock = Clock.Game;

    public Glow() => (Name, Blend) = ("glow", Blend.Add);

    protected internal override void Draw(DrawList list)
    {
        if (IsHidden) return;
        var phase = SecondsPerBreath <= 0 ? 0.5f : (float)(Clock.Now / SecondsPerBreath % 1);
        var breath = 0.5f - MathF.Cos(phase * MathF.Tau) / 2;
        list.Quad(Info, Object, ShownSize * (1 + Growth * breath), Pivot, new Paint(Tint.WithAlpha(Tint.A * Strength.At(breath)), Blend, Whiteness));
    }
}
