namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup_Events_LNY_TierUp
{
    public void ClickGoToPass() => OnClickGotoPass();
}

public sealed partial class PopupReceiveSpecialLNY2023
{
    public PopupReceiveSpecialLNY2023 SetActionComplete(Action? action)
    {
        actionOnComplete = action;
        return this;
    }
}

public sealed partial class SpecialChestChangeAnim
{
    public void SetTimeScale(float pace) => Figure.Speed = pace;
}

public sealed partial class WrapperLNY
{
    /// <summary>For developers and the gallery: a run that nobody has played yet, as the server would tell it.</summary>
    public static void FakeSc(Func<LNY, LNY>? change = null)
    {
        const int tiers = 30, seconds = 1_000_000, achievements = 5, missions = 8;
        var fresh = new LNY
        {
            code = "", level = 1, remainTimeEndEvent = seconds, remainTimeEndReward = seconds, dictFriend = [], timeRemain = SecondsToFirstShake,
            basicsReceived = new int[tiers], advancesReceived1 = new int[tiers], advancesReceived2 = new int[tiers], advancesReceived3 = new int[tiers],
            progressAchievement = new int[achievements], stageAchievement = new int[achievements], progressMission = new int[missions],
            stageMission = new int[missions],
            packTime = new int[PACK_KEY.Length], packTimeNew = new int[LIST_REWARD_SHOP_NEW.Length],
        };
        new SCEventLNY { timeServer = TimeServer.totalSeconds * 1000, info = change?.Invoke(fresh) ?? fresh }.OnData();
    }
}
