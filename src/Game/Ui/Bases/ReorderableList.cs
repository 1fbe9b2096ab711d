namespace Quorvel.Game.Ui;

/// <summary>A list that stands in a template as a group of its own, so that lists can hold lists.</summary>
[SettingsGroup]
public abstract class SimpleReorderableList;

public class ReorderableList<T> : SimpleReorderableList
{
    public List<T> List = [];
}
