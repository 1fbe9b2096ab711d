namespace Quorvel.Game.Ui;

/// <summary>The button of a tab, under a <see cref="TabSelector"/>: it looks chosen only when the switch went through.</summary>
public sealed class TabHandle : Button
{
    public ITab? Tab;

    public TabSelector? Selector => Object.GetInParent<TabSelector>();

    protected override void OnClick()
    {
        if (Tab != null) Selector?.Select(Tab);
    }
}
