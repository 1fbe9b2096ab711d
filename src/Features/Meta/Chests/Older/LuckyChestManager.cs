/*
 * Switches the panel, title, wish list and sparkle of the carousel to the chest in front. FishEye
 * writes chestType and calls OnChangeChestType when a chest nears the middle; OnEnable shows the
 * stored type again. A chest asked for through FocusChest waits in _chestTypeForce until the next
 * OnEnable, which starts the scroll to it.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The carousel of the older chest screen: the chest in front has the title, the buttons and the sparkle.</summary>
public sealed partial class LuckyChestManager : Behaviour
{
    private const float ScaleOfSparkle = 5;

    public ChestType chestType;
    public SceneObject panelGold = null!, panelGem = null!, panelEngine = null!, panelGem1 = null!;
    public SceneObject chest_golden = null!, chest_gem = null!, chest_engine = null!, chest_diamond = null!;
    public Label lTitle = null!, lUnlockAt = null!;
    public ScrollView uiScrollview = null!;
    public Particles fx_Chest = null!;
    public SceneObject groupWishList = null!;

    private ChestType _chestTypeForce = ChestType.None;

    /// <summary>
    /// The values 0 to 3 are places in Chests and in the panel and title arrays, so all of these
    /// must keep one order.
    /// </summary>
    public enum ChestType { GoldChest = 0, GemChest = 1, EngineChest = 2, GemChest1 = 3, None = 4, EngineChest2 = 5 }

    /// <summary>In the order of their types.</summary>
    private SceneObject[] Chests => [chest_golden, chest_gem, chest_engine, chest_diamond];

    protected override void OnEnable()
    {
        (lUnlockAt.Object.Active, lUnlockAt.Text) = (!EngineChests.AreOpen, Gates.EngineChests.Words);
        OnChangeChestType(chestType);
        uiScrollview.ResetPosition();
        if (_chestTypeForce != ChestType.None) Run(IEFocus());
    }

    public void OnChangeChestType(ChestType type)
    {
        // None (4) and EngineChest2 (5) have no place in the arrays below; for them the screen
        // keeps what it showed.
        if (type > ChestType.GemChest1) return;
        foreach (var (place, panel) in ((SceneObject[])[panelGold, panelGem, panelEngine, panelGem1]).Index()) panel.Active = place == (int)type;
        lTitle.Term = ((string[])["title_lucky_box_golden_chest", "title_lucky_box", "title_lucky_box_engine_chest",
            "title_lucky_box_diamond_chest"])[(int)type];
        groupWishList.Active = type != ChestType.EngineChest;
        SetParentFxChest(Chests[(int)type]);
    }

    public void SetParentFxChest(SceneObject chest)
    {
        fx_Chest.Object.SetParent(chest);
        (fx_Chest.Object.LocalPosition, fx_Chest.Object.LocalScale) = (Vector2.Zero, new Vector2(ScaleOfSparkle));
        fx_Chest.Play();
    }

    public IEnumerator IEFocus()
    {
        yield return null;
        yield return null;
        // A forced type without a chest, such as EngineChest2, gives null and no scroll. The
        // request is cleared either way, so it works once.
        if (Chests.ElementAtOrDefault((int)_chestTypeForce) is { } chest) uiScrollview.BringToMiddle(chest);
        _chestTypeForce = ChestType.None;
    }
}
