/*
 * Moves the river picture in a loop and works out the speed of the race. The target speed is
 * SpeedBase plus SpeedBonus; setting either starts a one-second change of SpeedMove, which in turn
 * rewrites the duration of the picture's loop. Race news drives it: a restart rests at half the
 * starting speed, the booster and a star add bonuses, and the start sets the full base and lets it
 * rise each second. BGDuckRaceWrapper hands the speed to other pieces.
 */
using System.Collections;
using static DuckRace.ConstDuckRace;

namespace DuckRace;

/// <summary>The river. Its speed is that of the whole race: a base that rises, and the bonuses of pump, lines and star.</summary>
public sealed class BackgroundRaceMove : Behaviour
{
    /// <summary>
    /// Keeps the division in ChangeSpeed from dividing by zero; SpeedMove itself may still be 0.
    /// </summary>
    private const float LeastSpeed = 0.01f;

    public TweenPosition tweenMoveBG = null!;

    /// <summary>The two ends of one loop of the picture.</summary>
    public SceneObject trStart = null!, trEnd = null!;

    public Particles fx_speed = null!;

    private float _loop, speedStart, speedMax, speedPerTime, bonusOneTap;
    private float _speedBase, _speedBonus, _tapBonus;
    /// <summary>
    /// How many causes, booster or star, now want the speed effect; it stops only when none is
    /// left.
    /// </summary>
    private int _streaks;
    private Tween _change;
    private Routine _star;

    /// <summary>Units a second, as it is shown now.</summary>
    public float SpeedMove { get; private set; }

    public float SpeedBase
    {
        get => _speedBase;
        set => ChangeSpeed((_speedBase = Math.Max(0, value)) + _speedBonus);
    }

    public float SpeedBonus
    {
        get => _speedBonus;
        set => ChangeSpeed(_speedBase + (_speedBonus = Math.Max(0, value)));
    }

    protected override void OnWake()
    {
        (speedStart, speedMax) = (ConstDuckRace.Get(SPEED_BG_MIN), ConstDuckRace.Get(SPEED_BG_MAX));
        (speedPerTime, bonusOneTap) = (ConstDuckRace.Get(SPEED_BG_BONUS_PER_SECOND), ConstDuckRace.Get(BONUS_ONE_TAP));
        var (fromY, toY) = (trStart.LocalPosition.Y, trEnd.LocalPosition.Y);
        (_loop, tweenMoveBG.To) = (MathF.Abs(fromY - toY), tweenMoveBG.From + new Vector2(0, fromY - toY));
        // Speed is length over duration: a loop of 1000 in 5 seconds gives 200. ChangeSpeed does
        // the reverse.
        SpeedMove = _loop / tweenMoveBG.Duration;
    }

    protected override void OnEnable()
    {
        Rest();
        Listen(RaceNews.Restart, _ => Rest());
        Listen(RaceNews.Booster, _ => OnBooster());
        Listen(RaceNews.Start, _ => OnRaceStart());
        Listen(RaceNews.Star, _ => _star = Run(RideStar()));
    }

    /// <summary>
    /// Easy gives 0.5, Medium 1 and Hard 1.5.
    /// </summary>
    public static float RateSpeedByDifficult() => ((int)MainSceneDuckRace.Race.difficult + 1) * 0.5f;

    public void ChangeSpeed(float speed)
    {
        // Two changes at once would both write SpeedMove, so the old one ends and the new one goes
        // on from the speed reached.
        _change.Kill();
        _change = Tweens.To(() => SpeedMove, now => tweenMoveBG.Duration = _loop / Math.Max(LeastSpeed, SpeedMove = now), speed, 1).For(Object);
    }

    private void Rest()
    {
        // A stopped RideStar never takes back its bonus and streak, so both are cleared here.
        StopAll();
        Streak(-_streaks);
        (_tapBonus, SpeedBonus, SpeedBase) = (0, 0, speedStart / 2);
    }

    private void OnBooster()
    {
        Streak(1);
        // The booster's share is remembered so that the start can take back just that and leave a
        // star's bonus. With speedStart 10, bonusOneTap 0.1 and TapTime 5 it is 5.
        SpeedBonus += _tapBonus = speedStart * bonusOneTap * MainSceneDuckRace.Race.TapTime;
    }

    private void OnRaceStart()
    {
        // The start is also told after a revival. A second Rise beside one still running would
        // double the climb.
        if (MainSceneDuckRace.Race.numRevival > 0)
        {
            CalmDown();
            return;
        }

        Streak(-1);
        (SpeedBonus, SpeedBase) = (SpeedBonus - _tapBonus, speedStart);
        Run(Rise());
    }

    // The revival has ended the star's shield, so its speed goes too.
    private void CalmDown()
    {
        // Stopped first, or it would later subtract a bonus that is already gone.
        _star.Stop();
        Streak(-_streaks);
        SpeedBonus = 0;
    }

    private IEnumerator Rise()
    {
        // Tested before the step is added, so the base can pass speedMax by less than one step.
        while (SpeedBase < speedMax && MainSceneDuckRace.Race.gameState != GameState.NotStart)
        {
            yield return Wait.Seconds(1);
            SpeedBase += RateSpeedByDifficult() * speedPerTime;
        }
    }

    private IEnumerator RideStar()
    {
        var bonus = ConstDuckRace.Get(SPEED_BONUS_ITEM_STAR);
        Streak(1);
        SpeedBonus += bonus;
        yield return Wait.Seconds(ConstDuckRace.Get(TIME_ITEM_STAR));
        SpeedBonus -= bonus;
        Streak(-1);
    }

    // A star can be spent during the booster.
    private void Streak(int more)
    {
        if ((_streaks += more) > 0) fx_speed.Play();
        else fx_speed.Stop();
    }
}

/// <summary>The river's speed, for all that floats on it.</summary>
public sealed class BGDuckRaceWrapper : TwlSingleton<BGDuckRaceWrapper>
{
    public BackgroundRaceMove background = null!;

    public float SpeedBG => background.SpeedMove;

    public float SpeedBGBonus { get => background.SpeedBonus; set => background.SpeedBonus = value; }
}
