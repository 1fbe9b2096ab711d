/*
 * Shows the login gifts and pays out one day for each press. Refresh runs on enabling and on each
 * Messenger notice, and passes the party's counts to SetData, which fills the cells and lets
 * UpdateLogin mark them. The schedule clock calls OnCountDown, and once that sets end no claim
 * goes through. dayLoginRewarded mirrors client.loginDayRewarded, so a claim must change both.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>A gift for each of fifteen login days. Days that were missed wait, and are claimed one after the other.</summary>
public sealed class UIAnni15DayLogin : SimpleBehaviour, ICastReward
{
    private const float SecondsOfWord = 0.5f;

    public DLItem7[] listDLItem7 = [];
    public Label lEndIn = null!;
    public SceneObject lCompleted = null!, sClaimActive = null!, sClaimCompleted = null!;

    private readonly ScheduleWatch _clock = new();
    private Anniversary4th? _data;
    private int dayLoginReward, dayLoginRewarded;
    private bool end;

    protected override void OnEnable()
    {
        Messenger.Subscribe<Anniversary4th>(Refresh);
        if (Center.Instance.Get<Anniversary4th>() is { } party) Refresh(party);
        // Refresh has just set end from the party, so a closed event looks closed before the clock
        // first reports.
        if (end) OnCountDown(0);
        _clock.Follow(Anniversary4th.GetTag("end_in"), OnCountDown);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<Anniversary4th>(Refresh);
        _clock.Drop();
    }

    public void SetData(int claimable, int claimed, IReadOnlyList<RewardInfo> rewards)
    {
        (dayLoginReward, dayLoginRewarded) = (claimable, claimed);
        // Zip stops at the shorter list, so cells beyond the rewards are not set. Cells count from
        // 0, days from 1.
        foreach (var (day, (cell, reward)) in listDLItem7.Zip(rewards).Index()) cell.Set(reward, day + 1);
        UpdateLogin();
    }

    public void UpdateLogin()
    {
        // With 3 days claimed of 5 claimable, cells 0 to 2 are disabled, cell 3 is lit and the
        // rest are only refreshed; after the claim cell 4 lights up.
        var isWaiting = !end && dayLoginRewarded < dayLoginReward && dayLoginRewarded < Anniversary4th.LoginDays;
        foreach (var (day, cell) in listDLItem7.Index())
        {
            if (day < dayLoginRewarded) cell.Disable();
            else if (day == dayLoginRewarded && isWaiting)
            {
                cell.Enable();
                cell.HighLight(0.5f, 1.02f);
            }
            else cell.Refresh();
        }

        (lCompleted.Active, sClaimActive.Active, sClaimCompleted.Active) = (dayLoginRewarded >= Anniversary4th.LoginDays, isWaiting, !isWaiting);
    }

    public void OnClickBtnClaim()
    {
        if (!Presses.MayAct() || _data is not { client: { } client, server.loginRewards: { } rewards }) return;
        // The smaller of the two limits keeps the index below inside the list when there are fewer
        // rewards than LoginDays.
        if (dayLoginRewarded >= dayLoginReward || dayLoginRewarded >= Math.Min(Anniversary4th.LoginDays, rewards.Count))
            Tell(ScriptLocalization.msg_you_claimed);
        else if (end) Tell(ScriptLocalization.msg_event_ended);
        else
        {
            Prefs.Together(() =>
            {
                // The count rises first, so the reward lies one below it: going from 3 to 4 pays
                // rewards[3], the fourth day.
                client.loginDayRewarded = ++dayLoginRewarded;
                _data.Send();
                this.ClaimOneReward(Anniversary4th.Resolve(rewards[dayLoginRewarded - 1]), Why_SourceSink.Event, Where_SourceSink.Event);
            });
            UpdateLogin();
        }
    }

    /// <summary>At midnight the server counts another day. Who turns back to this page after the party still finds it closed.</summary>
    private void Refresh(Anniversary4th party)
    {
        (_data, end) = (party, !party.Available);
        if (party is { client: { } client, server: { loginRewards: { } rewards } server }) SetData(server.loginDayReward, client.loginDayRewarded, rewards);
    }

    private static void Tell(string text) => Notifier.Tell(text, clickSuccess: true, SecondsOfWord);

    /// <summary>
    /// Only the end touches the claim buttons here; while time is left, UpdateLogin decides on
    /// them.
    /// </summary>
    private void OnCountDown(long seconds)
    {
        end = seconds < 1;
        lEndIn.Text = end ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(seconds);
        if (end) (sClaimActive.Active, sClaimCompleted.Active) = (false, true);
    }
}
