using Quorvel.Game.Modes;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The numbers of all matches; content/server/duels.json says what each does.</summary>
public sealed class DuelSettings
{
    public int playSeconds, readySeconds, inviteSeconds, searchSeconds, rematchSeconds, offers, maps;
    public int ratingGap, ratingGapPerSecond, ratingStake;
    public int standInAloneSeconds, standInAmongFriendsSeconds, standInHostedSeconds;
    public double firstPace, firstTeamPace, gainOfLead, mostLead, mostTournamentPace, standInSwing;
    public List<PaceLimit> mostPaces = [];
    public List<float> duelStrengths = [], teamStrengths = [], tournamentStrengths = [];
    public int wavesAGroup, seasonDays;
    public PvPRewardInfo daily = new();
    public DateOnly firstSeason;
    public RewardSpan[] seasonRewards = [], rankGifts = [];
    public int[] framePlaces = [];
    public List<PvP2vs2SeasonRewardData> teamChests = [];

    /// <summary>The fastest pace against the enemies that are made for a ship of this power.</summary>
    public double MostPaceAt(int power)
    {
        var next = mostPaces.FindIndex(limit => limit.power > power);
        if (next <= 0) return mostPaces[next < 0 ? ^1 : 0].pace;
        var (from, to) = (mostPaces[next - 1], mostPaces[next]);
        return Maths.Lerp(from.pace, to.pace, (power - from.power) / (double)(to.power - from.power));
    }

    public sealed class PaceLimit
    {
        public int power;
        public double pace;
    }

    /// <summary>A reward that grows by equal factors from the lowest division to the highest.</summary>
    public sealed class RewardSpan
    {
        public string kind = "";
        public int least, most;

        /// <summary>Rounded to two digits.</summary>
        public RewardInfo At(int position)
        {
            var amount = least * Math.Pow(most / (double)least, position / (DuelLadder.Divisions - 1.0));
            var step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(amount)) - 1));
            return new RewardInfo(kind, (int)(Math.Round(amount / step) * step));
        }
    }
}
