using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Tells that a wave begins: a banner that flies in and is gone before the enemies are.</summary>
public sealed class FxWaveInGameController : Behaviour, IJoinsLevel
{
    private const float Stay = 0.9f;

    public Panel child = null!;
    public Label lNumberWave = null!;

    public void JoinLevel(LevelManager level) => level.onNextWave += wave => StartWaveStep1(wave + 1, level.listSequenceWave.Count);

    /// <summary>Only campaign levels announce their waves.</summary>
    public void StartWaveStep1(int numberWave, int maxWave)
    {
        if (numberWave <= 0 || GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        lNumberWave.Text = numberWave == maxWave && GameContext.IsBossLevel ? ScriptLocalization.boss_fight : $"{numberWave}/{maxWave}";
        StopAll();
        Run(Fly());
    }

    protected override void OnWake() => child.Object.Active = false;

    private IEnumerator Fly()
    {
        child.Object.Active = true;
        (child.Alpha, child.Object.LocalScale) = (0, new Vector2(1.5f));
        _ = child.FadeTo(1, 0.2f);
        yield return child.Object.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        yield return Wait.Seconds(Stay);
        yield return child.FadeTo(0, 0.25f);
        child.Object.Active = false;
    }
}
