namespace Quorvel.Game.Save;

/// <summary>The running match of the competition; forgotten when the game ends.</summary>
public static partial class WexoCacheGame
{
    public static int rankStartpvpCompetition;
    public static int roundPvpCompetition;
    public static int seasonPvpCompetition;
    public static int idMatchPvpCompetition;
    public static int timeMatchPvpCompetition;
    public static int timePlayPvpCompetition;
    public static int indexSlotPvpCompetition;
    public static int indexMatchPvpCompetition;
    public static float timeSendScorePvpCompetition;
    public static List<string> listDataMapsPvpCompetition = [];

    /// <summary>Three for each match.</summary>
    public static List<AircraftUseData> listAircraftUseDataPvpCompetition = [];
}
