namespace Quorvel.Game.Events;

/// <summary>How good a gift sock is.</summary>
public enum TypeGiftEvent
{
    None = -1,
    Normal = 0,
    Rare = 1,
    SuperRare = 2,
}
