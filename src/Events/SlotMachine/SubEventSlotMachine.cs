/*
 * Runs a spin from the button to the prize window. The page asks the wrapper for a spin, and the
 * answer comes back to OnResult, which turns the result number into a symbol and a count.
 * Lucky777Card then draws three symbols to match and rolls its reels, and the last one to stop
 * calls the page back to show the prize. The reels only display a result that is already settled.
 * OnWorking blocks another spin from the question until the reels have rested.
 */
namespace Quorvel.Game.Events;

/// <summary>What a reel can show.</summary>
public enum ShowType { None = 0, Brone = 1, Silver = 2, Gold = 3 }

/// <summary>The page of the slot machine, and its packs.</summary>
public sealed class SubEventSlotMachine : SubEventPage<WrapperSlotMachine>
{
    private const float SecondsOfNotice = 1.8f, SecondsToError = 0.56f;

    /// <summary>For each result the symbol, and on how many reels it stands.</summary>
    private static readonly Dictionary<int, (ShowType Symbol, int Level)> dictRs = new()
    {
        [1] = (ShowType.None, 0), [2] = (ShowType.Brone, 2), [3] = (ShowType.Silver, 2), [4] = (ShowType.Gold, 2),
        [5] = (ShowType.Brone, 3), [6] = (ShowType.Silver, 3), [7] = (ShowType.Gold, 3),
    };

    public Lucky777Card lucky777 = null!;
    public Label lFreeIn = null!, lTicket = null!, lPlay = null!, lInfo = null!;
    public EventCardPack[] listEventCardPack = [];

    /// <summary>The tickets that come with each pack, and the cards that each result from the second on wins.</summary>
    public Label[] PackTickets = [], Prizes = [];

    public SceneObject sBtnActive = null!, sBtnDeActive = null!, sFreeIn = null!, mask = null!;

    private static int CardsOfWing => HangarShelf.Wings.UnlockOf((int)WingTypeEnum.WingOfArtemis).Cards;

    public override EData.Type Type => EData.Type.slot_machine;

    public override bool OnWorking => base.OnWorking || lucky777.OnSpinning || data?.IsAsking == true;

    protected override void OnEnable()
    {
        lInfo.Text = ScriptLocalization.msg_atermis_event_info.Replace("%{number}", $"[c][FFFFFF]{CardsOfWing}[FFAA17]")
            .Replace("%{reward}", RewardHandler.GetRewardName(ItemTypeEnum.Wing7Card));
        // Covers the reels until the first good result of this visit; OnResult takes it away.
        mask.Active = true;
        base.OnEnable();
        // Connected only while the page is enabled; OnDisable takes it off again, so the countdown
        // does not write to a closed page.
        data?.OnCountDownToGetNextTicket = ShowFreeIn;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        data?.OnCountDownToGetNextTicket = null;
    }

    public void OnClickSpin()
    {
        if (OnWorking || !Presses.MayAct() || EventScreens.TellsEnd(data)) return;
        if (data!.HasTicket) data.Spin(OnResult);
        else EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources, SecondsOfNotice);
        Reload(data);
    }

    protected override void Reload(WrapperSlotMachine wrapper)
    {
        var info = wrapper.info;
        ShowEnd(info.remainTime);
        ShowFreeIn(info.tickFreeTime);
        (lPlay.Text, lTicket.Text, sFreeIn.Active) = (info.tickFree >= 1 ? ScriptLocalization.free : ScriptLocalization.play,
            GameContext.FormatNumber(info.tickBuy), info.tickFree < 1);
        sBtnDeActive.Active = !(sBtnActive.Active = wrapper.HasTicket);
        // Result 1 is cards[0] and has no label, so label 0 shows cards[1], the prize of result 2.
        // A list that is too short gives x0, and no list gives a bare x.
        foreach (var (i, prize) in Prizes.Index()) prize.Text = $"x{info.cards?.ElementAtOrDefault(i + 1):N0}";
        foreach (var (i, card) in listEventCardPack.Index())
        {
            // Cards beyond the number of packs are hidden, and skipped before packs[i] could run
            // out of range.
            if (!(card.Object.Active = i < info.packs.Count)) continue;
            card.SetData(info.packs[i], this);
            PackTickets[i].Text = $"+{info.packs[i].rewards.AmountOf(ItemTypeEnum.EventTicket):N0}";
        }
    }

    private void ShowFreeIn(long seconds) => lFreeIn.Text = seconds > 0 ? ScriptLocalization.title_free_in.Replace("%{time}", seconds.ToTime("hh:mm:ss")) : "";

    private void OnResult(int result, RewardInfo? prize)
    {
        // A missing prize or a result outside 1 to 7 ends in an error notice. A good result on a
        // page no longer in play shows nothing; the grant does not depend on it.
        if (prize == null || !dictRs.TryGetValue(result, out var shown))
            Tweens.Later(SecondsToError, () => Notifier.Tell(ScriptLocalization.error, clickSuccess: true, SecondsOfNotice), Clock.Real);
        else if (InPlay)
        {
            mask.Active = false;
            // The action is set before the reels start, so it is in place when the last one stops.
            lucky777.SetOnComplete(() => EventScreens.ShowGranted([prize])).Spin(shown.Symbol, shown.Level);
        }
    }
}

