namespace QuorvelSDK.CrossPromotion;

// What these classes offer besides, and the game itself never calls.

public sealed partial class VideoController
{
    public void StopVideo() => rawImage.Stop();
}

public sealed partial class PromoController
{
    public void ShowAllChild(bool show) => Object.Children.ToList().ForEach(child => child.Active = show);

    public void ShowChildAtIndex(int index, bool show) => ChildAt(index)?.Active = show;

    public void DestroyAllChild() => Object.Children.ToList().ForEach(child => child.Destroy());

    public void DestroyChildAtIndex(int index) => ChildAt(index)?.Destroy();

    private SceneObject? ChildAt(int index)
    {
        var child = Object.Children.ElementAtOrDefault(index);
        if (child == null) Log.Warn("Index of promo out of bound");
        return child;
    }
}

public static class TagHelper
{
    /// <summary>Any text is a tag: none has to be announced.</summary>
    public static void AddTag(string tag) { }

    public static bool IsTagExisted(string tag) => Scenes.FindTag(tag) != null;
}

public static class PromoTag
{
    public const string Ads = "MorvanePromoAds";
    public const string Float = "MorvaneFloatPromo";
    public const string Fixed = "MorvaneFixedPromo";
}

public static class VideoUrls
{
    /// <summary>Links of the sample promotion, for trying the player.</summary>
    public static IReadOnlyList<string> Sample { get; } = ["swarm-fixed.txt", "swarm-float.txt", "boss-fixed.txt", "boss-float.txt"];
}
