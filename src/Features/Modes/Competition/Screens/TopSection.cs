using Lindro;

namespace Quorvel.Game.Modes;

/// <summary>The header of a range of places.</summary>
public abstract class TopSection<T> : SectionData where T : TopSectionView
{
    /// <summary>The last place of the range.</summary>
    public int top;

    protected virtual int First => indicate;

    public override UIInfinityItem Handle(InfiniteList list)
    {
        var view = list.OutSectionPool();
        view.Object.Need<T>().label.Text = top == 1 ? ScriptLocalization.competition_top_place : $"TOP {First} - {top}";
        return view;
    }
}

public abstract class TopSectionView : Behaviour
{
    public Label label = null!;
}
