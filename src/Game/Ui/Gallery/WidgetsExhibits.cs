using Lindro;

namespace Quorvel.Game.Ui;

/// <summary>Every shared piece in its states, a kind a tab: "gallery Widgets", or "Widgets-pass" (shop, players, looks, basics) for one tab.</summary>
public sealed class WidgetsExhibits : IExhibitFamily
{
    private const int TierReached = 3;

    private static readonly object[] Rewards =
    [
        new RewardInfo(ItemTypeEnum.Gold, 12_500), new RewardInfo(ItemTypeEnum.Gem, 80), new RewardInfo(ItemTypeEnum.Aircraft1Card, 20),
        new RewardInfo(ItemTypeEnum.Energy, 100), new RewardInfo(ItemTypeEnum.KeyMystic, 1),
    ];

    public bool Show(string name)
    {
        if (name.Split('-') is not ["Widgets", .. var tab]) return false;
        var page = Templates.Spawn("PiecesShow", PopupRoom.Open().Object);
        page.Find("countdown")!.Need<TimeLeft>().Count(2 * TimeServer.SecondsPerDay + 15_000);
        page.Find("missionsTab")!.GetInChildren<RedDot>(alsoInactive: true)!.Count(2);
        page.Find("passTab")!.GetInChildren<RedDot>(alsoInactive: true)!.Show(true);
        FillMissions(List(page, "missions"));
        FillPass(List(page, "pass"));
        FillShop(page.Find("shop")!.GetAll<PackTile>(alsoInactive: true));
        List(page, "players").Show(SamplePlayers.Take(40), (PlayerRow row, Player player) => row.SetData(player));
        FillLooks(page.Find("states")!.GetAll<ListStatus>(alsoInactive: true));
        if (tab is [var wanted] && page.Find(wanted + "Tab")?.Get<TabHandle>()?.Tab is { } open) page.Need<TabSelector>().Open(open);
        return true;
    }

    private static InfiniteList List(SceneObject page, string tab) => page.Find(tab)!.GetInChildren<InfiniteList>(alsoInactive: true)!;

    private static void FillMissions(InfiniteList list)
    {
        string[] titles = [ScriptLocalization.achi_kill_enemies, ScriptLocalization.achi_collect_gold, ScriptLocalization.mission_defeat_all_enemies, ScriptLocalization.achi_use_activeskill];
        int[] done = [500, 500, 180, 0, 340, 500];
        HashSet<int> claimed = [5];
        list.Show(Enumerable.Range(0, 30), (MissionRow row, int i) =>
        {
            row.Show(titles[i % titles.Length], done[i % done.Length], 500, Rewards[i % Rewards.Length], claimed.Contains(i)).WhenClaimed(() => Claim(list, claimed, i));
            if (i % 2 == 0) row.LeadsTo(() => Notifier.Tell(titles[i % titles.Length], clickSuccess: true));
        });
    }

    private static void FillPass(InfiniteList list)
    {
        HashSet<int> claimed = [1];
        list.Show(Enumerable.Range(1, 50), (TierRow row, int tier) =>
        {
            var state = tier > TierReached ? StateReward.Locked : claimed.Contains(tier) ? StateReward.Claimed : StateReward.Active;
            row.Show(tier, TierReached).Free.Show(tier % 5 == 0 ? null : Rewards[tier % Rewards.Length], state, () => Claim(list, claimed, tier));
            row.Premium.Show(Rewards[(tier + 2) % Rewards.Length], StateReward.Locked);
        });
    }

    private static void FillShop(List<PackTile> tiles)
    {
        var now = TimeServer.totalSeconds;
        Offer(0, ScriptLocalization.title_starter_pack, "box_starter", 3, "$1.99", "").OnSale(60, "$4.99").EndsAt(now + 100_000);
        Offer(1, ScriptLocalization.title_daily_pack, "box_daily", 2, "250", "icon_gem").EndsAt(now + 1500);
        Offer(2, ScriptLocalization.title_upgrade_pack, "box_upgrade", 3, "12,000", "icon_gold");
        Offer(3, ScriptLocalization.title_premium_pack, "box_premium", 1, "$9.99", "").SoldOut();

        PackTile Offer(int i, string title, string picture, int things, string price, string icon) =>
            tiles[i].Show(title, picture, Rewards[i..][..Math.Min(things, Rewards.Length - i)]).Costs(price, icon, () => tiles[i].SoldOut());
    }

    private static void FillLooks(List<ListStatus> lists)
    {
        lists[2].Retried.Add(() => lists[2].Delay(1, () => lists[2].Show(ListLook.NoConnection)));
        for (var i = 0; i < lists.Count; i++) lists[i].Show(ListLook.Empty + i);
    }

    private static void Claim(InfiniteList list, HashSet<int> claimed, int one)
    {
        claimed.Add(one);
        list.UpdateData();
    }
}
