using System.Collections;
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>What the screens of the side modes share.</summary>
public static class ModeScreens
{
    public const int Difficulties = 5;

    /// <summary>Days turn at the server's midnight, wherever the player lives.</summary>
    public static DateTime Midnight => CachePvp.dateTime.Date.AddDays(1);

    public static string ResetIn => ScriptLocalization.reset_in.Replace("%{time}", $"[f7bc3e]{(Midnight - CachePvp.dateTime).ToTime()}[-]");

    public static bool OffersPowerups => PUDataAdapter.GetAllPuOutgame().Count > 0 || Gates.PowerupsOfModes.IsOpen;

    public static PopupLevelPrepareInfo? Preparation => Popup<PopupLevelPrepareInfo>();

    public static T? Popup<T>() where T : class, IPopup => PopupRegistry.Current?.GetPopup<T>();

    public static string StartText(int playsLeft) => $"{ScriptLocalization.start} (x{Math.Max(0, playsLeft)})";

    public static void Tell(string text) => Popup<PopupNotice>()?.ShowPopup2().SetContent("", text).SetBtnOK(null, autoClose: true);

    public static void TellComingSoon() => Notifier.Tell(ScriptLocalization.notifi_pvp_coming_soon, clickSuccess: false);

    /// <summary>In place of what the button did before.</summary>
    public static void Does(this Button button, Action action)
    {
        button.Clicked.Clear();
        button.Clicked.Add(action);
    }

    public static void Explains(this Button button, IReward reward) => button.Does(() => UIItemReward.ShowInfo(reward));

    /// <summary>At once, and then once a second of real time.</summary>
    public static IEnumerator EverySecond(Action update)
    {
        while (true)
        {
            update();
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>What the running events add to a reward.</summary>
    public static IReward[] BonusOf(string key, int data) => Center.Instance.GetOrCreate<RewardBonusCenter>()!.AddBonusReward(key, data);

    /// <summary>Shows what the player has already.</summary>
    public static void ShowGranted(IReadOnlyList<IReward> granted)
    {
        if (granted.Count > 0) Popup<PopupRewardItem>()?.AutoClaim(false).SetRewards(granted).ShowPopup();
    }

    /// <summary>The preparation cannot be closed while its level loads.</summary>
    public static void Launch(string level, Flight flight, ReloadPopupEnum wayBack)
    {
        Preparation?.isClickBack = false;
        PopupStackReload.HeadStackReload = wayBack;
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level, flight);
    }

    /// <summary>Takes the gems, or says that they are too few.</summary>
    public static bool PayGems(int price, Why_SourceSink why, Where_SourceSink where)
    {
        var hasEnough = Purse.Gems.Held >= price;
        if (hasEnough) Purse.Gems.Pay(price, why, where);
        else ReuseFunctions.NotEnoughGem();
        return hasEnough;
    }
}
