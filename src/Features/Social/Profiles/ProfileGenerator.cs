namespace Quorvel.Game.Social;

/// <summary>A ship, drone or wing in a profile, only to be looked at.</summary>
public sealed class ProfileCell : AQItem
{
    private const int LastPlainRank = 13;

    public Picture Frame = null!, Icon = null!;
    public Label Level = null!, Stars = null!;
    public SceneObject Lock = null!;

    /// <summary>None for a still picture.</summary>
    public UISpriteAnimation2? Idle;

    /// <summary>None is an empty place.</summary>
    public void Show(ProfileUnit? unit, bool showsTier = false)
    {
        var isOwned = unit is { IsOwned: true };
        Frame.Sprite = unit == null ? "slot_empty" : !showsTier ? "slot_0" : unit.rank > LastPlainRank ? "slot_5" : unit.tier > 1 ? "slot_4" : "slot_0";
        (Icon.Object.Active, Lock.Active, Stars.Object.Parent!.Active) = (unit != null, unit != null && !isOwned, unit != null);
        (Level.Text, Stars.Text) = ($"{unit?.level}", $"{unit?.rank + 1}");
        if (unit == null) return;
        (Icon.Sprite, Icon.Tint) = (unit.Picture, isOwned ? Colour.White : new Colour(0.3f, 0.35f, 0.55f));
        Idle?.prefix = unit.IdlePrefix;
        Idle?.Play();
    }
}

/// <summary>Everything of one kind that the game has, with what a player owns of it; the highest tier first.</summary>
public abstract class ProfileGenerator : AQuorvelLIGenerator<ProfileCell, ProfileUnit>
{
    public PlayerDataUtil.PlayerProfileData? profile { get; set; }

    public abstract ProfileShelf Shelf { get; }

    public void Init(List<ProfileCell> cells) => SetListItem(cells);

    protected override List<ProfileUnit> TakeData() => [.. Shelf.All(profile).OrderByDescending(unit => unit.tier)];

    protected override void Fill(ProfileCell item, ProfileUnit data) => item.Show(data, Shelf == ProfileShelf.Ships);
}

public sealed class AircraftProfileGenerator : ProfileGenerator
{
    public override ProfileShelf Shelf => ProfileShelf.Ships;
}

public sealed class DroneProfileGenerator : ProfileGenerator
{
    public override ProfileShelf Shelf => ProfileShelf.Drones;
}

public sealed class WingProfileGenerator : ProfileGenerator
{
    public override ProfileShelf Shelf => ProfileShelf.Wings;
}
