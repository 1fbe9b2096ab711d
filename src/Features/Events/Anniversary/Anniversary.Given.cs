namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

    /// <summary>Nothing is told to the server of it.</summary>
    public sealed class CSUpdateAnniversary2021;
