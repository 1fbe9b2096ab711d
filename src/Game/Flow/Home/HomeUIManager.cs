using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The root of the home screen's interface: all its popups, and the back key.</summary>
public sealed class HomeUIManager : UIManagerBase<HomeUIManager>
{
    private const int LevelOfOffers = 6;

    public PopupHome PopupHome = null!;

    public StartupPopups startup { get; } = new();

    /// <summary>The first visit of a calendar day.</summary>
    public static bool firstTimeLoginToDay { get; private set; }

    protected override int Rank => 0;

    protected override IPopup BottomPopup => PopupHome;

    /// <summary>Opens a popup when the player comes to rest at home. Before level 7 only notices get through.</summary>
    public void EnqueuePopup(StartupQueue startupQueue, BaseStartupPopupData type)
    {
        if (startupQueue == StartupQueue.Notify || CacheGame.GetMaxLevel3Difficult() > LevelOfOffers) startup.Enqueue(startupQueue, type);
    }

    protected override void OnWake()
    {
        firstTimeLoginToDay = !NewDay.IsToday;
        base.OnWake();
    }

    protected override void OnStart()
    {
        Listen("M_OnOpenDoorComplete", _ => FirstSteps.ShowAtHome(this));
        Run(startup.Show(this));
        Run(MakeReady());
    }

    /// <summary>What is opened first is made while the doors are still closed, so that no tap has to wait for it.</summary>
    private IEnumerator MakeReady()
    {
        foreach (var popup in (Type[])[typeof(PopupLevelPrepareInfo), typeof(PopupSelectLevelHome), typeof(PopupSquad)])
        {
            GetPopup(popup);
            yield return null;
        }
    }

    protected override void OnUpdate()
    {
        if (!Input.IsPressed(GameKey.Back) || PopupStageManager.isWaiting || LoadingSceneManager.isLoadingScene) return;
        if (PopupStack.PopupStackCount > 0) PopupStack.Peek()!.OnClickBtnBack();
    }
}
