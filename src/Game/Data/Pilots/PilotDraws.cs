namespace Quorvel.Game.Data;

/// <summary>Which pilot a draw brings, by the rates of recruitment.</summary>
public static class PilotDraws
{
    /// <summary>Up to this draw since the last five-star pilot there is none of four stars, and none of five.</summary>
    public const int LastWithoutFour = 4, LastWithoutFive = 25;

    private const int Four = 4, Five = 5;

    /// <summary>Each pilot's chance in percent.</summary>
    public static Dictionary<int, (float rate, int star)> Chances =>
        GachaPilotSheetSource.GetDictionary().Values.ToDictionary(row => row.id, row => (row.rate, row.star));

    /// <summary>Any of that star, each as likely; 0 when there is none.</summary>
    public static int OneOf(int star) => OfStar(star).GetRandom();

    public static int[] OfStar(int star) => [.. Chances.Where(pilot => pilot.Value.star == star).Select(pilot => pilot.Key)];

    /// <summary>Any that so many draws have opened; good ones are rare.</summary>
    public static (int Id, int Star) Draw(int draws = int.MaxValue)
    {
        var open = Chances.Where(pilot => pilot.Value.star switch { Four => draws > LastWithoutFour, Five => draws > LastWithoutFive, _ => true }).ToArray();
        var drawn = open.GetRandomByWeight(open.Select(pilot => pilot.Value.rate), out _);
        return (drawn.Key, drawn.Value.star);
    }
}
