/*
 * Puts a side mode's screen up with made-up progress, so that it can be looked at without being
 * played for. Show turns the name it is given into a key, raises the save to a fixed level, and
 * runs the action that the key has in one of two tables: AtHome for what needs the home scene,
 * Elsewhere for what opens a scene or room of its own. The tower's popups go through InTower,
 * which sets up a climb before it fills and shows them. The actions write to the game's own
 * caches, so the save has to be prepared before they run.
 */
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>The side modes' screens with something on them: "gallery Mode-Endless". The names after the dash are the keys below.</summary>
public sealed class ModeExhibits : IExhibitFamily
{
    private const string Prefix = "Mode-";
    private const int Level = 45;

    /// <summary>
    /// From a popup's class name to a key of AtHome, so that the popup is found by its own name
    /// too: PopupClimbShopBuff leads to "BuffShop".
    /// </summary>
    private static readonly Dictionary<string, string> Popups = new()
    {
        [nameof(PopupClimbTower)] = "Tower", [nameof(PopupMapClimbTower)] = "TowerMap", [nameof(PopupLevelPrepareClimbTower)] = "Room",
        [nameof(PopupClimbFountain)] = "Fountain", [nameof(PopupClimbRoomReward)] = "RoomReward", [nameof(PopupNoticeClimbTower)] = "TowerEnd",
        [nameof(PopupClimbShopTicket)] = "Tickets", [nameof(PopupClimbShopBuff)] = "BuffShop", [nameof(PopupInfoQuestEndless)] = "Wanted",
        [nameof(PopupLevelInfo)] = "Endless", [nameof(PopupReplaceQuestEndless)] = "OtherQuest", [nameof(PopupBuffInfoClimbTower)] = "Effects",
    };

