namespace MidAutumn2023;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperMidAutumn2023
{
    public int[] BasicMaterial => [.. client.basicMaterials];

    public int[] UniqueMaterial => [.. client.uniqueMaterials];

    public int[] MoonCake => [.. client.moonCakes];

    public int[] PackMaterialTime => [.. client.packMaterialTime];

    public int[] StageMission => [.. client.stageMission];

    public int[] ProgressMission => [.. client.progressMission];
}
