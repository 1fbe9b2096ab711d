using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

/// <summary>A player who begins anew and plays as the game suggests: flies, collects, spends, flies on.</summary>
public sealed partial class Career(PlayerHand? hand = null)
{
    private const float LongestWay = 30, SecondsBetweenSkills = 30;
    private const int MostPresses = 60;

    private readonly PlayerHand _hand = hand ?? new();

    /// <summary>Of the last flight.</summary>
    private int _world = 1;

    /// <summary>He presses the ship's skill now and then.</summary>
    public bool UsesSkill { get; init; }

    /// <summary>How often he pays gems in a flight to come back.</summary>
    public int Revivals { get; set; }

    /// <summary>How long he looks at a result before he presses anything.</summary>
    public double SecondsAtResult { get; set; }

    /// <summary>A level's result leads him to tickets for the wheel.</summary>
    public bool BuysTickets { get; set; }

    /// <summary>He flies with a person's eyes.</summary>
    public bool IsHuman { get; init; }

    /// <summary>He flies right into what he shoots at.</summary>
    public bool IsClumsy { get; init; }

    /// <summary>He raises his ship and nothing else: his helpers stay as they came, and engines, pilots and the lab are not for him.</summary>
    public bool NeglectsHangar { get; init; }

    /// <summary>Every screen that he has had before him between his flights.</summary>
    public SortedSet<string> Met { get; } = [];

    /// <summary>What the player has by now.</summary>
    public string Standing
    {
        get
        {
            var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
            var helpers = Members(squad).Skip(1).Where(member => member.Type > 0).Select(member => member.Shelf.LevelOf(member.Type));
            return $"ship {squad.AircraftType} {HangarShelf.Ships.RankOf(squad.AircraftType)} at level {CacheGame.GetZizurShipLevel(squad.AircraftType)}, "
                + $"helpers {string.Join('/', helpers)}, {CacheGame.GetTotalCoin()} gold, {CacheGame.GetTotalGem()} gems";
        }
    }

    /// <summary>Starts the program; a fresh save leads straight into the first level.</summary>
    public void Begin(Action? start = null)
    {
        (start ?? new GameStart().Open)();
        if (!_hand.WaitUntil(() => IsInLevel || IsAtHome, LongestWay)) throw new TimeoutException("The game never began");
    }

    /// <summary>One attempt at the next level of a difficulty, by the real buttons: preparation, take-off, result, home.</summary>
    public LevelReport Fly(int level, string difficulty = GameContext.DIFFICULT_NOMAL)
    {
        if (IsAtHome) TakeOff(level, difficulty);
        var report = LetPilotFly(PopupSelectLvCampaign.SceneName);
        _hand.Wait(SecondsAtResult);
        if (BuysTickets) BuyTickets();
        var session = MainScene.Instance!;
        _world = GameContext.WorldOf(level);
        WatchAtResult();
        PressUntil(() => IsAtHome, "The way home never ended", nameof(PopupGameComplete.ButtonNextLevel));
        // Who let too many escape reached the end, but has to come back; who was paid back to life may have won in that moment.
        return report with { End = session.Result is { IsWon: true } ? LevelState.Victory : LevelState.Defeat };
    }

    /// <summary>Opens what was earned, fills the squad's places, and buys ranks and levels while the money lasts, cheapest first.</summary>
    public void Spend()
    {
        PressUntil(() => !TutorialManager.HoldsInput, "A lesson never ended");
        WatchAtHome();
        OpenChests();
        var index = CacheGame.GetStartSquad();
        var squad = CacheGame.GetSquadData(index);
        foreach (var shelf in (HangarShelf[])[HangarShelf.Drones, HangarShelf.Wings])
            foreach (var type in shelf.Types)
            {
                if (HangarUpgrade.IsEarned(shelf, type) || shelf.HasRoom(squad)) HangarUpgrade.Unlock(shelf, type);
                if (shelf.IsOwned(type) && !shelf.IsIn(squad, type) && shelf.HasRoom(squad))
                    shelf.Seat(squad, type, squad.LeftDroneType == 0 ? DroneType.Left : DroneType.Right);
            }
        CacheGame.SetSquadData(index, squad);

        if (!NeglectsHangar) TendEngines();
        if (!NeglectsHangar) TendPilots();
        foreach (var (shelf, type) in Raised(squad))
            while (type > 0 && MayEvolve(shelf, type, squad) && HangarUpgrade.Evolve(shelf, type) == HangarUpgrade.Answer.Done) { }
        while (NextOfLab is { } next && MayEvolveNext(next) && HangarUpgrade.Evolve(HangarShelf.Ships, next) == HangarUpgrade.Answer.Done) { }
        while (Cheapest(squad) is { } choice && HangarUpgrade.Upgrade(choice.Shelf, choice.Type) == HangarUpgrade.Answer.Done) { }
    }

