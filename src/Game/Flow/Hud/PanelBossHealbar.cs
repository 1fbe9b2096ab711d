namespace Quorvel.Game.Flow;

/// <summary>The boss's life, bar after bar: each has its colour, the next one shows behind it, the last is red.</summary>
public sealed partial class PanelBossHealbar : Behaviour
{
    /// <summary>What is seen of it; switched off while there is no boss.</summary>
    public Panel bgHealBarNew_Border = null!;
    public ProgressBar bgHealBarNew_Filled = null!;

    /// <summary>The bar that comes next.</summary>
    public ProgressBar bgHealBarNew_FilledTemp = null!;

    /// <summary>What the last hits took.</summary>
    public ProgressBar Trail = null!;
    public Label lNumberBarNew = null!;
    public Label lTimeBossOverrideNew = null!;

    /// <summary>Bosses that follow a clock write into it themselves.</summary>
    public Label lTimerBossEvent = null!;
    public Label lCountDrone = null!;
    public TweenAlpha effectWarning = null!;

    private const string colorNewEnd = "bar_boss_fill_0";
    private const float SecondsOfHealing = 1.4f;

    private static readonly string[] colorNew = ["bar_boss_fill_4", "bar_boss_fill_3", "bar_boss_fill_2"];

    private static PanelBossHealbar? _instance;

    private int _barsAtFirst = 1;
    private int _shown;
    private int _colour;
    private SceneObject? _fxHealth;
    private Routine? _healing;
    private Slide _fill, _trail;
    private Vector2 _clockInBar;

    /// <summary>The one of this level; none where nobody looks.</summary>
    public static PanelBossHealbar? Instance => _instance.OrNull();

    /// <summary>The Thanksgiving boss's own bar, while that event has put one here.</summary>
    public IFeastBossBar? healbarBossTksgiving { get; set; }

    protected override void OnWake()
    {
        (_instance, _clockInBar) = (this, lTimerBossEvent.Object.LocalPosition);
        HideAll();
        // The players' panels of a duel reach further down.
        if (BattleState.IsAgainstPlayers) Object.LocalPosition += new Vector2(0, -111);
    }

