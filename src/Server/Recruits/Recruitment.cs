using System.Text.Json;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Keeps each player's recruitment counters, features three pilots a week and gives the week's free recruit. The draws are the game's.</summary>
public sealed class Recruitment : Feature
{
    private const int RecordId = 1, FeaturedCounters = 2, FoundryCounters = 11, MostDraws = 50;

    public override Tables Tables => new("recruit", "CREATE TABLE recruit (player INTEGER PRIMARY KEY, week INTEGER NOT NULL, record TEXT NOT NULL)");

    private Featured Pilots => field ??= Server.Content.Read<Featured>("featured_pilots");

    public override IEnumerable<Chore> Chores() => [new("free recruits", Period.Weekly, () => Server.TellEach(player => Server.Push(player, WeekOf(player))))];

    public override void OnLogin(Session session) => Server.Tell(session, WeekOf(session.PlayerId));

    /// <summary>Only a record that is further takes the place of the kept one.</summary>
    public void Keep(long player, RecruitPilotClient? record)
    {
        if (record is not { numRecruitFree: 0 or 1, timeSpinBasic: >= 0 and < MostDraws, timeSpinAdvance: >= 0 and < MostDraws,
            sequence: >= 0 and < int.MaxValue / 2 }
            || record is not { timeGetBigReward: { Length: FeaturedCounters } featured, timeFoundry: { Length: FoundryCounters } foundry }
            || featured.Concat(foundry).Any(counter => counter < 0))
            throw new Refusal("counters that no recruitment has");

        var (week, kept) = Read(player);
        if (record.id != kept.id || record.code != kept.code || record.sequence <= kept.sequence) return;
        record.forceUpdate = false;
        Write(player, week, record);
    }

    private SCRecruitPilot WeekOf(long player)
    {
        var (week, (givenIn, record)) = (Period.Weekly.RunAt(Server.Now), Read(player));
        var isNewWeek = Period.Weekly.IsOver(givenIn, Server.Now);
        if (isNewWeek)
        {
            // He may have had it on another server.
            isNewWeek = !Server.Get<BelongingsBook>().Of(player, Belongings.Recruit, Period.Weekly.StartOf(week)).Contains(WrapperRecruitPilot.Free);
            // It counts as a change, so a game that never hears this message gets its recruit at the next login.
            (record.numRecruitFree, record.sequence) = (isNewWeek ? 1 : 0, record.sequence + 1);
            Write(player, week, record);
        }

        var left = (long)Math.Ceiling((Period.Weekly.EndOf(week) - Server.Now).TotalSeconds);
        int[] featured = [InTurn(Pilots.fiveStars, 2 * week), InTurn(Pilots.fiveStars, 2 * week + 1), InTurn(Pilots.fourStars, week)];
        return new() { client = record, server = new() { pilotAdvance = featured, isNewWeek = isNewWeek, timeEventAdvanceEnd = left, timeNextFree = left } };
    }

    // A clock without a battery begins before the first Monday: week -1.
    private static int InTurn(int[] pilots, long turn) => pilots[Math.Abs(turn) % pilots.Length];

    private (long Week, RecruitPilotClient Record) Read(long player)
    {
        var rows = Store.All("SELECT week, record FROM recruit WHERE player = $0", row => (Week: row.GetInt64(0), Text: row.GetString(1)), player);
        foreach (var (week, text) in rows)
        {
            try { return (week, JsonSerializer.Deserialize<RecruitPilotClient>(text, Wire.Options) ?? First(player)); }
            catch (JsonException) { return (week, First(player)); }
        }
        return (-1, First(player));
    }

    private static RecruitPilotClient First(long player) =>
        new() { id = RecordId, code = (int)player, timeGetBigReward = new int[FeaturedCounters], timeFoundry = new int[FoundryCounters] };

    private void Write(long player, long week, RecruitPilotClient record) =>
        Store.Run("INSERT OR REPLACE INTO recruit (player, week, record) VALUES ($0, $1, $2)", player, week, JsonSerializer.Serialize(record, Wire.Options));

    /// <summary>Who is featured, in turn.</summary>
    public sealed class Featured
    {
        public int[] fiveStars = [], fourStars = [];
    }
}

/// <summary>The game has drawn.</summary>
public sealed class UpdateRecruit : Handler<UpdateRecruit.Asked>
{
    public override string Event => Events.PILOT_RECRUIT_UPDATE;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        server.Get<Recruitment>().Keep(session.PlayerId, asked.data);
        return null;
    }

    public sealed class Asked
    {
        public RecruitPilotClient? data;
    }
}
