/*
 * Holds the limits, prices and rewards that the clan features read through Clans.Rules, which
 * loads them on first use.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The numbers and texts of content/server/clans.json.</summary>
public sealed class ClanRules
{
    public int size, longestList, mostWaitingAtClan, mostRequestsOfPlayer, mailsPerDay;
    public AidRules aid = new();
    public ShopRules shop = new();
    public GloryRules glory = new();

    /// <summary>By kind of mail, from 1.</summary>
    public string[] mails = [];

    public sealed class AidRules
    {
        public int cards, hoursBetweenRequests, hoursOpen, donationsPerDay, medals, daysInLog;
    }

    public sealed class ShopRules
    {
        public int resetsPerDay, resetPrice;
        public Goods[] goods = [];
    }

    public sealed class Goods
    {
        /// <summary>
        /// Both are indexed by size, so a price belongs to the amount at the same place.
        /// </summary>
        public int[] amounts = [], prices = [];
    }

    public sealed class GloryRules
    {
        public int days;
        /// <summary>
        /// Order by rising glory, since the last chest within reach is picked: of 10, 50 and 90, a
        /// clan with 60 gets the one for 50.
        /// </summary>
        public List<Chest> chests = [];

        /// <summary>By <see cref="ClanDeed"/>.</summary>
        public ClanAchievementItem[] achievements = [];
    }
}
