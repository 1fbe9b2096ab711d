using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>One thing that may drop, and how likely it is.</summary>
[SettingsGroup]
public sealed class PowerUpItemDrop
{
    /// <summary>None: nothing drops.</summary>
    public SceneObject? itemDrop;
    public float rateDropItem = 1;

    /// <summary>From 1: how much of it.</summary>
    public int level = 1;
}

/// <summary>A moment at which one of several things is due.</summary>
[SettingsGroup]
public sealed class TimePowerUpItemDrop
{
    /// <summary>Seconds after the start.</summary>
    public int time;
    public List<PowerUpItemDrop> powerUpItemDrops = [];
}

/// <summary>Hands out power-ups by the clock: what is due falls where the next enemy dies.</summary>
public sealed class PowerupItemController : Behaviour, ITimedDrops, IJoinsLevel
{
    private const float Scatter = 0.9f;

    public bool isDropItem = true;
    public float timeDelay;
    public List<TimePowerUpItemDrop> timePowerUpItemDrops = [];

    /// <summary>When all of the list is out, one more of these comes down at every turn of so many seconds.</summary>
    public bool isTimeLoop;
    public int timeLoopDropItem = 15;
    public List<PowerUpItemDrop> powerupItemControllersForLoop = [];

    /// <summary>Counts through the whole level instead of one wave.</summary>
    public bool LastsWholeLevel;

    private readonly List<PowerUpItemDrop> _due = [];
    private bool _counts;
    private int _next;

    // What the last level still owed is forgotten with it.
    protected override void OnWake() => KillDrops.PowerUp = null;

    public void JoinLevel(LevelManager level)
    {
        if (LastsWholeLevel) Run(StartCountTime());
    }

    public IEnumerator StartCountTime()
    {
        if (!isDropItem) yield break;
        _counts = true;
        yield return Wait.Seconds(timeDelay);
        for (int second = 1, sinceLoop = 1; _counts; second++, sinceLoop++)
        {
            // A moment that was passed while nothing fell is still due.
            while (_next < timePowerUpItemDrops.Count && timePowerUpItemDrops[_next].time <= second) TakeDue(timePowerUpItemDrops[_next++]);
            if (isTimeLoop && _next == timePowerUpItemDrops.Count && sinceLoop >= timeLoopDropItem)
            {
                DropFromAbove();
                sinceLoop = 0;
            }
            yield return Wait.Seconds(1);
        }
    }

    public void StopCountDownTime() => _counts = false;

    /// <summary>One item, with the value that its level has in the table.</summary>
    public static SceneObject Spawn(SceneObject template, int level, Vector2 place)
    {
        var item = BattlePools.ItemPool.Spawn(template, place);
        if (item.Get<ItemController>() is not { } pickUp) return item;
        pickUp.ShowLevel(level);
        if (item.Get<PuMonoData2021>() is { } data && DamageItemPowerupInGameSheetSource.GetDictionary().TryGetValue((int)pickUp.name, out var row) && row.Value.Length > 0)
            data.Now = row.Value[Math.Clamp(level - 1, 0, row.Value.Length - 1)];
        return item;
    }

    private void TakeDue(TimePowerUpItemDrop moment)
    {
        if (Pick(moment.powerUpItemDrops) is not { itemDrop: not null } drop) return;
        _due.Add(drop);
        KillDrops.PowerUp = Release;
    }

    private void Release(Vector2 place)
    {
        for (var i = 0; i < _due.Count; i++)
            _ = Spawn(_due[i].itemDrop!, _due[i].level, place + new Vector2(Rng.Play.Range(-Scatter, Scatter) * i, Rng.Play.Range(-0.4f, 0.4f) * i));
        _due.Clear();
    }

    private void DropFromAbove()
    {
        if (Pick(powerupItemControllersForLoop) is { itemDrop: { } template } drop)
            _ = Spawn(template, drop.level, new Vector2(Rng.Play.Range(-2.5f, 2.5f), View.Height / 2));
    }

    private static PowerUpItemDrop? Pick(List<PowerUpItemDrop> choices)
    {
        var left = Rng.Play.Range(0, choices.Sum(choice => choice.rateDropItem));
        foreach (var choice in choices)
            if (choice.rateDropItem > 0 && (left -= choice.rateDropItem) <= 0) return choice;
        return null;
    }
}
