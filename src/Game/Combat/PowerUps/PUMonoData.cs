namespace Quorvel.Game.Combat;

/// <summary>What a pick-up carries. Items are reused: what a giver sets holds for one life.</summary>
public abstract class PUMonoData : Behaviour;

/// <summary>How much of a boost an item is.</summary>
public sealed class PuMonoData2021 : PUMonoData
{
    /// <summary>A share for boosts, a number of lines for bullets.</summary>
    public float value = 1;

    private float? _given;

    /// <summary>What this one carries: the template's amount, or what its giver said.</summary>
    public float Now
    {
        get => _given ?? value;
        set => _given = value;
    }

    protected override void OnDisable() => _given = null;
}

public sealed class PuMonoCoinData : PUMonoData
{
    public int coin = 1;

    private int? _given;

    public int Worth => _given ?? coin;

    protected override void OnDisable() => _given = null;

    public void SetDataCoin(int worth) => _given = worth;
}

/// <summary>An engine; whoever drops it says which.</summary>
public sealed class PuMonoEngineItemData : PUMonoData
{
    public string engineID = "1";
    public EngineRarity engineRarity;
    public EngineTypeEnum engineType;
    public int starLevel = 1;
    public Sprite? picture;

    public void SetData(BaseEngine engine)
    {
        engineID = engine.ID;
        engineRarity = engine.Rarity;
        engineType = engine.Type;
        starLevel = engine.StarLevel;
        if (picture != null) picture.Name = $"engine_{engine.ID}";
    }
}

public sealed class PuMonoGiftSockData : PUMonoData
{
    public TypeGiftEvent sockRare = TypeGiftEvent.Normal;
}

public sealed class PuMonoTimeItemData : PUMonoData
{
    /// <summary>Seconds more on a mode's clock.</summary>
    public float timeRush = 5;
}

/// <summary>An item that comes in numbered sorts, each with its picture.</summary>
public abstract class PuMonoSort : PUMonoData
{
    /// <summary>From 1.</summary>
    public int data = 1;
    [PictureName] public string[] sprites = [];
    public Sprite? spriteRenderer;

    public void SetData(int sort) => data = sort;

    public void ChangeSprite()
    {
        if (spriteRenderer != null && sprites.Length > 0) spriteRenderer.Name = sprites[Math.Clamp(data - 1, 0, sprites.Length - 1)];
    }
}

public sealed class PuMonoEgg : PuMonoSort;

public sealed class PuMonoBoxAds : PuMonoSort;
