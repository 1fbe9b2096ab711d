namespace Lindro;

/// <summary>An entry of a list: takes a view from it, fills it and hands it over.</summary>
public interface IHandleItem<in TList>
{
    UIInfinityItem Handle(TList list);
}

/// <summary>An entry that can refresh the view it filled last.</summary>
public interface IUpdateItem<in TList>
{
    void Update(TList list);
}

/// <summary>A header among the entries.</summary>
[SettingsGroup]
public abstract class SectionData : IHandleItem<InfiniteList>
{
    /// <summary>The entry that it stands before.</summary>
    public int indicate;

    public abstract UIInfinityItem Handle(InfiniteList list);
}
