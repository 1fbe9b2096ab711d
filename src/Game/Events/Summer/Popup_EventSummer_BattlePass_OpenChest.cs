namespace Quorvel.Game.Events;

/// <summary>The frame of summer's gift box.</summary>
public sealed class Popup_EventSummer_BattlePass_OpenChest : BasePopup<Popup_EventSummer_BattlePass_OpenChest>;
