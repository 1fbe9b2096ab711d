/*
 * Keeps the map's chest button in step with the shown world. OnEnable draws the current world and
 * listens for two messages: one brings another world, the other asks for the same world again
 * after PopupStarChest closes. Both lead to ShowWorld, which remembers the world so that a tap
 * opens the popup for the one on screen.
 */
namespace Quorvel.Game.Meta;

/// <summary>The map's chest: how many stars the shown world has, and whether a chest waits.</summary>
public sealed class StarChestManager : Behaviour
{
    private const int LevelOfChests = 3;

    public Label lRequireStarNormal = null!;
    public Picture sStarNormal = null!, sChest = null!;
    public SceneObject fx_StarChest = null!;
    public TweenPart anim = null!;
    public SceneObject chest = null!;

    private int _world = 1;

    public void OnClickBtnChest()
    {
        if (!PopupStageManager.isWaiting) HomeUIManager.Instance?.GetPopup<PopupStarChest>()?.SetDataStar(_world).ShowPopup();
    }

    protected override void OnEnable()
    {
        // The message must carry an int; null or another type would throw here.
        Listen("M_OnChangeSelectLevelWorld", message => ShowWorld((int)message.Data!));
        Listen("M_OnChangestatusChest", _ => ShowWorld(_world));
        ShowWorld(ChangeDifficultCampaign.World);
    }

    private void ShowWorld(int world)
    {
        _world = world;
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        // The chest first appears when the highest level reaches 4, as 3 itself is not enough.
        chest.Active = CacheGame.GetMaxLevel3Difficult() > LevelOfChests;
        sStarNormal.Sprite = $"UI5_SelectLevel_{difficulty}_Star_1";
        // The last entry of the requirements serves as the goal, whichever chests are already
        // claimed.
        lRequireStarNormal.Text = $"{StarChests.StarsIn(world, difficulty, 1)}/{Constant.STAR_UNLOCK_REQUIRE[^1]}";
        // Chests are numbered from 1, so the range runs from 1 to the number of requirements; a
        // single unclaimed one keeps the chest in full colour.
        var isEmpty = Enumerable.Range(1, Constant.STAR_UNLOCK_REQUIRE.Length).All(number => StarChests.IsClaimed(world, difficulty, number));
        sChest.Sprite = $"UI5_SelectLevel_Chest2_{difficulty}{(isEmpty ? "_tick" : "")}";
        sChest.Tint = isEmpty ? new Colour(0.34f, 0.34f, 0.34f) : Colour.White;
        // The effect and the animation share one condition, so the chest moves only while
        // something can be claimed.
        var calls = StarChests.HasReady(world, difficulty);
        fx_StarChest.Active = calls;
        anim.Enabled = calls;
    }
}
