namespace Quorvel.Engine;

/// <summary>Names of the 32 layers and which of them touch each other.</summary>
public static class Layers
{
    private static readonly string[] Names = new string[32];
    private static readonly uint[] Touching = new uint[32];
    private static LayerAttribute[]? _plan;

    static Layers() => Reset();

    public static int Numbered(string name)
    {
        var index = Array.IndexOf(Names, name);
        return index >= 0 ? index : throw new ArgumentException($"There is no layer {name}");
    }

    public static string NameOf(int layer) => Names[layer];

    public static void Name(int layer, string name) => Names[layer] = name;

    public static void Touch(int a, int b, bool touch = true)
    {
        Touching[a] = touch ? Touching[a] | 1u << b : Touching[a] & ~(1u << b);
        Touching[b] = touch ? Touching[b] | 1u << a : Touching[b] & ~(1u << a);
    }

    public static void TouchNothing() => Array.Clear(Touching);

    public static bool CanTouch(int a, int b) => (Touching[a] >> b & 1) != 0;

    /// <summary>As the game's classes say it.</summary>
    internal static void Reset()
    {
        Array.Fill(Touching, uint.MaxValue);
        for (var i = 0; i < 32; i++) Names[i] = i == 0 ? "Default" : "";
        _plan ??= [.. ClassNames.Marked<LayerAttribute>()];
        foreach (var layer in _plan)
        {
            Names[layer.Number] = layer.Name;
            foreach (var other in _plan) Touch(layer.Number, other.Number, false);
        }
        foreach (var layer in _plan)
            foreach (var name in layer.Touches.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Touch(layer.Number, Numbered(name));
    }
}
