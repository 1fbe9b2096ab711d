using System.Collections;

namespace DuckRace;

/// <summary>Drops things on the river while a race runs.</summary>
public interface ISpawnObject
{
    void HandleSpawn();

    void HandleReleaseObj();
}

/// <summary>Something on the river that can go back to its pool.</summary>
public interface ISpawned
{
    void Release();
}

/// <summary>Drops things of one kind, drawn by the weights of the race's time and difficulty, ever more often.</summary>
public abstract class SpawnObject<T> : Behaviour, ISpawnObject where T : Behaviour, ISpawned
{
    /// <summary>In the order of the table's weights.</summary>
    public SceneObject[] templates = [];

    /// <summary>Seconds between two drops: at the start, and where they stop shrinking.</summary>
    public float max_reduce = 2, min_reduce = 1;

    /// <summary>Seconds between two shrinking steps, and what one takes off.</summary>
    public float time_to_reduce = 5, time_reduce_one_second = 0.1f;

    protected float positionX;

    /// <summary>What is on the river now.</summary>
    public static List<T> ListObjAlive { get; } = [];

    public float timeToNext { get; private set; }

    /// <summary>The row of weights in force.</summary>
    protected int indexTime => Math.Min((int)(Race.TimeGame / TimeToChangeRate()), maxIndexTime);

    protected int maxIndexTime => Rates.Count() - 1;

    /// <summary>The weights, a row for each step of the race.</summary>
    protected abstract IEnumerable<IRaceRateRow> Rates { get; }

    protected static MainSceneDuckRace Race => MainSceneDuckRace.Race;

    protected override void OnWake() => positionX = ConstDuckRace.Get(ConstDuckRace.DISTANCE_FROM_MID);

    protected override void OnDestroy() => ListObjAlive.Clear();

    public void HandleSpawn()
    {
        timeToNext = max_reduce;
        Run(Drop());
        Run(Quicken());
    }

    public void HandleReleaseObj()
    {
        foreach (var thing in ListObjAlive.ToArray()) thing.Release();
        StopAll();
    }

    public T? SpawnObj()
    {
        if (templates.Length == 0) return null;

        var weights = GetRate();
        if (weights.Length != templates.Length) Log.Error($"{Object} has {templates.Length} templates and {weights.Length} weights");
        return SpawnObj(templates.GetRandomByWeight(weights, out _)!, GetPosition());
    }

    public T? SpawnObj(int index, Vector2 position) => templates.Length == 0 ? null : SpawnObj(templates[index], position);

    /// <summary>The place is the river's own, however near the camera is.</summary>
    public T SpawnObj(SceneObject template, Vector2 position)
    {
        var thing = ConstDuckRace.GeneralPool.Spawn(template, Object.ToWorld(position), Object.Rotation, Object);
        (thing.LocalPosition, thing.LocalScale) = (position, template.LocalScale);
        ListObjAlive.Add(thing.Need<T>());
        return ListObjAlive[^1];
    }

    protected float[] GetRate()
    {
        var row = Rates.ElementAt(indexTime);
        return Race.difficult switch { ModeDifficult.Medium => row.rateNormal, ModeDifficult.Hard => row.rateHard, _ => row.rateEasy };
    }

    protected abstract Vector2 GetPosition();

    protected virtual float TimeToChangeRate() => 15;

    protected Vector2 Lane(bool isDucks, float aboveTop) =>
        new(Race.PositionPlayer.X >= 0 == isDucks ? positionX : -positionX, Race.posAnchorTop.LocalPosition.Y + aboveTop);

    private IEnumerator Drop()
    {
        while (true)
        {
            SpawnObj();
            yield return Wait.Seconds(timeToNext);
        }
    }

    private IEnumerator Quicken()
    {
        while (timeToNext > min_reduce)
        {
            yield return Wait.Seconds(time_to_reduce);
            timeToNext -= time_reduce_one_second;
        }
    }
}

/// <summary>Drops obstacles into the duck's lane.</summary>
public sealed class SpawnEnemy : SpawnObject<EnemyRaceBase>
{
    protected override IEnumerable<IRaceRateRow> Rates => SpawnEnemyRateDuckRaceSheetSource.GetDictionary().Values;

    protected override Vector2 GetPosition() => Lane(isDucks: true, aboveTop: 5);
}

/// <summary>Drops items into the other lane. Its first three are the boosters: star, oxygen, heart.</summary>
public sealed class SpawnItem : SpawnObject<ItemBuffRaceBase>
{
    protected override IEnumerable<IRaceRateRow> Rates => SpawnItemRateDuckRaceSheetSource.GetDictionary().Values;

    protected override Vector2 GetPosition() => Lane(isDucks: false, aboveTop: 1);
}

/// <summary>Lays speed lines into the other lane.</summary>
public sealed class SpawnLine : SpawnObject<Item_LineSpeed>
{
    protected override IEnumerable<IRaceRateRow> Rates => SpawnLineRateDuckRaceSheetSource.GetDictionary().Values;

    protected override Vector2 GetPosition() => Lane(isDucks: false, aboveTop: 11);
}
