/*
 * Holds two fixed tables, the VIP points by product id and the kind and length of each membership,
 * and works out a nominal dollar price from them. PriceOf asks the memberships first, then the
 * points, and reads the amount out of the id where it names one. The ids are therefore data: their
 * spelling decides the price, and a new product needs an entry in one of the tables before it has
 * any.
 */
using System.Collections.Frozen;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Meta;

/// <summary>Everything that the store has: the VIP points and the nominal price of each product.</summary>
public static partial class Products
{
    public const string FirstMembership = "royalty_membership_7_days";

    private const decimal Cent = 0.01m;

    /// <summary>
    /// Ids are compared exactly, capitals included, so "inapp_bp_home_premium" and
    /// "InappBpHomePremium" each need an entry. An id written twice would not fail: the later
    /// points would silently replace the earlier. For an id without an amount the points are also
    /// the price, so changing them changes both.
    /// </summary>
    public static readonly FrozenDictionary<string, int> VipPoints = new Dictionary<string, int>
    {
        ["inapp_gold_1usd"] = 1, ["inapp_1usd"] = 1, ["inapp_2usd"] = 2, ["inapp_3usd"] = 3, ["inapp_5usd"] = 5, ["inapp_gold_5usd"] = 5,
        ["inapp_10usd"] = 10, ["inapp_15usd"] = 15, ["inapp_20usd"] = 20, ["inapp_25usd"] = 25, ["inapp_30usd"] = 30, ["inapp_40usd"] = 40,
        ["inapp_50usd"] = 50, ["inapp_gold_50usd"] = 50, ["inapp_100usd"] = 100, ["inapp_50usd_new"] = 50, ["inapp_0.5_usd_1"] = 1,

        ["inapp_starterpack_v3"] = 2, ["inapp_premiumpack"] = 10, ["inapp_premiumpack_sale2"] = 10, ["inapp_vippack_sale2"] = 20, ["inapp_royalpack"] = 5,
        ["inapp_luckywheel"] = 2,

        ["inapp_gem_1usd"] = 1, ["inapp_gem_2usd"] = 2, ["inapp_gem_5usd"] = 5, ["inapp_gem_10usd"] = 10, ["inapp_gem_20usd"] = 20,
        ["inapp_gem_50usd"] = 50, ["inapp_gem_100usd"] = 100,
        ["inapp_gem_2usd_sale"] = 1, ["inapp_gem_5usd_sale"] = 2, ["inapp_gem_10usd_sale"] = 5, ["inapp_gem_20usd_sale"] = 10,
        ["inapp_gem_50usd_sale"] = 25, ["inapp_gem_100usd_sale"] = 50,

        ["inapp_event_1_usd"] = 1, ["inapp_event_2_usd"] = 2, ["inapp_event_5_usd"] = 5, ["inapp_event_10_usd"] = 10, ["inapp_event_15_usd"] = 15,
        ["inapp_event_20_usd"] = 20, ["inapp_event_20_usd_2"] = 20, ["inapp_event_30_usd"] = 30, ["inapp_event_30_usd_2"] = 30,
        ["inapp_event_50_usd"] = 50, ["inapp_event_50_usd_2"] = 50, ["inapp_event_100_usd"] = 100, ["inapp_event_100_usd_2"] = 100,
        ["inapp_event_100_usd_3"] = 100, ["inapp_event_200_usd"] = 200, ["inapp_event_200_usd_1"] = 200, ["quorvel_iap_50_usd"] = 50,
        ["quorvel_iap_100_usd"] = 100,

        ["card_great_offer_5"] = 5, ["card_great_offer_10"] = 10, ["card_great_offer_20"] = 20,
        ["engine_3_pack_10_dollars"] = 5, ["engine_3_pack_25_dollars"] = 20, ["engine_3_pack_50_dollars"] = 50,

        ["upgrade_1"] = 5, ["upgrade_2"] = 10, ["upgrade_3"] = 15, ["big_upgrade_1"] = 10, ["big_upgrade_2"] = 20, ["big_upgrade_3"] = 30,
        ["small_evolve_1"] = 1, ["small_evolve_2"] = 4, ["small_evolve_3"] = 10, ["evolve_1"] = 2, ["evolve_2"] = 10, ["evolve_3"] = 20,
        ["advanced_evolve_1"] = 5, ["advanced_evolve_2"] = 20, ["advanced_evolve_3"] = 40, ["great_evolve_1"] = 10, ["great_evolve_2"] = 30,
        ["great_evolve_3"] = 60, ["ultimate_evolve_1"] = 15, ["ultimate_evolve_2"] = 40, ["ultimate_evolve_3"] = 80,

        ["quorvel_daily_pack_1"] = 2, ["quorvel_daily_pack_2"] = 10, ["quorvel_daily_pack_3"] = 50, ["quorvel_daily_pack_4"] = 100,
        ["quorvel_daily_pack_5"] = 10, ["quorvel_daily_pack_50_sale"] = 25, ["quorvel_daily_pack_100_sale"] = 50,
        ["quorvel_inapp_starterpack"] = 2, ["quorvel_vip_pack"] = 10, ["premium_pack"] = 15,

        ["inapp_bp_home_premium"] = 10, ["inapp_bp_home_advance"] = 20, ["inapp_bp_home_upgrade"] = 10,
        ["InappBpHomePremium"] = 10, ["InappBpHomeAdvance"] = 20, ["InappBpHomeUpgrade"] = 10,
    }.ToFrozenDictionary();

