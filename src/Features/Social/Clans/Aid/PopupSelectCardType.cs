/*
 * Lets the player pick one item and sends the request for its card to the clan. Opening fills
 * three grids with tiles and tries to select the first ship. Each tile reports a tap by message,
 * and OnSelectedCallingBackup moves the mark and the frame. Confirming sends the request, closes
 * this screen and turns the one behind it to its history.
 */
namespace Quorvel.Game.Social;

/// <summary>Asks the clan for cards of one ship, drone or wing.</summary>
public sealed class PopupSelectCardType : SubPopupTeam
{
    /// <summary>The screen that it is opened from.</summary>
    public AidTeamPopup? aid;

    public SceneObject gridAircraft = null!, gridDrone = null!, gridWing = null!;
    public SceneObject elementSelectCardTypePrefab = null!;

    /// <summary>The frame around the chosen one.</summary>
    public SceneObject select = null!;

    /// <summary>
    /// Null until an owned tile reports itself, so it stays null after opening when the first ship
    /// is locked.
    /// </summary>
    public ElementSelectCardType? selectedCardType { get; private set; }

    protected override void OnShown()
    {
        // Has to listen before the tiles are filled, because InitListElements selects the first
        // one by message.
        Listen(ElementSelectCardType.Chosen, OnSelectedCallingBackup);
        InitListElements();
    }

    public void InitListElements()
    {
        (selectedCardType, select.Active) = (null, false);
        Fill(gridAircraft, ElementSelectCardType.Type.Aircraft, GameContext.AIR_CRAFT_TIER_1.ConvertAll(type => (int)type));
        Fill(gridDrone, ElementSelectCardType.Type.Wingman, GameContext.DRONES_TIER_1.ConvertAll(type => (int)type));
        Fill(gridWing, ElementSelectCardType.Type.Wing, GameContext.WINGS_TIER_1.ConvertAll(type => (int)type));
        gridAircraft.Children[0].Need<ElementSelectCardType>().SetAsSelected();
    }

    public void OnSelectedCallingBackup(Message<ElementSelectCardType> message)
    {
        var chosen = message.Data;
        // The old tile is cleared before the new one is marked, so tapping the same tile twice
        // leaves it selected.
        selectedCardType?.SetAsDeselected();
        (selectedCardType, chosen.button.Selected, select.Active) = (chosen, true, true);
        select.SetParent(chosen.Object, keepWorldPlace: false);
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        // Covers both no choice and a chosen item that is not owned; RefusalOf has a null case for
        // the first.
        if (selectedCardType is not { IsOwned: true } chosen)
        {
            Notifier.Tell(RefusalOf(selectedCardType?.type), clickSuccess: false, 1.5f);
            return;
        }
        if (!HomeWays.IsOnline()) return;

        new CSDonateRequest((int)chosen.Card).Send(false);
        // The request shows up in the clan's room, which has to be entered anew.
        new CSClanJoinChat(Chat.Clan).Send(false);
        OnClickBtnBack();
        aid?.OpenHistory();
    }

    public void OnSkip() => OnClickBtnBack();

    private void Fill(SceneObject grid, ElementSelectCardType.Type kind, List<int> types)
    {
        // Tiles already in the grid are used again: with 3 there and 5 types, 2 are copied.
        for (var i = 0; i < types.Count; i++)
            (i < grid.Children.Count ? grid.Children[i] : elementSelectCardTypePrefab.Copy(grid)).Need<ElementSelectCardType>().CreateItem(kind, types[i]);
    }

    private static string RefusalOf(ElementSelectCardType.Type? kind) => kind switch
    {
        null => ScriptLocalization.msg_use_another_aircraft,
        ElementSelectCardType.Type.Aircraft => ScriptLocalization.notifi_unlock_aircraft_first,
        ElementSelectCardType.Type.Wingman => ScriptLocalization.notifi_unlock_wingman_first,
        _ => ScriptLocalization.notifi_unlock_wing_first,
    };
}
