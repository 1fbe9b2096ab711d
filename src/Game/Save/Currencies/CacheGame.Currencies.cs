/*
 * Reads and stores the three totals, each setter taking the new total and not the change. A setter
 * refuses a negative total, stores, stops if nothing changed, credits missions, messages the
 * screens with the difference and then reports. Gold is reported through PvpUtil, gems and energy
 * through Report. The RuvoQB setters store and message only.
 */
using Simple;

namespace Quorvel.Game.Save;

/// <summary>Gold, gems and energy. A change is stored first; then missions, screens and the server hear of it.</summary>
public static partial class CacheGame
{
    private const string GoldKey = "TongSoVangDangCo";
    private const string OldGemKey = "TotalGemInGame";
    /// <summary>
    /// Gems are written under this key alone; the older one is only handed along when reading.
    /// </summary>
    private const string GemKey = "TongSoGemmDangCo";
    private const string EnergyKey = "TotalEnergyInGame";
    /// <summary>
    /// What GetTotalCoin gives while no gold has been saved yet.
    /// </summary>
    private const int GoldOfANewPlayer = 1000;

    public static int GetTotalCoin() => AntiCheat.GetInt(GoldKey, GoldOfANewPlayer);

    public static int GetTotalGem() => AntiCheat.GetIntConverted(OldGemKey, GemKey);

    public static int GetTotalEnergy() => AntiCheat.GetInt(EnergyKey);

    public static void SetTotalCoin(int coin, Why_SourceSink why, Where_SourceSink where, string detail = "", bool sendToServer = true, bool isSendCS = true)
    {
        var old = GetTotalCoin();
        // Purse.Pay relies on this refusal: 50 held and a price of 80 arrive here as -30, and the
        // purse stays at 50.
        if (!CanHold(coin, "gold")) return;
        // Stored before the comparison, so that a total of 1000 is written even when the old 1000
        // was only the default.
        AntiCheat.SetInt(GoldKey, coin);
        if (coin == old) return;
        CreditMissions("gold", coin - old, why);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_GOLD, coin - old);
        // Without sendToServer nothing is told here; Purse.GatherGold uses that to report many
        // small sums at once.
        if (sendToServer) PvpUtil.OnSetTotalCoin(old, coin, why, where, isSendCS, detail);
    }

    public static void SetTotalGem(int gem, Why_SourceSink why, Where_SourceSink where, string detail = "", bool isSendToSever = true, bool isSendCS = true)
    {
        var old = GetTotalGem();
        if (!CanHold(gem, "gems")) return;
        AntiCheat.SetIntConverted(GemKey, gem);
        if (gem == old) return;
        CreditMissions("gem", gem - old, why);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_GEM, gem - old);
        // Turned off, this leaves out the log as well as the update, while isSendCS alone holds
        // back just the update.
        if (isSendToSever)
            Report(CSUpdateResources.TYPE_GEM, Currency_SourceSink.Gem, old, gem, why, where, detail.Length > 0 ? detail : "ChangeGem", isSendCS);
    }

    public static void SetTotalEnergy(int energy, Why_SourceSink why, Where_SourceSink where, string detail = "", bool isInGame = false, bool isSendCS = true)
    {
        var old = GetTotalEnergy();
        if (!CanHold(energy, "energy")) return;
        AntiCheat.SetInt(EnergyKey, energy);
        if (energy == old) return;
        CreditMissions("energy", energy - old, why);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_ENERGY, energy - old);
        // During a level the energy is still logged, but the update with the new total is held
        // back.
        Report(CSUpdateResources.TYPE_ENERGY, Currency_SourceSink.Energy, old, energy, why, where, detail.Length > 0 ? detail : "ChangeEnergy",
            isSendCS && !isInGame);
    }

    /// <summary>The server's total: shown, but neither credited nor reported.</summary>
    public static void SetTotalCoinRuvoQB(int coin)
    {
        // The old total has to be read before the write, or the difference for the screens would
        // be 0.
        var old = GetTotalCoin();
        AntiCheat.SetInt(GoldKey, coin);
        if (coin != old) Messages.Send(MessageID.ON_CHANGE_RESOURCE_GOLD, coin - old);
    }

    public static void SetTotalGemRuvoQB(int gem)
    {
        var old = GetTotalGem();
        AntiCheat.SetIntConverted(GemKey, gem);
        if (gem != old) Messages.Send(MessageID.ON_CHANGE_RESOURCE_GEM, gem - old);
    }

    public static void SetTotalEnergyRuvoQB(int energy)
    {
        var old = GetTotalEnergy();
        AntiCheat.SetInt(EnergyKey, energy);
        if (energy != old) Messages.Send(MessageID.ON_CHANGE_RESOURCE_ENERGY, energy - old);
    }

    // Below zero somebody forgot to check the price, and -1 would read as a new player's purse.
    private static bool CanHold(int total, string what)
    {
        if (total >= 0) return true;
        Log.Error($"Nobody can have {total} {what}: the change is refused");
        return false;
    }

    /// <summary>
    /// The change is never 0 here, as the setters return before that. Missions count upwards both
    /// ways: 100 gold falling to 70 adds 30 to spend_a_gold.
    /// </summary>
    private static void CreditMissions(string currency, int change, Why_SourceSink why)
    {
        var quest = Center.Instance.GetOrCreate<Quest>()!;
        if (change < 0)
        {
            quest.Add($"spend_a_{currency}", -change, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
            return;
        }
        quest.Add($"collect_a_{currency}", change, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
        // Only gems dropped in a campaign level count for the two gem contests below; bought or
        // granted ones stop at collect_a_gem.
        if (currency != "gem" || why != Why_SourceSink.Campaign_DropInGame) return;
        quest.Add("collect_most_gems", change, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
        quest.Add("collect_gems_fastest", change, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    /// <summary>
    /// The log gets the size of the change, with its direction in the flow: 100 to 70 is a Sink of
    /// 30. The update carries only the new total, and waits until GetMaxLevel3Difficult is above 0.
    /// </summary>
    private static void Report(int type, Currency_SourceSink currency, int old, int now, Why_SourceSink why, Where_SourceSink where, string detail,
        bool isSendCS)
    {
        if (CachePvp.isForceUpdate) return;
        LogServerManager.LogResource(now < old ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, currency, Math.Abs(now - old), detail, old,
            now);
        if (isSendCS && GetMaxLevel3Difficult() > 0) new CSUpdateResources(type, now, $"{why}", $"{where}").Send(false);
    }
}
