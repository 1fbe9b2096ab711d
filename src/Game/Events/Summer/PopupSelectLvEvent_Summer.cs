namespace Quorvel.Game.Events;

/// <summary>Summer's page; the event writes its labels.</summary>
public sealed class PopupSelectLvEvent_Summer : PopupSelectLvEvent;
