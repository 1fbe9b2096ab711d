/*
 * Loads a play scene and drives it to the screen asked for. Show splits the name into screen and
 * mode, chooses the flight and passes Play to OpenLevel. OpenLevel prepares the caches, loads the
 * scene and starts Fight, which waits for the ship, adds the takings and then calls the action.
 * Other exhibits call OpenLevel with actions of their own; they must choose their flight before
 * it, as it keeps the current one and replaces only the level.
 */
namespace Quorvel.Game.Flow;

/// <summary>
/// The screens of a level, in a level: "gallery Win1" to "Win3", "WinWithoutTickets", "Lose", "Revival", "Pause", "TopPanel". A mode may follow a dash:
/// "Lose-EndLess", "Win3-ClimbTower", and so may a road: "Win3-Hard".
/// </summary>
public sealed class ResultExhibits : IExhibitFamily
{
    private const int Level = 12, Enemies = 100;

    public bool Show(string name)
    {
        // Only a name with exactly one dash is split: "Lose-EndLess" gives Lose and EndLess. Any
        // other stays whole, with Campaign as its mode.
        var (screen, mode) = name.Split('-') is [var first, var second] ? (first, second) : (name, "Campaign");
        screen = screen switch { nameof(PopupGameComplete) => "Win3", nameof(PopupGameLose) => "Lose", nameof(PopupRevival) => "Revival",
            nameof(PopupPause) => "Pause", _ => screen };
        // This screen has no case of its own in Play: it ends as a victory like the Win screens,
        // only with the spin tickets gone.
        if (screen == "WinWithoutTickets") OrrinCacheGame.SetSpinTickets(0);
        else if (screen is not ("Win1" or "Win2" or "Win3" or "Lose" or "Revival" or "Pause" or "TopPanel")) return false;
        // A difficulty is no mode but a road of the campaign, so it is tested first; then come
        // events, then game modes.
        if (mode is GameContext.DIFFICULT_HARD or GameContext.DIFFICULT_HELL) Flight.Choose(Flight.In(GameContext.ModeGamePlay.Campaign) with { Road = mode });
        else if (TypeEvent.TryParse(mode, out TypeEvent typeEvent)) Flight.Choose(Flight.In(typeEvent));
        else if (Enum.TryParse<GameContext.ModeGamePlay>(mode, out var way)) Flight.Choose(Flight.In(way));
        else return false;
        if (mode == nameof(TypeEvent.ClimbTower)) Modes.ModeExhibits.OpenTower();
        OpenLevel(session => Play(session, screen));
        return true;
    }

    /// <summary>A play scene whose level sends no enemies, with some takings; the action comes when the ship is there.</summary>
    public static void OpenLevel(Action<MainScene> then)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Level);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = (int)WingmanTypeEnum.GatlingGun });
        // Another exhibit may have filled them, and the level would go on with their ships.
        for (var slot = 1; slot < SquadRoster.Squads; slot++) CacheGame.SetSquadData(slot, new SquadData());
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.VuvOdar, 1);
        OrrinCacheGame.SetAircraftUsedTimePerDay(AircraftTypeEnum.VuvOdar, 0);
        Flight.Choose(Flight.Current with { Level = Level });
        // Begin is attached before the load, so that it doesn't miss the scene's waking. It
        // detaches itself at once, or each later scene would start another level.
        Scenes.Woken += Begin;
        _ = Scenes.Load("BaseLevel");

        void Begin(Scene scene)
        {
            Scenes.Woken -= Begin;
            _ = new SceneObject("level").Add(new LevelManager { startLevelDelay = -1 });
            var session = MainScene.Instance!;
            _ = session.Run(Fight(session, then));
        }
    }

    /// <summary>
    /// Waits frame by frame while there is no ship or the ship is still held from moving. The
    /// takings go in before the action runs, so a result screen that it opens finds them.
    /// </summary>
    private static System.Collections.IEnumerator Fight(MainScene session, Action<MainScene> then)
    {
        while (AllPlayerManager.Ship is not { aircraftIsStopMove: false }) yield return null;
        session.totalEnemy = Enemies;
        session.AddScore(48_250);
        foreach (var (item, amount) in new[] { (ItemTypeEnum.Gold, 1_250), (ItemTypeEnum.Gem, 3), (ItemTypeEnum.Energy, 100),
            (ItemTypeEnum.Aircraft1Card, 2) })
            BattleLoot.Current.Add(item, amount);
        BattleLoot.Current.TakeEngine(new BaseEngine("7", 3, EngineRarity.Epic, EngineTypeEnum.MainGunDamage));
        then(session);
    }

    private static void Play(MainScene session, string screen)
    {
        // Out of the 100 enemies that Fight sets as the total, kills read as percentages: 100 for
        // Win3, 85 for Win2, and 71 for Win1 and every other screen.
        session.levelManagerNew!.EnemyKilled["Wasp"] = screen switch { "Win3" => 100, "Win2" => 85, _ => 71 };
        switch (screen)
        {
            case "Lose": session.GiveUp(); break;
            case "Revival": AllPlayerManager.Instance!.playerCampaign.aircraft!.TakeDamage(-1); break;
            case "Pause":
                CachePvp.canPause = true;
                Meta.OfferExhibits.Tell();
                session.PauseButtonClick();
                break;
            case "TopPanel": FillTopPanel(PanelUITop.Instance!); break;
            default: session.EndLevel(GameStateType.Victory); break;
        }
    }

    /// <summary>
    /// Sets the panel's values directly, without any power-up being picked up or blow taken; the
    /// shield bar, for one, stands at 600 of 1000.
    /// </summary>
    private static void FillTopPanel(PanelUITop top)
    {
        top.SetUiPowerupItem(powerupName.atk, 30, 0.25f, false, 0, false, false);
        top.SetUiPowerupItem(powerupName.bulletLine, 150, 0, false, 4, true, false);
        top.SetUiPowerupItem(powerupName.itemBulletLaserBeam, 4.5f, 0, false, 1, false, true);
        top.ShowEffectHealbarPlayer(5);
        var life = top.topInfoCampaign;
        life.CacheShieldWing = 200;
        life.SetShieldBarAircraft(600, 1000);
        life.SetImmune(true);
        life.SetStackDamage(4, 10);
        Messages.Send(MessageID.ON_SQUAD_COUNTDOWN_AUTO_SKILL, new AutoSkillCharge { Seconds = 6, FullAt = 10, Duration = 3 });
    }
}
