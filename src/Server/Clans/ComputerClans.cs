using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>
/// Company for somebody who plays alone: clans of computer pilots, and pilots in the clans of people. The server is mostly off, so all that
/// they do has its moment, and is done once that has passed.
/// </summary>
public sealed class ComputerClans : Feature
{
    private const string Founded = "founded", Glory = "glory";
    private const int MostWeeksCaughtUp = 8;

    private static readonly TimeSpan BetweenGloryRounds = TimeSpan.FromMinutes(10);

    public override Tables Tables => new("computer_clans", "CREATE TABLE clan_moment (topic TEXT PRIMARY KEY, time INTEGER NOT NULL)");

    private Plan Rules => field ??= Server.Content.Read<Plan>("computer_clans");

    private bool AreWanted => Server.IsPersonal || Rules.onHosts;

    private Clans Clans => Server.Get<Clans>();

    private ComputerPilots Pilots => Server.Get<ComputerPilots>();

    public override IEnumerable<Handler> Handlers()
    {
        Clans.Dissolved += clan => Store.Run("DELETE FROM clan_moment WHERE topic = $0", ApplicantFor(clan));
        return [];
    }

    public override void OnTick()
    {
        if (!AreWanted) return;

        if (Store.Number("SELECT 1 FROM clan_moment WHERE topic = $0", Founded) == null) FoundAll();
        Server.Get<ClanDoor>().AnswerForPilots(Server.Milliseconds - Rules.secondsToAnswer * 1000L);
        foreach (var clan in Store.All("SELECT DISTINCT clan FROM clan_member JOIN player ON player.id = player", row => row.GetInt64(0)))
        {
            var seats = Clans.SeatsIn(clan);
            if (seats.Exists(seat => seat.IsMaster && !ComputerPilots.IsOne(seat.Player))) SendApplicants(clan);
            AskForCards(seats);
        }
        EarnGlory();
        Server.Get<ClanDirectory>().TellNews();
    }

    /// <summary>Somebody without a clan is invited to one now and then.</summary>
    internal void Court(long player)
    {
        var topic = $"invitation {player}";
        if (!AreWanted || Clans.SeatOf(player) != null || MomentOf(topic) > Server.Milliseconds) return;

        var hosts = Clans.Within(Clans.LevelOf(player)).Select(clan => Clans.SeatsIn(clan.id).Find(seat => seat.IsMaster)!)
            .Where(master => ComputerPilots.IsOne(master.Player));
        if (hosts.MinBy(master => Pilots.Find(master.Player)?.Chance(topic, Period.Daily.RunAt(Server.Now))) is not { } host) return;

        Server.Get<ClanDoor>().AddInvitation(host.Clan, player);
        SetMoment(topic, Server.Milliseconds + Rules.hoursBetweenInvitations * TimeSpan.MillisecondsPerHour);
    }

    /// <summary>Each pilot gives to a clan mate's request at a moment of their own.</summary>
    internal void Help()
    {
        if (!AreWanted) return;

        var aid = Server.Get<ClanAid>();
        foreach (var request in aid.OpenRequests())
        {
            var hours = ComputerPilots.IsOne(request.Player) ? Rules.hoursToHelpPilots : Rules.hoursToHelpPeople;
            var passed = Math.Min(Server.Milliseconds - request.Started, aid.MillisecondsOpen) / (double)TimeSpan.MillisecondsPerHour;
            foreach (var pilot in PilotsAmong(Clans.SeatsIn(request.Clan)).Where(pilot => pilot.Id != request.Player)
                .OrderBy(pilot => pilot.Chance("gift", request.Id)))
                if (pilot.Chance("gift", request.Id) * hours <= passed) aid.Give(request.Id, pilot.Id);
        }
    }

    private static string ApplicantFor(long clan) => $"applicant {clan}";

    private IEnumerable<ComputerPilot> PilotsAmong(List<ClanSeat> seats) => seats.Select(seat => Pilots.Find(seat.Player)).OfType<ComputerPilot>();

    private void FoundAll()
    {
        foreach (var (number, row) in Rules.clans.Index())
        {
            var crew = Pilots.Crew(number, Rules.crews).Reverse().Take(row.members).ToList();
            var id = Clans.Found(crew[0].Id, new ClanInfo
            {
                name = $"{Pilots.Mark} {row.name}", avatar = row.avatar, type = row.type, requiredLevel = row.level, introduction = row.intro,
                description = row.intro,
            });
            foreach (var (place, pilot) in crew.Index())
            {
                var seat = new ClanSeat(pilot.Id, id, place <= ClanRoles.MostVices ? CachePvp.CLAN_VICE_MASTER : CachePvp.CLAN_MEMBER);
                if (place > 0) Clans.Admit(seat);
                Clans.AddGlory(seat, (long)(row.score * pilot.Skill / crew.Sum(mate => mate.Skill)));
            }
        }
        SetMoment(Founded, Server.Milliseconds);
    }

