/*
 * Gives three of the game's classes further ways in that keep no state of their own. The scene's
 * members read or write through to shared holders such as BattleState and the current BattleLoot,
 * and the prefab members look a popup up by its name when they are asked. The door fade alone is a
 * sequence: it runs as a coroutine, and its caller has to step it to the end.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MainScene
{
    public FxWaveInGameController? fxWaveInGameController => FxWaveInGameController.Instance;

    /// <summary>
    /// Both ways go straight to the flag in BattleState, so the scene has no copy that could differ
    /// from it.
    /// </summary>
    public bool bossDead { get => BattleState.BossDead; set => BattleState.BossDead = value; }

    /// <summary>
    /// Asked of BattleLoot.Current at each read; a caller who holds on to the list keeps that of
    /// the loot which was current then.
    /// </summary>
    public List<BaseEngine> listBaseEngines => BattleLoot.Current.Engines;

    public int numberEngineToday => CacheGame.GetNumberEngineToDay();

    /// <summary>Keeps the doors closed for a moment, for a level that builds itself in sight.</summary>
    public IEnumerator StartLoadingScene()
    {
        // An iterator does nothing until it is stepped, so a bare call leaves the doors as they
        // are. The closing comes first, and the last yield hands on the opening, so whoever waits
        // for this also waits for that.
        LoadingSceneManager.Instance.StartFadeLoading();
        yield return Wait.Seconds(0.15f);
        yield return LoadingSceneManager.Instance.EndFadeLoading(0, null);
    }

    /// <summary>No level gives less gold by its number alone.</summary>
    public static float GetDataLevelDecreaseRateDropGold(int level) => 0;
}

public sealed partial class InGameUIManager
{
    public PopupForceUpdateVersion? PopupForceupdateVerion => GetPopup<PopupForceUpdateVersion>();

    public void ChangeStage(Type popup) => PopupStageManager.ChangeTo(popup);

    public void ShowNotification(string text, bool success, float showTime, float delay) => Notifier.Tell(text, success, showTime, delay);
}

public sealed partial class InGamePopupPrefabs
{
    /// <summary>
    /// The string finds the prefab, and here as in several below it differs from the property's
    /// name. Renaming the property is harmless to the lookup; changing the string is not.
    /// </summary>
    public SceneObject? PopupRoyaltyPackVer2 => GetPopupByName("PopupRoyaltyVer2");

    public SceneObject? SpecialVideoReward => GetPopupByName("PopupSpecialVideoReward");

    public SceneObject? PopupVideoEndGame => GetPopupByName("PopupEndGameVideo");

    public SceneObject? PopupForceupdateVersion => GetPopupByName("PopupForceUpdateVersion");

    public SceneObject? RewardBox => GetPopupByName("PopupRewardBox");

    public SceneObject? PopupCallingBackUp => GetPopupByName("PopupCallingBackup");

    public SceneObject? PopupGameWin => GetPopupByName("PopupGameComplete");

    /// <summary>
    /// Easily taken for ItemReward below: this one asks for PopupRewardItem, that one for
    /// PopupItemReward.
    /// </summary>
    public SceneObject? PopupReward => GetPopupByName("PopupRewardItem");

    public SceneObject? ItemReward => GetPopupByName("PopupItemReward");

    public SceneObject? StarterPack => GetPopupByName("PopupStarterPack");

    public SceneObject? VipPack => GetPopupByName("PopupVipPack");

    public SceneObject? PopupPushTicketLuckyPack => GetPopupByName("PopupPushTicket");

    public SceneObject? VideoReward => GetPopupByName("PopupVideoReward");

    public SceneObject? GameLose => GetPopupByName("PopupGameLose");

    public SceneObject? Revival => GetPopupByName("PopupRevival");

    public SceneObject? Rate => GetPopupByName("PopupRate");

    public SceneObject? Info => GetPopupByName("PopupItemInfo");

    public SceneObject? Notice => GetPopupByName("PopupNotice");

    public SceneObject? PremiumPack => GetPopupByName("PopupPremiumPack");
}
