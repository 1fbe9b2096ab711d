using Simple;

namespace Quorvel.Game.Flow;

// How somebody uses missions, pass, chests, engines and pilots who comes every day and buys nothing.
public sealed partial class Career
{
    private const int GoldOfTenChests = ChestPrice.Ten * UIGoldenChest2024.numGoldPrice, GemsOfTenChests = ChestPrice.Ten * UIMysticChest2024.numGemPrice;

    /// <summary>An engine may take that part of the purse; the rest belongs to levels.</summary>
    private const int ShareOfEngine = 5;

    private const Rank FirstRankOfLab = Rank.X4;

    private static (HangarShelf Shelf, int Type)[] Squad => [.. Members(CacheGame.GetSquadData(CacheGame.GetStartSquad())).Where(member => member.Type > 0)];

    /// <summary>Claims what missions, achievements and the free track of the pass have ready, and spends the keys of all chests.</summary>
    public void ClaimDay()
    {
        foreach (var kind in AchievementManager.allAchieve)
            while (AchievementManager.Instance.IsClaimable(kind))
                AchievementManager.Instance.Claim(kind, Why_SourceSink.HomeBattlePass, Where_SourceSink.Achievement);
        ClaimMissions(MissionManager.Daily, nameof(Popup_MissionAchivement_2022.OnClickDaily));
        ClaimMissions(MissionManager.Weekly, nameof(Popup_MissionAchivement_2022.OnClickWeekly));
        if (HomeBattlePass.Current is { } pass)
            Visit<Popup_HBP_Home>(() => pass.GetSlotBasicActive().Count == 0, control => control.Calls(nameof(HBP_UI_Generator.Claim)));

        // The day's free chest lies over the button for a key.
        OpenChests(ChestKind.Golden, typeof(UIGoldenChest2024), nameof(UIGoldenChest2024.BuyWithAds), nameof(UIGoldenChest2024.Buy1WithKey),
            nameof(UIGoldenChest2024.Buy10WithKey));
        if (EngineChests.AreOpen)
            OpenChests(ChestKind.Engines, typeof(UIEngineChest2024), nameof(UIEngineChest2024.OnClickBtnSmallEngineByKey),
                nameof(UIEngineChest2024.OnClickBtnBigEngineByKey));
        ClaimEvents();
    }

    /// <summary>What no rank and no level needs just now goes into chests for their cards. At weekends the gems hire pilots.</summary>
    public void SpendSurplus(bool isWeekend)
    {
        if (NeglectsHangar) return;
        if (isWeekend && PilotDeals.AreOpen && Center.Instance.Get<WrapperRecruitPilot>() is { client: not null } recruits)
            while (SpareGems >= WrapperRecruitPilot.GEM_PER_SPIN && PilotDeals.Recruit(recruits, isAdvanced: true, 1).Length > 0) { }
        while (SpareGems >= GemsOfTenChests && CacheGame.GetTotalGem() is var gems)
            Visit<PopupLuckyBox2024>(() => CacheGame.GetTotalGem() < gems,
                control => control.Calls(nameof(UIMysticChest2024.Buy10WithGem)) || control.Calls(nameof(UIMysticChest2024.Buy10WithKey)));
        while (CacheGame.GetTotalCoin() is var gold && gold >= 2 * GoldOfTenChests)
            Visit<PopupLuckyBox2024>(() => CacheGame.GetTotalCoin() < gold,
                control => control.Calls(nameof(UIGoldenChest2024.Buy10WithGold)) || control.Calls(nameof(UIGoldenChest2024.Buy10WithKey)));
    }

    /// <summary>Opens the second ship that the lab asks for, and merges the two as soon as it can be.</summary>
    public void GoToLab()
    {
        if (NeglectsHangar) return;
        if (Partner is { } partner) _ = HangarUpgrade.Unlock(HangarShelf.Ships, partner);
        if (Merged is { } merged && HangarUpgrade.Merge(HangarShelf.Ships, merged) == HangarUpgrade.Answer.Done) HasMerged = true;
    }

    public bool HasMerged { get; private set; }

    /// <summary>What the lab would make of the ship that he flies, while he has none.</summary>
    private static int? Merged => TierLab.GetParent(HangarShelf.Ships, FlownShip) is { } merged && !HangarShelf.Ships.IsOwned(merged) ? merged : null;

    /// <summary>The other half of it. He thinks of that when his own ship has little left to gain.</summary>
    private static int? Partner => HangarShelf.Ships.RankOf(FlownShip) >= FirstRankOfLab && Merged is { } merged
        ? TierLab.GetChild(HangarShelf.Ships, merged)!.Select(part => (int?)part).FirstOrDefault(part => part != FlownShip) : null;

    /// <summary>The ship that he raises beside his own: first the partner, then what the lab has made.</summary>
    private static int? NextShip => Merged == null ? TierLab.GetParent(HangarShelf.Ships, FlownShip) : Partner;

