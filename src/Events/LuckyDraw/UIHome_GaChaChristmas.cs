/*
 * Runs the lucky draw's wheel. When the record has no wheel, an update waits for the popup to be
 * on top and fills one; otherwise it draws prizes, ticks and prices from the record. Spin lets the
 * wrapper draw the prize first, and only then does RunLight move the light to it and claim the
 * rewards. The active light and _isChoosing hold back updates that would give the prize away or
 * fill the wheel twice.
 */
using System.Collections;
using static Quorvel.Game.Events.WrapperChristmasGaCha;

namespace Quorvel.Game.Events;

/// <summary>The lucky draw's wheel: fourteen prizes in shuffled places, and a light that runs around them and stops on the one drawn.</summary>
public sealed class UIHome_GaChaChristmas : SeasonView<WrapperChristmasGaCha>
{
    private const float VolumeOfStep = 0.4f, SecondsOnPrize = 0.5f;

    public UIItemAdapter[] itemAdapters = [];
    public SceneObject[] ticks = [];
    public SceneObject light = null!;
    [SoundName] public string clip = "";

    /// <summary>Whole rounds before the last one.</summary>
    public int loopTime = 2;

    /// <summary>The share of the steps that is done, over the share of the run's time.</summary>
    public Curve curve = null!;

    /// <summary>Seconds a step, on average.</summary>
    public float time = 0.04f;

    public Label lBtnLollipop = null!, lReset = null!, lTitle = null!;
    public Picture sBtn = null!;

    /// <summary>
    /// The first list keeps the places as the scene has them, the second the same places shuffled:
    /// a slot lies at lsPosition[slot].
    /// </summary>
    private List<Vector2> dictPosition = [], lsPosition = [];
    /// <summary>
    /// True from the start of a filling until its prizes are saved, which may wait on the player's
    /// choice.
    /// </summary>
    private bool _isChoosing;
    /// <summary>
    /// The array drawn last, compared by reference: another array is noticed, but a change inside
    /// the same one is not.
    /// </summary>
    private RewardInfo?[]? _shown;

    /// <summary>The undrawn slots in the order of their places: the light's way.</summary>
    private List<int> _availableIndexesFake =>
        [.. Enumerable.Range(0, Slots).Where(slot => wrapper.client.luckyClaim![slot] != 1).OrderBy(slot => dictPosition.IndexOf(lsPosition[slot]))];

    protected override void OnWake()
    {
        // Read on waking, before ShowReward writes other positions to the same objects.
        dictPosition = [.. itemAdapters.Select(slot => slot.Object.Parent!.LocalPosition)];
        Shuffle();
    }

    /// <summary>
    /// Hiding the wheel may have cut a run or a filling short. A light left on would block every
    /// update, and a flag left set would block a new filling.
    /// </summary>
    protected override void OnEnable()
    {
        (light.Active, _isChoosing, _shown) = (false, false, null);
        base.OnEnable();
    }

    public override void OnEvent(WrapperChristmasGaCha season) => OnUpdate(season);

    public void OnUpdate(WrapperChristmasGaCha draw)
    {
        // While the light runs, the slot that it will stop on must not give itself away.
        if (light.Active) return;
        if (!draw.HasWheel)
        {
            if (!_isChoosing) Run(FillWhenOnTop());
            return;
        }

        // Another device may have renewed the wheel.
        if (draw.client.reward != _shown) ShowReward(draw);
        foreach (var (slot, tick) in ticks.Index())
            itemAdapters[slot].handle?.blender?.Blend((tick.Active = draw.client.luckyClaim![slot] == 1) ? MaterialManager.Instance.GrayCovered : null);

        sBtn.Sprite = draw.IsWheelUsedUp ? "button_grey" : "button_gold";
        (lReset.Number, lBtnLollipop.Number) = (draw.ResetPrice, draw.SpinPrice);
        lTitle.Text = $"{ScriptLocalization.label_spin} ({MAX_TIME_SPIN_ONE_WHEEL - draw.Drawn})";
    }

    /// <summary>Draws a new wheel. An ultimate engine is the player's to choose.</summary>
    public void CreateLuckyData(WrapperChristmasGaCha draw)
    {
        // Only the list changes here; the slots themselves move in ShowReward, once the prizes are
        // saved.
        Shuffle();
        foreach (var slot in itemAdapters) slot.Object.Parent!.Active = false;

        // Rows 1 to Slots of the sheet become slots 0 to Slots - 1. One pick per row serves name,
        // count and data, so the three stay matched, and ToArray fixes the picks, which would be
        // rolled again at each pass.
        var rewards = Enumerable.Range(1, Slots).Select(ChristmasGaChaSheetSource.Get).Select(row => (Row: row, Pick: Rng.Play.Range(0, row.names.Length)))
            .Select(one => new RewardInfo(one.Row.names[one.Pick], one.Row.counts[one.Pick], one.Row.data.ElementAtOrDefault(one.Pick) ?? "")).ToArray();
        for (var slot = 0; slot < UltimateSlot; slot++) rewards[slot] = this.Convert(this.CastToClaim(rewards[slot]))!;

        // Keep runs at once unless the top prize is a holy engine box that casts to an engine. In
        // that case the popup calls it with the player's engine, and until then the record is
        // unchanged.
        if (rewards[UltimateSlot] != ItemTypeEnum.HolyEngineBox || this.CastToClaim(rewards[UltimateSlot]) is not BaseEngine kind) Keep(rewards[UltimateSlot]);
        else PopupRegistry.Current?.GetPopup<PopupSelectEngine>()?.By(kind.Rarity, kind.StarLevel).Named(ScriptLocalization.lucky_top_prize).Back(false)
            .SetData(null, engine => Keep(this.Convert(engine)!)).ShowPopup();

        // A merge may have replaced the record while the player chose.
        void Keep(RewardInfo ultimate)
        {
            rewards.CopyTo(draw.client.reward!, 0);
            SaveUltimateReward(draw, ultimate);
        }
    }

