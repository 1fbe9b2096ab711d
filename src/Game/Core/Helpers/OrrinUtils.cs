namespace Quorvel.Game.Core;

/// <summary>Small helpers for lists, children and numbers.</summary>
public static partial class OrrinUtils
{
    public static int RandomIndexByWeight(float[] array) => Lists.PickByWeight(array);
}
