namespace Quorvel.Game.Meta;

/// <summary>Experience for the shared pool, and what it costs in gems.</summary>
public sealed record ExpPack(int Gems, int Exp, Why_SourceSink Why);

/// <summary>What a payment of experience came to.</summary>
public enum Training { TooLittle, AtCap, Paid, LevelGained }

/// <summary>All that is paid for and with pilots. Each deal checks first, and is banked in one write before any screen shows it.</summary>
public static class PilotDeals
{
    public const int ExpATap = 200;
    public const int MaterialsOfEvolution = 2;

    private const Where_SourceSink Where = Where_SourceSink.Pilot;

    public static IReadOnlyList<ExpPack> ExpPacks { get; } =
        [new(120, 1296, Why_SourceSink.BuyEXPPilot0), new(500, 6480, Why_SourceSink.BuyEXPPilot1), new(1500, 21600, Why_SourceSink.BuyEXPPilot2)];

    public static bool AreOpen => Gates.Pilots.IsOpen;

    /// <summary>What the next tap pays. Below 0 when flights have brought more than the next level asks: that goes back to the pool.</summary>
    public static int StepOf(PilotData pilot, int tier) =>
        IsAtCap(pilot, tier) ? ExpATap : int.CreateSaturating(Math.Min(ExpATap, QuibCacheGame.GetExpNeedToUpLevel(pilot, tier)));

    public static bool IsAtCap(PilotData pilot, int tier) => pilot.LevelAt(tier) >= pilot.star.max_level_pilot();

    /// <summary>One tap's experience goes from the pool to the pilot. The caller reports it, once for a burst of taps.</summary>
    public static Training Train(PilotData pilot, int tier)
    {
        var (step, pool) = (StepOf(pilot, tier), QuibCacheGame.GetTotalExp());
        if (pool < step) return Training.TooLittle;
        if (IsAtCap(pilot, tier)) return Training.AtCap;

        var rises = QuibCacheGame.GetExpNeedToUpLevel(pilot, tier) == step;
        var (exp, level) = tier == 1 ? (QuibCacheGame.FieldUpdate.ExpTier1, QuibCacheGame.FieldUpdate.LevelTier1)
            : (QuibCacheGame.FieldUpdate.ExpTier2, QuibCacheGame.FieldUpdate.LevelTier2);
        Prefs.Together(() =>
        {
            QuibCacheGame.SetTotalExp(pool - step, nameof(Why_SourceSink.UpgradePilot), Where, isSendLog: false);
            QuibCacheGame.OverridePilot(pilot.index, exp, int.CreateSaturating(pilot.ExpAt(tier) + step), isStore: !rises);
            if (rises) QuibCacheGame.OverridePilot(pilot.index, level, pilot.LevelAt(tier) + 1, isStore: true);
        });
        QuibCacheGame.cacheExp += step;
        if (!rises) return Training.Paid;

        if (tier == 1) QuibCacheGame.LogResourceLevelPilotTier1(Why_SourceSink.UpgradePilot, 1);
        else QuibCacheGame.LogResourceLevelPilotTier2(Why_SourceSink.UpgradePilot, 1);
        return Training.LevelGained;
    }

