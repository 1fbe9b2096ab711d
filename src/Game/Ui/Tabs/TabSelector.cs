namespace Quorvel.Game.Ui;

/// <summary>Keeps one of a screen's tabs open, and switches at the player's choice.</summary>
public class TabSelector : SimpleSerializedBehaviour
{
    public ITab defaultTab = null!;

    /// <summary>The screen opens on the default tab every time.</summary>
    public bool isResetWhenDisable = true;

    /// <summary>Off for pages that hold nothing of the server's.</summary>
    public bool NeedsConnection = true;

    public EventCalls Changed = new();

    public ITab? Current { get; private set; }

    protected override void OnEnable()
    {
        if (isResetWhenDisable || Current == null) Open(defaultTab);
    }

    /// <summary>The player's choice.</summary>
    public void Select(ITab tab)
    {
        SoundManager.PlayClickButton();
        if (tab == Current || PopupStageManager.isWaiting) return;
        if (!NeedsConnection || NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) Open(tab);
    }

    /// <summary>The game's own choice: nothing refuses it.</summary>
    public void Open(ITab tab)
    {
        if (Current == null) tab.Enable();
        Current = Current?.Switch(tab) ?? tab;
        foreach (var handle in Object.GetAll<TabHandle>(alsoInactive: true))
            if (handle.Selector == this) handle.Selected = handle.Tab == Current;
        Changed.Invoke();
    }
}
