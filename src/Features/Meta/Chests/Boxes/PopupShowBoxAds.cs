/*
 * Offers a video in exchange for one random reward. OnStart draws the real amounts and fills the
 * slots with a shuffled display list. The watch button then shows the video, and
 * CallBackFinishVideoAds picks by the weights of the current world and claims. ShowInFlight wraps
 * all this in a level, holding time at 0 until the popup and whatever replaces it are gone. Each
 * row of listWeight must match DrawAmounts position by position, 24 entries in both.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Opens the box that was found in a level for a video: one reward, the better the further the world.</summary>
public sealed class PopupShowBoxAds : BasePopup<PopupShowBoxAds>, IShowAds, ICastReward, IFoundBox
{
    private const float SecondsBetweenPresses = 1.5f;
    private const int WorldsOfGroup = 5;

    /// <summary>One weight a reward, for each group of worlds.</summary>
    private static readonly float[][] listWeight =
    [
        InFours(224, 112, 56, 28, 4, 1), InFours(96, 64, 32, 16, 4, 1), InFours(57.6f, 48, 24, 12, 4, 1), InFours(32, 32, 16, 8, 4, 2),
        InFours(16, 8, 8, 8, 4, 2),
        [.. Enumerable.Repeat(10f, 9), .. Enumerable.Repeat(5f, 11), 1, 2, 2, 2],
    ];

    public Grid grid = null!;
    public UIItemAdapter[] iItemAdapter = [];

    private List<RewardInfo> listReward = [];
    private bool isClick, _isPaid;

    /// <summary>Waits for the offer and for what takes its place, above so many popups.</summary>
    public static IEnumerator UntilGone(int below)
    {
        while (PopupStageManager.isWaiting || PopupStack.PopupStackCount > below) yield return null;
    }

    protected override void OnStart()
    {
        // Drawn here and not in OnShowPopup, so showing the popup does not itself change the
        // amounts.
        listReward = DrawAmounts();
        // Only for the eye: these carry ranges as text and an amount of 0 for the four common
        // kinds. What is claimed comes from listReward, so a change to the amounts there needs the
        // ranges here adjusted by hand.
        List<RewardInfo> listRewardDisplay =
        [
            new(ItemTypeEnum.Gem, 0, "5-14"), new(ItemTypeEnum.BoxCard4, 0, "1-20"), new(ItemTypeEnum.Gold, 0, " > 1000"),
            new(ItemTypeEnum.Energy, 0, " > 500"), .. RareOnes(),
        ];
        listRewardDisplay.Shuffle();
        // Pairs end with the shorter side: there are nine entries, and slots beyond them are not
        // filled.
        foreach (var (slot, reward) in iItemAdapter.Zip(listRewardDisplay)) slot.Create(reward).Active = true;
        grid.Arrange();
    }

    public void ShowInFlight()
    {
        if (!InPlay) Chain.Start().Play(Hold());

        IEnumerator Hold()
        {
            using var still = Time.Slow(0, nameof(PopupShowBoxAds));
            // Counted before ShowPopup, so that this popup lies above the mark and UntilGone waits
            // for it.
            var below = PopupStack.PopupStackCount;
            ShowPopup();
            yield return UntilGone(below);
        }
    }

    public override IEnumerator OnShowPopup()
    {
        (isClick, _isPaid) = (false, false);
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, DimAlpha, null, subtrahend: 4));
    }

    public void OnClickBtnWatchAds()
    {
        if (!Presses.MayAct() || isClick) return;
        isClick = true;
        // Runs on real time, because ShowInFlight holds the game's time at 0 and a delay on that
        // clock would not end while the popup is open.
        Delay(SecondsBetweenPresses, () => isClick = false, Clock.Real);
        this.ShowAds(CallBackFinishVideoAds, nameof(LocationClickVideo.BoxAdsInGame));
    }

    public void CallBackFinishVideoAds()
    {
        // A second callback for the same showing pays nothing; OnShowPopup clears the flag for the
        // next one.
        if (_isPaid) return;
        _isPaid = true;
        Prefs.Together(() =>
        {
            CacheGame.SetNumUseVideoEndGameOneDay(CacheGame.GetNumUseVideoEndGameOneDay() + 1);
            LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.DropInGame, Where_SourceSink.InGame, Currency_SourceSink.BoxAdsWatch, 1,
                "", 0, 1);
            var reward = GetReward(GameContext.CURRENTWORLD);
            // In a level, with this popup on top, the claim takes the popup's place; otherwise the
            // rewards are claimed the ordinary way.
            if (InPlay && PopupStack.IsTopType(this)) this.ClaimManyRewardReplace(reward, Why_SourceSink.BoxAdsInGame, Where_SourceSink.InGame);
            else this.ClaimManyReward(reward, Why_SourceSink.BoxAdsInGame, Where_SourceSink.InGame);
        });
    }

    /// <summary>
    /// Worlds 1 to 5 use row 0, worlds 6 to 10 row 1, and so on. From world 26 the last row holds,
    /// since the clamp stops the index at 5.
    /// </summary>
    public List<RewardInfo> GetReward(int world) =>
        [listReward.GetRandomByWeight(listWeight[Math.Clamp((world - 1) / WorldsOfGroup, 0, listWeight.Length - 1)], out _)!];

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isTop(PopupUIStage)) base.OnClickBtnBack();
    }

    /// <summary>
    /// Six weights become 24, one for each reward: the first stands for positions 0 to 3, the
    /// second for 4 to 7.
    /// </summary>
    private static float[] InFours(params float[] weights) => [.. weights.SelectMany(weight => Enumerable.Repeat(weight, 4))];

    private static RewardInfo[] RareOnes() =>
        [new(ItemTypeEnum.KeyGolden, 1), new(ItemTypeEnum.KeyMystic, 1), new(ItemTypeEnum.KeyEngine, 1), new(ItemTypeEnum.TicketLuckyWheel, 1),
            new(ItemTypeEnum.RandomPilot, 1, "3")];

    /// <summary>
    /// The position decides the chance, so moving or adding an entry shifts the weights of all that
    /// follow. Positions 0 to 15 are four tiers of four, 16 to 20 the rare ones, and 21 to 23 the
    /// large amounts. In the last row of weights, position 20, the random pilot, has the smallest
    /// weight, 1.
    /// </summary>
    private static List<RewardInfo> DrawAmounts()
    {
        return
        [
            Cards(1, 3), Gold(2000), Gems(5, 5), Energy(1000),
            Cards(3, 5), Gold(3000), Gems(5, 10), Energy(1500),
            Cards(4, 8), Gold(4500), Gems(10, 12), Energy(2250),
            Cards(5, 11), Gold(5000), Gems(12, 14), Energy(2500),
            .. RareOnes(), Cards(10, 20), Gold(Between(5000, 9999)), Energy(Between(2500, 5000)),
        ];

        static int Between(int least, int most) => Rng.Play.Range(least, most + 1);
        static RewardInfo Cards(int least, int most) => new(ItemTypeEnum.BoxCard4, Between(least, most));
        static RewardInfo Gems(int least, int most) => new(ItemTypeEnum.Gem, Between(least, most));
        static RewardInfo Gold(int amount) => new(ItemTypeEnum.Gold, amount);
        static RewardInfo Energy(int amount) => new(ItemTypeEnum.Energy, amount);
    }
}
