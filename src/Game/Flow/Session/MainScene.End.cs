using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private const int RevivesInLevel = 2;
    private const float SecondsToWinPopup = 6.5f;
    private const float SecondsToSkip = 3.6f;
    private const int DearRevival = 30;

    /// <summary>How the level went; none while it runs.</summary>
    public LevelResult? Result { get; private set; }

    /// <summary>Told at every change of the level's state.</summary>
    public void SetupStateFinishGame()
    {
        if (gameFinished || levelManagerNew?.State is not (LevelState.Victory or LevelState.Defeat)) return;
        (gameFinished, BattleState.GameFinished) = (true, true);
        if (levelManagerNew.State == LevelState.Victory) Win();
        else Lose();
    }

    /// <summary>The squad is back: the fight goes on where it stopped.</summary>
    public void GoOnAfterRevival()
    {
        (gameFinished, BattleState.GameFinished) = (false, false);
        AllPlayerManager.Instance?.playerCampaign.Squads.RevivalSquad();
        levelManagerNew!.State = LevelState.Started;
        Hold(false);
    }

    /// <summary>No revival: the level is lost for good.</summary>
    public void GiveUp()
    {
        Finish(isWon: false);
        Hold(true);
        InGameUIManager.Instance?.PopupGameLose?.Fill(Result!).ShowPopupReplace(canBack: false);
    }

    private void Win()
    {
        var isPassed = LevelResult.IsPassed(NumEnemyKilledToPassLevel, totalEnemy, GameContext.levelCampaignType);
        // Saved before anything is shown: closing the window now loses nothing.
        Finish(isPassed);
        Run(FlyOff());
        if (isPassed) Delay(0.8f, () => FxWaveInGameController.Instance?.TellVictory(), Clock.Real);
        Delay(2.5f, ItemController.CallCoinsHome);
        Run(ShowResult());
    }

    private void Lose()
    {
        numUseRevival++;
        if (numUseRevival <= RevivesInLevel) Run(OfferRevival());
        else Delay(1, GiveUp, Clock.Real);
    }

    private IEnumerator FlyOff()
    {
        if (PlayerController.Instance is { } ship) yield return ship.PlayerWin();
    }

    private IEnumerator ShowResult()
    {
        var began = Time.Now;
        while (Time.Now - began < SecondsToWinPopup && !(Time.Now - began > SecondsToSkip && Input.Touches.Count > 0)) yield return null;
        // Coins that came home since the victory.
        BankAll();
        if (Result!.IsWon) InGameUIManager.Instance?.PopupGameWin?.Fill(Result).ShowPopup();
        else InGameUIManager.Instance?.PopupGameLose?.Fill(Result).ShowPopup();
    }

    private IEnumerator OfferRevival()
    {
        yield return Wait.RealSeconds(1);
        var price = numUseRevival == 1 ? LevelClearRewardNormalSheetSource.Get(GameContext.CURRENTLEVEL).RevivalGem : DearRevival;
        Hold(true);
        InGameUIManager.Instance?.PopupRevival?.SetGemRevival(price).ShowPopup();
    }

    /// <summary>What the side's bonus and a running doubler add to so much gold.</summary>
    private static int BonusOf(int gold)
    {
        var share = (AllPlayerManager.Instance?.playerCampaign.CoinPercentBonus ?? 0) + CacheGameStatic.ratioGoldInGame - 1;
        return share > 0 ? (int)MathF.Ceiling(share * gold) : 0;
    }

    private void Finish(bool isWon)
    {
        if (Result != null) return;
        var (killed, type) = (NumEnemyKilledToPassLevel, GameContext.levelCampaignType);
        var mission = new CheckMissionCampaign(killed, totalEnemy, completeWithoutDying, rescued: 0, GameContext.CURRENTLEVEL);
        bool[] stars = isWon ? [true, mission.IsStar2(type), mission.IsStar3(type)] : [false, false, false];
        var (level, difficulty, mode) = (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode);
        Result = new LevelResult(isWon, level, difficulty, stars, killed, totalEnemy, timePlayLevel, levelManagerNew?.Score ?? 0)
        {
            CoinBonus = BonusOf(BattleLoot.Current[ItemTypeEnum.Gold]),
            Gifts = isWon && !FirstClear.IsReceived(level, difficulty, mode) ? [.. FirstClear.GiftsOf(level, difficulty, mode).Select(gift => new RewardInfo(gift.Type, gift.Amount))] : [],
        };
        BankAll();
    }
}
