/*
 * Shows a ship's, drone's or wing's skills as seven buttons, one for each rank from C to X. The
 * LoadSkills overloads choose a shelf and share Load, which keeps the kind and rank and sets
 * icons, masks and marks. The button handlers go through Point, which moves one info panel to the
 * tapped button, so at most one skill is pointed out at a time.
 */
namespace Quorvel.Game.Meta;

/// <summary>An item's seven skills by rank, C to X: masked until they are reached, marked once they have their second level.</summary>
public sealed partial class PanelSkillUIManager : Behaviour
{
    /// <summary>From rank C up.</summary>
    public Button[] skillSprites = [];

    /// <summary>
    /// Parallel to skillSprites and needs at least as many entries, since one loop fills both.
    /// </summary>
    public SceneObject[] skillMasks = [];

    /// <summary>From rank B up.</summary>
    public SceneObject[] secondLevelMarks = [];

    public SceneObject panelSkillInfo = null!;
    public Picture sActiveIcon = null!;
    public SlideEffect slideEffect = null!;

    /// <summary>
    /// The numbers put Wing before Wingman, while Pick in Load takes ships, drones, wings in that
    /// order.
    /// </summary>
    public enum ShowType { Aircraft = 0, Wing = 1, Wingman = 2 }

    public ShowType showType { get; private set; }

    public Rank currentRank { get; private set; }

    protected override void OnDisable() => panelSkillInfo.Active = false;

    public void LoadSkills(AircraftTypeEnum type) => Load(HangarShelf.Ships, (int)type);

    public void LoadSkills(WingmanTypeEnum type) => Load(HangarShelf.Drones, (int)type);

    public void LoadSkills(WingTypeEnum type) => Load(HangarShelf.Wings, (int)type);

    public void OnClickBtnSkillC() => Point(Rank.C);

    public void OnClickBtnSkillB() => Point(Rank.B);

    public void OnClickBtnSkillA() => Point(Rank.A);

    public void OnClickBtnSkillS() => Point(Rank.S);

    public void OnClickBtnSkillSS() => Point(Rank.SS);

    public void OnClickBtnSkillSSS() => Point(Rank.SSS);

    public void OnClickBtnSkillX() => Point(Rank.X);

    /// <summary>True if there was something to close.</summary>
    public bool OnClickBtnBack()
    {
        // Read before closing, or the answer would be false every time.
        var wasOpen = panelSkillInfo.Active;
        panelSkillInfo.Active = false;
        return wasOpen;
    }

    private void Load(HangarShelf shelf, int type)
    {
        (showType, currentRank) = (shelf.Pick(ShowType.Aircraft, ShowType.Wingman, ShowType.Wing), shelf.RankOf(type));
        for (var i = 0; i < skillSprites.Length; i++)
            (skillSprites[i].Sprite, skillMasks[i].Active) = ($"Skill{shelf.SkillOfRank(type, Rank.C + i)[0]}", Rank.C + i > currentRank);
        // A mark lights six ranks after its skill opened: the first, for rank B, as soon as the
        // rank is past X, the second one rank later.
        for (var i = 0; i < secondLevelMarks.Length; i++) secondLevelMarks[i].Active = currentRank > Rank.X + i;
    }

    private void Point(Rank rank)
    {
        // Rank C is button 0 and rank X button 6, so skillSprites must hold all seven.
        var skill = skillSprites[rank - Rank.C];
        panelSkillInfo.SetParent(skill.Object, keepWorldPlace: false);
        (panelSkillInfo.LocalPosition, panelSkillInfo.Active, sActiveIcon.Sprite) = (Vector2.Zero, true, skill.Sprite);
    }
}
