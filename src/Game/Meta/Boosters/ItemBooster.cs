/*
 * Shows one booster's tile and switches that booster on or off for the next level.
 * PanelBoosterHandler calls Show with fresh stock whenever quantities change, and OnClick handles
 * taps. The choice itself lives in CacheGameStatic, so both paths end in ShowChoice, which reads
 * it back.
 */
namespace Quorvel.Game.Meta;

/// <summary>One booster: how many are left, and whether the next level gets it.</summary>
public sealed class ItemBooster : Behaviour
{
    private const int MostShown = 99;

    public BoosterType boosterType;
    public Picture sBG = null!;
    public Label lQuantity = null!;
    public SceneObject goPlus = null!, infinite = null!, Chosen = null!;
    public PanelBoosterHandler panelBoosterHandler = null!;

    private bool _runs;

    public int Quantity { get; private set; }

    /// <summary>One that runs against the clock is always on, and none is spent.</summary>
    public void Show(int quantity, bool runs)
    {
        (Quantity, _runs) = (quantity, runs);
        if (runs) CacheGameStatic.EnableTimerBooster(boosterType);
        else CacheGameStatic.DisableTimerBooster(boosterType);
        // With stock left and no clock running, neither branch applies, so the player's earlier
        // choice survives a refresh.
        if (runs) CacheGameStatic.EnableBooster(boosterType);
        else if (quantity <= 0) CacheGameStatic.DisableBooster(boosterType);
        // 99 is shown as "99", 100 as "99+"; zero is left blank because the plus sign takes its
        // place.
        lQuantity.Text = runs || quantity <= 0 ? "" : quantity > MostShown ? "99+" : $"{quantity}";
        (goPlus.Active, infinite.Active) = (!runs && quantity <= 0, runs);
        ShowChoice();
    }

    public void OnClick()
    {
        if (PopupStageManager.isWaiting) return;
        panelBoosterHandler.ChangeTextDes(boosterType);
        // The description has changed by now, so a tap still explains a running booster, though it
        // cannot switch it off.
        if (_runs) return;
        if (Quantity <= 0)
        {
            PopupRegistry.Current?.GetPopup<PopupBuyBooster>()?.ShowPopup();
            return;
        }
        if (CacheGameStatic.IsBoosterActived(boosterType)) CacheGameStatic.DisableBooster(boosterType);
        else CacheGameStatic.EnableBooster(boosterType);
        ShowChoice();
    }

    private void ShowChoice()
    {
        var isChosen = CacheGameStatic.IsBoosterActived(boosterType);
        Chosen.Active = isChosen;
        sBG.Sprite = isChosen ? "panel_row_gold" : "panel_row";
    }
}
