namespace Quorvel.Game.Social;

/// <summary>The clan war as the server last told it; a part of <see cref="CachePvp"/>.</summary>
public static class HeardOfWar
{
    private static SCClanWarInfo? _war;
    private static SCClanWarStartKillBoss? _fight;
    private static long _fightBegan;

    extension(CachePvp)
    {
        /// <summary>The last good answer about the clan war; none until the server has told of one.</summary>
        public static SCClanWarInfo? clanwarInfo { get => _war; set => _war = value; }

        /// <summary>The last answer to the start of a boss fight, whatever it said.</summary>
        public static SCClanWarStartKillBoss? clanWarStartKillBoss { get => _fight; set => _fight = value; }

        /// <summary>When the server began to count the running boss fight.</summary>
        public static long clanWarStartTimeKillBoss { get => _fightBegan; set => _fightBegan = value; }
    }
}
