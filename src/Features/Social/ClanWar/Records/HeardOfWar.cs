namespace Quorvel.Game.Social;

/// <summary>The clan war as the server last told it; a part of <see cref="CachePvp"/>.</summary>
public static class HeardOfWar
{
    private static Told Last => CachePvp.Heard.Part<Told>();

    extension(CachePvp)
    {
        /// <summary>The last good answer about the clan war; none until the server has told of one.</summary>
        public static SCClanWarInfo? clanwarInfo { get => Last.War; set => Last.War = value; }

        /// <summary>The last answer to the start of a boss fight, whatever it said.</summary>
        public static SCClanWarStartKillBoss? clanWarStartKillBoss { get => Last.Fight; set => Last.Fight = value; }

        /// <summary>When the server began to count the running boss fight.</summary>
        public static long clanWarStartTimeKillBoss { get => Last.FightBegan; set => Last.FightBegan = value; }
    }

    private sealed class Told
    {
        public SCClanWarInfo? War;
        public SCClanWarStartKillBoss? Fight;
        public long FightBegan;
    }
}
