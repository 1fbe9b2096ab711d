/*
 * Fills and switches the four tabs of the war's reward page. When the screen is shown, the tables
 * of ClanWarRewards are written into the WarRewardRow objects, the season panel is worked out from
 * War, and the tab held in _tab is opened. Button clicks come through Turn, while a
 * TeamInfoCenterData payload reaches ActiveTab straight from Active. The tab number is also the
 * index into the pages and their buttons, so the three orders have to agree.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>What the war is about and what it pays: rules, season, own share, the clan's place.</summary>
public sealed class PopupRewardInfo : WarScreen
{
    /// <summary>One for each tab, in the order of <see cref="TeamInfoCenterData"/>.</summary>
    public SceneObject gRule = null!, gEndSeason = null!, gContributor = null!, gReward = null!;
    public Button sBtnRule = null!, sBtnEndSeason = null!, sBtnContributor = null!, sBtnReward = null!;
    public SceneObject gTopCurrentReward = null!, gClantrophy = null!, gRewardEndSeason = null!, gNoRewardEndSeason = null!;
    public Label lClanTrophy = null!, lCurrentRank = null!;
    public Picture sCurrentRank = null!;
    public SceneObject[] listStarCurrentRank = [];
    public UIItemReward[] currentReward = [];
    public Label[] lWardayRankRewards = [];
    public WarRewardRow[] places = [], ranks = [];
    public SceneObject? panel;

    /// <summary>
    /// Keeps the last choice while the object lives, so that OnShown opens the same tab again.
    /// </summary>
    private int _tab = TeamInfoCenterData.rank;

    public bool isSetData { get; private set; }

    public override void Active(Type type, TeamPopupData? payload)
    {
        base.Active(type, payload);
        // The type check keeps a payload that goes with another screen from switching the tab
        // here.
        if (type == GetType() && payload is TeamInfoCenterData asked) ActiveTab(asked.tab);
    }

    public void bRule() => Turn(TeamInfoCenterData.rule);

    public void bEndSeason() => Turn(TeamInfoCenterData.season);

    public void bContributor() => Turn(TeamInfoCenterData.contributor);

    public void bReward() => Turn(TeamInfoCenterData.rank);

    protected override void OnShown()
    {
        foreach (var label in lWardayRankRewards) label.Text = $"{ScriptLocalization.title_war_day}/{ScriptLocalization.endgame}";
        // The rows of the scene set the bound, so ClanWarRewards.Places needs at least as many
        // entries as there are rows; the same holds for Ranks below.
        for (var i = 0; i < places.Length; i++)
        {
            var row = ClanWarRewards.Places[i];
            places[i]
                .Show($"{row.place}",
                    [new((int)ItemTypeEnum.Gold, row.gold), new((int)ItemTypeEnum.Gem, row.gem), new((int)ItemTypeEnum.ClanMedal, row.medal)], row.trophy);
        }
        for (var i = 0; i < ranks.Length; i++)
        {
            var row = ClanWarRewards.Ranks[i];
            // A row from 4 to 4 reads "4", one from 4 to 10 reads "4 - 10". Gems win over gold:
            // the gold is listed only when the row has 0 gems.
            ranks[i]
                .Show(row.fromRank == row.toRank ? $"{row.fromRank}" : $"{row.fromRank} - {row.toRank}",
                    [row.gem != 0 ? new((int)ItemTypeEnum.Gem, row.gem) : new((int)ItemTypeEnum.Gold, row.gold)]);
        }
        lClanTrophy.Text = $"{ScriptLocalization.title_clan_trophy.Caption()}{GameContext.FormatNumber(War?.trophy ?? 0)}";
        RefreshInfoEndSeason();
        ActiveTab(_tab);
        if (!isSetData) Run(Wait5s());
    }

    /// <summary>
    /// The wait is half a second and one more frame, whatever the name says. isSetData is not set
    /// back, so later showings skip it.
    /// </summary>
    private IEnumerator Wait5s()
    {
        yield return Wait.RealSeconds(0.5f);
        yield return null;
        isSetData = true;
    }

    private void Turn(int tab)
    {
        // Only clicks are filtered here. OnShown calls ActiveTab directly, because the objects
        // must be set even when the tab number has not changed.
        if (tab != _tab) ActiveTab(tab);
    }

    private void ActiveTab(int tab)
    {
        _tab = tab;
        SceneObject[] pages = [gRule, gEndSeason, gContributor, gReward];
        Button[] buttons = [sBtnRule, sBtnEndSeason, sBtnContributor, sBtnReward];
        // With tab 1, gEndSeason is active and sBtnEndSeason selected, and the other three pairs
        // are switched off.
        for (var i = 0; i < pages.Length; i++) (pages[i].Active, buttons[i].Selected) = (i == tab, i == tab);
        (gTopCurrentReward.Active, gClantrophy.Active) = (tab == TeamInfoCenterData.season, tab == TeamInfoCenterData.rank);
    }

    private void RefreshInfoEndSeason()
    {
        var reward = War is { hasCurrentSeasonReward: true } war ? ClanLeague.RewardOf(war.levelCode, war.levelName) : null;
        (gRewardEndSeason.Active, gNoRewardEndSeason.Active) = (reward != null, reward == null);
        if (reward == null) return;
        // War can be taken as present here, since a reward is found only after the pattern above
        // has matched it.
        ClanLeague.ShowBadge(sCurrentRank, War!.levelCode);
        ClanLeague.ShowStars(listStarCurrentRank, War.levelName);
        lCurrentRank.Text = ClanLeague.NameOf(War.levelCode);
        WarLooks.Fill(currentReward, ClanWarPrizes.ItemsOf(reward));
    }
}

/// <summary>A place or a range of ranks, and what it pays.</summary>
public sealed class WarRewardRow : Behaviour
{
    public Label lRank = null!;
    public Label? lTrophy;
    public UIItemReward[] rewards = [];

    public void Show(string rank, List<KeyValueItem> items, int trophies = 0)
    {
        lRank.Text = rank;
        // Signs are written out: 5 gives "+5", -5 gives "-5" and 0 gives "0". A row without this
        // label, such as one that pays no trophies, skips the step.
        lTrophy?.Text = $"{trophies:+0;-0;0}";
        WarLooks.Fill(rewards, items);
    }
}
