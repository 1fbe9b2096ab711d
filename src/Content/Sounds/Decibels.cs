namespace Quorvel.Content.Sounds;

/// <summary>Between decibels, in which sounds are compared, and factors, with which they are made.</summary>
public static class Decibels
{
    public static float ToFactor(float decibels) => MathF.Pow(10, decibels / 20);

    public static float FromFactor(float factor) => 20 * MathF.Log10(MathF.Max(factor, 1e-9f));
}
