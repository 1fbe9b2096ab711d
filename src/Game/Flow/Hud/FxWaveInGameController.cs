using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The great moments of a level, written on its sky: a wave begins, the boss comes, the fight is won or lost.</summary>
public sealed class FxWaveInGameController : Behaviour
{
    private const float StayOfBoss = 1.9f;
    private const float FirstScale = 1.5f, LastScale = 1.12f;
    private const float SecondsToRest = 0.25f;

    /// <summary>While enemies fire, the letters darken once they are read: no shot before them is lost.</summary>
    private const float Dark = 0.6f, SecondsBright = 0.7f, SecondsToDarken = 0.4f;

    private static readonly Colour Blue = Colour.Parse("8FC4FF"), DeepBlue = Colour.Parse("16306E");
    private static readonly Colour Red = Colour.Parse("FF5A46"), DeepRed = Colour.Parse("7A0C1C");
    private static readonly Colour Gold = Colour.Parse("FFD24A"), Amber = Colour.Parse("A85A08");
    private static readonly Colour Pale = Colour.Parse("E8ECF8"), Wine = Colour.Parse("5A2030");

    private static FxWaveInGameController? _instance;

    public Panel child = null!;

    /// <summary>Thick letters: their outline and shadow are their sides. The same once more behind them is a dark rim around it all.</summary>
    public Label words = null!, rim = null!;

    public SceneObject letters = null!;
    public Label count = null!;

    /// <summary>What surrounds the letters, at their place. A fight that is only over has the session's own.</summary>
    public SceneObject wave = null!, boss = null!, victory = null!, defeat = null!;

    public float timeDurationStep1 = 0.2f, timeBetweenStep = 0.9f, timeDurationStep2 = 0.25f;

    private Routine? _leaves;
    private SceneObject? _look;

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
        count.Text = $"{numberWave}/{maxWave}";
        if (numberWave < maxWave || !GameContext.IsBossLevel)
        {
            Show(wave, count.Text, Blue, DeepBlue, timeBetweenStep);
            return;
        }
        Sound.PlayAhead("WarningBoss");
        Show(boss, ScriptLocalization.boss_fight, Red, DeepRed, StayOfBoss, lines: 2);
    }

    public IEnumerator StartWaveStep2(float timeDelay)
    {
        yield return Wait.Seconds(timeDelay);
        _ = child.FadeTo(0, timeDurationStep2);
        _ = child.Object.ScaleTo(LastScale, timeDurationStep2).Ease(Ease.InQuad);
        yield return Wait.Seconds(timeDurationStep2 + SecondsToRest);
        ResetWaveEffect();
    }

    public void ResetWaveEffect()
    {
        Tweens.KillAll(child);
        Tweens.KillAll(child.Object);
        Tweens.KillAll(words);
        (child.Object.Active, child.Alpha, child.Object.LocalScale) = (false, 0, new Vector2(FirstScale));
        _look?.Active = false;
        _look = null;
    }

    public void TellVictory() => Show(victory, ScriptLocalization.victory, Gold, Amber);

    public void TellDefeat() => Show(defeat, ScriptLocalization.defeat, Pale, Wine);

    /// <summary>Neither won nor lost: what counts is how far it went.</summary>
    public void TellOver()
    {
        if (MainScene.Instance?.popupClanWar is { Active: false } over) Show(over, ScriptLocalization.fight_over, Gold, Amber, lines: 2);
    }

    /// <summary>The sky that the ship has left would be empty.</summary>
    private IEnumerator StayUntilResult()
    {
        while (PopupStack.IsTopType(typeof(PopupInGame))) yield return null;
        yield return StartWaveStep2(0);
    }

    /// <param name="stay">None until a result or another word comes.</param>
    private void Show(SceneObject look, string text, Colour face, Colour side, float? stay = null, int lines = 1)
    {
        Stop(_leaves);
        ResetWaveEffect();
        // The last word has the sky for itself.
        if (stay == null) HUDActiveSkill.Instance?.DeactiveHUD();
        words.Text = rim.Text = LocalizationManager.Upper(text);
        words.MostLines = rim.MostLines = lines;
        (words.Tint, words.OutlineColour) = (face, side);
        _look = look;
        (letters.LocalPosition, look.Active, child.Object.Active) = (look.LocalPosition, true, true);
        _ = child.FadeTo(1, timeDurationStep1);
        _ = child.Object.ScaleTo(1, timeDurationStep1).Ease(Ease.InQuad);
        if (look == wave || look == boss) _ = words.FadeTo(Dark, SecondsToDarken).After(SecondsBright);
        _leaves = Run(stay is { } seconds ? StartWaveStep2(timeDurationStep1 + seconds) : StayUntilResult());
    }
}