    protected override void OnUpdate()
    {
        _fill.Move(bgHealBarNew_Filled);
        _trail.Move(Trail);
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    /// <summary>A boss with so many bars has come.</summary>
    public void ShowBossHealBarNew(int numberPhase)
    {
        Show(bgHealBarNew_Border, true);
        (_barsAtFirst, _colour, bgHealBarNew_Border.Alpha) = (Math.Max(1, numberPhase), 0, 0);
        _ = bgHealBarNew_Border.FadeTo(1, 0.3f);
        ChangeColor(numberPhase);
        (bgHealBarNew_Filled.Value, Trail.Value) = (0, 0);
        (_fill, _trail) = (Slide.Of(bgHealBarNew_Filled, 1, 0.8f), default);
    }

    /// <summary>Health of the bar that is shown, and the bars left, this one included.</summary>
    public void ChangeBossHealBarNew(long curHPBossPhase, long maxHpBossPhase, int numberPhase)
    {
        var share = ShareOf(curHPBossPhase, maxHpBossPhase);
        if (numberPhase != _shown)
        {
            _colour = (_colour + (curHPBossPhase == 0 ? colorNew.Length - 1 : 1)) % colorNew.Length;
            Trail.Value = numberPhase < _shown ? 1 : 0;
            _trail = default;
            ChangeColor(numberPhase);
        }
        _fill = Slide.Of(bgHealBarNew_Filled, share, 0.05f);
        if (Trail.Value - share > 0.02f || share == 0) _trail = Slide.Of(Trail, share, 0.4f);
    }

    public void HideBossHealBarNew() => Show(bgHealBarNew_Border, false);

    /// <summary>Bosses that think of their health as one bar get the same display.</summary>
    public void ShowBossHealbar(long maxHpBoss) => ShowBossHealBarNew(1);

    /// <summary>The whole health, spread over as many bars as were shown.</summary>
    public void ChangeBossHealbar(long currHPBoss, long maxHPBoss)
    {
        var one = Math.Max(1, (maxHPBoss + _barsAtFirst - 1) / _barsAtFirst);
        var bars = (int)Math.Clamp((currHPBoss + one - 1) / one, 1, _barsAtFirst);
        ChangeBossHealBarNew(currHPBoss - (bars - 1) * one, one, bars);
    }

    public void HideBossHealbar() => HideBossHealBarNew();

    /// <summary>The boss is gone, and all that told of it.</summary>
    public void HideAll()
    {
        Behaviour[] all =
        [
            bgHealbarShield_Filled, bgHealbarShield_FilledClanWar, lTimeBossOverrideNew, lTimerBossEvent, lCountDrone, effectWarning,
        ];
        foreach (var part in all) part.Object.Active = false;
        Show(bgHealBarNew_Border, false);
        Show(bgHealbar_BorderClanWar, false);
        StopEffectBossHealthBoss();
    }

    /// <summary>Seconds left of a set piece: to be outlasted, or to do its task in before the boss heals.</summary>
    public void ChangeTimeBossNewOverride(float time, bool healsAtEnd = false) =>
        ShowClock(time, healsAtEnd ? ScriptLocalization.msg_boss_heals_in : ScriptLocalization.msg_boss_hold_out);

    /// <summary>A clock at whose end nothing happens.</summary>
    public void ShowClock(float time) => ShowClock(time, ScriptLocalization.msg_boss_clock);

    public void ChangeActiveTimeBossNewOverride(bool isActive) => lTimeBossOverrideNew.Object.Active = isActive;

    public void ChangeCountDrone(float droneCurrent, float droneMax) =>
        (lCountDrone.Object.Active, lCountDrone.Text) = (true, KeptText.Of(KeptText.Of("", (int)droneCurrent, "/ "), (int)droneMax));

    public void ChangeActiveCountDrone(bool isActive) => lCountDrone.Object.Active = isActive;

    public void ChangeActiveEffectWarning(bool isActive) => effectWarning.Object.Active = isActive;

    public void ShowEffectHealthBossNew(bool isLoop = false)
    {
        StopEffectBossHealthBoss();
        _fxHealth ??= EffectList.Instance?.FXHealthBoss?.Copy(Object, bgHealBarNew_Border.Object.LocalPosition);
        _fxHealth?.Active = true;
        if (!isLoop) _healing = Delay(SecondsOfHealing, StopEffectBossHealthBoss);
    }

    public void StopEffectBossHealthBoss()
    {
        _healing?.Stop();
        _fxHealth?.Active = false;
    }

    /// <summary>A clock without a bar stands where the bar's middle would be.</summary>
    private void Show(Panel bar, bool isShown)
    {
        bar.Object.Active = isShown;
        var hasBar = bgHealBarNew_Border.Object.Active || bgHealbar_BorderClanWar.Object.Active;
        lTimerBossEvent.Align = hasBar ? TextAlign.Left : TextAlign.Centre;
        lTimerBossEvent.Object.LocalPosition = hasBar ? _clockInBar : bar.Object.LocalPosition;
    }

    private void ShowClock(float time, string text) =>
        (lTimeBossOverrideNew.Object.Active, lTimeBossOverrideNew.Text) = (true, KeptText.With(text, "%{seconds}", (int)MathF.Ceiling(time)));

    private static float ShareOf(long current, long full) => full > 0 ? Math.Clamp((float)current / full, 0, 1) : 0;

    private void ChangeColor(int bars)
    {
        _shown = bars;
        lNumberBarNew.Text = KeptText.Of("x", bars);
        bgHealBarNew_Filled.FillSprite = bars < 2 ? colorNewEnd : colorNew[_colour];
        bgHealBarNew_FilledTemp.Value = bars < 2 ? 0 : 1;
        bgHealBarNew_FilledTemp.FillSprite = bars == 2 ? colorNewEnd : colorNew[(_colour + 1) % colorNew.Length];
    }

    /// <summary>A bar's way to a share. Not a tween: every hit begins one, and a hit must not allocate.</summary>
    private readonly record struct Slide(float Goal, float SharePerSecond)
    {
        public static Slide Of(ProgressBar bar, float goal, float seconds) => new(goal, MathF.Abs(goal - bar.Value) / seconds);

        public void Move(ProgressBar bar) => bar.Value += Math.Clamp(Goal - bar.Value, -SharePerSecond * Time.RealDelta, SharePerSecond * Time.RealDelta);
    }
}

/// <summary>A bar that takes the place of the usual one at Thanksgiving.</summary>
public interface IFeastBossBar
{
    void ShowHealbarBossTksgiving();
}
