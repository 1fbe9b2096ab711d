using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private const int MostDaysOfRating = 3;
    private const float SecondsToRevival = 1, SecondsToRevivalOfRun = 0.5f, SecondsToClear = 0.15f, SecondsOfJingles = 4;

    /// <summary>How the level went; none while it runs.</summary>
    public LevelResult? Result { get; private set; }

    /// <summary>Told at every change of the level's state.</summary>
    public void SetupStateFinishGame()
    {
        if (levelManagerNew?.State is LevelState.Victory or LevelState.Defeat)
            SetupStateFinishGame(levelManagerNew.State == LevelState.Victory ? GameStateType.Victory : GameStateType.GameOver);
    }

    /// <summary>The result is saved before anything is shown: closing the window now loses nothing.</summary>
    public void SetupStateFinishGame(GameStateType state)
    {
        if (gameFinished || state == GameStateType.Playing) return;
        gameFinished = true;
        // The last enemy may fall as the pause opens, which would hold the victory for ever.
        Hold(false);
        if (state == GameStateType.GameOver && Rules.RevivalAfter(++numUseRevival) is { } offer)
        {
            _ = Run(OfferRevival(offer));
            return;
        }
        // A match goes on for the others, and its music with it.
        if (!Rules.IsOnline) SoundManager.EndLevelBG(state == GameStateType.Victory);
        else if (state == GameStateType.Victory) SoundManager.LeaveBossBG();
        Finish(state switch { GameStateType.Victory => LevelEnd.Won, GameStateType.GameOver => LevelEnd.Lost, _ => LevelEnd.Stopped });
        Rules.TellEnd();
        _ = Run(state switch { GameStateType.Victory => Rules.Victory(), GameStateType.GameOver => Rules.Defeat(), _ => Rules.Stopped() });
    }

    /// <summary>Ends the level from outside: its time is up, or the server says so. A last boss who is beaten by then has only to fall.</summary>
    public void EndLevel(GameStateType state)
    {
        if (gameFinished || (state == GameStateType.GameOver && levelManagerNew is { IsDecided: true })) return;
        SetupStateFinishGame(state);
        levelManagerNew?.EndLevel(state == GameStateType.Victory);
    }

    /// <summary>The squad is back: the fight goes on where it stopped.</summary>
    public void GoOnAfterRevival()
    {
        useRevival = true;
        GoOn(Rules.Revive);
    }

    /// <summary>Another ship takes the fallen one's place; the call counts as so many of the level's revivals.</summary>
    public void GoOnWithBackup(AircraftTypeEnum ship, int revivals)
    {
        numUseRevival = Math.Max(numUseRevival, revivals);
        GoOn(() => _side?.InitAircraftBackup(ship));
    }

    /// <summary>Lets a lost fight go on with whoever the action brings.</summary>
    public void GoOn(Action bringShip)
    {
        if (Result != null) return;
        gameFinished = false;
        bringShip();
        levelManagerNew?.State = LevelState.Started;
        clockPlayer.Rate = 1;
        Hold(false);
    }

    /// <summary>No revival: the level is lost for good.</summary>
    public void GiveUp()
    {
        if (Result != null) return;
        SoundManager.EndLevelBG(isWon: false);
        Finish(LevelEnd.Lost);
        Rules.GiveUp();
    }

    public void FlyOff()
    {
        if (Result is { IsWon: false }) PlayerController.Instance?.PlayerEndLevelNotPassRequirement();
        else PlayerController.Instance?.PlayerWin();
    }

    /// <summary>The caller fills it for its mode.</summary>
    public PopupGameComplete? ShowWinPopup() => ShowResult(InGameUIManager.Instance?.PopupGameWin);

    public void ShowLosePopup()
    {
        Hold(true);
        ShowResult(InGameUIManager.Instance?.PopupGameLose)?.SetData();
    }

    public void TellResultShown() => (_notice with { Result = Result }).Tell((listener, notice) => listener.OnResultShown(notice));

    /// <summary>Whether this is a moment to ask for a rating: once a day, on three days at most.</summary>
    public bool CanShowPopupRate()
    {
        var refusal = !NetManager.Instance.IsOnline ? "Network not found"
            : CachePvp.dateTime.Day == OrrinCacheGame.GetLastDayRate() ? "Is the same day"
            : GameContext.CURRENTLEVEL < CachePvp.sCClientConfig.levelOpenPopupRate ? "Too early for a rating"
            : OrrinCacheGame.GetDayCountRate() >= MostDaysOfRating ? "DayCount > 3"
            : null;
        if (refusal != null) Log.Info(refusal);
        return refusal == null && !OrrinCacheGame.IsAlreadyRate();
    }

    /// <summary>The level's display makes way for the result.</summary>
    public T? ShowResult<T>(T? popup) where T : PopupBase
    {
        Settle();
        // Who has skipped the flight home still hears the last of the level's music.
        SoundManager.StopMain2BG();
        _ = Delay(SecondsOfJingles, PlayOn, Clock.Real);
        _ = PanelUITop.Instance?.Object.Get<Panel>()?.FadeTo(0, SecondsToClear).Real();
        InGameUIManager.Instance?.ShowOverLevel(popup);
        return popup;
    }

    private void PlayOn()
    {
        if (!IsLeaving) SoundManager.PlayResultBG();
    }

    private IEnumerator OfferRevival(RevivalOffer offer)
    {
        yield return Wait.RealSeconds(offer.Remaining == null ? SecondsToRevival : SecondsToRevivalOfRun);
        // What the server has paid meanwhile is seen first.
        while (PopupStageManager.isWaiting || PopupStack.IsTopType(typeof(PopupClaim))) yield return null;
        if (Result != null) yield break;
        Hold(true);
        var popup = InGameUIManager.Instance?.PopupRevival;
        InGameUIManager.Instance?.ShowOverLevel(offer.Remaining is { } left
            ? popup?.SetDataEvent(offer.Gems, left) : popup?.SetGemRevival(offer.Gems, offer.AllowsBackup));
    }
}
