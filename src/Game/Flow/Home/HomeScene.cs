namespace Quorvel.Game.Flow;

/// <summary>What entering the home screen means for the rest of the game: no level runs, boosters are used up, a new day begins anew.</summary>
public sealed class HomeScene : Behaviour
{
    private const float SecondsToNewDay = 0.5f;
    private const float SecondsToRest = 0.68f;

    protected override void OnWake()
    {
        GameContext.isInGameCampaign = false;
        GameContext.DIFFICULT_CAMPAIGN = CacheGame.GetDifficultCampaign();
        GameContext.CURRENTLEVEL = CacheGame.GetCurrentLevel();
        SoundManager.ConfigBgHome();
        ResetBooster();
        Listen(SecondTicker.NewDay, _ => ChangeDataByDate());
    }

    protected override void OnStart()
    {
        Messages.Send("M_OnHomeStart", this, this);
        GameContext.readyClickShowPopup = false;
        Delay(SecondsToRest, () => GameContext.readyClickShowPopup = true, Clock.Real);
        SoundManager.PlayHomeBG();
        ChangeBackground.Instance?.ShowWorld(CacheGame.GetCurrentWorld());
        Delay(SecondsToNewDay, ChangeDataByDate, Clock.Real);
    }

    /// <summary>Boosters are chosen anew for each level.</summary>
    public static void ResetBooster()
    {
        for (var type = BoosterType.ATKup; type <= BoosterType.HPup; type++) CacheGameStatic.DisableBooster(type);
    }

    /// <summary>The counters of a day start again at the first visit of the next.</summary>
    public static void ChangeDataByDate()
    {
        if (NewDay.IsToday) return;
        DailyCounters.Reset();
        NewDay.Begin();
    }
}
