/*
 * Defines the tower's effects, each a class with an id attribute and a weight for the draw. The
 * base class derives the description from the id and moves that id between the record's received
 * and available lists. Effects that wait for a moment also implement ISetTrigger and register
 * themselves in the trigger registry under that moment's key. The factory finds the classes by
 * reflection, so a new effect needs an id of its own but no list to be added to.
 */
using System.Reflection;
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>A blessing or a curse of the tower. It acts on nothing: it only stands, by its id, in the record's lists.</summary>
public abstract partial class ItemEffectCT(int rate)
{
    /// <summary>
    /// Read from the attribute on the concrete class; a class without one fails here, and already
    /// in the factory's table.
    /// </summary>
    public int Id => GetType().GetCustomAttribute<IdAttribute>()!.id;

    public virtual string Description => LocalizationManager.GetTranslation($"tower_effect_{Id}");

    /// <summary>Its weight in a draw.</summary>
    public int Rate => rate;

    public static WrapperClimbTower? Wrapper => WrapperClimbTower.Running;

    /// <summary>Puts it to work.</summary>
    public virtual void OnValid() { }

    /// <summary>
    /// Keeps the two lists opposite: receiving puts the id in the received list and takes it out of
    /// the available one, and false does the reverse. Without a running climb neither list changes.
    /// </summary>
    public void SetEffectsClient(bool isReceive)
    {
        Wrapper?.SetEffectsReceived(isReceive, Id);
        Wrapper?.SetEffectsAvailable(!isReceive, Id);
    }
}

/// <summary>An effect that waits for a later moment.</summary>
public interface ISetTrigger
{
    void TriggerAction(TriggerBuffClimb registry);
}

/// <summary>
/// Ids must be unique, since the factory builds a dictionary from them, and a duplicate would throw
/// there.
/// </summary>
[Id(1)]
public sealed class ItemBuffCT1() : ItemEffectCT(rate: 1);

[Id(2)]
public sealed class ItemBuffCT2() : ItemEffectCT(rate: 2);

[Id(3)]
public sealed class ItemBuffCT3() : ItemEffectCT(rate: 3);

[Id(4)]
public sealed class ItemBuffCT4() : ItemEffectCT(rate: 2);

[Id(5)]
public sealed class ItemBuffCT5() : ItemEffectCT(rate: 2);

[Id(6)]
public sealed class ItemBuffCT6() : ItemEffectCT(rate: 3);

[Id(7)]
public sealed class ItemBuffCT7() : ItemEffectCT(rate: 4)
{
    private const int Percent = 10;

    /// <summary>
    /// Fills the percentage into a shared text, so the number shown follows the constant.
    /// </summary>
    public override string Description => ScriptLocalization.endless_attack_speed_boost_descreption.Replace("%{percent}", $"{Percent}");
}

[Id(8)]
public sealed class ItemBuffCT8() : ItemEffectCT(rate: 4)
{
    private const int Percent = 10;

    public override string Description => ScriptLocalization.endless_firepower_boost_descreption.Replace("%{percent}", $"{Percent}");
}

[Id(9)]
public sealed class ItemBuffCT9() : ItemEffectCT(rate: 4);

[Id(10)]
public sealed class ItemBuffCT10() : ItemEffectCT(rate: 4);

[Id(11)]
public sealed class ItemBuffCT11() : ItemEffectCT(rate: 3);

[Id(12)]
public sealed class ItemBuffCT12() : ItemEffectCT(rate: 4)
{
    public override string Description => ScriptLocalization.endless_aircraft_skill_boost_descreption;
}

[Id(13)]
public sealed class ItemBuffCT13() : ItemEffectCT(rate: 4);

[Id(14)]
public sealed class ItemBuffCT14() : ItemEffectCT(rate: 3);

[Id(15)]
public sealed class ItemBuffCT15() : ItemEffectCT(rate: 4);

[Id(16)]
public sealed class ItemBuffCT16() : ItemEffectCT(rate: 3);

[Id(17)]
public sealed class ItemBuffCT17() : ItemEffectCT(rate: 3);

[Id(18)]
public sealed class ItemBuffCT18() : ItemEffectCT(rate: 4), ISetTrigger, ITriggerElement<PopupClimbRoomReward>
{
    /// <summary>
    /// Creates the registry if none exists yet, so the effect can register before anything else has
    /// used it.
    /// </summary>
    public override void OnValid() => TriggerAction(Center.Instance.GetOrCreate<TriggerBuffClimb>()!);

    public void TriggerAction(TriggerBuffClimb registry) =>
        this.AddTriggerAction<PopupClimbRoomReward, ItemBuffCT18>(nameof(WhereTriggerBuff.ShopRoomRollFree), registry, isOneTime: true);

    /// <summary>
    /// Empty, yet the effect is still used up: the one-time registration removes the trigger and
    /// puts the id back among the available ones.
    /// </summary>
    public void ActionElement(PopupClimbRoomReward target) { }
}

[Id(19)]
public sealed class ItemBuffCT19() : ItemEffectCT(rate: 4);

[Id(20)]
public sealed class ItemBuffCT20() : ItemEffectCT(rate: 4);

[Id(21)]
public sealed class ItemBuffCT21() : ItemEffectCT(rate: 4), ISetTrigger, ITriggerElement<WrapperClimbTower>
{
    /// <summary>
    /// Not a one-time trigger: it stays registered after the moment, and the effect stays in the
    /// received list.
    /// </summary>
    public void TriggerAction(TriggerBuffClimb registry) =>
        this.AddTriggerAction<WrapperClimbTower, ItemBuffCT21>(nameof(WhereTriggerBuff.NotReceiveToken), registry, isOneTime: false);

    public void ActionElement(WrapperClimbTower target) { }
}
