/*
 * Drives a race through RaceNews messages and the coroutines that they start. TapTime opens the
 * pumping count, which sends Booster; two seconds later Start hands over to the timed race.
 * PrepareOver halts time and either offers a revival or sends Over, whose result popup leads to
 * Restart and the start screen. The handlers share gameState, which keeps the score and clock
 * loops alive, the two action fields, which decide what a tap or the back button does, and _halt,
 * which holds time still between the end of a race and its continuation.
 */
using System.Collections;

namespace DuckRace;

/// <summary>
/// Playing starts with the booster, before the Start message, so points already run while the duck
/// swims to its line.
/// </summary>
public enum GameState { NotStart = 0, TapTime = 1, Playing = 2 }

/// <summary>Runs the races of a visit to the river: start screen, pumping, booster, race, revival and result.</summary>
public sealed partial class MainSceneDuckRace : TwlSingleton<MainSceneDuckRace>
{
    public const string SceneName = "LevelDuckRace";

    private const float SecondsOfBooster = 2, SecondsOfRevival = 30, NearZoom = 2;

    /// <summary>Points a second, by difficulty.</summary>
    private static readonly int[] scoreBonus = [35, 45, 55];

    public SceneObject posAnchorTop = null!, posAnchorBottom = null!;
    public ConfigDataDuckRace configData = null!;
    public RaceCamera Camera = null!;
    public SceneObject textDamagePrefab = null!;
    public TriggerSlide[] slideObj = [];
    public BtnStarDuckRace star = null!;

    /// <summary>Takes the taps of a race.</summary>
    public SceneObject PlayArea = null!;

    /// <summary>On the button that leaves for home until the race has started, and pauses it from then on.</summary>
    public Picture BackSign = null!;

    private WrapperDuckRace? wrapper;
    /// <summary>
    /// What a tap and the back button do at this moment; null makes them do nothing.
    /// </summary>
    private Action? actionTap, actionBack;
    private Slowdown? _halt;
    private Routine _clock;
    /// <summary>
    /// Points a second without BonusPerSecond: raised by the pumping during the booster, then set
    /// back to the plain value of the difficulty.
    /// </summary>
    private int _baseRate;

    public static MainSceneDuckRace Race => Instance!;

    public ModeDifficult difficult { get; private set; }

    public GameState gameState { get; private set; }

    /// <summary>Where the duck last came to rest; only its side counts.</summary>
    public Vector2 PositionPlayer { get; set; }

    public int numRevival { get; private set; }

    public int TapTime { get; private set; }

    public float timeEnd { get; set; }

    /// <summary>What stars and lines add just now. Each takes its own share back.</summary>
    public int BonusPerSecond { get; set; }

    public int scoreAddPerSecond => _baseRate + BonusPerSecond;

    /// <summary>Stars, oxygen, hearts and lines of this race.</summary>
    public int[] cacheItemCollected { get; } = new int[4];

    public IReadOnlyList<int> CacheItem => cacheItemCollected;

    public int NumStar { get => star.NumStar; set => star.NumStar = value; }

    /// <summary>From the end of a race until it goes on or the start screen is back.</summary>
    public bool IsHalted => _halt != null;

    protected override void OnEnable()
    {
        wrapper = WrapperDuckRace.Running;
        QuorvelFirebaseLogger.LogEnterEvent(nameof(TypeEvent.DuckRace));
        OnGoStartScreen();
        OnUpdateResource();
        OnUpdateMission();
        Listen(RaceNews.Start, _ => OnStartRace());
        Listen(RaceNews.Revival, _ => OnRevival());
        Listen(RaceNews.TapTime, OnTapTime);
        Listen(RaceNews.Booster, _ => OnBoosterSpeed());
        Listen(RaceNews.PrepareOver, _ => OnBeforeOverGame());
        Listen(RaceNews.Restart, _ => OnGoStartScreen());
        Listen(RaceNews.Over, _ => OnOverGame());
        Listen(MessageID.ON_CHANGE_RESOURCE_DUCK_RACE, _ => OnUpdateResource());
        Listen(MessageID.ON_UPDATE_MISSION_DUCK_RACE, _ => OnUpdateMission());
    }

