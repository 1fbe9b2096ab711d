/*
 * Shows one day of a login calendar, and moves an object around a rectangle's edge. Display fills
 * in title, amount and picture, while Refresh, Enable and Disable pick the state through Show.
 * Appear starts the spring-in, and HighLight adds a light and perhaps a pulse. Spring-in and pulse
 * share the tween's object, so a highlight asked for during the spring-in waits in _whenAppeared
 * until that has finished.
 */
namespace Quorvel.Game.Events;

/// <summary>One day of a login calendar: ahead, ready or claimed.</summary>
public sealed partial class DLItem7 : DLItem<DLItem7>, IPresentation<RewardInfo>, IPresentation<HangarUnit>
{
    /// <summary>
    /// The usual range for gem pictures: 5 gems give 0, raised to pile 1; 25 give pile 2; 30 and
    /// more stay at pile 3.
    /// </summary>
    private const int GemsPerPile = 10;
    private const float SecondsOfPulse = 0.5f, LeastPulse = 0.01f, PixelsPerSize = 24;

    public SceneObject gBgNormal = null!, gBgHighLight = null!, gMark = null!, gEffectNormal = null!;

    /// <summary>Its first child has the trail and the sparks.</summary>
    public SceneObject gLineEffect = null!;

    public Label lCount = null!, lTitle = null!;
    public Picture? sContent;
    public TweenScale tween = null!;

    private Tween? localTween;
    private Action? _whenAppeared;

    private Trail _trail => field ??= gLineEffect.Children[0].Need<Trail>();

    protected override void OnWake() => tween.Finished.Add(() =>
    {
        _whenAppeared?.Invoke();
        // Forgotten once run, or the next Appear would light the day again.
        _whenAppeared = null;
    });

    /// <summary>
    /// The pulse loops without end, so it has to be killed here; a highlight still waiting is
    /// dropped as well.
    /// </summary>
    protected override void OnDisable() => StopHighLight();

    /// <summary>The pile grows with the amount: gems by steps of the range. Empty for what the calendars have no picture of their own for.</summary>
    public static string GetSprite(RewardInfo reward, int range) => (ItemTypeEnum)reward switch
    {
        ItemTypeEnum.Gold => reward.ra > 999 ? "IAP_item_captianpack" : "I5_Daily_Items_Gold1",
        ItemTypeEnum.Gem => $"I5_Daily_Items_Gem{Math.Clamp(reward.ra / range, 1, 3)}",
        ItemTypeEnum.Energy => $"UI5_Daily_Items_E{(reward.ra / 100 is >= 1 and <= 3 and var size ? size : 4)}",
        ItemTypeEnum.Random4StarPilot => "UI5_Item_SRPilot",
        ItemTypeEnum.Random5StarPilot => "UI5_Item_SSRPilot",
        ItemTypeEnum.EpicEngineBox => "",
        var type => type.GetInAtlasDLI7(),
    };

    /// <summary>The calendar's picture, else the item's own.</summary>
    public static string PictureOf(RewardInfo reward, int range = GemsPerPile) =>
        GetSprite(reward, range) is { Length: > 0 } own ? own : RewardKinds.Of(reward).Picture();

    public override void Refresh() => Show(isReady: false, isClaimed: false);

    public override void Enable() => Show(isReady: true, isClaimed: false);

    public override void Disable() => Show(isReady: false, isClaimed: true);

    /// <summary>Springs in, after those that stand before it.</summary>
    public void Appear(float delay)
    {
        tween.StartDelay = delay;
        tween.Restart();
    }

    /// <summary>A light runs around it; unless the pulse is 1, it also swells to that size and back.</summary>
    public void HighLight(float size, float pingPong)
    {
        // Ends an earlier pulse first, or two loops would pull at the same scale.
        StopHighLight();
        // Size 2 makes 48 pixels, turned into world units for the trail, while the particles get
        // half of it, 24.
        _trail.StartWidth = size * PixelsPerSize / View.CanvasPerUnit;
        _trail.Object.Need<Particles>().Size = size * PixelsPerSize / 2;
        if (tween.IsPlaying) _whenAppeared = Light;
        else Light();

        void Light()
        {
            gLineEffect.Active = true;
            // A pulse of 1.005 counts as 1 and only the light runs; 1.1 swells for half a second
            // and shrinks for another.
            if (Math.Abs(pingPong - 1) > LeastPulse)
                localTween = tween.Object.ScaleTo(pingPong, SecondsOfPulse).Ease(Ease.Linear).Loop(-1, LoopKind.Yoyo).Real();
        }
    }

    public void Display(RewardInfo item, int index)
    {
        (lTitle.Text, lCount.Text) = (DayText.Of(index), "x" + GameContext.FormatNumber(item.ra));
        sContent?.Sprite = PictureOf(item);
    }

    public void Display(HangarUnit item, int index)
    {
        (lTitle.Text, lCount.Text) = (DayText.Of(index), item.Name);
        sContent?.Sprite = item.Picture;
    }

    protected override void OnClickSelf() => UIItemReward.ShowInfo(obj, (obj as RewardInfo)?.data);

    private void Show(bool isReady, bool isClaimed)
    {
        gBgNormal.Active = !isReady;
        gBgHighLight.Active = isReady;
        gMark.Active = isClaimed;
        gEffectNormal.Active = !isClaimed;
        // Only a ready day keeps its highlight, so Refresh or Disable after HighLight puts it out.
        if (!isReady) StopHighLight();
    }

    private void StopHighLight()
    {
        (gLineEffect.Active, _whenAppeared) = (false, null);
        _trail.Clear();
        // Without a pulse the scale is left alone, so a spring-in under way is not disturbed. A
        // killed pulse may stop halfway, hence the reset to one.
        if (localTween == null) return;
        localTween.Value.Kill();
        (localTween, tween.Object.LocalScale) = (null, Vector2.One);
    }
}

/// <summary>Runs its object around a rectangle.</summary>
public sealed class FrameRunner : Behaviour
{
    public Vector2 Frame = new(100);
    public float SecondsPerRound = 2;

    /// <summary>
    /// Places the object at once, so that it does not show up where it last stood.
    /// </summary>
    protected override void OnEnable() => OnUpdate();

    protected override void OnUpdate()
    {
        var (sin, cos) = MathF.SinCos((float)(Time.RealNow / SecondsPerRound % 1) * -MathF.Tau);
        // Dividing by the larger part pushes the circle out to a square. With the defaults, a
        // quarter round gives (0, -1) and so (0, -50); an eighth gives the corner (50, -50).
        Object.LocalPosition = new Vector2(cos, sin) / Math.Max(Math.Abs(cos), Math.Abs(sin)) * Frame / 2;
    }
}
