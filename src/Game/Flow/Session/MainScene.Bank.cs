namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private const int KillsForExperience = 10;

    private LevelBank _bank = null!;
    private bool _isSettled;

    /// <summary>The first way out wins.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>What this level has brought for the store, in cents.</summary>
    public int HouseCreditEarned { get; private set; }

    public Why_SourceSink why_SourceSink => Rules.Reason;

    /// <summary>Saves what was earned and not saved yet: at the end, on leaving, on closing the window. As often as you like.</summary>
    public void BankAll()
    {
        if (Result != null) GatherLoot();
        if (!_bank.IsBehind) return;
        Prefs.Together(BankLoot);
        PvpUtil.SendUpdatePlayer("EndGameInLevel", "");
    }

    public void CacheCoinInGame(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        _bank.TakeGold(Result, why, where, detail);
        _bank.TakeMedals(why, detail);
    }

    public void CacheDataEngine(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        LevelCounters.Achieve(GameContext.TypeItemAchievements.CollectItem, collectItemNum);
        collectItemNum = 0;
        _bank.TakeFinds(why, where, detail);
    }

    public void ClearDataCache() => _bank.ForgetFinds();

    /// <summary>Pays the weekly event's medals for a finished run, played or skipped, and answers how many.</summary>
    public static int UpdateWeeklyEventCompleteMode(ModeRules rules, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        if (rules.MedalFinishKey is not { } key || IWeeklyMedals.Running is not { } week) return 0;
        var medals = week.GetAmountMedal(key);
        week.Add(medals, why, where, detail);
        week.UpdateTime(key, 1);
        return medals;
    }

    /// <summary>Every pilot who flew along learns from the kills.</summary>
    public void UpdateDataWhenFinishGame()
    {
        foreach (var squad in Squads)
            QuibCacheGame.UpdateExpAndHourPilotFinishGame(squad.data.PilotIndex, squad.AcObject.tier, NumEnemyKilledToPassLevel / KillsForExperience,
                $"{_notice.Mode}");
    }

    /// <summary>Ends the level where it stands, if it has not ended, and lets its rules take the way out.</summary>
    public void Leave(Action<ModeRules> way)
    {
        if (IsLeaving) return;
        Close();
        way(Rules);
    }

    /// <summary>Back home, where the popups of this way open again. None leaves the way, or the map's place, as it is.</summary>
    public void LeaveForHome(ReloadPopupEnum? way, GameContext.TypeLoadPopupSelectCampaign? map = GameContext.TypeLoadPopupSelectCampaign.InGame)
    {
        if (IsLeaving) return;
        GameContext.typeLoadPopupSelectCampaign = map ?? GameContext.typeLoadPopupSelectCampaign;
        PopupStackReload.HeadStackReload = way ?? PopupStackReload.HeadStackReload;
        PopupStackReload.OwnPopup = Rules.PopupHome;
        LoadNewSceneFromMain(GameContext.GetHomeSceneName());
    }

    /// <summary>To a mode's own result scene.</summary>
    public void LeaveFor(string scene, ReloadPopupEnum way)
    {
        if (IsLeaving) return;
        (GameContext.typeLoadPopupSelectCampaign, PopupStackReload.HeadStackReload) = (GameContext.TypeLoadPopupSelectCampaign.InGame, way);
        LoadNewSceneFromMain(scene);
    }

    /// <summary>Leaves the level. Nothing that was collected is lost.</summary>
    public void LoadNewSceneFromMain(string scene)
    {
        IsLeaving = true;
        ChangeDifficultCampaign.StaysAtPage = !Rules.IsCampaign;
        Close();
        ClearDataCache();
        GameContext.isInGameCampaign = false;
        LoadingSceneManager.Instance.LoadSceneHomeUI(scene);
    }

    /// <summary>Decides the level and saves it: all of it on the disk, or nothing. Only then the server hears of it.</summary>
    private void Finish(LevelEnd end, bool isAtRevival = false)
    {
        if (Result != null) return;
        gameFinished = true;
        var result = Rules.Decide(new LevelResult(end, GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN, numEnemyKilled, totalEnemy, timePlayLevel)
        {
            Excused = EnemyTally.Current.Excused, Missed = EnemiesMissed, Furthest = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL),
            IsLeftAtRevival = isAtRevival,
        });
        Result = result;
        GatherLoot();
        var credit = HouseCredit.Balance;
        Prefs.Together(() =>
        {
            if (end != LevelEnd.Left) HouseCredit.EarnDay();
            if (result.IsWon) HouseAds.EarnClip();
            BankLoot();
            if (Rules.IsFinished(result)) UpdateWeeklyEventCompleteMode(Rules, why_SourceSink, Where_SourceSink.EndGame, Rules.Detail);
            if (Rules.CountsKills(result.End)) LevelCounters.CacheAchieved(result, BattleContext.IsCampaign ? Rules.Detail : $"{_notice.Mode}");
            Rules.TakeResult(result);
            UpdateDataWhenFinishGame();
            Rules.TellScore();
        });
        HouseCreditEarned = HouseCredit.Balance - credit;
        // The campaign's result has a place for it. Others would be covered: there it is told at home.
        if (HouseCreditEarned > 0 && HouseStore.TakesCredit && !BattleContext.IsCampaign)
            Notifier.TellAtHome($"{ScriptLocalization.house_credit} +{HouseCredit.Text(HouseCreditEarned)}", clickSuccess: true);
        GameContext.isInGameCampaign = false;
        Rules.Report(result);
        PvpUtil.SendUpdatePlayer(isAtRevival ? "EndGameRevival" : "EndGame", "");
    }

    /// <summary>What is counted elsewhere while the level runs becomes loot, also when it was picked up after the end.</summary>
    private void GatherLoot()
    {
        BattleLoot.Current.Things.AddRange(PuItemCollectionPiece.GetRewardPieceInGame());
        Rules.Settle();
    }

    private void BankLoot()
    {
        CacheCoinInGame(why_SourceSink, Where_SourceSink.EndGame, Rules.Detail);
        CacheDataEngine(why_SourceSink, Where_SourceSink.EndGame, Rules.Detail);
    }

    /// <summary>Banks what came home since the end; then the listeners hear of the level.</summary>
    private void Settle()
    {
        BankAll();
        if (_isSettled || Result == null) return;
        _isSettled = true;
        (_notice with { Result = Result }).Tell((listener, notice) => listener.OnLevelEnd(notice));
    }

    /// <summary>Whoever leaves a fallen squad has lost; anybody else has only left.</summary>
    private void Close()
    {
        if (!HasBegun) return;
        Finish(gameFinished ? LevelEnd.Lost : LevelEnd.Left, isAtRevival: gameFinished);
        Settle();
    }
}
