namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WeeklyEvent
{
    public void Add(int medals, string why, string where, string detail) => Credit(medals, why, where, detail, isLogged: true);
}
