namespace Quorvel.Game.Combat;

/// <summary>Enemies that hurl themselves at the ship take turns, whatever their kind: several at once leave no way to read.</summary>
public static class LungeTurn
{
    private const double SecondsBetween = 1.6;

    /// <summary>Who has not asked for so long has died, or found something else to do.</summary>
    private const double SecondsToForget = 0.1;

    private static readonly List<(object Who, double Asked)> Waiting = [];
    private static double _next;

    public static void Begin()
    {
        Waiting.Clear();
        _next = 0;
    }

    /// <summary>Whether its lunge may begin now. Who is told to wait asks again in the next step, and comes before those who asked later.</summary>
    public static bool Take(object who)
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
            if (Time.Now - Waiting[i].Asked > SecondsToForget) Waiting.RemoveAt(i);
        var place = 0;
        while (place < Waiting.Count && Waiting[place].Who != who) place++;
        if (place == Waiting.Count) Waiting.Add(default);
        Waiting[place] = (who, Time.Now);
        if (place > 0 || Time.Now < _next) return false;
        Waiting.RemoveAt(0);
        _next = Time.Now + SecondsBetween;
        return true;
    }
}
