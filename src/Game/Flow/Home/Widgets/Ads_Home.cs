namespace Quorvel.Game.Flow;

/// <summary>Opens the videos that pay.</summary>
public sealed class Ads_Home : Behaviour
{
    private const string Videos = "PopupSpecialVideoReward";

    public void OnClick()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOn(HomeWays.Switches.videoRewardType) || !HomeWays.IsOnline()) return;

        if (PopupStageManager.Current?.Name == "PopupLuckyBox") HomeWays.Replace(Videos, canBack: true);
        else HomeWays.Show(Videos);
    }
}
