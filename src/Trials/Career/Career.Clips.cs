using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

// How somebody uses clips who watches every one that is ready.
public sealed partial class Career
{
    /// <summary>What a clip for gold brings at home on average.</summary>
    private const int GoldOfClip = 2300;

    /// <summary>He watches every clip that he is offered, where it brings most.</summary>
    public bool WatchesClips { get; init; }

    private static bool IsClipReady => QvAdsManager.Instance.isRewardedVideoAvailable();

    private static bool HasGoldAtHome => Gates.Videos.IsOpen && (VideoOffer.Gold.CanRewardNow || VideoOffer.Random.CanRewardNow);

    /// <summary>Home's offers, gold first, while clips are ready.</summary>
    private void WatchAtHome()
    {
        if (!WatchesClips || !Gates.Videos.IsOpen) return;
        while (IsClipReady && VideoOffer.All.OrderBy(offer => offer != VideoOffer.Gold).FirstOrDefault(offer => offer.CanRewardNow) is { } next)
        {
            var used = next.Used;
            Visit<PopupSpecialVideoReward>(() => next.Used > used, control => control.Calls($"ButtonWatch{next.Detail.Split(' ')[0]}"));
        }
    }

    /// <summary>The result multiplies the flight's gold, which is worth more than home's offers from some world on.</summary>
    private void WatchAtResult()
    {
        if (!WatchesClips || !IsClipReady || ResultVideo is not { IsPaid: false, Added: > 0 } video || video.Added < GoldOfClip && HasGoldAtHome) return;
        PressUntil(() => video.IsPaid, "The result's clip never paid", nameof(PopupGameComplete.ButtonVideoAds));
    }

    private static GoldVideo? ResultVideo => Glance.Top switch { PopupGameComplete won => won.Video, PopupGameLose lost => lost.Video, _ => null };
}
