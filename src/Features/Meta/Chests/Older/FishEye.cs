/*
 * Scales one carousel chest each frame by its distance from the middle of the scroll view and,
 * once it is large enough, makes it the choice of the shared LuckyChestManager; a tap only
 * scrolls, and the choice follows from the new position.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>A chest of the carousel: it grows towards the middle, and there it becomes the chosen one.</summary>
public sealed class FishEye : Behaviour
{
    private const float higherY = -380, ScaleOfChosen = 0.8f;

    public ChestType chestType;
    public LuckyChestManager luckyChestManager = null!;
    public ScrollView myPanel = null!;
    public float cellWidth = 180, downScale = 0.4f;

    private Button myWidget = null!;
    private Vector2 myLocalScale;

    protected override void OnStart() => (myWidget, myLocalScale) = (Object.Need<Button>(), Object.LocalScale);

    protected override void OnUpdate()
    {
        var pos = myPanel.Object.ToLocal(Object.Position).X;
        var dist = MathF.Min(MathF.Abs(pos), cellWidth);
        // With a button 180 wide and a start scale of 1, the middle gives 1 and a full cell away
        // gives (180 - 180 * 0.4) / 180 = 0.6; ScaleOfChosen is passed within 90 of the middle.
        Object.LocalScale = (cellWidth - dist * downScale) / myWidget.Size.X * myLocalScale;
        Object.LocalPosition = Object.LocalPosition with { Y = higherY };
        myWidget.Selected = chestType == luckyChestManager.chestType;
        if (myWidget.Selected || Object.LocalScale.Y <= ScaleOfChosen) return;
        luckyChestManager.chestType = chestType;
        // In an engine lesson the manager shows the engine chest whichever chest is in front,
        // while its chestType still takes this chest's own type.
        luckyChestManager.OnChangeChestType(EngineChests.IsLesson ? ChestType.EngineChest : chestType);
    }

    public void OnClick() => myPanel.BringToMiddle(Object);
}