    /// <summary>Tells the server of all experience paid since the last report.</summary>
    public static void ReportTraining(PilotData last)
    {
        var (pool, paid) = (QuibCacheGame.GetTotalExp(), QuibCacheGame.cacheExp);
        var detail = StoredJson.Write(new { last.star, last.uniqueID, last.lv1, last.lv2, last.exp1, last.exp2, last.flHour });
        QuibCacheGame.SendUpdatePilot("upgrade_level", nameof(Why_SourceSink.UpgradePilot), Where);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, Why_SourceSink.UpgradePilot, Where, Currency_SourceSink.Exp, paid, detail, pool + paid, pool);
        QuibCacheGame.cacheExp = 0;
    }

    /// <summary>False without the gems.</summary>
    public static bool Buy(ExpPack pack)
    {
        if (CacheGame.GetTotalGem() < pack.Gems) return false;
        Prefs.Together(() =>
        {
            QuibCacheGame.SetTotalExp(int.CreateSaturating((long)QuibCacheGame.GetTotalExp() + pack.Exp), $"{pack.Why}", Where);
            PayGems(pack.Gems, pack.Why, Where_SourceSink.BuyEXPPilot, "");
        });
        return true;
    }

    /// <summary>Seats the pilot in that squad and in no other, or takes one out who sits there; true if seated now.</summary>
    public static bool ToggleSeat(int pilotIndex, int squadIndex)
    {
        var squads = SquadRoster.Load();
        var joins = squads[squadIndex].PilotIndex != pilotIndex;
        Prefs.Together(() =>
        {
            CacheGame.SetSquadData(squadIndex, squads[squadIndex] with { PilotIndex = joins ? pilotIndex : -1 });
            for (var other = 0; joins && other < squads.Length; other++)
                if (other != squadIndex && squads[other].PilotIndex == pilotIndex) CacheGame.SetSquadData(other, squads[other] with { PilotIndex = -1 });
            HangarWatcher.Tell(watcher => watcher.OnEquipped());
        });
        return joins;
    }

    /// <summary>Of the same stars and rarity, and somebody else.</summary>
    public static bool IsPeer(PilotData pilot, PilotData other) => other.index != pilot.index && other.star == pilot.star && other.rarity() == pilot.rarity();

    /// <summary>How the pilot would be with one more star; to show and to report, since it has no experience.</summary>
    public static PilotData Evolved(PilotData pilot) => new(pilot.index, pilot.id, pilot.star + 1, pilot.lv1, pilot.lv2,
        pilot.star < GameContext.maxStarPilot ? EvolvePilotSheetSource.Get(pilot.star + 1).flightHours : 0f, pilot.uniqueID);

    /// <summary>One more star for two spare peers. False, and nothing changes, when they are not that.</summary>
    public static bool Evolve(PilotData pilot, PilotData[] materials)
    {
        if (!IsOwned(pilot) || pilot.star >= GameContext.maxStarPilot || !AreSpare(materials, MaterialsOfEvolution)
            || !materials.All(other => IsPeer(pilot, other))) return false;
        var evolved = Evolved(pilot);
        Prefs.Together(() =>
        {
            foreach (var spent in materials) QuibCacheGame.RemovePilot(spent.index);
            QuibCacheGame.OverridePilot(pilot.index, QuibCacheGame.FieldUpdate.Star, evolved.star, isStore: true);
        });
        QuibCacheGame.SendUpdatePilot("evolve", nameof(Why_SourceSink.UpgradePilot), Where, evolved, materials);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, "evolve", materials, Where, "");
        return true;
    }

    /// <summary>Three spare pilots for a new one. None, and they stay, when the foundry gives nobody.</summary>
    public static PilotData? Melt(WrapperRecruitPilot model, PilotData[] materials)
    {
        if (!AreSpare(materials, WrapperRecruitPilot.MaterialsOfFoundry)) return null;
        PilotData? made = null;
        Prefs.Together(() =>
        {
            made = QuibCacheGame.AddPilotNewById(model.Foundry([.. materials.Select(spent => spent.id)]));
            if (made == null) return;
            foreach (var spent in materials) QuibCacheGame.RemovePilot(spent.index);
            QuibCacheGame.AddPilotToList(made);
            QuibCacheGame.SetStringListPilot();
        });
        if (made == null) return null;

        QuibCacheGame.SendUpdatePilot("foundry", "", Where, made, materials);
        LogServerManager.LogResource(FlowType_SourceSink.Source, "foundry", [made], Where, "");
        LogServerManager.LogResource(FlowType_SourceSink.Sink, "foundry", materials, Where, "");
        return made;
    }

    /// <summary>Gems for so many recruits at once; 0 when they are free.</summary>
    public static int PriceOf(WrapperRecruitPilot model, bool isAdvanced, int count) =>
        !isAdvanced && model.NumFree >= count ? 0 : count == 1 ? WrapperRecruitPilot.GEM_PER_SPIN : WrapperRecruitPilot.GEM_PER_TEN_SPIN;

    /// <summary>The new pilots in the order of the draws; none without room or gems. A draw that finds nobody costs nothing.</summary>
    public static PilotData[] Recruit(WrapperRecruitPilot model, bool isAdvanced, int count)
    {
        var price = PriceOf(model, isAdvanced, count);
        if (!QuibCacheGame.CheckZizurStorage(count) || CacheGame.GetTotalGem() < price) return [];

        var (why, where) = count == 1
            ? (Why_SourceSink.RecruitPilot1, Where_SourceSink.RecruitPilot1) : (Why_SourceSink.RecruitPilot10, Where_SourceSink.RecruitPilot10);
        PilotData[] hired = [];
        Prefs.Together(() =>
        {
            if (price == 0) model.NumFree -= count;
            hired = [.. (isAdvanced ? model.SpinAdvance(count) : model.SpinBasic(count)).Select(QuibCacheGame.AddPilotNewById).OfType<PilotData>()];
            if (price == 0 && hired.Length < count) model.NumFree += count - hired.Length;
            if (price == 0 && hired.Length > 0) WrapperRecruitPilot.MarkFree();
            foreach (var pilot in hired) QuibCacheGame.AddPilotToList(pilot);
            QuibCacheGame.SetStringListPilot();
            PayGems(price * hired.Length / count, why, where, $"Recruit {(isAdvanced ? "Advance" : "Basic")} {count} Pilot ");
        });
        if (hired.Length == 0) return hired;

        QuibCacheGame.SendUpdatePilot("recruit", "", Where);
        LogServerManager.LogResource(FlowType_SourceSink.Source, price == 0 ? "recruit" : $"{why}", hired, Where, "");
        return hired;
    }

    private static void PayGems(int gems, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        if (gems > 0) Purse.Gems.Pay(gems, why, where, detail);
    }

    // A screen may hold a record whose place has gone to somebody else.
    private static bool IsOwned(PilotData pilot) =>
        QuibCacheGame.GetOnePilotFromList(pilot.index) is { } own && (own.uniqueID, own.star) == (pilot.uniqueID, pilot.star);

    private static bool AreSpare(PilotData[] pilots, int count)
    {
        var squads = SquadRoster.Load();
        return pilots.Length == count && pilots.DistinctBy(pilot => pilot.index).Count() == count
            && pilots.All(pilot => IsOwned(pilot) && !ReuseFunctions.HasEquippedOnSquad(pilot.index, squads));
    }
}