    public void SaveUltimateReward(WrapperChristmasGaCha draw, RewardInfo reward)
    {
        (draw.client.reward![UltimateSlot], _isChoosing) = (reward, false);
        draw.SetMessage("update lucky reward: " + string.Concat(draw.client.reward.AsEnumerable()));
        draw.Commit();
        // The prizes were copied into the record's existing array, so OnUpdate might take it for
        // the one already shown.
        _shown = null;
        OnUpdate(draw);
    }

    public void ShowReward(WrapperChristmasGaCha draw)
    {
        _shown = draw.client.reward;
        foreach (var (slot, adapter) in itemAdapters.Index())
        {
            (adapter.Object.Parent!.Active, adapter.Object.Parent.LocalPosition) = (true, lsPosition[slot]);
            adapter.Create(this.CastToDisplay(draw.client.reward![slot]));
        }
    }

    public void Spin()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper) || !wrapper.HasWheel) return;
        // Comes before the price, so that a wheel with nothing left is renewed however few
        // lollipops there are.
        if (wrapper.IsWheelUsedUp) NoticeRefreshSpin(wrapper);
        else if (wrapper.client.lollipop < wrapper.SpinPrice) EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources);
        else Run(RunLight());
    }

    /// <summary>A wheel that is used up is renewed for free.</summary>
    public void NoticeRefreshSpin(WrapperChristmasGaCha draw)
    {
        draw.ResetWheel();
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.info_out_of_reward);
        draw.Announce();
    }

    public void Reset()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        if (CacheGame.GetTotalGem() < wrapper.ResetPrice) ReuseFunctions.NotEnoughGem();
        else PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.or_reset_now).SetBtnOK(Renew, autoClose: true)
            .SetBtnCancel(null, autoClose: true);
    }

    // The draw may end while the question waits.
    private static void Renew()
    {
        if (EventScreens.TellsEnd(wrapper) || CacheGame.GetTotalGem() < wrapper.ResetPrice) return;
        wrapper.ResetWheel();
        wrapper.Announce();
    }

    private void Shuffle() => lsPosition = [.. dictPosition.OrderBy(_ => Rng.Play.Range(0f, 1f))];

    private IEnumerator FillWhenOnTop()
    {
        // Set before the wait, as further updates may arrive while another popup is on top.
        _isChoosing = true;
        yield return Wait.Until(() => PopupStageManager.isTop(typeof(Popup_EventGaChaChristmas)));
        CreateLuckyData(wrapper);
    }

    private IEnumerator RunLight()
    {
        // Taken before the draw: a slot marked as drawn is missing from the way, and the light
        // could not stop on it.
        var way = _availableIndexesFake;
        light.Active = true;
        var (drawn, rewards) = wrapper.SpinWheel(GetType());
        wrapper.Announce();

        using (PopupStageManager.Lock())
        {
            // With five slots left, the drawn one at index 2 and two rounds, steps is 2 + 10 + 1 =
            // 13. The last step is 12, and 12 % 5 leads back to index 2.
            var (steps, shown) = (way.IndexOf(drawn) + loopTime * way.Count + 1, -1);
            for (var seconds = 0f; shown < steps - 1; seconds += Time.RealDelta)
            {
                // Of 13 steps, a curve value of 1 gives 13, which is capped to 12. The curve has
                // to end at 1, for if it stays too low the last step is not reached and the loop
                // does not end.
                var step = Math.Min(steps - 1, (int)(curve.At(Math.Min(1, seconds / (steps * time))) * steps));
                // Several frames may fall on one step, and the sound belongs only to the first.
                if (step != shown) Sound.Play(clip, VolumeOfStep);
                light.Position = itemAdapters[way[(shown = step) % way.Count]].Object.Position;
                yield return null;
            }

            yield return Wait.RealSeconds(SecondsOnPrize);
        }

        // Must precede OnUpdate, which returns at once while the light is on.
        light.Active = false;
        OnUpdate(wrapper);
        SeasonPopups.AfterRewards(AfterSpin);
        this.ClaimManyReward(rewards, Why_SourceSink.Event, Where_SourceSink.Event, isAutoClaim: false);
    }

    private void AfterSpin() => SeasonPopups.WhenFree(() =>
    {
        // Asked only when this runs. After the wheel's last spin it renews the wheel without
        // another tap.
        if (wrapper.IsWheelUsedUp) NoticeRefreshSpin(wrapper);
    });
}