    public static bool IsInLevel => !LoadingSceneManager.isLoadingScene && LevelManager.Instance is { State: LevelState.Started };

    public static bool IsAtHome => !LoadingSceneManager.isLoadingScene && LoadingSceneManager.isHomeActive;

    public static bool RestsAtHome => PopupStageManager.isTop(typeof(PopupHome)) && !TutorialManager.HoldsInput;

    private LevelReport LetPilotFly(string level)
    {
        var pilot = new SceneObject("pilot");
        var hands = pilot.Add<Pilot>();
        (hands.IsHuman, hands.IsClumsy) = (IsHuman, IsClumsy);
        if (UsesSkill) hands.Repeat(SecondsBetweenSkills, () => Scenes.Find<PanelSkillController>()?.BtnUseSkill());
        var report = LevelRun.Follow(level, LevelManager.Instance!);
        for (var revivals = 0; revivals < Revivals && report.End == LevelState.Defeat && MainScene.Instance is { Result: null }; revivals++)
        {
            hands.Enabled = false;
            PressUntil(() => IsInLevel || MainScene.Instance?.Result != null, "The fight never went on", nameof(PopupRevival.Btn_UseGem));
            hands.Enabled = true;
            if (MainScene.Instance?.Result != null) break;
            var before = report.Seconds;
            report = LevelRun.Follow(level, LevelManager.Instance!);
            report = report with { Seconds = report.Seconds + before };
        }
        pilot.DestroyNow();
        return report;
    }

    private void TakeOff(int level, string difficulty)
    {
        PressUntil(() => RestsAtHome, "Home never came free");
        var tab = difficulty == GameContext.DIFFICULT_HARD ? nameof(ChangeDifficultCampaign.ButtonHard)
            : difficulty == GameContext.DIFFICULT_HELL ? nameof(ChangeDifficultCampaign.ButtonHell) : nameof(ChangeDifficultCampaign.ButtonNomal);
        PressUntil(() => GameContext.DIFFICULT_CAMPAIGN == difficulty, $"{difficulty} could not be chosen", tab, nameof(PopupHome.OnClickBtnCampaign));
        PressUntil(() => LoadingSceneManager.isLoadingScene, $"Level {level} could not be started", controls => WayInto(controls, level, difficulty, tab));
        if (!_hand.WaitUntil(() => IsInLevel, LongestWay)) throw new TimeoutException($"Level {level} never began");
        if (GameContext.CURRENTLEVEL != level) throw new InvalidOperationException($"Play led to level {GameContext.CURRENTLEVEL}, not to {level}");
    }

    /// <summary>Home's own way leads to the next new level only: any other is chosen on the map, which opens on that level's difficulty.</summary>
    private static ScreenControl? WayInto(List<ScreenControl> controls, int level, string difficulty, string tab) =>
        controls.Find(control => GameContext.CURRENTLEVEL == level && control.Calls(nameof(PopupSelectLvCampaign.Button_Play)))
        ?? controls.Find(control => GameContext.DIFFICULT_CAMPAIGN != difficulty && control.Calls(tab))
        ?? controls.Find(control => control.Calls(nameof(LevelItemObj.OnClickLevelItem)) && control.Widget.Get<LevelItemObj>()?.numLevel == level)
        ?? controls.Find(
            control => control.Calls(CacheGame.GetDifficultOfNextLevel() == GameContext.DIFFICULT_CAMPAIGN
                ? nameof(PopupHome.OnClickBtnPlay) : nameof(PopupHome.OnClickBtnCampaign)));

    private (HangarShelf Shelf, int Type)[] Raised(SquadData squad) => NeglectsHangar ? [Members(squad)[0]] : Members(squad);

    private int? NextOfLab => NeglectsHangar ? null : NextShip;

    private static (HangarShelf Shelf, int Type)[] Members(SquadData squad) =>
        [(HangarShelf.Ships, squad.AircraftType), (HangarShelf.Drones, squad.LeftDroneType), (HangarShelf.Drones, squad.RightDroneType),
            (HangarShelf.Wings, squad.WingType)];

