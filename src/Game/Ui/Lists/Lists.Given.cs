namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public abstract partial class RecordList
{
    public void SetStartIndex(int itemDataIndex) => startIndex = GetJumpIndexForItem(itemDataIndex);
}

public sealed partial class ScrollViewResetPosition
{
    public void UpdateTable() => table.OrNull()?.Arrange();
}

public abstract partial class RecordList<TRecord, TRow>
{
    public void JumpTo30()
    {
        SetStartIndex(30);
        RefreshTableView();
    }

    public void NoSections() => InitTableView(originalData);

    /// <summary>Lays the rows out as after a filling, from <see cref="RecordList.startIndex"/> on.</summary>
    public void RepositionList()
    {
        Object.Active = true;
        ScrollTo(startIndex);
        OnFilled();
    }

    public void ThreeSections() => InitTableView(originalData, [0, 5, 10]);
}

public partial class RecordRow
{
    public int itemNumber => Slot;

    public bool verifyVisibility() => Body is { } body && Object.GetInParent<ScrollView>() is { } view && view.Shows(body);
}
