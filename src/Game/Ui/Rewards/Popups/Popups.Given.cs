namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupRewardItem
{
    /// <summary>The place to count the claim, in the same write.</summary>
    public PopupRewardItem SetOnClaimSuccess(Action? action) => Set(page => page.OnClaimSuccess = action);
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

public sealed partial class PopupPushAircraft
{
    public void Btn_Back() { }
}
