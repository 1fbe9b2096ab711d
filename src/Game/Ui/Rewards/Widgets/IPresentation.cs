namespace Quorvel.Game.Ui;

/// <summary>Can show things of one class.</summary>
public interface IPresentation<in T>
{
    void Display(T item, int index);
}

/// <summary>All that the widgets of rewards may have to show.</summary>
public static class Presentation
{
    /// <summary>False, and a line in the log, if the view cannot show it.</summary>
    public static bool Display(object view, object item) => item switch
    {
        RewardInfo reward => Show(view, reward),
        KeyValueItem reward => Show(view, reward),
        PromotionItem reward => Show(view, reward),
        BaseEngine engine => Show(view, engine),
        MultipleLevelReward reward => Show(view, reward),
        ShipReward ship => Show(view, ship),
        HangarUnit unit => Show(view, unit),
        PieceData piece => Show(view, piece),
        long effect => Show(view, effect),
        AircraftTypeEnum or WingmanTypeEnum or WingTypeEnum => Show(view, HangarUnit.Of((Enum)item)),
        _ => Show(view, item),
    };

    private static bool Show<T>(object view, T item) where T : notnull
    {
        if (view is IPresentation<T> able)
        {
            able.Display(item, 0);
            return true;
        }
        Log.Error($"[{view.GetType().Name}][No Implement interface IPresentation<{item.GetType().Name}>]");
        return false;
    }
}
