using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>The popup that celebrates a new VIP level. Its class is found by itself.</summary>
public interface IVipCongratulation : IPopup;

/// <summary>The VIP level follows from the points that purchases brought.</summary>
public static partial class CachePvp
{
    private const float SecondsToCongratulation = 2;

    /// <summary>1 while the server's points are taken over: nobody is congratulated then.</summary>
    public static int RestoreVip
    {
        get => Prefs.GetInt("restore_vip_ruvoqb");
        set => Prefs.SetInt("restore_vip_ruvoqb", value);
    }

    public static int myVipPoint
    {
        get => AntiCheat.GetIntConverted("pvp_po_ruvoqb", "pvp_po_new_ruvoqb");
        set
        {
            AntiCheat.SetIntConverted("pvp_po_new_ruvoqb", value);
            VipBonusValue.GetVipBonusValue();
            Messages.Send(nameof(EventName.ChangeProperties.ChangeVipPoint));
        }
    }

    /// <summary>0 to 20. A change is told once, when the level is next asked for.</summary>
    public static int myVip
    {
        get
        {
            var before = Heard.Vip;
            Heard.Vip = GetVipFromVipPoint(myVipPoint);
            if (before != -1 && before != Heard.Vip && RestoreVip == 0) TellVip(hasRisen: Heard.Vip > before);
            return Heard.Vip;
        }
    }

    /// <summary>The points at which each level begins.</summary>
    public static IReadOnlyList<int> VipTargets { get; } =
        [1, 5, 10, 20, 50, 100, 200, 300, 500, 1000, 1500, 2000, 3000, 4000, 5000, 7000, 9000, 11000, 13000, 15000];

    /// <summary>Whether that level is reached, without telling anybody of a change.</summary>
    public static bool HasVip(int level) => GetVipFromVipPoint(myVipPoint) >= level;

    public static int GetVipFromVipPoint(int points) => VipTargets.Count(target => target <= points);

    /// <summary>Congratulates once the screen rests and the player has seen what was bought, in place of the reward that brought the points.</summary>
    public static IEnumerator ieShowPopupVip()
    {
        // A list of what was bought would lie on the new badge.
        yield return Wait.Until(() => !PopupStageManager.isWaiting && !ShowsRewards && !Outside.Services.Store.IsBusy
            && Notifier.Instance is not { Showing: true });
        if (PopupStageManager.isTop(typeof(PopupClaim))) PopupRegistry.Current?.GetPopup<PopupClaim>()?.OnClickBtnBack();
        yield return Wait.Until(() => !PopupStageManager.isWaiting);
        PopupRegistry.Current?.GetPopup<IVipCongratulation>()?.ShowPopup();
    }

    private static bool ShowsRewards => TakenCard.IsShown || PopupStack.ToArray().Any(popup => popup is PopupRewardItem or IPilotReveal);

    private static void TellVip(bool hasRisen)
    {
        VipBonusValue.GetVipBonusValue();
        Messages.Send(nameof(EventName.ChangeProperties.ChangeVip));
        if (!hasRisen) return;
        CoroutineChain.StartUnstoppable().Wait(SecondsToCongratulation, Clock.Real).Call(() =>
        {
            if (LoadingSceneManager.isHomeActive) CoroutineChain.Start().Play(ieShowPopupVip());
        });
    }
}
