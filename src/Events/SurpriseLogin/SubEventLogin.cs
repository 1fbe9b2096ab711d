/*
 * Draws the surprise login from the wrapper's record and passes claims on to it. Reload paints
 * everything anew from info: the day cells, the streak, and which buttons show. Both claim buttons
 * go through Claim, which checks whether the press may count, lets the wrapper ask, and reloads.
 * The page holds no counts of its own. The tile for the home screen only names the shortest streak
 * that earns a gift.
 */
using static Quorvel.Game.Events.WrapperSurpriseLogin;

namespace Quorvel.Game.Events;

/// <summary>The page of the surprise login: its days, and the streak.</summary>
public sealed class SubEventLogin : SubEventPage<WrapperSurpriseLogin>
{
    public Grid Days = null!;
    public SceneObject Cell = null!;
    public Label lStreak = null!, lMessageLoginStreak = null!;
    public SceneObject sBtnClaimEnable = null!, sBtnClaimDisable = null!, sBtnClaimStreakEnable = null!, sBtnClaimStreakDisable = null!;
    public SceneObject btnClaim = null!, btnClaimStreak = null!, lCompleteEvent = null!;
    public UIItemReward btnInfoStreak = null!;

    private List<DLItem7> listDLItem7 = [];

    public override EData.Type Type => EData.Type.login;

    /// <summary>
    /// The cells are made once, as many as MAX_STREAK; ShowDays later only fills, shows or hides
    /// them.
    /// </summary>
    protected override void OnWake() => listDLItem7 = Days.Cells<DLItem7>(Cell, MAX_STREAK);

    public void OnClickClaim() => Claim(RewardConfigManager.Where.reward_event_surprise_login_claim, data!.HasOpenDays, data.ClaimDays);

    public void OnClickClaimStreak() => Claim(RewardConfigManager.Where.reward_event_surprise_login_claim_streak, data!.canClaimStreak, data.ClaimStreak);

    protected override void Reload(WrapperSurpriseLogin wrapper)
    {
        var info = wrapper.info;
        ShowEnd(info.remainTime);
        ShowDays(info);
        if (info.rewardStreak != null) btnInfoStreak.Show(info.rewardStreak);
        (lStreak.Text, lMessageLoginStreak.Text) = ($"{info.dayStreak}/{wrapper.StreakTarget}",
            ScriptLocalization.msg_login_streak_to_reward.WithNumber(wrapper.StreakTarget));
        sBtnClaimDisable.Active = !(sBtnClaimEnable.Active = wrapper.HasOpenDays);
        sBtnClaimStreakDisable.Active = !(sBtnClaimStreakEnable.Active = wrapper.canClaimStreak);
        // All days are done when at least 15 have come and each is claimed; the streak is done
        // when its last claim equals it. With 15 of 15 claimed and a streak of 5 claimed at 5,
        // both buttons go and the closing label shows. Had the streak been claimed at 3, its
        // button would stay.
        var (hasAllDays, hasStreak) = (info.dayLogin >= MAX_STREAK && info.dayLoginReward == info.dayLogin, info.dayStreakReward == info.dayStreak);
        (lCompleteEvent.Active, btnClaim.Active, btnClaimStreak.Active) = (hasAllDays && hasStreak, !hasAllDays,
            !(hasAllDays && (hasStreak || info.dayStreak < MIN_STREAK)));
    }

    /// <summary>
    /// With 2 days claimed and 4 come, cells 1 and 2 are disabled, 3 and 4 are lit for claiming,
    /// and the rest keep the plain look.
    /// </summary>
    private void ShowDays(EventSurpriseLogin info)
    {
        foreach (var (i, cell) in listDLItem7.Index())
        {
            // Sets the cell's visibility and tests it at once; cells beyond the list of rewards
            // are hidden and skipped.
            if (!(cell.Object.Active = i < info.rewards.Count)) continue;
            cell.Set(info.rewards[i], i + 1).Refresh();
            if (i < info.dayLoginReward) cell.Disable();
            else if (i < info.dayLogin)
            {
                cell.Enable();
                cell.HighLight(0.5f, 1.02f);
            }
        }
    }

    private void Claim(RewardConfigManager.Where place, bool isDue, Action claim)
    {
        // The checks stop at the first that fails, so the end of the event is looked at only for a
        // press that would otherwise count.
        if (data!.IsAsking || !CachePvp.rewardConfigManager.isClaimEnable(place) || !Presses.MayAct() || EventScreens.TellsEnd(data)) return;
        if (isDue) claim();
        else Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: true);
        // Runs whether or not something was due, so that buttons and cells follow the record.
        Reload(data);
    }
}

/// <summary>The surprise login at home.</summary>
public sealed class EventLoginHightLightContent : SubEventTile
{
    public Label lTextInfoStreak = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        lTextInfoStreak.Text = ScriptLocalization.msg_login_streak_to_reward.WithNumber(MIN_STREAK);
    }
}
