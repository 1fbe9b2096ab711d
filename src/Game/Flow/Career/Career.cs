/*
 * Drives the game through its own scenes, shops and saves in place of a person. Begin comes first;
 * after that Fly makes one attempt and returns home, Spend invests what it brought, and Sleep
 * moves the clock on by a day. Progress lives in CacheGame and GameContext rather than in this
 * object, so each step builds on what the last one left there. Waiting is done by StepUntil, which
 * steps the world itself.
 */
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
            var helpers = Members(squad).Skip(1).Where(member => member.Type > 0).Select(member => member.Shelf.LevelOf(member.Type));
            return $"ship {squad.AircraftType} {HangarShelf.Ships.RankOf(squad.AircraftType)} at level {CacheGame.GetZizurShipLevel(squad.AircraftType)}, helpers {string.Join('/', helpers)}, {CacheGame.GetTotalCoin()} gold, {CacheGame.GetTotalGem()} gems";
        }
    }

    /// <summary>Starts the program; a fresh save leads straight into the first level.</summary>
    public void Begin()
    {
        new GameStart().Open();
        StepUntil(() => IsInLevel || IsAtHome, "The game never began");
    }

    /// <summary>One attempt from take-off to the result, then home.</summary>
    public LevelReport Fly(int level, string difficulty = GameContext.DIFFICULT_NOMAL)
    {
        // When Begin has led straight into a level, the take-off is skipped and that level is
        // flown, whatever the arguments say.
        if (IsAtHome) TakeOff(level, difficulty);
        new SceneObject("pilot").Add<Pilot>();
        var report = LevelRun.Follow(PopupSelectLvCampaign.SceneName, LevelManager.Instance!);
        var session = MainScene.Instance!;
        if (report.End != LevelState.Victory) session.GiveUp();
        World.Run(4);
        // Who let too many escape reached the end, but has to come back.
        if (session.Result is not { IsWon: true }) report = report with { End = LevelState.Defeat };
        session.LeaveForHome(ReloadPopupEnum.None);
        StepUntil(() => IsAtHome, "The way home never ended");
        return report;
    }

    /// <summary>Opens what was earned, fills the squad's places, and buys ranks and levels while the money lasts, cheapest first.</summary>
    public void Spend()
    {
        // Chests come first so that their contents can pay for what follows.
        OpenChests();
        var index = CacheGame.GetStartSquad();
        var squad = CacheGame.GetSquadData(index);
        foreach (var shelf in (HangarShelf[])[HangarShelf.Drones, HangarShelf.Wings])
            foreach (var type in shelf.Types)
            {
                // Something already earned is unlocked even with no place for it; anything else is
                // tried only while a place is free. HasPlace is asked anew for each type, since
                // Toggle below may have filled the place.
                if (HangarUpgrade.IsEarned(shelf, type) || HasPlace(squad, shelf)) HangarUpgrade.Unlock(shelf, type);
                if (shelf.IsOwned(type) && !shelf.IsIn(squad, type) && HasPlace(squad, shelf)) shelf.Toggle(squad, type);
            }
        CacheGame.SetSquadData(index, squad);

        foreach (var (shelf, type) in Members(squad))
            while (type > 0 && HangarUpgrade.Evolve(shelf, type) == HangarUpgrade.Answer.Done) { }
        // The choice is made again after each purchase, because both the price and the money have
        // changed. It ends when no member can be paid for or an upgrade is refused.
        while (Cheapest(squad) is { } choice && HangarUpgrade.Upgrade(choice.Shelf, choice.Type) == HangarUpgrade.Answer.Done) { }
    }

    /// <summary>Comes back the next day, when levels bring gold, gems and cards again.</summary>
    public void Sleep()
    {
        // Both values are taken before the clock is replaced. From then on it runs at real pace
        // from the same hour a day later, so 30 seconds on it shows 30 seconds past that hour.
        var (morning, began) = (WallClock.UtcNow.AddDays(1), Time.RealNow);
        WallClock.Set(() => morning.AddSeconds(Time.RealNow - began));
        HomeScene.ChangeDataByDate();
    }

    private static bool IsInLevel => !LoadingSceneManager.isLoadingScene && LevelManager.Instance is { State: LevelState.Started };

    private static bool IsAtHome => !LoadingSceneManager.isLoadingScene && LoadingSceneManager.isHomeActive;

    private static void TakeOff(int level, string difficulty)
    {
        CacheGame.SetDifficultCampaign(difficulty);
        GameContext.DIFFICULT_CAMPAIGN = difficulty;
        GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        // This and the difficulty outlast the flight: OpenChests reads them to choose whose chests
        // to open, so Spend belongs right after its Fly.
        GameContext.CURRENTLEVEL = level;
        CacheGame.SetCurrentLevel(level);
        LoadingSceneManager.Instance.LoadSceneBaseLevel(PopupSelectLvCampaign.SceneName);
        StepUntil(() => IsInLevel, $"Level {level} never began");
    }

    /// <summary>
    /// The right drone's place counts only once progress has passed UNLOCK_RIGHT_WINGMAN_LEVEL; the
    /// left one counts from the start.
    /// </summary>
    private static bool HasPlace(SquadData squad, HangarShelf shelf) =>
        shelf == HangarShelf.Wings ? squad.WingType == 0
        : squad.LeftDroneType == 0 || squad.RightDroneType == 0 && CacheGame.GetMaxLevel3Difficult() > Constant.UNLOCK_RIGHT_WINGMAN_LEVEL;

    /// <summary>
    /// The ship must stay first, as Standing skips it to list the helpers. Empty places are kept
    /// with type 0, which callers have to allow for.
    /// </summary>
    private static (HangarShelf Shelf, int Type)[] Members(SquadData squad) =>
        [(HangarShelf.Ships, squad.AircraftType), (HangarShelf.Drones, squad.LeftDroneType), (HangarShelf.Drones, squad.RightDroneType), (HangarShelf.Wings, squad.WingType)];

    /// <summary>
    /// The cast to a nullable tuple lets FirstOrDefault answer null when nothing can be paid for,
    /// which ends the loop in Spend. At equal prices the earlier member wins, the ship before the
    /// drones.
    /// </summary>
    private static (HangarShelf Shelf, int Type)? Cheapest(SquadData squad) =>
        Members(squad).Where(member => HangarUpgrade.CanPay(member.Shelf, member.Type))
            .OrderBy(member => member.Shelf.PriceOfLevel(member.Shelf.LevelOf(member.Type) + 1).Amount)
            .Select(member => ((HangarShelf, int)?)member).FirstOrDefault();

    private static void OpenChests()
    {
        var world = GameContext.WorldOf(GameContext.CURRENTLEVEL);
        for (var chest = 1; chest < StarChests.Extra; chest++)
            new BaseCollector().Claim(StarChests.Open(world, GameContext.DIFFICULT_CAMPAIGN, chest), typeof(Career), Where_SourceSink.EndGame, Why_SourceSink.Campaign_StarChest, $"World {world}, chest {chest}");
    }

    /// <summary>
    /// Returns without a step if the condition already holds. Otherwise it steps until it does, and
    /// throws with the given text once LongestWay seconds have gone by.
    /// </summary>
    private static void StepUntil(Func<bool> isSo, string otherwise)
    {
        for (var end = Time.RealNow + LongestWay; !isSo();)
        {
            if (Time.RealNow > end) throw new TimeoutException(otherwise);
            World.Step();
        }
    }
}
