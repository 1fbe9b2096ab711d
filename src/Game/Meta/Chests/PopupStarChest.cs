/*
 * Lists the star chests of one world at the current difficulty. SetDataStar fills the header and
 * every row and returns the popup, so that a caller can go straight on to ShowPopup. On closing,
 * it tells the map's chest to refresh.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The chests of one world, each with what it holds and what it asks for.</summary>
public sealed class PopupStarChest : BasePopup<PopupStarChest>
{
    public Label lLevel = null!, lStarNormal = null!;
    public Picture sStar = null!, sChest = null!;
    public ItemRewardStarChest[] itemRewardStarChests = [];

    public int World { get; private set; }

    public PopupStarChest SetDataStar(int world)
    {
        World = world;
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        sChest.Sprite = "UI5_SelectLevel_Chest2_" + difficulty;
        sStar.Sprite = $"UI5_SelectLevel_{difficulty}_Star_1";
        lLevel.Text = $"{ScriptLocalization.world} {world}";
        lStarNormal.Text = $"{StarChests.StarsIn(world, difficulty, 1)}";
        foreach (var row in itemRewardStarChests) row.SetData(world);
        return this;
    }

    public override IEnumerator OnHidePopup()
    {
        // StarChestManager listens for this and redraws, since chests may have been claimed here.
        // This method is no iterator, so the message goes out at the call, before the closing
        // routine is stepped through.
        Messages.Send("M_OnChangestatusChest");
        return base.OnHidePopup();
    }

    protected override void OnTapBeside() => OnClickBtnBack();
}
