using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Once a day: a panel for each event and offer that is on.</summary>
public sealed partial class PopupHighlightContent : SimplePopup<PopupHighlightContent>
{
    private const float RoomAroundPanels = 104;
    private const float HighestList = 900;

    private static DateTime? _shownOn;

    public Grid container = null!;
    public ScrollView list = null!;
    public Picture Frame = null!;
    public HighlightContentModule module = null!;

    /// <summary>It was shown today.</summary>
    public static bool showed
    {
        get => _shownOn == CachePvp.dateTime.Date;
        set => _shownOn = value ? CachePvp.dateTime.Date : null;
    }

    public static Dictionary<HighlightContentType, Func<bool>> conditionOpenPanels { get; } = [];

    public static bool x2_gem_shop_cop() => HomeOffers.IsOffered("x2_gem_shop");

    /// <summary>Looks anew at what is on; true when there is something to show.</summary>
    public static bool SetUpConditionOpenPopup()
    {
        conditionOpenPanels.Clear();
        foreach (var running in Center.Instance.All<ILiveEvent>())
            if (running is { Available: true, State: not EventState.ComingSoon, HighlightContentType: not HighlightContentType.None })
                Add(running.HighlightContentType, () => true);
        foreach (var offer in Classes.MakeAllBelow<IHighlight>()) Add(offer.Type, () => offer.IsOn);
        return conditionOpenPanels.Values.Any(holds => holds());
    }

    public override IEnumerator OnShowPopup()
    {
        SetupPanel();
        showed = true;
        return base.OnShowPopup();
    }

    public void SetupPanel()
    {
        foreach (var old in container.Object.Children.ToArray()) old.DestroyNow();
        foreach (var (type, holds) in conditionOpenPanels)
        {
            if (!holds() || module.Get(type) is not { } element) continue;

            var panel = Templates.Spawn(element.Template, container.Object).Need<HighlightPanel>();
            panel.Show(element, () => module.Action(type)?.Invoke());
        }

        container.Arrange();
        list.Size = list.Size with { Y = MathF.Min(container.Size.Y + 16, HighestList) };
        Frame.Size = Frame.Size with { Y = list.Size.Y + RoomAroundPanels };
        list.ResetPosition();
    }

    private static void Add(HighlightContentType type, Func<bool> isOn) =>
        conditionOpenPanels[type] = () => isOn() && !NotShowHighlightToday.list_not_show.Load().Contains(type);
}
