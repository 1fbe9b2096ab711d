namespace Quorvel.Game.Save;

/// <summary>Kinds of chests that keys open; the names are part of the save.</summary>
public enum KeyOpenLuckyBox
{
    mysticChest = 0,
    engineChest = 1,
    goldenChest = 2,
    diamondChest = 3,
}
