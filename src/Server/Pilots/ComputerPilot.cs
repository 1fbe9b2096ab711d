using System.Globalization;
using Quorvel.Game.Combat;
using Quorvel.Game.Data;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>One pilot of the roster, from the weakest at the first place to the strongest at the last.</summary>
public sealed class ComputerPilot
{
    private const int DaysPerWeek = 7;
    private const double StarsPerLevel = 2.5;

    private readonly PilotRoster _roster;
    private readonly DuelSeasons _seasons;

    internal ComputerPilot(PilotRoster roster, DuelSeasons seasons, long id, int place)
    {
        _roster = roster;
        _seasons = seasons;
        Id = id;
        Skill = (place + 0.5) / roster.Count;
        Name = $"{roster.mark} {roster.callSigns[place % roster.callSigns.Length]} {place / roster.callSigns.Length + 1}";
    }

    public long Id { get; }

    public string Name { get; }

    /// <summary>Between 0 and 1.</summary>
    public double Skill { get; }

    /// <summary>A number from 0 to below 1 that is always the same for this pilot and this topic, on every machine.</summary>
    public double Chance(string topic, long turn = 0)
    {
        var state = Mix(Mix(_roster.seed + (ulong)Id) + (ulong)turn);
        foreach (var letter in topic) state = Mix(state + letter);
        return (state >> 11) / (double)(1UL << 53);
    }

    /// <summary>In duels; a little different each day.</summary>
    public int Rating(DateTime now) => BySkill(_roster.rating) + (int)((Chance("form", Period.Daily.RunAt(now)) * 2 - 1) * _roster.ratingSwing);

    /// <summary>Rises in a few sorties at the pilot's own hours, never falls, and stands still from the end on.</summary>
    public long Score(string topic, Rivals rivals, DateTime now)
    {
        var passed = now >= rivals.End ? 1 : now <= rivals.Start ? 0 : (now - rivals.Start) / (rivals.End - rivals.Start);
        var sorties = BySkill(_roster.sortiesPerRun);
        var flown = Math.Floor(passed * sorties + Chance(topic, 1));
        // Few are near the top, as among people.
        var reach = (Skill * Skill * 3 + Chance(topic, 2)) / 4;
        var share = flown / sorties;
        // The first flights bring most of what the best one will: each later one has to beat them.
        return (long)(rivals.Best * reach * (rivals.IsOneFlight ? Math.Sqrt(Math.Sqrt(share)) : share));
    }

    /// <summary>As lists show the pilot.</summary>
    public Player Record(DateTime now)
    {
        var duels = (int)(Math.Max(0, (now - _roster.flyingSince).Days) * BySkill(_roster.duelsPerWeek) / (double)DaysPerWeek);
        var won = (int)(duels * (Skill + 1) / 3);
        var season = _seasons.TeamSeasonOf(this);
        var level = BySkill(_roster.campaignLevel);
        int[] progress = [.. ((int[])[level, level / 2, level / 4]).SelectMany(reached => (int[])[reached, (int)(reached * StarsPerLevel)])];
        return new Player
        {
            isComputer = true, code = Id.ToString(CultureInfo.InvariantCulture), name = Name, country = "",
            currentAvatar = $"UI_Avt_{(int)(Chance("avatar") * _roster.avatars)}", currentFrame = (int)(Chance("frame") * Skill * _roster.frames),
            win = won, lose = duels - won, playerLevel = Rank(now), megaPlayerLevel = Rank(now),
            pvp2vs2PlayerLevel = DuelStandings.TeamLevel(season.chestName),
            pvP2vs2SeasonData = season,
            levelValue = progress.Aggregate(0L, (digits, number) => digits * 1000 + Math.Min(number, 999)),
            levelValueData = string.Concat(progress.Select(number => number.ToString("D5", CultureInfo.InvariantCulture))),
            createDate = Milliseconds(_roster.flyingSince), lastUpdate = Milliseconds(now),
        };
    }

    /// <summary>Three squads in which nothing flies twice, and the hangar that they come from. All of it is at that level at least.</summary>
    public PlayerDataUtil.PlayerProfileData Hangar(int leastLevel = 0)
    {
        var (ships, drones, wings) = (Choose(_roster.ships, SquadRoster.Squads, "ship"), Choose(_roster.drones, SquadRoster.Squads * 2, "drone"),
            Choose(_roster.wings, SquadRoster.Squads, "wing"));
        var level = Math.Max(BySkill(_roster.hangarLevel), leastLevel);
        var rank = Math.Max(1, (level - 1) / _roster.levelsPerRank);
        var campaign = BySkill(_roster.campaignLevel);
        return new()
        {
            currentLevel3Mode = [campaign, campaign / 2, campaign / 4],
            listAirCraft = Owned<AircraftTypeEnum>(ships, 1), listLevelPlane = Owned<AircraftTypeEnum>(ships, level),
            listRankPlane = Owned<AircraftTypeEnum>(ships, rank),
            listWingman = Owned<WingmanTypeEnum>(drones, 1), listLevelWingmanNew = Owned<WingmanTypeEnum>(drones, level),
            listRankWingman = Owned<WingmanTypeEnum>(drones, rank),
            listWing = Owned<WingTypeEnum>(wings, 1), listLevelWing = Owned<WingTypeEnum>(wings, level), listRankWing = Owned<WingTypeEnum>(wings, rank),
            selectedShip = ships[0], selectedShipTournament = ships[0], selectedLeftWingman = drones[0], selectedRightWingman = drones[1],
            selectedWing = wings[0],
            squads = [.. Enumerable.Range(0, SquadRoster.Squads)
                .Select(i => new SquadData
                {
                    AircraftType = ships[i], LeftDroneType = drones[2 * i], RightDroneType = drones[2 * i + 1], WingType = wings[i]
                })],
        };
    }

    private static ulong Mix(ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        state = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        state = (state ^ (state >> 27)) * 0x94D049BB133111EB;
        return state ^ (state >> 31);
    }

    private static long Milliseconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>A value for every type, beginning with type 1; 0 for what the pilot does not own.</summary>
    private static int[] Owned<TType>(int[] owned, int value) where TType : struct, Enum =>
        [.. Enum.GetValuesAsUnderlyingType<TType>().Cast<int>().Where(type => type > 0).Select(type => owned.Contains(type) ? value : 0)];

    private int BySkill(int[] range) => (int)Math.Round(Maths.Lerp(range[0], range[^1], Skill));

    /// <summary>The better the pilot, the further down the list the choice reaches.</summary>
    private int[] Choose(int[] types, int count, string topic) =>
        [.. types.Take(BySkill([count, types.Length])).OrderBy(type => Chance(topic, type)).Take(count)];

    private PlayerLevel Rank(DateTime now) => Game.Modes.DuelLadder.At(Rating(now));
}
