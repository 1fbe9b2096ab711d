using System.Collections;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupRewardItem
{
    [Obsolete(Untyped.Warning)]
    public PopupRewardItem SetRewards(IEnumerable rewards) => SetRewards(Untyped.Rewards(rewards));

    [Obsolete(Untyped.Warning)]
    public PopupRewardItem SetOneReward(object? reward) => SetOneReward(Untyped.Reward(reward));

    /// <summary>The place to count the claim, in the same write.</summary>
    public PopupRewardItem SetOnClaimSuccess(Action? action) => Set(page => page.OnClaimSuccess = action);

    public override void ShowPopupAndHideAllAboveZPopup(Type type) => ClaimAnd(() => base.ShowPopupAndHideAllAboveZPopup(type));
}

public sealed partial class PopupItemInfo : IPresentation<AircraftTypeEnum>, IPresentation<WingmanTypeEnum>, IPresentation<WingTypeEnum>
{
    public void Display(AircraftTypeEnum item, int index) => Display(HangarUnit.Of(item), index);

    public void Display(WingmanTypeEnum item, int index) => Display(HangarUnit.Of(item), index);

    public void Display(WingTypeEnum item, int index) => Display(HangarUnit.Of(item), index);
}

public sealed partial class PopupClaim
{
    /// <summary>Told at the end of every <see cref="GetReward"/>.</summary>
    public PopupClaim SetOnEndRewad(Action? action)
    {
        _onRewardEnded = action;
        return this;
    }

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

public sealed partial class PopupNotify
{
    /// <summary>The notice asks for no video, and its cross is a No: these three have nothing to do.</summary>
    public void ButtonClose() { }

    public void CallBackFinishVideoAds() { }

    public void CallBackClosedVideoAds() => Log.Info(nameof(CallBackClosedVideoAds));
}

public sealed partial class PopupPushAircraft
{
    public void Btn_Back() { }
}
