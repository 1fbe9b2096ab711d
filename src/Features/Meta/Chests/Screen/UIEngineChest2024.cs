/*
 * Sells engine chests by key or gem, one or ten at a time. Each button ends in the inherited Buy,
 * through BuyUsual or BuyGrand, with a price, a claim and the look of the chest. The claim passes
 * a draw method to GetRewardsChest, and each draw adds one engine to listReward. The weight tables
 * feed both the draws and the public Rarities and Stars, from which PanelRewardsInfo builds its
 * lists, so odds and lists change together.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>Three chests of engines: the usual one with its promises, one for rarity and one for stars.</summary>
public sealed class UIEngineChest2024 : ALuckyBox
{
    public const int gemPrice = 30, gemNewPrice = 150;
    private const int FirstStarOfStarChest = 7;

    /// <summary>
    /// The place in the table plus one is the rarity. The weights add up to 100000, so the last has
    /// one chance in 100000, and the 0 in front keeps rarity 1 out of both the pick and Rarities.
    /// </summary>
    private static readonly float[] ListWeighRarity = [0, 35000, 32494, 30000, 2500, 5, 1];
    /// <summary>
    /// Place 0 stands for star 7 and place 6 for star 13. These weights add up to 100000 too, so
    /// star 9 comes half the time.
    /// </summary>
    private static readonly float[] ListWeighStar = [9984, 35000, 50000, 5000, 10, 5, 1];

    /// <summary>What the rarity chest can give.</summary>
    public static IEnumerable<EngineRarity> Rarities { get; } =
        [.. ListWeighRarity.Index().Where(entry => entry.Item > 0).Select(entry => (EngineRarity)(1 + entry.Index))];

    /// <summary>What the star chest can give.</summary>
    public static IEnumerable<int> Stars { get; } = Enumerable.Range(FirstStarOfStarChest, ListWeighStar.Length);

    public SceneObject btnKeyBigEngine = null!, btnKeySmallEngine = null!, btnGemBigEngine = null!, btnGemSmallEngine = null!;
    public Picture s_BtnEngine = null!, s_BtnEngine_x10 = null!;
    public Label lReceiveLegend = null!, lReceiveEpic = null!, lPriceGem1 = null!, lPriceGem10 = null!, lAboutStars = null!;
    public Label[] lPriceGemNew1 = [], lPriceGemNew10 = [], lUnlockAt = [];
    public SceneObject[] listBtnNewChest = [];
    public ScrollView scroll = null!;

    protected override ChestKind Kind => ChestKind.Engines;

    protected override void OnWake()
    {
        ShowPrices(lPriceGem1, lPriceGem10, gemPrice);
        // Labels are paired by place, and Zip stops at the shorter array, so both need the same
        // length.
        foreach (var (one, ten) in lPriceGemNew1.Zip(lPriceGemNew10)) ShowPrices(one, ten, gemNewPrice);
    }

    protected override void OnEnable()
    {
        lAboutStars.Text = ScriptLocalization.chest_about_stars.WithNumber(FirstStarOfStarChest);
        foreach (var button in listBtnNewChest) button.Active = EngineChests.AreOpen;
        foreach (var note in lUnlockAt) (note.Object.Active, note.Text) = (!EngineChests.AreOpen, Gates.EngineChests.Words);

        // The lesson points at a button that would lie below the edge.
        if (EngineChests.IsLesson) Delay(2 * Time.StepSeconds, () => scroll.BringToMiddle(btnKeySmallEngine, 0), Clock.Real);
    }

    public override void UpdateUI()
    {
        EngineChests.ShowPromises(lReceiveLegend, lReceiveEpic);
        Kind.ShowButtons(btnKeySmallEngine, btnKeyBigEngine, btnGemSmallEngine, btnGemBigEngine);
        // Comes after ShowButtons, which works on the same four buttons, so that a locked chest
        // ends up with none of them.
        if (!EngineChests.AreOpen) btnKeySmallEngine.Active = btnKeyBigEngine.Active = btnGemSmallEngine.Active = btnGemBigEngine.Active = false;
        s_BtnEngine.Sprite = PopupLuckyBox2024.KeyEngine >= 1 ? YELLOW_SPRITE : GRAY_SPRITE;
        s_BtnEngine_x10.Sprite = PopupLuckyBox2024.KeyEngine >= Ten ? YELLOW_SPRITE : GRAY_SPRITE;
    }

    public void OnClickBtnSmallEngineByKey()
    {
        var price = ChestPrice.Keys(Kind, 1, Why_SourceSink.EngineChest1);
        // The lesson costs the same single key but takes its reward from ClaimLesson instead of a
        // random draw.
        if (EngineChests.IsLesson) Buy(price, () => EngineChests.ClaimLesson(listReward, GetType()), ChestType.EngineChest, 0);
        else BuyUsual(1, price);
    }

    public void OnClickBtnBigEngineByKey() => BuyUsual(Ten, ChestPrice.Keys(Kind, Ten, Why_SourceSink.EngineChest10));

    public void OnClickBtnSmallEngine() => BuyUsual(1, Gems(1, gemPrice, "Open 1 chest I"));

    public void OnClickBtnBigEngine() => BuyUsual(Ten, Gems(Ten, gemPrice, "Open 10 chest"));

    public void OnClickBtnSmallEngineRarity() => BuyGrand(1, "rarity", GetRandomEByRarity, ChestType.EngineChest);

    public void OnClickBtnBigEngineRarity() => BuyGrand(Ten, "rarity", GetRandomEByRarity, ChestType.EngineChest);

    public void OnClickBtnSmallEngineStar() => BuyGrand(1, "star", GetRandomEByStar, ChestType.EngineChest2);

    public void OnClickBtnBigEngineStar() => BuyGrand(Ten, "star", GetRandomEByStar, ChestType.EngineChest2);

    public void GetRewardByEngine(int n, Action draw) => GetRewardsChest(n, draw, Why_SourceSink.EngineChest);

    /// <summary>
    /// The usual chest alone draws with pity. DrawWithPity takes rarity before star, while Draw
    /// takes star before rarity.
    /// </summary>
    public void GetRandomRewardEngine() =>
        listReward.Add(EngineChests.DrawWithPity(ExtensionLuckyBox.GetEngineRarity(GameContext.MAXWORLD),
            ExtensionLuckyBox.GetEngineStar(GameContext.MAXWORLD)));

    /// <summary>The rarity chest costs as much as some of the usual ones, and is never worse than the rarest engine out of so many.</summary>
    public void GetRandomEByRarity()
    {
        var rarity = 1 + Lists.PickByWeight(ListWeighRarity);
        // 150 / 30 gives five usual draws, and the highest rarity wins: a pick of 2 against draws
        // of 1, 3, 1, 2 and 1 ends as 3. Changing either price changes the number of draws.
        for (var i = 0; i < gemNewPrice / gemPrice; i++) rarity = Math.Max(rarity, (int)ExtensionLuckyBox.GetEngineRarity(GameContext.MAXWORLD));
        listReward.Add(EngineChests.Draw(ExtensionLuckyBox.GetEngineStar(GameContext.MAXWORLD), (EngineRarity)rarity));
    }

    public void GetRandomEByStar() => listReward.Add(EngineChests.Draw(FirstStarOfStarChest + Lists.PickByWeight(ListWeighStar), EngineRarity.Common));

    /// <summary>
    /// The price is for the whole purchase: ten usual chests cost 300 gems, ten grand ones 1500.
    /// Any count but ten is booked as EngineChest1.
    /// </summary>
    private static ChestPrice Gems(int n, int each, string detail) =>
        ChestPrice.Gems(n * each, n == Ten ? Why_SourceSink.EngineChest10 : Why_SourceSink.EngineChest1, Where_SourceSink.EngineChest, detail);

    private void BuyUsual(int n, ChestPrice price) => Buy(price, () => GetRewardByEngine(n, GetRandomRewardEngine), ChestType.EngineChest, 0);

    /// <summary>
    /// The closing 1 picks the second chest model of PanelReward, where BuyUsual takes the first;
    /// the chest type picks its skin.
    /// </summary>
    private void BuyGrand(int n, string name, Action draw, ChestType chest) =>
        Buy(Gems(n, gemNewPrice, $"Open {n} chest {name}"), () => GetRewardByEngine(n, draw), chest, 1);
}