    private static bool MayEvolveNext(int ship) =>
        Merged == null ? SpareGems >= HangarShelf.Ships.PriceOfNextRank(ship).Gems : HangarShelf.Ships.RankOf(ship) < Constant.RANK_TO_MERGE_TIER_2;

    private static int FlownShip => CacheGame.GetSquadData(CacheGame.GetStartSquad()).AircraftType;

    /// <summary>Gems beyond those for the next great wish: the ship's ranks, then the lab, then all other ranks.</summary>
    private static int SpareGems => CacheGame.GetTotalGem() - (
        !HangarUpgrade.HasHighestRank(HangarShelf.Ships, FlownShip) ? HangarShelf.Ships.PriceOfNextRank(FlownShip).Gems
        : Merged != null ? TierLab.GEM_MERGE_AIRCRAFT
        : Squad.Where(member => !HangarUpgrade.HasHighestRank(member.Shelf, member.Type)).Select(member => member.Shelf.PriceOfNextRank(member.Type).Gems)
            .DefaultIfEmpty(0).Max());

    /// <summary>Fits the best engines, and raises them with the spare ones.</summary>
    private static void TendEngines()
    {
        var index = CacheGame.GetStartSquad();
        if (!Gates.EngineSlots.IsOpen) return;
        SquadRoster.FitBestEngines(index);
        foreach (var type in Enum.GetValues<EngineTypeEnum>())
            while (OrrinCacheGame.GetEngineFromList100(type, CacheGame.GetSquadData(index).EngineOf(type)) is { } engine && Raise(engine)) { }
    }

    private static bool Raise(BaseEngine engine)
    {
        var purse = CacheGame.GetTotalCoin() / ShareOfEngine;
        var spare = EngineWorkshop.Owned(engine.Type).Where(other => SquadRoster.Load().NumberOf(other) == 0).OrderBy(other => other.StarLevel).ToList();
        var peers = spare.Where(other => other.Rarity == engine.Rarity).Take(EngineWorkshop.MaterialsOfFuse).ToArray();
        if (engine.Rarity < EngineRarity.Holy && peers.Length == EngineWorkshop.MaterialsOfFuse
            && EngineWorkshop.PriceOfRarity(engine.Rarity + 1).Amount <= purse)
            return EngineWorkshop.FuseEngine(engine, peers) == EngineWorkshop.Answer.Done;
        if (engine.StarLevel >= EngineWorkshop.HighestStar || EngineWorkshop.PriceOfStar(engine.StarLevel + 1).Amount > purse) return false;

        var materials = spare.Where(other => other.Rarity < engine.Rarity).ToList();
        while (materials.Count > 1 && EngineWorkshop.ChanceOf(engine, materials.SkipLast(1)) == 100) materials.RemoveAt(materials.Count - 1);
        return materials.Count > 0 && EngineWorkshop.ChanceOf(engine, materials) == 100
            && EngineWorkshop.UpgradeEngine(engine, materials, roll: 0) == EngineWorkshop.Answer.Done;
    }

    /// <summary>Takes the week's free recruit; the best pilot gets the seat and all experience.</summary>
    private static void TendPilots()
    {
        if (!PilotDeals.AreOpen || Center.Instance.Get<WrapperRecruitPilot>() is not { client: not null } recruits) return;
        if (recruits.NumFree > 0) _ = PilotDeals.Recruit(recruits, isAdvanced: false, 1);
        if (BestPilot is not { } best) return;
        var index = CacheGame.GetStartSquad();
        if (CacheGame.GetSquadData(index).PilotIndex != best.index) _ = PilotDeals.ToggleSeat(best.index, index);
        var tier = HangarShelf.Ships.TierOf(CacheGame.GetSquadData(index).AircraftType);
        while (BestPilot is { } pilot && PilotDeals.Train(pilot, tier) is Training.Paid or Training.LevelGained) { }
    }

    private static PilotData? BestPilot => QuibCacheGame.Pilots.MaxBy(pilot => (pilot.star, pilot.lv1 + pilot.lv2, -pilot.index));

    private void ClaimMissions(MissionManager? missions, string tab)
    {
        while (missions is { NotifyCount: > 0 and var open })
            Visit<Popup_MissionAchivement_2022>(() => missions.NotifyCount < open,
                control => control.Widget.Object.Get<HBP_UI_Mission_Item>()?.gClaim.Active == true
                    || control.Widget.Object.GetInParent<UIDailyMissionItem>()?.line.Active == true
                    || (control.Widget is Button { Selected: false } && control.Calls(tab)));
    }

    private void OpenChests(ChestKind chest, Type page, params string[] buttons) => Visit<PopupLuckyBox2024>(() => chest.Keys == 0, control =>
        control.Widget.Object.GetInParent<ALuckyBox>()?.GetType() == page && buttons.Any(control.Calls));
}
