namespace Quorvel.Game.Ui;

/// <summary>Fits a popup to the shape of the screen.</summary>
public sealed class ScalePopup : Behaviour
{
    public Vector2 scaleScreenLong = new(0.938f, 0.95f);
    public Vector2 scaleScreenNormal = Vector2.One;
    public Vector2 scaleScreenNormalWide = new(0.91f, 0.89f);
    public Vector2 scaleScreenWide = new(1.11f, 1);
    public Vector2 scaleScreenBigWide = new(0.75f, 0.68f);
    public bool usingAwake;

    protected override void OnWake()
    {
        if (usingAwake) Fit();
    }

    protected override void OnStart()
    {
        if (!usingAwake) Fit();
    }

    private void Fit()
    {
        CacheGame.SetRatioScreen(ScreenShape.Current.Ratio);
        Object.LocalScale = CacheGame.GetRatioScreen() switch
        {
            > 1.9f => scaleScreenLong,
            >= 1.72f => scaleScreenNormal,
            >= 1.65f => scaleScreenNormalWide,
            >= 1.45f => scaleScreenWide,
            _ => scaleScreenBigWide,
        };
    }
}

/// <summary>Shows a background that several popups share for as long as this one is there.</summary>
public sealed class SharePopupBG : Behaviour
{
    public SceneObject shareBackground = null!;

    protected override void OnEnable() => shareBackground.Active = true;

    protected override void OnDisable() => shareBackground.Active = false;
}
