using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Who may take part in the running week, and why not.</summary>
internal static class WarRights
{
    public const int ClanNotJoined = 3, WeekNotGoing = 4, MemberNotJoined = 6, MemberLeft = 7;

    /// <summary>The roster is that of Monday: newcomers wait, and whoever has left has lost their place.</summary>
    public static int Check(GameServer server, long player)
    {
        var (book, seat) = (server.Get<WarBook>(), server.Get<Clans>().SeatOf(player));
        var time = book.Time;
        if (!time.IsWar) return WeekNotGoing;
        var counted = book.ClanOnRoster(time.Week, player);
        if (counted != null && counted != seat?.Clan) return MemberLeft;
        if (seat == null || book.TeamOf(time.Week, seat.Clan) == null) return ClanNotJoined;
        return counted == null ? MemberNotJoined : SCMessage.SUCCESS;
    }
}

/// <summary>The collection day: three levels, one after the other, each with a ship of its own.</summary>
public sealed class WarLevels : Feature
{
    private WarBook Book => Server.Get<WarBook>();

    public override IEnumerable<Handler> Handlers() =>
        [new Reply<Asked>(Events.CLAN_WAR_START_COLLECTION_LEVEL, (me, asked) => Start(me, asked)),
            new Reply<Asked>(Events.CLAN_WAR_LEVEL_COMPLETE, (me, asked) => Complete(me, asked))];

    /// <summary>The levels that a player has won, with the ship of each.</summary>
    public List<(int Level, int Ship)> WonBy(long week, long player) =>
        Store.All("SELECT level, ship FROM war_level WHERE week = $0 AND player = $1 AND won > 0 ORDER BY level", row => (row.GetInt32(0), row.GetInt32(1)),
            week, player);

    private SCClanWarStartCollectionLevel Start(long me, Asked asked)
    {
        var time = Book.Time;
        var answer = new SCClanWarStartCollectionLevel
        {
            seasonId = time.Season, weekId = time.Week, weekIndex = WarTime.IndexOf(time.Week), round = asked.level, status = Obstacle(me, asked)
        };
        if (answer.status == SCMessage.SUCCESS)
            Store.Run("INSERT OR REPLACE INTO war_level (week, player, level, ship, started) VALUES ($0, $1, $2, $3, $4)", time.Week, me, asked.level,
                asked.airCrafts![0], Server.Milliseconds);
        return answer;
    }

    private int Obstacle(long me, Asked asked)
    {
        if (WarRights.Check(Server, me) is not SCMessage.SUCCESS and var refusal) return refusal;
        if (Book.Time.Phase != ClanWarInfo.Collection) return SCClanWarStartCollectionLevel.PHASE_END;
        if (asked.airCrafts is not [> 0 and var ship]) return SCMessage.ERROR;

        var won = WonBy(Book.Time.Week, me);
        if (asked.level <= won.Count) return SCClanWarStartCollectionLevel.LEVEL_COMPLETE;
        if (asked.level != won.Count + 1 || asked.level > Book.Rules.collection.Length) return SCMessage.ERROR;
        return won.Exists(one => one.Ship == ship) ? SCClanWarStartCollectionLevel.AIRCRAFT_USED : SCMessage.SUCCESS;
    }

    private SCClanWarLevelComplete Complete(long me, Asked asked)
    {
        var (time, rules) = (Book.Time, Book.Rules);
        // Whose line broke at the level's end may tell of it only when that war is over, and is paid all the same.
        var isLate = asked.weekId > 0 && (asked.weekId < time.Week || !time.IsWar);
        if (!isLate && WarRights.Check(Server, me) is not SCMessage.SUCCESS and var refusal)
            return new() { status = Math.Min(refusal, SCClanWarLevelComplete.MEMBER_NOT_JOINED_OR_KICKED) };

        var week = isLate ? asked.weekId : time.Week;
        var started = Store.Number("SELECT started FROM war_level WHERE week = $0 AND player = $1 AND level = $2 AND won = 0", week, me, asked.level);
        // A won fight with a boss is reported here too, and is no collection level.
        if (started == null || Server.Milliseconds - started < rules.leastSecondsOfLevel * 1000L)
            return new() { status = time.Phase == ClanWarInfo.Collection || started == null ? SCMessage.ERROR : SCClanWarLevelComplete.PHASE_ENDED };

        var reward = Server.Get<WarDesk>().RewardOf(week, asked.level);
        Store.Run("UPDATE war_level SET won = $3 WHERE week = $0 AND player = $1 AND level = $2", week, me, asked.level, Server.Milliseconds);
        Book.AddRunes(week, me, reward.rune!, reward.runeAmount);
        Server.Get<Clans>().AddMedals(me, reward.medal);
        return new() { gold = reward.gold, medal = reward.medal, rune = reward.rune };
    }

    public sealed class Asked
    {
        public long weekId;
        public int level;
        public List<int>? airCrafts;
    }
}
