/*
 * Shows the saved wishes on the chest screen and hands them to the chests by kind. It loads them
 * once on waking and again whenever the selection popup sends Changed.
 */
namespace Quorvel.Game.Meta;

/// <summary>The cards that the player wishes for, two of each kind. Chests give them more often.</summary>
public sealed class WishListLuckyBox : Behaviour
{
    public static readonly News<List<int>> Changed = new("update_slot_wish_list");
    public const int SlotsOfKind = 2;

    public SceneObject[] sPlus = [];
    public UIItemAdapter[] uIItemAdapters = [];

    /// <summary>Ships, then drones, then wings; -1 is an empty slot.</summary>
    public List<int> listSlot { get; private set; } = [];

    /// <summary>
    /// Reads the cache anew on each call, with values below 1 for empty slots.
    /// </summary>
    public static List<int> Saved() =>
        [.. CardKind.All.SelectMany(kind => Enumerable.Range(0, SlotsOfKind).Select(slot => WexoCacheGame.GetItemWishList(kind.Number, slot)))];

    protected override void OnWake()
    {
        Listen(Changed, message => LoadItem(message.Data));
        LoadItem(Saved());
    }

    /// <summary>
    /// For drones, number 1, it skips 2 entries and takes the next 2. Before the first load the
    /// result is empty.
    /// </summary>
    public int[] WishesOf(CardKind kind) => [.. listSlot.Skip(kind.Number * SlotsOfKind).Take(SlotsOfKind)];

    public void OnClickWishList()
    {
        if (!PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupSelectWishList>()?.ShowPopup();
    }

    private void LoadItem(List<int> slots)
    {
        listSlot = slots;
        foreach (var (place, card) in slots.Index())
        {
            sPlus[place].Active = card < 1;
            // Clears the old card first, so that a slot that is now empty doesn't keep it.
            uIItemAdapters[place].DisposeAndDeActive();
            if (card > 0) uIItemAdapters[place].Create(new RewardInfo((ItemTypeEnum)card, 0)).Active = true;
        }
    }
}
