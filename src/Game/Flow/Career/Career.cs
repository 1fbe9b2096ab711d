using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

/// <summary>A player who begins anew and plays as the game suggests: flies, collects, spends, flies on.</summary>
public sealed class Career
{
    private const float LongestWay = 30;

    /// <summary>What the player has by now.</summary>
    public string Standing
    {
        get
        {
            var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
            return $"ship {squad.AircraftType} at level {CacheGame.GetZizurShipLevel(squad.AircraftType)}, {CacheGame.GetTotalCoin()} gold, {CacheGame.GetTotalGem()} gems";
        }
    }

    /// <summary>Starts the program; a fresh save leads straight into the first level.</summary>
    public void Begin()
    {
        new GameStart().Open();
        StepUntil(() => IsInLevel || IsAtHome, "The game never began");
    }

    /// <summary>One attempt from take-off to the result, then home.</summary>
    public LevelReport Fly(int level)
    {
        if (IsAtHome) TakeOff(level);
        new SceneObject("pilot").Add<Pilot>();
        var report = LevelRun.Follow(PopupSelectLvCampaign.SceneName, LevelManager.Instance!);
        var session = MainScene.Instance!;
        if (report.End != LevelState.Victory) session.GiveUp();
        World.Run(4);
        session.LeaveForHome(ReloadPopupEnum.None);
        StepUntil(() => IsAtHome, "The way home never ended");
        return report;
    }

    /// <summary>Opens what was earned, fills the squad's places, and buys levels while the money lasts, cheapest first.</summary>
    public void Spend()
    {
        var index = CacheGame.GetStartSquad();
        var squad = CacheGame.GetSquadData(index);
        foreach (var shelf in (HangarShelf[])[HangarShelf.Drones, HangarShelf.Wings])
            foreach (var type in shelf.Types)
            {
                if (shelf.UnlockOf(type).Level > 0) HangarUpgrade.Unlock(shelf, type);
                if (shelf.IsOwned(type) && !shelf.IsIn(squad, type) && HasPlace(squad, shelf)) shelf.Toggle(squad, type);
            }
        CacheGame.SetSquadData(index, squad);

        while (Cheapest(squad) is { } choice && HangarUpgrade.Upgrade(choice.Shelf, choice.Type) == HangarUpgrade.Answer.Done) { }
    }

    private static bool IsInLevel => !LoadingSceneManager.isLoadingScene && LevelManager.Instance is { State: LevelState.Started };

    private static bool IsAtHome => !LoadingSceneManager.isLoadingScene && LoadingSceneManager.isHomeActive;

    private static void TakeOff(int level)
    {
        GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        GameContext.CURRENTLEVEL = level;
        CacheGame.SetCurrentLevel(level);
        LoadingSceneManager.Instance.LoadSceneBaseLevel(PopupSelectLvCampaign.SceneName);
        StepUntil(() => IsInLevel, $"Level {level} never began");
    }

    private static bool HasPlace(SquadData squad, HangarShelf shelf) =>
        shelf == HangarShelf.Wings ? squad.WingType == 0
        : squad.LeftDroneType == 0 || squad.RightDroneType == 0 && CacheGame.GetMaxLevel3Difficult() > Constant.UNLOCK_RIGHT_WINGMAN_LEVEL;

    private static (HangarShelf Shelf, int Type)? Cheapest(SquadData squad)
    {
        (HangarShelf, int)[] squadron = [(HangarShelf.Ships, squad.AircraftType), (HangarShelf.Drones, squad.LeftDroneType), (HangarShelf.Drones, squad.RightDroneType), (HangarShelf.Wings, squad.WingType)];
        return squadron.Where(item => HangarUpgrade.CanPay(item.Item1, item.Item2))
            .OrderBy(item => item.Item1.PriceOfLevel(item.Item1.LevelOf(item.Item2) + 1).Amount)
            .Select(item => ((HangarShelf, int)?)item).FirstOrDefault();
    }

    private static void StepUntil(Func<bool> isSo, string otherwise)
    {
        for (var end = Time.RealNow + LongestWay; !isSo();)
        {
            if (Time.RealNow > end) throw new TimeoutException(otherwise);
            World.Step();
        }
    }
}
