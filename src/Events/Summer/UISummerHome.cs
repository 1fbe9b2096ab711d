/*
 * Runs the summer's home tab, its slot machine and the list of prizes. A press on spin has the
 * wrapper draw and pay, claims the prizes, and only then turns the drawn row into three symbols
 * for UILucky777, which starts one SummerReel after another and calls back when they rest. The
 * reels therefore only show a result and never decide it. SLOT_REWARD, SLOT_WEIGHT and UI_SLOT are
 * parallel tables of 26 rows, so a row must be added, moved or removed in all three. The play
 * buttons lead through the prepare popup to LoadLevel, where a play is paid.
 */
using System.Collections;
using Simple;
using static Quorvel.Game.Events.UILucky777;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The summer's home tab: the slot machine, the way to the beach, and the doors to pass and missions.</summary>
public sealed class UISummerHome : SeasonView<WrapperSummer>
{
    /// <summary>
    /// Spin compares these with timeSpin[1] and timeSpin[0], the ultimate one first. Only ordinary
    /// draws raise the two counters, so after 50 of them without a big prize the next draw is big,
    /// unless the ultimate one is due.
    /// </summary>
    public const int MAX_TIME_SPIN_TO_GET_ULTIMATE = 240, MAX_TIME_SPIN_TO_GET_BIG = 50;
    /// <summary>
    /// The first two are row numbers in the tables below and must follow any change of their order.
    /// The other two bound the ice cream that comes with each spin; Spin adds 1 to the upper one to
    /// include it.
    /// </summary>
    public const int FirstBig = 21, Ultimate = 25, LeastIceCream = 15, MostIceCream = 25;

    /// <summary>Of each row; the first has none. From <see cref="FirstBig"/> on they are big, and the last is the ultimate one.</summary>
    public static readonly RewardInfo?[] SLOT_REWARD =
    [
        null, new(IceCream, 80), new(IceCream, 100), new(AircraftGeneralCard, 1), new(AircraftRandomCard, 3), new(AircraftGeneralCard, 2),
        new(AircraftRandomCard, 6),
        new(DroneGeneralCard, 1), new(DroneRandomCard, 3), new(DroneGeneralCard, 2), new(DroneRandomCard, 6), new(WingGeneralCard, 1), new(WingRandomCard, 3),
        new(WingGeneralCard, 2), new(WingRandomCard, 6),
        new(Gold, 2000), new(Gold, 4000), new(Gem, 5), new(Gem, 10), new(Energy, 500), new(Energy, 1000),
        new(Gem, 100), new(Gold, 20_000), new(Energy, 10_000), new(RareEngineBox, 1, "7"), new(AircraftRandomCard, 200),
    ];

    /// <summary>In percent.</summary>
    public static readonly float[] SLOT_WEIGHT = [2, 2, 2, 5, 5, 2, 2, 5, 5, 2, 2, 5, 5, 2, 2, 10, 8, 9, 6.4f, 10, 8, 0.125f, 0.125f, 0.125f, 0.125f, 0.1f];

    /// <summary>What the reels show for each row, and on how many of them.</summary>
    public static readonly (string Symbol, int Count)[] UI_SLOT =
    [
        (ICE_CREAM, 1), (ICE_CREAM, 2), (ICE_CREAM, 3), (AIRCRAFT_GENERAL, 2), (AIRCRAFT_RANDOM, 2), (AIRCRAFT_GENERAL, 3), (AIRCRAFT_RANDOM, 3),
        (DRONE_GENERAL, 2), (DRONE_RANDOM, 2), (DRONE_GENERAL, 3), (DRONE_RANDOM, 3), (WING_GENERAL, 2), (WING_RANDOM, 2), (WING_GENERAL, 3), (WING_RANDOM, 3),
        (GOLD, 2), (GOLD, 3), (GEM, 2), (GEM, 3), (ENERGY, 2), (ENERGY, 3), (LUCKY, 2), (LUCKY, 2), (LUCKY, 2), (LUCKY, 2), (LUCKY, 3),
    ];

