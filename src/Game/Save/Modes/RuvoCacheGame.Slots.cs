namespace Quorvel.Game.Save;

/// <summary>Each quest slot by a name of its own.</summary>
public static partial class RuvoCacheGame
{
    public static string GetEndlessQuest1() => GetEndlessQuest(1);
    public static string GetEndlessQuest2() => GetEndlessQuest(2);
    public static string GetEndlessQuest3() => GetEndlessQuest(3);
}
