/*
 * Shows the home screen with a made-up season of missions and their pass. Show sorts the name into
 * pass or missions, brings the player to level 20 and enters home; the rest runs in the callback
 * that receives it. There StartSeason handles a message as if a server had sent it, the paid lane
 * is opened if asked for, and Open shows the popup or sets off the event. That order matters,
 * since both later steps use HomeBattlePass.Current.
 */
namespace Quorvel.Game.Meta;

/// <summary>
/// Missions under way at home: "gallery PassMissions", and -weekly, -swap, -banner, -tier; or a mission's key, which then stands among the day's.
/// "Popup_HBP_Home" is their pass, in the middle of its season, and -premium the same with its paid lane open.
/// </summary>
public sealed class MissionExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        var isPass = name.Split('-')[0] == nameof(Popup_HBP_Home);
        if (!isPass && name.Split('-')[0] != "PassMissions") return false;

        // For the missions this is the second word, or null when there is none, which opens the
        // plain popup.
        var what = isPass ? nameof(Popup_HBP_Home) : name.Split('-').ElementAtOrDefault(1);
        HomeExhibits.PlayUpTo(20);
        HomeExhibits.Enter(home =>
        {
            // A known mission key takes a place among the day's missions; for another word the
            // wing mission fills it.
            StartSeason(what != null && MissionLooks.Keys.Contains(what) ? what : "upgrade_wing_a_times");
            if (name.EndsWith("-premium", StringComparison.Ordinal)) HomeBattlePass.Current!.SetBuyPremium(sendUpdate: false);
            Open(what, home);
        });
        return true;
    }

    private static void Open(string? what, HomeUIManager home)
    {
        // The 3 equals the target that StartSeason sets for this mission.
        if (what == "banner") LevelCounters.Tell(3, "clear_a_campaign_levels");
        else if (what == "tier") HomeBattlePass.Current!.AddTier(1, false);
        else if (what == nameof(Popup_HBP_Home))
        {
            Popup_HBP_Home.isShowPack = true;
            home.GetPopup<Popup_HBP_Home>()!.ShowPopup();
        }
        else
        {
            var popup = home.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2();
            if (what == "weekly") popup.OnClickWeekly();
            if (what == "swap") popup.dailyGroup.GetInChildren<HBP_UI_Mission_Daily_Filter>()!.ActiveChange();
        }
    }

    /// <summary>
    /// The client part holds progress and the server part targets, joined by key: 312 of 300
    /// enemies is past the goal, 1200 of 3000 gold is on the way. Missions without a client entry
    /// have no progress given. A key changed on one side must be changed on the other.
    /// </summary>
    private static void StartSeason(string shown) => new SCHomeBattlePass
    {
        timeServer = TimeServer.totalSeconds * 1000,
        client = new()
        {
            // A server that knew of a later word would put its own in this one's place.
            season = HomeBattlePass.Current?.client.season ?? 0, code = HomeBattlePass.Current?.client.code ?? 0,
            sequence = (HomeBattlePass.Current?.client.sequence ?? 0) + 1,
            forceUpdate = true, tier = 4, lastDayLogin = (int)TimeServer.ToDay, stageChestDaily = [1, 0, 0],
            weeklyMissionData = [new() { key = "spend_a_gem", progress = 90 }],
            dailyMissionData = [new() { key = "kill_a_enemies", progress = 312 }, new() { key = "spend_a_gold", progress = 1200 },
                new() { key = "watch_a_ads", stage = 1 }],
        },
        server = new()
        {
            remainTime = 20 * TimeServer.SecondsPerDay, pass = [.. Enumerable.Range(1, 50).Select(TierOf)],
            dailyMission =
            [
                Mission("kill_a_enemies", 300), Mission("spend_a_gold", 3000), Mission("watch_a_ads", 2),
                Mission("clear_a_campaign_levels", 3), Mission(shown, 2), Mission("kill_a_boss_campain", 2),
            ],
            weeklyMission =
            [
                Mission("spend_a_gem", 150), Mission("kill_boss_world_a_with_your_health_over_50", 2, type: 1),
                Mission("kill_boss_world_a_without_taking_damge", 1, type: 1),
                Mission("use_bata_fd_01_to_kill_a_boss", 2), Mission("use_a_active_skill", 20, days: 6), Mission("play_a_campain_levels", 30, days: 13),
            ],
        },
    }.OnData();

    /// <summary>
    /// Both lanes grow with the tier: tier 50 gives 5000 gold in the basic slot and 50 gems in the
    /// advanced one.
    /// </summary>
    private static HBPItemReward TierOf(int tier) => new()
    {
        slotBasic = [new() { reward = [new(ItemTypeEnum.Gold, tier * 100)] }], slotAdvance = [new() { reward = [new(ItemTypeEnum.Gem, tier)] }],
    };

    /// <summary>
    /// The days become seconds in remain; left out, they give 0.
    /// </summary>
    private static HBPMissionReward Mission(string key, int target, int type = 0, int days = 0) =>
        new() { key = key, num = [target], type = type, remain = days * TimeServer.SecondsPerDay, reward = [new(ItemTypeEnum.BattleCoin, 50)] };
}