    /// <summary>
    /// These repeat rows 21 to 24. The weights of those rows, 0.5 percent together, only decide
    /// that a big prize comes; which one is drawn afresh from here, one in four each. Both arrays
    /// must keep the same length and order.
    /// </summary>
    public static readonly RewardInfo[] BIG_REWARD = [new(Gem, 100), new(Gold, 20_000), new(Energy, 10_000), new(RareEngineBox, 1, "7")];
    public static readonly float[] BIG_WEIGHT = [25, 25, 25, 25];

    private const string Level = "SummerLevel-ClamCollect", ClamsOfLevel = "3";
    private const int MostAtOnce = 10;
    private const float SecondsAPiece = 0.15f, LongestCount = 1.5f, SecondsToHint = 5, SecondsToHintAgain = 6;

    public Label lClam = null!, lIceScream = null!, lPlay = null!, lPlay1 = null!, lPlay2 = null!, lCheckBox = null!, lPass = null!;
    public SceneObject gPlay = null!, gPlay1 = null!, gPlay2 = null!, gEffect = null!;
    public OrrinLibs.UICheckBox checkBox = null!;
    public UILucky777 lucky777 = null!;

    private readonly ScheduleWatch _wait = new();
    private readonly RunningNumber clamCurrent = new(), iceCurrent = new();
    /// <summary>
    /// The waiting hint, kept so that a new one or a spin can stop it.
    /// </summary>
    private Routine _check;

    /// <summary>Fills the page before the flight.</summary>
    public static void SetupLevel(PopupSelectLvEvent panel) =>
        (panel.lLevel.Text, panel.lRule.Text, panel.lEventName.Text, panel.lNumGift.Text) = ("",
            $"{ScriptLocalization.collect_clam}\n{ScriptLocalization.msg_rescue_ring}", ScriptLocalization.title_summer_holiday, ClamsOfLevel);

    public static void LoadLevel(PopupSelectLvEvent panel)
    {
        // The order matters: PayPlay is reached only if the season has not ended, and the flight
        // starts only if it returns true. An ended season thus costs no play.
        if (EventScreens.TellsEnd(wrapper) || !wrapper.PayPlay()) return;
        panel.isClickButton = true;
        IEventLevels.Fly(TypeEvent.Summer, Level);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _wait.Follow(WrapperSummer.GetTag(WrapperSummer.PLAY_TIME), OnPlayCountDown);
        Check(SecondsToHint);
    }

    protected override void OnDisable()
    {
        // Undoes the Follow of OnEnable, so a hidden page gets no more calls for its label.
        _wait.Drop();
        base.OnDisable();
    }

    public override void OnEvent(WrapperSummer season) => OnSummer(season);

    public void OnSummer(WrapperSummer season)
    {
        clamCurrent.CountTo(season.client.clams, lClam, SecondsAPiece, LongestCount, shown => GameContext.FormatNumber(shown));
        iceCurrent.CountTo(season.client.creams, lIceScream, SecondsAPiece, LongestCount, shown => GameContext.FormatNumber(shown));
        lPass.Number = season.Tier;
        // The label names what a ticked box would spin: 7 clams give x7, 10 or more give x10. With
        // none it also shows x10, and the press is refused.
        lCheckBox.Text = $"{ScriptLocalization.label_spin} x{(season.client.clams is > 0 and < MostAtOnce and var few ? few : MostAtOnce)}";
        // Exactly one of three buttons is on. With 3 of 3 plays used it is gPlay2; with 1 of 3 and
        // playTimeLine still ahead of the server's time it is gPlay1; otherwise gPlay. The used-up
        // day goes before the wait, so both never show together.
        var (played, most) = (season.client.timePlay, season.server.maxTimePlay);
        (gPlay2.Active, gPlay1.Active) = (played >= most, played < most && season.client.playTimeLine > TimeServer.totalSeconds);
        gPlay.Active = !gPlay1.Active && !gPlay2.Active;
        lPlay.Text = lPlay2.Text = $"({played}/{most})";
    }

    public void OnPlayCountDown(long seconds) => lPlay1.Text = seconds.ToTime("", "hh:mm:ss");

