/*
 * Shows one tab's missions in rows borrowed from a pool, and lets the player ask for another daily
 * mission. Enabling a tab points the pool at the tab's root, then Reload loads the data, gets the
 * rows, fills them and puts them in order; a message can run Reload again. The pool moves rows
 * between two lists and hides those left over. The daily filter gives each row its swap action and
 * switches the swap buttons on and off together.
 */
namespace Quorvel.Game.Meta;

/// <summary>One tab's list of missions, sorted by what the player can do.</summary>
public sealed class HPB_UI_Mission_Generator : GeneratorBehaviour<HBP_UI_Mission_Data, HBP_UI_Mission_Item>
{
    private static readonly Comparer<HBP_UI_Mission_Item> RowOrder = Comparer<HBP_UI_Mission_Item>.Create(HBP_UI_Mission_Item.Compare);

    public HBP_UI_Mission_Creator Pool = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;
    public SceneObject root = null!;
    public bool isReloadWithMessage = true, clearOnDisable = true;
    public string eventOnReload = "";

    protected override void OnEnable()
    {
        (creator, Pool.root) = (Pool, root);
        Reload(null);
        scrollView.ResetPosition();
        // When this is off, the list is only built on enabling, and eventOnReload is not used.
        if (isReloadWithMessage) Listen(eventOnReload, Reload);
    }

    protected override void OnDisable()
    {
        // Drops this list's hold on the rows; the pool still keeps them in its own lists.
        if (clearOnDisable) items.Clear();
    }

    public void Reload(Message? message)
    {
        LoadData();
        CreateItem();
        // There can be more items than data after the list has shrunk: with 5 items and 3
        // missions, items 3 and 4 are hidden.
        foreach (var (i, item) in items.Index()) item.Object.Active = i < data.Count;
        Generate();
        // Sorted after Generate, since the comparison needs filled rows. Only the place under the
        // parent changes, not the order of items, so item i still belongs to data i. Rows that
        // compare equal keep the order of the data.
        foreach (var (place, item) in items.Order(RowOrder).Index()) item.Object.IndexInParent = place;
        grid.Arrange();
        scrollView.KeepInside();
    }
}

/// <summary>The rows that the three tabs share.</summary>
public sealed class HBP_UI_Mission_Creator : Behaviour, ICreator<HBP_UI_Mission_Item>
{
    public SceneObject Template = null!;
    public SceneObject? root;

    private readonly List<HBP_UI_Mission_Item> inPool = [], outPool = [];

    public HBP_UI_Mission_Item Get()
    {
        var row = inPool.FirstOrDefault() ?? root!.AddChildKeepState(Template).Need<HBP_UI_Mission_Item>();
        // Does nothing for a row just copied from the template, which was never in this list.
        inPool.Remove(row);
        Out(row);
        return row;
    }

    public void Out(HBP_UI_Mission_Item row)
    {
        // The row may have last been used under another tab's root.
        row.Object.SetParent(root, keepWorldPlace: false);
        outPool.Add(row);
        row.Object.Active = true;
    }

    public void In(HBP_UI_Mission_Item row) => row.Object.Active = false;

    /// <summary>Takes all rows back.</summary>
    public void Refresh()
    {
        // The rows move but stay visible until Call. With 10 rows out, Refresh, then 7 times Get,
        // then Call hides the 3 not taken again.
        inPool.AddRange(outPool);
        outPool.Clear();
    }

    /// <summary>Hides those that are not in use.</summary>
    public void Call() => inPool.ForEach(In);
}

/// <summary>Fills the daily rows, and lets the player swap one for another.</summary>
public sealed partial class HBP_UI_Mission_Daily_Filter : HBP_UI_Mission_Filter
{
    public SceneObject root = null!, btnChange = null!;
    public Picture icon = null!;

    private bool change;

    protected override void OnEnable()
    {
        ClickChange(null);
        Listen(PassNews.Daily, ClickChange);
    }

    public override void Fill(HBP_UI_Mission_Data data, HBP_UI_Mission_Item item)
    {
        base.Fill(data, item);
        // A row without a UIMissionSwap is passed over. The key is read at the press, from the row
        // data as it is then.
        item.Get<UIMissionSwap>()?.OnClick = () => AskToSwap(data.key);
    }

    public void ClickChange(Message? message)
    {
        DeActiveChange();
        // Without a current pass the comparison with null is false, which hides the button.
        btnChange.Active = HomeBattlePass.Current?.client.timeMissionChange < HomeBattlePass.SwapsPerDay;
    }

    public void OnClickChange() => ShowSwaps(!change);

    public void DeActiveChange() => ShowSwaps(false);

    /// <summary>
    /// The one place that writes change, so flag, icon and rows agree. A mission that is not under
    /// way gets no button even while swapping is on.
    /// </summary>
    private void ShowSwaps(bool isOn)
    {
        (change, icon.Sprite) = (isOn, isOn ? "UI5_Event_Xmas_Icon_x" : "UI5_Endless_Btn_Change");
        foreach (var swap in root.GetAll<UIMissionSwap>())
            (swap.rootObject.Active, swap.btnChange.Object.Active) = (isOn, swap.Object.Need<HBP_UI_Mission_Item>().IsUnderWay);
    }

    private void AskToSwap(string key)
    {
        if (!Presses.MayAct()) return;

        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.label_change + "?").SetBtnCancel(null, autoClose: true)
            .SetBtnOK(() =>
            {
                // Only the request goes out; no mission or row is changed here, and swapping is
                // switched off without waiting for an answer.
                new CSChangeMission { key = key }.Send(false);
                DeActiveChange();
            }, autoClose: true);
    }
}
