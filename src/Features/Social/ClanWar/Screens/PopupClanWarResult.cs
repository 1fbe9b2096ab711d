/*
 * Shows how a past match ended, read from CachePvp.scMyClan, and lets the player claim the reward.
 * OnShown registers the replies and fills the screen through Show. Claim switches the buttons
 * before it asks the server, and OnWeekReward sets them again by the status of the reply. The
 * three history buttons ask for a clan's line-up, and the answer goes to ShowLineUp.
 */
namespace Quorvel.Game.Social;

/// <summary>How the last week ended: the clan's league, the three clans, and what there is to claim.</summary>
public sealed class PopupClanWarResult : WarScreen, IWeekResultScreen
{
    private const int LastSingleRank = 3;

    /// <summary>
    /// Static, so it outlives the screen and can be read through claimed while no such popup
    /// exists.
    /// </summary>
    private static readonly PerAccount<bool> HasClaimed = new(() => false);

    public Picture sRank = null!;
    public SceneObject[] listStars = [];
    public Label lLevelCode = null!, lClantrophy = null!, lRankWardayReward = null!, lRankContributionReward = null!;
    public WarWeekClan[] clans = [];

    /// <summary>Gold, gems and medals for the clan's place; gems or gold for the own share.</summary>
    public UIItemReward[] listReward = [], contributionReward = [];
    public SceneObject buttonClaim = null!, buttonClaimed = null!;

    /// <summary>Once a claim was sent, also one that the server refuses, the lobby leaves the player alone until the game starts again.</summary>
    public static bool claimed { get => HasClaimed.Value; private set => HasClaimed.Value = value; }

    public bool IsClaimed => claimed;

    private static ClanWarHistoryInfo? Week => CachePvp.scMyClan?.history;

    public void Claim()
    {
        // Both checks come before anything is changed, so a closed reward or a lost connection
        // leaves the claim button and claimed as they were.
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_clan_war_week_result)) return;
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;
        (buttonClaim.Active, buttonClaimed.Active, claimed) = (false, true, true);
        // Goes out only after the claim button is hidden, so a second tap on it cannot send
        // another claim while the answer is on its way.
        SCClanWarClaimWeekReward.Ask();
    }

    public void Claimed() => Notifier.Tell(ScriptLocalization.msg_cant_claim, clickSuccess: false);

    public void ShowHistoryClan1() => AskForLineUp(0);

    public void ShowHistoryClan2() => AskForLineUp(1);

    public void ShowHistoryClan3() => AskForLineUp(2);

    protected override void OnShown()
    {
        Hear(SCClanWarClaimWeekReward.News, OnWeekReward);
        Hear(SCClanWarHistoryDetail.News, ShowLineUp);
        Show(CachePvp.scMyClan ?? new());
    }

    private void Show(SCMyClan clan)
    {
        // Whoever has changed clans is shown the one for which they fought.
        var league = clan.history is { } week && week.clanId != clan.info?.id
            ? new() { code = week.levelCode, name = week.levelName, trophy = week.levelTrophy } : clan.info?.clanWarLevelInfo ?? new();
        // A missing reward is shown as zeros, but the claim button goes by the null of
        // rankBattleReward itself, not by these amounts.
        var place = clan.rankBattleReward ?? new();
        ClanLeague.ShowBadge(sRank, league.code);
        ClanLeague.ShowStars(listStars, league.name);
        (buttonClaim.Active, buttonClaimed.Active) = (clan.rankBattleReward != null, clan.rankBattleReward == null);
        (lLevelCode.Text, lClantrophy.Text) = (ClanLeague.TitleOf(league.code, league.name),
            $"{ScriptLocalization.title_clan_trophy} {GameContext.FormatNumber(league.trophy)}");
        WarLooks.Fill(listReward,
            [new((int)ItemTypeEnum.Gold, place.gold), new((int)ItemTypeEnum.Gem, place.gem), new((int)ItemTypeEnum.ClanMedal, place.medal)]);
        var own = clan.contributionReward ?? new();
        // There is one slot for the own share, and gems go before gold: 5 gems and 100 gold show
        // as 5 gems. Gold is shown, even as 0, when there are no gems.
        WarLooks.Fill(contributionReward, [own.gem != 0 ? new((int)ItemTypeEnum.Gem, own.gem) : new((int)ItemTypeEnum.Gold, own.gold)]);
        // Ranks up to LastSingleRank are shown as one number, later ones as a span: fromRank 3
        // gives "3", while fromRank 4 with toRank 10 gives "4 - 10".
        lRankContributionReward.Text =
            $"{ScriptLocalization.rank.Caption()}{(own.fromRank <= LastSingleRank ? own.fromRank : $"{own.fromRank} - {own.toRank}")}";
        var teams = clan.history?.teams ?? [];
        for (var i = 0; i < clans.Length; i++) clans[i].Show(teams.ElementAtOrDefault(i), clan.history?.clanId ?? 0);
        // The place is read from the order of the teams: the own clan at index 1 is shown as 2. A
        // clan that is not among them has index -1 and is shown as 0.
        lRankWardayReward.Text = $"{ScriptLocalization.rank.Caption()}{teams.FindIndex(team => team.clanId == clan.history?.clanId) + 1}";
    }

    /// <summary>
    /// Any status but SUCCESS brings the claim button back, while claimed stays true.
    /// </summary>
    private void OnWeekReward(SCClanWarClaimWeekReward reply) =>
        (buttonClaim.Active, buttonClaimed.Active) = (reply.status != SCMessage.SUCCESS, reply.status == SCMessage.SUCCESS);

    private static void AskForLineUp(int place)
    {
        // A place without a clan, or no history at all, makes the tap do nothing.
        if (Week is { teams: { } teams } week && teams.ElementAtOrDefault(place) is { } clan) CSClanWarHistoryDetail.Of(week, clan).Send(false);
    }
}

/// <summary>A clan of a past match: its points, and its trophies with what the week has changed.</summary>
public sealed class WarWeekClan : Behaviour
{
    private static readonly Colour colorMe = Colour.Parse("3D3342"), colorOther = Colour.Parse("272229");

    public Picture sAvatar = null!;
    public Picture? sMe;
    public Label lName = null!, lScore = null!;
    public Label? lTrophy, lTotalMember;

    public void Show(ClanWarWeekHistoryItem? clan, long own)
    {
        // Rows are used again for other weeks, so one without a clan is hidden and its old texts
        // stay unseen.
        Object.Active = clan != null;
        if (clan == null) return;
        (sAvatar.Sprite, lName.PlainText, lScore.Text) = (ClanUtil.GetClanAvatar(clan.avatar), clan.name ?? "", GameContext.FormatNumber(clan.score));
        // Shows the trophies before the week, then the change with its sign: 1200 with a reward of
        // 30 reads "1170+30", 1200 with -20 reads "1220-20", and no change reads "+0".
        lTrophy?.Text = $"{clan.levelTrophy - clan.trophyReward}{clan.trophyReward:+0;-0;+0}";
        lTotalMember?.Text = $"{clan.totalMember}";
        sMe?.Tint = clan.clanId == own ? colorMe : colorOther;
    }
}