    protected override void OnUpdate()
    {
        if (!PopupStageManager.isTop(typeof(PopupInGame))) return;

        // One action a frame, with Back first. In a lane, only the arrow towards the other side
        // counts as a tap: at X below 0 that is Right, otherwise Left.
        if (Input.IsPressed(GameKey.Back)) OnClickBack();
        else if (Input.IsPressed(GameKey.Up) && gameState == GameState.Playing) star.OnClickStar();
        else if (Input.IsPressed(GameKey.Fire) || Input.IsPressed(PositionPlayer.X < 0 ? GameKey.Right : GameKey.Left)) OnTap();
    }

    /// <summary>
    /// Releases the slowdown, so that time does not stay at zero after the scene is left.
    /// </summary>
    protected override void OnDisable() => GoOn();

    public static void PlaySoundSpeed() => SoundManager.PlayFromAddressable("duck_speed", 0.5f);

    public void OnTap() => actionTap?.Invoke();

    public void OnClickBack()
    {
        if (!HomeWays.IsBusy) actionBack?.Invoke();
    }

    public void OnClickMission()
    {
        if (Presses.MayAct()) DuckRaceUIManager.Popup<Popup_Event_DuckRace_Mission>().ShowPopup();
    }

    public void OnClickBuyTurn()
    {
        if (Presses.MayAct()) DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup();
    }

    /// <summary>Ends the race with the score that it has, and offers no revival.</summary>
    public void GiveUp()
    {
        if (IsHalted) return;

        // Halting first is what rules out the revival: OnBeforeOverGame sees IsHalted and returns,
        // while other listeners still get PrepareOver. Over then brings the result.
        Halt();
        Messages.Send(RaceNews.PrepareOver);
        Messages.Send(RaceNews.Over);
    }

