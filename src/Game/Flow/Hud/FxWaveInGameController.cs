using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The banner over a level: a wave begins, the boss comes, the fight is won.</summary>
public sealed class FxWaveInGameController : Behaviour, IJoinsLevel
{
    private const float Stay = 0.9f;
    private const float LongStay = 1.9f;

    private static readonly Colour Danger = Colour.Parse("FF5A5A");
    private static readonly Colour Gold = Colour.Parse("FFD24A");

    public Panel child = null!;
    public Label lNumberWave = null!;
    public Picture band = null!;

    /// <summary>Stripes above and below while a boss is announced.</summary>
    public SceneObject warning = null!;

    private static FxWaveInGameController? _instance;

    public static FxWaveInGameController? Instance => _instance.OrNull();

    public void JoinLevel(LevelManager level) => level.onNextWave += wave => StartWaveStep1(wave + 1, level.listSequenceWave.Count);

    /// <summary>Only campaign levels announce their waves.</summary>
    public void StartWaveStep1(int numberWave, int maxWave)
    {
        if (numberWave <= 0 || GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        if (numberWave < maxWave || !GameContext.IsBossLevel)
        {
            Show($"{numberWave}/{maxWave}", Colour.White, Stay);
            return;
        }
        Sound.Play("WarningBoss");
        Show(ScriptLocalization.boss_fight, Danger, LongStay, isWarning: true);
    }

    public void TellVictory()
    {
        Sound.Play("GameWin");
        Show(ScriptLocalization.victory, Gold, LongStay);
    }

    protected override void OnWake()
    {
        _instance = this;
        child.Object.Active = false;
    }

    private void Show(string text, Colour colour, float stay, bool isWarning = false)
    {
        (lNumberWave.Text, lNumberWave.Tint, warning.Active) = (text, colour, isWarning);
        // A wave's number comes in the middle of a fight: it hides nothing.
        band.Object.Active = stay > Stay;
        band.Tint = isWarning ? new Colour(1, 0.4f, 0.4f) : Colour.White;
        StopAll();
        Run(Fly(stay));
    }

    private IEnumerator Fly(float stay)
    {
        child.Object.Active = true;
        (child.Alpha, child.Object.LocalScale) = (0, new Vector2(1.5f));
        _ = child.FadeTo(1, 0.2f).Real();
        yield return child.Object.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Real();
        yield return Wait.RealSeconds(stay);
        yield return child.FadeTo(0, 0.25f).Real();
        child.Object.Active = false;
    }
}
