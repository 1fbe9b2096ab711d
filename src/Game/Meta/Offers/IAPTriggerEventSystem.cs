namespace Quorvel.Game.Meta;

/// <summary>What may call up an offer.</summary>
public enum IAPTriggerEvent
{
    unlock_ac_success = 0, unlock_drone_success = 1, unlock_wing_success = 2,
    evolve_ac_success = 3, evolve_drone_success = 4, evolve_wing_success = 5,
}

/// <summary>Offers that follow from what the player just did. Nothing is for sale yet: it only passes the moment on.</summary>
public sealed class IAPTriggerEventSystem
{
    public const string popup_evolve_success = "popup_evolve_success";

    public static IAPTriggerEventSystem Instance { get; } = new();

    public event Action<IAPTriggerEvent, object>? Dispatched;

    /// <summary>Where the offer would come up.</summary>
    public string why { get; set; } = "";

    public void Dispatch(IAPTriggerEvent trigger, object data) => Dispatched?.Invoke(trigger, data);

    /// <summary>The event for a ship is given; drones and wings follow it.</summary>
    public void TellHangar(IAPTriggerEvent forShips, HangarType kind, int type, int value)
    {
        why = popup_evolve_success;
        Dispatch(forShips + kind switch { HangarType.Aircraft => 0, HangarType.Drone => 1, _ => 2 }, (type, value));
        why = "";
    }
}
