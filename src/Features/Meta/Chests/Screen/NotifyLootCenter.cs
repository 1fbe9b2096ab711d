/*
 * Recomputes one dot from scratch instead of tracking what has changed. OnEnable looks up the
 * messages for the conditions in eventNotify, listens to them and to a few common ones, and lets
 * each lead to Invoker, which asks Holds about the conditions in turn. A timer calls Invoker as
 * well, for changes that send no message.
 */
namespace Quorvel.Game.Flow;

/// <summary>A red dot of the loot centre: lights while any of the things that it watches waits.</summary>
public sealed class NotifyLootCenter : Behaviour
{
    // Videos come back at fixed hours, which nobody announces.
    private const float SecondsBetweenLooks = 30;

    private static readonly Dictionary<Condition, string[]> News = new()
    {
        [Condition.UpdateNoticeAd] = [MessageID.ON_UPDATE_AD_CENTER],
        [Condition.UpdateNoticeLuckyWheel] = [PopupSubFeature.WheelChanged],
        [Condition.UpdateNoticeLogin] = [PopupSubFeature.WheelChanged],
        [Condition.UpdateNoticePilot] = [MessageID.ON_UPDATE_NOTICE_PILOT_RECRUIT],
        [Condition.UpdateNoticeChest] = [MessageID.ON_CHANGE_RESOURCE_AMOUNT_KEY_LUCKY_BOX, MessageID.ON_CHANGE_DATE_OF_LUCKY_BOX_FREE_VIDEO],
    };

    public SceneObject noticeIcon = null!;
    public Condition[] eventNotify = [];

    /// <summary>What is still locked calls nobody.</summary>
    [GateName] public string Gate = "";

    public enum Condition { UpdateNoticeAd, UpdateNoticeLuckyWheel, UpdateNoticeLogin, UpdateNoticePilot, UpdateNoticeChest }

    public void Invoker() => noticeIcon.Active = (Gate.Length == 0 || Gates.Named(Gate).IsOpen) && eventNotify.Any(Holds);

    protected override void OnEnable()
    {
        // Wheel and login share one message, so Distinct keeps Invoker from being hooked to it
        // twice. A condition without an entry in News throws here.
        foreach (var news in eventNotify.SelectMany(condition => News[condition]).Concat([HomeOffers.Changed, SecondTicker.NewDay, .. Clips.News]).Distinct())
            Listen(news, _ => Invoker());
        Invoker();
        Repeat(SecondsBetweenLooks, Invoker, clock: Clock.Real);
    }

    /// <summary>
    /// The last arm answers for UpdateNoticeChest, so a new condition without its own arm would be
    /// judged as the chest. Golden keys do not light the dot: that chest counts only through its
    /// free video.
    /// </summary>
    private static bool Holds(Condition condition) => condition switch
    {
        Condition.UpdateNoticeAd => Gates.Videos.IsOpen && !SeenToday.Has(nameof(PopupSpecialVideoReward))
            && Clips.Within(PopupSpecialVideoReward.NotifyVideoAds(), alsoForMembers: false) > 0,
        Condition.UpdateNoticeLuckyWheel => PopupSubFeature.notify.HasLuckyWheel(),
        Condition.UpdateNoticeLogin => PopupSubFeature.notify.HasLogin(),
        Condition.UpdateNoticePilot => HomeOffers.HasDot("FreeRecruit"),
        _ => Gates.Chests.IsOpen && NetworkUtil.HasServer
            && (HasKey(KeyOpenLuckyBox.mysticChest) || (EngineChests.AreOpen && HasKey(KeyOpenLuckyBox.engineChest))
                || (LuckyBoxFreeVideo.IsDue(CachePvp.dateTime) && Clips.Within(1, alsoForMembers: true) > 0)),
    };

    private static bool HasKey(KeyOpenLuckyBox kind) => WexoCacheGame.GetKeyOpenLuckyBox(kind) > 0;
}
