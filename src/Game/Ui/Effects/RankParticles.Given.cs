namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class AircraftAnimations
{
    public void PlayAnimations(int type, Rank rank, int sortingOrder)
    {
        SpriteAnim.Play(HangarShelf.Ships.FramesOf(type, rank));
        SpawnFx_Aircraft(rank, sortingOrder);
    }
}