/// <summary>The three reels.</summary>
public sealed partial class Lucky777Card : Behaviour
{
    public const int JACK_POT = 3;

    private const float SecondsBetweenReels = 0.2f, SecondsToJackpot = 0.5f, SecondsOfRest = 1;

    private static readonly ShowType[] value = [ShowType.Brone, ShowType.Silver, ShowType.Gold];

    public Rig[] listSkeleton = [];

    private readonly bool[] onSpins = new bool[JACK_POT];
    private Action? onComplete;
    private bool isComplete = true, isJackpot;

    public bool OnSpinning => !isComplete;

    /// <summary>
    /// A flag left over from a roll that was cut short would keep Roll from ever finding the last
    /// reel.
    /// </summary>
    protected override void OnEnable() => Array.Clear(onSpins);

    /// <summary>
    /// Ends a spin that is still open, so OnSpinning cannot stay true, and drops the prize window
    /// that was waiting for it.
    /// </summary>
    protected override void OnDisable() => (isComplete, onComplete) = (true, null);

    /// <summary>Three different symbols at level 0, else the symbol on so many reels.</summary>
    public static ShowType[] Draw(ShowType symbol, int level)
    {
        // Level 0 needs the symbol None, which leaves all three here. With a real symbol only two
        // would remain for three reels.
        var others = value.Where(other => other != symbol).ToList();
        var reels = Enumerable.Repeat(symbol, level).ToList();
        while (reels.Count < JACK_POT)
        {
            // Silver at level 2 gets one Brone or Gold at a random place. At level 3 the loop does
            // not run.
            reels.Insert(Rng.Looks.Range(0, reels.Count + 1), others.GetRandom(out var drawn));
            // A filler is used once, so fillers cannot form a pair that the result did not give.
            others.RemoveAt(drawn);
        }
        return [.. reels];
    }

    public Lucky777Card SetOnComplete(Action action)
    {
        onComplete = action;
        return this;
    }

    public void Spin(ShowType symbol, int level)
    {
        (isComplete, isJackpot) = (false, level == JACK_POT);
        SoundManager.EventRollClick();
        foreach (var (reel, shown) in Draw(symbol, level).Index()) Run(Roll(reel, shown));
    }

    public void Play() => Spin(ShowType.Brone, JACK_POT);

    /// <summary>A reel's animation calls it as a symbol passes.</summary>
    public void OnSymbolPasses() => SoundManager.EventSlotRoll();

    private System.Collections.IEnumerator Roll(int reel, ShowType symbol)
    {
        // Set before the wait of 0, 0.2 or 0.4 seconds, so a reel that has yet to start already
        // counts as spinning.
        onSpins[reel] = true;
        // All three are under way before the first can stop.
        yield return Wait.RealSeconds(reel * SecondsBetweenReels);
        // The symbol that stood there rolls out of the window first.
        var strip = listSkeleton[reel];
        // Needs the old skin's name, so it must come before the skin is changed.
        strip.Play($"From_{strip.Skin}", track: 1, mix: 0);
        strip.Skin = $"Slot_{symbol}";
        yield return strip.Play("Roll", mix: 0);
        onSpins[reel] = false;
        // Only the reel that finds no other flag set goes on, whichever it is, so the ending runs
        // once per spin.
        if (onSpins.Contains(true)) yield break;
        var done = onComplete;
        // Cleared before the call, so an action that sets a new one does not lose it.
        onComplete = null;
        done?.Invoke();
        if (isJackpot) Delay(SecondsToJackpot, SoundManager.EventJackPot, Clock.Real);
        // OnSpinning holds for one more second after the prize is shown, which keeps the spin
        // button blocked that long.
        Delay(SecondsOfRest, () => isComplete = true, Clock.Real);
    }
}

/// <summary>The slot machine at home.</summary>
public sealed class EventSlotMachineHighLight : SubEventTile;
