namespace Quorvel.Game.Save;

/// <summary>The running match of the competition; forgotten with its account, and when the game ends.</summary>
public static partial class WexoCacheGame
{
    public static int rankStartpvpCompetition { get => Match.Rank; set => Match.Rank = value; }

    public static int roundPvpCompetition { get => Match.Round; set => Match.Round = value; }

    public static int seasonPvpCompetition { get => Match.Season; set => Match.Season = value; }

    public static int idMatchPvpCompetition { get => Match.Id; set => Match.Id = value; }

    public static int timeMatchPvpCompetition { get => Match.Plays; set => Match.Plays = value; }

    public static int timePlayPvpCompetition { get => Match.SecondsOfPlay; set => Match.SecondsOfPlay = value; }

    public static int indexSlotPvpCompetition { get => Match.Slot; set => Match.Slot = value; }

    public static int indexMatchPvpCompetition { get => Match.PlayShown; set => Match.PlayShown = value; }

    public static float timeSendScorePvpCompetition { get => Match.ScoreSentAt; set => Match.ScoreSentAt = value; }

    public static List<string> listDataMapsPvpCompetition { get => Match.Maps; set => Match.Maps = value; }

    /// <summary>Three for each match.</summary>
    public static List<AircraftUseData> listAircraftUseDataPvpCompetition { get => Match.Ships; set => Match.Ships = value; }

    private static CompetitionMatch Match => CachePvp.Heard.Part<CompetitionMatch>();

    private sealed class CompetitionMatch
    {
        public int Rank, Round, Season, Id, Plays, SecondsOfPlay, Slot, PlayShown;
        public float ScoreSentAt;
        public List<string> Maps = [];
        public List<AircraftUseData> Ships = [];
    }
}
