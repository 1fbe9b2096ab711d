/*
 * Presents a chest's name, look and contents in a popup. Set takes a ChestInfo, fills the header
 * and empties the reward list; Append then adds rewards and draws the grid. Both return the popup,
 * so the calls can be chained.
 */
namespace Quorvel.Game.Meta;

/// <summary>How a chest is called and looks.</summary>
public record ChestInfo(string chestName, string chestInfo, string chestSprite, Colour color, string starSprite = "UI5_Pass_Item_Aura_Yellow");

/// <summary>Tells what a chest holds before it is earned.</summary>
public sealed partial class Popup_Info_Box : BasePopup<Popup_Info_Box>
{
    public static readonly ChestInfo premium = new("Premium Chest II", "Battle Pass", "UI5_Pass_Item_Box_1", new(1, 0.9215686f, 0.01568628f, 0.7f), "UI5_Pass_Item_Aura_Blue");
    public static readonly ChestInfo basic = new("Premium Chest I", "Battle Pass", "UI5_Pass_Item_Box_2", new(0, 1, 1, 0.7f));
    public static readonly ChestInfo DailyQuestChest1 = new("Daily Quest Chest", "Complete daily missions to get rewards", "UI5_Pack_Art_Daily_1", new(1, 0, 1));
    public static readonly ChestInfo DailyQuestChest2 = new("Daily Quest Special Chest", "Complete daily missions to get rewards", "UI5_Pack_Art_Daily_2", new(1, 0, 0));

    public Label lChestName = null!, lChestInfo = null!;
    public Picture sChestStar = null!, sChest = null!;
    public Grid grid = null!;
    public UIItemAdapter itemChest = null!;

    /// <summary>
    /// Holds plain objects, so that rewards of different types can share one grid.
    /// </summary>
    private readonly List<object> _ls = [];

    /// <summary>
    /// Does not draw the grid, so at least one Append has to follow. Called after Append, it would
    /// empty the list again.
    /// </summary>
    public Popup_Info_Box Set(ChestInfo info)
    {
        (lChestName.Text, lChestInfo.Text, sChest.Sprite, sChestStar.Sprite) = (info.chestName, info.chestInfo, info.chestSprite, info.starSprite);

        // Lightened, or red would not be read on the dark panel.
        lChestName.Tint = lChestInfo.Tint = Colour.Between(info.color.WithAlpha(1), Colour.White, 0.55f);
        _ls.Clear();
        return this;
    }

    public Popup_Info_Box Append<T>(IEnumerable<T> rewards)
    {
        // OfType drops null entries. Calls add up until the next Set: two rewards and then three
        // draw a grid of five.
        _ls.AddRange(rewards.OfType<object>());
        grid.ShowRewards(itemChest, _ls);
        return this;
    }
}
