using Simple;

namespace Quorvel.Game.Modes;

/// <summary>Moments at which the effects of a climb act.</summary>
public static class BuffTriggers
{
    /// <summary>Lets an effect of the tower act on a T at a moment. One for one time is used up by the moment, whoever announces it.</summary>
    public static void AddTriggerAction<T, C>(this C? context, string key, TriggerBuffClimb wrapper, bool isOneTime) where C : class, ITriggerElement<T> =>
        wrapper.AddTrigger(key, announcer =>
        {
            if (announcer is T target) context?.ActionElement(target);
            if (!isOneTime) return;
            wrapper.RemoveTrigger(key);
            context?.SetEffectsClient(false);
        });

    public static void DoTriggerAction(this ITriggerBuff context, string key) => Center.Instance.Get<TriggerBuffClimb>()?.GetTrigger(key)?.Invoke(context);
}
