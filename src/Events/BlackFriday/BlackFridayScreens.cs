/*
 * Draws Black Friday's popup, its entry in the column of events, and the two views that follow the
 * player's progress. A BlackFridayView refreshes when enabled, on Bought and when an event closes,
 * each time reading the counters anew from the wrapper. Claims go the other way: they raise a
 * counter in the wrapper, which sends Bought, and that message brings the views up to date.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Black Friday's popup: the track, the gifts for buying, the packs, and a tab for those who have come back.</summary>
public sealed class PopupBlackFriday2023 : SeasonPopup<PopupBlackFriday2023>
{
    protected override string EndTag => WrapperBlackFriday2023.GetTag(SeasonEvent.EndLabel);
}

/// <summary>Black Friday in the column of events.</summary>
public sealed class UIEBlackFriday2023 : UIEBase
{
    protected override void OnWake() => tagCount = WrapperBlackFriday2023.GetTag(SeasonEvent.EndLabel);
}

/// <summary>A part of Black Friday's popup; it shows the record again after every purchase, and when the event ends.</summary>
public abstract class BlackFridayView : SimpleBehaviour, ICastReward
{
    /// <summary>
    /// Looked up at each read and may be null, so the Refresh methods test it before they use the
    /// record.
    /// </summary>
    protected static WrapperBlackFriday2023? wrapper => Center.Instance.Get<WrapperBlackFriday2023>();

    protected override void OnEnable()
    {
        Listen(WrapperBlackFriday2023.Bought, _ => Refresh());
        Listen(nameof(EventName.Event.OnEventClosed), _ => Refresh());
        // Shows the present state at once, without waiting for the first message.
        Refresh();
    }

    public abstract void Refresh();
}

/// <summary>The track: one button that walks down its packs, and a pack that holds all of them.</summary>
public sealed class UIProgressInterestingBF2023 : BlackFridayView
{
    private const string keyPackFinal = "inapp_20usd", Place = "_pack_all_interesting";
    private const long Worth = 7400;

    /// <summary>In the track's order.</summary>
    public UIEventSalePack<WrapperBlackFriday2023>[] elements = [];

    public Button btnBuy = null!;
    public SceneObject pivot = null!;
    public ScrollView focus = null!;
    public Picture SBuyAll = null!;
    public Label lTimePackAll = null!, lDesAll = null!;

    /// <summary>
    /// Built anew at each read and holding no state: whether the pack is taken comes from
    /// packInterestingTime, set against a limit of 1. Read it only with a wrapper present, since
    /// Taken counts on one.
    /// </summary>
    private EventSale All => new(keyPackFinal, ClaimAll)
    {
        Event = wrapper, Limit = 1, Taken = () => wrapper!.client.packInterestingTime,
        Order = ($"{IAPCallbackManager.WherePurchase.black_friday}{Place}", keyPackFinal,
            $"{keyPackFinal}{Place}_{IAPCallbackManager.WherePurchase.black_friday}",
            $"{keyPackFinal}_{IAPCallbackManager.WherePurchase.black_friday}{Place}"),
    };

    private int Point => wrapper!.client.pointInteresting;

    /// <summary>One reward of each kind, with the amounts of all.</summary>
    public static List<RewardInfo> Merge(IEnumerable<RewardInfo> rewards) =>
        [.. rewards.GroupBy(reward => reward.rs)
            .Select(kind => new RewardInfo(kind.Key, kind.Sum(reward => reward.ra), kind.Count() == 1 ? kind.First().dt : ""))];

    protected override void OnWake() => lDesAll.Text = ScriptLocalization.label_value + $" {GameContext.FormatNumber(Worth)}".MakeColor("A1CC32");

    public override void Refresh()
    {
        if (wrapper == null) return;
        All.Show(lTimePackAll, SBuyAll);
        foreach (var element in elements) element.UpdateUIWrapper();
        // Past the last pack the button and pivot go dark. The test also guards elements[Point]:
        // with ten packs and a point of 10 there is no element to move to.
        btnBuy.Object.Active = pivot.Active = Point < elements.Length;
        if (btnBuy.Object.Active) MoveTo(elements[Point]);
    }

    public void OnClickBuyPackFinal()
    {
        if (wrapper != null) All.Buy();
    }

    private static void ClaimAll(SaleReceipt receipt)
    {
        // Gathers the contents of the whole track from pack 0, whatever the point is, and leaves
        // the point where it was.
        var rewards = Enumerable.Range(0, BlackFriday_InterestingPackSheetSource.dictionary.Count).Select(WrapperBlackFriday2023.GetSourceInteresting)
            .SelectMany(pack => pack.codeItem.Zip(pack.amount, (item, amount) => new RewardInfo((ItemTypeEnum)item, amount)));
        // Counted, saved and sent before the rewards are claimed.
        wrapper!.UpdatePackInterestingFinal();
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.BlackFridayInteresting, "pack_all");
        // Merge adds up rewards of one kind, so 80 and 100 gems arrive as a single 180. It keeps a
        // reward's dt only if its kind occurs once, and otherwise leaves it empty.
        receipt.Claim(Merge(rewards), Why_SourceSink.BlackFridayInteresting, Where_SourceSink.Event,
            $"IAP_{receipt.Product}_transitionID : {receipt.Transaction}");
    }

    private void MoveTo(UIEventSalePack<WrapperBlackFriday2023> current)
    {
        // One button and one pivot serve the whole track, so both are hung under the current pack.
        foreach (var thing in (SceneObject[])[btnBuy.Object, pivot])
        {
            thing.SetParent(current.Object, keepWorldPlace: false);
            // Drops them to the row's own height and leaves their sideways place alone.
            thing.LocalPosition = thing.LocalPosition with { Y = 0 };
        }

        // Without this the button would still buy the packs it stood on before.
        btnBuy.Clicked.Clear();
        btnBuy.Clicked.Add(current.OnClickBuy);
        // This sale only draws the price on the button, hence the empty claim; the purchase itself
        // goes through current.OnClickBuy.
        new EventSale(WrapperBlackFriday2023.GetSourceInteresting(Point).keyPrice, _ => { }) { Event = wrapper, VideoText = "" }.Show(null, btnBuy);
        _ = Run(Follow(current.Object));
    }

    // The rows have their places a step later.
    private System.Collections.IEnumerator Follow(SceneObject row)
    {
        yield return null;
        focus.BringToMiddle(row);
    }
}

/// <summary>One gift for buying so often.</summary>
public readonly record struct ProgressBFData(int index, int point, RewardInfo rewardInfos, UniqueStage stage);

/// <summary>The bar of purchases with its seven gifts.</summary>
public sealed class UIProgressUniqueBF2023 : BlackFridayView
{
    private const float SecondsToGrow = 1, SecondsToCount = 0.3f;

    public Picture fill = null!;
    public Label lScore = null!;
    public UIRewardUniqueBF[] items = [];
    public int maxLength = 600;

    /// <summary>
    /// The bar's length lasts from one Refresh to the next, so after a purchase it grows from where
    /// it stood. The score is set back each time and counts up from zero.
    /// </summary>
    private float _length, _score;

    /// <summary>
    /// Gives each mark an equal stretch of the bar, however many purchases lie between them. A
    /// score of 3 has passed the marks 1 and 2 and is halfway from 2 to 4: (0.5 + 2) / 7, about
    /// 0.36 of the bar.
    /// </summary>
    public static float ShareOf(int score)
    {
        var marks = WrapperBlackFriday2023.Num_Pack_Unique_Mark;
        var passed = marks.Count(mark => mark <= score);
        // Has to come before the next line, where marks[passed] would run past the end.
        if (passed == marks.Length) return 1;
        // Before the first mark the stretch is as wide as the gap between the first two, here 1,
        // so a score of 0 gives an empty bar.
        var (from, to) = passed == 0 ? (0, marks[1] - marks[0]) : (marks[passed - 1], marks[passed]);
        return ((score - from) / (float)(to - from) + passed) / marks.Length;
    }

    protected override void OnEnable()
    {
        // Must precede base.OnEnable, whose Refresh starts the bar from this length.
        _length = 0;
        base.OnEnable();
    }

    public override void Refresh()
    {
        if (wrapper is not { } sale) return;
        // Stops the tweens of an earlier Refresh, which would otherwise write the same fields as
        // the new ones.
        Tweens.KillAll(this);
        _score = 0;
        Tweens.To(() => _length, now => fill.SetWidth((int)(_length = now)), ShareOf(sale.client.inAppTime) * maxLength, SecondsToGrow).Real().For(this);
        Tweens.To(() => _score, now => lScore.Number = (int)MathF.Round(_score = now), sale.client.inAppTime, SecondsToCount)
            .Ease(DOTweenExtension.Counting).Real().For(this);
        // The index of an item picks its mark, reward and stage, so there may be no more items
        // than marks.
        foreach (var (i, item) in items.Index())
            item.Fill(new(i, WrapperBlackFriday2023.Num_Pack_Unique_Mark[i], WrapperBlackFriday2023.Reward_Unique_Progress[i], sale.StageOf(i)),
                () => Claim(i));
    }

    /// <summary>
    /// Asks for the stage again at the press, because the item only knows the stage it was last
    /// filled with.
    /// </summary>
    private void Claim(int mark)
    {
        // What is left at the end comes by mail.
        if (wrapper?.StageOf(mark) == UniqueStage.Open && !EventScreens.TellsEnd(wrapper)) Prefs.Together(() =>
        {
            // Makes the gift Claimed before it is paid, so a second press no longer finds it Open.
            wrapper.UpdateStageUnique(mark);
            CustomWhy_SourceSink.AddCustom(Why_SourceSink.BlackFridayUnique, "progress");
            this.ClaimManyReward(new[] { WrapperBlackFriday2023.Reward_Unique_Progress[mark] }, Why_SourceSink.BlackFridayUnique, Where_SourceSink.Event);
        });
    }
}

/// <summary>One of the seven gifts.</summary>
public sealed class UIRewardUniqueBF : Behaviour, ICastReward
{
    public Label lScore = null!;
    public SceneObject tick = null!, fx = null!;
    public UIItemAdapter itemAdapter = null!;

    public void Fill(ProgressBFData gift, Action claim)
    {
        lScore.Number = gift.point;
        (fx.Active, tick.Active) = (gift.stage == UniqueStage.Open, gift.stage == UniqueStage.Claimed);
        itemAdapter.CustomActionState = UIItemAdapter.ActionState.Use_Custom_Action;
        // Assigned, not added, so filling an item again leaves a single action. A gift that is
        // locked or claimed only shows what it holds.
        itemAdapter.AdapterAction = () =>
        {
            if (!Presses.MayAct()) return;
            if (gift.stage == UniqueStage.Open) claim();
            else UIItemReward.ShowInfo(gift.rewardInfos);
        };
        itemAdapter.Create(this.CastToDisplay(gift.rewardInfos));
    }
}
