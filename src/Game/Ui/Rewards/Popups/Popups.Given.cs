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
