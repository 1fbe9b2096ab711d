using Simple;

namespace Quorvel.Game.Events;

/// <summary>The upgrade event's refunds, perks and shop.</summary>
public sealed class Popup_Event_Upgrade : BasePopup<Popup_Event_Upgrade>;

public sealed class UIEUpgrade : UIEClockIcon;

/// <summary>Counts RefundTab0 to RefundTab3, RefundTotal or FreePacks.</summary>
public sealed class UpgradeNotify : Notify<WrapperUpgrade>;

/// <summary>A part of the upgrade event's popup: it shows the event, and again whenever that announces itself.</summary>
public abstract class UpgradeView : SimpleBehaviour
{
    /// <summary>The event that it last showed; a purchase or a video still counts for it after the popup has gone.</summary>
    protected WrapperUpgrade wrapper { get; private set; } = null!;

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperUpgrade>(OnChange);
        if (Center.Instance.Get<WrapperUpgrade>() is not { itemShops.Length: > 0 } running) return;
        wrapper = running;
        Refresh(isFirst: true);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperUpgrade>(OnChange);

    protected abstract void Refresh(bool isFirst);

    /// <summary>Shows a ship, drone or wing as the player has it.</summary>
    protected static void Show(HangarItem cell, int kind, int type)
    {
        var shelf = WrapperUpgrade.ShelfOf(kind);
        cell.Show(shelf, type, shelf.RankOf(type), shelf.LevelOf(type), isLocked: !shelf.IsOwned(type));
    }

    private void OnChange(WrapperUpgrade changed)
    {
        wrapper = changed;
        Refresh(isFirst: false);
    }
}
