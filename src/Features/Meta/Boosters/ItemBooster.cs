/*
 * Shows one booster in one of four states: for sale, counted, selected or running on a timer.
 * PanelBoosterHandler picks the state from the stock and the timers, and each state decides
 * through _clickAction what a tap does. Selecting and deselecting also record the choice in
 * CacheGameStatic when there is a row. A timer that runs out clears its saved end and sends the
 * quantity news, which makes the row choose again.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One booster: how many are left, and whether the next level gets it. Without a row it only counts.</summary>
public sealed class ItemBooster : Behaviour
{
    private const string UNSELECTED_BG = "UI5_Boost_BG0", SELECTED_BG = "UI5_Boost_BG1", UNSELECTED_CORNER_BG = "UI5_Boots_NumBG_0",
        SELECTED_CORNER_BG = "UI5_Boots_NumBG_1";
    /// <summary>
    /// Limits the label, not Quantity: 99 reads "99", and 100 reads "99+".
    /// </summary>
    private const int MostShown = 99;
    private const float SecondsOfFlash = 0.27f, FlashScale = 1.4f;

    private static readonly Colour Green = Colour.Parse("5CFF7A");

    public BoosterType boosterType;
    public Picture sBG = null!, sCornerBG = null!;
    public Label lQuantity = null!, lTime = null!;
    public SceneObject goPlus = null!, infinite = null!;
    public PanelBoosterHandler? panelBoosterHandler;

    private Action? _clickAction;
    private Routine? _countTime;

    public int Quantity { get; private set; }

    public bool RunsOnTimer => infinite.Active;

    public void OnClick()
    {
        if (!PopupStageManager.isWaiting) _clickAction?.Invoke();
    }

    /// <summary>None is left: a tap leads to where they are sold.</summary>
    public void SetBuyUI(int sortingLayer)
    {
        // Comes first because it stops a timer, shows the number and sets its own tap action,
        // which the next lines replace.
        SetNormalUI(0);
        (lQuantity.Object.Active, goPlus.Active) = (false, true);
        _clickAction = () => PopupRegistry.Current?.GetPopup<PopupBuyBooster>()?.SetPanelLayerTemporary(sortingLayer).ShowPopup();
    }

    public void SetNormalUI(int quantity)
    {
        goPlus.Active = false;
        UpdateQuantity(quantity, doEffect: false);
        // A count set this way drops any selection, whereas UpdateQuantity alone keeps it.
        SetUnselectedUI();
    }

    public void UpdateQuantity(int quantity, bool doEffect)
    {
        // Showing a count ends the timed state, so a countdown cannot run on behind the number.
        DisableTimerBooster();
        (Quantity, lQuantity.Object.Active, lQuantity.Text) = (quantity, true, quantity > MostShown ? "99+" : $"{quantity}");
        if (doEffect) lQuantity.DoColorEffect(Green, FlashScale, SecondsOfFlash);
    }

    public void SetSelectedUI()
    {
        (sBG.Sprite, sCornerBG.Sprite, _clickAction) = (SELECTED_BG, SELECTED_CORNER_BG, SetUnselectedUI);
        if (panelBoosterHandler == null) return;
        CacheGameStatic.EnableBooster(boosterType);
        panelBoosterHandler.ChangeTextDes(boosterType);
    }

    public void SetUnselectedUI()
    {
        (sBG.Sprite, sCornerBG.Sprite) = (UNSELECTED_BG, UNSELECTED_CORNER_BG);
        // Without a row the tap action stays as it was, and no choice is recorded.
        if (panelBoosterHandler == null) return;
        _clickAction = SetSelectedUI;
        CacheGameStatic.DisableBooster(boosterType);
        panelBoosterHandler.ResetText();
    }

    /// <summary>One that runs against the clock is always on, and none is spent.</summary>
    public void SetTimeUI(long seconds)
    {
        Stop(_countTime);
        EnableTimerBooster();
        // Set after EnableTimerBooster, whose SetSelectedUI would leave a tap that deselects; here
        // a tap just shows the description.
        _clickAction = () => panelBoosterHandler?.ChangeTextDes(boosterType);
        _countTime = Run(CountTime(seconds));
    }

    public void EnableTimerBooster()
    {
        (sBG.Tint, lQuantity.Object.Active, goPlus.Active, infinite.Active) = (Green, false, false, true);
        CacheGameStatic.EnableTimerBooster(boosterType);
        SetSelectedUI();
    }

    public void DisableTimerBooster()
    {
        Stop(_countTime);
        (sBG.Tint, infinite.Active) = (Colour.White, false);
        if (panelBoosterHandler != null) CacheGameStatic.DisableTimerBooster(boosterType);
    }

    private IEnumerator CountTime(long seconds)
    {
        // The end is fixed once and compared with the clock, so late waits do not add up. From 2
        // seconds it shows 2, 1 and 0, and stops below zero.
        for (var end = TimeServer.totalSeconds + seconds; end - TimeServer.totalSeconds is >= 0 and var left;)
        {
            lTime.Text = left.ToTime("hh:mm:ss");
            yield return Wait.RealSeconds(1);
        }

        var ends = OrrinCacheGame.GetBoosterTimer();
        // Saved before the news goes out, because the row reads the timers again to choose between
        // the count and the shop.
        ends[(int)boosterType] = 0;
        OrrinCacheGame.SetAllBoosterTimer(ends);
        Messages.Send(MessageID.ON_CHANGE_BOOSTER_QUANTITY, (boosterType, OrrinCacheGame.GetBoosterQuantity()[(int)boosterType]));
    }
}
