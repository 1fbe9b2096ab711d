using System.Collections;

namespace Quorvel.Game.Tests.Ui;

public abstract class TestPopup<T> : BasePopup<T> where T : TestPopup<T>
{
    /// <summary>How often the next ways in or out break.</summary>
    public int Breaks;

    public override IEnumerator OnShowPopup()
    {
        if (Breaks-- > 0) throw new InvalidOperationException("It broke while showing");
        yield return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return null;
        if (Breaks-- > 0) throw new InvalidOperationException("It broke while hiding");
        yield return base.OnHidePopup();
    }
}

public sealed class PopupA : TestPopup<PopupA>;

public sealed class PopupB : TestPopup<PopupB>;

public sealed class PopupC : TestPopup<PopupC>;

public sealed class PopupD : TestPopup<PopupD>;
