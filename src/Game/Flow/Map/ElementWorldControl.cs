/*
 * Draws one world of the list and reports a click on it. ButtonWorldListControl calls
 * InitElementWorld once after copying the element, then ChangeUIElementWorld each time the list
 * opens, so stars, lock and dot follow the current difficulty.
 */
namespace Quorvel.Game.Flow;

/// <summary>A world in the list: its stars, or a lock, and a dot while one of its chests waits.</summary>
public sealed class ElementWorldControl : Behaviour
{
    /// <summary>
    /// The last star threshold plus that of the extra chest; reaching the sum turns the texts
    /// green.
    /// </summary>
    private static readonly int AllStars = Constant.STAR_UNLOCK_REQUIRE[^1] + Constant.EXTRA_STAR_UNLOCK_REQUIRE;

    public Label lElementWorld = null!, lRequireStarNormal = null!;
    public Picture sStar = null!, sPlanet = null!;
    public SceneObject sLock = null!, sNotice = null!;

    public int indexWorld { get; private set; }

    public void InitElementWorld(int world)
    {
        indexWorld = world;
        sPlanet.Sprite = $"planet_{world}";
    }

    public void ChangeUIElementWorld()
    {
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        var stars = CacheGame.TotalStarInWorld(indexWorld, difficulty, GameContext.LevelCampaignMode.Normal)
            + CacheGame.TotalStarInWorld(indexWorld, difficulty, GameContext.LevelCampaignMode.Extra);
        lElementWorld.Text = $"{indexWorld}. {LocalizationManager.GetTranslation($"name_world_{indexWorld}")}";
        lRequireStarNormal.Text = $"{stars}/{AllStars}";
        lRequireStarNormal.Tint = lElementWorld.Tint = stars >= AllStars ? Colour.Parse("5CFF7A") : Colour.White;
        sStar.Sprite = $"UI5_SelectLevel_{difficulty}_Star_1";
        // If the furthest world is 4, world 5 is locked. A locked world shows no dot, and its
        // chests are not even checked.
        var isLocked = GameContext.GetMaxWorldByDifficult(difficulty) < indexWorld;
        (sLock.Active, sNotice.Active) = (isLocked, !isLocked && ChangeDifficultCampaign.HasChest(indexWorld));
        sPlanet.Tint = isLocked ? new Colour(0.4f, 0.45f, 0.65f) : Colour.White;
    }

    /// <summary>
    /// The map turns to this world and the list closes; for the world already in front, only the
    /// list reacts.
    /// </summary>
    public void OnClickElementWorld() => Messages.Send(MessageID.ON_CHANGE_WORLD, indexWorld);
}
