/*
 * Shows the day's points as a growing bar, with marks whose rewards can be previewed or claimed.
 * UpdateMark animates the bar and the label, then reloads the rows that Load builds and Fill puts
 * on the items. It runs when the view is enabled, on the RioMark event and after a claim, and it
 * needs the carnival that OnEnable stored. A tap on a ready mark goes through Claim, and for a box
 * through a choice of card, to Pay.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>One mark of the day's track; its stage is locked, ready or claimed.</summary>
public sealed record UIRioMarkData(int index, RewardInfo rewardInfo, int point, int stage);

/// <summary>The track that the day's points fill.</summary>
public sealed class UIRioMark : GeneratorBehaviour<UIRioMarkData, UIRioMarkItem>, ILoader<List<UIRioMarkData>>, IFilter<UIRioMarkData, UIRioMarkItem>,
    ICastReward
{
    private const float SecondsToGrow = 1, SecondsToSettle = 0.1f;

    /// <summary>The bar's width: at the end, for each whole mark below <see cref="pos1"/>, and for each from there on to <see cref="pos2"/>.</summary>
    public int maxLength, max1, max2;
    public float pos1, pos2;

    public Picture fill = null!;
    public Label lMark = null!;
    public ScrollView view = null!;

    private Carnival _carnival = null!;
    /// <summary>
    /// The width and points last aimed at, where the next animation starts; OnEnable zeroes them so
    /// that the bar grows from empty.
    /// </summary>
    private int _localLength, _localMark;

    protected override void OnEnable()
    {
        if (Center.Instance.Get<Carnival>() is not { } carnival) return;
        (_carnival, _localLength, _localMark) = (carnival, 0, 0);
        UpdateMark();
        Delay(SecondsToSettle, ShowCurrent, Clock.Real);
        Listen(nameof(EventName.Rio.RioMark), _ => UpdateMark());
    }

    public void UpdateMark()
    {
        var (end, points) = (LengthByRatio(_carnival.Ratio), _carnival.client.mark);
        // Both tweens below are tied to this object; an earlier one left running would go on
        // writing its own width or number.
        Tweens.KillAll(this);
        var width = (float)_localLength;
        Tweens.To(() => width, now => fill.SetWidth((int)(width = now)), end, SecondsToGrow).Real().For(this);
        lMark.DOUILabelInt(_localMark, points, SecondsToGrow).For(this);
        (_localLength, _localMark) = (end, points);
        LoadData();
        Generate();
    }

    /// <summary>
    /// With pos1 1, pos2 5, max1 100 and max2 50: 0.9 is cut to 0 and gives 0, 2.5 gives 1.5 * 50 +
    /// 100 = 175, and 5.1 gives maxLength.
    /// </summary>
    public int LengthByRatio(float ratio) => ratio < pos1 ? max1 * (int)ratio : ratio > pos2 ? maxLength : (int)((ratio - pos1) * max2 + max1);

    /// <summary>
    /// Stops at the number of items, so a row's index is also its item's index; mPoints needs an
    /// entry for each reward taken.
    /// </summary>
    public List<UIRioMarkData> Load() =>
        [.. _carnival.server.mRewards.Take(items.Count)
            .Select((reward, mark) => new UIRioMarkData(mark, reward, _carnival.server.mPoints[mark], _carnival.MarkStage(mark)))];

    public void Fill(UIRioMarkData data, UIRioMarkItem item)
    {
        item.Set(data.rewardInfo);
        item.Set(GameContext.FormatNumber(data.point));
        // The null tap of a claimed mark turns its button off in the item's Set.
        var (look, tap) = data.stage switch
        {
            Carnival.MarkClaimed => (item.Claimed, null),
            Carnival.MarkReady => (item.Active, () => Claim(data)),
            _ => ((Action, Action?))(item.Normal, () => Preview(data.rewardInfo, item)),
        };
        look();
        item.Set(tap);
    }

    /// <summary>Glides to the first mark that is not claimed, ready or not.</summary>
    private void ShowCurrent()
    {
        if (data.Find(mark => mark.stage != Carnival.MarkClaimed) is { } current) view.BringToMiddle(items[current.index].Object);
    }

    private static void Preview(RewardInfo reward, UIRioMarkItem item)
    {
        if (CardBoxes.IsBox(reward)) CarnivalCards.Pick(reward, reward.rewardAmount, card => item.Set(new RewardInfo(card, reward.rewardAmount)));
        else UIItemReward.ShowInfo(reward);
    }

    private void Claim(UIRioMarkData data)
    {
        if (CardBoxes.IsBox(data.rewardInfo))
            CarnivalCards.Pick(data.rewardInfo, data.rewardInfo.rewardAmount, card => Pay(data.index, new(card, data.rewardInfo.rewardAmount)));
        else Pay(data.index, data.rewardInfo);
    }

    // The day may have ended over the choice of a card.
    private void Pay(int mark, RewardInfo reward)
    {
        // The stage is read again because a card may be picked long after the tap; a mark no
        // longer ready pays nothing, but the view is still refreshed below.
        if (_carnival.MarkStage(mark) == Carnival.MarkReady && !EventScreens.TellsEnd(_carnival)) Prefs.Together(() =>
        {
            _carnival.SetClaimMark(mark);
            this.ClaimOneReward(HBP_UI_Generator.GetReward(reward), Why_SourceSink.EventProgress, Where_SourceSink.EventRio, $"{mark}");
        });
        UpdateMark();
        ShowCurrent();
    }
}
