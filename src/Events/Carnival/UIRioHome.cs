/*
 * Runs the carnival's prize board: draws the slots, takes the price of a roll, grants the prize
 * and plays the light that leads to it. UpdateUI asks Load for the slots, and UIRioFilter puts
 * each into a UIRioItem. A press on start goes to Spin, which takes a slot from Carnival.GetItem,
 * settles it in Win and only then lets Show animate and refresh the board. Carnival holds the
 * state that counts; the items hold a copy that stays as it was until the next refresh. A box must
 * be exchanged for a card through CarnivalCards before a roll is allowed.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>One slot of the board, as it is shown.</summary>
public sealed record UIRioItemData(RewardInfo rewardInfo, bool isClaimed, Action onClick);

/// <summary>The carnival's board: stones pay for a roll, a light runs over what is left and stops on the prize.</summary>
public sealed class UIRioHome : GeneratorBehaviour<UIRioItemData, UIRioItem>, ILoader<List<UIRioItemData>>, ICastReward
{
    /// <summary>
    /// Counted from 0 and read only by HintAtBoxes: a box that stands anywhere else gets no hint.
    /// </summary>
    private const int SlotOfDrone = 14, SlotOfShip = 15, SlotOfLast = 16;
    private const float SecondsToHint = 5, SecondsToHintAtBox = 0.5f, SecondsOfRest = 1, SecondsOnPrize = 0.3f, SecondsOfPulse = 0.2f, GrowthOfPrize = 1.2f;
    private const float SecondsBetweenSlots = 0.02f;
    private const int PulsesOfPrize = 6, PulsesOfHint = 4;

    public Label lStone = null!, lText1 = null!, lText2 = null!;
    public SceneObject start = null!, btnResetFree = null!, btnResetGem = null!;

    /// <summary>The stone beside the price; a free roll has none.</summary>
    public SceneObject Currency = null!;

    /// <summary>Seconds of a fifth of the light's slowest step, and how many steps it makes.</summary>
    public float del = 0.01f;
    /// <summary>
    /// Below 20 the division max / 20 gives 0, and each step then lasts twice del.
    /// </summary>
    public int max = 100;

    /// <summary>In gems.</summary>
    public int priceReset = 100;

    private Carnival _carnival = null!;
    private Routine _tween, tweenBoxAir, tweenBoxWing, tweenBoxWingman;

    private static PopupNotice? Notice => PopupRegistry.Current?.GetPopup<PopupNotice>();

    private bool MayHint => _carnival.IsEnoughStone && _carnival.IsRoll && !PopupStageManager.isWaiting;

    /// <summary>Slow, fast, slow: the seconds before the light goes on, with so many steps left.</summary>
    public static float SecondsOfStep(int left, int max, float del) => del * Math.Clamp(max / 20 == 0 ? 0 : Math.Abs(left - max / 2) / (max / 20), 2, 5);

    protected override void OnEnable()
    {
        // Without a carnival nothing is listened to or drawn, and _carnival stays unset; the
        // methods below rely on it.
        if (Center.Instance.Get<Carnival>() is not { } carnival) return;
        _carnival = carnival;
        // Both ways of resetting the board end in this message, so the reset buttons need no
        // refresh of their own.
        Listen(nameof(EventName.Event.OnUpdateData), _ => UpdateUI());
        lText1.Text = ScriptLocalization.msg_each_reward_can_be_received_a_times;
        // Needs at least one reward on the board.
        var last = carnival.server.homeRewards[^1];
        lText2.Text = ScriptLocalization.msg_guaranteed_to_obtain_a_in_number_draw.WithNumber(carnival.server.homeWeight.Count)
            .Replace("%{reward}", AmountText.Of(last.rewardAmount, RewardHandler.GetRewardName(last)));
        UpdateUI();
    }

    protected override void OnDisable() => KillHints();

    /// <summary>The slots grow into place one after the other.</summary>
    public void Take()
    {
        foreach (var (slot, item) in items.Index())
        {
            var growth = item.Object.Need<TweenScale>();
            // Slot 0 starts at once, slot 16 after 0.32 seconds.
            growth.StartDelay = slot * SecondsBetweenSlots;
            growth.Restart();
        }
    }

    public void UpdateUI()
    {
        LoadData();
        Generate();
        // IsRoll looks at the last six slots, 11 to 16 on a board of 17. Once they are all won,
        // only the free reset is offered, even if earlier slots are left.
        var canRoll = _carnival.IsRoll;
        (btnResetFree.Active, btnResetGem.Active, start.Active) = (!canRoll, canRoll, canRoll);
        if (!canRoll) return;

        // On a full board the gems would buy nothing.
        btnResetGem.Need<Button>().Usable = data.Exists(slot => slot.isClaimed);
        // After the last price of the list CurrentStone is null, which is not 0: the stone stays
        // visible beside a dash, and IsEnoughStone is false.
        Currency.Active = _carnival.CurrentStone != 0;
        lStone.Text = _carnival.CurrentStone switch { 0 => ScriptLocalization.free, { } stones => GameContext.FormatNumber(stones), null => "-" };
        HintAtStart();
    }

    /// <summary>
    /// The click gets the server's own entry beside the slot number, because the entry in
    /// realRewards no longer tells that it was a box once a card is picked.
    /// </summary>
    public List<UIRioItemData> Load() =>
        [.. _carnival.server.homeRewards.Take(items.Count)
            .Select((listed, slot) => new UIRioItemData(_carnival.realRewards[slot], !_carnival.IsOnBoard(slot), () => ClickSlot(listed, slot)))];

    public void Spin()
    {
        SoundManager.PlayClickButton();
        KillHints();
        if (_carnival.IsRoll && !PopupStageManager.isWaiting && !EventScreens.TellsEnd(_carnival))
        {
            // Every box still on the board needs its card first, since the roll may stop on any of
            // them and Win grants what stands in realRewards.
            if (_carnival is { IsEnoughStone: true, HomeRewardAvailable: true })
            {
                var index = _carnival.GetItem();
                // Win runs first, as an argument; the body of Show starts only with the routine.
                // The return leaves the start button without a hint until Show calls UpdateUI.
                Run(Show(index, Win(index)));
                return;
            }

            // When both stones and a card are missing, the player hears of the stones first, and
            // the boxes do not pulse.
            EventScreens.Refuse(_carnival.IsEnoughStone ? ScriptLocalization.message_you_must_select_one : ScriptLocalization.not_enough_currency);
            if (_carnival.IsEnoughStone) HintAtBoxes();
        }

        HintAtStart();
    }

    public void OnClickResetGem()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(_carnival)) return;
        if (CacheGame.GetTotalGem() < priceReset) ReuseFunctions.NotEnoughGem();
        else Ask(() => Prefs.Together(() =>
        {
            // Asked again, because gems may have been spent while the question stood open.
            if (CacheGame.GetTotalGem() < priceReset) return;
            Purse.Gems.Pay(priceReset, Why_SourceSink.EventRio, Where_SourceSink.Event, "Event Rio");
            _carnival.ResetReward();
        }), priceReset);
    }

    public void ResetFree()
    {
        if (Presses.MayAct()) Ask(_carnival.ResetReward);
    }

    // The carnival may end while the question waits.
    private void Ask(Action yes, int gems = 0)
    {
        // Without a notice popup nothing is asked, and yes does not run.
        var notice = Notice?.ShowPopup2().SetContent("", ScriptLocalization.msg_are_you_sure).SetBtnCancel(null, autoClose: true).SetBtnOK(() =>
        {
            if (!EventScreens.TellsEnd(_carnival)) yes();
        }, autoClose: true);
        if (gems > 0) notice?.SetPrice(gems);
    }

    // One or two slots stay in their order.
    private static List<UIRioItem> Mixed(List<UIRioItem> slots)
    {
        // Each slot changes place with a later one, so with three or more the first never stays
        // first.
        for (var i = 0; i < slots.Count - 2; i++)
        {
            var other = Rng.Looks.Range(i + 1, slots.Count);
            (slots[i], slots[other]) = (slots[other], slots[i]);
        }

        return slots;
    }

    /// <summary>What was won stands firm before the light runs.</summary>
    private IEnumerator Show(int index, IReadOnlyList<IReward> got)
    {
        using (PopupStageManager.Lock())
        {
            // The items were filled before Win, so the slot just won still counts as active and is
            // lit with the others. With 17 slots and 100 steps the light makes five full rounds
            // and 15 steps more.
            var lights = new Queue<UIRioItem>(Mixed(items.FindAll(item => item.IsActive)));
            for (var left = max; left > 0; left--)
            {
                // With del 0.01 and max 100, the step at left = 100 gives 50 / 5 = 10, cut to 5:
                // 0.05 seconds. At left = 60 it is 10 / 5 = 2: 0.02 seconds. All steps together
                // wait about 3.8 seconds.
                yield return Wait.RealSeconds(SecondsOfStep(left, max, del));
                var next = lights.Dequeue();
                next.Play();
                lights.Enqueue(next);
            }

            // The last step may have lit any slot, so the prize gets its own light after a pause.
            yield return Wait.RealSeconds(SecondsOnPrize);
            items[index].Play();
            yield return items[index].Object.ScaleTo(GrowthOfPrize, SecondsOfPulse).Loop(PulsesOfPrize, LoopKind.Yoyo).Real();
        }

        this.ClaimManyReward(got, Why_SourceSink.EventRio, Where_SourceSink.LuckyWheel, isAutoClaim: false);
        // Only now does the won slot get its tick and the button the price of the next roll.
        UpdateUI();
    }

    /// <summary>Price, slot and prize are one write at the press: whoever closes the game while the light runs has rolled.</summary>
    private IReadOnlyList<IReward> Win(int index)
    {
        IReadOnlyList<IReward> got = [];
        Prefs.Together(() =>
        {
            // Must come before SetClaimHome, which raises client.time and so moves CurrentStone on
            // to the next roll's price.
            _carnival.SubtractStone(_carnival.CurrentStone ?? 0, $"{Why_SourceSink.EventRio}_time spin : {_carnival.client.time}", Where_SourceSink.LuckyWheel,
                $"_index : {index}");
            var reward = HBP_UI_Generator.GetReward(_carnival.realRewards[index]);
            _carnival.SetClaimHome(index);
            got = new BaseCollector().Claim(new[] { reward }, GetType(), Where_SourceSink.LuckyWheel, Why_SourceSink.EventRio, $"Item {index}");
        });
        return got;
    }

    // A box goes on opening the picker after a pick.
    private void ClickSlot(RewardInfo listed, int slot)
    {
        if (!CardBoxes.IsBox(listed))
        {
            PopupRegistry.Current?.GetPopup<PopupItemInfo>()?.SetContent(_carnival.realRewards[slot], _carnival.realRewards[slot].data).ShowPopup();
            return;
        }

        ((ItemTypeEnum)listed switch
        {
            ItemTypeEnum.ItemSelectBoxAircraftCard => tweenBoxAir,
            ItemTypeEnum.ItemSelectBoxDroneCard => tweenBoxWingman,
            _ => tweenBoxWing,
        }).Stop();
        // The stopped pulse may have left the slot at any size between 1 and 1.25.
        items[slot].Object.LocalScale = Vector2.One;
        CarnivalCards.Pick(listed, _carnival.realRewards[slot].rewardAmount, card =>
        {
            // Changes the very RewardInfo that the loaded data holds, so Generate shows the card
            // without loading again.
            _carnival.Pick(slot, card);
            Generate();
        });
    }

    private void HintAtStart()
    {
        _tween.Stop();
        start.LocalScale = Vector2.One;
        _tween = Run(Pulse(start, SecondsToHint, new(0.95f), 0.1f));
    }

    private void HintAtBoxes()
    {
        var board = _carnival.realRewards;
        // Looks at realRewards, where a picked card has replaced its box, so only open choices
        // pulse; a shorter board gives null. The routine is kept in the field that ClickSlot stops
        // for this kind of box.
        if (board.ElementAtOrDefault(SlotOfDrone) is { } drone && drone == ItemTypeEnum.ItemSelectBoxDroneCard) tweenBoxWingman = PulseSlot(SlotOfDrone);
        if (board.ElementAtOrDefault(SlotOfShip) is { } ship && ship == ItemTypeEnum.ItemSelectBoxAircraftCard) tweenBoxAir = PulseSlot(SlotOfShip);
        if (board.ElementAtOrDefault(SlotOfLast) is { } last && CardBoxes.IsBox(last)) tweenBoxWing = PulseSlot(SlotOfLast);
    }

    private Routine PulseSlot(int slot) => Run(Pulse(items[slot].Object, SecondsToHintAtBox, new(1.25f), 0.5f));

    private void KillHints()
    {
        foreach (var hint in (Routine[])[_tween, tweenBoxAir, tweenBoxWing, tweenBoxWingman]) hint.Stop();
        foreach (var thing in items.Select(item => item.Object).Append(start)) thing.LocalScale = Vector2.One;
    }

    private IEnumerator Pulse(SceneObject thing, float after, Vector2 scale, float seconds)
    {
        yield return Wait.RealSeconds(after);
        // Asked once, when the wait is over. From then on the pulse runs until somebody stops its
        // routine.
        if (!MayHint) yield break;
        while (true)
        {
            yield return thing.ScaleTo(scale, seconds).Loop(PulsesOfHint, LoopKind.Yoyo).Real();
            thing.LocalScale = Vector2.One;
            yield return Wait.RealSeconds(SecondsOfRest);
        }
    }
}

/// <summary>Fills one slot of the board.</summary>
public sealed class UIRioFilter : Behaviour, IFilter<UIRioItemData, UIRioItem>
{
    public void Fill(UIRioItemData data, UIRioItem item)
    {
        item.Set(data.rewardInfo);
        // The flag is turned round: this overload wants to know whether the slot is still on the
        // board.
        item.Set(!data.isClaimed);
        item.Set(data.onClick);
    }
}

/// <summary>One slot of the board: its prize, the mark when it is won, and the light that runs over it.</summary>
public sealed class UIRioItem : Behaviour
{
    private const float SecondsToTrail = 0.6f, SecondsOfLight = 0.35f;

    public Picture sIcon = null!, particle = null!;
    public Label lCount = null!;
    public SceneObject tick = null!;
    public SceneObject? trail;

    private Action? _onClick;
    private Routine? _toTrail;
    private bool _active;

    public bool IsActive => _active;

    protected override void OnWake() => particle.Alpha = 0;

    /// <summary>
    /// A box counts as one, whatever its amount: a box of 50 shows 1, and 50 once a card is picked.
    /// </summary>
    public void Set(RewardInfo reward) =>
        (sIcon.Sprite, lCount.Text) = (RewardShelf.PictureOf(reward), GameContext.FormatNumber(CardBoxes.IsBox(reward) ? 1 : reward.rewardAmount));

    public void Set(bool isOnBoard)
    {
        (_active, tick.Active, Object.Need<Button>().Usable) = (isOnBoard, !isOnBoard, isOnBoard);
        trail?.Active = false;
        // A refill within the 0.6 seconds would otherwise leave two delays running. The new one
        // reads _active only when it fires.
        _toTrail?.Stop();
        _toTrail = trail == null ? null : Delay(SecondsToTrail, () => trail.Active = _active, Clock.Real);
    }

    public void Set(Action? onClick) => _onClick = onClick;

    public void OnClick()
    {
        if (Presses.MayAct() && _active) _onClick?.Invoke();
    }

    /// <summary>The light passes over it.</summary>
    public void Play()
    {
        // The light can return before its fade of 0.35 seconds is over: with three slots left and
        // steps of 0.02 it is back after 0.06. The old fade would dim the new light.
        Tweens.KillAll(particle);
        particle.Alpha = 1;
        particle.FadeTo(0, SecondsOfLight).Real().For(particle);
    }
}

/// <summary>The middle of the carnival's screen.</summary>
public sealed class UIRioCenter : Behaviour;

/// <summary>The player's choice of a card, in place of a box.</summary>
internal static class CarnivalCards
{
    public static void Pick(RewardInfo box, int amount, Action<ItemTypeEnum> picked)
    {
        if (PopupRegistry.Current?.GetPopup<PopupSelectCard>() is not { } picker) return;
        // The distance from the first box type is taken as the section, so the box types in
        // ItemTypeEnum must follow the order of SelectionType.
        var section = (SelectionType)((ItemTypeEnum)box - CardBoxes.Types[0]);
        picker.SetDisableElementAircraft(null).SetDisableElementDrone(null).SetDisableElementWing(null).SetSelectFirst(section, -1).Set(card =>
        {
            picker.ClickBtnBack(allow: true);
            picked((ItemTypeEnum)card);
        }, amount, section).ShowPopup();
    }
}
