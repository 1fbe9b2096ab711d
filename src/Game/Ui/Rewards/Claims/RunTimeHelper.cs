namespace Quorvel.Game.Ui;

/// <summary>Closes a contract such as IClaim over a class that is only known in play, once for each pair.</summary>
public static class RunTimeHelper
{
    private static readonly Dictionary<(Type Generic, Type Type), Type> Built = [];

    public static Type BuildTypeRunTime(Type generic, Type type)
    {
        if (!Built.TryGetValue((generic, type), out var closed)) Built[(generic, type)] = closed = generic.MakeGenericType(type);
        return closed;
    }
}
