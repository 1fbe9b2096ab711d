namespace Quorvel.Game.Flow;

/// <summary>Hands a level's takings to the player's save, each thing once however often it is asked.</summary>
public sealed class LevelBank(BattleLoot loot, ModeRules rules)
{
    private readonly BaseCollector _collector = new();
    private readonly Dictionary<ItemTypeEnum, int> _banked = [];
    private int _engines;
    private int _things;

    /// <summary>Something has come since the last time.</summary>
    public bool IsBehind =>
        rules.KeepsLoot && (loot.Engines.Count > _engines || loot.Things.Count > _things || loot.Amounts.Keys.Any(item => Fresh(item) > 0));

    /// <summary>New gold, and the bonus on all of it once there is a result.</summary>
    public void TakeGold(LevelResult? result, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        if (!rules.KeepsLoot) return;
        var gold = Draw(ItemTypeEnum.Gold);
        if (gold > 0) Purse.Gold.Add(gold, why, where, detail);
        LevelCounters.CountGold(gold);
        var bonus = result == null ? 0 : Math.Max(0, (int)BonusOf(loot[ItemTypeEnum.Gold], rules.GoldBonusShare(result)) - loot.CoinBonus);
        if (bonus > 0) Purse.Gold.Add(bonus, why, where, rules.BonusDetail(result!));
        loot.CoinBonus += bonus;
        WexoCacheGame.SetCoinLimitDay(WexoCacheGame.GetCoinLimitDay() + gold + bonus);
        LevelCounters.Tell(gold + bonus, rules.GoldMissions);
    }

    /// <summary>Medals belong to the weekly event; without one they are worth nothing.</summary>
    public void TakeMedals(Why_SourceSink why, string detail)
    {
        var isFirst = !_banked.ContainsKey(ItemTypeEnum.WeeklyMedal);
        if (!rules.KeepsLoot || Fresh(ItemTypeEnum.WeeklyMedal) == 0) return;
        var medals = Draw(ItemTypeEnum.WeeklyMedal);
        if (IWeeklyMedals.Running is not { } week) return;
        week.Add(medals, why, Where_SourceSink.EndGame, detail);
        if (isFirst && rules.MedalDropKey is { } key) week.UpdateTime(key, 1);
    }

    /// <summary>Engines, cards, gems, energy and whatever else was picked up.</summary>
    public void TakeFinds(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        if (!rules.KeepsLoot) return;
        TakeEngines(why, where, detail);
        LevelCounters.Tell(Fresh(ItemTypeEnum.Energy), "collect_energy_fastest", "collect_most_energy");
        foreach (var item in loot.Amounts.Keys)
        {
            if (item is ItemTypeEnum.Gold or ItemTypeEnum.WeeklyMedal || Draw(item) is not (> 0 and var amount)) continue;
            var source = rules.SourceOf(item) ?? (why, where, detail);
            _collector.Claim(new RewardInfo(item, amount), typeof(MainScene), source.Where, source.Why, source.Detail);
        }
        if (loot.Things.Count > _things) _ = _collector.Claim(loot.Things[_things..], typeof(MainScene), where, Why_SourceSink.Event_InGame);
        _things = loot.Things.Count;
    }

    /// <summary>Takes the engines, ship cards and gems out of the loot, banked or not.</summary>
    public void ForgetFinds()
    {
        loot.Engines.Clear();
        _engines = 0;
        foreach (var item in loot.Amounts.Keys.Where(item => item == ItemTypeEnum.Gem || item.IsCardOf("Aircraft", out _)).ToArray())
        {
            loot.Forget(item);
            _ = _banked.Remove(item);
        }
    }

    /// <summary>Rounded up; a tenth of 1,000 is 100, whatever a float makes of it.</summary>
    public static long BonusOf(long amount, float share) => share > 0 ? (long)Math.Ceiling((decimal)share * amount) : 0;

    private void TakeEngines(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        var fresh = loot.Engines[_engines..];
        _engines = loot.Engines.Count;
        foreach (var engine in fresh) EngineWorkshop.Receive(engine, EngineAction.CLAIM_IN_GAME);
        if (fresh.Count > 0) PelloGeneralExtension.LogResourceEngine(fresh, FlowType_SourceSink.Source, where, why, detail);
    }

    private int Fresh(ItemTypeEnum item) => loot[item] - _banked.GetValueOrDefault(item);

    private int Draw(ItemTypeEnum item)
    {
        var fresh = Fresh(item);
        _banked[item] = loot[item];
        return fresh;
    }
}
