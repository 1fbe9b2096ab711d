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

    /// <summary>How likely it is for the squad in play.</summary>
    public float RateNow => itemDrop == null || PUController.Helps(itemDrop) ? rateDropItem : 0;
}

/// <summary>A moment at which one of several things is due.</summary>
[SettingsGroup]
public sealed class TimePowerUpItemDrop
{
    /// <summary>Seconds after the start.</summary>
    public int time;
    public List<PowerUpItemDrop> powerUpItemDrops = [];
}

/// <summary>An item that was drawn and waits for the next kill.</summary>
public readonly record struct ItemDropCollect(SceneObject itemDrop, int level);

/// <summary>Hands out power-ups by the clock: what is due falls where the next enemy dies.</summary>
public sealed partial class PowerupItemController : Behaviour, ITimedDrops, IJoinsLevel
{
    public bool isDropItem = true;
    public float timeDelay;
    public List<TimePowerUpItemDrop> timePowerUpItemDrops = [];

    /// <summary>One of these falls where nothing that is due would help the squad.</summary>
    public List<PowerUpItemDrop> Otherwise = [];

    /// <summary>When all of the list is out, one more may come down whenever more than so many seconds have passed.</summary>
    public bool isTimeLoop;
    public int timeLoopDropItem = 15;

    /// <summary>Their rates are percent; what is left of a hundred is nothing.</summary>
    public List<PowerUpItemDrop> powerupItemControllersForLoop = [];

    /// <summary>Counts through the whole level instead of one wave.</summary>
    public bool LastsWholeLevel;

    private readonly List<ItemDropCollect> _listItemDrop = new(8);
    private bool _counts;
    private int _dropCount;

    /// <summary>Seconds counted. A moment that is passed is due, whatever became of those before it.</summary>
    public int TimeCount
    {
        get;
        set
        {
            field = value;
            while (_dropCount < timePowerUpItemDrops.Count && timePowerUpItemDrops[_dropCount].time <= value) GetItemDrop(_dropCount++);
        }
    }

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
            TimeCount = second;
            if (isTimeLoop && _dropCount >= timePowerUpItemDrops.Count && sinceLoop > timeLoopDropItem)
            {
                DropItemLoop();
                sinceLoop = 0;
            }
            yield return Wait.Seconds(1);
        }
    }

    public void StopCountDownTime() => _counts = false;

    /// <summary>Draws one of a moment's choices, for the next kill.</summary>
    public void GetItemDrop(int index)
    {
        if (Draw(index) is not { } drop) return;
        _listItemDrop.Add(drop);
        KillDrops.PowerUp = OnDropItem;
    }

    public void OnDropItem(Vector2 position)
    {
        for (var i = 0; i < _listItemDrop.Count; i++)
            _ = Spawn(_listItemDrop[i].itemDrop, _listItemDrop[i].level, position + new Vector2(Rng.Play.Range(-1f, 1f), Rng.Play.Range(-0.5f, 0.5f)) * i);
        _listItemDrop.Clear();
    }

    public void DropItemLoop()
    {
        if (Pick(powerupItemControllersForLoop, outOf: 100) is { } drop)
            _ = Spawn(drop.itemDrop, drop.level, new Vector2(Rng.Play.Range(-2f, 2f), View.Height / 2));
    }

    /// <summary>One item, with the value that its level has in the table.</summary>
    public static SceneObject Spawn(SceneObject template, int level, Vector2 place)
    {
        var item = BattlePools.ItemPool.Spawn(template, place);
        if (item.Get<ItemController>() is not { } pickUp) return item;
        pickUp.ShowLevel(pickUp.name == powerupName.superAttack ? int.MaxValue : level);
        if (item.Get<PuMonoData2021>() is { } data && DamageItemPowerupInGameSheetSource.GetDictionary().TryGetValue((int)pickUp.name, out var row)
            && row.Value.Length > 0)
            data.Now = row.Value[Math.Clamp(level - 1, 0, row.Value.Length - 1)];
        return item;
    }

    private ItemDropCollect? Draw(int index)
    {
        var choices = timePowerUpItemDrops[index].powerUpItemDrops;
        var rates = RatesOf(choices);
        return rates > 0 ? Pick(choices, rates) : Pick(Otherwise, RatesOf(Otherwise));
    }

    private static float RatesOf(List<PowerUpItemDrop> choices)
    {
        var rates = 0f;
        foreach (var choice in choices) rates += choice.RateNow;
        return rates;
    }

    private static ItemDropCollect? Pick(List<PowerUpItemDrop> choices, float outOf)
    {
        var left = Rng.Play.Range(0, outOf);
        foreach (var choice in choices)
            if (choice.RateNow is > 0 and var rate && (left -= rate) <= 0)
                return choice.itemDrop == null ? null : new ItemDropCollect(choice.itemDrop, choice.level);
        return null;
    }
}
