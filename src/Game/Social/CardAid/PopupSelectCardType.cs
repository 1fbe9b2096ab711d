/*
 * Lets a player pick one card from three grids and ask the clan for it. InitListElements fills the
 * grids and selects the first aircraft; a Chosen message then leads to OnSelectedCallingBackup,
 * which moves the mark and keeps the choice for OnClickBtnConfirm.
 */
namespace Quorvel.Game.Social;

/// <summary>Asks the clan for cards of one ship, drone or wing. Its answer is Confirmed when the request was sent.</summary>
public sealed class PopupSelectCardType : BasePopup<PopupSelectCardType>
{
    public SceneObject gridAircraft = null!, gridDrone = null!, gridWing = null!;
    public SceneObject elementSelectCardTypePrefab = null!;

    /// <summary>The frame around the chosen one.</summary>
    public SceneObject select = null!;

    public ElementSelectCardType? selectedCardType { get; private set; }

    protected override void OnEnable()
    {
        // Listening comes first because InitListElements ends by selecting an entry, and the
        // choice is taken up in the listener.
        Listen(ElementCallingBackup.Chosen, OnSelectedCallingBackup);
        InitListElements();
    }

    public void InitListElements()
    {
        (selectedCardType, select.Active) = (null, false);
        Fill(gridAircraft, ElementSelectCardType.Type.Aircraft, GameContext.AIR_CRAFT_TIER_1.ConvertAll(type => (int)type));
        Fill(gridDrone, ElementSelectCardType.Type.Wingman, GameContext.DRONES_TIER_1.ConvertAll(type => (int)type));
        Fill(gridWing, ElementSelectCardType.Type.Wing, GameContext.WINGS_TIER_1.ConvertAll(type => (int)type));
        // Needs at least one entry in the aircraft grid, or the index fails.
        gridAircraft.Children[0].Need<ElementSelectCardType>().SetAsSelected();
    }

    public void OnSelectedCallingBackup(Message message)
    {
        if (message.Sender is not ElementSelectCardType chosen) return;
        // The old choice is cleared before the new one is marked; the other way round, choosing
        // the same entry twice would leave it unmarked.
        selectedCardType?.SetAsDeselected();
        (selectedCardType, chosen.button.Selected, select.Active) = (chosen, true, true);
        select.SetParent(chosen.Object, keepWorldPlace: false);
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        // The pattern fails both for no choice and for a card that isn't owned; RefusalOf tells
        // the two apart by the null type.
        if (selectedCardType is not { IsOwned: true } chosen)
        {
            Notifier.Tell(RefusalOf(selectedCardType?.type), clickSuccess: false, 1.5f);
            return;
        }
        new CSDonateRequest { planeId = (int)chosen.Card }.Send(false);
        // The request shows up in the clan's room, which has to be entered anew.
        new CSClanJoinChat(Chat.Clan).Send(false);
        // Confirmed is given before closing; OnSkip closes without it.
        Choose(PopupAnswer.Confirmed);
        OnClickBtnBack();
    }

    public void OnSkip() => OnClickBtnBack();

    private void Fill(SceneObject grid, ElementSelectCardType.Type kind, List<int> types)
    {
        // Entries already in the grid are reused, so opening again doesn't double them: with 3
        // entries and 5 types, two copies are added.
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

/// <summary>The player asks the clan for cards of this item type.</summary>
public sealed class CSDonateRequest : CSMessage
{
    /// <summary>
    /// Carries the card's number for drones and wings too, not just for aircraft.
    /// </summary>
    public int planeId;

    public override string GetEvent() => Net.Events.CLAN_DONATE_REQUEST;
}
