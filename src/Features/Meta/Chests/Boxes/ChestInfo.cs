namespace Quorvel.Game.Meta;

public interface IHandle<in T>
{
    void Handle(T target);
}

public interface IHandle<in T, in TData>
{
    void Handle(T target, TData data);
}

/// <summary>Dresses the popup that tells a chest's contents, and fills its list.</summary>
public interface IChest : IHandle<Popup_Info_Box>, IHandle<UIItemChest, IReward>;

/// <summary>How a chest is called and looks.</summary>
public class ChestInfo(Func<string> name, Func<string> info, string picture, Colour colour) : IChest
{
    public const string UsualFrame = "UI5_Pass_Item_Defaul", PremiumFrame = "UI5_Pass_Item_Preemium";

    private const int WidthOfChest = 96;

    private string? _ownName;

    public string chestName
    {
        get => _ownName ?? name();
        set => _ownName = value;
    }

    public string chestInfo => info();

    public string chestSprite { get; } = picture;

    public Colour color { get; } = colour;

    public string frameSprite { get; init; } = UsualFrame;

    public string starSprite { get; init; } = "UI5_Pass_Item_Aura_Yellow";

    public void Handle(Popup_Info_Box target)
    {
        (target.lChestName.Text, target.lChestInfo.Text, target.sChest.Sprite, target.sChestStar.Sprite) = (chestName, chestInfo, chestSprite, starSprite);
        target.lChestInfo.Object.Active = chestInfo != chestName;
        target.sChest.ResizeByWith(WidthOfChest, resizeIfLessThanWith: true);

        // Lightened, or red would not be read on the dark panel.
        target.lChestName.Tint = target.lChestInfo.Tint = Colour.Between(color.WithAlpha(1), Colour.White, 0.55f);
    }

    public void Handle(UIItemChest target, IReward data) => target.Set(data);
}

/// <summary>The chest of an event or of its board, known by a number.</summary>
public class WeeklyEventChest(Func<string> name, Func<string> info, string picture, Colour colour) : ChestInfo(name, info, picture, colour)
{
    public static implicit operator WeeklyEventChest?(int id) => Popup_Info_Box.ChestOf(id);
}

/// <summary>The festival's moon cake.</summary>
public sealed class MidAutumnEventChest(Func<string> name, Func<string> info, string picture, Colour colour) : WeeklyEventChest(name, info, picture, colour);
