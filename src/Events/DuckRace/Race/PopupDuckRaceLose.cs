using System.Collections;

namespace DuckRace;

/// <summary>The result of a race against the season's best. It records the race, once.</summary>
public sealed class PopupDuckRaceLose : BasePopupScale<PopupDuckRaceLose>, IConfirm
{
    private const float SecondsToShow = 0.5f, SecondsToShrink = 0.4f;

    private static readonly string[] Collected = ["collect_item_star", "collect_item_oxy", "collect_item_heart", "collect_item_line"];

    public Label lScoreCurrent = null!, lScoreBest = null!;
    public SceneObject sNew = null!;

    /// <summary>How many stars, bottles, hearts and lines there were.</summary>
    public Label[] Counts = [];

    public PopupDuckRaceLose SetScore(float score)
    {
        var (race, wrapper) = (MainSceneDuckRace.Race, WrapperDuckRace.Running);
        var best = wrapper?.Client.score[(int)race.difficult] ?? 0;
        (sNew.Active, lScoreCurrent.Number) = (best < score, (int)score);
        lScoreBest.Text = $"{ScriptLocalization.all_time_best.Caption()}{GameContext.FormatNumber(Math.Max(best, (int)score))}";
        Prefs.Together(() =>
        {
            wrapper?.UpdateScoreDay((int)score, (int)race.difficult);
            wrapper?.UpdateScoreSeason((int)score, (int)race.difficult);
            foreach (var (key, count, label) in Collected.Zip(race.CacheItem, Counts))
            {
                label.Number = count;
                Simple.Center.Instance.GetOrCreate<Quest>()!.Add(key, count, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
            }
        });
        return this;
    }

    public void Confirm() => OnClickBtnBack();

    protected override IEnumerator AnimShow()
    {
        yield return Wait.RealSeconds(SecondsToShow);
        yield return base.AnimShow();
    }

    protected override IEnumerator AnimHide()
    {
        // The duck is back at its start from one moment to the next, so the dark must still hide it.
        Delay(SecondsToShrink, () => Messages.Send(RaceNews.Restart), Clock.Real);
        yield return base.AnimHide();
    }
}

/// <summary>Holds the race until it is closed.</summary>
public sealed class PopupDuckRacePause : BasePopupScale<PopupDuckRacePause>, IConfirm
{
    private Slowdown? _halt;

    public void Confirm() => OnClickBtnBack();

    public void OnClickGiveUp()
    {
        if (PopupStageManager.isWaiting) return;

        // The result comes while the popup still leaves.
        OnClickBtnBack();
        MainSceneDuckRace.Race.GiveUp();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _halt?.Dispose();
    }

    protected override IEnumerator AnimShow()
    {
        _halt ??= Time.Slow(0, "the duck race is paused");
        return base.AnimShow();
    }

    protected override IEnumerator AnimHide()
    {
        yield return base.AnimHide();
        _halt?.Dispose();
        _halt = null;
    }
}
