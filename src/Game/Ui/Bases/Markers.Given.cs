namespace Quorvel.Game.Ui;

/// <summary>Gives an object a number that code can find it by.</summary>
public sealed class SetID : Behaviour
{
    public int id;
}

/// <summary>Marks an object that one kind of device would not show. It changes nothing here.</summary>
public sealed class IOSDisable : Behaviour;

/// <summary>Marks an object whose scale was tuned by hand. It changes nothing.</summary>
public sealed class ModifyObjectScale : Behaviour;

/// <summary>What some buttons are called in reports.</summary>
public static partial class ButtonId
{
    public static int home_clan { get; set; } = 1;

    public static int home_clan_mission_claim { get; set; } = 1;

    public static int home_extra_pvp { get; set; } = 1;

    public static int home_extra_2v2 { get; set; } = 1;
}