    /// <summary>Everything is the player's before the reels run.</summary>
    public void OnClickSpin()
    {
        SoundManager.EventRollClick();
        // A running spin is checked first, so pressing again while the reels turn does nothing and
        // shows no message.
        if (lucky777.onSpinning || !Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        var clams = wrapper.client.clams;
        if (clams < 1)
        {
            EventScreens.Refuse(ScriptLocalization.not_enough_currency);
            return;
        }

        Prefs.Together(() =>
        {
            // Spin subtracts its argument without a check, so the minimum here keeps the clams
            // from going below zero. Ticked with 7 clams spins 7 times, with 30 it spins 10 times,
            // and unticked it spins once.
            var (prizes, row) = wrapper.Spin(checkBox.Enable ? Math.Min(clams, MostAtOnce) : 1);
            var got = new BaseCollector().Claim(prizes, GetType(), Where_SourceSink.Event, Why_SourceSink.EventSummer);
            // The hint must not light up during the roll; the callback below starts it anew with
            // the longer wait.
            _check.Stop();
            gEffect.Active = false;
            // Set before Play, since the roll calls it at its end. Plain assignment replaces the
            // callback of the spin before, so old prizes are not shown again.
            lucky777.OnSpinSuccess = () =>
            {
                this.ClaimManyReward(got, Why_SourceSink.EventSummer, Where_SourceSink.Event, isAutoClaim: false);
                Check(SecondsToHintAgain);
            };
            lucky777.Play(KeysOf(row));
        });
    }

    public void OpenBattlePass() => Open(typeof(Popup_EventSummer_BattlePass));

    public void OpenMission() => Open(typeof(Popup_EventSummer_MissionAchievement));

    public void OnClickIntro() => Open(typeof(Popup_EventSummer_InfoHomeContent));

    public void Play_Enable()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        // Nothing is paid here. The flight and the load callback are set before the popup appears,
        // and LoadLevel takes the play when it is called.
        Flight.Choose(Flight.In(TypeEvent.Summer));
        PopupSelectLvEvent.loadLevel = LoadLevel;
        PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>()?.SetPopup(PopupLevelPrepareInfoType.Event).SetUpPrepareEvent(SetupLevel).ShowPopup();
    }

    public void Play_CountDown()
    {
        if (Presses.MayAct()) EventScreens.Refuse(ScriptLocalization.msg_not_started_yet);
    }

    public void Play_Disable()
    {
        if (Presses.MayAct()) EventScreens.TellDayLimit(wrapper);
    }

    /// <summary>The row's symbol as often as it counts, among others in any order.</summary>
    internal static string[] KeysOf(int row)
    {
        // A count of 1 takes three different symbols at random, so row 0 does not promise an ice
        // cream. A count of 2, as in row 3, gives the symbol twice and one other, shuffled. A
        // count of 3 takes no others. The order comes from Rng.Looks, apart from the Rng.Play that
        // Spin uses.
        var (symbol, count) = UI_SLOT[row];
        var others = ALL.OrderBy(_ => Rng.Looks.Range(0f, 1f)).ToArray();
        return count == 1 ? others[..Reels]
            : [.. Enumerable.Repeat(symbol, count).Concat(others.Where(other => other != symbol).Take(Reels - count)).OrderBy(_ => Rng.Looks.Range(0f, 1f))];
    }

    private void Check(float seconds)
    {
        // Stopping the old wait first leaves only one hint pending.
        _check.Stop();
        _check = Run(Hint(seconds));
    }

    private IEnumerator Hint(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // The clams are read after the wait, so those spent or won meanwhile count.
        gEffect.Active = wrapper.client.clams > 0;
    }
}

/// <summary>The three reels.</summary>
public sealed class UILucky777 : SimpleBehaviour, IPrizeShow
{
    public const string GOLD = "Items_Gold", GEM = "Items_Gem", AIRCRAFT_GENERAL = "Items_CardA", DRONE_GENERAL = "Items_CardDron",
        WING_GENERAL = "Items_CardWing", ENERGY = "Items_Energy",
        ICE_CREAM = "Items_IceCream", LUCKY = "Items_Lucky", AIRCRAFT_RANDOM = "Items_CardARandom", DRONE_RANDOM = "Items_CardDronRandom",
        WING_RANDOM = "Items_CardWingRandom";

