/*
 * Adds static properties to CachePvp through an extension block, each reading and writing one
 * field of a single Told object. That object is fetched from CachePvp.Heard at every access, so no
 * reference to it is kept here and nothing may be cached across calls.
 */
namespace Quorvel.Game.Modes;

/// <summary>What the server last said of duels and tournaments; a part of <see cref="CachePvp"/>.</summary>
public static class DuelNews
{
    private static Told Last => CachePvp.Heard.Part<Told>();

    extension(CachePvp)
    {
        public static SCCoopPvPRoomInfo? coopPvPRoomInfo { get => Last.Room; set => Last.Room = value; }

        public static SCCoopPvPTournamentInfo? coopPvPTournamentInfo { get => Last.Teams; set => Last.Teams = value; }

        public static SCMegaTournamentInfo? megaTournamentInfo { get => Last.Tournament; set => Last.Tournament = value; }

        /// <summary>The chests of a day's trophies.</summary>
        public static ObscuredPvPRewardInfo PvPRewardInfo { get => Last.Chests; set => Last.Chests = value; }

        public static SCPvpSeasonRewardInfo SCPvPSeasonReward { get => Last.Season; set => Last.Season = value; }
    }

    private sealed class Told
    {
        public SCCoopPvPRoomInfo? Room;
        public SCCoopPvPTournamentInfo? Teams;
        public SCMegaTournamentInfo? Tournament;
        /// <summary>
        /// Starts as an object with an empty list, and the season as an empty object, so both can
        /// be read before anything was heard; the three above are null until then.
        /// </summary>
        public ObscuredPvPRewardInfo Chests = new() { rewardInfos = [] };
        public SCPvpSeasonRewardInfo Season = new();
    }
}
