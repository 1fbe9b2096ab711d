namespace Quorvel.Game.Core;

/// <summary>Small helpers for lists, children and numbers.</summary>
public static class OrrinUtils
{
    /// <summary>Only direct children are asked.</summary>
    public static SceneObject? FindChild(SceneObject parent, string name) => parent.Child(name);

    public static List<SceneObject> FindChildren(SceneObject parent, string name) =>
        parent.Children.Where(child => child.Name == name).ToList();

    public static void MoveAnItemToFront<T>(List<T> list, int index)
    {
        var item = list[index];
        list.RemoveAt(index);
        list.Insert(0, item);
    }

    public static void MoveAnItemToEnd<T>(List<T> list, int index)
    {
        var item = list[index];
        list.RemoveAt(index);
        list.Add(item);
    }

    public static void Shuffle<T>(T[] array) => VondraGeneralExtension.Shuffle(array);

    /// <summary>Nearest whole number, halves upward.</summary>
    public static int RoundToCeil(float number) => (int)MathF.Floor(number + 0.5f);

    /// <summary>The fraction is dropped.</summary>
    public static int RoundTest(float number) => (int)number;

    /// <summary>Nearest whole number, halves away from zero.</summary>
    public static int RoundTest1(float number) => (int)MathF.Round(number, MidpointRounding.AwayFromZero);

    public static int RandomIndexByWeight(float[] array) => VondraGeneralExtension.PickByWeight(array);
}