    public const int Reels = 3;

    /// <summary>
    /// Each symbol stands here once. KeysOf relies on that: a repeated one could make a pair or a
    /// triple that the row did not win.
    /// </summary>
    public static readonly string[] ALL = [GOLD, GEM, AIRCRAFT_GENERAL, DRONE_GENERAL, WING_GENERAL, ENERGY, ICE_CREAM, LUCKY, AIRCRAFT_RANDOM, DRONE_RANDOM,
        WING_RANDOM];

    private const float SecondsToGlow = 0.3f, SecondsToEnd = 0.5f, SecondsBetweenReels = 0.2f, SecondsOfLamp = 0.8f, SecondsOfQuickLamp = 0.12f;

    public SummerReel[] anim = [];
    public SceneObject luckyMachine = null!, mark = null!, ultimate = null!;

    /// <summary>Every other lamp; they hurry while the reels run.</summary>
    public TweenAlpha Lamps = null!;

    public Action? OnSpinSuccess { get; set; }

    public bool onSpinning { get; private set; }

    public bool IsRunning => onSpinning;

    /// <summary>
    /// A roll cut short by hiding never reaches the end of Roll. Without this reset onSpinning
    /// would stay true and OnClickSpin would refuse each press.
    /// </summary>
    protected override void OnEnable() => (onSpinning, ultimate.Active, mark.Active, Lamps.Duration) = (false, false, true, SecondsOfLamp);

    public void Play(params string[] keys) => Run(Roll(keys));

    /// <summary>Until it ends nobody leaves, and the purse keeps the secret.</summary>
    private IEnumerator Roll(string[] keys)
    {
        // The lock is released and onSpinning cleared before the callback, so the rewards are
        // shown with the page free again.
        using (PopupStageManager.Lock()) yield return Run(Turn(keys));
        (onSpinning, mark.Active, Lamps.Duration) = (false, true, SecondsOfLamp);
        OnSpinSuccess?.Invoke();
    }

    private IEnumerator Turn(string[] keys)
    {
        (onSpinning, mark.Active, ultimate.Active, Lamps.Duration) = (true, false, false, SecondsOfQuickLamp);
        // The pulse is not awaited; it runs beside the reels.
        _ = luckyMachine.ScaleTo(1.03f, 0.1f).Loop(4, LoopKind.Yoyo).Real();
        // Reels start at 0, 0.2 and 0.4 seconds, and the loop ends at 0.6. The wait of 1.4 after
        // it reaches 2.0, just when the third reel, started at 0.4, has finished its 1.6. Zip
        // stops at the shorter side, so a missing reel drops its key.
        foreach (var (reel, key) in anim.Zip(keys))
        {
            reel.Roll(key);
            yield return Wait.RealSeconds(SecondsBetweenReels);
        }

        // The last one is on its way already.
        yield return Wait.RealSeconds(SummerReel.SecondsOfRoll - SecondsBetweenReels);
        // Any three equal symbols glow, three ice creams as well as the ultimate row.
        if (keys.Distinct().Count() == 1)
        {
            yield return Wait.RealSeconds(SecondsToGlow);
            SoundManager.EventJackPot();
            ultimate.Active = true;
        }

        yield return Wait.RealSeconds(SecondsToEnd);
    }
}

/// <summary>One reel: symbols run past its window, slower and slower, until the last one stays.</summary>
public sealed class SummerReel : Behaviour
{
    /// <summary>
    /// UILucky777 counts on this length to know when the last reel rests, so the steps in Turn must
    /// add up to it.
    /// </summary>
    public const float SecondsOfRoll = 1.6f;

    private const int Symbols = 14;

    public Picture symbol = null!;

    /// <summary>From the window's middle to where a symbol is out of sight.</summary>
    public float reach = 150;

