/*
 * Sells drone chests for keys, gold, gems or a video. A button method builds a price and passes
 * it, with a roll method as callback, to the inherited Buy; the video chest goes through Open
 * instead. ChestRow.Golden is cut in two halves: chests for keys, gold and video roll the first
 * with the usual weights, those for gems the second with even weights. News from Clips redraws the
 * buttons, since the free one depends on a clip being there.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>Cards of drones: for gold, for gems, and once a day for a video.</summary>
public sealed class UIGoldenChest2024 : ALuckyBox, IShowAds
{
    public const int numKeyPrice = 1, numGemPrice = 200, numGoldPrice = 10000;

    private static readonly IReadOnlyList<float> ListWeightDrone1 = ExtensionLuckyBox.UsualWeights, ListWeightDrone2 = ExtensionLuckyBox.EvenWeights;

    public Label lPrice1Key = null!, lPrice10Key = null!, lPrice1Gem = null!, lPrice10Gem = null!, lPrice1Gold = null!, lPrice10Gold = null!;
    public SceneObject btnKeyBigGolden = null!, btnKeySmallGolden = null!, btnBigGoldGolden = null!, btnSmallGoldGolden = null!, btnFreeChest = null!;
    public LuckyBoxFreeVideo luckyBoxFreeVideo = null!;

    protected override ChestKind Kind => ChestKind.Golden;

    /// <summary>
    /// Rows of one chest, half of the table. With 12 rows it is 6: the usual chest takes rows 0 to
    /// 5, the grand one rows 6 to 11.
    /// </summary>
    private static int total => ChestRow.Golden.Length / 2;

    protected override void OnWake()
    {
        ShowPrices(lPrice1Key, lPrice10Key, numKeyPrice);
        ShowPrices(lPrice1Gem, lPrice10Gem, numGemPrice);
        ShowPrices(lPrice1Gold, lPrice10Gold, numGoldPrice);
    }

    protected override void OnEnable()
    {
        foreach (var news in Clips.News) Listen(news, _ => UpdateUI());
    }

    /// <summary>The free chest takes the place of the one for a key or gold only while a clip is there to pay for it.</summary>
    public override void UpdateUI()
    {
        Kind.ShowButtons(btnKeySmallGolden, btnKeyBigGolden, btnSmallGoldGolden, btnBigGoldGolden);
        btnFreeChest.Active = PopupLuckyBox2024.hasFreeGoldChest && Clips.Within(1, alsoForMembers: true) > 0;
        // Comes after ShowButtons so that it has the last word on these two; the buttons for ten
        // stay as they were set.
        if (btnFreeChest.Active) btnKeySmallGolden.Active = btnSmallGoldGolden.Active = false;
    }

    public void Buy1WithKey() => BuyUsual(1, ChestPrice.Keys(Kind, numKeyPrice, Why_SourceSink.GoldChest1));

    public void Buy10WithKey() => BuyUsual(Ten, ChestPrice.Keys(Kind, Ten * numKeyPrice, Why_SourceSink.GoldChest10));

    public void Buy1WithGold() => BuyUsual(1, ChestPrice.Gold(numGoldPrice, Why_SourceSink.GoldChest1, "Open 1 chest I"));

    public void Buy10WithGold() => BuyUsual(Ten, ChestPrice.Gold(Ten * numGoldPrice, Why_SourceSink.GoldChest10, "Open 10 chest I"));

    public void Buy1WithGem() => BuyGrand(1, Why_SourceSink.GoldChest1New);

    public void Buy10WithGem() => BuyGrand(Ten, Why_SourceSink.GoldChest10New);

    public void BuyWithAds()
    {
        if (!IsCanClick()) return;
        if (PopupLuckyBox2024.hasFreeGoldChest) this.ShowAdsForce(OpenFreeChest, nameof(LocationClickVideo.Video_LuckyBox));
        else HomeWays.TellNotYet();
    }

    public void GetRandomRewardKey()
    {
        // The with expression makes a copy, so the weights apply to this roll and Roll itself
        // keeps its own.
        var (rows, roll) = (ChestRow.Golden[..total], Roll with { Drones = ListWeightDrone1 });
        roll.PercentRow(rows[0]);
        // The first and last rows go by chance, those between are rolled as a group. The range
        // needs at least two rows and throws with fewer.
        roll.RandomRows(rows[1..^1]);
        roll.PercentRow(rows[^1]);
    }

    public void GetRandomRewardGem()
    {
        var (rows, roll) = (ChestRow.Golden[total..(2 * total)], Roll with { Drones = ListWeightDrone2 });
        roll.RandomRows(rows[..^1]);
        roll.PercentRow(rows[^1]);
    }

    private void OpenFreeChest()
    {
        Open(ChestPrice.Video(luckyBoxFreeVideo.TimeFromServer), () => GetRewardsChest(1, GetRandomRewardKey, Why_SourceSink.GoldChest), ChestType.GoldChest,
            0);
        // Comes last, because the price above reads TimeFromServer before the countdown is started
        // anew.
        luckyBoxFreeVideo.ActiveVideoCountdown();
    }

    /// <summary>
    /// The price names a reason for one or for ten, while the rewards share the reason GoldChest.
    /// </summary>
    private void BuyUsual(int n, ChestPrice price) => BuyChests(n, price, GetRandomRewardKey, Why_SourceSink.GoldChest, 0);

    private void BuyGrand(int n, Why_SourceSink why) =>
        BuyChests(n, ChestPrice.Gems(n * numGemPrice, why, Where_SourceSink.LuckyBox, $"Open {n} chest II"), GetRandomRewardGem, why, 1);

    /// <summary>
    /// The claim for ten is asked inside the callback, after the rewards, and not for a single
    /// chest.
    /// </summary>
    private void BuyChests(int n, ChestPrice price, Action roll, Why_SourceSink why, int art) => Buy(price, () =>
    {
        GetRewardsChest(n, roll, why);
        if (n == Ten) OpenClaims.Ask(new CSOpenLuckyBoxGoldX10());
    }, ChestType.GoldChest, art);
}