    /// <summary>
    /// These run inside HomeExhibits.Enter, since they look up popups or panels that belong to the
    /// home scene.
    /// </summary>
    private static readonly Dictionary<string, Action> AtHome = new()
    {
        ["Trials"] = () => HomeWays.Show(nameof(PopupMainTrial)),
        ["Trial"] = () => ShowPage(PopupLevelInfoType.Extra),
        ["Assault"] = () => ShowPage(PopupLevelInfoType.BossAssault),
        ["Endless"] = () => ShowPage(PopupLevelInfoType.EndLess),
        ["TrialStart"] = () => ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.Extra),
        ["DroneTrialStart"] = () =>
        {
            // The kind of trial is chosen before the preparation popup is shown; otherwise it
            // would open for whatever flight was chosen last.
            Flight.Choose(Flight.In(GameContext.ModeGamePlay.Extra) with { TrialKind = Type_Mode_Extra.Drone });
            ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.Extra);
        },
        ["AssaultStart"] = () => ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.BossAssault),
        ["EndlessStart"] = () => ModeScreens.Preparation!.ShowPopup(PopupLevelPrepareInfoType.EndLess),
        ["Wanted"] = () => ModeScreens.Popup<PopupInfoQuestEndless>()!.ShowInfo(nameof(TypeQuestEndless.kill_king_crab)).ShowPopup(),
        ["OtherQuest"] = () => ModeScreens.Popup<PopupReplaceQuestEndless>()!.SetData(0).ShowPopup(),
        ["Tower"] = () => InTower<PopupClimbTower>(),
        ["TowerMap"] = () => InTower<PopupMapClimbTower>(),
        ["Room"] = () => InTower<PopupLevelPrepareClimbTower>(popup => popup.InitNode(new NodeInfo { type = (int)ClimbTowerRoomType.Treasure })),
        ["Fountain"] = () => InTower<PopupClimbFountain>(),
        ["RoomReward"] = () => InTower<PopupClimbRoomReward>(),
        ["TowerEnd"] = () => InTower<PopupNoticeClimbTower>(popup =>
            popup.SetContent2(ClimbTowerRules.LastWord(WrapperClimbTower.Running!), ScriptLocalization.label_okay, null)),
        ["Tickets"] = () => InTower<PopupClimbShopTicket>(),
        ["BuffShop"] = () => InTower<PopupClimbShopBuff>(shop => shop.numOption = 3),
        ["Effects"] = ShowEffects,
    };

    /// <summary>
    /// These run straight from Show, without entering home first, because they load a scene, open a
    /// room or launch a flight themselves.
    /// </summary>
    private static readonly Dictionary<string, Action> Elsewhere = new()
    {
        ["Rescue"] = () => FlyTrial(Type_Mode_Extra.Aircraft, Mode_Extra.Rescue),
        ["Timer"] = () => FlyTrial(Type_Mode_Extra.Aircraft, Mode_Extra.Timer),
        ["Hole"] = () => FlyTrial(Type_Mode_Extra.Drone, Mode_Extra.Survive),
        ["TrialResult"] = ShowTrialResult,
        ["AssaultResult"] = ShowAssaultResult,
        ["OlderTrials"] = () => Templates.Spawn(nameof(PopupMainExtra), PopupRoom.Open().Object).Need<PopupMainExtra>().ButtonModeAircraft(),
        ["Cells"] = ShowCells,
        ["Blocks"] = () => BattleStage.Open(BuildBlocks, withPilot: true),
        ["Coins"] = ShowCoins,
    };

    /// <summary>A tower without a server, with a climb under way.</summary>
    public static WrapperClimbTower OpenTower()
    {
        var tower = Center.Instance.GetOrCreate<WrapperClimbTower>()!;
        // The factor scales price and prizes alike: the lane with factor 3 costs 300 and gives 3,
        // 6, 9 and so on up to 45 gems. The first lane has no product and so a buyNum of 0, the
        // others have 1.
        ItemShop[] lanes = [Lane("", 1), Lane("inapp_event_5_usd", 3), Lane("inapp_event_10_usd", 8)];
        tower.server = new ClimbTowerServer { itemShopNormal = lanes };
        // The climb stands on floor 2 of 4 at difficulty 1, with the event ending in five days.
        // The server object is assigned before this call, so the tower has both halves of its data
        // when it initializes.
        tower.Initialize(new ClimbTowerClient
        {
            forceUpdate = true, remainTimeEnd = 5 * TimeServer.SecondsPerDay, curLv = 1, maxLv = 2, floor = 2, hp = 1300, token = 450, maxFloor = [4],
            effAvail = WrapperClimbTower.GetAllItem(), effReceive = [21],
        });
        return tower;

        static ItemShop Lane(string product, int factor) => new()
        {
            productID = product, buyNum = product.Length > 0 ? 1 : 0, priceOrigin = 100 * factor,
            rewards = [.. Enumerable.Range(1, 15).Select(group => new RewardInfo(ItemTypeEnum.Gem, group * factor, "1"))],
        };
    }

    public bool Show(string name)
    {
        // "Mode-Endless" is cut to "Endless", and "PopupLevelInfo" is looked up and gives
        // "Endless" as well. A name that is neither becomes the empty key, which is in neither
        // table.
        var key = name.StartsWith(Prefix, StringComparison.Ordinal) ? name[Prefix.Length..] : Popups.GetValueOrDefault(name, "");
        // An unknown name is turned down here, before the save is touched, so that a caller can go
        // on to ask another family.
        if (!AtHome.ContainsKey(key) && !Elsewhere.ContainsKey(key)) return false;
        HomeExhibits.PlayUpTo(Level);
        HomeScene.ChangeDataByDate();
        CacheGame.SetZizurShipLevel((int)AircraftTypeEnum.BataFD, Level);
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.Guardian, 1);
        // The tables have no key in common. If one were added to both, AtHome would win, and the
        // indexer below relies on the check above having found the key.
        if (AtHome.TryGetValue(key, out var open)) HomeExhibits.Enter(_ => open());
        else Elsewhere[key]();
        return true;
    }

    private static void ShowPage(PopupLevelInfoType kind) => ModeScreens.Popup<PopupLevelInfo>()!.ShowPopup(kind, canBack: true);

    /// <summary>
    /// The tower and its map are built anew on each call, so nothing carries over from a screen
    /// shown before. The popup is filled before it is shown, because fill sets what it has to
    /// display, such as numOption for the shop of effects.
    /// </summary>
    private static void InTower<T>(Action<T>? fill = null) where T : PopupBase
    {
        _ = OpenTower();
        _ = QuibCacheGame.InitMap();
        _ = QuibCacheGame.RemoveNode(0, 0);
        var popup = ModeScreens.Popup<T>()!;
        fill?.Invoke(popup);
        popup.ShowPopup();
    }

    /// <summary>
    /// The chosen effects are set before SetDataItem builds the items from them, and only then is
    /// there a first item to click, which brings up its details.
    /// </summary>
    private static void ShowEffects()
    {
        var shelf = Templates.Spawn("TowerEffectShelf", HomeUIManager.Instance!.Object).Need<PanelBuffDebuffClimbTower>();
        shelf.listIndexChosen = [2, 5, 21];
        shelf.SetDataItem();
        shelf.arrayItem[0].OnClick();
    }

    private static void FlyTrial(Type_Mode_Extra kind, Mode_Extra mode)
    {
        // The mode is written for aircraft and drones alike, so it holds whichever kind the flight
        // is given.
        RuvoCacheGame.SetTypeModeExtraAircraft((int)mode);
        RuvoCacheGame.SetTypeModeExtraDrone((int)mode);
        // The pilot is hooked to the waking of a scene before the launch, since the battle scene
        // does not exist yet at this point.
        Scenes.Woken += scene => new SceneObject("pilot").Add<Pilot>();
        ModeScreens.Launch(Trials.LevelOf(mode)!, Flight.In(GameContext.ModeGamePlay.Extra) with { TrialKind = kind }, ReloadPopupEnum.LevelExtraMode);
    }

    private static void ShowTrialResult()
    {
        // The end screen has no flight behind it here, so its figures are put into the cache
        // before the scene is loaded.
        WexoCacheGame.SetNumberSaveAircraft(4);
        WexoCacheGame.numberResourceTrialModeCollect = 800;
        _ = Scenes.Load("ModeExtraEndGame");
    }

    private static void ShowAssaultResult()
    {
        // The run is built first, then moved to wave 8, then marked, so that the progress counts
        // that wave. The boxes paid are handed over in a static property, as the popup only comes
        // into being with the scene.
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(8);
        AssaultRun.MarkProgress();
        PopupCompleteBossAssault.Granted = AssaultRun.PayBoxes(1);
        _ = Scenes.Load("BossAssaultEndGame");
    }

    private static void ShowCells()
    {
        var pieces = Templates.Spawn("AssaultPieces", PopupRoom.Open().Object);
        pieces.GetInChildren<SlotItemAircraftBossAssault>()!.ChangeSpriteStar(4, 0, 1);
        pieces.GetInChildren<ItemAircraftEndless>()!.ChangeSpriteStar(10, 0, 1);
    }

    private static void ShowCoins()
    {
        _ = BattleStage.Open("Endless", Difficulty.Normal, withPilot: true);
        _ = Templates.Spawn("EndlessCoins");
    }

    /// <summary>The waves of the try-out, dealt in blocks.</summary>
    private static SceneObject BuildBlocks()
    {
        // Inactive waves are asked for too, and at least four have to be found, since the blocks
        // below reach up to index 3.
        var waves = Levels.Build("LevelTryPlane")!.GetAll<SequenceWave>(alsoInactive: true);
        // The level stays inactive while its parts are added and is handed over that way, so it
        // does not start half built.
        var level = new SceneObject("Blocks") { Active = false };
        _ = level.Add<LevelDesignEndLess>();
        // Two blocks share four waves, 0 with 3 and 1 with 2. The second zigzag also carries
        // factors of its own, 1.5 for hpX and 2 for numberX.
        _ = level.Add(new EndlessLevel
        {
            listOfWaves = [new() { waves = [waves[0], waves[3]] }, new() { waves = [waves[1], waves[2]] }],
            zigzags = [new() { zigzag = "0;1" }, new() { zigzag = "0,1 1", hpX = 1.5f, numberX = 2 }],
        });
        return level;
    }
}
