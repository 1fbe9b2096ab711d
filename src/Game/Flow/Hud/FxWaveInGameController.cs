using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The banner over a level: a wave begins, the boss comes, the fight is won.</summary>
public sealed class FxWaveInGameController : Behaviour
{
    private const float LongStay = 1.9f;
    private const float FirstScale = 0.8f;
    private const float SecondsToRest = 0.25f;

    private static readonly Vector2 Place = new(0, 200), FlownTo = new(0, 300);
    private static readonly Colour Danger = Colour.Parse("FF5A5A");
    private static readonly Colour Gold = Colour.Parse("FFD24A");
    private static FxWaveInGameController? _instance;

    public Panel child = null!;
    public Label lNumberWave = null!;
    public Picture band = null!;

    /// <summary>Stripes above and below while a boss is announced.</summary>
    public SceneObject warning = null!;

    public float timeDurationStep1 = 0.2f, timeBetweenStep = 0.9f, timeDurationStep2 = 0.25f;

    private Routine? _leaves;

    public static FxWaveInGameController? Instance => _instance.OrNull();

    protected override void OnWake()
    {
        _instance = this;
        ResetWaveEffect();
    }

    /// <summary>Only campaign levels announce their waves.</summary>
    public void StartWaveStep1(int numberWave, int maxWave)
    {
        if (numberWave <= 0 || !BattleContext.IsCampaign) return;
        if (MainScene.Instance is { } session) session.percentBonus = session.percent * numberWave;
        PanelUITop.Instance?.SetTextWave(numberWave, maxWave);
        if (numberWave < maxWave || !GameContext.IsBossLevel)
        {
            Show($"{numberWave}/{maxWave}", Colour.White, timeBetweenStep);
            return;
        }
        Sound.PlayAhead("WarningBoss");
        Show($"{ScriptLocalization.boss_fight}\n{numberWave}/{maxWave}", Danger, LongStay, isWarning: true);
    }

    public IEnumerator StartWaveStep2(float timeDelay)
    {
        yield return Wait.Seconds(timeDelay);
        _ = child.FadeTo(0, timeDurationStep2);
        _ = child.Object.MoveLocalTo(FlownTo, timeDurationStep2).Ease(Ease.InQuad);
        yield return Wait.Seconds(timeDurationStep2 + SecondsToRest);
        ResetWaveEffect();
    }

    public void ResetWaveEffect()
    {
        Tweens.KillAll(child);
        Tweens.KillAll(child.Object);
        (child.Object.Active, child.Alpha, child.Object.LocalPosition, child.Object.LocalScale) = (false, 0, Place, new Vector2(FirstScale));
    }

    public void TellVictory() => Show(ScriptLocalization.victory, Gold, LongStay);

    private void Show(string text, Colour colour, float stay, bool isWarning = false)
    {
        Stop(_leaves);
        ResetWaveEffect();
        (lNumberWave.Text, lNumberWave.Tint, warning.Active) = (text, colour, isWarning);
        // A wave's number comes in the middle of a fight: it hides nothing.
        band.Object.Active = stay > timeBetweenStep;
        band.Tint = isWarning ? new Colour(1, 0.4f, 0.4f) : Colour.White;
        child.Object.Active = true;
        _ = child.FadeTo(1, timeDurationStep1);
        _ = child.Object.ScaleTo(1, timeDurationStep1).Ease(Ease.OutBack);
        _leaves = Run(StartWaveStep2(timeDurationStep1 + stay));
    }
}
