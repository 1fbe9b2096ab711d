namespace Quorvel.Game.Net;

/// <summary>What tells a player which of several saves is which.</summary>
/// <param name="Played">When it was last played, in UTC.</param>
public sealed record SaveGlance(int Level, int Gold, int Gems, DateTime Played)
{
    /// <summary>The one that is open.</summary>
    public static SaveGlance Here =>
        new(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), WallClock.UtcNow);

    /// <summary>Nobody has played it yet: nothing of it can be lost.</summary>
    public bool IsNew => Level <= 1;

    /// <summary>Nobody could tell which is which.</summary>
    public bool ShowsTheSameAs(SaveGlance other) => this == other with { Played = Played };

    /// <summary>The copy that a server keeps.</summary>
    public static SaveGlance Of(Player player, ClientData? data) =>
        new(data?.profile?.currentLevel3Mode?.FirstOrDefault() ?? 0, player.gold, player.diamond, DateTime.UnixEpoch.AddMilliseconds(player.lastUpdate));
}
