/*
 * Turns a canvas's tree into one back-to-front list that serves both drawing and touch. Read
 * recycles the sheets of the last run, then opens one for the canvas; Open and Unfold call each
 * other down through nested panels, and Gather, Mask and SortByDepth prepare the contents of one
 * panel at a time. Draw and AddTo walk the result, so they show the tree as it stood at the last
 * Read. Sheets and lists are reused, so one instance holds one result.
 */
namespace Quorvel.Engine;

/// <summary>What a canvas shows, from the back to the front: panels by sorting order, widgets by depth, then as they stand in the tree.</summary>
internal sealed class PaintOrder
{
    private readonly List<Sheet> _sheets = [];
    private readonly Stack<Sheet> _spare = new();
    /// <summary>
    /// Unfold calls itself while still looping over its list, so each level of nesting needs its
    /// own; they return here emptied.
    /// </summary>
    private readonly Stack<List<Item>> _spareLists = new();

    public PaintOrder Read(Canvas canvas)
    {
        foreach (var sheet in _sheets)
        {
            sheet.Items.Clear();
            _spare.Push(sheet);
        }
        _sheets.Clear();
        Open(canvas, 1, Area.Everywhere);
        if (_sheets.Count > 1) _sheets.Sort(Sheet.BackToFront);
        return this;
    }

    /// <summary>
    /// Appends without clearing. ShownWidget.TouchedAt searches from the end, so this order decides
    /// which widget gets the finger.
    /// </summary>
    public void AddTo(List<ShownWidget> shown)
    {
        foreach (var sheet in _sheets)
        foreach (ref readonly var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sheet.Items))
            if (item.What is Widget widget and not Canvas) shown.Add(item.Shown(widget));
    }

    public void Draw(DrawList list)
    {
        foreach (var sheet in _sheets)
        foreach (ref readonly var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sheet.Items))
            if (item.What is not Canvas) list.Draw(item.What, item.Alpha, item.Clip == Area.Everywhere ? null : item.Clip);
    }

    /// <summary>A panel with a sorting order of its own gets a sheet of its own.</summary>
    private void Open(Panel panel, float alpha, Area clip)
    {
        if (!_spare.TryPop(out var sheet)) sheet = new Sheet();
        (sheet.Order, sheet.Depth, sheet.Number) = (panel.SortingOrder ?? 0, panel.Depth, _sheets.Count);
        // Number was taken from the count before this, so sheets with equal order and depth stay
        // in the order they were opened. A canvas without a SortingOrder counts as 0, so a panel
        // with -1 goes behind it.
        _sheets.Add(sheet);
        Unfold(panel, alpha, clip, sheet);
    }

    private void Unfold(Panel panel, float alpha, Area clip, Sheet sheet)
    {
        sheet.Items.Add(new Item(panel, alpha, clip, 0, 0));
        // Narrowed only after the panel itself was added: its own picture is not cut by its
        // ClipArea, only what hangs under it.
        if (panel.Clips) clip = clip.And(panel.ClipArea);
        if (clip.IsEmpty) return;

        if (!_spareLists.TryPop(out var found)) found = [];
        Gather(panel.Object, panel, alpha * panel.Alpha, clip, found);
        Mask(found);
        SortByDepth(found);
        foreach (var item in found)
        {
            if (item.What is not Panel inner) sheet.Items.Add(item);
            else if (inner.SortingOrder == null) Unfold(inner, item.Alpha, clip, sheet);
            else Open(inner, item.Alpha, clip);
        }
        found.Clear();
        _spareLists.Push(found);
    }

    private static void Gather(SceneObject thing, Panel panel, float alpha, Area clip, List<Item> found)
    {
        var own = alpha;
        for (var i = 0; i < thing.Behaviours.Count; i++)
        {
            if (thing.Behaviours[i] is not Drawable { InPlay: true } drawable || drawable == panel) continue;
            if (drawable is Panel)
            {
                // Stops at an inner panel, whose children are gathered when Unfold or Open reaches
                // it. It passes on alpha without the panel's own, which Unfold multiplies in.
                found.Add(new Item(drawable, alpha, clip, drawable.Order, found.Count));
                return;
            }
            found.Add(new Item(drawable, own, clip, drawable.Order - drawable.Lift, found.Count));
            // Fades what follows on this object and its children, not the widget's own item: under
            // 0.5, a widget of 0.5 is stored with 0.5 and its children with 0.25.
            if (drawable is Widget widget) own *= widget.Alpha;
        }
        for (var i = 0; i < thing.Children.Count; i++)
            if (thing.Children[i].ActiveInTree) Gather(thing.Children[i], panel, own, clip, found);
    }

    private static void Mask(List<Item> items)
    {
        for (var m = 0; m < items.Count; m++)
        {
            if (items[m].What is not SpriteMask mask) continue;
            // Clips only shrink, so several masks leave their common area. Position in the list
            // does not matter, which lets this run before sorting.
            for (var i = 0; i < items.Count; i++)
                if (mask.Covers(items[i].What)) items[i] = items[i] with { Clip = items[i].Clip.And(mask.WorldBounds) };
        }
    }

    private static void SortByDepth(List<Item> items)
    {
        for (var i = 1; i < items.Count; i++)
        {
            // Items arrive in Number order, so equal depths are already right and a list without a
            // falling step needs no sort.
            if (items[i].Depth >= items[i - 1].Depth) continue;
            items.Sort(Item.BackToFront);
            return;
        }
    }

    /// <param name="Alpha">What is above it lets so much through; its own opacity comes with its colour.</param>
    private readonly record struct Item(Drawable What, float Alpha, Area Clip, int Depth, int Number)
    {
        public static readonly Comparison<Item> BackToFront =
            (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Number.CompareTo(b.Number);

        public ShownWidget Shown(Widget widget) => new(widget, Alpha * widget.Alpha, Clip);
    }

    private sealed class Sheet
    {
        public static readonly Comparison<Sheet> BackToFront = (a, b) =>
            a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Number.CompareTo(b.Number);

        public readonly List<Item> Items = [];
        public int Order;
        public int Depth;
        public int Number;
    }
}
