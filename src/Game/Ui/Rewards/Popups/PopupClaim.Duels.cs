namespace Quorvel.Game.Ui;

// A season of duels is granted only when the server has agreed.
public sealed partial class PopupClaim
{
    public void OnSessionRewardedClaim(Message<SCMessage> message) => OnAnswer(message, OnSessionRewardedClaim);

    public void OnCoopPvPSeasonRewardedClaim(Message<SCMessage> message) => OnAnswer(message, OnCoopPvPSeasonRewardedClaim);

    /// <summary>The answer counts also when this has been closed meanwhile, so it is not listened for as a screen would.</summary>
    private void AskServer(ServerReward reward)
    {
        _asked = reward;
        if (reward.FromPvp)
        {
            Messages.Add(DuelsAnswered, OnSessionRewardedClaim);
            OpenRequests.Ask(CSPvPSessionRewardedClaim.Topic, new CSPvPSessionRewardedClaim());
            return;
        }
        Messages.Add(TeamsAnswered, OnCoopPvPSeasonRewardedClaim);
        OpenRequests.Ask(CSCoopPvPSeasonRewardedClaim.Topic, new CSCoopPvPSeasonRewardedClaim());
    }

    private void OnAnswer(Message<SCMessage> message, Action<Message<SCMessage>> listener)
    {
        Messages.Remove(message.Name, listener);
        if (_asked is not { } reward) return;
        var reply = message.Data;
        _asked = null;
        if (!OpenRequests.Close(reward.FromPvp ? CSPvPSessionRewardedClaim.Topic : CSCoopPvPSeasonRewardedClaim.Topic)) return;
        var isShown = InPlay && reward == _reward;
        if (reply.status != SCMessage.SUCCESS)
        {
            Notifier.Tell(reply.message ?? "", clickSuccess: false, 1.5f);
            if (isShown) Run(IEOnClickBtnBack());
            return;
        }
        reward.Grant(this);
        if (isShown) Run(Wait());
        else reward.Report();
    }
}
