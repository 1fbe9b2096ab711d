using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>The one road by which the player gets anything: it changes the save, item by item, and tells the server.</summary>
public partial class BaseCollector
{
    /// <summary>Off: a claim grants, but whoever switched it off saves and sends by itself.</summary>
    public static bool isUpdatePlayer { get; set; } = true;

    /// <summary>Grants a list. One item that fails keeps nobody from the others.</summary>
    public void Claim(IEnumerable items, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "")
    {
        foreach (var item in items)
            try { ClaimOne(item, from, where, why, detail); }
            catch (Exception e) { Log.Error(e, $"Claiming {item}"); }
        if (isUpdatePlayer) Prefs.Save();
    }

    public void Claim(RewardInfo reward, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Grant(reward, reward.rewardAmount, where, why, detail);

    public void Claim(KeyValueItem item, Type from, Where_SourceSink where, Why_SourceSink why, string detail = "") =>
        Grant((ItemTypeEnum)item.key, item.value, where, why, detail);

    /// <summary>Cards of one ship, drone or wing, by the name of their item type.</summary>
    internal static void GrantCards(string itemName, int amount, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        var type = EnumUltils.Parse(itemName, ItemTypeEnum.None);
        if (type == ItemTypeEnum.None || amount <= 0) Log.Info($"There are no cards {itemName}");
        else Grant(type, amount, where, why, detail);
    }

    private void ClaimOne(object? item, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        switch (item)
        {
            case IReward reward: reward.OnClaimed(from, where, why, detail); break;
            case RewardInfo reward: Claim(reward, from, where, why, detail); break;
            case KeyValueItem pair: Claim(pair, from, where, why, detail); break;
            case AircraftTypeEnum ship: CacheGame.SetZizurShipIsUnlocked((int)ship, 1); break;
            case WingmanTypeEnum drone: CacheGame.SetWingManIsUnlocked((int)drone, 1); break;
            case WingTypeEnum wing: CacheGame.SetWingIsUnlocked((int)wing, 1); break;
            default: Log.Error($"[{GetType().Name}][No Implement interface IClaim{item?.GetType().Name}]"); break;
        }
    }
}
