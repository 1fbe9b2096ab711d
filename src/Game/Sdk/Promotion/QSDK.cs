/*
 * Starts the download of promotions and shows or hides them on the promotion canvas.
 * InitCrossPromotion creates the downloader, which fills CrossGameItems and the cache;
 * ShowFixedPromo then picks from the cache and hands its choice to the canvas's PromoController.
 * The float and hide calls look the canvas up by name and do nothing but warn while it is absent.
 * WaitToShowPromo is a second way to a fixed promotion, held until CanShowFixedPromo(true) raises
 * the flag.
 */
namespace QuorvelSDK.CrossPromotion;

/// <summary>The game's door to the promotion of other games.</summary>
public static class QSDK
{
    public static class CrossPromotion
    {
        public const string DownloaderName = "[PromoDownloader]";
        public const string WaiterName = "[WaitToShowPromo]";
        public const string CanvasName = "MorvanePromoCanvas";

        private static readonly PerRun<List<CrossGameItem>?> Items = new(() => null);
        private static readonly PerRun<List<PromoLastShow>> LastShows = new(() => []);

        /// <summary>The list as it was last downloaded.</summary>
        public static List<CrossGameItem>? CrossGameItems { get => Items.Value; set => Items.Value = value; }

        public static List<PromoLastShow> PromoLastShows => LastShows.Value;

        /// <summary>A second call begins anew.</summary>
        public static void InitCrossPromotion()
        {
            CacheController.RemoveGameDownloaded();
            // The old downloader has to go first: as a persistent singleton it would stay, and the
            // new one would destroy itself on waking.
            Scenes.FindObject(DownloaderName)?.DestroyNow();
            new SceneObject(DownloaderName).Add<PromoDownloadController>();
        }

        public static void ShowFixedPromo()
        {
            // Entries that have outlived their Capping in seconds go, and so do those never really
            // shown. With a Capping of 60, a game shown 61 seconds ago may come again, while one
            // shown 60 seconds ago still waits.
            PromoLastShows.RemoveAll(last => (WallClock.Now - last.LastShow).TotalSeconds > last.GameItem.Capping || last.LastShow == DateTime.MinValue);
            var candidates = CacheController.GetCachePromoInfos()
                .FindAll(item => item.MaxNumberToShow > 0 && !PromoLastShows.Exists(last => last.GameItem.PackageName == item.PackageName));
            if (candidates.Count == 0)
            {
                Log.Warn("Have Not Fixed Promo Available To Show");
                return;
            }
            var chosen = candidates[Rng.Looks.Range(0, candidates.Count)];
            // The new entry still bears the least date, so the next call drops it unless LastShow
            // has been set by then.
            PromoLastShows.Add(new PromoLastShow(chosen));
            PromoCanvasCreator.Initiate().Need<PromoController>().ShowFixedPromo(chosen);
        }

        public static void CanShowFixedPromo(bool can) => CrossPromoFlag.ShowFixedPromo = can;

        public static PromoController? GetPromoController()
        {
            var controller = Scenes.FindObject(CanvasName)?.Get<PromoController>();
            if (controller == null) Log.Warn("Promo Canvas not initial");
            return controller;
        }

        public static void ShowFloatPromo() => GetPromoController()?.ShowFloatPromo();

        public static void HideFixedPromo() => GetPromoController()?.ShowChildByType(PromoType.Fixed, false);

        public static void HideFloatPromo() => GetPromoController()?.ShowChildByType(PromoType.Float, false);
    }
}

/// <summary>When a game was last promoted full screen; the least date until it really was.</summary>
public sealed class PromoLastShow(CrossGameItem item)
{
    public CrossGameItem GameItem = item;
    /// <summary>
    /// Left at its default, which equals DateTime.MinValue, the value that ShowFixedPromo tests
    /// for.
    /// </summary>
    public DateTime LastShow;

    public PromoLastShow() : this(new CrossGameItem()) { }
}

/// <summary>Holds a fixed promotion back until the game says that it may come.</summary>
public sealed class WaitToShowPromo : PersistentSingleton<WaitToShowPromo>
{
    public void StartWait(CrossGameItem item)
    {
        Object.Name = QSDK.CrossPromotion.WaiterName;
        Run(Await(item));
    }

    private System.Collections.IEnumerator Await(CrossGameItem item)
    {
        yield return Wait.Until(() => CrossPromoFlag.ShowFixedPromo);
        PromoCanvasCreator.Initiate().Need<PromoController>().ShowFixedPromo(item);
        // The object outlives scene changes, so it must remove itself once the promotion is handed
        // over.
        Object.Destroy();
    }
}
