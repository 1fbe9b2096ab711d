namespace Quorvel.Game.Kit;

/// <summary>Owns how fast the ground passes: a burst at the start, calm during play, and what turns and enemies ask for.</summary>
public sealed class ChangeBackground : TwlSingleton<ChangeBackground>, ICanGetSpeed
{
    public float speedBgStart = 8;
    public float speedDecorStart = 11;

    /// <summary>Units a second during play.</summary>
    public float speedBgReady = 2;
    public float speedDecorReady = 2.6f;

    /// <summary>The sky behind, and what passes in front of it. A layer's own speed is its share.</summary>
    public ScrollingLayer[] tweenMoveBG = [];
    public ScrollingLayer[] tweenMoveDecor = [];

    /// <summary>What a campaign's levels fly towards; none where there is no way to go.</summary>
    public Landmark? landmark;

    private const float Burst = 15;

    private ScrollingStrip _bg = null!;
    private ScrollingStrip _decor = null!;
    private float _percentBonusSpeed;
    private bool _isChangeSpeed;

    /// <summary>Whose sky is shown, from 1; 0 for one that belongs to no world.</summary>
    public int World { get; private set; }

    private IEnumerable<ScrollingLayer> Layers => tweenMoveBG.Concat(tweenMoveDecor);

    public float GetSpeed() => _bg.Speed;

    protected override void OnWake()
    {
        base.OnWake();
        (_bg, _decor) = (new ScrollingStrip(this, tweenMoveBG), new ScrollingStrip(this, tweenMoveDecor));
    }

    protected override void OnStart()
    {
        PlayBackGroundEffect(0);
        if (ShakeCamera.Instance is { } shaker) shaker.bgShakeObj = Object;
        PointWave.speedProvider = this;
    }

    /// <summary>Takes a world's pictures: "bg3_far" and so on.</summary>
    public void ShowWorld(int world) => Show(SkyOf(world));

    /// <summary>The same for one of its seven levels: the light changes, and the world's planet comes nearer up to its ruler.</summary>
    public void ShowLevel(int level)
    {
        ShowWorld(GameContext.WorldOf(level));

        // Who has won them all still stands before the last ruler.
        var way = (Math.Clamp(level, 1, GameContext.TOTAL_LEVEL) - 1) % GameContext.LevelsInWorld;
        Light(WorldLook.LightAt(World, way));
        // What a sky shows only now and then is a planet already: nobody flies towards one and past another.
        if (!Layers.Any(layer => layer.Other.Length > 0)) landmark?.Show(World, way);
    }

    /// <summary>What the names of a world's pictures begin with; beyond the last world comes the first one again.</summary>
    public static string SkyOf(int world) => $"bg{(world - 1) % GameContext.TOTAL_WORLD + 1}";

    /// <summary>Has a world's pictures, the largest of all, read aside before they are needed.</summary>
    public static void ReadAhead(int world)
    {
        foreach (var layer in (ReadOnlySpan<string>)["far", "far2", "middle", "near"])
            if ($"{SkyOf(world)}_{layer}" is var picture && Sprites.Has(picture)) Sprites.Find(picture);
        Sprites.Find(Landmark.PictureOf(world));
    }

    /// <summary>Takes the pictures whose names begin so.</summary>
    public void Show(string sky)
    {
        foreach (var layer in Layers)
        {
            layer.Name = $"{sky}_{layer.Object.Name}";
            layer.Other = Sprites.Has(layer.Name + "2") ? layer.Name + "2" : "";
        }
        World = sky.StartsWith("bg", StringComparison.Ordinal) && int.TryParse(sky.AsSpan(2), out var world) ? world : 0;
        Light(SkyLight.Plain);
        landmark?.Object.Active = false;
    }

    private void Light(SkyLight light)
    {
        foreach (var layer in Layers) (layer.Hue, layer.Tint) = (light.Hue, new Colour(light.Strength, light.Strength, light.Strength));
    }

    /// <summary>Eases both strips to new speeds; 0 seconds changes them at once.</summary>
    public void SetSpeedMoveBackGround(float speedBG, float speedDecor, float timeChange)
    {
        _bg.ChangeSpeed(speedBG, timeChange);
        _decor.ChangeSpeed(speedDecor, timeChange);
    }

    /// <summary>The rush at the start of a level, and when the ship flies off at its end.</summary>
    public void PlayBackGroundEffect(float timeDelay) => Delay(timeDelay, () =>
    {
        EffectList.Instance?.FXLevelReady.Light();
        SetSpeedMoveBackGround(speedBgStart + Burst, speedDecorStart + Burst, 0);
        _bg.Begin();
        _decor.Begin();
    });

    /// <summary>Boosts add up, but only one is in force until the speed is reset.</summary>
    public void ChangePercentSpeedBackGround(float amount, float maxValue)
    {
        Log.Info($"======= isChangeSpeed ========= {_isChangeSpeed}");
        if (_isChangeSpeed) return;
        _isChangeSpeed = true;
        _percentBonusSpeed = MathF.Min(maxValue, _percentBonusSpeed + amount);
        ChangeSpeedBackground(1);
    }

    public void ChangeSpeedBackground(float timeChange) =>
        SetSpeedMoveBackGround(speedBgReady * (1 + _percentBonusSpeed), speedDecorReady * (1 + _percentBonusSpeed), timeChange);

    /// <summary>Back to the calm speed of play.</summary>
    public void ResetSpeedBG(float timeChange)
    {
        _isChangeSpeed = false;
        SetSpeedMoveBackGround(speedBgReady, speedDecorReady, timeChange);
    }
}
