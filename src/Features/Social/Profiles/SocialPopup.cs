namespace Quorvel.Game.Social;

/// <summary>A popup that asks the server when it is shown, and not when it is only made.</summary>
public abstract class SocialPopup<T> : BasePopup<T> where T : SocialPopup<T>
{
    protected const float ShortToast = 1.5f;

    protected sealed override void OnEnable()
    {
        if (PopupStack.Contains(this)) OnShown();
    }

    protected abstract void OnShown();

    /// <summary>Until it is hidden; messages with other data are passed over.</summary>
    protected void Hear<TData>(EventName.LoadProfile name, Action<TData> handler) => Listen($"{name}", message =>
    {
        if (message.Data is TData data) handler(data);
    });
}
