/*
 * Plays one promotion's cached video in a loop of choosing, preparing and showing. OnStart hides
 * the child object, subscribes to the player and calls ChoseVideo, which settles promoInfo and
 * starts the preparation; PrepareComplete then sizes, plays and reveals it. A float promotion
 * chooses again whenever it is enabled later.
 */
namespace QuorvelSDK.CrossPromotion;

/// <summary>One promotion: it stays unseen until its video is ready, then loops it.</summary>
public sealed partial class VideoController : Behaviour
{
    private const float FixedWidth = 880;
    private const float Border = 12;

    /// <summary>However high a video is, the close button stays on the screen.</summary>
    private const float MostHeight = 1700;

    public ClipPlayer rawImage = null!;
    public Label? gameName;
    public PromoType promoType;
    public Picture? Background;

    private SceneObject? _childPromo;
    /// <summary>
    /// Once a promotion had to be drawn at random, every later choice is drawn too; one assigned
    /// from outside stays.
    /// </summary>
    private bool _wasDrawn;

    public CrossGameItem? promoInfo { get; set; }

    protected override void OnEnable()
    {
        // While _childPromo is null OnStart has not run yet, and it makes the first choice itself.
        if (promoType == PromoType.Float && _childPromo != null) ChoseVideo();
    }

    protected override void OnStart()
    {
        _childPromo = Object.Children[0];
        _childPromo.Active = false;
        rawImage.Tint = Colour.White;
        EnableBackground(false);
        rawImage.Prepared += PrepareComplete;
        ChoseVideo();
    }

    public void ChoseVideo()
    {
        // The pattern fails for a null promoInfo as well as for an empty PackageName.
        _wasDrawn |= promoInfo is not { PackageName.Length: > 0 };
        if (_wasDrawn) promoInfo = GetRandomPromo();
        if (promoInfo == null) return;
        if (promoType == PromoType.Fixed) CacheController.UpdateNumberShow(promoInfo);
        PrepareVideo();
    }

    public static CrossGameItem? GetRandomPromo() =>
        CacheController.GetCachePromoInfos() is { Count: > 0 } cached ? cached[Rng.Looks.Range(0, cached.Count)] : null;

    public void PrepareVideo()
    {
        rawImage.Source = promoInfo?.CacheOf(promoType) ?? "";
        rawImage.Prepare();
    }

    public void PrepareComplete(ClipPlayer player)
    {
        EnableBackground(true);
        gameName?.PlainText = promoInfo?.Name ?? "";
        if (promoType == PromoType.Fixed)
        {
            // The height follows the video's proportions: 1920 by 1080 gives 880 by 495, while
            // 1080 by 2400 would give about 1956 and is held at 1700.
            var size = new Vector2(FixedWidth, MathF.Min(MostHeight, FixedWidth * player.VideoSize.Y / player.VideoSize.X));
            (Object.LocalScale, _childPromo!.Need<Widget>().Size, rawImage.Size) = (Vector2.One, size, size - new Vector2(Border));
        }
        player.Play();
        _childPromo!.Active = true;
    }

    public void EnableBackground(bool show) => Background?.Object.Active = show;
}
