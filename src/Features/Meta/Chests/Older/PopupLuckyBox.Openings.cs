/*
 * Handles the purchase buttons of the older chest screen. A button builds a ChestPrice and passes
 * it to Buy, which asks MayOpen, lets the price pay and run the claim in one write, and then calls
 * Reveal. The claim fills the shared listReward that Reveal shows, so it has to come first. The
 * free golden chest takes its own path: its gate is asked before the video, and its payment is the
 * saved date.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>An older event that counts opened chests for its missions.</summary>
public interface ICountsChests
{
    void UpdateMission(string key, int chests);
}

// Each button: all gates, then one write, then the show.
public sealed partial class PopupLuckyBox : IShowAds
{
    /// <summary>
    /// SetTextPrice shows the same constants that the buttons charge. Ten golden chests cost 99000
    /// instead of 10 * 10000 = 100000, and ten mystic or engine chests 299 instead of 10 * 30 =
    /// 300.
    /// </summary>
    public const int smallGoldCost = 10000, bigGoldCost = 99000, smallGemCost = 30, bigGemCost = 299, smallEngineCost = 30, bigEngineCost = 299,
        gem1Cost = 1999;
    public const int valueKey1 = 1, valueKey10 = ChestPrice.Ten;

    private const int Ten = ChestPrice.Ten;

    /// <summary>Here a diamond chest counts as a mystic one.</summary>
    private static readonly ChestKind DiamondKind = ChestKind.Diamond with { MedalKey = ChestKind.Mystic.MedalKey, Missions = ChestKind.Mystic.Missions };

    public List<IReward> listReward { get; } = [];

    public void OnClickBtnSmallGold()
    {
        // The price is built anew at each tap, because ChestPrice settles at creation whether the
        // balance covers it; a kept one would judge by an old balance.
        if (!hasFreeGoldChest) BuyGolden(1, ChestPrice.Gold(smallGoldCost, Why_SourceSink.GoldChest1, "open 1 chest"));
        else if (MayOpen(ChestKind.Golden))
        {
            Log.Info("hasFreeGoldChest");
            QvAdsManager.Instance.AddClosedListenner(CallBackClosedVideoAds);
            this.ShowAdsForce(CallBackFinishVideoAds, nameof(LocationClickVideo.Video_LuckyBox));
        }
    }

    public void OnclickBtnBigGold() => BuyGolden(Ten, ChestPrice.Gold(bigGoldCost, Why_SourceSink.GoldChest10, "Open 10 chest"));

    public void OnClickBtnSmallGoldByKey() => BuyGolden(1, Keys(ChestKind.Golden, valueKey1));

    public void OnclickBtnBigGoldByKey() => BuyGolden(Ten, Keys(ChestKind.Golden, valueKey10));

    public void OnClickBtnSmallGem() => BuyMystic(1, ChestPrice.Gems(smallGemCost, Why_SourceSink.MysticChest1, Where_SourceSink.MysticChest, "Open 1 chest"));

    public void OnClickBtnBigGem() => BuyMystic(Ten, ChestPrice.Gems(bigGemCost, Why_SourceSink.MysticChest10, Where_SourceSink.MysticChest, "Open 10 chest"));

    public void OnClickBtnSmallGemByKey() => BuyMystic(1, Keys(ChestKind.Mystic, valueKey1));

    public void OnClickBtnBigGemByKey() =>
        Buy(ChestKind.Mystic, Keys(ChestKind.Mystic, valueKey10), ChestType.GemChest, needsServer: !ExtensionLuckyBox.IsLesson, claim: () =>
        {
            // Part of the claim, so the squad changes only when the keys are paid, and in the same
            // write.
            if (ExtensionLuckyBox.IsLesson && Gates.Chests.IsNew) EngineChests.ResetSquad((int)AircraftTypeEnum.BataFD, 0);
            GetRewardsByGem(Ten);
        });

    public void OnClickBtnSmallEngine() =>
        BuyEngines(1, ChestPrice.Gems(smallEngineCost, Why_SourceSink.EngineChest1, Where_SourceSink.EngineChest, "Open 1 chest"));

    public void OnClickBtnBigEngine() =>
        BuyEngines(Ten, ChestPrice.Gems(bigEngineCost, Why_SourceSink.EngineChest10, Where_SourceSink.EngineChest, "Open 10 chest"));

    public void OnClickBtnSmallEngineByKey() =>
        Buy(ChestKind.Engines, Keys(ChestKind.Engines, valueKey1), ChestType.EngineChest, needsServer: !ExtensionLuckyBox.IsLesson, claim: () =>
        {
            // The lesson gives a fixed engine without DrawWithPity, so it leaves the pity counters
            // alone.
            if (EngineChests.IsLesson) EngineChests.ClaimLesson(listReward, GetType());
            else GetRewardByEngine(1);
        });

    public void OnClickBtnBigEngineByKey() => BuyEngines(Ten, Keys(ChestKind.Engines, valueKey10));

    /// <summary>
    /// DiamondKind serves the gate and the claim, so medal and missions count as mystic; the price
    /// still reads the keys of ChestKind.Diamond.
    /// </summary>
    public void OnClickBtnSmallGem1() => Buy(DiamondKind, ChestPrice.Diamond(gem1Cost), ChestType.GemChest1, () => GetRewardsByGem1(1));

    public void CallBackFinishVideoAds()
    {
        // MayOpen was asked before the video and is not asked again here. The price tests IsDue
        // against the server's time, and paying stores that time as the date of the free video.
        if (ChestPrice.Video(luckyboxFreeVideo.TimeFromServer).Buy(() => GetRewardsByGold(1)))
        {
            Reveal(ChestType.GoldChest);
            PvpUtil.SendUpdatePlayer("", "");
        }
        // Runs after a refusal too, not only after a chest was given.
        luckyboxFreeVideo.ActiveVideoCountdown();
    }

    /// <summary>A video that was broken off leaves the chest waiting.</summary>
    public void CallBackClosedVideoAds() { }

    public void GetRewardsByGold(int n) => ChestKind.Golden.Claim(listReward, n, GetRandomRewardGold, GetType());

    public void GetRewardsByGem(int n) => ClaimForLunar(ChestKind.Mystic, n, GetRandomRewardGem);

    public void GetRewardsByGem1(int n) => ClaimForLunar(DiamondKind, n, GetRandomRewardGem1);

    public void GetRewardByEngine(int n) => ChestKind.Engines.Claim(listReward, n, GetRandomRewardEngine, GetType());

    private static ChestPrice Keys(ChestKind chest, int count) => ChestPrice.Keys(chest, count, chest.Why);

    /// <summary>
    /// The flag is true from Reveal until the reward panel calls back, which keeps a second tap
    /// from paying and changing the list while it is on show.
    /// </summary>
    private static bool MayOpen(ChestKind chest, bool needsServer = true) => !isClickBtnOpenBox && chest.MayOpen(needsServer);

    private void ClaimForLunar(ChestKind chest, int n, Action roll)
    {
        chest.Claim(listReward, n, roll, GetType());
        // Only mystic and diamond chests come this way. With no event, one that is not Available,
        // or one without ICountsChests, the pattern fails and the claim stands without a count.
        if (EventCenter.Get<EventWrapper>(EData.Type.lunar_new_year) is { Available: true } and ICountsChests lunar) lunar.UpdateMission("open_chest", n);
    }

    private void BuyGolden(int n, ChestPrice price) => Buy(ChestKind.Golden, price, ChestType.GoldChest, () =>
    {
        GetRewardsByGold(n);
        // Asked inside the claim, so only once the price is covered; ten chests bought with keys
        // count just like ten bought with gold.
        if (n == Ten) OpenClaims.Ask(new CSOpenLuckyBoxGoldX10());
    });

    private void BuyMystic(int n, ChestPrice price) => Buy(ChestKind.Mystic, price, ChestType.GemChest, () => GetRewardsByGem(n));

    private void BuyEngines(int n, ChestPrice price) => Buy(ChestKind.Engines, price, ChestType.EngineChest, () => GetRewardByEngine(n));

    private bool Buy(ChestKind chest, ChestPrice price, ChestType look, Action claim, bool needsServer = true)
    {
        // The order matters: a closed gate returns before the price is used, so nothing is paid
        // and the price shows no refusal. A price that is not covered shows its refusal itself and
        // also ends here.
        if (!MayOpen(chest, needsServer) || !price.Buy(claim)) return false;
        Reveal(look);
        return true;
    }
}
