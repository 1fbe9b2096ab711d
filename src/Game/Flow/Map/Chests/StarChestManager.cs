/*
 * Keeps the map's chest in step with the world in front. ShowWorld runs on enabling and on each
 * world message; it reads the star totals, keeps them for the popup and ends in ShowState. When
 * the popup closes or a mini chest is taken, ShowState alone runs, since claiming changes the
 * chests but not the stars.
 */
namespace Quorvel.Game.Meta;

/// <summary>The map's chest: how many stars the shown world has, and whether a chest waits.</summary>
public sealed partial class StarChestManager : Behaviour
{
    private const int LevelOfChests = 3;

    private static readonly Colour Emptied = Colour.Parse("575757");

    public Label lRequireStarNormal = null!, lRequireStarsExtra = null!;
    public Picture sStarNormal = null!, sChest = null!;
    public SceneObject fx_StarChest = null!;
    public TweenPart anim = null!;
    public SceneObject chest = null!;

    /// <summary>
    /// Set together by ShowWorld and handed to the popup on a click, so both show the same figures.
    /// </summary>
    private int currentWorld = 1, totalStarWorld, totalStarExtra;

    private static string Difficulty => GameContext.DIFFICULT_CAMPAIGN;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, message => ShowWorld(message.Data));
        Listen(MessageID.ON_CLAIM_STAR_CHEST_REWARD_EXTRA, _ => PvpUtil.SendUpdatePlayer("StarChest", ""));
        Listen(PopupStarChest.Closes, _ => ShowState());
        // Shows the current world at once, without waiting for the next message.
        ShowWorld(ChangeDifficultCampaign.World);
    }

    public void OnClickBtnChest()
    {
        if (StarChests.MayClaim(RewardConfigManager.Where.reward_star_chest))
            HomeUIManager.Instance?.GetPopup<PopupStarChest>()?.SetDataStar(totalStarWorld, totalStarExtra, currentWorld).ShowPopup();
    }

    public void StopFx() => fx_StarChest.Active = false;

    /// <summary>
    /// StarsIn looks only at whether the number is Extra, so the 1 passed here stands for the
    /// normal levels as a whole.
    /// </summary>
    private void ShowWorld(int world)
    {
        (currentWorld, totalStarWorld, totalStarExtra) = (world, StarChests.StarsIn(world, Difficulty, 1),
            StarChests.StarsIn(world, Difficulty, StarChests.Extra));
        // With the limit at 3, the chest appears from 4 on.
        chest.Active = CacheGame.GetMaxLevel3Difficult() > LevelOfChests;
        var colour = Difficulty switch { GameContext.DIFFICULT_NOMAL => "[38B6CF]", GameContext.DIFFICULT_HARD => "[CBA136]", _ => "[DE3129]" };
        sStarNormal.Sprite = StarChests.StarOf(Difficulty);
        // The last threshold serves as the full count, and [-] ends the colour begun by the tag.
        lRequireStarNormal.Text = $"{colour}{totalStarWorld}/{Constant.STAR_UNLOCK_REQUIRE[^1]}[-]";
        lRequireStarsExtra.Text = $"{totalStarExtra}/{Constant.EXTRA_STAR_UNLOCK_REQUIRE}";
        ShowState();
    }

    private void ShowState()
    {
        // Range(1, 4) yields 1, 2, 3 and 4, so the extra chest has to be claimed too before the
        // picture gets its tick.
        var isEmpty = Enumerable.Range(1, StarChests.Extra).All(number => StarChests.IsClaimed(currentWorld, Difficulty, number));
        (sChest.Sprite, sChest.Tint) = (StarChests.PictureOf(Difficulty) + (isEmpty ? "_tick" : ""), isEmpty ? Emptied : Colour.White);
        fx_StarChest.Active = anim.Enabled = StarChests.HasReady(currentWorld, Difficulty);
        // Sets the chest upright, as the animation may have stopped at an angle.
        if (!anim.Enabled) anim.Object.LocalRotation = 0;
    }
}
