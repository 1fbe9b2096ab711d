using System.Collections;

namespace DuckRace;

/// <summary>Starts and stops the spawners under it, and brings the boosters that the player held.</summary>
public sealed class LevelRaceManager : Behaviour
{
    private const float SecondsBetweenBoosters = 0.4f, SecondsToGrow = 0.2f;

    private static readonly Vector2 BoosterPlace = new(0, 2.5f);

    public SceneObject Duck = null!;

    private List<ISpawnObject> spawnObj = [];

    /// <summary>The boosters that are still to come.</summary>
    public bool[] BuffItem { get; set; } = [];

    protected override void OnWake() => spawnObj = Object.GetAll<ISpawnObject>();

    protected override void OnEnable()
    {
        Listen(RaceNews.Start, _ => spawnObj.ForEach(spawner => spawner.HandleSpawn()));
        Listen(RaceNews.PrepareOver, _ => spawnObj.ForEach(spawner => spawner.HandleReleaseObj()));
        Listen(RaceNews.Booster, _ => Run(DropBoosters()));
    }

    private IEnumerator DropBoosters()
    {
        if (spawnObj.OfType<SpawnItem>().FirstOrDefault() is not { } items || WrapperDuckRace.Running is not { } wrapper) yield break;

        BuffItem = wrapper.UseItemBuffOutGame();
        for (var kind = 0; kind < BuffItem.Length; kind++)
        {
            if (!BuffItem[kind]) continue;

            yield return Wait.Seconds(SecondsBetweenBoosters);
            BuffItem[kind] = false;

            // It is spent already, and a slow river would not bring it before the duck leaves the middle.
            if (items.SpawnObj(kind, BoosterPlace) is not { } booster) continue;

            booster.Seeks = Duck;
            booster.Object.ScaleTo(1, SecondsToGrow).From(Vector2.Zero).Ease(Ease.OutBack);
        }
    }
}

/// <summary>Takes back what has floated out of sight.</summary>
public sealed class DestroyObjectOver : Behaviour
{
    protected override void OnTriggerEnter(Contact contact) => contact.Object.GetInParent<ISpawned>()?.Release();
}