    /// <summary>The gems are for the ship and the lab first: helpers stay two ranks behind it, unless there are gems to spare.</summary>
    private static bool MayEvolve(HangarShelf shelf, int type, SquadData squad) =>
        !HangarUpgrade.HasHighestRank(shelf, type) && (shelf == HangarShelf.Ships
            || HangarShelf.Ships.RankOf(squad.AircraftType) is var rank
                && (rank < Rank.S || shelf.RankOf(type) < rank - 1 || SpareGems >= shelf.PriceOfNextRank(type).Gems));

    /// <summary>
    /// Helpers cost less, but rise no higher than the ship: only she takes the hits. The lab's next ship gets what she has no use for.
    /// </summary>
    private (HangarShelf Shelf, int Type)? Cheapest(SquadData squad) =>
        Raised(squad)
            .Concat(NextOfLab is { } next && HasHighestLevel(squad.AircraftType) && (Merged == null || HangarShelf.Ships.LevelOf(next) < TierLab.LEVEL_MERGE)
                ? [(HangarShelf.Ships, next)] : [])
            .Where(member => HangarUpgrade.CanPay(member.Shelf, member.Type)
                && (member.Shelf != HangarShelf.Drones || member.Shelf.LevelOf(member.Type) < HangarShelf.Ships.LevelOf(squad.AircraftType)))
            .OrderBy(member => member.Shelf.PriceOfNextLevel(member.Type).Amount)
            .Select(member => ((HangarShelf, int)?)member).FirstOrDefault();

    private static bool HasHighestLevel(int ship) => HangarShelf.Ships.LevelOf(ship) >= HangarShelf.Ships.HighestLevelOf(ship);

    private void OpenChests()
    {
        if (!HasChest()) return;
        PressUntil(() => RestsAtHome, "Home never came free");
        PressUntil(() => PopupStageManager.isTop(typeof(PopupSelectLevelHome)), "The map never opened", nameof(PopupHome.OnClickBtnCampaign));
        PressUntil(() => ChangeDifficultCampaign.World == _world, $"The map never showed world {_world}", nameof(ChangeDifficultCampaign.ButtonPrev));
        PressUntil(() => !HasChest(), "A chest did not open", nameof(ItemRewardStarChest.ClaimNormal), nameof(StarChestManager.OnClickBtnChest));
        PressUntil(() => RestsAtHome, "The rewards never closed");
    }

    private bool HasChest() => Enumerable.Range(1, StarChests.Extra - 1).Any(chest => StarChests.IsReady(_world, GameContext.DIFFICULT_CAMPAIGN, chest));

    /// <summary>Taps the first button that calls one of these methods. What stands in the way is closed, or tapped when it does not close.</summary>
    public void PressUntil(Func<bool> isThere, string otherwise, params string[] methods) =>
        PressUntil(isThere, otherwise,
            controls => methods.Select(method => controls.Find(control => control.Calls(method))).FirstOrDefault(control => control != null));

    public void PressUntil(Func<bool> isThere, string otherwise, Func<List<ScreenControl>, ScreenControl?> choose)
    {
        var (stuckAt, backs) = ("", 0);
        for (var presses = 0; presses < MostPresses; presses++)
        {
            if (isThere() || _hand.WaitForStage() && isThere()) return;
            var glance = new Glance();
            Met.Add(glance.Screen);
            (stuckAt, backs) = (glance.Screen, glance.Screen == stuckAt ? backs : 0);
            if (Glance.Top is PopupSelectEngine { btnClose.Active: false } prize) Tour.TakeFirst(prize);
            if (Glance.Top is PopupSelectWishList) Tour.NameAllWishes();
            if (choose(glance.Controls) is { } wanted) _hand.Use(wanted);
            // What tells of one gift of many has nothing to press: a tap anywhere ends it, and so does the back key.
            else if (glance.Controls.Count == 0 && Glance.Top is PopupRewardItem) _hand.PressBack();
            else if (Glance.IsInFight || glance.Controls.Count == 0 || Glance.Top is PopupRevival { btnReplay.Active: false }) _hand.Wait(1);
            else if (TutorialManager.HoldsInput) _hand.Use(glance.Controls[^1]);
            else if (backs++ < 3) _hand.PressBack();
            else _hand.Use(glance.Controls[^(1 + backs % glance.Controls.Count)]);
        }
        throw new TimeoutException($"{otherwise}: the player is at {stuckAt}");
    }
}
