using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>The one road by which the player gets anything: it changes the save, item by item, and tells the server.</summary>
public partial class BaseCollector
{
    private const int CardsForOwned = 100;

    /// <summary>Off: a claim grants, but whoever switched it off saves and sends by itself.</summary>
    public static bool isUpdatePlayer { get; set; } = true;

    /// <summary>Grants a list. One item that fails keeps nobody from the others. The answer is what the player got, with all boxes opened.</summary>
    public IReadOnlyList<object> Claim(IEnumerable items, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        var got = new List<object>();
        if (!isUpdatePlayer)
        {
            ClaimAll(items, got, from, where, why, detail);
            return got;
        }
        Prefs.Together(() => ClaimAll(items, got, from, where, why, detail));
        PvpUtil.SendUpdatePlayer($"{why}", $"{where}");
        return got;
    }

    public void Claim(RewardInfo reward, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        foreach (var thing in PelloGeneralExtension.CastToClaim2(reward)) ClaimOne(thing, from, where, why, detail);
    }

    public void Claim(KeyValueItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        foreach (var thing in PelloGeneralExtension.CastToClaim2(item)) ClaimOne(thing, from, where, why, detail);
    }

    /// <summary>Cards for a ship, drone or wing that the player has already; general ones where it has none of its own.</summary>
    internal static void GrantCards(string itemName, ItemTypeEnum general, int amount, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        var type = EnumUltils.Parse(itemName, general);
        Grant(type, amount > 0 ? amount : CardsForOwned, where, why, detail);
    }

    private static void ClaimAll(IEnumerable items, List<object> got, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        foreach (var item in items)
            try
            {
                foreach (var thing in PelloGeneralExtension.CastToClaim2(item))
                    if (ClaimOne(thing, from, where, why, detail)) got.Add(thing!);
            }
            catch (Exception e) { Log.Error(e, $"Claiming {item}"); }
    }

    private static bool ClaimOne(object? thing, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        switch (thing)
        {
            case IReward reward: reward.OnClaimed(from, where, why, detail); break;
            case RewardInfo reward: ClaimItem(reward, from, where, why, detail); break;
            case BaseEngine engine: ClaimEngine(engine, why); break;
            case AircraftTypeEnum ship: new AircraftReward { type = ship }.OnClaimed(from, where, why, detail); break;
            case WingmanTypeEnum drone: new DroneReward { type = drone }.OnClaimed(from, where, why, detail); break;
            case WingTypeEnum wing: new WingReward { type = wing }.OnClaimed(from, where, why, detail); break;
            default:
                Log.Error($"[{nameof(BaseCollector)}][No Implement interface IClaim{thing?.GetType().Name}]");
                return false;
        }
        return true;
    }

    private static void ClaimItem(RewardInfo reward, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        var type = (ItemTypeEnum)reward;
        if (ItemScriptObject.ItemInfo.TryGetValue(type, out var info) && info.actionClaim is { } claim) claim((int)type, reward.rewardAmount, from, where, why);
        else if (!Grant(type, reward.rewardAmount, where, why, detail)) WaitingItems.Add(reward);
    }

    private static void ClaimEngine(BaseEngine engine, Why_SourceSink why) =>
        OrrinCacheGame.AddEngineToInventoryOverride(engine.Type, engine.ID, engine.StarLevel, engine.Rarity, why == Why_SourceSink.PurchaseIAP ? EngineAction.BUY : EngineAction.CLAIM);
}