    protected override void OnWake() => Show(UILucky777.LUCKY);

    /// <summary>It may have been left while it turned.</summary>
    protected override void OnEnable() => symbol.Object.LocalPosition = Vector2.Zero;

    public void Show(string key) => symbol.Sprite = key.GetSpriteNameInSummerMachineSlot();

    public void Roll(string key) => Run(Turn(key));

    private IEnumerator Turn(string key)
    {
        // The 14 steps weigh 1 to 14, which add up to 105: the first lasts 1.6 × 1 / 105, about
        // 0.015 seconds, and the last 1.6 × 14 / 105, about 0.213.
        for (var left = Symbols; left > 0; left--)
        {
            // The steps grow from first to last and add up to the whole roll.
            var seconds = SecondsOfRoll * 2 * (Symbols - left + 1) / (Symbols * (Symbols + 1));
            // Only the last symbol is the drawn one; those before are random and may repeat.
            Show(left == 1 ? key : UILucky777.ALL[Rng.Looks.Range(0, UILucky777.ALL.Length)]);
            symbol.Object.LocalPosition = new(0, reach);
            SoundManager.EventSlotRoll();
            // Each symbol crosses from reach to minus reach at even speed, but the last stops in
            // the middle, with a slight overshoot from OutBack.
            yield return symbol.Object.MoveLocalTo(left == 1 ? Vector2.Zero : new(0, -reach), seconds).Ease(left == 1 ? Ease.OutBack : Ease.Linear).Real();
        }
    }
}

/// <summary>What each row of symbols wins, from the best one down.</summary>
public sealed class Popup_EventSummer_InfoHomeContent : BasePopup<Popup_EventSummer_InfoHomeContent>
{
    /// <summary>
    /// Leaves out row 0, which has no prize, and row 1, the smaller ice cream. Build can therefore
    /// take each listed reward as not null.
    /// </summary>
    private const int FirstListed = 2;

    public Grid root = null!;
    public ScrollView scrollView = null!;
    public SceneObject Line = null!;
    public float timeAppear = 0.05f;

    private List<SummerInfoElement>? items;

    protected override void OnEnable()
    {
        base.OnEnable();
        // The lines are built at the first opening and used again later; only their appearance is
        // replayed.
        items ??= Build();
        Run(Appear());
    }

    protected override void OnTapBeside() => OnClickBtnBack();

    private List<SummerInfoElement> Build()
    {
        // With 26 rows this gives 25 down to 2, so 24 lines with the ultimate prize on top.
        var rows = Enumerable.Range(FirstListed, UISummerHome.UI_SLOT.Length - FirstListed).Reverse().ToArray();
        var lines = root.Cells<SummerInfoElement>(Line, rows.Length);
        foreach (var (line, row) in lines.Zip(rows)) line.Show(UISummerHome.UI_SLOT[row], UISummerHome.SLOT_REWARD[row]!);
        return lines;
    }

    private IEnumerator Appear()
    {
        // Unseen lines keep their places: a list that grew would slide away under those that are there.
        foreach (var line in items!) line.Object.Need<Widget>().Alpha = 0;
        yield return null;
        root.Arrange();
        scrollView.ResetPosition();
        foreach (var line in items)
        {
            // At the default 0.05 seconds a line, all 24 take about 1.2 seconds.
            line.Object.Need<Widget>().Alpha = 1;
            yield return Wait.RealSeconds(timeAppear);
        }
    }
}

/// <summary>One line of that list.</summary>
public sealed class SummerInfoElement : Behaviour
{
    public Picture[] slot = [];
    public UIItemAdapter uiItemReward = null!;

    public void Show((string Symbol, int Count) row, RewardInfo prize)
    {
        // Each picture gets the symbol, but only the first Count are switched on: a row of two
        // gems lights slots 0 and 1.
        foreach (var (i, picture) in slot.Index()) (picture.Sprite, picture.Object.Active) = (row.Symbol.GetSpriteNameInSummerMachineSlot(), i < row.Count);
        new[] { uiItemReward }.Show([prize]);
    }
}
