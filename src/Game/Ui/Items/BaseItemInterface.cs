namespace Quorvel.Game.Ui;

/// <summary>A pooled cell of an inventory that can be touched.</summary>
public abstract class BaseItemInterface : UIHandle
{
    private Action? _onTouch;

    public abstract void LoadUI(IItemData item);

    public void SetOnTouch(Action? onTouch)
    {
        _onTouch = onTouch;
        SetCollider(onTouch != null);
    }

    public void OnTouch() => _onTouch?.Invoke();

    public override void Dispose()
    {
        base.Dispose();
        _onTouch = null;
        GC.SuppressFinalize(this);
    }
}
