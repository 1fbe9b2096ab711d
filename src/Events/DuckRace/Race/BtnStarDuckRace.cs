/*
 * Spends held stars and runs their countdown. A press takes one star, tells the race through
 * RaceNews.Star and starts Shine, which adds points per second until the time is up; End, also
 * called on a restart, takes them back.
 */
using System.Collections;

namespace DuckRace;

/// <summary>Spends a star: a few seconds of speed, points and safety.</summary>
public sealed class BtnStarDuckRace : Behaviour
{
    private const int MostStars = 3;

    public Label lNumStar = null!;
    public Picture sCountDown = null!;

    /// <summary>Shown while a star is held.</summary>
    public SceneObject Glow = null!;

    private int numStar, _bonus;
    private float countDown;

    public int NumStar
    {
        get => numStar;
        // The left value is assigned first, so Glow already sees the clamped number: 4 becomes 3,
        // and -1 becomes 0.
        set => (lNumStar.Number, Glow.Active) = (numStar = Math.Clamp(value, 0, MostStars), numStar > 0);
    }

    private static MainSceneDuckRace Race => MainSceneDuckRace.Race;

    protected override void OnEnable()
    {
        sCountDown.Amount = 0;
        Listen(RaceNews.Restart, _ => End());
    }

    public void OnClickStar()
    {
        // A running countdown refuses the press, so two stars never overlap.
        if (numStar < 1 || Race.gameState != GameState.Playing || Race.IsHalted || countDown > 0)
        {
            HomeWays.TellNotYet();
            return;
        }

        (NumStar, countDown) = (numStar - 1, ConstDuckRace.Get(ConstDuckRace.TIME_ITEM_STAR));
        Messages.Send(RaceNews.Star);
        Run(Shine(countDown));
    }

    private IEnumerator Shine(float countMax)
    {
        Race.BonusPerSecond += _bonus = (int)ConstDuckRace.Get(ConstDuckRace.SCORE_BONUS_ITEM_STAR);
        for (; countDown > 0; countDown -= Time.Delta)
        {
            sCountDown.Amount = countDown / countMax;
            yield return null;
        }

        End();
    }

    private void End()
    {
        // Takes back exactly what Shine added. As _bonus is then 0, a further End subtracts
        // nothing.
        Race.BonusPerSecond -= _bonus;
        (_bonus, countDown, sCountDown.Amount) = (0, 0, 0);
        StopAll();
    }
}
