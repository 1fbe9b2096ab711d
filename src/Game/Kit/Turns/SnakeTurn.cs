namespace Quorvel.Game.Kit;

/// <summary>An enemy that is a part of a snake and follows the part before it.</summary>
public interface ISnakePart
{
    ISnakePart? beforeMe { get; set; }

    ISnakePart? afterMe { get; set; }

    bool canTakeDamage { get; set; }

    /// <summary>Becomes the head and leads.</summary>
    void OpenEye();

    void GrowTail();

    void UpdateTransform();
}

/// <summary>Brings a snake, part by part. It can be hurt once it is whole.</summary>
public sealed class SnakeTurn : TurnManager
{
    public float timeToNextEnemy;

    /// <summary>Head and tail included: at least 3.</summary>
    public int number = 1;

    private ISnakePart? _lastSpawnPart;

    public bool isSpawning { get; private set; }

    public override int GetTotalEnemy() => number;

    protected override void OnUpdate()
    {
        for (var i = 0; i < EnemyList.Count; i++)
            if (EnemyList[i] is ISnakePart part && Leads(EnemyList[i])) part.UpdateTransform();
    }

    protected override int Spawn()
    {
        if (enemy is not ISnakePart)
        {
            TwlLog.LogError("Enemy không phải APartOfSnake");
            return 0;
        }
        if (number <= 2)
        {
            TwlLog.LogError("Rắn ngắn quá không chạy được");
            return 0;
        }
        (isSpawning, _lastSpawnPart) = (true, null);
        spawnStream = this.DoActionEveryTime(timeToNextEnemy, number, SpawnPart, Complete, doOnStart: true);
        return number;
    }

    private void SpawnPart()
    {
        var part = (ISnakePart)SpawnEnemy();
        if (_lastSpawnPart == null) part.OpenEye();
        else (part.beforeMe, _lastSpawnPart.afterMe) = (_lastSpawnPart, part);
        _lastSpawnPart = part;
    }

    private void Complete()
    {
        isSpawning = false;
        _lastSpawnPart?.GrowTail();
        foreach (var one in EnemyList)
            if (one is ISnakePart part && Leads(one)) part.canTakeDamage = true;
    }
}