    private static void BackToHome() => LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());

    private static void Pause() => DuckRaceUIManager.Popup<PopupDuckRacePause>().ShowPopup();

    private static void ChangeLane() => Messages.Send(RaceNews.ChangeLane);

    private void OnGoStartScreen()
    {
        SoundManager.PlayBGFromAddressable("BGOutDuckRace", 1);
        GoOn();
        (actionTap, actionBack, BackSign.Sprite) = (null, BackToHome, "sign_back");
        ResetGame();
        Camera.ZoomTo(NearZoom, 1);
    }

    private void ResetGame()
    {
        StopAll();
        // Both caches are set to -1 before Score and TimeGame become 0, because a cache that
        // already held 0 would leave the old text standing.
        cacheScore = -1;
        cacheTime = -1;
        numRevival = 0;
        TapTime = 0;
        _baseRate = 0;
        gameState = GameState.NotStart;
        Score = 0;
        NumStar = 0;
        // Must be set before TimeGame, whose setter divides by it.
        timeEnd = ConstDuckRace.Get(ConstDuckRace.TIME_END);
        // Draws the hearts only; the duck sets its own count when the booster begins.
        Health = PlayerDuck.START_HEART;
        PlayArea.Active = false;
        TimeGame = 0;
        Array.Clear(cacheItemCollected);
        foreach (var slide in slideObj) slide.TriggerRevertAnim();
    }

    private void OnTapTime(Message<ModeDifficult> message)
    {
        SoundManager.StopBG();
        (difficult, actionTap, gameState, PlayArea.Active) = (message.Data, CountTap, GameState.TapTime, true);
        foreach (var slide in slideObj) slide.TriggerAnim();
        Run(Pump());
    }

    private void CountTap()
    {
        TapTime++;
        Messages.Send(RaceNews.Pump);
    }

    private IEnumerator Pump()
    {
        lTapToSpeed.Object.Active = true;
        yield return CountTimeToStart();
        lTapToSpeed.Object.Active = false;
        Messages.Send(RaceNews.Booster);
    }

    /// <summary>
    /// Takes four real seconds: 3, 2, 1 and the go sign. Real time is needed because after a
    /// revival game time is still halted until Start is sent.
    /// </summary>
    private IEnumerator CountTimeToStart()
    {
        SoundManager.PlayFromAddressable("CountDownDuck", 1);
        for (var left = 3; left > 0; left--)
        {
            ShowCount($"{left}");
            yield return Wait.RealSeconds(1);
        }

        // Taps count only during the three numbers, not during the go sign.
        actionTap = null;
        ShowCount(ScriptLocalization.duck_go);
        yield return Wait.RealSeconds(1);
        lTimeStart.Text = "";
    }

    private void OnBoosterSpeed()
    {
        if (TapTime > 0) Simple.Center.Instance.GetOrCreate<Quest>()!.Add("tap_air_pump", TapTime, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
        PlaySoundSpeed();
        // The pumping multiplies the rate for the length of the booster. If one tap were worth
        // 0.5, four taps at difficulty 1 would give (2 + 1) * 45 = 135 points a second.
        var bonusBoosterTap = ConstDuckRace.Get(ConstDuckRace.BONUS_ONE_TAP) * TapTime;
        (gameState, _baseRate) = (GameState.Playing, (int)((bonusBoosterTap + 1) * scoreBonus[(int)difficult]));
        Camera.ZoomTo(1, 1);
        Delay(SecondsOfBooster, () => Messages.Send(RaceNews.Start));
        // Started once per race. It outlasts a revival, since gameState stays Playing while time
        // is halted, so OnStartRace must not start a second one.
        Run(IncreaseScoreOverTime());
    }

    private void OnStartRace()
    {
        SoundManager.PlayBGFromAddressable("BGInDuckRace", 1);
        GoOn();
        (actionBack, actionTap, gameState, BackSign.Sprite) = (Pause, ChangeLane, GameState.Playing, "sign_pause");
        // After a revival the rate still stands, and Revive takes care of the clock.
        if (numRevival > 0) return;

        _baseRate = scoreBonus[(int)difficult];
        _clock = Run(CountTimeGame());
        LaneHint.Restart();
    }

    private IEnumerator IncreaseScoreOverTime()
    {
        while (gameState == GameState.Playing)
        {
            Score += Time.Delta * scoreAddPerSecond;
            yield return null;
        }
    }

    private IEnumerator CountTimeGame()
    {
        while (timeGame < timeEnd && gameState == GameState.Playing)
        {
            yield return null;
            TimeGame += Time.Delta;
        }

        // Checked again because the loop also ends when gameState changes, and then the race is
        // over already.
        if (timeGame >= timeEnd) Messages.Send(RaceNews.PrepareOver);
    }

    // Time and hearts can run out in the same step.
    private void OnBeforeOverGame()
    {
        // The first PrepareOver wins; a second one would open another popup and replace the
        // slowdown that is held.
        if (IsHalted) return;

        Halt();
        if (numRevival >= WrapperDuckRace.MAX_TIME_REVIVAL) Messages.Send(RaceNews.Over);
        else DuckRaceUIManager.Popup<PopupDuckRaceRevival>().SetNumRevival(numRevival).ShowPopup();
    }

    private void OnRevival()
    {
        (cacheTime, numRevival) = (-1, numRevival + 1);
        Run(Revive());
    }

    private IEnumerator Revive()
    {
        yield return CountTimeToStart();
        Messages.Send(RaceNews.Start);
        // If hearts ended the race, the old clock is still waiting and simply goes on. If time
        // did, the end moves first, say from 60 to 90, or the new clock would finish at once.
        if (timeGame < timeEnd) yield break;

        timeEnd += SecondsOfRevival;
        _clock.Stop();
        _clock = Run(CountTimeGame());
    }

    private void OnOverGame()
    {
        // Lets the score and clock loops run out; time itself stays halted until Restart.
        gameState = GameState.NotStart;
        DuckRaceUIManager.Popup<PopupDuckRaceLose>().SetScore(score).ShowPopup();
    }

    private void Halt() => (_halt, actionTap, actionBack) = (Time.Slow(0, "the duck race has ended"), null, null);

    private void GoOn()
    {
        _halt?.Dispose();
        _halt = null;
    }
}
