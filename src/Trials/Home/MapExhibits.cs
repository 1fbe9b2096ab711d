/*
 * Shows the campaign map in a chosen state over made-up progress. Show reads a level from the name
 * and PlayUpTo writes it to the caches before any popup opens, so the map draws from finished
 * data. ShowMap then opens the map and, after a short wait, hands over to the method for that
 * state. The star chests and the level list use the same progress without opening the map.
 */
namespace Quorvel.Game.Flow;

/// <summary>
/// The map in its states: "gallery LongMap" with a level after it, "LongMapUnlock", "LevelList", "MapRanks", "MapModes" and "MapStars"; "MapWorld13" is a
/// world on its fifth level. PopupStarChest has the chests of one.
/// </summary>
public sealed class MapExhibits : IExhibitFamily
{
    private const string LongMap = "LongMap", MapWorld = "MapWorld";
    private const int LevelShown = 5;

    public bool Show(string name)
    {
        if (name == nameof(PopupStarChest))
        {
            PlayUpTo(25);
            PopupRoom.Open().GetPopup<PopupStarChest>()!.SetDataStar(32, 7, 3).ShowPopup();
            return true;
        }

        if (!name.StartsWith(LongMap, StringComparison.Ordinal) && !name.StartsWith(MapWorld, StringComparison.Ordinal)
            && name is not ("LevelList" or "MapRanks" or "MapModes" or "MapStars")) return false;
        // All digits of the name are joined: "LongMap40" gives 40, and a name without digits gives
        // 25.
        var level = int.TryParse(string.Concat(name.Where(char.IsDigit)), out var asked) ? asked : 25;
        // For MapWorld the number is a world, clamped to the worlds there are, so 0 becomes 1.
        // World 13 means twelve full worlds of levels plus 5.
        PlayUpTo(name.StartsWith(MapWorld, StringComparison.Ordinal)
            ? GameContext.LevelsInWorld * (Math.Clamp(level, 1, GameContext.TOTAL_WORLD) - 1) + LevelShown : level);
        var room = PopupRoom.Open();
        if (name == "LevelList") _ = Templates.Spawn("FixedLevelList", room.Object);
        else ShowMap(name, room.GetPopup<PopupSelectLevelHome>()!);
        return true;
    }

    private static void ShowMap(string name, PopupSelectLevelHome map)
    {
        map.ShowPopup();
        // The states are applied 0.3 seconds after the map is shown, on the real clock. MapWorld
        // names match no branch and leave the map as it opened.
        _ = Tweens.Later(0.3f, () =>
        {
            if (name == "MapRanks") ShowRanks(map.panelTopPlayer);
            else if (name == "MapModes") ShowModes(map);
            else if (name == "MapStars") ShowStars(map.changeDifficultCampaign);
            else if (name.StartsWith(LongMap, StringComparison.Ordinal)) ShowRoad(map, asksUnlock: name.EndsWith("Unlock", StringComparison.Ordinal));
        }, Clock.Real);
    }

    private static void ShowRoad(PopupSelectLevelHome map, bool asksUnlock)
    {
        map.OnClickLongRoad();
        // Set both ways, so a plain LongMap hides the question that LongMapUnlock shows.
        MSLManager.Instance!.PopupUnlockLevel!.Object.Active = asksUnlock;
    }

    private static void ShowRanks(ButtonRankSelectLevel ranks)
    {
        ranks.OnClickShowGrid();
        string[] names = ["Nova", "Kestrel", "Old Comet", "Mira", "Juno", "Talon", "Bright Moth", "Echo"];
        // Times rise by 9 from 71 for the first name to 134 for the eighth.
        PlayerKillBossInfo?[] kills =
            [.. names.Select((name, i) => new PlayerKillBossInfo { info = new() { name = name, code = $"{i}", avatar = $"UI_Avt_{i}" }, time = 71 + 9 * i })];
        // Enumerable.Reverse is called by name because kills.Reverse() on an array can bind to the
        // span method, which reverses in place and returns nothing.
        new SCFirstPlayerKillBossCampaign { dictFast = kills, dicSoon = [.. Enumerable.Reverse(kills)] }.OnData();
    }

    private static void ShowModes(PopupSelectLevelHome map)
    {
        GameContext.unlockMode = true;
        map.btnEndless.Show(Gate.OnceNext(HomeWays.BestNormalLevel));
        map.btnBoss.Show(Gate.OnceNext(1));
        map.btnTrial.Show(Gate.OnceNext(GameContext.TOTAL_LEVEL));
    }

    private static void ShowStars(ChangeDifficultCampaign head)
    {
        // This needs a second tab with at least four nodes: the stars play on the third, the
        // unlocking on the fourth.
        var nodes = head.listTabLevelController[1].listLevelNode;
        head.PlayFxReceiveStar(GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, nodes[2].Object, 2);
        head.PlayFxUnLockLevel(GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, nodes[3].Object);
    }

    private static void PlayUpTo(int next)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, next);
        // The remainder is taken first, then halved in whole numbers: levels 2, 5 and 8 get 3 - 1
        // = 2 stars, the others 3.
        for (var level = 1; level < next; level++)
            for (var star = 1; star <= 3 - level % 3 / 2; star++)
                CacheGame.SetNumStarLevel(level, star, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        // The first player stands at the same level as ours, the other two one behind. At 25 their
        // data begin with 00025, 00024 and 00024, filled with zeros to 30 characters.
        CachePvp.listPlayerLeaderboard =
            [.. new[] { 0, 1, 1 }.Select((behind, i) =>
                new Player { currentAvatar = $"UI_Avt_{i + 1}", levelValueData = $"{next - behind:00000}".PadRight(30, '0') })];
    }
}
