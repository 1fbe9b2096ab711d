using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>A popup that comes and goes at once, and whose marked methods can be called by key.</summary>
public abstract class BasePopupEvent : BasePopup<BasePopupEvent>
{
    public override IEnumerator OnShowPopup()
    {
        AppearAtOnce();
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        VanishAtOnce();
        yield break;
    }

    protected override void OnWake()
    {
        base.OnWake();
        EventManage.Instance.Register(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        EventManage.Instance.Unregister(this);
    }
}