    /// <summary>
    /// None of these ids has VIP points, so a lookup in VipPoints finds nothing for them. Fire and
    /// Ice each come under two spellings for every length.
    /// </summary>
    public static readonly FrozenDictionary<string, (Membership Kind, int Days)> Memberships = new Dictionary<string, (Membership, int)>
    {
        [FirstMembership] = (Membership.First, 7),
        ["royalty_7_day_sub"] = (Membership.Fire, 7), ["royalty_30_day_sub"] = (Membership.Fire, 30), ["royalty_90_day_sub"] = (Membership.Fire, 90),
        ["royalty_7_days_fire"] = (Membership.Fire, 7), ["royalty_30_days_fire"] = (Membership.Fire, 30), ["royalty_90_days_fire"] = (Membership.Fire, 90),
        ["royalty_7_day_ice_pack"] = (Membership.Ice, 7), ["royalty_30_day_ice_pack"] = (Membership.Ice, 30),
        ["royalty_90_day_ice_pack"] = (Membership.Ice, 90),
        ["royalty_7_days_ice"] = (Membership.Ice, 7), ["royalty_30_days_ice"] = (Membership.Ice, 30), ["royalty_90_days_ice"] = (Membership.Ice, 90),
    }.ToFrozenDictionary();

    /// <summary>Dollars: those that the id names, else as many as it has points, as also for a product on sale. None for an unknown product.</summary>
    public static decimal? PriceOf(string productId)
    {
        // 7 days cost 4.99, 30 days 16.99 and any other length, here 90 days, 31.99. This has to
        // come before the points, where a membership would end as unknown.
        if (Memberships.TryGetValue(productId, out var membership)) return membership.Days switch { 7 => 5, 30 => 17, _ => 32 } - Cent;
        if (!VipPoints.TryGetValue(productId, out var points)) return null;
        // "engine_3_pack_10_dollars" gives 10, not 3, because the unit must follow the number; its
        // price is 9.99 although it has 5 points.
        var named = Dollars().Match(productId);
        // A sale halves the price itself: the points are whole, and would make some of its packs cheaper than the others.
        var parts = productId.EndsWith("_sale", StringComparison.Ordinal) ? 2 : 1;
        // "inapp_gem_5usd_sale" costs 5 / 2 - 0.01 = 2.49, with 2 points.
        // "quorvel_daily_pack_50_sale" names no unit, so its 25 points give 24.99 and are not
        // halved again. The invariant culture keeps the point in "0.5" a decimal point on every
        // machine.
        return (named.Success ? decimal.Parse(named.Groups[1].Value, CultureInfo.InvariantCulture) / parts : points) - Cent;
    }

    /// <summary>
    /// Takes digits and points after an underscore, then perhaps another underscore, then the unit:
    /// "_5usd", "_0.5_usd", "_25_dollars". What follows the unit is ignored, as in
    /// "inapp_event_20_usd_2". A number with two points would match too, and then make
    /// decimal.Parse throw.
    /// </summary>
    [GeneratedRegex(@"_([\d.]+)_?(?:usd|dollars)")]
    private static partial Regex Dollars();
}
