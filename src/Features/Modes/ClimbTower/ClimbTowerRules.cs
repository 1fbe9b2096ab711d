/*
 * Sets how a room of the tower is played, lost and left. Arm prepares the enemies, RevivalAfter
 * answers each defeat from the count in the climb's record, and TakeResult writes the outcome to
 * that record. Victory or Defeat then shows the closing popup, for which TakeResult must have
 * stored the text of a lost climb. Back home, TowerWayBack completes the room and chooses between
 * the map and the lobby.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A room of the tower: two dear revivals in a whole climb, and a defeat ends it.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.ClimbTower))]
public sealed class ClimbTowerRules : EventRules
{
    public const int Lives = 3;

    private const int FirstRevival = 20, SecondRevival = 50, RoomsASky = 5;

    private static readonly int[] Skies = [4, 6, 10, 12];

    /// <summary>
    /// Set when a climb is lost and shown by GiveUp; empty until then.
    /// </summary>
    private string _end = "";

    private static WrapperClimbTower? Tower => WrapperClimbTower.Running;

    public override string Title => ScriptLocalization.climb_tower;

    public override string Mascot => "UI5_Home_ClimbTower";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventClimb;

    /// <summary>
    /// Five levels share a sky: levels 1 to 5 give 4, level 6 gives 6, and 16 to 20 give 12. The
    /// table ends there, so a level above 20 would be out of range.
    /// </summary>
    public override int SkyWorld => Skies[((Tower?.GetLevel() ?? 1) - 1) / RoomsASky];

    public override SceneObject? BuildLevel(string sceneName) => GameContext.climbTowerRoomType == ClimbTowerRoomType.MiniBoss && Tower is { } tower
        ? Levels.Build(sceneName, TowerRooms.GrowRoom(tower.GetLevel(), hasElite: true), Difficulty.Normal)
        : base.BuildLevel(sceneName);

    public override EnemyDamageRule Hits => base.Hits with { ReadsEventRows = true };

    public override EnemyDrops Drops => EnemyDrops.Usual;

    public override string[] BossMissions => ["defeat_number_bosses_1", "defeat_number_bosses_2"];

    public override bool WavesHitHarder => false;

    public override bool OffersBoosters => false;

    /// <summary>The tower has rows of its own, and its rooms grow tougher with the climb.</summary>
    public override void Arm(BaseEnemy enemy, DataEnemyNewSheetSource row)
    {
        base.Arm(enemy, row);
        if (DataEnemyNewEventHalloweenSheetSource.GetDictionary().TryGetValue(enemy.iDGetData, out var own))
            enemy.ReadOwn(own.hp, own.damageCrash, own.crashType);
        enemy.Strengthen(health: Tower?.PowerOfRoom ?? 1, crash: 1);
    }

    public override RevivalOffer? RevivalAfter(int defeats)
    {
        // The record's count spans the whole climb, while the argument serves only when no tower
        // runs. With 0 revivals noted, the first defeat offers one for 20 with 2 left, the next
        // one for 50 with 1 left, and the third gets none.
        var losses = Tower == null ? defeats : Tower.client.numRevive + 1;
        if (losses >= Lives) return null;
        // Counted when the offer is made, so a refused one is used up too.
        Tower?.AddNumRevive(1);
        return new RevivalOffer(losses == 1 ? FirstRevival : SecondRevival, Lives - losses);
    }

    public override void Revive() => Side?.RevivalSquadEvent();

    public override void TakeResult(LevelResult result)
    {
        base.TakeResult(result);
        LevelCounters.Tell(result.Killed, "kill_number_enemies_in_towers_1", "kill_number_enemies_in_towers_2", "kill_number_enemies_in_towers_3");
        (Side?.aircraft as Aircraft21Guardian)?.SaveHealth();
        if (result.IsWon) Tower?.WinRoom(Flight.RoomPlayed);
        else if (result.End == LevelEnd.Lost && Tower is { } tower)
        {
            // Read before the next call ends the climb, because the text is built from the record.
            _end = LastWord(tower);
            tower.SetGameLoseOrGiveUp();
        }
    }

    public override IEnumerator Victory()
    {
        yield return Cheer();
        // Reward and fountain rooms open their own popup in place of the win popup; other rooms,
        // or a missing tower, get the win popup.
        PopupBase? room = Tower == null ? null : GameContext.climbTowerRoomType switch
        {
            ClimbTowerRoomType.ItemReward => ModeScreens.Popup<PopupClimbRoomReward>(),
            ClimbTowerRoomType.Fountain => ModeScreens.Popup<PopupClimbFountain>(),
            _ => null,
        };
        if (room != null) InGameUIManager.Instance?.ShowOverLevel(room);
        else Session.ShowWinPopup()?.ChangeUiClimb();
    }

    public override IEnumerator Defeat()
    {
        yield return Wait.RealSeconds(0.5f);
        GiveUp();
    }

    /// <summary>Whether a revival was refused or there was none left, the climb is over, and the player reads what became of it.</summary>
    public override void GiveUp()
    {
        Session.Hold(true);
        InGameUIManager.Instance?.ShowOverLevel(ModeScreens.Popup<PopupNoticeClimbTower>()?.SetContent2(_end, ScriptLocalization.label_okay, GoHome));
    }

    /// <summary>
    /// Dismissing the revival offer ends the same way as a refusal, with the closing notice.
    /// </summary>
    public override void Dismiss() => GiveUp();

    /// <summary>While the climb's record still knows what is lost with it.</summary>
    public static string LastWord(WrapperClimbTower tower) => $"{ScriptLocalization.msg_end_game_climb}\n{tower.EndOfClimb}";
}

/// <summary>After a room: to the map while the climb goes on, else to the lobby.</summary>
public sealed class TowerWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.LevelEventClimb) return false;
        // True means that the way home is dealt with, so nothing more is opened when the tower has
        // gone.
        if (WrapperClimbTower.Running is not { Available: true } tower) return true;
        // Must come before IsClimbing is read, so that the choice of screen reflects the climb
        // after this room.
        _ = tower.CompleteRoom();
        HomeWays.Show(tower.IsClimbing ? nameof(PopupMapClimbTower) : nameof(PopupClimbTower));
        return true;
    }
}
