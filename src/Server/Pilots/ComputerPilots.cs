namespace Quorvel.Server;

/// <summary>
/// The one roster of those who fill duels, boards and clans where people are missing. Nothing of them is stored: all follows from the
/// seed and the clock. They have no line, so none of them can ever say a word.
/// </summary>
public sealed class ComputerPilots : Feature
{
    private const long FirstId = 1001;
    private const long LastId = 99_999;

    public IReadOnlyList<ComputerPilot> All =>
        field ??= [.. Enumerable.Range(0, Roster.Count).Select(place => new ComputerPilot(Roster, Server.Get<DuelSeasons>(), FirstId + place, place))];

    /// <summary>Stands before their names, and before those of their clans.</summary>
    public string Mark => Roster.mark;

    private PilotRoster Roster => field ??= Server.Content.Read<PilotRoster>("computer_pilots");

    public static bool IsOne(long player) => player is >= FirstId and <= LastId;

    public ComputerPilot? Find(long player) => IsOne(player) ? All.ElementAtOrDefault((int)(player - FirstId)) : null;

    /// <summary>So many different ones; the same topic gives the same, and fewer are the first of more.</summary>
    public IEnumerable<ComputerPilot> Draw(string topic, int count) => All.OrderBy(pilot => pilot.Chance(topic)).Take(count);

    /// <summary>Opponents and teammates for a duel: some of those whose rating is nearest.</summary>
    public IEnumerable<ComputerPilot> Near(int rating, string match, int count = 1) =>
        All.OrderBy(pilot => Math.Abs((long)pilot.Rating(Server.Now) - rating)).Take(count + Roster.choiceOfOpponents).OrderBy(pilot => pilot.Chance(match))
            .Take(count);

    /// <summary>One of so many crews, weak and strong mixed; nobody is in two.</summary>
    public IEnumerable<ComputerPilot> Crew(int number, int crews) => All.Where((_, place) => place % crews == number);

    /// <summary>No person may pass for one of them.</summary>
    public string WithoutMark(string? name)
    {
        name = (name ?? "").Trim();
        while (name.StartsWith(Roster.mark, StringComparison.OrdinalIgnoreCase)) name = name[Roster.mark.Length..].Trim();
        return name;
    }
}

/// <summary>What the computer pilots are made of. Pairs are the weakest pilot's value and the strongest one's.</summary>
public sealed class PilotRoster
{
    public ulong seed;
    public string[] callSigns = [];
    public int pilotsPerCallSign;
    public int avatars, frames, choiceOfOpponents, ratingSwing, levelsPerRank;
    public int[] ships = [], drones = [], wings = [];
    public int[] rating = [], hangarLevel = [], campaignLevel = [], duelsPerWeek = [], sortiesPerRun = [];
    public DateTime flyingSince;

    /// <summary>Stands before every name, so that no screen can forget to say what they are.</summary>
    public readonly string mark = "[CPU]";

    public int Count => callSigns.Length * pilotsPerCallSign;
}
