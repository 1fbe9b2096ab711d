namespace QuorvelSDK.CrossPromotion;

/// <summary>Throws a promotion away. In templates this name means the popups' button.</summary>
[MadeByCode]
public sealed class CloseButton : Behaviour
{
    public SceneObject? parent;

    protected override void OnStart() => Get<Button>()?.Clicked.Add(() => parent?.Destroy());
}

/// <summary>Reports a tap on a promotion.</summary>
public sealed class DirectButton : Behaviour
{
    public VideoController videoController = null!;

    protected override void OnStart() => Get<Button>()?.Clicked.Add(Report);

    private void Report()
    {
        if (videoController.promoInfo is not { } item) return;
        Log.Info($"{item.Name} {videoController.promoType}");
        if (videoController.promoType == PromoType.Float) ClickAdsHandler.OnClickFloatAds(item.PackageName);
        else ClickAdsHandler.OnClickFixedAds(item.PackageName);
    }
}

/// <summary>Where a tap on a promotion ends: there is no store that it could open.</summary>
public static class ClickAdsHandler
{
    public static void OnClickFloatAds(string appId) => OnClickAds(appId, null);

    public static void OnClickFixedAds(string appId) => OnClickAds(appId, null);

    public static void OnClickAds(string appId, string? campaign) { }
}

/// <summary>Marks a promotion's play sign; videos start by themselves.</summary>
public sealed class PlayButton : Behaviour;
