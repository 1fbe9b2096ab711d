/*
 * Opens windows, videos and promotions by name. Show finds the action, sees to it that the
 * services are there, and hands the action the object of a new room. Some entries act at once, the
 * login waits a moment through Later, and promotions go through Promote, which waits until they
 * are ready. A few change stored or shared state on the way, such as the highest level.
 */
using QuorvelSDK.CrossPromotion;
using Promotions = QuorvelSDK.CrossPromotion.QSDK.CrossPromotion;

namespace Quorvel.Game.Sdk;

/// <summary>The stand-ins, and what no screen leads to: "gallery Video2", "gallery FixedPromo".</summary>
public sealed class ServiceExhibits : IExhibitFamily
{
    /// <summary>
    /// Names match in any case, so "video2" finds "Video2" too.
    /// </summary>
    private static readonly Dictionary<string, Action<SceneObject>> Exhibits = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Video"] = room => default(IShowAds).ShowAds(() => Notifier.Tell(ScriptLocalization.reward, clickSuccess: true), nameof(LocationClickVideo.General)),
        ["Video2"] = room => AdOverlay.Play(HouseClip.All[1], HouseAds.VideoSeconds, canLeave: true, pays: true, _ => { }),
        ["Video3"] = room => AdOverlay.Play(HouseClip.All[2], HouseAds.VideoSeconds, canLeave: false, pays: false, _ => { }),
        [nameof(OfferWallWindow)] = room => ServiceWindow.Show<OfferWallWindow>(),
        [nameof(PopupPurchase)] = room => room.Need<PopupRoom>().GetPopup<PopupPurchase>()!.Fill(HouseCredit.Text(999), 999).ShowPopup(),
        [nameof(ConsentForm)] = room => ServiceWindow.Show<ConsentForm>().Host.PlainText = "games.example:9988",
        [nameof(LoginDialog)] = room => Later(() => SocialManager.Instance!.FBLogIn()),
        [nameof(SaveChoice)] = room => ShowChoice(),
        [nameof(EarlierSaves)] = room => ShowEarlierSaves(),
        [nameof(LocalPage)] = room => SocialManager.Instance!.FBOnClickBtnLike(),
        ["WatchAdsBuyPack"] = room => Templates.Spawn("WatchAdsBuyPack", room),
        ["AdsIcon"] = room => Templates.Spawn("AdsIcon", room).LocalScale = new Vector2(3),
        ["AbConfig"] = room => Templates.Spawn("AbConfigShow", room),
        ["PlatformLogin"] = room => Templates.Spawn("PlatformLoginButton", room),
        ["WinVideo"] = ShowWinVideo,
        ["FixedPromo"] = room => Promote(Promotions.ShowFixedPromo),
        ["FloatPromo"] = room => Promote(Promotions.ShowFloatPromo),
        ["HeldPromo"] = room => Promote(HoldPromo),
    };

    /// <summary>
    /// Made anew at each reading, so its time is the moment it is asked for.
    /// </summary>
    private static SaveGlance SampleSave => new(40, 6_000, 250, WallClock.UtcNow);

    public bool Show(string name)
    {
        if (!Exhibits.TryGetValue(name, out var show)) return false;
        // The services come before the action, because some entries use SocialManager.Instance
        // without a check. An instance that is already there is kept.
        if (SocialManager.Instance == null) Templates.Spawn("Services");
        show(PopupRoom.Open().Object);
        return true;
    }

    /// <summary>Both lead to the save as it is, if there is one.</summary>
    private static void ShowEarlierSaves()
    {
        // When KeepCopy gives no name, the rows carry "sample" instead.
        var copy = Prefs.KeepCopy("sample") ?? "sample";
        ServiceWindow.Show<EarlierSaves>().Fill([(copy, new(181, 5_002_000, 49_855, WallClock.UtcNow)), (copy, SampleSave)]);
    }

    private static void ShowChoice()
    {
        // Stored before SaveGlance.Here is read, so that the glance is taken with level 181 in
        // place. The empty callback drops the answer.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 181);
        SaveChoice.Ask(SaveGlance.Here, SampleSave, _ => { });
    }

    private static void ShowWinVideo(SceneObject room)
    {
        // Set before PrepareVideoWin runs. The configuration is shared, and nothing here puts the
        // old value back.
        CachePvp.sCClientConfig.levelUnlockCrossPromotion = 1;
        Templates.Spawn("WinVideo", room).Need<VideoManager>().PrepareVideoWin();
    }

    /// <summary>
    /// Returns at once, and show runs later in the chain, when AwaitPromotions has ended. If the
    /// promotions don't become ready, it doesn't run.
    /// </summary>
    private static void Promote(Action show)
    {
        Templates.Spawn("FloatPromo", PromoCanvasCreator.Initiate());
        Promotions.InitCrossPromotion();
        Chain.Start().Play(AwaitPromotions()).Call(show);
    }

    /// <summary>It comes as soon as it may: a second later.</summary>
    private static void HoldPromo()
    {
        Promotions.CanShowFixedPromo(false);
        // Takes the first cached promotion, so there must be one; Promote has waited for the ready
        // flag by then. The wait starts while showing is forbidden, and the permission comes a
        // second later.
        WaitToShowPromo.Instance.StartWait(CacheController.GetCachePromoInfos()[0]);
        Chain.Start().Wait(1).Call(() => Promotions.CanShowFixedPromo(true));
    }

    private static System.Collections.IEnumerator AwaitPromotions()
    {
        yield return Wait.Until(() => CrossPromoFlag.ReadyToShowPromo);
    }

    /// <summary>
    /// Waits a tenth of a second on Clock.Real. The login entry looks up SocialManager.Instance
    /// inside its action, so after this wait and not when the exhibit is chosen.
    /// </summary>
    private static void Later(Action action) => Chain.Start().Wait(0.1f, Clock.Real).Call(action);
}
