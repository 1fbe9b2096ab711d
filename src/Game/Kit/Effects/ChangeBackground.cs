namespace Quorvel.Game.Kit;

/// <summary>Owns how fast the ground passes: a burst at the start, calm during play, and what turns and enemies ask for.</summary>
public sealed class ChangeBackground : TwlSingleton<ChangeBackground>, ICanGetSpeed
{
    public float speedBgStart = 8;
    public float speedDecorStart = 11;

    /// <summary>Units a second during play.</summary>
    public float speedBgReady = 2;
    public float speedDecorReady = 2.6f;

    /// <summary>The two strips; each repeats after its distance.</summary>
    public SceneObject? stripBG;
    public SceneObject? stripDecor;
    public float distanceMoveBG = 51.2f;
    public float distanceMoveDecor = 56;

    private const float Burst = 15;
    private const float SecondsBeforeScrolling = 0.25f;

    private readonly ScrollingStrip _bg = new();
    private readonly ScrollingStrip _decor = new();
    private float _percentBonusSpeed;
    private bool _isChangeSpeed;

    /// <summary>Seconds in which a strip passes once.</summary>
    public float DurationMoveBg => distanceMoveBG / _bg.Speed;

    public float DurationMoveDecor => distanceMoveDecor / _decor.Speed;

    public float GetSpeed() => _bg.Speed;

    protected override void OnStart()
    {
        PlayBackGroundEffect(0);
        if (ShakeCamera.Instance is { } shaker) shaker.bgShakeObj = Object;
        PointWave.speedProvider = this;
    }

    protected override void OnUpdate()
    {
        _bg.Move(stripBG, distanceMoveBG);
        _decor.Move(stripDecor, distanceMoveDecor);
    }

    /// <summary>Eases both strips to new speeds; 0 seconds changes them at once.</summary>
    public void SetSpeedMoveBackGround(float speedBG, float speedDecor, float timeChange)
    {
        _bg.ChangeSpeed(this, speedBG, timeChange);
        _decor.ChangeSpeed(this, speedDecor, timeChange);
    }

    /// <summary>The rush at the start of a level, and when the ship flies off at its end.</summary>
    public void PlayBackGroundEffect(float timeDelay) => Delay(timeDelay, () =>
    {
        if (EffectList.Instance?.FXLevelReady is { } burst) burst.Active = true;
        SetSpeedMoveBackGround(speedBgStart + Burst, speedDecorStart + Burst, 0);
        _bg.Begin(SecondsBeforeScrolling);
        _decor.Begin(SecondsBeforeScrolling);
    });

    /// <summary>Boosts add up, but only one is in force until the speed is reset.</summary>
    public void ChangePercentSpeedBackGround(float amount, float maxValue)
    {
        if (_isChangeSpeed) return;
        _isChangeSpeed = true;
        _percentBonusSpeed = MathF.Min(maxValue, _percentBonusSpeed + amount);
        ChangeSpeedBackground(1);
    }

    public void ChangeSpeedBackground(float timeChange) =>
        SetSpeedMoveBackGround(speedBgReady * (1 + _percentBonusSpeed), speedDecorReady * (1 + _percentBonusSpeed), timeChange);

    public void ResetSpeedBG(float timeChange)
    {
        _isChangeSpeed = false;
        SetSpeedMoveBackGround(speedBgReady, speedDecorReady, timeChange);
    }
}
