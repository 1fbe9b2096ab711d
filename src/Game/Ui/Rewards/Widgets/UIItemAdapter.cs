namespace Quorvel.Game.Ui;

/// <summary>A place for one reward of any kind: it borrows the widget that can show it.</summary>
public class UIItemAdapter : Behaviour, IDisposable
{
    /// <summary>Who answers a tap: the widget, which tells what the reward is, or the slot with its action.</summary>
    public enum ActionState
    {
        Use_Root_Action,
        Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action,
        Use_Custom_Action,
        Not_Action,
    }

    public ActionState CustomActionState;

    public IUIHandleManage cache { get; set; } = UIHandleCache.Shared;

    public UIHandle? handle { get; private set; }

    public Action? AdapterAction { get; set; }

    /// <summary>Shows it in the place of what was there.</summary>
    public SceneObject Create(IReward? reward)
    {
        Dispose();
        handle = reward?.Handle(cache);
        if (handle == null) Log.Error($"not handle of {reward?.GetType().Name}");
        handle?.PutUnder(Object);
        ValidateAction();
        return Object;
    }

    /// <summary>To be called after the state or the action has changed.</summary>
    public void ValidateAction()
    {
        var isOwn = CustomActionState == ActionState.Use_Custom_Action
            || (CustomActionState == ActionState.Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action && AdapterAction != null);
        handle?.SetCollider(!isOwn && CustomActionState != ActionState.Not_Action);
        if (Get<Button>() is { } button) button.TakesTaps = isOwn;
    }

    public void OnClick() => AdapterAction?.Invoke();

    public virtual void Dispose()
    {
        // A pooled row that went home has sent the widget home too, and another slot may have it by now.
        if (handle.Alive() && handle.Object.Parent == Object) handle.Dispose();
        handle = null;
        GC.SuppressFinalize(this);
    }

    public void DisposeAndDeActive()
    {
        Dispose();
        Object.Active = false;
    }
}
