/*
 * Draws the season screen from the cached war and keeps asking the server for news. OnEnable
 * subscribes, draws what is cached, sends the first requests and then repeats them through
 * LookAgain. War news lead to RefreshInfo, which redraws the screen and starts the countdowns
 * anew. ShowRegistration decides between a season reward to claim and the sign-up, whose Status
 * comes from StatusOf and governs text, colour and join button. _season and _next hold the running
 * countdowns, so a redraw has to stop them first.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The season for those who are not at war: the clan's league, the sign-up, the next war, and what the season pays.</summary>
public sealed class Intro : Behaviour
{
    private const int SecondsADay = 86_400, SecondsBetweenLooks = 10;

    private static readonly Colour Bad = new(1, 0.42f, 0.35f), Good = new(0.44f, 0.88f, 0.54f);

    public SceneObject iconWarning = null!, buttonJoin = null!, buttonJoinDeactive = null!, buttonClaim = null!, buttonClaimed = null!;
    public SceneObject gCannotClaim = null!, gCanClaim = null!, gJoined = null!, gNotJoined = null!, gNoReward = null!, gHasReward = null!, iconBeta = null!;
    public Label lSeasonEnd = null!, lTrophy = null!, lCurrentReward = null!, lStatus = null!, lNextWar = null!, lRank = null!, lParticipation = null!;
    public Picture sRank = null!;
    public SceneObject[] listStars = [];

    /// <summary>Gold, gems and mystic keys: of the season that has ended, and of the running one.</summary>
    public UIItemReward[] rewards = [], preview = [];

    private Routine? _season, _next;
    /// <summary>
    /// Written only by RefreshStatusYourTeam, so it keeps its last value while a season reward is
    /// on show. ButtonJoinDeactive reads it to choose its answer.
    /// </summary>
    private Status _status;

    private static bool Leads => ClanRoles.IsLeader;

    private enum Status { SignUp, TakesPart, ClanMissing, LeftOut, JoinedLate }

    public void ButtonJoin()
    {
        if (HomeWays.IsOnline()) new CSClanWarJoin().Send(false);
    }

    public void ButtonJoinDeactive() =>
        Notifier.Tell(_status == Status.JoinedLate ? ScriptLocalization.clan_war_fly_next : ScriptLocalization.msg_not_started_yet, clickSuccess: true);

    public void ButtonClaim()
    {
        // Both checks come before the buttons swap, so a refused tap leaves the claim button in
        // place. After them the swap happens at once, ahead of the server's answer, and a second
        // tap meets ButtonClaimed.
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_clan_war_season_intro)) return;
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;
        (buttonClaim.Active, buttonClaimed.Active) = (false, true);
        SCClanWarClaimSeasonReward.Ask();
    }

    public void ButtonClaimed() => Notifier.Tell(ScriptLocalization.msg_cant_claim, clickSuccess: false);

    protected override void OnEnable()
    {
        Listen(SCClanWarJoin.News, OnClanWarJoin);
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), OnClanWarInfo);
        Listen(SCClanWarClaimSeasonReward.News, OnSeasonReward);
        Listen(SCWasClanJoinedTeamWar.News, OnIsClanJoinTeamWar);
        // Whoever has become a leader meanwhile may sign the clan up.
        Listen(ClanNews.LoadMyClan, _ => new CSClanWarInfo().Send(false));
        // Only the season's last day is counted down here. At midnight itself the one that ends is still whole.
        Listen(SecondTicker.NewDay, _ => Delay(1, () => new CSClanWarInfo().Send(false), Clock.Real));
        // The listeners are in place before the first request goes out, so its answer finds them.
        // What is cached is drawn at once to bridge the wait.
        RefreshInfo();
        // Nobody is told when somebody else joins, or signs the clan up.
        new CSMyClan().Send(false);
        new CSWasClanJoinedTeamWar(CachePvp.clanId).Send(false);
        Repeat(SecondsBetweenLooks, LookAgain, clock: Clock.Real);
    }

    private void OnClanWarInfo(Message message) => RefreshInfo();

    private void OnIsClanJoinTeamWar(Message<bool> message) => (gJoined.Active, gNotJoined.Active) = (message.Data, !message.Data);

    private void OnClanWarJoin(Message<SCClanWarJoin> message)
    {
        var reply = message.Data;
        if (reply.status != SCMessage.SUCCESS)
        {
            reply.TellWhy();
            return;
        }
        // Success is not drawn from the reply itself; the state is asked for anew and drawn when
        // the answers come.
        LookAgain();
    }

    private static void LookAgain()
    {
        new CSClanWarInfo().Send(false);
        new CSWasClanJoinedTeamWar(CachePvp.clanId).Send(false);
    }

    /// <summary>It is granted already.</summary>
    private void OnSeasonReward(Message message) => (gCannotClaim.Active, gCanClaim.Active) = (true, false);

    private void RefreshInfo()
    {
        // Written before the check, so the member count shows even when no war is cached; the rest
        // then stays as it was.
        lParticipation.Text = $"{ScriptLocalization.title_participation.Caption()}{CachePvp.clanInfo?.totalMember ?? 0}";
        if (CachePvp.clanwarInfo is not { info: { } war } reply) return;

        (iconBeta.Active, iconWarning.Active) = (reply.beta, war.timeToNextWar > 0 && Leads);
        ShowSeasonEnd(war.timeToEndSeason);
        ShowRegistration(war);
        ShowLeague(war);
        ShowPreview(war);
        // The old count must stop first, or it would go on writing lNextWar beside the new one.
        Stop(_next);
        // The longer of the two times is counted. With 0 seconds to the next war and 7,200 to the
        // end of this one, it counts 7,200 and hides the season's end until then.
        var left = Math.Max(war.timeToNextWar, war.timeToEndWar);
        (lNextWar.Text, lSeasonEnd.Object.Active) = (NextWar(left), left < 1);
        if (left >= 1) _next = Run(CountToWar(left));
    }

    /// <summary>The season's end is told only while no war is to come.</summary>
    private IEnumerator CountToWar(long left)
    {
        // The count is waited for, so the season's end comes back only after it has run out.
        yield return ClanCountdown.Count(left, seconds => lNextWar.Text = NextWar(seconds));
        (lNextWar.Text, lSeasonEnd.Object.Active) = ("00:00:00", true);
    }

    private static string NextWar(long seconds) => ScriptLocalization.title_next_war_start.Replace("%{value}", seconds.ToTime("hh:mm:ss"));

    private static string EndIn(string time) => ScriptLocalization.end_in.Replace("%{time}", time);

    private void ShowSeasonEnd(long seconds)
    {
        // Up to 86,400 seconds are counted down by the second; above that only whole days are
        // told, 200,000 seconds giving 2. The text in days changes only with the next refresh, as
        // no routine runs for it.
        Stop(_season);
        if (seconds <= 0) lSeasonEnd.Text = ScriptLocalization.title_season_has_ended;
        else if (seconds > SecondsADay) lSeasonEnd.Text = EndIn(ScriptLocalization.count_days.WithNumber(seconds / SecondsADay));
        else _season = Run(ClanCountdown.Count(seconds,
            left => lSeasonEnd.Text = left > 0 ? EndIn(left.ToTime("hh:mm:ss")) : ScriptLocalization.title_season_has_ended));
    }

    private void ShowRegistration(ClanWarInfo war)
    {
        (gCanClaim.Active, gCannotClaim.Active) = (war.seasonReward != null, war.seasonReward == null);
        // A reward still to be claimed comes before the sign-up: joining is closed and the status
        // text stays empty meanwhile.
        if (war.seasonReward is { } reward)
        {
            (buttonClaim.Active, buttonClaimed.Active, lStatus.Text) = (true, false, "");
            ShowJoin(isOpen: false);
            WarLooks.Fill(rewards, ClanWarPrizes.ItemsOf(reward));
        }
        else RefreshStatusYourTeam(StatusOf(war));
    }

    private static Status StatusOf(ClanWarInfo war)
    {
        // Tested first, since the clan has joined in this case too and the tests below would
        // answer TakesPart.
        if (war is { teamJoined: true, timeToNextWar: 0, memberJoined: false }) return Status.JoinedLate;
        // Ranks other than CLAN_MEMBER are told to sign up only when no war is running out: with
        // timeToEndWar at 0 they get SignUp, at 500 LeftOut. A plain member gets ClanMissing in
        // both cases.
        if (CachePvp.TypeMemberClan != CachePvp.CLAN_MEMBER) return war.teamJoined ? Status.TakesPart : war.timeToEndWar < 1 ? Status.SignUp : Status.LeftOut;
        return war.teamJoined ? Status.TakesPart : Status.ClanMissing;
    }

    private void RefreshStatusYourTeam(Status status)
    {
        _status = status;
        (lStatus.Text, lStatus.Tint) = status switch
        {
            Status.SignUp => (ScriptLocalization.msg_you_must_register, Bad),
            Status.TakesPart => (ScriptLocalization.msg_team_will_participate, Good),
            Status.JoinedLate => (ScriptLocalization.clan_war_fly_next, Good),
            Status.ClanMissing => (ScriptLocalization.msg_you_team_must_register, Bad),
            _ => (ScriptLocalization.msg_you_dont_participate, Bad),
        };
        // SignUp alone does not open the button, because StatusOf gives it to any rank but
        // CLAN_MEMBER. The player must also lead the clan.
        ShowJoin(status == Status.SignUp && Leads);
    }

    private void ShowJoin(bool isOpen) => (buttonJoin.Active, buttonJoinDeactive.Active) = (isOpen, !isOpen);

    private void ShowLeague(ClanWarInfo war)
    {
        ClanLeague.ShowBadge(sRank, war.levelCode);
        ClanLeague.ShowStars(listStars, war.levelName);
        (lTrophy.Text, lRank.Text) = (GameContext.FormatNumber(war.trophy), ClanLeague.TitleOf(war.levelCode, war.levelName));
    }

    private void ShowPreview(ClanWarInfo war)
    {
        // Null has two sources: the war says that there is no current reward, or RewardOf finds
        // none for the league. Both lead to the same "no reward" view.
        var reward = war.hasCurrentSeasonReward ? ClanLeague.RewardOf(war.levelCode, war.levelName) : null;
        (gHasReward.Active, gNoReward.Active) = (reward != null, reward == null);
        lCurrentReward.Text = reward != null
            ? ScriptLocalization.title_current_reward : $"{ScriptLocalization.title_current_reward.Caption()}{ScriptLocalization.title_no_reward}";
        if (reward != null) WarLooks.Fill(preview, ClanWarPrizes.ItemsOf(reward));
    }
}
