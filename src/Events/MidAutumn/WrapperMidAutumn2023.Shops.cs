/*
 * Pays festival items for results in other modes, trades materials for goods and counts the packs
 * bought in a day. AddReward turns a mode's key into extra rewards, drawing amounts and using up
 * daily limits on the way. An exchange runs from GetMaterialExchange through
 * CheckConditionExchange to ConsumeMaterials, which takes the price by way of GetDataItem and
 * SetDataItem. Packs go through Take, which either looks or counts. Methods here take and count,
 * while granting the goods is left to the caller.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace MidAutumn2023;

/// <summary>What other modes pay beside their own rewards, the exchange and the packs.</summary>
public sealed partial class WrapperMidAutumn2023 : IRewardBonus
{
    /// <summary>
    /// Both limit payouts in a day, not fires: a trial pays one fire at a time, while the assault's
    /// single payout carries as many as its data says.
    /// </summary>
    public const int MAX_FIRE_TRIAL = 6, MAX_TIME_ASSAULT_FIRE = 1;

    /// <summary>What an exchange answers: done, a material is short, or the ship was taken before.</summary>
    public const int Exchanged = 0, TooFew = 1, AlreadyTaken = 2;

    /// <summary>
    /// A material key in the exchange sheet that stands for no material, treated like a blank one.
    /// </summary>
    private const string None = "empty";
    /// <summary>
    /// The first two bound a draw of beans, both included. VideoBeans is no amount but the place of
    /// the bean pack in the MATERIAL_PACK arrays.
    /// </summary>
    private const int LeastBeans = 1, MostBeans = 3, VideoBeans = 2;

    // The first is the ship, and one row is a box of engines whose star has to be told.
    private const int ShipRow = 0, EngineRow = 8;

    /// <summary>
    /// The place is the chest's number as AddReward gets it in data, so only 0 to 2 are valid.
    /// </summary>
    public static readonly RewardInfo[][] ListRewardDailyChest =
        [[new(ItemFire, 1), new(ItemRedBean, 1)], [new(ItemFire, 1), new(ItemRedBean, 3)], [new(ItemFire, 2), new(ItemRedBean, 5)]];

    /// <summary>
    /// Rarest first, the reverse of uniqueMaterials, which begins at ItemMaterialCakeN.
    /// listMaterialRatio follows this order, and the lantern's Draw holds back places 0 and 1, so a
    /// new order here changes both.
    /// </summary>
    public static readonly ItemTypeEnum[] listMaterial = [ItemMaterialCakeSSR, ItemMaterialCakeSR, ItemMaterialCakeR, ItemMaterialCakeN];

    /// <summary>In percent.</summary>
    public static readonly float[] listMaterialRatio = [0.7f, 10.6f, 35.5f, 53.2f];

    /// <summary>The pictures of what an exchange can ask for.</summary>
    public static readonly Dictionary<ItemTypeEnum, string> MaterialName = new()
    {
        [ItemMoonCakeN] = "UI5_MoonCake_N_Decor", [ItemMoonCakeR] = "UI5_MoonCake_R_Decor", [ItemMoonCakeSR] = "UI5_MoonCake_SR_Decor",
        [ItemMoonCakeSSR] = "UI5_MoonCake_SSR_Decor",
        [ItemMaterialCakeN] = "eggs", [ItemMaterialCakeR] = "chicken", [ItemMoonPiece] = "moon (1)",
    };

    /// <summary>
    /// The keys, the daily limits and the contents of the sale packs share one index. Place 0 is
    /// the pack for a video, which Ads counts.
    /// </summary>
    public static readonly string[] SALE_PACK_KEY = [EventSale.Ads, "inapp_event_1_usd", "inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_20_usd",
        "inapp_event_50_usd"];

    /// <summary>A day.</summary>
    public static readonly int[] SALE_PACK_LIMITED_TIME = [1, 1, 1, 2, 2, 2], MATERIAL_PACK_LIMITED_TIME = [3, 3, 5];

    public static readonly RewardInfo[][] SALE_PACK =
    [
        [new(ItemRandomMaterial, 1), new(ItemFire, 1)],
        [new(ItemRedBean, 30), new(ItemFire, 2), new(ItemMaterialCakeR, 2)],
        [new(ItemRedBean, 110), new(ItemFire, 20), new(ItemMaterialCakeSR, 1)],
        [new(ItemRedBean, 210), new(ItemFire, 40), new(ItemMaterialCakeSR, 3)],
        [new(ItemRedBean, 320), new(ItemFire, 80), new(ItemMaterialCakeSSR, 1)],
        [new(ItemRedBean, 400), new(ItemFire, 200), new(ItemMaterialCakeSSR, 5)],
    ];

    /// <summary>An amount of -1 is drawn when the pack is granted.</summary>
    public static readonly RewardInfo[] MATERIAL_PACK = [new(ItemWheat, 10), new(ItemSunFlower, 10), new(ItemRedBean, -1)];

    /// <summary>
    /// A copy, so a reader can't alter the saved counts.
    /// </summary>
    public int[] PackTime => [.. client.packTime];

    public int TimeExchangeAircraft => client.timeExchangeAircraft;

    /// <summary>Packs for a video that the day has left.</summary>
    public int Ads => EventSale.Calling(EventSale.Ads,
        SALE_PACK_LIMITED_TIME[0] + MATERIAL_PACK_LIMITED_TIME[VideoBeans] - client.packTime[0] - client.packMaterialTime[VideoBeans], membersSkipVideo: true);

    /// <summary>
    /// Place 0 counts trials and place 1 boss assaults. Saved data without the array gets a fresh
    /// one on first use, which is stored in client so that later counts land in it.
    /// </summary>
    private int[] LimitFire => client.limitFire is { Length: > 0 } kept ? kept : client.limitFire = new int[2];

    public static ItemTypeEnum RandomMaterial() => listMaterial[Lists.PickByWeight(listMaterialRatio)];

    /// <summary>
    /// The upper bound of Range is exclusive, hence the + 1: the result is 1, 2 or 3.
    /// </summary>
    public static int DrawBeans() => Rng.Play.Range(LeastBeans, MostBeans + 1);

    /// <summary>
    /// What data means depends on the key: a chest's number, the assault's fires or the battle
    /// pass's track. For the endless quest 0 asks for a preview, which has amount 0 and the text
    /// 1-3 instead of a draw. An unknown key adds nothing.
    /// </summary>
    public void AddReward(string key, int data, List<IReward> rewards)
    {
        rewards.AddRange(key switch
        {
            define.@where.on_complete_level_campaign => DrawHarvest(),
            define.@where.on_complete_endless_quest =>
                [data == 0 ? new(ItemRedBean, 0, $"{LeastBeans}-{MostBeans}") : new(ItemRedBean, DrawBeans()), new(ItemFire, 1)],
            define.@where.on_complete_trial => DrawOfDay(0, MAX_FIRE_TRIAL, fire: 1),
            define.@where.on_complete_boss_assault => DrawOfDay(1, MAX_TIME_ASSAULT_FIRE, fire: data),
            define.@where.daily_quest_chest => ListRewardDailyChest[data],
            "battle_pass" when data == 0 => [new(ItemRedBean, 5), new(ItemFire, 5)],
            "battle_pass" when data == 1 => [new(ItemRedBean, 20), new(ItemFire, 10)],
            _ => (RewardInfo[])[],
        });
    }

    /// <summary>
    /// Knows the same kinds as MaterialName. Anything else reads as 0, so an exchange that asked
    /// for wheat would answer TooFew however much the player holds.
    /// </summary>
    public int GetDataItem(ItemTypeEnum itemType) => itemType switch
    {
        ItemMaterialCakeN or ItemMaterialCakeR => client.uniqueMaterials[itemType - ItemMaterialCakeN],
        >= ItemMoonCakeN and <= ItemMoonCakeSSR => client.moonCakes[itemType - ItemMoonCakeN],
        ItemMoonPiece => client.moonPieces,
        _ => 0,
    };

    /// <summary>
    /// Takes the new total, not a difference, and logs the drop as spent: from 12 to 7 is a
    /// spending of 5. A kind that MaterialName lacks is ignored; a new one needs an entry there, a
    /// case in GetDataItem and a branch here.
    /// </summary>
    public void SetDataItem(ItemTypeEnum itemType, int newValue)
    {
        if (!MaterialName.ContainsKey(itemType)) return;
        var old = GetDataItem(itemType);
        var name = itemType < ItemMoonCakeN ? $"{itemType}" : $"{itemType}"["Item".Length..];
        SetMessage($"[charge shop] {name}: {old} -> {newValue}");
        Spend(Why_SourceSink.ChargeShopEvent, CurrencyOf(itemType), old - newValue, newValue);
        // Moon pieces must be tested first, as the range tests below would take them for a dough
        // or a cake and index the wrong array.
        if (itemType == ItemMoonPiece) client.moonPieces = newValue;
        else if (itemType < ItemMoonCakeN) client.uniqueMaterials[itemType - ItemMaterialCakeN] = newValue;
        else client.moonCakes[itemType - ItemMoonCakeN] = newValue;
        SaveAndSend(send: true);
    }

    public static List<RewardInfo> GetMaterialExchange(int index)
    {
        var row = ExchangeShopMidAutumnSheetSource.Get(index);
        // A row has up to three materials; columns with a null, blank or "empty" key drop out.
        return [.. new[] { (row.key_material1, row.amount1), (row.key_material2, row.amount2), (row.key_material3, row.amount3) }
            .Where(material => material.Item1 is { Length: > 0 } and not None).Select(material => new RewardInfo(material.Item1, material.Item2))];
    }

    public int CheckConditionExchange(int index, out List<RewardInfo> materials)
    {
        materials = GetMaterialExchange(index);
        // Asked before the materials, so a player who has the ship hears that even when materials
        // are short too.
        if (index == ShipRow && client.timeExchangeAircraft > 0) return AlreadyTaken;
        return materials.TrueForAll(material => GetDataItem(material) >= material.rewardAmount) ? Exchanged : TooFew;
    }

    /// <summary>Takes the materials; the caller grants what they buy.</summary>
    public int ConsumeMaterials(int index)
    {
        // Checks again by itself, and a refusal leaves everything untouched.
        if (CheckConditionExchange(index, out var materials) is not Exchanged and var refusal) return refusal;
        // Counted before the loop because SetDataItem saves and sends; the count then travels with
        // the materials instead of waiting for a later save.
        if (index == ShipRow) client.timeExchangeAircraft++;
        foreach (var material in materials) SetDataItem(material, GetDataItem(material) - material.rewardAmount);
        TellProgress();
        Messages.Send(MessageID.ON_UPDATE_MISSION_MID_AUTUMN);
        Announce();
        return Exchanged;
    }

    /// <summary>The text of the ship tells how many cards who has it already gets.</summary>
    public static RewardInfo GetRwExchangeShop(int index)
    {
        var row = ExchangeShopMidAutumnSheetSource.Get(index);
        return new(row.key_reward, row.amount, index switch { ShipRow => "300", EngineRow => "5", _ => "" });
    }

    /// <summary>Each with what the player has of it and what is asked for.</summary>
    public List<RewardInfo> CastToMaterial(List<RewardInfo> rewards) =>
        rewards.ConvertAll(material => new RewardInfo(material.rs, 0, PelloGeneralExtension.ShowMaterial(GetDataItem(material), material.rewardAmount)));

    /// <summary>Whether the day has one left; to commit counts it.</summary>
    public bool BuyShopPack(int packIndex, bool isSend) => Take(client.packTime, SALE_PACK_LIMITED_TIME, packIndex, "pack", isSend);

    /// <summary>The same for wheat, sunflowers and beans.</summary>
    public bool BuyShopMaterialPack(int packIndex, bool isSend) =>
        Take(client.packMaterialTime, MATERIAL_PACK_LIMITED_TIME, packIndex, "packMaterial", isSend);

    private static RewardInfo[] DrawHarvest()
    {
        // Three to five pieces, split at random. With 4 in all and 4 of them wheat, sunflowers
        // come to 0 and the filter drops them.
        var all = Rng.Play.Range(3, 6);
        var wheat = Rng.Play.Range(0, all + 1);
        return Array.FindAll<RewardInfo>([new(ItemWheat, wheat), new(ItemSunFlower, all - wheat)], reward => reward.rewardAmount > 0);
    }

    /// <summary>Counts as soon as it is asked, so ask only for what is paid.</summary>
    private RewardInfo[] DrawOfDay(int limit, int most, int fire)
    {
        if (LimitFire[limit] >= most) return [];
        LimitFire[limit]++;
        return [new(ItemRedBean, DrawBeans()), new(ItemFire, fire)];
    }

    /// <summary>
    /// With commits false this only looks, and the answer is the same true or false a purchase
    /// would get.
    /// </summary>
    private bool Take(int[] counts, int[] limits, int index, string name, bool commits)
    {
        if (counts[index] >= limits[index]) return false;
        // The count goes up inside the message itself, so cutting the text would lose the
        // purchase. Parts are evaluated from left to right, which makes a first purchase read 0 =>
        // 1.
        if (commits) Changed($"{name}{index} | {counts[index]} => {++counts[index]} ");
        return true;
    }
}
