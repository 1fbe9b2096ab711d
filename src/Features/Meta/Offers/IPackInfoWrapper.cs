namespace Quorvel.Game.Meta;

/// <summary>An offer, seen as one slide of the carousel.</summary>
public interface IPackInfoWrapper
{
    event Action<long>? OnRemainTimeChange;

    /// <summary>Its key in <see cref="PackSlideInfos"/>.</summary>
    string Key { get; }

    bool NeedCountDown { get; }

    /// <summary>Seconds for which the slide stays.</summary>
    float DelayTime { get; }

    bool IsActive { get; }

    float PriorityOld { get; }

    float PriorityNew { get; }

    float Premium { get; }

    IReadOnlyDictionary<string, PackSlideInfo> PackSlideInfos { get; }

    T? GetData<T>() where T : class;
}

/// <summary>What a kind of slide shows, and the popup that a tap opens with the offer.</summary>
public sealed record PackSlideInfo(string? Term, string Sprite, string? Popup, AircraftTypeEnum? Ship = null, string? Description = null)
{
    public string? Name =>
        Term == null ? null : LocalizationManager.GetTranslation(Term).Replace("%{name}", Ship is { } ship ? HangarValue.AircraftNames(ship) : "");

    public void Click(IPackInfoWrapper offer)
    {
        if (Popup != null && !OfferPopups.Show(Popup, offer.GetData<object>())) HomeWays.TellNotYet();
    }
}
