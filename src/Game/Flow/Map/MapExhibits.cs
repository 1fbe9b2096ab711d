/*
 * Opens a map by name with made-up progress, for viewing. Show rejects foreign names, writes the
 * progress through PlayUpTo, opens a room and then either spawns a long map or shows the usual
 * popup. For the popup, ShowMap waits a moment before it fills in ranks, modes or star effects.
 */
namespace Quorvel.Game.Flow;

/// <summary>The maps that no button leads to: "gallery LongMap" with a level after it, "LongMapUnlock", "LevelList"; and "MapRanks", "MapModes" and "MapStars" on the usual one.</summary>
public sealed class MapExhibits : IExhibitFamily
{
    private const string LongMap = "LongMap";

    public bool Show(string name)
    {
        if (!name.StartsWith(LongMap, StringComparison.Ordinal) && name is not ("LevelList" or "MapRanks" or "MapModes" or "MapStars")) return false;
        // Digits are gathered from the whole name: "LongMap30" gives 30, while no digits, or a
        // number too large for an int, give 25.
        var level = int.TryParse(string.Concat(name.Where(char.IsDigit)), out var asked) ? asked : 25;
        // Has to run before a map opens, because the maps read their levels and stars from
        // CacheGame as they start.
        PlayUpTo(level);
        var room = PopupRoom.Open();
        if (name.StartsWith("Map", StringComparison.Ordinal)) ShowMap(name, room.GetPopup<PopupSelectLevelHome>()!);
        else _ = Templates.Spawn(name == "LevelList" ? "FixedLevelList" : "LongRoad", room.Object);
        if (name.EndsWith("Unlock", StringComparison.Ordinal)) MSLManager.Instance!.PopupUnlockLevel!.Object.Active = true;
        return true;
    }

    private static void ShowMap(string name, PopupSelectLevelHome map)
    {
        map.ShowPopup();
        _ = Tweens.Later(0.3f, () =>
        {
            if (name == "MapRanks") ShowRanks(map.panelTopPlayer);
            else if (name == "MapModes") ShowModes(map);
            else ShowStars(map.changeDifficultCampaign);
        }, Clock.Real);
    }

    private static void ShowRanks(ButtonRankSelectLevel ranks)
    {
        ranks.OnClickShowGrid();
        string[] names = ["Nova", "Kestrel", "Old Comet", "Mira", "Juno", "Talon", "Bright Moth", "Echo"];
        PlayerKillBossInfo?[] kills = [.. names.Select((name, i) => new PlayerKillBossInfo { info = new() { name = name, code = $"{i}", avatar = $"{i}" }, time = 71 + 9 * i })];
        // Fed in as if the server had answered; the second list holds the same kills in reverse
        // order.
        new SCFirstPlayerKillBossCampaign { dictFast = kills, dicSoon = [.. Enumerable.Reverse(kills)] }.OnData();
    }

    private static void ShowModes(PopupSelectLevelHome map)
    {
        GameContext.unlockMode = true;
        map.btnEndless.Show(exists: true, HomeWays.BestNormalLevel);
        map.btnBoss.Show(exists: true, 1);
        map.btnTrial.Show(exists: true, GameContext.TOTAL_LEVEL);
    }

    private static void ShowStars(ChangeDifficultCampaign head)
    {
        var nodes = head.listTabLevelController[1].listLevelNode;
        head.PlayFxReceiveStar(GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, nodes[2].Object, 2);
        head.PlayFxUnLockLevel(GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, nodes[3].Object);
    }

    private static void PlayUpTo(int next)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, next);
        // Whole division takes one star from levels with remainder 2 by 3: levels 2, 5 and 8 get
        // two stars, the others three.
        for (var level = 1; level < next; level++)
            for (var star = 1; star <= 3 - level % 3 / 2; star++) CacheGame.SetNumStarLevel(level, star, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        // Three friends, one at the next level and two a level behind: for 25 the data begins with
        // 00025, 00024 and 00024, filled up with zeros to 30 characters.
        CachePvp.listPlayerLeaderboard = [.. new[] { 0, 1, 1 }.Select((behind, i) => new Player { currentAvatar = $"{i + 1}", levelValueData = $"{next - behind:00000}".PadRight(30, '0') })];
    }
}
