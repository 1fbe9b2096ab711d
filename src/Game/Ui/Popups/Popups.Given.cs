using System.Collections;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class PopupStageManager
{
    /// <summary>Waiting holds input off until <see cref="ChangeStageBack"/>; a popup's class gives it the stage.</summary>
    public static void ChangeTo(Type? type)
    {
        if (type == Waiting)
        {
            Unnamed.Push(Lock());
            return;
        }
        while (Unnamed.TryPop(out var left)) left.Dispose();
        Give(type);
    }

    public static void ChangeStageBack(string reason = "")
    {
        if (Unnamed.TryPop(out var last)) last.Dispose();
        else _owner = _ownerBefore;
    }
}

public partial class PopupPrefabs
{
    public bool CheckContainKey(Type type) => _dictionaryPopupOutGame.ContainsKey(type.Name);

    public void PushToPopups(IEnumerable<SceneObject?> objects) => PopupPrefabsBase.Register(objects, _popups);
}

public abstract partial class PopupRegistry
{
    /// <summary>The number changes nothing.</summary>
    public IPopup? GetPopup(Type type, int activation) => GetPopup(type);

    public T? GetPopup<T>(int activation) where T : class, IPopup => GetPopup<T>();

    public bool IsExistPopup<T>() where T : class, IPopup => TryGetIfExist<T>(out _);
}

public abstract partial class BasePopup<T>
{
    public T GetPopup() => (T)this;

    public virtual T ShowPopupRemoveStack2(int remove)
    {
        ShowPopupRemoveStack(remove);
        return (T)this;
    }
}

public abstract partial class PopupBase
{
    /// <summary>Hides all down to the popup of that class; back then shows each of them again.</summary>
    public virtual void ShowPopupAndHideAllAboveZPopup(Type type) => Open(HideAbove(type));

    private IEnumerator HideAbove(Type type)
    {
        foreach (var popup in PopupStack.ToArray())
        {
            if (popup.GetType() == type) break;
            popup.NeedBack = true;
            yield return Leave(popup);
        }
        yield return Enter(this);
    }
}

public static partial class PopupStack
{
    /// <summary>Puts all but the bottom one away at once; that one is seen again if it had made room.</summary>
    public static void ClearSequentially()
    {
        PopupStackNext.ClearImmediate();
        while (Open.Count > 1)
        {
            var popup = Pop()!;
            if (popup is PopupBase known) known.VanishAtOnce();
            else popup.GetGameObject().Active = false;
        }
        if (Open is [PopupBase { NeedBack: true } bottom]) bottom.AppearAtOnce();
        PopupStageManager.GiveToTop();
    }
}