    private void SendApplicants(long clan)
    {
        var (door, topic, between) = (Server.Get<ClanDoor>(), ApplicantFor(clan), Rules.hoursBetweenApplicants * TimeSpan.MillisecondsPerHour);
        var info = Clans.Find(clan)!;
        var due = MomentOf(topic) ?? info.createDate + Rules.secondsToFirstApplicant * 1000L;
        if (due > Server.Milliseconds) return;

        var turns = (Server.Milliseconds - due) / between + 1;
        var waiting = door.Applicants(clan);
        var room = Rules.mostPilotsWithPeople - PilotsAmong(Clans.SeatsIn(clan)).Count() - waiting.Count(ComputerPilots.IsOne);
        var free = Pilots.Draw($"{topic} {due}", Pilots.All.Count)
            .Where(pilot => Clans.SeatOf(pilot.Id) == null && !waiting.Contains(pilot.Id) && Clans.LevelOf(pilot.Id) >= info.requiredLevel);
        foreach (var pilot in free.Take((int)Math.Min(turns, room))) door.Apply(pilot.Id, clan);
        SetMoment(topic, due + turns * between);
    }

    /// <summary>One of them always asks, or a small clan would leave nothing to give to.</summary>
    private void AskForCards(List<ClanSeat> seats)
    {
        var aid = Server.Get<ClanAid>();
        var turn = Server.Milliseconds / aid.MillisecondsBetween;
        foreach (var (place, pilot) in PilotsAmong(seats).OrderBy(pilot => pilot.Chance("ask", turn)).Index())
            if (place == 0 || pilot.Chance("ask", turn) < Rules.chanceToAsk)
                aid.Ask(pilot.Id, Rules.cardsAsked[(int)(pilot.Chance("card", turn) * Rules.cardsAsked.Length)]);
    }

    internal void EarnGlory()
    {
        if (!AreWanted) return;

        var (glory, thisWeek) = (Server.Get<ClanGlory>(), Period.Weekly.RunAt(Server.Now));
        var last = MomentOf(Glory) is { } moment ? DateTime.UnixEpoch.AddMilliseconds(moment) : Period.Weekly.StartOf(thisWeek);
        if (Server.Now - last < BetweenGloryRounds) return;

        for (var week = Math.Max(Period.Weekly.RunAt(last), thisWeek - MostWeeksCaughtUp); week <= thisWeek; week++)
            foreach (var pilot in Pilots.All)
                foreach (var deed in Enum.GetValues<ClanDeed>())
                {
                    var isDone = pilot.Chance($"does {deed}", week) < Maths.Lerp(Rules.diligence[0], Rules.diligence[^1], pilot.Skill);
                    var when = Period.Weekly.StartOf(week).AddDays(pilot.Chance($"{deed}", week) * glory.Rules.days);
                    if (isDone && when > last && when <= Server.Now && Clans.SeatOf(pilot.Id) is { } seat)
                        glory.Count(seat, deed, glory.Rules.achievements[(int)deed].max, week);
                }
        SetMoment(Glory, Server.Milliseconds);
    }

    private long? MomentOf(string topic) =>
        Store.Number("SELECT time FROM clan_moment WHERE topic = $0", topic) is { } time
            && !Period.Daily.IsFarAhead(time / TimeSpan.MillisecondsPerDay, Server.Now) ? time : null;

    private void SetMoment(string topic, long time) => Store.Run("INSERT OR REPLACE INTO clan_moment VALUES ($0, $1)", topic, time);

    /// <summary>content/server/computer_clans.json.</summary>
    public sealed class Plan
    {
        public bool onHosts;
        public int crews, secondsToAnswer, secondsToFirstApplicant, hoursBetweenApplicants, mostPilotsWithPeople, hoursBetweenInvitations, hoursToHelpPeople,
            hoursToHelpPilots;
        public double chanceToAsk;
        public int[] cardsAsked = [];
        public double[] diligence = [];
        public Crew[] clans = [];
    }

    public sealed class Crew
    {
        public string name = "", intro = "";
        public int avatar, type, level, members, score;
    }
}
